/*
 * Shows a status as a slide toggle, or as a plain text field while it is read-only. Only 1 counts
 * as on: switching turns 1 into 2 and anything else, such as 3 or nothing, into 1. The new value
 * goes through the model to whoever binds it, and the shown text follows from it. As the toggle's
 * visible text is the state, the field's label is given as its aria-label.
 */
import { Component, computed, input, model } from "@angular/core";
import type { DisabledReason, WithOptionalFieldTree } from "@angular/forms/signals";
import { MatSlideToggle } from "@angular/material/slide-toggle";

import { FormWidget } from "~/components/fields/form-widget/form-widget";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { stateTexts } from "~/models/state-texts";

/** Switches a record's `StatusId` between active and passive. While a form locks it, the reason stands below. */
@Component({
  selector: "zep-status-field",
  imports: [MatSlideToggle, ZepTextFieldComponent],
  template: `
    @if (readonly()) {
      <zep-text-field readonly [label]="label()" [value]="text()" />
    } @else {
      <mat-slide-toggle
        hideIcon
        [aria-label]="labelText()"
        [checked]="value() === 1"
        [disabled]="disabled()"
        (change)="value.set(value() === 1 ? 2 : 1)"
      >
        {{ text() }}
      </mat-slide-toggle>
      @for (reason of disabledReasons(); track reason) {
        <p>{{ texts.get(reason.message ?? "") }}</p>
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }

    // As high as a field, so that both stand in one line.
    mat-slide-toggle {
      display: flex;
      height: var(--mat-form-field-container-height);
    }

    p {
      margin: 0;
      color: var(--mat-sys-on-surface-variant);
      font: var(--mat-sys-body-small);
    }
  `,
  host: { "(focusout)": "touch.emit()" },
})
export class ZepStatusFieldComponent extends FormWidget<number | null | undefined> {
  /**
   * Empty until a value is bound, which shows as a switch that is off.
   */
  readonly value = model<number | null>();
  override readonly label = input("LCOD_LBL_STATUS");
  /** Each has a text or the key of one. */
  readonly disabledReasons = input<readonly WithOptionalFieldTree<DisabledReason>[]>([]);

  /**
   * Null and undefined are looked up as 0, and a state without an entry gives an empty key.
   */
  protected readonly text = computed(() => this.texts.get(stateTexts[this.value() ?? 0] ?? ""));
}
