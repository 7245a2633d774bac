/*
 * Collects the name, parameters, size and process type of a new chart in one form and hands them
 * to whoever opened the dialog. The data given on opening decides which of two parameter fields
 * shows, while the process types are loaded as soon as the dialog is created. Until they are
 * there, a dial or a failure with a retry takes the place of their field, and the form can't be
 * valid.
 */
import { Component, inject, resource } from "@angular/core";
import { FormField, maxLength, required } from "@angular/forms/signals";
import { MAT_DIALOG_DATA } from "@angular/material/dialog";

import type { Picked } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import { ZepChipsAutocompleteComponent } from "~/components/fields/zep-chips-autocomplete/zep-chips-autocomplete.component";
import { ZepChoiceFieldComponent } from "~/components/fields/zep-choice-field/zep-choice-field.component";
import { dialogForm } from "~/components/fields/zep-form-dialog/dialog-form";
import { ZepFormDialogComponent } from "~/components/fields/zep-form-dialog/zep-form-dialog.component";
import { ZepNumberFieldComponent } from "~/components/fields/zep-number-field/zep-number-field.component";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { FailureComponent } from "~/components/notices/failure.component";
import { WaitingDialComponent } from "~/components/notices/waiting-dial.component";
import type { Parameter } from "~/models/system/records";
import { ParameterService } from "~/providers/entities/parameter.service";
import { ReportDataProcessTypeService } from "~/providers/entities/report-data-process-type.service";

/** What was chosen for a new chart. */
export interface ChartEntries {
  /**
   * May be left empty, as the rules limit only its length.
   */
  name: string;
  /** In a report over several products. */
  parameter: Picked<Parameter>;
  /** In a report for one product. */
  parameters: readonly Parameter[];
  /**
   * Null if nothing was entered, which the rules allow.
   */
  size: number | null;
  /**
   * Null only in the draft: the form demands a choice before it is valid.
   */
  processTypeId: number | null;
}

/** Asks what a new chart shows. Its type has been chosen before. */
@Component({
  selector: "app-add-chart-dialog",
  imports: [
    FailureComponent,
    FormField,
    WaitingDialComponent,
    ZepAutoCompleteComponent,
    ZepChipsAutocompleteComponent,
    ZepChoiceFieldComponent,
    ZepFormDialogComponent,
    ZepNumberFieldComponent,
    ZepTextFieldComponent,
  ],
  template: `
    <zep-form-dialog eager startsAtAction title="Grafik Ekle" action="LCOD_LBL_SAVE" [form]="form">
      <zep-text-field icon="domain" label="LCOD_LBL_NAME" [formField]="form.name" />
      @if (isSingleReport) {
        <zep-auto-complete
          isLanguage
          label="LCOD_LBL_PARAMETER"
          [displayName]="['ParameterTranslation', 'Value']"
          [customSearch]="parameters.searchForReports"
          [formField]="form.parameter"
        />
      } @else {
        <zep-chips-autocomplete
          isLanguage
          label="LCOD_LBL_PARAMETER"
          [displayName]="['ParameterTranslation', 'Value']"
          [customSearch]="parameters.searchForReports"
          [formField]="form.parameters"
        />
      }
      <zep-number-field label="LCOD_LBL_SIZE" [formField]="form.size" />
      @if (processTypes.isLoading()) {
        <zep-waiting-dial />
      } @else if (processTypes.error(); as error) {
        <zep-failure [error]="error" (retry)="processTypes.reload()" />
      } @else {
        <zep-choice-field
          label="LCOD_LBL_REPORT_DATA_PROCESS_TYPE"
          [options]="processTypes.value() ?? []"
          [formField]="form.processTypeId"
        />
      }
    </zep-form-dialog>
  `,
  styles: `
    // As high as the field that follows.
    zep-waiting-dial {
      height: 40px;
    }
  `,
})
export class AddChartDialogComponent {
  /**
   * True shows the field for a single choice, bound to parameter; false shows the chips, bound to
   * parameters. The field that doesn't show keeps its draft value, null or an empty list, so a
   * reader of the entries has to take the one that fits the report.
   */
  protected readonly isSingleReport = inject<{ isSingleReport: boolean }>(MAT_DIALOG_DATA).isSingleReport;
  protected readonly parameters = inject(ParameterService);
  readonly #types = inject(ReportDataProcessTypeService);
  /**
   * The loader depends on no signal, so it runs once and then again only on a retry. The template
   * asks for the error before the value, because reading the value of a failed resource throws.
   */
  protected readonly processTypes = resource({ loader: async () => (await this.#types.fetch()).dataList });
  protected readonly form = dialogForm<ChartEntries>({
    draft: { name: "", parameter: null, parameters: [], size: null, processTypeId: null },
    // Parameters and size have no rule, so a chart can be sent without them.
    rules: (path) => {
      // A name of 50 characters passes, one of 51 doesn't.
      maxLength(path.name, 50);
      // Without it nothing could be drawn.
      required(path.processTypeId);
    },
    // Gives the entries back as they are; storing them is left to the opener.
    send: (entries) => entries,
  });
}
