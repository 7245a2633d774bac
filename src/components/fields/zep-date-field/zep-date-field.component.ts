import { booleanAttribute, Component, computed, ElementRef, inject, input, model, output, signal } from "@angular/core";
import { transformedValue } from "@angular/forms/signals";
import { MatIconButton } from "@angular/material/button";
import { MatError, MatFormField, MatLabel, MatSuffix } from "@angular/material/form-field";
import { MatIcon } from "@angular/material/icon";
import { MatInput } from "@angular/material/input";
import { endOfDay, min as firstOf, startOfDay } from "date-fns";

import { CdkConnectedOverlay } from "~/components/fields/calendar/calendar-overlay";
import { CalendarComponent } from "~/components/fields/calendar/calendar.component";
import { FormWidget } from "~/components/fields/form-widget/form-widget";
import { LateCodeComponent } from "~/components/notices/late-code.component";
import { LateCode } from "~/providers/platform/late-code";
import { Dates } from "~/providers/texts/dates";
import { dateText, isLastMinute, typedDate } from "./date-text";

const calendar = new LateCode(() =>
  Promise.all([
    import("~/components/fields/calendar/calendar-overlay"),
    import("~/components/fields/calendar/calendar.component"),
  ]),
);

/** A date, typed as the user's language writes it or picked from a calendar. */
@Component({
  selector: "zep-date-field",
  imports: [
    CalendarComponent,
    CdkConnectedOverlay,
    MatError,
    MatFormField,
    MatIcon,
    MatIconButton,
    MatInput,
    MatLabel,
    MatSuffix,
    LateCodeComponent,
  ],
  templateUrl: "./zep-date-field.component.html",
  styles: `
    :host {
      display: block;
    }
  `,
  // Few dates are picked, so the calendar comes when somebody is about to.
  host: { "(pointerenter)": "calendar.fetch()", "(focusin)": "calendar.fetch()" },
})
export class ZepDateFieldComponent extends FormWidget<Date | null> {
  /** Changes while the user types; a text that is no date leaves it empty. */
  readonly value = model<Date | null>(null);
  readonly min = input<Date>();
  readonly max = input<Date>();
  /** The time of day counts, too. */
  readonly clockAvailable = input(false, { transform: booleanAttribute });
  /** The date ends a period: a day without a time means all of it, and what is later than `max` becomes that. */
  readonly isEnd = input(false, { transform: booleanAttribute });
  /** The user is done with a date. */
  readonly entered = output<Date | null>();

  protected readonly text = transformedValue(this.value, {
    parse: (text: string) => {
      const date = typedDate(text, this.clockAvailable(), this.isEnd());
      if (date || !text.trim()) return { value: date ?? null };
      return { value: null, error: { kind: "date", message: this.texts.own("noDate", { pattern: this.pattern() }) } };
    },
    format: (date) => dateText(date, this.clockAvailable()),
  });
  protected readonly longText = computed(() => {
    const date = this.value();
    return date ? this.#dates.text(date, this.clockAvailable() ? "date" : "dateTime") : "";
  });
  protected readonly pattern = computed(() => {
    const date = this.texts.own("datePattern");
    return this.clockAvailable() ? `${date} ${this.texts.own("timePattern")}` : date;
  });

  protected readonly calendar = calendar;
  protected readonly isOpen = signal(false);
  /** What the focus returns to from the calendar. Without it the user goes on typing while the calendar is open. */
  protected readonly opener = signal<Focusable | undefined>(undefined);

  readonly #dates = inject(Dates);
  readonly #host = inject<ElementRef<HTMLElement>>(ElementRef);

  /** What stands in the field is no date that can be had, which the value doesn't tell. */
  isUnfinished(): boolean {
    return !this.disabled() && !this.readonly() && !!this.ownError();
  }

  /** Says what is wrong, where the user can put it right. */
  complain(): void {
    this.touch.emit();
    this.textBox()?.focus();
  }

  protected override ownError(): string | undefined {
    return this.text.parseErrors()[0]?.message ?? this.#limitError();
  }

  #limitError(): string | undefined {
    const [date, min, max, withClock] = [this.value(), this.min(), this.max(), this.clockAvailable()];
    const rounded = (time: Date) => (withClock ? time : startOfDay(time));
    if (date && min && date < rounded(min)) return this.texts.own("tooEarly", { date: dateText(min, withClock) });
    if (date && max && !this.isEnd() && rounded(date) > max)
      return this.texts.own("tooLate", { date: dateText(max, withClock) });
    return undefined;
  }

  protected open(opener?: Focusable): void {
    if (this.disabled() || this.readonly()) return;
    this.opener.set(opener);
    this.isOpen.set(true);
  }

  protected close(): void {
    if (!this.isOpen()) return;
    this.isOpen.set(false);
    if (isInCalendar(document.activeElement)) (this.opener() ?? this.textBox())?.focus();
  }

  protected pick(date: Date): void {
    const isWhole = this.isEnd() && (!this.clockAvailable() || isLastMinute(date));
    this.value.set(isWhole ? endOfDay(date) : date);
    this.close();
    this.enter();
  }

  /** Writes what was typed in the usual form. */
  protected enter(): void {
    const [date, max] = [this.value(), this.max()];
    if (date) this.value.set(this.isEnd() && max ? firstOf([date, max]) : new Date(date));
    this.entered.emit(this.value());
  }

  protected leave(next: EventTarget | null): void {
    if (isInCalendar(next)) return;
    if (!this.opener() && !this.isOwn(next)) this.close();
    this.touch.emit();
  }

  protected isOwn(target: EventTarget | null): boolean {
    return this.#host.nativeElement.contains(target as Node | null);
  }
}

interface Focusable {
  focus(): void;
}

function isInCalendar(target: EventTarget | null): boolean {
  return target instanceof Element && !!target.closest("zep-calendar");
}
