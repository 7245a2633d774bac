/*
 * Asks for a range, a sending interval and a first day, and hands them to PeriodicReportService
 * together with the report id that the opener passed in. The form holds a draft that starts empty;
 * its rules say what the draft may contain, and send turns it into the record to be added.
 */
import { Component, inject } from "@angular/core";
import { FormField, min, minDate, required } from "@angular/forms/signals";
import { MAT_DIALOG_DATA } from "@angular/material/dialog";
import { endOfDay, startOfSecond, startOfToday } from "date-fns";

import { ZepDateFieldComponent } from "~/components/fields/zep-date-field/zep-date-field.component";
import { dialogForm } from "~/components/fields/zep-form-dialog/dialog-form";
import { ZepFormDialogComponent } from "~/components/fields/zep-form-dialog/zep-form-dialog.component";
import { ZepNumberFieldComponent } from "~/components/fields/zep-number-field/zep-number-field.component";
import { PeriodicReportService } from "~/providers/entities/periodic-report.service";

/**
 * Null stands for a field that isn't filled in yet. The rules require all three, which is what the
 * non-null assertions in send rest on.
 */
interface Schedule {
  ReportRange: number | null;
  SendPeriod: number | null;
  SendDate: Date | null;
}

/** Has a general report sent again and again, the first time at the end of the chosen day. */
@Component({
  selector: "app-add-periodic-report-dialog",
  imports: [FormField, ZepDateFieldComponent, ZepFormDialogComponent, ZepNumberFieldComponent],
  template: `
    <zep-form-dialog startsAtAction title="LCOD_LBL_CREATE_PERIODIC_REPORT" action="LCOD_LBL_OK" [form]="form">
      <div class="days">
        <zep-number-field whole label="LCOD_LBL_REPORT_RANGE_DAYS" [formField]="form.ReportRange" />
        <zep-number-field whole label="LCOD_LBL_SEND_PERIOD_DAYS" [formField]="form.SendPeriod" />
      </div>
      <zep-date-field label="LCOD_LBL_SEND_DATE" [formField]="form.SendDate" />
    </zep-form-dialog>
  `,
  styles: `
    @use "theme/widths";

    .days {
      display: grid;
      gap: 16px 24px;
    }

    @include widths.wide {
      .days {
        grid-template-columns: 1fr 1fr;
      }
    }
  `,
})
export class AddPeriodicReportDialogComponent {
  readonly #schedules = inject(PeriodicReportService);
  /**
   * GeneralReportPage passes this object as dialog data. send spreads it into the record, so its
   * key has to be the record's own.
   */
  readonly #report = inject<{ GeneralReportId: number }>(MAT_DIALOG_DATA);

  protected readonly form = dialogForm<Schedule>({
    draft: { ReportRange: null, SendPeriod: null, SendDate: null },
    rules: (path) => {
      // Both counts of days follow the same rules: required refuses an empty field, min refuses 0
      // and less.
      for (const days of [path.ReportRange, path.SendPeriod]) {
        required(days);
        min(days, 1);
      }
      required(path.SendDate);
      // The user's own day, whatever day it is elsewhere.
      minDate(path.SendDate, startOfToday());
    },
    send: ({ ReportRange, SendPeriod, SendDate }) =>
      this.#schedules.addReport({
        ...this.#report,
        ReportRange: ReportRange!,
        SendPeriod: SendPeriod!,
        SendDate: lastSecondOf(SendDate!),
      }),
  });
}

/** The last full second of a day. */
function lastSecondOf(date: Date): Date {
  // 14:30 becomes 23:59:59.999 and then 23:59:59.000 of the same local day. As today may be
  // chosen, its midnight would already lie in the past.
  return startOfSecond(endOfDay(date));
}
