/*
 * Shows the values of an operation as text and has a dialog ask for new ones. Without a chosen
 * operation a notice appears and nothing opens. Otherwise the operation goes to the dialog, whose
 * answer is put in brackets; undefined stands for no new value.
 */
import { Component, computed, inject, input, model } from "@angular/core";

import { DialogField, dialogFieldImports } from "~/components/fields/dialog-field/dialog-field";
import { InformationService } from "~/providers/platform/information.service";
import type { Operation } from "./operation-value-input-dialog.component";

/** The values that an operation gets, such as "(3,5)". A dialog asks for them. */
@Component({
  selector: "operation-value-field",
  imports: [dialogFieldImports],
  templateUrl: "../fields/dialog-field/dialog-field.component.html",
  styleUrl: "../fields/dialog-field/dialog-field.component.scss",
})
export class OperationValueFieldComponent extends DialogField<string> {
  readonly value = model<string | null>(null);
  /** The chosen operation, if any, and the key of the notice that asks for one. */
  readonly operation = input<Operation>();
  readonly missing = input("LCOD_LBL_PLEASE_SELECT_SOURCE");

  protected readonly shown = computed(() => this.value() ?? "");
  protected readonly icon = "domain";
  readonly #notices = inject(InformationService);
  /**
   * Imported on demand, so the dialog's code isn't loaded along with the field.
   */
  protected readonly load = async () =>
    (await import("./operation-value-input-dialog.component")).OperationValueInputDialogComponent;

  protected async ask(): Promise<string | undefined> {
    const data = this.operation();
    if (!data) {
      this.#notices.showSnackBar("error", this.texts.get(this.missing()));
      return undefined;
    }
    // The present value isn't handed over, so the dialog begins with empty slots.
    const values = await this.dialogs.open<string>(this.load, { width: "400px", data });
    // An empty text is an answer too and becomes "()", so a plain truth test would lose it.
    return values === undefined ? undefined : `(${values})`;
  }
}
