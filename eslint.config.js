/*
 * Gives ESLint its configuration and turns the folder tree into import rules. While loading, it
 * reads the folders of src/components and src/app/main, so a new folder is taken into account
 * without a change here. Layers, toolkit folders and screen groups all go through `layer`, which
 * makes one entry per folder. The paths are relative, so ESLint has to be started in the project's
 * root.
 */
import { readdirSync } from "node:fs";
import angular from "angular-eslint";
import eslint from "@eslint/js";
import { defineConfig } from "eslint/config";
import tseslint from "typescript-eslint";

/** Each folder of src and what it may not import: imports go one way, from the screens down to the models. */
const layers = {
  "app/layout": ["app/main"],
  components: ["app"],
  providers: ["app", "components"],
  models: ["app", "components", "providers"],
  environments: ["app", "components", "providers", "models"],
};

/** The toolkit within the components, from the top down. It serves all that knows the trade and knows none of that. */
const toolkit = ["frames", "list", "fields", "chart", "map", "notices"];
/**
 * Whatever isn't toolkit counts as a trade, so a new folder in components is closed to the toolkit
 * at once. `foldersOf` can be called above its place because function declarations are hoisted.
 */
const trades = foldersOf("src/components").filter((name) => !toolkit.includes(name));

/**
 * Names of the direct subfolders, without their path; files are left out. A missing folder throws,
 * and the configuration then doesn't load.
 */
function foldersOf(path) {
  return readdirSync(path, { withFileTypes: true })
    .filter((entry) => entry.isDirectory())
    .map(({ name }) => name);
}

/** A folder of main holds a screen group, or several that the menu shows as one. */
const screenGroups = foldersOf("src/app/main").flatMap((name) => {
  const path = `src/app/main/${name}`;
  const inside = foldersOf(path);
  // Equal counts mean that there are only folders inside, and each becomes a group: `stock` with
  // just `in` and `out` gives `stock/in` and `stock/out`. A single file beside them makes `stock`
  // one group, and an empty folder gives none.
  return inside.length === readdirSync(path).length ? inside.map((group) => `${name}/${group}`) : [name];
});

/**
 * `forbidden` goes into a regular expression unescaped, which lets the screen groups pass a
 * lookahead that spares their own folder. With app and components it becomes
 * `^~/(app|components)/`, which catches `~/app/main/x` but not `~/models/x`.
 */
function layer(folder, forbidden, message) {
  // This rule is the TypeScript plugin's, while the hidden libraries use ESLint's own
  // `no-restricted-imports`. Under one name, the later entry would replace the options of the
  // earlier.
  return {
    files: [`src/${folder}/**/*.ts`],
    ignores: ["src/**/*.test.ts"],
    rules: {
      "@typescript-eslint/no-restricted-imports": [
        "error",
        {
          patterns: [
            { regex: "^\\.\\.", message: 'Imports across folders begin with "~/".' },
            { regex: `^~/(${forbidden.join("|")})/`, message },
          ],
        },
      ],
    },
  };
}

/** Libraries that one folder hides from all others. */
const hidden = {
  "components/map": { group: ["ol", "ol/*"], message: "Maps are made of the elements in components/map." },
  "components/chart": { group: ["echarts", "echarts/*"], message: "Charts are drawn by <zep-chart>." },
};

/**
 * Joined below with the patterns of the hidden libraries, since a rule has one set of options per
 * file. Files in src/unplaced and tests are exempt.
 */
const unplaced = { regex: "^~/unplaced/", message: "Move what a page places to its trade in components." };

/** What scripts and browser tests find without an import: Node's own, and the page's in functions that run there. */
const scriptGlobals = [...Object.getOwnPropertyNames(globalThis), "document", "window"];

/**
 * Order counts: where two entries set the same rule for a file, the later options replace the
 * earlier ones whole. So the toolkit entries follow the layers and name `app` again, and the entry
 * for src repeats the ban on `event`. For `fields`, third in the toolkit, the ban covers app, the
 * trades, frames and list, but not chart, map or notices.
 */
export default defineConfig(
  { ignores: ["dist", "coverage", ".angular", "public"] },
  {
    files: ["**/*.ts"],
    extends: [eslint.configs.recommended, tseslint.configs.recommendedTypeChecked, tseslint.configs.stylistic],
    languageOptions: { parserOptions: { projectService: true } },
    rules: {
      "@typescript-eslint/consistent-type-imports": ["error", { fixStyle: "inline-type-imports" }],
      // Else the imported module would come along with the type.
      "@typescript-eslint/no-import-type-side-effects": "error",
      "@typescript-eslint/no-extraneous-class": "off",
      "@typescript-eslint/no-unused-vars": ["error", { ignoreRestSiblings: true }],
      "@typescript-eslint/require-await": "off",
      "@typescript-eslint/prefer-promise-reject-errors": ["error", { allowThrowingUnknown: true }],
      "@typescript-eslint/consistent-indexed-object-style": "off",
      "no-restricted-globals": ["error", { name: "event", message: "Take the event as an argument." }],
    },
  },
  {
    files: ["src/**/*.ts"],
    extends: [angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    rules: {
      "@angular-eslint/no-output-on-prefix": "off",
      "@angular-eslint/component-selector": ["error", { type: "element", prefix: "", style: "kebab-case" }],
      "@angular-eslint/directive-selector": [
        "error",
        { type: "attribute", prefix: ["zep", "app"], style: "camelCase" },
      ],
      "no-restricted-globals": [
        "error",
        { name: "Response", message: 'The list reply is imported from "~/models/response".' },
        { name: "event", message: "Take the event as an argument." },
      ],
      "no-restricted-syntax": [
        "error",
        {
          selector: "ImportExpression[source.value=/^@angular/]",
          message: "The application would carry the whole package: import a file that exports what comes late.",
        },
      ],
    },
  },
  { files: ["src/**/*.html"], extends: [angular.configs.templateRecommended, angular.configs.templateAccessibility] },
  ...Object.entries(layers).map(([folder, forbidden]) =>
    layer(
      folder,
      forbidden,
      "Imports go one way: app/main, then app/layout and components, then providers, then models.",
    ),
  ),
  ...toolkit.map((folder, place) =>
    layer(
      `components/${folder}`,
      ["app", ...[...trades, ...toolkit.slice(0, place)].map((above) => `components/${above}`)],
      `Within the components imports go from the trades to the toolkit, and there in this order: ${toolkit.join(", ")}.`,
    ),
  ),
  ...screenGroups.map((name) =>
    layer(
      `app/main/${name}`,
      [`app/main/(?!${name}/)[^/]+`],
      "Screen groups don't import each other; what two need moves to components or providers.",
    ),
  ),
  {
    files: ["src/providers/entities/*.ts"],
    rules: {
      "no-restricted-syntax": [
        "error",
        { selector: "PrivateIdentifier", message: "Callers get derived services, which lack it: make it private." },
      ],
    },
  },
  {
    files: ["src/**/*.ts"],
    ignores: ["src/unplaced/**", "src/**/*.test.ts"],
    rules: { "no-restricted-imports": ["error", { patterns: [...Object.values(hidden), unplaced] }] },
  },
  ...Object.keys(hidden).map((folder) => ({
    files: [`src/${folder}/**/*.ts`],
    rules: { "no-restricted-imports": "off" },
  })),
  {
    files: ["**/*.js", "**/*.mjs"],
    extends: [eslint.configs.recommended],
    languageOptions: { globals: Object.fromEntries(scriptGlobals.map((name) => [name, "readonly"])) },
  },
);
