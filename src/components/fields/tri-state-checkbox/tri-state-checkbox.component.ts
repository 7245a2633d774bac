import { booleanAttribute, Component, computed, input, model } from "@angular/core";
import { MAT_CHECKBOX_DEFAULT_OPTIONS, MatCheckbox, type MatCheckboxDefaultOptions } from "@angular/material/checkbox";

import { FormWidget } from "~/components/fields/form-widget/form-widget";

/** The box follows the value alone; its own click would only know ticked and empty. */
const checkboxOptions: MatCheckboxDefaultOptions = { clickAction: "noop" };

/**
 * A checkbox that steps through a sequence of values: 0 is empty, 1 ticked and 2 a dash, unless `tape` says otherwise.
 * What stands between its tags is shown beside it; `label` names a box that stands alone.
 */
@Component({
  selector: "app-tri-state-checkbox",
  imports: [MatCheckbox],
  providers: [{ provide: MAT_CHECKBOX_DEFAULT_OPTIONS, useValue: checkboxOptions }],
  template: `
    <mat-checkbox
      [aria-label]="labelText()"
      [checked]="!!shown()"
      [indeterminate]="shown() === 2"
      [disabled]="isLocked()"
      [disabledInteractive]="disabledInteractive()"
      [required]="required()"
      (click)="next()"
    >
      <ng-content />
    </mat-checkbox>
  `,
})
export class TriStateCheckboxComponent extends FormWidget<number | null | undefined> {
  readonly value = model<number | null>();
  readonly tape = input<readonly number[]>([0, 1, 2]);
  /** Can be reached and pressed while it is locked, for hosts that then say why it is. */
  readonly disabledInteractive = input(false, { transform: booleanAttribute });

  /** A missing value looks like the first one, and stays missing until the next click. */
  protected readonly shown = computed(() => (this.value() === undefined ? this.tape()[0] : this.value()));
  protected readonly isLocked = computed(() => this.disabled() || this.readonly());

  /** Steps on; a value that isn't in the sequence is followed by the first one. */
  next(): void {
    if (this.isLocked()) return;
    const tape = this.tape();
    const place = tape.findIndex((value) => value === this.shown());
    this.value.set(tape[(place + 1) % tape.length]);
    this.touch.emit();
  }
}
