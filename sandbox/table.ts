/*
 * Holds the rows of one record type and answers lookups by field, either from rows in memory or
 * from rows worked out on demand. In `Table`, `insert`, `update` and `remove` keep three things in
 * step: the map by key, the indexes by field, and the cached list. After a change they call
 * `#changed` with a function that takes it back. Lookups by stored fields go through an index that
 * the first such lookup builds. `ComputedTable` stores nothing and filters what its `candidates`
 * function returns.
 */
import { keyOf, RowIndex } from "./row-index.ts";
import { type Bounds, type Cell, type Draft, type Row, type Source, utc } from "./rows.ts";
import type { RecordType } from "./schema.ts";

/** Rows that are worked out when asked for, such as a vehicle's newest values or a year of its positions. */
export class ComputedTable implements Source {
  readonly type: RecordType;
  readonly candidates: (bounds: Bounds) => readonly Row[];

  constructor(type: RecordType, candidates: (bounds: Bounds) => readonly Row[]) {
    this.type = type;
    this.candidates = candidates;
  }

  all(): readonly Row[] {
    return this.candidates({});
  }

  /**
   * Passes the wanted values on as `eq` bounds, so that `where("Id", 7)` asks for `{ Id: { eq: 7 }
   * }`, then filters again, as the candidates may hold other rows too. Bounds on other fields are
   * handed on but not checked here.
   */
  where(fields: string | readonly string[], values: Cell | readonly Cell[], bounds: Bounds = {}): readonly Row[] {
    const names = listOf(fields);
    const wanted = listOf(values);
    const all = { ...bounds };
    for (const [index, name] of names.entries()) all[name] = { eq: wanted[index] };
    return this.candidates(all).filter((row) => names.every((name, index) => row[name] === wanted[index]));
  }

  find(key: Cell | readonly Cell[]): Row | undefined {
    return this.where(this.type.key, key)[0];
  }
}

/** What a table did to a row, and how to take that back. */
type Change = (table: Table, kind: "put" | "drop", row: Row, undo: () => void) => void;

/** Rows kept in memory, with an index for each field that was ever asked for. */
export class Table implements Source {
  readonly type: RecordType;
  readonly #rows = new Map<Cell, Row>();
  readonly #indexes = new Map<string, RowIndex>();
  readonly #changed: Change;
  /**
   * Prototype of the rows that `insert` makes. It carries the computed getters, so `name in
   * this.#prototype` tells a computed field from a stored one.
   */
  readonly #prototype: object = {};
  readonly #numericKey: boolean;
  /**
   * Cache for `all()`; must be cleared whenever a row joins, leaves or changes its key.
   */
  #list: Row[] | undefined;
  #lastId = 0;

  constructor(type: RecordType, changed: Change = () => undefined) {
    this.type = type;
    this.#changed = changed;
    this.#numericKey = this.#isNumeric(type.key);
  }

  /** Fields that are worked out from the row at each read instead of being stored. Call it before the first insert. */
  compute(columns: Record<string, (row: Row) => Cell>): void {
    for (const [name, column] of Object.entries(columns)) {
      Object.defineProperty(this.#prototype, name, {
        enumerable: true,
        get(this: Row) {
          return column(this);
        },
        // Modules run in strict mode, where assigning to a property with only a getter throws;
        // this lets such an assignment pass without effect.
        set: () => undefined,
      });
    }
  }

  all(): readonly Row[] {
    return (this.#list ??= [...this.#rows.values()]);
  }

  where(fields: string | readonly string[], values: Cell | readonly Cell[]): readonly Row[] {
    const names = listOf(fields);
    const wanted = listOf(values);
    // A computed value can change without the row being written, so an index on it could go stale;
    // these lookups scan instead.
    if (names.some((name) => name in this.#prototype))
      return this.all().filter((row) => names.every((name, index) => row[name] === wanted[index]));
    return this.#index(names).find(wanted);
  }

  /**
   * Gives the smallest set that one equality alone yields: of 1000 rows, with 40 fitting one bound
   * and 3 another, those 3. The other bounds remain for the caller to check.
   */
  candidates(bounds: Bounds): readonly Row[] {
    let fewest = this.all();
    for (const [name, { eq }] of Object.entries(bounds)) {
      if (eq === undefined || name in this.#prototype) continue;
      const rows = this.where(name, eq);
      if (rows.length < fewest.length) fewest = rows;
    }
    return fewest;
  }

  find(key: Cell | readonly Cell[]): Row | undefined {
    return this.#rows.get(keyOf(listOf(key), this.#numericKey));
  }

  /** Stores a row; missing members get defaults, a missing or zero `Id` the next free number. */
  insert(values: Draft): Row {
    const row: Row = Object.create(this.#prototype) as Row;
    for (const [name, field] of this.type.fields) {
      if (name in this.#prototype) continue;
      const value = values[name] as Cell | undefined;
      row[name] = value ?? (field.nullable ? null : defaultOf(name, field.kind));
    }
    for (const [name, value] of Object.entries(values))
      if (name.startsWith("$") && value !== undefined) row[name] = value as Cell;
    if (this.type.key.length === 1 && this.type.fields.get(this.type.key[0])?.kind === "int" && !row[this.type.key[0]])
      row[this.type.key[0]] = this.#lastId + 1;
    const former = this.#rows.get(this.#keyOf(row));
    // The former row has to go first: `#forget` deletes by key and would otherwise take out the
    // new row.
    if (former) this.#forget(former);
    this.#put(row);
    this.#changed(this, "put", row, () => {
      this.#forget(row);
      if (former) this.#put(former);
    });
    return row;
  }

  /** Lays the members that are given over the stored ones; `undefined`, unknown members and lists change nothing. */
  update(row: Row, changes: Draft): Row {
    const former = { ...row };
    this.#lay(row, changes);
    // A key changed from 5 to 8 is told as a drop of 5 and a put of 8. The put's undo restores
    // both, so the drop's does nothing.
    if (this.#keyOf(former) !== this.#keyOf(row)) this.#changed(this, "drop", former, () => undefined);
    this.#changed(this, "put", row, () => this.#lay(row, former));
    return row;
  }

  remove(row: Row): void {
    this.#forget(row);
    this.#changed(this, "drop", row, () => this.#put(row));
  }

  #lay(row: Row, changes: Draft): void {
    const key = this.#keyOf(row);
    // Index keys are noted before the members change, since afterwards the row no longer tells
    // where it was filed.
    const places = [...this.#indexes.values()].map((index) => ({ index, key: index.key(row) }));
    for (const [name, value] of Object.entries(changes))
      if (value !== undefined && !Array.isArray(value) && (this.type.fields.has(name) || name.startsWith("$")))
        row[name] = value;
    for (const { index, key } of places) {
      if (index.key(row) === key) continue;
      index.drop(row, key);
      index.add(row);
    }
    if (this.#keyOf(row) === key) return;
    this.#rows.delete(key);
    this.#rows.set(this.#keyOf(row), row);
    this.#list = undefined;
  }

  #keyOf(row: Row): Cell {
    return keyOf(
      this.type.key.map((name) => row[name]),
      this.#numericKey,
    );
  }

  #put(row: Row): void {
    this.#rows.set(this.#keyOf(row), row);
    this.#list = undefined;
    // Only ever rises, so after row 42 is removed the next free number is still 43.
    if (typeof row["Id"] === "number" && row["Id"] > this.#lastId) this.#lastId = row["Id"];
    for (const index of this.#indexes.values()) index.add(row);
  }

  /**
   * Call it while the row still has the values it was filed under, as its places are found from
   * them.
   */
  #forget(row: Row): void {
    for (const index of this.#indexes.values()) index.drop(row, index.key(row));
    this.#rows.delete(this.#keyOf(row));
    this.#list = undefined;
  }

  #index(names: readonly string[]): RowIndex {
    const fields = names.join(",");
    let index = this.#indexes.get(fields);
    if (!index) {
      index = new RowIndex(names, this.#isNumeric(names));
      for (const row of this.#rows.values()) index.add(row);
      this.#indexes.set(fields, index);
    }
    return index;
  }

  #isNumeric(names: readonly string[]): boolean {
    const kind = this.type.fields.get(names[0])?.kind;
    return names.length === 1 && (kind === "int" || kind === "double");
  }
}

function listOf<T extends Cell>(value: T | readonly T[]): readonly T[] {
  return Array.isArray(value) ? (value as readonly T[]) : [value as T];
}

function defaultOf(name: string, kind: string): Cell {
  if (name === "StatusId") return 1;
  if (kind === "string") return "";
  if (kind === "bool") return false;
  return kind === "datetime" ? utc(Date.now()) : 0;
}
