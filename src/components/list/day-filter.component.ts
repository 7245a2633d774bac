/*
 * Keeps two sets of days apart: the draft that the date picker edits, and the days last confirmed,
 * which the folded line on phones sums up. The picker writes to `start`, `end` and `quick` through
 * two-way bindings, and nothing leaves the component while they change. `choose` turns the draft
 * into a span and `clear` empties it; both end in `#show`, which stores the span, emits it and
 * folds the dates away.
 */
import { booleanAttribute, Component, computed, inject, input, output, signal, viewChild } from "@angular/core";
import { MatButton, MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";

import { ZepDateRangePickerComponent } from "~/components/fields/zep-date-range-picker/zep-date-range-picker.component";
import { NameDirective } from "~/components/notices/name.directive";
import type { DaySpan } from "~/models/query/whole-days";
import { currentPeriod } from "~/models/report-period";
import { Dates } from "~/providers/texts/dates";
import { Texts } from "~/providers/texts/texts";

/** Asks above a list for the days that it shows. They count once the user says so. What is put inside stands before them. */
@Component({
  selector: "zep-day-filter",
  imports: [MatButton, MatIcon, MatIconButton, NameDirective, ZepDateRangePickerComponent],
  template: `
    <ng-content />
    <button type="button" class="fold below-sm" [attr.aria-expanded]="isOpen()" (click)="isOpen.set(!isOpen())">
      <span>{{ summary() }}</span>
      <mat-icon [svgIcon]="isOpen() ? 'keyboard_arrow_up' : 'keyboard_arrow_down'" />
    </button>
    <div [class.open]="isOpen()">
      <zep-date-range-picker
        variant="row"
        [clockAvailable]="clockAvailable()"
        [(selectedDays)]="quick"
        [(minDate)]="start"
        [(maxDate)]="end"
      />
      <span>
        <button matButton="outlined" type="button" (click)="choose()" #ok>{{ texts.get("LCOD_LBL_OK") }}</button>
        <button
          matIconButton
          type="button"
          [style.visibility]="start() || end() ? null : 'hidden'"
          [zepName]="texts.own('clearField', { field: texts.get('LCOD_LBL_DATE') })"
          (click)="clear(); ok.focus()"
        >
          <mat-icon svgIcon="close" />
        </button>
      </span>
    </div>
  `,
  styles: `
    @use "theme/widths";

    /* All stay where they are when a date gets a message. */
    :host,
    div {
      display: flex;
      align-items: start;
      gap: 16px;
    }

    :host {
      flex-wrap: wrap;
      padding: 12px 16px;
      background: var(--mat-sys-surface);
    }

    div > span {
      display: flex;
      align-items: center;
      gap: 4px;
      min-height: 40px;
    }

    /* The buttons stay beside the three fields. */
    div {
      flex: 1 1 680px;
      min-width: 0;
      max-width: 800px;
    }

    :host ::ng-deep zep-search-box {
      flex: none;

      @include widths.wide {
        width: 240px;
        margin-top: 4px;
      }
    }

    div > zep-date-range-picker {
      --zep-dates-gap: 16px;

      flex: 1;
      min-width: 0;

      /* Just enough for a date with its time. */
      @include widths.wide {
        --zep-date-width: 164px;
      }
    }

    /* Folded, the dates leave their room to the list. */
    @include widths.phone {
      :host {
        flex-flow: column;
        align-items: stretch;
        gap: 12px;
        padding: 8px 16px;
      }

      .fold {
        display: flex;
        align-items: center;
        justify-content: space-between;
        height: 40px;
        padding: 0;
        border: 0;
        background: none;
        color: inherit;
        font: inherit;
      }

      div {
        flex: none;
        flex-direction: column;
        align-items: stretch;
        gap: 12px;

        &:not(.open) {
          display: none;
        }

        > span > :first-child {
          flex: 1;
        }
      }
    }
  `,
})
export class DayFilterComponent {
  readonly clockAvailable = input(false, { transform: booleanAttribute });
  /**
   * Emits on OK and on clearing, not at the start, so a list has to begin with its own days. An
   * empty object means no limit on either side.
   */
  readonly chosen = output<DaySpan>();

  protected readonly texts = inject(Texts);
  readonly #dates = inject(Dates);
  /** Phones show the dates only to whoever wants to change them. */
  protected readonly isOpen = signal(false);
  /**
   * The days last emitted. The summary reads these and not the draft, so a date that was changed
   * but not confirmed does not appear in it.
   */
  readonly #chosen = signal<DaySpan>({});
  protected readonly summary = computed(() => {
    const { start, end } = this.#chosen();
    // A missing side becomes an empty text but keeps the dash: with only an end, the line reads as
    // a dash followed by that date. With neither, the label for the date stands instead.
    const days = [start, end].map((date) => (date ? this.#dates.text(date, "dateTime") : ""));
    return start || end ? days.join(" – ") : this.texts.get("LCOD_LBL_DATE");
  });
  /**
   * Part of the draft, shared with the picker in both directions. The button for clearing shows
   * while this or `end` is set, even before OK is pressed.
   */
  protected readonly start = signal<Date | null | undefined>(undefined);
  protected readonly end = signal<Date | null | undefined>(undefined);
  /** The quick period that the dates stand for. */
  protected readonly quick = signal<number | null | undefined>(undefined);
  private readonly picker = viewChild.required(ZepDateRangePickerComponent);

  protected choose(): void {
    // Ends here without a change while the picker holds the choice back: the list keeps its days,
    // and on phones the dates stay unfolded.
    if (this.picker().stops()) return;
    const { start, end } = currentPeriod({ days: this.quick(), start: this.start(), end: this.end() });
    // The result is written back, so that the fields show the very span that is emitted, also when
    // it came from a quick period.
    this.start.set(start);
    this.end.set(end);
    this.#show({ start, end });
  }

  /** Shows all days again. */
  protected clear(): void {
    // The quick period has to go as well, or the next OK would hand it to `currentPeriod` again.
    // With both dates empty the button that was clicked is hidden, which is why the template then
    // moves the focus to OK.
    this.quick.set(undefined);
    this.start.set(undefined);
    this.end.set(undefined);
    this.#show({});
  }

  /**
   * The one place where confirmed days change, which keeps the summary and the emitted span the
   * same.
   */
  #show(days: DaySpan): void {
    this.#chosen.set(days);
    this.chosen.emit(days);
    this.isOpen.set(false);
  }
}
