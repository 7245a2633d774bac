/*
 * Sets the company and the name of the report beside the time of its making and its range of days,
 * all from inputs. textOf turns each date into text and leaves a missing one blank. For paper,
 * ReportPaperComponent finds the heading by its zepCutText attribute and lets it wrap where it was
 * cut.
 */
import { Component, inject, input } from "@angular/core";
import { format } from "date-fns";

import { CutTextDirective } from "~/components/notices/cut-text.directive";
import { datePattern } from "~/models/date-pattern";
import type { Company } from "~/models/system/records";
import { Texts } from "~/providers/texts/texts";

/** Whose report it is and which, when it was made, and for which days. */
@Component({
  selector: "report-title",
  imports: [CutTextDirective],
  template: `
    <h2 zepCutText>{{ company().Name }} <span>|</span> {{ name() }}</h2>
    <dl>
      <dt>{{ texts.get("LCOD_LBL_CREATE_TIME") }}:</dt>
      <dd>{{ textOf(today()) }}</dd>
      <dt>{{ texts.get("LCOD_LBL_REPORT_DATE_RANGE") }} :</dt>
      <dd>{{ textOf(start()) }} / {{ textOf(end()) }}</dd>
    </dl>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      gap: 0 24px;
      padding-bottom: 8px;
      border-bottom: 1px solid var(--mat-sys-outline-variant);
    }

    h2 {
      min-width: 0;
      margin: 0;
      font: var(--mat-sys-headline-small);
    }

    span {
      color: var(--mat-sys-outline);
      font-weight: 400;
    }

    dl {
      display: grid;
      grid-template-columns: auto auto;
      gap: 0 8px;
      margin: 0;
      font: var(--mat-sys-body-small);
    }

    dt {
      color: var(--mat-sys-on-surface-variant);
    }

    dd {
      margin: 0;
    }
  `,
})
export class ReportTitleComponent {
  readonly company = input.required<Company>();
  readonly name = input.required<string>();
  readonly today = input.required<Date>();
  /**
   * Either limit may be missing by itself: with a start alone, nothing follows the slash.
   */
  readonly start = input<Date | null>();
  readonly end = input<Date | null>();
  protected readonly texts = inject(Texts);

  protected textOf(date: Date | null | undefined): string {
    // format throws a RangeError for undefined, so a missing date has to be caught before it.
    return date ? format(date, datePattern()) : "";
  }
}
