import { booleanAttribute, Component, effect, input, signal } from "@angular/core";
import type { ReadonlyFieldState } from "@angular/forms/signals";
import { MatButton } from "@angular/material/button";

import { READ_TIMEOUT } from "~/providers/rest/api";

/** Requests that are given up after half a minute have told so by then. */
const PATIENCE = READ_TIMEOUT + 500;

/**
 * Sends its form. While that is under way it keeps its width, its name and the focus, and shows the dial. When no answer
 * comes, whatever leads out of the form may be pressed again.
 */
@Component({
  selector: "zep-submit-button",
  imports: [MatButton],
  template: `
    <button
      [matButton]="look()"
      disabledInteractive
      [attr.form]="of()"
      [attr.cdkFocusInitial]="isFirst() ? '' : null"
      [disabled]="form()().submitting() || !(eager() || form()().valid())"
      [attr.data-answers]="form()().submitting() ? null : ''"
      [showProgress]="form()().submitting()"
    >
      <ng-content />
      <span class="zep-dial" progressIndicator></span>
    </button>
  `,
  styles: `
    :host {
      display: grid;
    }
  `,
})
export class SubmitButtonComponent {
  readonly form = input.required<() => Pick<ReadonlyFieldState<unknown>, "submitting" | "valid">>();
  /** The id of the form's element, where the button stands outside it. */
  readonly of = input<string>();
  readonly look = input<"filled" | "outlined" | "text">("filled");
  /** A dialog begins with the focus on it. */
  readonly isFirst = input(false, { transform: booleanAttribute });
  /** Can be pressed before the form is complete; the form then shows what is missing. */
  readonly eager = input(false, { transform: booleanAttribute });

  readonly #isLate = signal(false);
  /** The answer is missing, so nobody has to wait for it any more. */
  readonly isLate = this.#isLate.asReadonly();

  constructor() {
    effect((onEnd) => {
      if (!this.form()().submitting()) return;
      const timer = setTimeout(() => this.#isLate.set(true), PATIENCE);
      onEnd(() => {
        clearTimeout(timer);
        this.#isLate.set(false);
      });
    });
  }
}
