import type { WritableSignal } from "@angular/core";

/** Rows that mean something under one choice alone. They go with it, and come back when the user does. */
export class RowsBelow<Row> {
  #left: readonly Row[] = [];

  constructor(private readonly choiceOf: (row: Row) => unknown) {}

  /** Leaves only those under a choice that was just made. */
  follow(rows: WritableSignal<readonly Row[]>, choice: unknown): void {
    const all = [...rows(), ...this.#left];
    rows.set(all.filter((row) => this.choiceOf(row) === choice));
    this.#left = all.filter((row) => this.choiceOf(row) !== choice);
  }
}
