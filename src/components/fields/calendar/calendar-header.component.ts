/*
 * Puts the month's name between four buttons and moves the calendar around it. The header keeps no
 * month of its own: a press sets the calendar's activeDate, the calendar reports that through
 * stateChanges, and the signal fed by it renews the name and the limits that disable the buttons.
 */
import { Component, computed, inject } from "@angular/core";
import { toSignal } from "@angular/core/rxjs-interop";
import { MatIconButton } from "@angular/material/button";
import { MatCalendar } from "@angular/material/datepicker";
import { MatIcon } from "@angular/material/icon";
import { addMonths, endOfMonth, format, startOfMonth } from "date-fns";
import { map } from "rxjs";

import { Texts } from "~/providers/texts/texts";

/** The ways to other months, from left to right. */
const steps = [
  { months: -12, label: "previousYear", icon: "keyboard_double_arrow_left" },
  { months: -1, label: "previousMonth", icon: "chevron_left" },
  { months: 1, label: "nextMonth", icon: "chevron_right" },
  { months: 12, label: "nextYear", icon: "keyboard_double_arrow_right" },
] as const;

/** The month that a calendar shows, between the ways to others. */
@Component({
  selector: "zep-calendar-header",
  imports: [MatIcon, MatIconButton],
  template: `
    @for (step of steps; track step.months) {
      @if (step.months === 1) {
        <span aria-live="polite">{{ name() }}</span>
      }
      <button
        matIconButton
        type="button"
        [attr.aria-label]="texts.own(step.label)"
        [disabled]="step.months < 0 ? isFirst() : isLast()"
        (click)="move(step.months)"
      >
        <mat-icon [svgIcon]="step.icon" />
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      padding: 8px 8px 4px;
    }

    span {
      flex: 1;
      text-align: center;
      font: var(--mat-sys-title-small);
      font-weight: 600;
    }
  `,
})
export class CalendarHeaderComponent {
  protected readonly texts = inject(Texts);
  protected readonly steps = steps;
  readonly #calendar = inject<MatCalendar<Date>>(MatCalendar);
  /**
   * The stream says only that something changed, so the date is read from the calendar each time.
   */
  readonly #day = toSignal(this.#calendar.stateChanges.pipe(map(() => this.#calendar.activeDate)), {
    initialValue: this.#calendar.activeDate,
  });

  protected readonly name = computed(() => format(this.#day(), "LLLL yyyy"));
  /**
   * Holds for both steps back. With minDate on 10 March, a day in March gives 1 March, which isn't
   * later, so they are disabled; a day in April leaves them enabled. Without a minDate they stay
   * enabled.
   */
  protected readonly isFirst = computed(() => {
    const { minDate } = this.#calendar;
    return !!minDate && startOfMonth(this.#day()) <= minDate;
  });
  protected readonly isLast = computed(() => {
    const { maxDate } = this.#calendar;
    return !!maxDate && endOfMonth(this.#day()) >= maxDate;
  });

  /** Stops at the first and the last day that can be picked. */
  protected move(months: number): void {
    // The setter clamps to minDate and maxDate, so a year back from June 2024 with minDate 10
    // March 2024 lands on that day.
    this.#calendar.activeDate = addMonths(this.#calendar.activeDate, months);
  }
}
