/*
 * Draws pairs as a table of two columns that can be sorted by pressing a caption. sort() changes
 * the #order signal, from which sorted() and ariaSort() are both derived, so rows, arrow and
 * aria-sort agree. Until the first press the rows stand as they were given.
 */
import { Component, computed, inject, input, signal } from "@angular/core";
import { MatIcon } from "@angular/material/icon";

import { LocaleService } from "~/providers/texts/locale.service";

/** A name and what stands beside it. */
export type Pair = readonly [name: string, value: string];

/** Names and values below each other; a press on a caption puts them in order, another one turns the order round. */
@Component({
  selector: "zep-pair-list",
  imports: [MatIcon],
  template: `
    <table>
      <thead>
        <tr>
          @for (caption of captions(); track $index) {
            <th scope="col" [attr.aria-sort]="ariaSort($index)">
              <button type="button" (click)="sort($index)">
                {{ caption }}
                @if (ariaSort($index); as direction) {
                  <mat-icon [svgIcon]="direction === 'ascending' ? 'arrow_upward' : 'arrow_downward'" />
                }
              </button>
            </th>
          }
        </tr>
      </thead>
      <tbody>
        @for (row of sorted(); track $index) {
          <tr>
            <td>{{ row[0] }}</td>
            <td>{{ row[1] }}</td>
          </tr>
        } @empty {
          <tr>
            <td class="empty" colspan="2">{{ emptyText() }}</td>
          </tr>
        }
      </tbody>
    </table>
  `,
  styleUrl: "./pair-list.component.scss",
})
export class PairListComponent {
  readonly captions = input.required<readonly [string, string]>();
  readonly rows = input.required<readonly Pair[]>();
  readonly emptyText = input.required<string>();

  readonly #locale = inject(LocaleService);
  /**
   * Undefined until a caption is pressed. The column is also the index into a pair: 0 for the
   * name, 1 for the value.
   */
  readonly #order = signal<{ column: number; direction: 1 | -1 } | undefined>(undefined);

  protected readonly sorted = computed(() => {
    const order = this.#order();
    if (!order) return this.rows();
    // With numeric, "9" comes before "10"; letter by letter it would come after.
    const { compare } = new Intl.Collator(this.#locale.locale, { numeric: true });
    const { column, direction } = order;
    // The array belongs to the parent, hence a sorted copy. Equal entries keep their given order
    // in both directions, as only the sign of the comparison turns.
    return this.rows().toSorted((a, b) => direction * compare(a[column], b[column]));
  });

  protected ariaSort(column: number): "ascending" | "descending" | null {
    const order = this.#order();
    // Null takes the attribute off the header and hides the arrow.
    if (order?.column !== column) return null;
    return order.direction === 1 ? "ascending" : "descending";
  }

  protected sort(column: number): void {
    // Another column starts ascending. On the same one 1 becomes -1 and -1 becomes 1, so no press
    // leads back to the given order.
    this.#order.update((order) => ({ column, direction: order?.column === column && order.direction === 1 ? -1 : 1 }));
  }
}
