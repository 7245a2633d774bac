/*
 * Puts the picker on a page that binds its code, start and end both ways, and checks what comes
 * back after a quick choice, typed dates or dates set by the page. The clock stands at Wednesday,
 * 15 May 2024, 10:00, because every period is limited to the present. `open` sets the page's
 * signals, loads the harness and returns readers for the shown texts and the notices. Typing needs
 * a custom period first, either chosen from the list or handed in as -1, since the date fields are
 * locked otherwise.
 */
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { Component, signal, viewChild } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";

import { InformationService } from "~/providers/platform/information.service";
import { LocaleService } from "~/providers/texts/locale.service";
import { ZepDateRangePickerComponent } from "./zep-date-range-picker.component";
import { ZepDateRangePickerHarness } from "./zep-date-range-picker.harness";

@Component({
  imports: [ZepDateRangePickerComponent],
  template: `
    <zep-date-range-picker
      variant="one-column"
      clockAvailable
      [(selectedDays)]="days"
      [(minDate)]="start"
      [(maxDate)]="end"
    />
  `,
})
class Page {
  readonly days = signal<number | null | undefined>(undefined);
  readonly start = signal<Date | null | undefined>(undefined);
  readonly end = signal<Date | null | undefined>(undefined);
  /**
   * Gives the tests `isUnfinished` and `stops`, which a page calls on the picker itself and no
   * binding reports.
   */
  readonly picker = viewChild.required(ZepDateRangePickerComponent);
}

/**
 * The tests expect these keys themselves, both as option texts and as the wording of notices.
 */
const custom = "LCOD_LBL_CUSTOM_DATE";
const startMoved = "LCOD_LBL_MIN_DATE_CHANGED";
const endMoved = "LCOD_LBL_MAX_DATE_CHANGED";

describe("the date range picker", () => {
  const opened = new Date(2024, 4, 15, 10);
  const notices = { showSnackBar: vi.fn() };

  beforeEach(() => {
    // Only `Date` is faked. Timers stay real, so the harness can still wait for the page to
    // settle.
    vi.useFakeTimers({ toFake: ["Date"], now: opened });
    notices.showSnackBar.mockClear();
  });
  afterEach(() => vi.useRealTimers());

  async function open(given: { days?: number; start?: Date; end?: Date } = {}) {
    TestBed.configureTestingModule({
      imports: [MatIconTestingModule],
      providers: [{ provide: InformationService, useValue: notices }],
    });
    TestBed.inject(LocaleService).registerLocale("tr");
    const fixture = TestBed.createComponent(Page);
    const page = fixture.componentInstance;
    page.days.set(given.days);
    page.start.set(given.start);
    page.end.set(given.end);
    // Loading the harness settles the page, so the picker's effect has already limited the dates
    // set above when `open` returns.
    const picker = await TestbedHarnessEnvironment.loader(fixture).getHarness(ZepDateRangePickerHarness);
    const shown = async () => [await (await picker.getStart()).getValue(), await (await picker.getEnd()).getValue()];
    const told = () => notices.showSnackBar.mock.calls.map(([, text]) => text as string);
    return { page, picker, shown, told, fixture };
  }

  it("turns a quick choice into dates, which only a custom period lets the user edit", async () => {
    const { page, picker, shown } = await open();
    const areLocked = async () =>
      Promise.all([await picker.getStart(), await picker.getEnd()].map((date) => date.isDisabled()));
    expect(await areLocked()).toEqual([true, true]);
    await picker.choose("LCOD_LBL_ONE_WEEK");
    expect([page.days(), page.start(), page.end()]).toEqual([
      7,
      new Date(2024, 4, 6),
      new Date(2024, 4, 12, 23, 59, 59, 999),
    ]);
    expect([await shown(), await areLocked()]).toEqual([
      ["06.05.2024 00:00", "12.05.2024 23:59"],
      [true, true],
    ]);
    // Periods that run until now are computed when they are chosen: after the clock moves on by
    // half an hour, both end at 10:30 and no longer at 10:00.
    const later = new Date(2024, 4, 15, 10, 30);
    vi.setSystemTime(later);
    await picker.choose("LCOD_LBL_THIS_WEEK");
    expect([page.start(), page.end()]).toEqual([new Date(2024, 4, 13), later]);
    await picker.choose("LCOD_LBL_TODAY");
    expect([page.start(), page.end()]).toEqual([new Date(2024, 4, 15), later]);
    await picker.choose(custom);
    expect([page.days(), page.end(), await areLocked(), await picker.getChoice()]).toEqual([
      -1,
      later,
      [false, false],
      custom,
    ]);
    // A page that clears its filter takes the dates away.
    page.start.set(undefined);
    page.end.set(undefined);
    // With both dates gone the list shows nothing, yet `selectedDays` keeps -1: only the picker's
    // own copy of the code is emptied.
    expect([await picker.getChoice(), await shown(), page.days()]).toEqual(["", ["", ""], -1]);
  });

  // The side typed last stays and the other gives way. A start of 31.01. plus one month is 29.02.,
  // so an end of 20.03. moves there; an end of 20.02. 09:00 minus one month is 20.01. 09:00, so a
  // start of 15.01. moves up to it.
  it.each([
    ["start", "15.01.2024 10:00", "", "20.02.2024 09:00", "15.01.2024 10:00", "15.02.2024 10:00", endMoved],
    ["start", "31.01.2024 10:00", "", "20.03.2024 10:00", "31.01.2024 10:00", "29.02.2024 10:00", endMoved],
    ["end", "20.02.2024 09:00", "15.01.2024 10:00", "", "20.01.2024 09:00", "20.02.2024 09:00", startMoved],
    // The moved start is not a new one: the end that the user has just entered stays.
    ["end", "31.03.2024 10:00", "15.01.2024 10:00", "", "29.02.2024 10:00", "31.03.2024 10:00", startMoved],
    ["end", "15.02.2024 10:00", "15.01.2024 10:00", "", "15.01.2024 10:00", "15.02.2024 10:00", undefined],
    // Days count whole: typed without a time, the last one ends at midnight.
    ["end", "20.02.2024", "20.01.2024", "", "20.01.2024 00:00", "20.02.2024 23:59", undefined],
    ["start", "15.01.2024", "", "20.02.2024", "15.01.2024 00:00", "15.02.2024 23:59", endMoved],
    // The end falls back to now before the month is counted, or the start would lie behind it.
    ["end", "20.08.2024 10:00", "10.05.2024 10:00", "", "10.05.2024 10:00", "15.05.2024 10:00", undefined],
  ])("keeps to a month when the %s becomes %s", async (side, typed, oldStart, oldEnd, newStart, newEnd, notice) => {
    const { picker, shown, told } = await open();
    await picker.choose(custom);
    const [start, end] = [await picker.getStart(), await picker.getEnd()];
    // Only the opposite side is filled beforehand. A period with one date missing isn't measured,
    // so no notice can come before the last entry.
    if (oldStart) await start.setValue(oldStart);
    if (oldEnd) await end.setValue(oldEnd);
    await (side === "start" ? start : end).setValue(typed);
    // A cut is told exactly once: the picker remembers the limited dates, so its effect finds
    // nothing new when they come back through the models.
    expect([await shown(), told()]).toEqual([[newStart, newEnd], notice ? [notice] : []]);
  });

  it("keeps the last month of a longer period that the page hands in", async () => {
    // Both dates are new here, and then the end wins: 10 May minus one month is 10 April. The
    // start began a day, so its replacement does too.
    const { page, told } = await open({ days: -1, start: new Date(2024, 0, 1), end: new Date(2024, 4, 10) });
    expect([page.start(), page.end(), told()]).toEqual([new Date(2024, 3, 10), new Date(2024, 4, 10), [startMoved]]);
  });

  it("limits what the page hands in to now, which goes on", async () => {
    const { page, picker, told } = await open({
      days: -1,
      start: new Date(2024, 4, 1),
      end: new Date(2024, 4, 15, 23, 59),
    });
    // Moving the end back to the present is no cut of a long period, so no notice appears.
    expect([await picker.getChoice(), page.end(), told()]).toEqual([custom, opened, []]);
    vi.setSystemTime(new Date(2024, 4, 15, 13));
    // Typing renews the present. Measured against 10:00, when the page was opened, 12:30 would be
    // pulled back.
    await (await picker.getEnd()).setValue("15.05.2024 12:30");
    expect(page.end()).toEqual(new Date(2024, 4, 15, 12, 30));
  });

  // A day without a time means all of it, but a typed 00:00 is taken literally. For today the
  // whole day would reach past the present, so the end becomes 10:00.
  it.each([
    ["12.05.2024", new Date(2024, 4, 12, 23, 59, 59, 999)],
    ["12.05.2024 00:00", new Date(2024, 4, 12)],
    ["15.05.2024", opened],
  ])("ends at %s with what the user means", async (typed, end) => {
    const { page, picker } = await open({ days: -1, start: new Date(2024, 4, 1), end: new Date(2024, 4, 2) });
    await (await picker.getEnd()).setValue(typed);
    expect(page.end()).toEqual(end);
  });

  it("gives the page nothing but periods", async () => {
    const [first, last] = [new Date(2024, 4, 1), new Date(2024, 4, 2)];
    const { page, picker, fixture } = await open({ days: -1, start: first, end: last });
    const isUnfinished = () => fixture.componentInstance.picker().isUnfinished();
    const [start, end] = [await picker.getStart(), await picker.getEnd()];
    // The first text is no date at all; the second is one, but lies after the end of 2 May. Both
    // must leave the page with the period it had.
    for (const wrong of ["31.02.2024", "10.05.2024"]) {
      await start.setValue(wrong);
      expect([page.start(), page.end(), isUnfinished()]).toEqual([first, last, true]);
      expect(await start.getErrors()).toHaveLength(1);
    }
    expect(fixture.componentInstance.picker().stops()).toBe(true);
    // `stops` has moved the focus to the field that is wrong, recognised here by its text.
    expect((document.activeElement as HTMLInputElement).value).toBe("10.05.2024 00:00");
    // Whoever moves the whole period types its start first.
    await end.setValue("12.05.2024 08:00");
    // The new end makes the waiting start valid, so both dates reach the page together.
    expect([page.start(), page.end(), isUnfinished()]).toEqual([
      new Date(2024, 4, 10),
      new Date(2024, 4, 12, 8),
      false,
    ]);
  });
});
