/*
 * Checks the rules by which a maintenance falls due, from the raw values of a unit up to the drawn
 * bars. Small builders make a maintenance, its product's hours and the periods of its type, and
 * tables of cases put them through `withPeriods`. One test compares the outcome with the states
 * that the sample data holds for every machine. The last group covers `hoursOf` and `monthsOf`,
 * which reckon from other fields.
 */
import { subDays } from "date-fns";

import { MaintenanceStatus } from "~/models/maintenance-status";
import type {
  MaintenanceList,
  MaintenanceToProductType,
  PeriodicParameterValue,
  ViewMaintenanceList,
} from "~/models/system/records";
import { sampleData } from "../../../sandbox/data/index.ts";
import { hoursOf, monthsOf } from "~/unplaced/maintenance/period-bars";
import { withPeriods } from "./product-upkeep";
import { dayBar, hourBar, workingHourOf } from "./upkeep";

/**
 * Partial, so that a case names only the periods it is about.
 */
type Link = Partial<MaintenanceToProductType>;

const { expired, upcoming, ok } = MaintenanceStatus;
/**
 * A list with a single value, as a product carries it. The unit can be changed, since
 * `workingHourOf` treats the value differently by it.
 */
const hours = (Value: number, ParameterUnitTypeId = 12) => [{ ParameterId: 95, ParameterUnitTypeId, Value }];
/** A maintenance that was done at 1000 hours, so many days ago, on a product that has worked so many hours now. */
const done = (days: number, worked?: number) =>
  ({
    MaintenanceId: 4,
    LocalMaintenanceNo: 1,
    MaintenanceDateTime: subDays(new Date(), days).toISOString(),
    MaintenanceWorkingHour: 1000,
    Product: { PeriodicParameterValue: worked === undefined ? [] : hours(worked) },
  }) as unknown as MaintenanceList;
/**
 * The ids match those of `done`, or `withPeriods` would skip the rows. They stand before the
 * spread, so a case can override them, as the one with another number does.
 */
const links = (...rows: Link[]) =>
  rows.map((row) => ({ MaintenanceId: 4, LocalMaintenanceNo: 1, ...row })) as MaintenanceToProductType[];

describe("when a maintenance is due", () => {
  // Unit 12 keeps the value with its fraction. Unit 14 converts to whole hours, where 7199 makes 2
  // and 7163 still 1. Another parameter or no values at all give undefined, not 0.
  it.each([
    [hours(1234.6), 1234.6],
    [hours(7199, 14), 2],
    [hours(7163, 14), 1],
    [[{ ...hours(5)[0], ParameterId: 96 }], undefined],
    [undefined, undefined],
  ])("the values %j stand for %s working hours", (values, worked) => expect(workingHourOf(values)).toBe(worked));

  // Warnings count from the last maintenance, not back from the due day: with 20 of 30 days the
  // notice starts on day 20. Likewise 200 of 250 hours after 1000 means a notice at 1200 and the
  // end at 1250.
  const byDays = { DayPeriod: 30, WarningDayPeriod: 20 };
  const byHours = { WorkingHourPeriod: 250, WarningWorkingHourPeriod: 200 };
  // Each limit is tested on both sides, as reaching it already counts. In the case with a second
  // row its `DayPeriod` of 0 leaves the earlier 30 days in force, so day 30 is expired although no
  // hour has been used.
  it.each<[string, number, number | undefined, Link[], MaintenanceStatus]>([
    ["the day before it is announced", 19, undefined, [byDays], ok],
    ["the day of the announcement", 20, undefined, [byDays], upcoming],
    ["the day itself", 30, undefined, [byDays], expired],
    ["the last hour before it is announced", 0, 1199, [byHours], ok],
    ["the hour of the announcement", 0, 1200, [byHours], upcoming],
    ["the hour itself", 0, 1250, [byHours], expired],
    ["the later of two states", 20, 1250, [{ ...byDays, ...byHours }], expired],
    ["a day without an announcement", 29, undefined, [{ DayPeriod: 30, WarningDayPeriod: 0 }], ok],
    ["hours without an announcement", 0, 1249, [{ WorkingHourPeriod: 250, WarningWorkingHourPeriod: null }], ok],
    ["hours that nobody knows", 400, undefined, [byHours], ok],
    ["kilometres alone", 400, 9000, [{ KmPeriod: 10 }], ok],
    ["a second row that brings the hours", 30, 1000, [byDays, { DayPeriod: 0, ...byHours }], expired],
    ["the periods of another number", 400, 9000, [{ ...byDays, LocalMaintenanceNo: 2 }], ok],
  ])("%s tells its state", (_, days, worked, periods, state) =>
    expect(withPeriods(done(days, worked), links(...periods)).FinalMaintenanceStatus).toBe(state),
  );

  // In binary numbers 0.1 + 0.2 gives 0.30000000000000004, which the rounding to two digits has to
  // remove.
  it("falls due at hours and kilometres without the digits of binary numbers", () => {
    const row = { ...done(0), MaintenanceWorkingHour: 9379.56, MaintenanceKm: 0.1 };
    const periods = links({ WorkingHourPeriod: 250, KmPeriod: 0.2 });
    expect(withPeriods(row, periods)).toMatchObject({ NextMaintenanceWorkingHour: 9629.56, NextKm: 0.3 });
  });

  it("is what the back end says of it, for every machine", () => {
    const db = sampleData({ vehicles: 60, seed: "test", now: new Date() });
    const rows = <Row>(type: string) => db.source("system", type).all() as unknown as Row[];
    const links = rows<MaintenanceToProductType>("MaintenanceToProductType");
    const values = Map.groupBy(rows<PeriodicParameterValue>("PeriodicParameterValue"), ({ ProductId }) => ProductId);
    const judged = rows<MaintenanceList>("MaintenanceList").map((row) => {
      // `withPeriods` compares the maintenance and its number but not the product type, so its
      // caller has to narrow the rows to the type first.
      const periods = links.filter(({ ProductTypeId }) => ProductTypeId === row.ProductTypeId);
      const upkeep = withPeriods(row, periods, values.get(row.ProductId));
      // The view has null where no hour is due, and `toEqual` tells null from undefined.
      return [row.Id, upkeep.FinalMaintenanceStatus, upkeep.NextMaintenanceWorkingHour ?? null];
    });
    // Makes sure that the sample has all three states; otherwise the comparison below could pass
    // without trying one of them.
    expect(new Set(judged.map(([, state]) => state))).toEqual(new Set([expired, upcoming, ok]));
    expect(judged).toEqual(
      rows<ViewMaintenanceList>("ViewMaintenanceList").map((row) => [
        row.Id,
        row.FinalMaintenanceStatus,
        row.NextMaintenanceWorkingHour,
      ]),
    );
  });

  // Leaving the periods out differs from an empty list, which would still be judged.
  it("is unknown as long as the periods are", () =>
    expect(withPeriods(done(400, 9000)).FinalMaintenanceStatus).toBeUndefined());

  // The bars in turn: partly used, no hours worked, overdue, and done three days in the future.
  // 200 of 180 days would be 111 % and stops at 100, while -3 days stops at 0. Hours of 0 are
  // written as "-".
  it("shows how much of its periods is used up, and never more than all of it", () => {
    const row = done(200);
    const bars = [
      hourBar({ ...row, WorkingHour: 1200, NextMaintenanceWorkingHour: 1500, WorkingHourPeriod: 500 }),
      hourBar({ ...row, WorkingHour: 0, NextMaintenanceWorkingHour: 250, WorkingHourPeriod: 250 }),
      dayBar({ ...row, DayPeriod: 180 }),
      dayBar({ ...done(-3), DayPeriod: 30 }),
    ];
    expect(bars.map((bar) => [`${bar!.now}/${bar!.due}`, bar!.share, bar!.isReached])).toEqual([
      ["1200/1500", 40, false],
      ["-/250", 0, false],
      ["200/180", 100, true],
      ["-3/30", 0, false],
    ]);
    // Without periods there is no bar at all, rather than an empty one.
    expect([hourBar(row), dayBar(row)]).toEqual([undefined, undefined]);
  });
});

describe("the older periods", () => {
  // Row and link share the type 7, and `more` comes last so that a case can add or replace fields.
  const row = (more: object, link: object) =>
    ({
      ProductTypeId: 7,
      Maintenance: { MaintenanceToProductType: [{ ProductTypeId: 7, ...link }] },
      ...more,
    }) as MaintenanceList;

  // The way starts at 1500 - 500 = 1000 hours, so 1450 makes 450 / 500 = 90 %. Unlike `hourBar`,
  // this share may pass 100.
  it.each([
    [1000, 0, "1000/1500"],
    [1450, 90, "1450/1500"],
    [1600, 120, "1600/1500"],
  ])("have at %s hours used up %s %%", (worked, share, text) =>
    expect(
      hoursOf(row({ NextHour: 1500, Product: { PeriodicParameterValue: hours(worked) } }, { HourPeriod: 500 })),
    ).toEqual({ share, text }),
  );

  // The share follows from the months left: 4 of 6 left makes 2 / 6, about 33 %. With none left
  // the text is "-" and the share 100. The last case crosses the turn of the year.
  it.each([
    ["2024-01-15", 6, "2024-03-10", "4", 33],
    ["2024-01-15", 6, "2024-05-31", "2", 67],
    ["2024-01-15", 6, "2024-07-01", "-", 100],
    ["2023-12-31", 1, "2024-01-10", "1", 0],
  ])(
    "of a maintenance on %s that comes back after %s months leave on %s %s months",
    (day, MonthPeriod, now, left, share) => {
      // The present is handed in, so the cases don't depend on the day they run. Noon in UTC keeps
      // the calendar day the same in most time zones.
      const bar = monthsOf(row({ DeviceDateTime: `${day}T12:00:00Z` }, { MonthPeriod }), new Date(`${now}T12:00:00Z`));
      expect([bar.text, Math.round(bar.share!)]).toEqual([left, share]);
    },
  );
});
