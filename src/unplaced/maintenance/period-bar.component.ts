/*
 * Draws two table cells, for hours and for months, as a small bar with a text. The shared base
 * turns a row into a `PeriodBar` through `measure` and derives width and colour from its share;
 * the subclasses supply the measure and the wording.
 */
import { Component, computed, Directive, inject, input } from "@angular/core";

import type { MaintenanceList } from "~/models/system/records";
import { Texts } from "~/providers/texts/texts";
import { hoursOf, monthsOf, type PeriodBar } from "./period-bars";

const template = `
  <i><i [style.width.%]="width()" [style.background]="color()"></i></i>
  <b>{{ text() }}</b>
`;
const styles = `
  :host {
    display: flex;
    align-items: center;
    gap: 8px;
  }

  i {
    display: block;
    flex: none;
    width: 64px;
    height: 4px;
    background: var(--mat-sys-surface-container-high);
  }

  b {
    overflow: hidden;
    text-overflow: ellipsis;
    font-weight: 600;
  }
`;

/** A bar that warns from four fifths of a period on, and alarms once it is over. */
@Directive()
abstract class PeriodBarCell {
  readonly row = input.required<MaintenanceList>();
  protected readonly texts = inject(Texts);
  protected readonly bar = computed(() => this.measure(this.row()));
  /**
   * The share may lie below 0 or above 100, so it is clamped to stay within the track. No share
   * gives an empty bar.
   */
  protected readonly width = computed(() => Math.min(100, Math.max(0, this.bar().share ?? 0)));
  /**
   * Works with the unclamped share, or "over" would never show. With a period of 500, the next
   * maintenance at 2000 and 1950 worked, the share is 90 and the bar warns. Exactly 80 doesn't
   * warn yet, and exactly 100 doesn't alarm.
   */
  protected readonly color = computed(() => {
    const { share = 0 } = this.bar();
    if (share > 100) return "var(--mat-sys-error)";
    return share > 80 ? "var(--zep-lost)" : "var(--zep-on)";
  });

  protected abstract measure(row: MaintenanceList): PeriodBar;
  protected abstract text(): string;
}

@Component({ selector: "zep-hour-bar", template, styles })
export class HourBarComponent extends PeriodBarCell {
  /**
   * A field is set only after the base class's fields. That works because `bar` calls `measure`
   * when it is first read, not when it is created.
   */
  protected readonly measure = hoursOf;

  protected text(): string {
    return `${this.bar().text} ${this.texts.get("LCOD_LBL_HOUR")}`;
  }
}

@Component({ selector: "zep-month-bar", template, styles })
export class MonthBarComponent extends PeriodBarCell {
  protected measure(row: MaintenanceList): PeriodBar {
    return monthsOf(row);
  }

  protected text(): string {
    return `${this.texts.get("LCOD_LBL_REMAINING_MONTH")}: ${this.bar().text}`;
  }
}
