/*
 * Shows what a placed point carries in its info, inside the common map window: title, description
 * and a table of named values, each only if it is there. The point comes in as an input, and
 * everything shown is computed from it, so another point changes the content without further
 * steps. In the table null and undefined become "-", while 0 and false show as they are.
 */
import { Component, computed, inject, input, output } from "@angular/core";

import { MapWindowComponent } from "~/components/map/map-window.component";
import { Texts } from "~/providers/texts/texts";
import type { PlacedPoint } from "./map-point";

/** The window over a point of the map: what its screen tells of it. */
@Component({
  selector: "zep-point-window",
  imports: [MapWindowComponent],
  template: `
    <zep-map-window [at]="placed()" [name]="name()" [above]="above()" (closed)="closed.emit()">
      <div>
        @if (info()?.title; as title) {
          <h2>{{ title }}</h2>
        }
        @if (info()?.description; as description) {
          <p>{{ description }}</p>
        }
        @if (info()?.object; as values) {
          <table>
            @for (value of values; track $index) {
              <tr>
                <th scope="row">{{ value[0] }}</th>
                <td>:</td>
                <td>{{ value[1] ?? "-" }}</td>
              </tr>
            }
          </table>
        }
      </div>
    </zep-map-window>
  `,
  styles: `
    div {
      min-width: 120px;
      max-width: 320px;
      min-height: 16px;
      // Beside the button that closes the window.
      padding-right: 20px;
      // Nothing breaks within a word: one that is wider than the window can be scrolled to.
      overflow-x: auto;
    }

    h2 {
      margin: 0;
      font: var(--mat-sys-title-large);
    }

    h2,
    p {
      overflow-wrap: anywhere;
    }

    p {
      margin: 0;
    }

    h2 + *,
    p + table {
      margin-top: 8px;
    }

    table {
      border-spacing: 0;
    }

    th {
      padding: 2px 0;
      color: var(--mat-sys-on-surface-variant);
      font-weight: 400;
      text-align: left;
      vertical-align: top;
    }

    td {
      padding: 2px 0 2px 8px;
      vertical-align: top;
    }

    td:last-child {
      font-weight: 500;
    }
  `,
})
export class PointWindowComponent {
  readonly placed = input.required<PlacedPoint>();
  readonly above = input<number>(0);
  /**
   * Passes on the closing of the inner window; this component keeps no state of being open.
   */
  readonly closed = output();

  readonly #texts = inject(Texts);
  protected readonly info = computed(() => this.placed().point.info);
  /**
   * The first that is given wins: the title, then the point's label, then the general word for a
   * map. A label can be plain text or an object, of which only the text is used. An empty title
   * counts as given.
   */
  protected readonly name = computed(() => {
    const { label } = this.placed().point;
    return this.info()?.title ?? (typeof label === "object" ? label.text : label) ?? this.#texts.get("LCOD_LBL_MAP");
  });
}
