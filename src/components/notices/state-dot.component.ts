/*
 * Draws a small mark before the projected content by styles alone: the state becomes a class of
 * the host, and the selectors pick the shape by it.
 */
import { Component, input } from "@angular/core";

/** Whether something lasts, is over, or has never been, as a mark before what is put inside. */
@Component({
  selector: "zep-state-dot",
  host: { "[class]": "state()" },
  template: `<ng-content />`,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 8px;
      color: var(--mat-sys-on-surface-variant);

      &::before {
        box-sizing: border-box;
        flex: none;
        width: 8px;
        height: 8px;
        border: 1.5px solid var(--zep-passive);
        border-radius: 50%;
        content: "";
      }
    }

    :host(.lasts) {
      color: var(--mat-sys-on-surface);

      &::before {
        border: 0;
        background: var(--mat-sys-error);
      }
    }

    :host(.none)::before {
      height: 0;
      border-width: 1.5px 0 0;
      border-radius: 0;
    }
  `,
})
export class StateDotComponent {
  /**
   * "lasts" gives a filled dot and "none" a flat line; "over" has no rule and keeps the hollow
   * ring. Renaming a value means renaming its selector.
   */
  readonly state = input.required<"lasts" | "over" | "none">();
}
