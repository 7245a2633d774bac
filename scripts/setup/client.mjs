import { createHash } from "node:crypto";
import { mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } from "node:fs";
import { join } from "node:path";

import { Advice, node, project, step } from "./child.mjs";

export const ng = `${project}node_modules/@angular/cli/bin/ng.js`;

const sources = ["src", "public", "angular.json", "tsconfig.json", "tsconfig.app.json", "package-lock.json"];
/** Remembers what the files in dist were built from. */
const note = join(project, ".angular", "built-from");

/** Builds the client for production, unless that was done since its sources changed. */
export async function buildClient() {
  const digest = sourceDigest();
  if (builtFrom() === digest) return;
  const { code, output } = await step("Building the client", node, [ng, "build"]);
  if (code !== 0) throw new Advice(`${output}\nThe client could not be built: the reasons stand above.`);
  mkdirSync(join(project, ".angular"), { recursive: true });
  writeFileSync(note, `${digest} ${buildTime()}`);
}

function sourceDigest() {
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

function builtFrom() {
  try {
    const [digest, time] = readFileSync(note, "utf8").split(" ");
    // Whoever built by hand meanwhile, maybe for development, left other files.
    return Number(time) === buildTime() ? digest : undefined;
  } catch {
    return undefined;
  }
}

function buildTime() {
  return statSync(join(project, "dist", "index.html")).mtimeMs;
}
