/*
 * Renders the state of a `PickerSearch` that the host owns and starts; the panel itself never
 * starts one. Each option shows a record's card or its marked name. Below them stands at most one
 * disabled row: a failure goes before an empty result, and `wayOut` replaces the usual text only
 * when a search without text found no rows. A pick goes to the host first and then settles the
 * search.
 */
import { Component, inject, input, output, viewChild } from "@angular/core";
import { MatAutocomplete, MatOption } from "@angular/material/autocomplete";

import { CutTextDirective } from "~/components/notices/cut-text.directive";
import { Texts } from "~/providers/texts/texts";
import { MarkedTextComponent } from "./marked-text.component";
import { type CardOf, OptionCardComponent } from "./option-card.component";
import type { PickerSearch } from "./picker-search";

/** What a picker offers, below its text box: `<input [matAutocomplete]="panel.list()" />`. */
@Component({
  selector: "zep-picker-panel",
  imports: [CutTextDirective, MarkedTextComponent, MatAutocomplete, MatOption, OptionCardComponent],
  template: `
    <mat-autocomplete
      hideSingleSelectionIndicator
      [displayWith]="displayFn()"
      (closed)="closed.emit()"
      (optionSelected)="picked.emit($event.option.value); search().settle()"
    >
      @for (record of search().options(); track search().keyOf(record)) {
        <mat-option [value]="record">
          @let name = displayFn()(record);
          @if (card(); as cardOf) {
            <zep-option-card [card]="cardOf(record, name)" [part]="search().text()" />
          } @else {
            <zep-marked-text zepCutText [text]="name" [part]="search().text()" />
          }
        </mat-option>
      }
      @if (search().hasFailed()) {
        <mat-option disabled>{{ texts.own("listFailed") }}</mat-option>
      } @else if (search().foundNothing() && !takesAll()) {
        <mat-option disabled>{{ (search().isBare() && wayOut()) || texts.get("LCOD_LBL_NO_DATA_FOUND") }}</mat-option>
      }
    </mat-autocomplete>
  `,
  styles: `
    zep-marked-text {
      display: block;
    }
  `,
})
export class PickerPanelComponent<T extends object> {
  readonly search = input.required<PickerSearch<T>>();
  /**
   * Serves twice: for the text that the autocomplete writes into the box, and for the name in each
   * option.
   */
  readonly displayFn = input.required<(record: T) => string>();
  readonly card = input<CardOf<T>>();
  /** A text that nothing was found for is welcome, too. */
  readonly takesAll = input(false);
  /** Stands there when there is nothing to choose from, whatever is typed. */
  readonly wayOut = input("");
  /**
   * Emitted before `settle()` runs, so a host that adds the record to its chosen ones at once lets
   * `settle()` see whether anything is left to offer.
   */
  readonly picked = output<T>();
  readonly closed = output();

  /**
   * Exists once the view is made; reading it earlier throws.
   */
  readonly list = viewChild.required(MatAutocomplete);
  protected readonly texts = inject(Texts);
}
