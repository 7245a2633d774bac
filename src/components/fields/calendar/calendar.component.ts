import { CdkTrapFocus } from "@angular/cdk/a11y";
import { afterRenderEffect, Component, effect, inject, input, linkedSignal, output, viewChild } from "@angular/core";
import { MatButton } from "@angular/material/button";
import { MatCalendar } from "@angular/material/datepicker";
import { format } from "date-fns";

import { Texts } from "~/providers/texts/texts";
import { calendarDates } from "./calendar-dates";
import { CalendarHeaderComponent } from "./calendar-header.component";

/** The calendar that a date field opens, with a clock below it where the time of day counts, too. */
@Component({
  selector: "zep-calendar",
  hostDirectives: [CdkTrapFocus],
  imports: [MatButton, MatCalendar],
  providers: [calendarDates],
  template: `
    <mat-calendar
      [headerComponent]="header"
      [startAt]="value()"
      [selected]="day()"
      [minDate]="min() ?? null"
      [maxDate]="max() ?? null"
      (_userSelection)="pick($event.value)"
    />
    @if (clockAvailable()) {
      <div class="clock">
        <input
          type="time"
          [attr.aria-label]="texts.own('time')"
          [value]="time()"
          (input)="time.set(clock.value)"
          (keydown.enter)="$event.preventDefault(); apply()"
          #clock
        />
        <button matButton="filled" type="button" [disabled]="!day()" (click)="apply()">
          {{ texts.get("LCOD_LBL_OK") }}
        </button>
      </div>
    }
  `,
  host: { role: "dialog", "(mousedown)": "keepFocus($event)" },
})
export class CalendarComponent {
  readonly value = input.required<Date | null>();
  readonly min = input<Date>();
  readonly max = input<Date>();
  readonly clockAvailable = input(false);
  /** Where no time was chosen yet, it is the day's last one. */
  readonly isEnd = input(false);
  /** Moves the focus to the chosen day. Without it the user goes on typing in the field. */
  readonly takesFocus = input(false);
  readonly picked = output<Date>();

  protected readonly texts = inject(Texts);
  protected readonly header = CalendarHeaderComponent;
  protected readonly day = linkedSignal(() => this.value());
  protected readonly time = linkedSignal(() => {
    const time = this.value();
    return time ? format(time, "HH:mm") : this.isEnd() ? "23:59" : "00:00";
  });
  protected readonly calendar = viewChild.required<MatCalendar<Date>>(MatCalendar);

  constructor() {
    // Follows what the user types.
    effect(() => {
      const day = this.value();
      if (day) this.calendar().activeDate = day;
    });
    afterRenderEffect(() => {
      if (this.takesFocus()) this.calendar().focusActiveCell();
    });
  }

  protected pick(day: Date | null): void {
    if (!day) return;
    this.day.set(day);
    if (!this.clockAvailable()) this.picked.emit(day);
  }

  protected apply(): void {
    const day = this.day();
    if (!day) return;
    const [hours = 0, minutes = 0] = this.time().split(":").map(Number);
    this.picked.emit(new Date(day.getFullYear(), day.getMonth(), day.getDate(), hours, minutes));
  }

  /** A press on a day leaves the focus where it is, as the user may be typing. */
  protected keepFocus(event: Event): void {
    if (!(event.target instanceof HTMLInputElement)) event.preventDefault();
  }
}
