/*
 * Reads a service's description as JSON, turns its types and shapes into the text of interfaces,
 * lets prettier format that text and writes it over the former file. The names of kinds are
 * translated by typeOf, which calls itself for whatever is nested, and member puts the note, the
 * name and the type together. Services are handled one after the other, so a description that
 * can't be read stops the run with the earlier files already written.
 */
import { mkdirSync, readFileSync, writeFileSync } from "node:fs";
import { format, resolveConfig } from "prettier";

// Writes src/models/<service>/records.ts from the descriptions in sandbox/schema, so that client and sandbox can't
// drift apart. Run it (npm run models) after a change of a description.

interface Description {
  /**
   * Notes go by the name of the field or nav; the one under "*" stands above the interface itself.
   */
  types: Record<
    string,
    { fields: Record<string, string>; navs: Record<string, string>; notes: Record<string, string> }
  >;
  shapes: Record<string, { fields: Record<string, string>; notes: Record<string, string> }>;
}

const kinds: Record<string, string> = {
  int: "number",
  double: "number",
  string: "string",
  bool: "boolean",
  datetime: "string",
};

/** "[int]" → number[], "Unit?" → Unit | null, "{sheet: {column: [cell]}}" → nested records. */
function typeOf(text: string): string {
  // The question mark has to go first: "[int]?" becomes number[] | null, while a test for the
  // bracket first would cut off the wrong end.
  if (text.endsWith("?")) return `${typeOf(text.slice(0, -1))} | null`;
  if (text.startsWith("[")) return `${typeOf(text.slice(1, -1))}[]`;
  // The first colon belongs to the outermost braces, so nested ones reach the next call whole. The
  // key's name is dropped.
  if (text.startsWith("{")) return `Record<string, ${typeOf(text.slice(text.indexOf(":") + 1, -1).trim())}>`;
  if (text === "cell") return "(string | number | null)";
  return kinds[text] ?? text;
}

const comment = (note: string | undefined) => (note ? `/** ${note[0].toUpperCase()}${note.slice(1)}. */\n` : "");

function member(name: string, type: string, notes: Record<string, string>): string {
  return `${comment(notes[name])}${name}${type}`;
}

const options = await resolveConfig("package.json");
for (const service of ["system", "history", "event", "auth", "address"]) {
  const description = JSON.parse(readFileSync(`sandbox/schema/${service}.json`, "utf8")) as Description;
  const records = Object.entries(description.types).map(([name, { fields, navs, notes }]) => {
    const own = Object.entries(fields).map(([field, kind]) => member(field, `: ${typeOf(kind)};`, notes));
    // A single record may be null as well as absent: "Unit" gives "?: Unit | null;", but "[Unit]"
    // gives "?: Unit[];".
    const related = Object.entries(navs).map(([nav, target]) =>
      member(nav, `?: ${typeOf(target.startsWith("[") ? target : `${target}?`)};`, notes),
    );
    return `${comment(notes["*"])}export interface ${name} {\n${[...own, ...related].join("\n")}\n}\n`;
  });
  const shapes = Object.entries(description.shapes).map(([name, { fields, notes }]) => {
    const own = Object.entries(fields).map(([field, kind]) => member(field, `: ${typeOf(kind)};`, notes));
    return `${comment(notes["*"])}export interface ${name} {\n${own.join("\n")}\n}\n`;
  });
  const file = `src/models/${service}/records.ts`;
  const head = `// Written by scripts/models.ts. Related records are there only when a query expands them.\n\n`;
  mkdirSync(`src/models/${service}`, { recursive: true });
  writeFileSync(file, await format(head + [...records, ...shapes].join("\n"), { ...options, filepath: file }));
}
