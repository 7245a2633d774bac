/*
 * Turns a link or a span into a small label: the value of the attribute becomes a class of the
 * host, which picks the colours, while the word itself is the content between the tags.
 */
import { Component, input } from "@angular/core";
import { MatIcon } from "@angular/material/icon";

/** How something stands, in a word with its symbol; as a link it leads to what there is to do. */
@Component({
  selector: "a[zepChip], span[zepChip]",
  imports: [MatIcon],
  host: { "[class]": "zepChip()" },
  template: `<mat-icon [svgIcon]="icon()" /><span><ng-content /></span>`,
  styles: `
    :host {
      position: relative;
      display: inline-flex;
      align-items: center;
      gap: 4px;
      box-sizing: border-box;
      height: 20px;
      padding: 0 8px 0 4px;
      border-radius: 4px;
      font: var(--mat-sys-body-small);
      font-weight: 600;
      text-decoration: none;
      white-space: nowrap;
      vertical-align: middle;
    }

    span {
      overflow: hidden;
      text-overflow: ellipsis;
    }

    mat-icon {
      flex: none;
      width: 16px;
      height: 16px;
    }

    :host(.late) {
      background: var(--mat-sys-error-container);
      color: var(--mat-sys-on-error-container);

      mat-icon {
        color: var(--mat-sys-error);
      }
    }

    :host(.soon) {
      background: var(--zep-lost-container);
      color: var(--zep-lost);
    }

    :host(.open),
    :host(.done) {
      padding: 0;
      font-weight: 400;
    }

    :host(.done) {
      color: var(--mat-sys-on-surface-variant);

      mat-icon {
        color: var(--zep-on);
      }
    }
  `,
})
export class ChipComponent {
  /**
   * Each value doubles as a class name in the styles above, so a new one needs its rule there.
   * "open" sets no colour and takes that of its surroundings; "open" and "done" also drop the
   * padding.
   */
  readonly zepChip = input.required<"late" | "soon" | "open" | "done">();
  /**
   * The name under which an SVG icon is registered with Material, not a ligature of an icon font.
   */
  readonly icon = input.required<string>();
}
