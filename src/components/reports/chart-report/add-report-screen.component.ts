/*
 * Holds one form with a chart type and a report name, which the two fields of the dialog edit. It
 * begins empty, its rules look at both fields, and its send step turns the draft into a NewChart
 * without storing anything itself.
 */
import { Component, inject } from "@angular/core";
import { FormField, required } from "@angular/forms/signals";

import { type Picked, picked, pickedOf } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import { dialogForm } from "~/components/fields/zep-form-dialog/dialog-form";
import { ZepFormDialogComponent } from "~/components/fields/zep-form-dialog/zep-form-dialog.component";
import { notBlank } from "~/components/fields/zep-text-field/not-blank";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import type { ChartType } from "~/models/system/records";
import { ChartTypeService } from "~/providers/entities/chart-type.service";
import type { NewChart } from "./chart-choices";

/** Begins a chart report with its name and the type of its chart. The page does the rest. */
@Component({
  selector: "add-report-screen",
  imports: [FormField, ZepAutoCompleteComponent, ZepFormDialogComponent, ZepTextFieldComponent],
  template: `
    <zep-form-dialog startsAtAction title="LCOD_LBL_ADD" action="LCOD_LBL_OK" [form]="form">
      <zep-auto-complete
        isLanguage
        label="LCOD_LBL_CHART_TYPE"
        [displayName]="['ChartTypeTranslation', 'Value']"
        [service]="chartTypes"
        [formField]="form.ChartType"
      />
      <zep-text-field label="LCOD_LBL_REPORT_NAME" icon="domain" [formField]="form.ReportName" />
    </zep-form-dialog>
  `,
})
export class AddReportScreen {
  protected readonly chartTypes = inject(ChartTypeService);
  protected readonly form = dialogForm<{ ChartType: Picked<ChartType>; ReportName: string }>({
    draft: { ChartType: null, ReportName: "" },
    // The type has two rules because its field can also hold text that was just typed: required
    // refuses the null of the draft, while picked concerns whether an entry was chosen.
    rules: (path) => {
      required(path.ChartType);
      picked(path.ChartType);
      notBlank(path.ReportName);
    },
    // Relies on the rules having held: without a picked type, pickedOf can give nothing, which the
    // assertion would hide from the compiler. The name is passed on as it was typed.
    send: ({ ChartType, ReportName }): NewChart => ({ ChartType: pickedOf(ChartType)!, ReportName }),
  });
}
