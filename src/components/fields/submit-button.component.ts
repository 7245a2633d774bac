import { booleanAttribute, Component, input } from "@angular/core";
import type { ReadonlyFieldState } from "@angular/forms/signals";
import { MatButton } from "@angular/material/button";

/** Sends its form. While that is under way it keeps its width, its name and the focus, and shows the dial. */
@Component({
  selector: "zep-submit-button",
  imports: [MatButton],
  template: `
    <button
      matButton="filled"
      disabledInteractive
      [attr.cdkFocusInitial]="isFirst() ? '' : null"
      [disabled]="form()().submitting() || !(eager() || form()().valid())"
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
  /** A dialog begins with the focus on it. */
  readonly isFirst = input(false, { transform: booleanAttribute });
  /** Can be pressed before the form is complete; the form then shows what is missing. */
  readonly eager = input(false, { transform: booleanAttribute });
}
