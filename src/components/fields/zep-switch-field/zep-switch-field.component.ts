/*
 * Shows a boolean as a slide toggle with the field's label as its text. A change stores the state
 * that the toggle reports, and focus that leaves it emits touch. Read-only looks the same as
 * disabled here, for both lock the toggle.
 */
import { Component, model } from "@angular/core";
import { MatSlideToggle } from "@angular/material/slide-toggle";

import { FormWidget } from "~/components/fields/form-widget/form-widget";

/** Yes or no, by a switch with its name beside it. */
@Component({
  selector: "zep-switch-field",
  imports: [MatSlideToggle],
  template: `
    <mat-slide-toggle
      hideIcon
      [checked]="value()"
      [disabled]="disabled() || readonly()"
      (change)="value.set($event.checked)"
    >
      {{ labelText() }}
    </mat-slide-toggle>
  `,
  styles: `
    :host {
      display: block;
    }

    // As high as a field, so that both stand in one line.
    mat-slide-toggle {
      display: flex;
      min-height: var(--mat-form-field-container-height);
    }
  `,
  host: { "(focusout)": "touch.emit()" },
})
export class ZepSwitchFieldComponent extends FormWidget<boolean> {
  readonly value = model(false);
}
