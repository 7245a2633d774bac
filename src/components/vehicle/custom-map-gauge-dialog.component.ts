import { Component, inject, signal } from "@angular/core";
import { form, FormField, FormRoot, required } from "@angular/forms/signals";
import { MatButton } from "@angular/material/button";
import {
  MAT_DIALOG_DATA,
  MatDialogActions,
  MatDialogClose,
  MatDialogContent,
  MatDialogRef,
  MatDialogTitle,
} from "@angular/material/dialog";

import { type Picked, picked } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import type { Parameter } from "~/models/system/records";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { Texts } from "~/providers/texts/texts";

/** A parameter as the search finds it. */
export interface SlotChoice {
  Parameter: Parameter;
}

/** What the dialog closes with when the user adds. */
export interface GaugeChoice {
  parameterArray: readonly { parameter: SlotChoice; graphicNo: number }[];
}

const none: Picked<SlotChoice> = null;

/** Lets the user choose which parameters a product type's gauges show. It gives nothing when cancelled. */
@Component({
  selector: "custom-map-gauge-dialog",
  imports: [
    FormField,
    FormRoot,
    MatButton,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    MatDialogTitle,
    ZepAutoCompleteComponent,
  ],
  template: `
    <form [formRoot]="form">
      <h2 matDialogTitle>{{ texts.get("LCOD_LBL_GAUGE_EDIT") }}</h2>
      <mat-dialog-content>
        @for (slot of slots; track slot.name) {
          <zep-auto-complete
            isLanguage
            [customSearch]="slot.search"
            [displayName]="['Parameter', 'ParameterTranslation', 'Value']"
            [formField]="form[slot.name]"
            [label]="slot.label"
            [searchParam]="productTypeId"
          />
        }
      </mat-dialog-content>
      <mat-dialog-actions align="end">
        <button cdkFocusInitial disabledInteractive matButton="filled" [disabled]="!form().valid()">
          {{ texts.get("LCOD_LBL_ADD") }}
        </button>
        <button matButton="outlined" type="button" [matDialogClose]="undefined">
          {{ texts.get("LCOD_LBL_CANCEL") }}
        </button>
      </mat-dialog-actions>
    </form>
  `,
  styles: `
    mat-dialog-content {
      display: grid;
      gap: 16px;
    }
  `,
})
export class CustomMapGaugeDialogComponent {
  protected readonly texts = inject(Texts);
  protected readonly productTypeId = inject<number>(MAT_DIALOG_DATA);
  readonly #types = inject(ProductTypeService);
  readonly #dialog = inject<MatDialogRef<unknown, GaugeChoice>>(MatDialogRef);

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

  protected readonly form = form(
    signal({ leftGaugeParameter: none, middleGaugeParameter: none, rightGaugeParameter: none, textParameter: none }),
    (path) => {
      for (const { name } of this.slots) {
        required(path[name]);
        picked(path[name]);
      }
    },
    { submission: { action: async () => this.add() } },
  );

  get #gauges() {
    return this.#types.getProductTypesParameterDefinitionsForMapDrawerGauge;
  }

  /** All four were picked, or the form would not be sent. */
  protected add(): void {
    const chosen = this.form().value();
    const parameterArray = this.slots.map(({ name }, index) => ({
      parameter: chosen[name] as unknown as SlotChoice,
      graphicNo: index + 1,
    }));
    this.#dialog.close({ parameterArray });
  }
}
