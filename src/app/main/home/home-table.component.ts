import { Component, computed, inject, input } from "@angular/core";

import { Texts } from "~/providers/texts/texts";

/**
 * The rows of a card: first what names them, then more about each. Where a card is narrow, two names share a column and the
 * time of a message stands below it; on phones all does.
 */
@Component({
  selector: "home-table",
  host: { "[class.messages]": "hasMessages()", "[class.people]": "names() > 1" },
  template: `
    <table>
      <thead>
        <tr>
          @for (label of labels(); track $index) {
            <th scope="col" [class.name]="$index < names()" [class.second]="$index && $index < names()">
              <span>{{ texts.get(label) }}</span>
            </th>
          }
        </tr>
      </thead>
      <tbody>
        @for (line of lines(); track $index) {
          <tr>
            <td class="name">
              <span>{{ line.first }}</span>&ngsp;<span class="joined">{{ line.joined }}</span>
              <small>{{ line.under }}</small>
            </td>
            @for (cell of line.others; track $index) {
              <td [class.name]="$index + 1 < names()" [class.second]="$index + 1 < names()">{{ cell }}</td>
            }
          </tr>
        }
      </tbody>
    </table>
  `,
  styleUrl: "./home-table.component.scss",
})
export class HomeTableComponent {
  /** Keys of the headings. */
  readonly labels = input.required<readonly string[]>();
  /** A text for each heading. */
  readonly rows = input.required<readonly (readonly string[])[]>();
  /** How many of the first columns name a row together. */
  readonly names = input(1);
  /** The first texts are sentences. */
  readonly hasMessages = input(false);

  protected readonly texts = inject(Texts);
  protected readonly lines = computed(() =>
    this.rows().map(([first, ...others]) => ({
      first,
      others,
      joined: others.slice(0, this.names() - 1).join(" "),
      under: others
        .slice(this.names() - 1)
        .filter((text) => text !== "-")
        .join(" · "),
    })),
  );
}
