/*
 * Reads query options by recursive descent. `parseQuery` splits the text, gives each option a
 * scanner of its own and merges what the matching entry of `options` returns. In a filter the
 * functions call each other from the loosest binding to the tightest: `either`, `both`,
 * `comparison`, `operand`. The scanner's position is the state they share: each takes what it
 * recognises and leaves the rest to its caller, and a rest that nobody takes is refused at the
 * end.
 */
import { type Cell, Refusal } from "../rows.ts";
import { timeLiteral } from "../times.ts";
import { Scanner } from "./scanner.ts";

/** Reads the query of an address into a tree; what the names in it mean is found out later. */

export type Comparison = "eq" | "ne" | "gt" | "ge" | "lt" | "le";
export type Kind = "text" | "number" | "bool" | "time" | "null";

/**
 * An "and" or "or" has at least two parts, since a single one is returned unwrapped. Variable and
 * condition are absent together, for a bare `any()`.
 */
export type Node =
  | { is: "value"; kind: Kind; value: Cell }
  | { is: "path"; names: string[] }
  | { is: "call"; name: string; args: Node[] }
  | { is: "and" | "or"; parts: Node[] }
  | { is: "not"; part: Node }
  | { is: "compare"; how: Comparison; left: Node; right: Node }
  | { is: "in"; item: Node; values: Node[] }
  | { is: "any" | "all"; names: string[]; variable?: string; condition?: Node };

export interface Order {
  names: string[];
  descending: boolean;
}

export interface Expand {
  /**
   * The relation to follow; its query is empty when no brackets come after the name.
   */
  name: string;
  query: Query;
}

export interface Query {
  count?: boolean;
  /** The fields that are asked for; all when absent. */
  select?: string[];
  filter?: Node;
  expand?: Expand[];
  orderby?: Order[];
  top?: number;
  skip?: number;
}

type Reader = (scanner: Scanner) => Partial<Query>;

const options: Record<string, Reader> = {
  $count: (scanner) => ({ count: scanner.word("true", "false") === "true" }),
  // A star gives no `select`, which means the same as leaving the option out.
  $select: (scanner) => (scanner.takes("*") ? {} : { select: list(scanner, () => scanner.name()) }),
  $filter: (scanner) => ({ filter: either(scanner) }),
  $expand: (scanner) => ({ expand: list(scanner, () => ({ name: scanner.name(), query: nestedOptions(scanner) })) }),
  $orderby: (scanner) => ({ orderby: list(scanner, () => order(scanner)) }),
  $top: (scanner) => ({ top: scanner.count() }),
  $skip: (scanner) => ({ skip: scanner.count() }),
};

/** The parts of a query text, percent-encoding undone: "$top=5&$skip=10" gives two. Empty parts don't count. */
export function parameters(search: string): [name: string, value: string][] {
  // Splitting comes before decoding, so an & written as %26 stays inside its value.
  return search
    .split("&")
    .filter(Boolean)
    .map((part) => {
      const text = decode(part);
      // Only the first equals sign divides; later ones belong to the value.
      const equals = text.indexOf("=");
      return equals < 0 ? [text.trim(), ""] : [text.slice(0, equals).trim(), text.slice(equals + 1)];
    });
}

export function parseQuery(search: string): Query {
  const query: Query = {};
  const seen = new Set<string>();
  for (const [name, value] of parameters(search)) {
    const scanner = new Scanner(name, value);
    Object.assign(query, reader(name, seen)(scanner));
    // Without this, leftovers such as the bracket in `Id eq 1)` would go unnoticed.
    scanner.end();
  }
  return query;
}

/**
 * Works on the scanner of the outer option, so it can't ask for the end of the text; the closing
 * bracket ends it.
 */
function nestedOptions(scanner: Scanner): Query {
  const query: Query = {};
  if (!scanner.takes("(")) return query;
  // Names are counted per level: an expanded relation may have a $filter beside the outer one.
  const seen = new Set<string>();
  while (!scanner.takes(")")) {
    const name = scanner.name();
    scanner.needs("=");
    Object.assign(query, reader(name, seen)(scanner));
    // The bracket is merely looked at here, since the loop's condition takes it.
    if (!scanner.takes(";") && !scanner.sees(")")) scanner.fail('";" or ")" is missing');
  }
  return query;
}

function reader(name: string, seen: Set<string>): Reader {
  // `hasOwn` keeps inherited names such as "constructor" from passing as options.
  if (!Object.hasOwn(options, name)) throw new Refusal(400, `Query: there is no option "${name}"`);
  if (seen.has(name)) throw new Refusal(400, `Query: "${name}" stands twice`);
  seen.add(name);
  return options[name];
}

function list<T>(scanner: Scanner, item: () => T): T[] {
  const items = [item()];
  while (scanner.takes(",")) items.push(item());
  return items;
}

function order(scanner: Scanner): Order {
  const names = path(scanner);
  // Direction words may be in any case, unlike the operators of a filter. Without one the order
  // ascends.
  const direction = scanner.takesWord(/asc|desc/iy);
  return { names, descending: direction?.toLowerCase() === "desc" };
}

function path(scanner: Scanner): string[] {
  const names = [scanner.name()];
  while (scanner.takes("/")) names.push(scanner.name());
  if (scanner.sees("[")) scanner.fail("a path has no index");
  return names;
}

/**
 * "or" binds loosest: `Id eq 1 or Id eq 2 and Id eq 3` becomes an "or" of the first comparison and
 * an "and" of the other two.
 */
function either(scanner: Scanner): Node {
  const parts = [both(scanner)];
  while (scanner.takesWord(/or/y)) parts.push(both(scanner));
  return parts.length === 1 ? parts[0] : { is: "or", parts };
}

function both(scanner: Scanner): Node {
  const parts = [comparison(scanner)];
  while (scanner.takesWord(/and/y)) parts.push(comparison(scanner));
  return parts.length === 1 ? parts[0] : { is: "and", parts };
}

function comparison(scanner: Scanner): Node {
  const left = operand(scanner);
  const how = scanner.takesWord(/eq|ne|gt|ge|lt|le/y) as Comparison | undefined;
  if (how) return { is: "compare", how, left, right: operand(scanner) };
  // Without an operator the operand stands for itself, as a function call or any() does.
  if (!scanner.takesWord(/in/y)) return left;
  scanner.needs("(");
  // `Id in ()` is allowed and gives an empty list; `list` itself would insist on one item.
  const values = scanner.sees(")") ? [] : list(scanner, () => operand(scanner));
  scanner.needs(")");
  return { is: "in", item: left, values };
}

function operand(scanner: Scanner): Node {
  // "not" takes the next operand only, so `not Id eq 1` reads as `(not Id) eq 1`; a whole
  // comparison needs brackets.
  if (scanner.takesWord(/not/y)) return { is: "not", part: operand(scanner) };
  if (scanner.takes("(")) {
    const inner = either(scanner);
    scanner.needs(")");
    return inner;
  }
  return literal(scanner) ?? named(scanner);
}

function literal(scanner: Scanner): Node | undefined {
  const text = scanner.takesText();
  if (text !== undefined) return { is: "value", kind: "text", value: text };
  // Times are tried before numbers, since the number pattern would accept the 2024 of `2024-03-01`
  // and stop at the hyphen.
  const time = scanner.takesMatch(/\d{4}-\d\d-\d\d[\w:.+-]*/y);
  if (time) return { is: "value", kind: "time", value: timeLiteral(time) };
  const number = scanner.takesMatch(/-?\d+(\.\d+)?(?!\w)/y);
  if (number) return { is: "value", kind: "number", value: Number(number) };
  const word = scanner.takesWord(/true|false|null/y);
  if (word === "null") return { is: "value", kind: "null", value: null };
  // Undefined tells `operand` to try a name instead.
  return word ? { is: "value", kind: "bool", value: word === "true" } : undefined;
}

function named(scanner: Scanner): Node {
  const names = path(scanner);
  if (!scanner.takes("(")) return { is: "path", names };
  // The bracket shows that the last name was a function, or any/all on the list that the names
  // before it lead to.
  const name = names.pop()!;
  if (names.length === 0) {
    const args = list(scanner, () => operand(scanner));
    scanner.needs(")");
    return { is: "call", name, args };
  }
  if (name !== "any" && name !== "all") scanner.fail(`a list has no "${name}"`);
  if (name === "any" && scanner.takes(")")) return { is: "any", names };
  const variable = scanner.name();
  scanner.needs(":");
  const condition = either(scanner);
  scanner.needs(")");
  return { is: name, names, variable, condition };
}

function decode(text: string): string {
  try {
    // Pluses become spaces before decoding, so a %2B comes out as a real plus.
    return decodeURIComponent(text.replaceAll("+", " "));
  } catch {
    throw new Refusal(400, "Query: a percent sign is not encoded");
  }
}
