/*
 * Edits how a product type uses one parameter: its local number, limits, triggers, colours and
 * visibility. The caller passes the stored assignment, if there is one, along with a function that
 * saves, so the dialog itself sends nothing. The form starts from that assignment and hands the
 * edited one to the function on confirming. The two visibility switches depend on the parser
 * switch, both in the rules and in the handler for its changes.
 */
import { Component, inject } from "@angular/core";
import { disabled, FormField, min, required } from "@angular/forms/signals";
import { MAT_DIALOG_DATA } from "@angular/material/dialog";

import type { StoredRecord } from "~/components/fields/edited-form";
import { ZepChipsAutocompleteComponent } from "~/components/fields/zep-chips-autocomplete/zep-chips-autocomplete.component";
import { dialogForm } from "~/components/fields/zep-form-dialog/dialog-form";
import { ZepFormDialogComponent } from "~/components/fields/zep-form-dialog/zep-form-dialog.component";
import { ZepNumberFieldComponent } from "~/components/fields/zep-number-field/zep-number-field.component";
import { ZepSwitchFieldComponent } from "~/components/fields/zep-switch-field/zep-switch-field.component";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import type { ProductTypeToParameterDefinition } from "~/models/system/records";
import { TriggerDefinitionService } from "~/providers/entities/trigger-definition.service";
import { Texts } from "~/providers/texts/texts";
import { assignmentOf, type ParameterAssignment } from "./assignment";

/**
 * What the caller hands over on opening. Whether there is a stored assignment decides how the form
 * begins and whether the dialog starts at its action button.
 */
export interface ParameterAssignmentDialogData {
  /** None for a parameter that the type gets now. */
  stored?: StoredRecord<ProductTypeToParameterDefinition>;
  /** Whose triggers can be chosen. */
  parameterId: number | null;
  /** What the assignment is about. */
  name: string;
  /** Gets what is stored by then, too. */
  save: (assignment: ParameterAssignment, today?: ProductTypeToParameterDefinition) => Promise<unknown>;
}

@Component({
  selector: "app-product-type-parameter-definition",
  imports: [
    FormField,
    ZepChipsAutocompleteComponent,
    ZepFormDialogComponent,
    ZepNumberFieldComponent,
    ZepSwitchFieldComponent,
    ZepTextFieldComponent,
  ],
  template: `
    <zep-form-dialog action="LCOD_LBL_OK" [title]="data.name" [startsAtAction]="!!data.stored" [form]="form">
      <zep-number-field whole label="LCOD_LBL_LOCAL_PARAMETER_NO" [formField]="form.localParameterNumber" />
      <div class="limits">
        <zep-number-field label="LCOD_LBL_MIN_VALUE" [formField]="form.minValue" />
        <zep-number-field label="LCOD_LBL_MAX_VALUE" [formField]="form.maxValue" />
      </div>
      <zep-chips-autocomplete
        label="LCOD_LBL_TRIGGER"
        displayName="Description"
        [service]="triggers"
        [searchParam]="data.parameterId"
        [formField]="form.selectedTriggerDefinitions"
      />
      <zep-text-field [label]="texts.own('colorScale')" [formField]="form.colorJson" />
      <div>
        <zep-switch-field
          label="LCOD_LBL_PARSER_ACTIVITY"
          [formField]="form.isActiveParse"
          (valueChange)="onIsActiveParseChange($event)"
        />
        <zep-switch-field label="LCOD_LBL_PARAMETER_DASHBOARD_VISIBILITY" [formField]="form.isVisibleDashboard" />
        <zep-switch-field label="LCOD_LBL_PARAMETER_REPORT_VISIBILITY" [formField]="form.isVisibleReport" />
      </div>
    </zep-form-dialog>
  `,
  styles: `
    .limits {
      display: grid;
      grid-template-columns: repeat(2, minmax(0, 1fr));
      gap: inherit;
    }
  `,
})
export class AddProductTypeParameterDefinitionDialogComponent {
  protected readonly texts = inject(Texts);
  protected readonly triggers = inject(TriggerDefinitionService);
  /**
   * Has to stand before the form, whose draft is read from it while the component is being
   * created.
   */
  protected readonly data = inject<ParameterAssignmentDialogData>(MAT_DIALOG_DATA);
  /**
   * For a new assignment the draft is made from undefined and no stored record is given to the
   * form. For an existing one, the same function makes both the first draft and the drafts of the
   * stored record, so that they have the same shape.
   */
  protected readonly form = dialogForm({
    draft: assignmentOf(this.data.stored?.record),
    rules: (path) => {
      required(path.localParameterNumber);
      // Neither limit has a lower bound, so both may be negative. Nothing here compares the two
      // with each other.
      min(path.minValue, -Infinity);
      min(path.maxValue, -Infinity);
      // Units send nothing of a parameter that they don't parse.
      for (const shown of [path.isVisibleDashboard, path.isVisibleReport])
        disabled(shown, ({ valueOf }) => !valueOf(path.isActiveParse));
    },
    stored: this.data.stored && {
      ...this.data.stored,
      draft: assignmentOf,
      lists: { selectedTriggerDefinitions: { about: "Id" } },
      below: {
        isVisibleDashboard: { field: "isActiveParse", called: "LCOD_LBL_PARAMETER_DASHBOARD_VISIBILITY" },
        isVisibleReport: { field: "isActiveParse", called: "LCOD_LBL_PARAMETER_REPORT_VISIBILITY" },
      },
    },
    // The promise of the caller's function is returned, so the form can wait for the saving and
    // learn of a failure. The second argument is passed on untouched.
    send: (assignment, today) => this.data.save(assignment, today),
  });

  /**
   * Disabling a field keeps its value, so the rules alone would leave a hidden true behind. With
   * both switches on, turning the parser off sets both to false. Turning it on again only enables
   * them; they stay off until the user switches them on.
   */
  onIsActiveParseChange(isActive: boolean): void {
    if (isActive) return;
    this.form.isVisibleDashboard().value.set(false);
    this.form.isVisibleReport().value.set(false);
  }
}
