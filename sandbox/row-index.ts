import type { Cell, Row } from "./rows.ts";

/** Finds the rows of a table by the values of some of its fields. */
export class RowIndex {
  readonly fields: readonly string[];
  readonly #numeric: boolean;
  readonly #groups = new Map<Cell, { rows: Row[]; lent: boolean }>();

  /** `numeric`: the one field holds numbers, which texts such as "7" find as well. */
  constructor(fields: readonly string[], numeric: boolean) {
    this.fields = fields;
    this.#numeric = numeric;
  }

  find(values: readonly Cell[]): readonly Row[] {
    const group = this.#groups.get(keyOf(values, this.#numeric));
    if (!group) return [];
    group.lent = true;
    return group.rows;
  }

  key(row: Row): Cell {
    return this.fields.length === 1
      ? row[this.fields[0]]
      : keyOf(
          this.fields.map((name) => row[name]),
          false,
        );
  }

  add(row: Row): void {
    const key = this.key(row);
    const group = this.#groups.get(key);
    if (group) this.#own(group).push(row);
    else this.#groups.set(key, { rows: [row], lent: false });
  }

  /** Takes a row out from under the key that it had. */
  drop(row: Row, key: Cell): void {
    const group = this.#groups.get(key);
    const place = group?.rows.indexOf(row) ?? -1;
    if (group && place >= 0) this.#own(group).splice(place, 1);
  }

  /** Lists that were handed out stay as they were: whoever goes through one may change the table meanwhile. */
  #own(group: { rows: Row[]; lent: boolean }): Row[] {
    if (group.lent) group.rows = [...group.rows];
    group.lent = false;
    return group.rows;
  }
}

/** One value for all values of a key. Numbers stay numbers, which are found much quicker than texts. */
export function keyOf(values: readonly Cell[], numeric: boolean): Cell {
  if (values.length > 1) return values.join("\u0000");
  const [value] = values;
  return numeric && typeof value === "string" && value !== "" ? Number(value) : value;
}
