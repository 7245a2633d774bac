import { NgComponentOutlet } from "@angular/common";
import { Component, input } from "@angular/core";

import { NothingFoundComponent } from "~/components/notices/nothing-found.component";
import type { RowView } from "./zep-data-table/columns";

/** What draws the cards of a list, and how wide each is at least. */
export interface CardLayout {
  view: RowView;
  width: number;
}

/** The records of a page of a list as cards, as many side by side as fit. */
@Component({
  selector: "zep-card-list",
  imports: [NgComponentOutlet, NothingFoundComponent],
  template: `
    @if (rows()?.length === 0) {
      <zep-nothing-found />
    } @else {
      <ul class="zep-cells" [style.--zep-cell.px]="cards().width">
        @for (row of rows(); track keyOf(row)) {
          <li [attr.data-record]="keyOf(row)"><ng-container *ngComponentOutlet="cards().view; inputs: { row }" /></li>
        }
      </ul>
    }
  `,
  styles: `
    @use "theme/widths";

    :host {
      display: block;
    }

    // On phones the tools have a line of their own.
    @include widths.wide {
      ul {
        border-top: 1px solid var(--mat-sys-outline-variant);
      }
    }

    zep-nothing-found {
      min-height: 240px;
    }
  `,
})
export class CardListComponent {
  readonly cards = input.required<CardLayout>();
  /** Nothing before the first ones have been read. */
  readonly rows = input<readonly object[]>();
  protected readonly keyOf = (row: object): unknown => (row as { Id?: number }).Id ?? row;
}
