import { type Operation, type RecordType, type ServiceName, services } from "./schema.ts";
/** Finds out what a request asks for: an operation of the schema, or a plain read or write of a set. */

type Key = string | number | null;
export type Keys = Record<string, Key>;
export type Target =
  { is: "operation"; operation: Operation; keys: Keys } | { is: "set"; type: RecordType; key?: Key[] };

interface Route {
  operation: Operation;
  pattern: RegExp;
  names: string[];
}

/** In quotes any text; else a number, the word null or nothing for an id, and for others a word. */
const placeholder = /'\{(\w+)\}'|\{(\w+)\}/;
const openPlaceholder = /\/\{\w+\}$/;

function routeOf(operation: Operation): Route {
  const names: string[] = [];
  const parts = operation.path.split(/('?\{\w+\}'?)/);
  const pattern = parts.map((part) => {
    const [found, quoted, plain] = placeholder.exec(part) ?? [];
    if (!found) return part.replace(/[.()]/g, "\\$&").replace(/,/g, "\\s*,\\s*");
    names.push(quoted ?? plain);
    if (quoted) return "'((?:[^']|'')*)'";
    return /id$/i.test(plain) ? "(-?\\d+|null|)" : "([^/(),']*)";
  });
  return { operation, pattern: new RegExp(`^${pattern.join("")}$`), names };
}

/** Addresses that end in a placeholder come last, since "Products/{id}" fits "Products/GetProductListCustom" too. */
const routes = Object.fromEntries(
  Object.values(services).map(({ name, operations }) => [
    name,
    operations.map(routeOf).sort((a, b) => Number(isOpen(a)) - Number(isOpen(b))),
  ]),
) as Record<ServiceName, Route[]>;

function isOpen({ operation }: Route): boolean {
  return openPlaceholder.test(operation.path);
}

/** `undefined`: nothing has this address. `asked`: a query comes along, even if only a lone question mark. */
export function findTarget(service: ServiceName, method: string, path: string, asked = false): Target | undefined {
  for (const { operation, pattern, names } of routes[service]) {
    const found = operation.method === method ? pattern.exec(path) : null;
    if (!found || (asked && isBareRecord(operation))) continue;
    const keys = names.map((name, index) => {
      const quoted = operation.path.includes(`'{${name}}'`);
      return [name, quoted ? found[index + 1].replaceAll("''", "'") : keyValue(found[index + 1])];
    });
    return { is: "operation", operation, keys: Object.fromEntries(keys) as Keys };
  }
  return findSet(service, method, path);
}

/** Without a query the record itself comes, with one a list as from every set. */
function isBareRecord({ method, path, query, reply }: Operation): boolean {
  return method === "GET" && path.endsWith("/{id}") && query === "none" && reply.startsWith("body");
}

function findSet(service: ServiceName, method: string, path: string): Target | undefined {
  const [, name, rest] = /^(\w+)(?:\/([^/()]+)|\(([^/()]+)\))?$/.exec(path)?.filter((part) => part !== undefined) ?? [];
  const type = services[service].sets.get(name ?? "");
  if (!type) return undefined;
  const allowed = rest === undefined ? ["GET", "POST"] : ["GET", "PATCH"];
  if (!allowed.includes(method)) return undefined;
  if (rest === undefined) return { is: "set", type };
  const key = rest.split(",").map((part) => keyValue(part.trim()));
  const fits = type.key.map((field) => (type.fields.get(field)!.kind === "string" ? "string" : "number"));
  return key.map((value) => typeof value).join() === fits.join() ? { is: "set", type, key } : undefined;
}

function keyValue(text: string): Key {
  if (text === "null") return null;
  if (/^'.*'$/.test(text)) return text.slice(1, -1).replaceAll("''", "'");
  return /^-?\d+$/.test(text) ? Number(text) : text;
}
