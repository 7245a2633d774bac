import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { Component, signal } from "@angular/core";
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
}

const custom = "LCOD_LBL_CUSTOM_DATE";
const startMoved = "LCOD_LBL_MIN_DATE_CHANGED";
const endMoved = "LCOD_LBL_MAX_DATE_CHANGED";

describe("the date range picker", () => {
  const opened = new Date(2024, 4, 15, 10);
  const notices = { showSnackBar: vi.fn() };

  beforeEach(() => {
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
    const picker = await TestbedHarnessEnvironment.loader(fixture).getHarness(ZepDateRangePickerHarness);
    const [start, end] = [await picker.getStart(), await picker.getEnd()];
    const shown = async () => [await start.getValue(), await end.getValue()];
    const told = () => notices.showSnackBar.mock.calls.map(([, text]) => text as string);
    return { page, picker, start, end, shown, told, fixture };
  }

  it("turns a quick choice into dates, which only a custom period lets the user edit", async () => {
    const { page, picker, start, end, shown } = await open();
    expect([await start.isDisabled(), await end.isDisabled()]).toEqual([true, true]);
    await picker.choose("LCOD_LBL_ONE_WEEK");
    expect([page.days(), page.start(), page.end()]).toEqual([
      7,
      new Date(2024, 4, 6),
      new Date(2024, 4, 12, 23, 59, 59, 999),
    ]);
    expect([await shown(), await start.isDisabled()]).toEqual([["06.05.2024 00:00", "12.05.2024 23:59"], true]);
    // Today and all other periods end at the time at which the picker was opened.
    vi.setSystemTime(new Date(2024, 4, 15, 10, 30));
    await picker.choose("LCOD_LBL_THIS_WEEK");
    expect([page.start(), page.end()]).toEqual([new Date(2024, 4, 13), opened]);
    await picker.choose(custom);
    expect([page.days(), page.end(), await start.isDisabled(), await picker.getChoice()]).toEqual([
      -1,
      opened,
      false,
      custom,
    ]);
    // A page that clears its filter takes the dates away.
    page.start.set(undefined);
    page.end.set(undefined);
    expect([await picker.getChoice(), await shown(), page.days()]).toEqual(["", ["", ""], -1]);
  });

  it.each([
    ["start", "15.01.2024 10:00", "", "20.02.2024 09:00", "15.01.2024 10:00", "15.02.2024 10:00", endMoved],
    ["start", "31.01.2024 10:00", "", "20.03.2024 10:00", "31.01.2024 10:00", "29.02.2024 10:00", endMoved],
    ["end", "20.02.2024 09:00", "15.01.2024 10:00", "", "20.01.2024 09:00", "20.02.2024 09:00", startMoved],
    // The moved start is not a new one: the end that the user has just entered stays.
    ["end", "31.03.2024 10:00", "15.01.2024 10:00", "", "29.02.2024 10:00", "31.03.2024 10:00", startMoved],
    ["end", "15.02.2024 10:00", "15.01.2024 10:00", "", "15.01.2024 10:00", "15.02.2024 10:00", undefined],
    // The end falls back to now before the month is counted, or the start would lie behind it.
    ["end", "20.08.2024 10:00", "10.05.2024 10:00", "", "10.05.2024 10:00", "15.05.2024 10:00", undefined],
  ])("keeps to a month when the %s becomes %s", async (side, typed, oldStart, oldEnd, newStart, newEnd, notice) => {
    const { picker, start, end, shown, told } = await open();
    await picker.choose(custom);
    if (oldStart) await start.setValue(oldStart);
    if (oldEnd) await end.setValue(oldEnd);
    await (side === "start" ? start : end).setValue(typed);
    expect([await shown(), told()]).toEqual([[newStart, newEnd], notice ? [notice] : []]);
  });

  it("keeps the last month of a longer period that the page hands in", async () => {
    const { page, told } = await open({ days: -1, start: new Date(2024, 0, 1), end: new Date(2024, 4, 10) });
    expect([page.start(), page.end(), told()]).toEqual([new Date(2024, 3, 10), new Date(2024, 4, 10), [startMoved]]);
  });

  it("limits what the page hands in, and counts the day anew once it has changed", async () => {
    const { page, picker, end, told } = await open({
      days: -1,
      start: new Date(2024, 4, 1),
      end: new Date(2024, 4, 15, 23, 59),
    });
    expect([await picker.getChoice(), page.end(), told()]).toEqual([custom, opened, []]);
    vi.setSystemTime(new Date(2024, 4, 16, 8));
    await end.setValue("16.05.2024 07:00");
    expect(page.end()).toEqual(new Date(2024, 4, 16, 7));
    await picker.choose("LCOD_LBL_TODAY");
    expect([page.start(), page.end()]).toEqual([new Date(2024, 4, 16), new Date(2024, 4, 16, 8)]);
  });
});
