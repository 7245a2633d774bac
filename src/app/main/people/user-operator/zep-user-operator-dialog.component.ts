import { Component, inject, signal } from "@angular/core";
import { FormField, readonly, required, type SchemaPath, validate } from "@angular/forms/signals";
import { MatIconButton } from "@angular/material/button";
import { MAT_DIALOG_DATA } from "@angular/material/dialog";
import { MatIcon } from "@angular/material/icon";

import { BaseComponent } from "~/components/base.component";
import { type Picked, pickedOf } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import { dialogForm } from "~/components/fields/zep-form-dialog/dialog-form";
import { ZepFormDialogComponent } from "~/components/fields/zep-form-dialog/zep-form-dialog.component";
import { ZepStatusFieldComponent } from "~/components/fields/zep-status-field/zep-status-field.component";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { guideFocus } from "~/components/frames/focus-guide";
import { NameDirective } from "~/components/notices/name.directive";
import type { Unit, UserOperator } from "~/models/system/records";
import { UnitService } from "~/providers/entities/unit.service";
import { UserOperatorService } from "~/providers/entities/user-operator.service";
import { Texts } from "~/providers/texts/texts";

/** Shows an operator, whom a pen opens for editing. Without one it makes a new one. */
@Component({
  selector: "zep-user-operator-dialog",
  imports: [
    FormField,
    MatIcon,
    MatIconButton,
    NameDirective,
    ZepAutoCompleteComponent,
    ZepFormDialogComponent,
    ZepStatusFieldComponent,
    ZepTextFieldComponent,
  ],
  template: `
    <zep-form-dialog
      [title]="operator ? 'LCOD_LBL_USER_OPERATOR_DETAIL' : 'LCOD_LBL_ADD_USER_OPERATOR'"
      [action]="isDisable() ? undefined : 'LCOD_LBL_SAVE'"
      [form]="form"
    >
      @if (isDisable() && zepIsAuthorized(abilities.userOperatorEdit)) {
        <button matIconButton head type="button" [zepName]="texts.get('LCOD_LBL_EDIT')" (click)="isDisable.set(false)">
          <mat-icon svgIcon="edit" />
        </button>
      }
      <div class="fields">
        <!-- Asked for, but an operator can do without for a while. -->
        <zep-auto-complete
          [label]="texts.get('LCOD_LBL_UNIT') + ' *'"
          displayName="ShortName"
          [service]="units"
          [formField]="form.Unit"
        />
        <zep-text-field label="LCOD_LBL_USER_OPERATOR_NAME" [formField]="form.Name" />
        <zep-text-field label="LCOD_LBL_USER_OPERATOR_SURNAME" [formField]="form.Surname" />
        @if (operator) {
          <zep-status-field [formField]="form.StatusId" />
        }
      </div>
    </zep-form-dialog>
  `,
  styles: `
    .fields {
      display: grid;
      gap: 16px;
    }
  `,
})
export class ZepUserOperatorDialogComponent extends BaseComponent {
  protected readonly texts = inject(Texts);
  protected readonly units = inject(UnitService);
  protected readonly operator = inject<UserOperator | null>(MAT_DIALOG_DATA);
  readonly #operators = inject(UserOperatorService);
  protected readonly isDisable = signal(!!this.operator);

  constructor() {
    super();
    guideFocus(() => ({ isEditing: () => !this.isDisable(), isReady: () => true }));
  }

  protected readonly form = dialogForm({
    draft: {
      Unit: (this.operator?.Unit ?? null) as Picked<Unit>,
      Name: this.operator?.Name ?? "",
      Surname: this.operator?.Surname ?? "",
      StatusId: this.operator?.StatusId ?? 1,
    },
    rules: (path) => {
      readonly(path as SchemaPath<object>, () => this.isDisable());
      for (const name of [path.Name, path.Surname]) {
        required(name);
        validate(name, ({ value }) => (value().trim().length < 2 ? { kind: "required" } : undefined));
      }
    },
    send: ({ Unit: unit, ...fields }) => {
      const service = this.#operators.withRelated();
      // Without one that was picked a new operator has no unit, and a stored one keeps the one he has.
      const UnitId = pickedOf(unit)?.Id;
      const draft = { ...fields, ...(UnitId && { UnitId }) };
      if (!this.operator) return service.addUserOperator({ ...draft, Debt: [] });
      const { Unit: _unit, Status: _status, Debt: _debts, ...stored } = this.operator;
      return service.updateUserOperator({ ...stored, ...draft }, this.operator.Id);
    },
  });
}
