import { readdirSync, readFileSync } from "node:fs";

import texts from "./texts.json" with { type: "json" };

/** Keys that the client never asks for, though its sources seem to. */
const unused = [
  // The notice of a changed source has a key of its own.
  "LCOD_LBL_PADAS_SOURCE_UPDATED_SUCCESS",
];

/** What the client is made of, as one text. */
function clientSources(): string {
  return readdirSync("src", { recursive: true, encoding: "utf8" })
    .filter((file) => /\.(ts|html)$/.test(file) && !/\.(test|harness)\.ts$|^testing\b/.test(file))
    .map((file) => readFileSync(`src/${file}`, "utf8"))
    .join("\n");
}

describe("the texts of the interface", () => {
  it("have every key that the client asks for, in each language", () => {
    const sources = clientSources();
    const whole = sources.match(/LCOD_\w*[A-Z\d](?![\w$])/g) ?? [];
    // The notices of the small catalogues: `LCOD_LBL_${entry}_ADDED_SUCCESS`, with the entry that each service names.
    const patterns = sources.match(/LCOD_\w*\$\{(this\.)?entry\}\w*/g) ?? [];
    const entries = [...sources.matchAll(/extends CatalogueService<.*?super\("\w+", "(\w+)"/gs)].map(
      ([, entry]) => entry,
    );
    const made = entries.flatMap((entry) => patterns.map((pattern) => pattern.replace(/\$\{.*\}/, entry)));
    expect(Math.min(whole.length, made.length)).toBeGreaterThan(0);

    const table: Record<string, Partial<Record<string, string>>> = texts;
    const missing = [...new Set([...whole, ...made])]
      .filter((key) => !unused.includes(key))
      .flatMap((key) => ["tr", "en", "es"].filter((code) => !table[key]?.[code]).map((code) => `${key} (${code})`));
    expect(missing).toEqual([]);
  });
});
