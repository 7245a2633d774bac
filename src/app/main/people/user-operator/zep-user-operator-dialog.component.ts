/*
 * Edits one operator, or adds one, in a small dialog with unit, name, surname and, for a stored
 * operator, status. createForm ties the parts together: draft turns the record into field values,
 * rules check them, and body builds from them what goes to the operator service to be added or
 * updated. The unit is edited as a picked record but sent as its number.
 */
import { Component, inject } from "@angular/core";
import { FormField, required, validate } from "@angular/forms/signals";

import { type Picked, pickedOf } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import { ZepStatusFieldComponent } from "~/components/fields/zep-status-field/zep-status-field.component";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { dialogPlace } from "~/components/frames/dialog-place";
import { ZepRecordDialogComponent } from "~/components/frames/zep-record-dialog.component";
import { Abilities } from "~/models/abilities";
import type { Unit, UserOperator } from "~/models/system/records";
import { UnitService } from "~/providers/entities/unit.service";
import { UserOperatorService } from "~/providers/entities/user-operator.service";

/** An operator in short, as the list of them shows him. */
@Component({
  selector: "zep-user-operator-dialog",
  imports: [
    FormField,
    ZepAutoCompleteComponent,
    ZepRecordDialogComponent,
    ZepStatusFieldComponent,
    ZepTextFieldComponent,
  ],
  providers: [dialogPlace],
  template: `
    <zep-record-dialog [page]="this">
      <!-- Asked for, but an operator can do without for a while. -->
      <zep-auto-complete
        [label]="texts.get('LCOD_LBL_UNIT') + (isEditing() ? ' *' : '')"
        displayName="ShortName"
        [service]="units"
        [formField]="form.Unit"
      />
      <zep-text-field label="LCOD_LBL_USER_OPERATOR_NAME" [formField]="form.Name" />
      <zep-text-field label="LCOD_LBL_USER_OPERATOR_SURNAME" [formField]="form.Surname" />
      @if (!isNew) {
        <zep-status-field [formField]="form.StatusId" />
      }
    </zep-record-dialog>
  `,
})
export class ZepUserOperatorDialogComponent extends BaseDetailPageComponent<UserOperator> {
  /**
   * The unit comes along with just its number, which body sends back, and the ShortName that the
   * unit field displays.
   */
  readonly service = inject(UserOperatorService).withRelated("Unit($select=Id,ShortName)");
  protected readonly units = inject(UnitService);
  readonly detail = {
    title: this.isNew ? "LCOD_LBL_ADD_USER_OPERATOR" : "LCOD_LBL_USER_OPERATOR_DETAIL",
    edit: Abilities.userOperatorEdit,
    add: Abilities.userOperatorAdd,
  };
  /**
   * A new operator starts with blank names, no unit and status 1; the status field isn't shown for
   * him, so 1 is what gets sent.
   */
  readonly form = this.createForm({
    draft: (operator) => ({
      Unit: (operator?.Unit ?? null) as Picked<Unit>,
      Name: operator?.Name ?? "",
      Surname: operator?.Surname ?? "",
      StatusId: operator?.StatusId ?? 1,
    }),
    rules: (path) => {
      for (const name of [path.Name, path.Surname]) {
        required(name);
        // An empty name fails the required rule already; this one also stops blanks and single
        // letters. " a " trims to "a", whose length 1 is below 2, while "Al" passes.
        validate(name, ({ value }) => (value().trim().length < 2 ? { kind: "required" } : undefined));
      }
    },
    body: ({ Unit: unit, ...fields }, operator) => {
      // The Unit record is taken out of the stored operator, as UnitId alone says which unit he
      // has. A new operator starts with an empty list of debts.
      const { Unit: _unit, ...stored } = operator ?? { Debt: [] };
      // Without one that was picked a new operator has no unit, and a stored one keeps the one he has.
      const UnitId = pickedOf(unit)?.Id;
      // Later parts win: the form's fields replace the stored ones, and a picked unit with the
      // number 7 replaces the stored UnitId. With none picked, the last part spreads to nothing.
      return { ...stored, ...fields, ...(UnitId && { UnitId }) };
    },
    add: (operator) => this.service.addUserOperator(operator),
    update: (operator, id) => this.service.updateUserOperator(operator, id),
  });
}
