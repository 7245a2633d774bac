import { Component, inject, signal, ViewEncapsulation } from "@angular/core";
import { MatButton } from "@angular/material/button";
import { MatCheckbox } from "@angular/material/checkbox";
import {
  MAT_DIALOG_DATA,
  MatDialogActions,
  MatDialogContent,
  MatDialogRef,
  MatDialogTitle,
} from "@angular/material/dialog";
import { MatIcon } from "@angular/material/icon";

import type { QueryBuilder } from "~/models/query/query-builder";
import { Texts } from "~/providers/texts/texts";
import { type SortDirection, sortLines, type SortProperty, wrenches } from "./sort-lines";

export interface SorterData {
  /** The list's query. It gets the order, and the dialog closes with it. */
  queryBuilder: QueryBuilder;
  properties: readonly SortProperty[];
  /** The order when none is chosen. */
  default: { prop: string; type: SortDirection };
}

/**
 * Orders a list by several columns, in the order in which they are chosen. Cancel goes back to the default order; closed
 * in another way, the dialog gives nothing and the list stays as it is.
 */
@Component({
  selector: "app-zep-sorter",
  imports: [MatButton, MatCheckbox, MatDialogActions, MatDialogContent, MatDialogTitle, MatIcon],
  templateUrl: "./zep-sorter.component.html",
  styleUrl: "./zep-sorter.component.scss",
  encapsulation: ViewEncapsulation.None,
})
export class ZepSorterComponent {
  protected readonly texts = inject(Texts);
  protected readonly data = inject<SorterData>(MAT_DIALOG_DATA);
  protected readonly lines = sortLines;
  protected readonly wrenches = wrenches;
  readonly #dialog = inject<MatDialogRef<unknown, QueryBuilder>>(MatDialogRef);
  /** The direction of each chosen column, by its path, in the order of choice. */
  readonly #chosen = signal<ReadonlyMap<string, SortDirection>>(new Map());

  protected isChosen(prop: string, direction: SortDirection): boolean {
    return this.#chosen().get(prop) === direction;
  }

  /** A column that only changes its direction keeps its place. */
  protected onCheckboxChange(prop: string, direction: SortDirection, isChecked: boolean): void {
    const chosen = new Map(this.#chosen());
    if (isChecked) chosen.set(prop, direction);
    else chosen.delete(prop);
    this.#chosen.set(chosen);
  }

  protected onApply(): void {
    this.#close([...this.#chosen()]);
  }

  protected onCancel(): void {
    this.#close([]);
  }

  #close(chosen: [prop: string, direction: SortDirection][]): void {
    const { queryBuilder, default: usual } = this.data;
    const order = chosen.length ? chosen : [[usual.prop, usual.type]];
    this.#dialog.close(queryBuilder.setOrder(order.map((column) => column.join(" ")).join(", ")));
  }
}
