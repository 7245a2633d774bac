/*
 * Adds or edits a trigger definition in a dialog. Whether the dialog's data has a stored record
 * decides the title, the action and whether the status shows. On sending, the fields are either
 * laid over the record as it is today or added as a new one, under the parameter that the dialog
 * was opened for.
 */
import { Component, inject } from "@angular/core";
import { FormField } from "@angular/forms/signals";
import { MAT_DIALOG_DATA } from "@angular/material/dialog";

import type { StoredRecord } from "~/components/fields/edited-form";
import { dialogForm } from "~/components/fields/zep-form-dialog/dialog-form";
import { ZepFormDialogComponent } from "~/components/fields/zep-form-dialog/zep-form-dialog.component";
import { ZepLongTextComponent } from "~/components/fields/zep-long-text/zep-long-text.component";
import { ZepStatusFieldComponent } from "~/components/fields/zep-status-field/zep-status-field.component";
import { notBlank } from "~/components/fields/zep-text-field/not-blank";
import type { TriggerDefinition } from "~/models/system/records";
import { TriggerDefinitionService } from "~/providers/entities/trigger-definition.service";

export interface TriggerDefinitionData {
  /** None for a new one. */
  stored?: StoredRecord<TriggerDefinition>;
  /**
   * Needed for both cases, as it is sent with an update, too.
   */
  parameterId: number;
}

/** Describes a trigger. Its steps have a page of their own. */
@Component({
  selector: "app-add-trigger-definition-dialog",
  imports: [FormField, ZepFormDialogComponent, ZepLongTextComponent, ZepStatusFieldComponent],
  template: `
    <zep-form-dialog
      [title]="stored ? 'LCOD_LBL_EDIT_TRIGGER_DEFINITION' : 'LCOD_LBL_ADD_TRIGGER_DEFINITION'"
      [action]="stored ? 'LCOD_LBL_UPDATE' : 'LCOD_LBL_SAVE'"
      [form]="form"
    >
      <zep-long-text label="LCOD_LBL_DESCRIPTION" [formField]="form.Description" />
      @if (stored) {
        <zep-status-field [formField]="form.StatusId" />
      }
    </zep-form-dialog>
  `,
})
export class AddTriggerDefinitionDialogComponent {
  readonly #triggers = inject(TriggerDefinitionService);
  readonly #data = inject<TriggerDefinitionData>(MAT_DIALOG_DATA);
  /**
   * Has to stand before `form`, which reads it while the fields are set.
   */
  protected readonly stored = this.#data.stored;
  protected readonly form = dialogForm({
    draft: fieldsOf(this.stored?.record),
    rules: (path) => notBlank(path.Description),
    stored: this.stored && { ...this.stored, draft: fieldsOf },
    // `today` decides between update and add. An error from either call leaves before `true` is
    // returned.
    send: async (fields, today) => {
      const ParameterId = this.#data.parameterId;
      // The later parts win: a record with the description "a" and the status 1, edited to "b" and
      // 2, goes out with "b" and 2 and keeps its other properties.
      if (today) await this.#triggers.update({ ...today, ParameterId, ...fields });
      else {
        const ProductTypeToParameterDefinitionToTriggerDefinition: never[] = [];
        // The status is left out, as its field doesn't show for a new trigger.
        const { Description } = fields;
        await this.#triggers.add({ ProductTypeToParameterDefinitionToTriggerDefinition, ParameterId, Description });
      }
      return true;
    },
  });
}

/**
 * Gives a new trigger an empty description, which `notBlank` refuses until something is typed, and
 * the status 1. `??` replaces only null and undefined, so a stored status of 0 would stay 0.
 */
function fieldsOf(trigger?: TriggerDefinition) {
  return { Description: trigger?.Description ?? "", StatusId: trigger?.StatusId ?? 1 };
}
