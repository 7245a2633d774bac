import { createHash } from "node:crypto";
import { mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } from "node:fs";
import { join } from "node:path";

import { Advice, node, project, step } from "./child.mjs";

export const ng = `${project}node_modules/@angular/cli/bin/ng.js`;

const sources = ["src", "public", "angular.json", "tsconfig.json", "tsconfig.app.json", "package-lock.json"];

/** Builds the client for production, unless that was done since its sources changed. */
export const buildClient = () =>
  build({ title: "Building the client", sources, result: "dist/index.html", note: "built-from" });

/** Builds the page on which browser tests put widgets that no page of the client shows yet. */
export const buildStage = () =>
  build({
    title: "Building the stage for widgets",
    sources: [...sources, "e2e/stage"],
    configuration: "production,stage",
    result: ".angular/stage/stage.html",
    note: "stage-built-from",
  });

async function build({ title, sources, configuration = "production", result, note }) {
  const digest = sourceDigest(sources);
  const notePath = join(project, ".angular", note);
  const resultPath = join(project, result);
  if (builtFrom(notePath, resultPath) === digest) return;
  const { code, output } = await step(title, node, [ng, "build", "--configuration", configuration]);
  if (code !== 0) throw new Advice(`${output}\nThe client could not be built: the reasons stand above.`);
  mkdirSync(join(project, ".angular"), { recursive: true });
  writeFileSync(notePath, `${digest} ${buildTime(resultPath)}`);
}

function sourceDigest(sources) {
  const hash = createHash("sha256");
  for (const file of sources.flatMap(filesIn).sort())
    if (!file.endsWith(".test.ts")) hash.update(`${file}\n`).update(readFileSync(join(project, file)));
  return hash.digest("hex");
}

function filesIn(path) {
  const found = statSync(join(project, path), { throwIfNoEntry: false });
  if (!found?.isDirectory()) return found ? [path] : [];
  return readdirSync(join(project, path)).flatMap((name) => filesIn(`${path}/${name}`));
}

/** What the result was built from, as its note remembers. */
function builtFrom(note, result) {
  try {
    const [digest, time] = readFileSync(note, "utf8").split(" ");
    // Whoever built by hand meanwhile, maybe for development, left other files.
    return Number(time) === buildTime(result) ? digest : undefined;
  } catch {
    return undefined;
  }
}

function buildTime(result) {
  return statSync(result).mtimeMs;
}
