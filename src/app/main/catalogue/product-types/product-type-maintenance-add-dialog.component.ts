/*
 * Edits the local number and the periods of one maintenance, both for a new link and for a stored
 * one. The opener passes the values to begin with and a function that saves; the dialog itself
 * knows no service. On the way out, the draft is reduced to the fields that hold a value or were
 * touched, so that the opener can lay them over what is stored.
 */
import { Component, inject } from "@angular/core";
import { FormField, min, required } from "@angular/forms/signals";
import { MAT_DIALOG_DATA } from "@angular/material/dialog";

import type { StoredRecord } from "~/components/fields/edited-form";
import { dialogForm } from "~/components/fields/zep-form-dialog/dialog-form";
import { ZepFormDialogComponent } from "~/components/fields/zep-form-dialog/zep-form-dialog.component";
import { ZepNumberFieldComponent } from "~/components/fields/zep-number-field/zep-number-field.component";
import { periodFields, periodLabels } from "~/components/maintenance/periods";
import type { MaintenanceToProductType } from "~/models/system/records";

/**
 * Derived from the list of periods, so a period added there reaches the draft, the inputs and what
 * is sent.
 */
type Field = "LocalMaintenanceNo" | (typeof periodFields)[number];
const fields: readonly Field[] = ["LocalMaintenanceNo", ...periodFields];

/**
 * A field that is left out was never filled, whereas null says that it was emptied.
 */
type MaintenancePeriods = Partial<Record<Field, number | null>>;

export interface MaintenanceDialogData {
  /** Names the maintenance. */
  name: string;
  /** None for a maintenance that the type gets now. */
  stored?: StoredRecord<MaintenanceToProductType>;
  /** Gets what is stored by then, too. */
  save: (periods: MaintenancePeriods, today?: MaintenanceToProductType) => Promise<unknown>;
}

/** After how much work, distance or time the products of a type need a maintenance. */
@Component({
  selector: "product-type-maintenance-add-dialog",
  imports: [FormField, ZepFormDialogComponent, ZepNumberFieldComponent],
  template: `
    <zep-form-dialog action="LCOD_LBL_OK" [title]="data.name" [form]="form">
      <div class="fields">
        <zep-number-field whole label="LCOD_LBL_LOCAL_MAINTENANCE_NO" [formField]="form.LocalMaintenanceNo" />
      </div>
      <div class="fields">
        @for (field of periodFields; track field) {
          <zep-number-field
            [label]="periodLabels[field]"
            [whole]="field.endsWith('DayPeriod')"
            [formField]="form[field]"
            (valueChange)="changed.add(field)"
          />
        }
      </div>
    </zep-form-dialog>
  `,
  styles: `
    @use "theme/widths";

    .fields {
      display: grid;
      grid-template-columns: repeat(3, minmax(0, 1fr));
      gap: inherit;
    }

    @include widths.phone {
      .fields {
        grid-template-columns: minmax(0, 1fr);
      }
    }
  `,
})
export class ProductTypeMaintenanceAddDialogComponent {
  protected readonly data = inject<MaintenanceDialogData>(MAT_DIALOG_DATA);
  protected readonly periodFields = periodFields;
  protected readonly periodLabels = periodLabels;
  protected readonly form = dialogForm({
    draft: periodsOf(this.data.stored?.record),
    // Only the local number is required. A minimum of -Infinity refuses no number, so -5 passes
    // this rule.
    rules: (path) => {
      required(path.LocalMaintenanceNo);
      // The same conversion serves the record that is read again, which makes both drafts
      // comparable field by field.
      for (const field of periodFields) min(path[field], -Infinity);
    },
    stored: this.data.stored && { ...this.data.stored, draft: periodsOf },
    send: (periods, today): Promise<unknown> => this.data.save(this.#filled(periods), today),
  });

  /**
   * Nothing is ever taken out of it: a period typed as 7 and then cleared still counts as changed.
   */
  protected readonly changed = new Set<Field>();

  /** What was never filled isn't sent; what was emptied is. */
  #filled(periods: Required<MaintenancePeriods>): MaintenancePeriods {
    // With 500 working hours, kilometres typed and cleared, and days untouched, this leaves {
    // WorkingHourPeriod: 500, KmPeriod: null } beside the local number.
    const filled = fields.filter((field) => periods[field] !== null || this.changed.has(field));
    return Object.fromEntries(filled.map((field) => [field, periods[field]]));
  }
}

/**
 * Gives each field a key, with null where there is no link or no value; a stored 0 stays 0.
 */
function periodsOf(link?: MaintenanceToProductType): Required<MaintenancePeriods> {
  return Object.fromEntries(fields.map((field) => [field, link?.[field] ?? null])) as Required<MaintenancePeriods>;
}
