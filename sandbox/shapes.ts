import { type Kind, type RecordType, type ServiceName, services } from "./schema.ts";

/** The schema's descriptions of bodies and replies, such as "{user: User, unitToUser: [UnitToUser]?}", taken apart. */
export type Shape =
  | { is: "cell"; kind: Kind | "cell" }
  | { is: "record"; type: RecordType }
  | { is: "list"; of: Shape }
  /** `open`: the names stand for any names. */
  | { is: "members"; members: Map<string, Member>; open: boolean };

export interface Member {
  shape: Shape;
  /** May be null or absent. */
  optional: boolean;
}

const cells: readonly string[] = ["int", "double", "string", "bool", "datetime", "cell"];
/** Member names that stand for whatever names come: the sheets of a workbook and their columns. */
const wildcards = ["sheet", "column"];
/** Shapes that are a record of another service. */
const records: Record<string, RecordType> = { SystemCompany: services.system.types.get("Company")! };
const known = new Map<string, Shape>();

export function shapeOf(service: ServiceName, text: string): Shape {
  const key = `${service}/${text}`;
  const shape = known.get(key) ?? readShape(service, text);
  known.set(key, shape);
  return shape;
}

function readShape(service: ServiceName, text: string): Shape {
  if (text.startsWith("[")) return { is: "list", of: shapeOf(service, text.slice(1, -1)) };
  if (text.startsWith("{")) {
    const pairs = split(text.slice(1, -1)).map((part) => part.split(/:\s*(.*)/s));
    return members(service, new Map(pairs.map(([name, shape]) => [name, shape])));
  }
  if (cells.includes(text)) return { is: "cell", kind: text as Kind };
  const type = services[service].types.get(text) ?? records[text];
  if (type) return { is: "record", type };
  const fields = services[service].shapes.get(text);
  if (!fields) throw new Error(`The schema of ${service} doesn't say what "${text}" is`);
  return members(service, fields);
}

function members(service: ServiceName, shapes: ReadonlyMap<string, string>): Shape {
  const read = [...shapes].map(([name, text]): [string, Member] => [
    name,
    { shape: shapeOf(service, text.replace(/\?$/, "")), optional: text.endsWith("?") },
  ]);
  return { is: "members", members: new Map(read), open: read.length === 1 && wildcards.includes(read[0][0]) };
}

/** Cuts at commas that stand outside of all brackets. */
function split(text: string): string[] {
  const parts = [""];
  let depth = 0;
  for (const letter of text) {
    if ("[{".includes(letter)) depth++;
    if ("]}".includes(letter)) depth--;
    if (letter === "," && depth === 0) parts.push("");
    else parts[parts.length - 1] += letter;
  }
  return parts.map((part) => part.trim());
}
