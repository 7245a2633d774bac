/*
 * Shows one figure with a title, a subtitle and a symbol. The name of the symbol picks a colour
 * from a fixed table, and that colour serves twice: for the symbol itself and, through the custom
 * property --card-color, for the text while the pointer is over the card.
 */
import { Component, computed, input } from "@angular/core";
import { MatIcon } from "@angular/material/icon";

/** The symbols that a card can have, and what colour each gives it. */
const colors = {
  moving: "green",
  sort: "red",
  close_fullscreen: "blue",
  local_gas_station: "darkmagenta",
  schedule: "orange",
  eco: "darkgreen",
} as const;

/** One figure of a report with what it means. */
@Component({
  selector: "app-zep-reports-card",
  imports: [MatIcon],
  template: `
    <header>
      @if (color()) {
        <mat-icon [svgIcon]="icon()" [style.color]="color()" />
      }
      <h3>{{ cardTitle() }}</h3>
      <span>{{ subTitle() }}</span>
    </header>
    <p>{{ content() }}</p>
  `,
  host: { "[style.--card-color]": "color()" },
  styles: `
    :host {
      display: block;
      padding: 16px;
      background: var(--mat-sys-surface);

      &:hover {
        color: var(--card-color);
      }
    }

    header {
      display: grid;
      grid-template-columns: auto minmax(0, 1fr);
      gap: 0 12px;
      align-items: center;
    }

    mat-icon {
      grid-row: span 2;
    }

    h3,
    span {
      grid-column: 2;
      margin: 0;
    }

    h3 {
      font: var(--mat-sys-title-large);
    }

    span {
      font: var(--mat-sys-body-small);
    }

    p {
      margin: 16px 0 0;
      font: var(--mat-sys-headline-small);
      text-align: center;
    }
  `,
})
export class ZepReportsCardComponent {
  readonly cardTitle = input("");
  readonly subTitle = input("");
  /**
   * Plain text that is shown as it comes, so numbers and units have to be formatted by the caller.
   */
  readonly content = input("");
  /**
   * Has to equal a key of the table exactly: "eco" gives darkgreen. An unknown name or the empty
   * default gives undefined, which leaves out the symbol and doesn't set --card-color.
   */
  readonly icon = input("");

  /** A symbol that isn't among them is not drawn. */
  protected readonly color = computed(() => Object.entries(colors).find(([icon]) => icon === this.icon())?.[1]);
}
