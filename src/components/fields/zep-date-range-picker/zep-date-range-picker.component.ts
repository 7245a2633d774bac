import {
  booleanAttribute,
  Component,
  effect,
  inject,
  input,
  linkedSignal,
  model,
  output,
  signal,
  untracked,
  viewChildren,
} from "@angular/core";
import { MatFormField, MatLabel } from "@angular/material/form-field";
import { MatOption, MatSelect } from "@angular/material/select";

import { ZepDateFieldComponent } from "~/components/fields/zep-date-field/zep-date-field.component";
import { type PickedPeriod, periodOf } from "~/models/report-period";
import { InformationService } from "~/providers/platform/information.service";
import { Texts } from "~/providers/texts/texts";
import { CUSTOM_DATES, fastDateList } from "./fast-dates";
import { limitedPeriod } from "./limited-period";

/**
 * Picks a period of a month at most that ends by now: from a list of quick ones, or by its start and its end. What the
 * page hands in is limited, too, and comes back through `minDate` and `maxDate`.
 */
@Component({
  selector: "zep-date-range-picker",
  imports: [MatFormField, MatLabel, MatOption, MatSelect, ZepDateFieldComponent],
  templateUrl: "./zep-date-range-picker.component.html",
  styleUrl: "./zep-date-range-picker.component.scss",
  host: { "[class]": "variant()", "(focusin)": "renewPresent()", "(input)": "renewPresent()" },
})
export class ZepDateRangePickerComponent {
  /** Without one nothing shows. "two-column" has room for the page's own fields below the quick list. */
  readonly variant = input<"row" | "one-column" | "two-column">();
  readonly minDate = model<Date | null>();
  readonly maxDate = model<Date | null>();
  /** The code of a quick period. Setting it shows its name; the dates are the page's matter then. */
  readonly selectedDays = model<number | null>();
  /** The user has picked a period, and not just been handed one that was limited. */
  readonly picked = output<Required<PickedPeriod>>();
  /** The earliest start that can be picked. */
  readonly minMinDate = input<Date>();
  /** The time of day counts, too. */
  readonly clockAvailable = input(false, { transform: booleanAttribute });
  /** Keys of texts, or texts. */
  readonly label = input<string>();
  readonly minLabel = input("LCOD_LBL_MIN_CREATED_TIME");
  readonly maxLabel = input("LCOD_LBL_MAX_CREATED_TIME");
  /** Locks the quick list alone. */
  readonly isDisabled = input(false, { transform: booleanAttribute });
  /** The user is done with the fields, so what is wrong with them shows. */
  readonly touched = input(false);

  protected readonly texts = inject(Texts);
  protected readonly fastDateList = fastDateList;
  protected readonly customDates = CUSTOM_DATES;
  /** No period ends later. */
  protected readonly present = signal(new Date());
  /** What stands in the fields. The page gets it once it is a period. */
  protected readonly start = linkedSignal(() => this.minDate() ?? null);
  protected readonly end = linkedSignal(() => this.maxDate() ?? null);
  protected readonly shownDays = linkedSignal(() => this.selectedDays());

  private readonly dates = viewChildren(ZepDateFieldComponent);
  readonly #notices = inject(InformationService);
  /** The dates that are limited already. */
  #start?: Date | null;
  #end?: Date | null;

  constructor() {
    effect(() => {
      const [start, end] = [this.minDate(), this.maxDate()];
      untracked(() => this.#limit(start, end));
    });
  }

  /** What stands in the dates is no period: the page still has the one before. It must not be read or saved meanwhile. */
  isUnfinished(): boolean {
    return this.dates().some((date) => date.isUnfinished());
  }

  /** Whether that keeps the page from reading or saving. It leads the user to the date, which may be out of sight. */
  stops(): boolean {
    const wrong = this.dates().find((date) => date.isUnfinished());
    wrong?.complain();
    return !!wrong;
  }

  protected choose(days: number): void {
    this.selectedDays.set(days);
    this.shownDays.set(days);
    const period = periodOf(days);
    this.#pick(period?.start ?? this.minDate(), period?.end ?? this.maxDate());
  }

  protected enter(): void {
    if (!this.isUnfinished()) this.#pick(this.start(), this.end());
  }

  /** A page may stay open for days. */
  protected renewPresent(): void {
    this.present.set(new Date());
  }

  #pick(pickedStart?: Date | null, pickedEnd?: Date | null): void {
    this.minDate.set(pickedStart);
    this.maxDate.set(pickedEnd);
    this.#limit(pickedStart, pickedEnd);
    const [days = null, start = null, end = null] = [this.selectedDays(), this.minDate(), this.maxDate()];
    this.picked.emit({ days, start, end });
  }

  #limit(start?: Date | null, end?: Date | null): void {
    const isNew = { start: start !== this.#start, end: end !== this.#end };
    if (!isNew.start && !isNew.end) return;
    this.renewPresent();
    const period = limitedPeriod(start, end, isNew, this.present());
    this.#start = period.start;
    this.#end = period.end;
    this.minDate.set(period.start);
    this.maxDate.set(period.end);
    if (period.cut) {
      const text = period.cut === "end" ? "LCOD_LBL_MAX_DATE_CHANGED" : "LCOD_LBL_MIN_DATE_CHANGED";
      this.#notices.showSnackBar("info", this.texts.get(text));
    }
    // Whoever takes the dates away empties the list, too.
    const hasBrought = (isNew.start && start !== undefined) || (isNew.end && end !== undefined);
    if (!hasBrought) this.shownDays.set(undefined);
  }
}
