/*
 * Offers two directions and a size for a new area of the board and returns the entries unchanged.
 * The form has no rules, so it can be sent untouched, with null for both.
 */
import { Component, inject } from "@angular/core";
import { FormField } from "@angular/forms/signals";

import { ZepChoiceFieldComponent } from "~/components/fields/zep-choice-field/zep-choice-field.component";
import { dialogForm } from "~/components/fields/zep-form-dialog/dialog-form";
import { ZepFormDialogComponent } from "~/components/fields/zep-form-dialog/zep-form-dialog.component";
import { ZepNumberFieldComponent } from "~/components/fields/zep-number-field/zep-number-field.component";
import { Texts } from "~/providers/texts/texts";

/**
 * The keys are what the form holds as the type of the area, the values are the keys of the texts
 * shown for them. Their order here is the order of the options.
 */
const directions: Readonly<Record<string, string>> = {
  row: "LCOD_LBL_CHARTS_ADDED_SIDE_BY_SIDE",
  column: "LCOD_LBL_CHARTS_ADDING_UNDER_THE_OTHER",
};

/** What was chosen for a new area. All of it may be missing. */
export interface AreaEntries {
  areaType: string | null;
  size: number | null;
}

/** Asks how a new area lays out its charts, and for its share of the board. */
@Component({
  selector: "app-add-empty-area-dialog",
  imports: [FormField, ZepChoiceFieldComponent, ZepFormDialogComponent, ZepNumberFieldComponent],
  template: `
    <zep-form-dialog startsAtAction title="LCOD_LBL_ADD_EMPTY_AREA" action="LCOD_LBL_ADD" [form]="form">
      <zep-choice-field
        label="LCOD_LBL_SELECT_ECHELON"
        [options]="directions"
        [displayName]="nameOf"
        [formField]="form.areaType"
      />
      <zep-number-field label="LCOD_LBL_SIZE" [formField]="form.size" />
    </zep-form-dialog>
  `,
})
export class AddEmptyAreaDialogComponent {
  readonly #texts = inject(Texts);
  protected readonly directions = Object.keys(directions);
  /**
   * An arrow function, because the field gets it as a bare function and it would lose its this as
   * a method.
   */
  protected readonly nameOf = (direction: string): string => this.#texts.get(directions[direction]);
  protected readonly form = dialogForm<AreaEntries>({
    draft: { areaType: null, size: null },
    send: (entries) => entries,
  });
}
