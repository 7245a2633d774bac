/*
 * Compiles a parsed filter into nested terms once, so that testing a row takes nothing but reads.
 * The terms share mutable places: `passes` puts a row into `home`, a quantifier puts list rows
 * into its own place, and the reads below pick up whatever stands there, so a filter handles one
 * row at a time. Names, kinds and argument counts are checked while compiling, before a row is
 * seen. Terms also hand up bounds, which narrow the rows to look at without replacing the test,
 * and a key by which repeated conditions are dropped.
 */
import type { RecordType } from "../schema.ts";
import { type Bound, type Bounds, type Cell, Refusal, type Row } from "../store.ts";
import type { Comparison, Node } from "./parse.ts";
import type { Scope } from "./scope.ts";
import { follow, literal, member, type Place, type Term, valueOf } from "./terms.ts";
import { compareCells, finder, fold, type Place as TextPlace } from "./texts.ts";

/** Turns a filter into a function that runs quickly over many rows, and refuses what the services would refuse. */

export interface Filter {
  /** What the rows that pass have in their fields, for finding them without looking at all. */
  bounds: Bounds;
  passes: (row: Row) => boolean;
}

interface Surroundings {
  scope: Scope;
  home: Place;
  /** Where the rows stand that the condition picks out: at home, or in a list that is asked. */
  sought: Place;
  /**
   * Rows of enclosing any() and all() conditions, by the name that the query gives them.
   */
  variables: Map<string, Place>;
}

export function compileFilter(node: Node, type: RecordType, scope: Scope): Filter {
  const home: Place = { type, row: {} };
  const term = condition(node, { scope, home, sought: home, variables: new Map() });
  return {
    bounds: term.bounds ?? {},
    // The comparison with true matters for a bare boolean field: when it is empty, the row doesn't
    // pass.
    passes: (row) => {
      home.row = row;
      return term.read() === true;
    },
  };
}

/** The value of a path, as a function of a row. */
export function compilePath(names: readonly string[], type: RecordType, scope: Scope): (row: Row) => Cell {
  // The path is resolved once against this place; later calls merely swap the row in it.
  const home: Place = { type, row: {} };
  const { read } = valueOf(home, names, scope, home, "");
  return (row) => {
    home.row = row;
    return read();
  };
}

function condition(node: Node, around: Surroundings): Term {
  const term = compile(node, around);
  if (term.kind !== "bool") throw new Refusal(400, `Query: ${term.key} is no condition`);
  return term;
}

function compile(node: Node, around: Surroundings): Term {
  switch (node.is) {
    case "value":
      return literal(node.kind, node.value);
    case "path":
      return path(node.names, around);
    case "call":
      return call(node.name, node.args, around);
    case "and":
      return all(node.parts.map((part) => condition(part, around)));
    case "or":
      return some(node.parts.map((part) => condition(part, around)));
    case "not": {
      // An empty boolean counts as not true, so its negation holds. The bounds of the inner term
      // are dropped on purpose: `not(Id in (1,2,3))` seeks the rows outside 1 to 3.
      const { read, key } = condition(node.part, around);
      return { kind: "bool", read: () => read() !== true, key: `not ${key}` };
    }
    case "compare":
      return comparison(node.how, compile(node.left, around), compile(node.right, around));
    case "in":
      return membership(
        compile(node.item, around),
        node.values.map((value) => compile(value, around)),
      );
    default:
      return quantifier(node, around);
  }
}

function path(names: readonly string[], around: Surroundings): Term {
  const { place, rest } = start(names, around);
  // This is reached when a variable stands alone, as in `Debt/any(c: c eq 1)`.
  if (rest.length === 0) throw new Refusal(400, `Query: "${names[0]}" is a record, not a value`);
  return valueOf(place, rest, around.scope, around.sought, names.join("/"));
}

function start(names: readonly string[], { variables, home }: Surroundings): { place: Place; rest: readonly string[] } {
  // A variable hides a field of the same name. The place is handed on itself, not a copy, so that
  // rows put into it later are seen.
  const place = variables.get(names[0]);
  return place ? { place, rest: names.slice(1) } : { place: home, rest: names };
}

/** Texts compare without regard to case, so these change nothing. */
const caseChanges = ["tolower", "toupper"];
const textTests: readonly string[] = ["contains", "startswith", "endswith"] satisfies TextPlace[];

function call(name: string, nodes: readonly Node[], around: Surroundings): Term {
  const args = nodes.map((node) => compile(node, around));
  const wanted = caseChanges.includes(name) ? 1 : 2;
  if (wanted === 2 && !textTests.includes(name)) throw new Refusal(400, `Query: there is no function "${name}"`);
  if (args.length !== wanted) throw new Refusal(400, `Query: ${name} takes ${wanted} value(s), not ${args.length}`);
  for (const { kind, key } of args)
    if (kind !== "text" && kind !== "null") throw new Refusal(400, `Query: ${name} takes texts, ${key} is a ${kind}`);
  const [text, part] = args;
  // The argument's own term is returned, key included. So `contains(tolower(Name),'x')` and
  // `contains(Name,'x')` have one key, and `different` keeps one of them.
  if (wanted === 1) return text;
  const prepare = (part: Cell) => (typeof part === "string" ? finder(part, name as TextPlace) : () => false);
  // A constant search text is prepared once for all rows; one that comes from a field is prepared
  // anew at each read. An empty value contains nothing and is contained in nothing.
  const found = part.constant ? prepare(part.read()) : undefined;
  const read = (): boolean => {
    const value = text.read();
    return typeof value === "string" && (found ?? prepare(part.read()))(value);
  };
  return { kind: "bool", read, key: `${name}(${text.key},${part.key})` };
}

function all(parts: readonly Term[]): Term {
  const terms = different(parts);
  const bounds: Bounds = {};
  // A row must meet all parts, so the bounds of each hold for the whole: `Id ge 5 and Id le 9`
  // gives min 5 and max 9. When two parts set the same side, the later one stays; after `Id ge 7
  // and Id ge 5` min is 5, which lets more rows through to `read` but loses none.
  for (const term of terms)
    for (const [field, bound] of Object.entries(term.bounds ?? {})) bounds[field] = { ...bounds[field], ...bound };
  return { kind: "bool", read: () => terms.every((term) => term.read()), key: keyOf("and", terms), bounds };
}

/**
 * Bounds survive only when one term is left. With two, a row outside the bounds of one could still
 * pass by the other.
 */
function some(parts: readonly Term[]): Term {
  const terms = different(parts);
  return {
    kind: "bool",
    read: () => terms.some((term) => term.read()),
    key: keyOf("or", terms),
    ...(terms.length === 1 && { bounds: terms[0].bounds }),
  };
}

/** Searches ask each text in two spellings that come to the same. */
function different(terms: readonly Term[]): Term[] {
  return [...new Map(terms.map((term) => [term.key, term])).values()];
}

function keyOf(word: string, terms: readonly Term[]): string {
  return terms.length === 1 ? terms[0].key : `(${terms.map((term) => term.key).join(` ${word} `)})`;
}

function comparison(how: Comparison, left: Term, right: Term): Term {
  checkKinds(left, right);
  if (left.kind === "bool" && how !== "eq" && how !== "ne")
    throw new Refusal(400, `Query: ${left.key} is only true or false, it can't be ${how}`);
  const test = comparisons[how];
  const read = (): boolean => test(compareCells(left.read(), right.read()));
  const key = `${left.key} ${how} ${right.key}`;
  // Two constants are settled here, so `1 eq 1` becomes a constant true, while the key keeps the
  // wording of the query.
  if (left.constant && right.constant) return { ...literal("bool", read()), key };
  const bound = left.field && right.constant ? boundOf(how, right) : undefined;
  return { kind: "bool", read, key, ...(bound && { bounds: { [left.field!]: bound } }) };
}

/** What the outcome of a comparison must be; NaN when just one of the values is empty. */
const comparisons: Record<Comparison, (order: number) => boolean> = {
  eq: (order) => order === 0,
  // NaN differs from 0, so an empty field passes `ne 5`; the other five tests are false for NaN.
  ne: (order) => order !== 0,
  gt: (order) => order > 0,
  ge: (order) => order >= 0,
  lt: (order) => order < 0,
  le: (order) => order <= 0,
};

/** Texts are left out: tables look up the exact text, a filter doesn't mind its case. */
function boundOf(how: Comparison, { kind, read }: Term): Bound | undefined {
  // Bounds may be wider than the condition but not narrower. `gt 5` therefore gives the same min
  // as `ge 5`, and the row with 5 falls out in `read`. Times are texts here and are cut to 20
  // characters, the length of `2024-03-01T21:00:00Z`; finer differences are left to `read` as
  // well.
  const value = read();
  if (kind === "text" || how === "ne") return undefined;
  const rounded = typeof value === "string" ? value.slice(0, 20) : value;
  if (how === "eq") return { eq: rounded };
  return how === "gt" || how === "ge" ? { min: rounded } : { max: rounded };
}

function checkKinds(left: Term, right: Term): void {
  if (left.kind !== right.kind && left.kind !== "null" && right.kind !== "null")
    throw new Refusal(400, `Query: ${left.key} is a ${left.kind}, ${right.key} is a ${right.kind}`);
}

function membership(item: Term, values: readonly Term[]): Term {
  for (const value of values) {
    checkKinds(item, value);
    // The values are read once, below, before there is a row, so a field can't stand among them.
    if (!value.constant) throw new Refusal(400, `Query: ${value.key} stands in a list, where only values may`);
  }
  // Both sides are folded alike; a set finds exact matches only, and `eq` ignores case too.
  const plain = (value: Cell): Cell => (item.kind === "text" && typeof value === "string" ? fold(value) : value);
  const wanted = new Set(values.map((value) => plain(value.read())));
  const key = `${item.key} in (${values.map((value) => value.key).join()})`;
  const term: Term = { kind: "bool", read: () => wanted.has(plain(item.read())), key };
  // An empty list has no least or greatest number, and null in the list lets empty fields pass,
  // which a range of numbers can't express.
  if (!item.field || item.kind !== "number" || wanted.size === 0 || wanted.has(null)) return term;
  const numbers = [...wanted] as number[];
  // `Id in (3, 9)` gives min 3 and max 9. Rows 4 to 8 lie within and are turned away by `read`.
  const bound = numbers.length === 1 ? { eq: numbers[0] } : { min: Math.min(...numbers), max: Math.max(...numbers) };
  return { ...term, bounds: { [item.field]: bound } };
}

function quantifier(node: Extract<Node, { is: "any" | "all" }>, around: Surroundings): Term {
  const { place, rest } = start(node.names, around);
  // All names but the last lead to the owner of the list; the last one must be a relation to many.
  const { type, row } = follow(place, rest.slice(0, -1), around.scope);
  const found = member(type, rest.at(-1) ?? "");
  if (!("nav" in found) || !found.nav.many)
    throw new Refusal(400, `Query: "${node.names.join("/")}" is no list, "${node.is}" can't be asked`);
  const item: Place = { type: around.scope.type(found.nav.target), row: {} };
  // The map is copied, so the variable is known inside this condition alone, while inner
  // conditions still see the outer ones, as in `Debt/any(c: c/Product/Debt/any(d: d/Id ne c/Id))`.
  const variables = new Map(around.variables).set(node.variable ?? "", item);
  const term = node.condition && condition(node.condition, { ...around, sought: item, variables });
  // Bounds may narrow the list for `any` only. For `all` they would hide the very rows that make
  // it false: with `DebtStatusId eq 2` a debt of status 1 would not be looked at.
  const rows = around.scope.many(found.nav, node.is === "any" ? term?.bounds : undefined);
  const list = (): readonly Row[] => {
    const owner = row();
    return owner ? rows(owner) : [];
  };
  const key = `${node.names.join("/")}/${node.is}`;
  if (!term) return { kind: "bool", read: () => list().length > 0, key };
  const passes = (row: Row): boolean => {
    item.row = row;
    return term.read() === true;
  };
  // A list without rows, or without an owner, makes `all` true and `any` false.
  const read = node.is === "any" ? () => list().some(passes) : () => list().every(passes);
  return { kind: "bool", read, key: `${key}(${node.variable}: ${term.key})` };
}
