import { appendFileSync, readFileSync, truncateSync } from "node:fs";

import type { Row } from "./rows.ts";
import { type ServiceName, services } from "./schema.ts";

/** A write: what was done to which row of which type. */
export type Entry = [service: ServiceName, type: string, kind: "put" | "drop", row: Row];

const FOREIGN = "it holds something else than the writes of a sandbox.";

/** Gives the writes that a file holds, and makes sure that it can take more. Other people's files stay as they are. */
export function openJournal(file: string): Entry[] {
  try {
    appendFileSync(file, "");
    const text = readFileSync(file, "utf8");
    const end = text.lastIndexOf("\n") + 1;
    const entries = text.slice(0, end).split("\n").slice(0, -1).map(entryOf);
    if (end === text.length) return entries;
    // What stands behind other writes was torn off when the program was stopped while it wrote.
    if (!entries.length) throw new Error(FOREIGN);
    truncateSync(file, Buffer.byteLength(text.slice(0, end)));
    return entries;
  } catch (error) {
    throw new Error(`--keep can't use "${file}": ${(error as Error).message}`, { cause: error });
  }
}

function entryOf(line: string): Entry {
  const entry = parsed(line);
  const [service, type, kind, row] = (Array.isArray(entry) ? entry : []) as Partial<Entry>;
  const isKnown = !!service && Object.hasOwn(services, service) && services[service].types.has(type ?? "");
  if (!isKnown || !["put", "drop"].includes(kind ?? "") || !row) throw new Error(FOREIGN);
  return entry as Entry;
}

function parsed(line: string): unknown {
  try {
    return JSON.parse(line);
  } catch {
    return undefined;
  }
}
