/*
 * Shows a dialog form with four searches, three for gauges and one for a text parameter, and hands
 * the picked parameter ids to its opener. One list of slots drives everything: the template draws
 * a field for each, the rules make each one required, and sending reads the choices back in the
 * same order. The opener supplies the product type, which narrows the searches, and the function
 * that stores the ids.
 */
import { Component, inject } from "@angular/core";
import { FormField, required } from "@angular/forms/signals";
import { MAT_DIALOG_DATA } from "@angular/material/dialog";

import { type Picked, picked } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import { dialogForm } from "~/components/fields/zep-form-dialog/dialog-form";
import { ZepFormDialogComponent } from "~/components/fields/zep-form-dialog/zep-form-dialog.component";
import type { Parameter } from "~/models/system/records";
import { ProductTypeService } from "~/providers/entities/product-type.service";

/** A parameter as the search finds it. */
export interface SlotChoice {
  Parameter: Parameter;
}

export interface GaugeDialogData {
  productTypeId: number;
  /** Stores the parameters of the gauges, in the order of their places. */
  save: (parameterIds: readonly number[]) => Promise<unknown>;
}

/**
 * The annotation gives the draft's fields their type. A bare null would say nothing of the choice
 * that a search puts there later.
 */
const none: Picked<SlotChoice> = null;

/** Lets the user choose which parameters a product type's gauges show. It closes once that is stored. */
@Component({
  selector: "custom-map-gauge-dialog",
  imports: [FormField, ZepAutoCompleteComponent, ZepFormDialogComponent],
  template: `
    <zep-form-dialog startsAtAction title="LCOD_LBL_GAUGE_EDIT" action="LCOD_LBL_ADD" [form]="form">
      @for (slot of slots; track slot.name) {
        <zep-auto-complete
          isLanguage
          [customSearch]="slot.search"
          [displayName]="['Parameter', 'ParameterTranslation', 'Value']"
          [formField]="form[slot.name]"
          [label]="slot.label"
          [searchParam]="data.productTypeId"
        />
      }
    </zep-form-dialog>
  `,
})
export class CustomMapGaugeDialogComponent {
  protected readonly data = inject<GaugeDialogData>(MAT_DIALOG_DATA);
  readonly #types = inject(ProductTypeService);

  /**
   * The order here is the order of the ids given to save. This field must stay below #types, which
   * is read while the list is built, also through the #gauges getter. The literal names let
   * form[slot.name] and path[name] be checked by the compiler.
   */
  protected readonly slots = [
    { name: "leftGaugeParameter", label: "LCOD_LBL_BOTTOM_LEFT_GRAPH", search: this.#gauges },
    { name: "middleGaugeParameter", label: "LCOD_LBL_TOP_GRAPH", search: this.#gauges },
    { name: "rightGaugeParameter", label: "LCOD_LBL_BOTTOM_RIGHT_GRAPH", search: this.#gauges },
    {
      name: "textParameter",
      label: "LCOD_LBL_TEXT_PARAMETER",
      search: this.#types.getProductTypesParameterDefinitionsForMapDrawerText,
    },
  ] as const;

  protected readonly form = dialogForm({
    draft: { leftGaugeParameter: none, middleGaugeParameter: none, rightGaugeParameter: none, textParameter: none },
    rules: (path) => {
      for (const { name } of this.slots) {
        required(path[name]);
        picked(path[name]);
      }
    },
    // All four were picked, or the form would not be sent.
    send: async (chosen) => {
      // With 4, 2, 1 and 95 picked from left gauge to text, save gets [4, 2, 1, 95]. True is
      // returned after save has resolved; a rejection passes on to the form instead.
      await this.data.save(this.slots.map(({ name }) => (chosen[name] as unknown as SlotChoice).Parameter.Id));
      return true;
    },
  });

  get #gauges() {
    return this.#types.getProductTypesParameterDefinitionsForMapDrawerGauge;
  }
}
