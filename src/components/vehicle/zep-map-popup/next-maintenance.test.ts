import { nextMaintenance, remainingText } from "./next-maintenance";

describe("the next maintenance", () => {
  const now = new Date(2026, 2, 14, 12).getTime();
  /** Done so many days ago, at so many working hours. */
  const done = (days: number, hours: number | null = 1000, id = 1) => ({
    MaintenanceId: id,
    LocalMaintenanceNo: 1,
    MaintenanceDateTime: new Date(2026, 2, 14 - days, 12).toISOString(),
    MaintenanceWorkingHour: hours,
  });
  const every = (hours: number | null, days: number | null, id = 1) => ({
    MaintenanceId: id,
    LocalMaintenanceNo: 1,
    WorkingHourPeriod: hours,
    DayPeriod: days,
  });
  const texts = { get: (key: string) => key.replace("LCOD_LBL_", "") };

  it.each([
    ["the nearer limit is in days", [done(27)], [every(100, 30)], 1000, "3.0 DAY"],
    ["the nearer limit is in hours", [done(20)], [every(100, 30)], 1000, "100.0 HOUR"],
    ["passed less than a day ago isn't late", [done(30.5)], [every(0, 30)], 0, "0.0 DAY"],
    ["passed a day ago is late", [done(31)], [every(0, 30)], 0, "LATE_MAINTENANCE"],
    ["hours that are passed are late", [done(1)], [every(100, 30)], 1100.1, "LATE_MAINTENANCE"],
    [
      "one that is late outweighs all others",
      [done(1), done(1, 500, 2)],
      [every(100, 30), every(50, 0, 2)],
      1000,
      "LATE_MAINTENANCE",
    ],
    [
      "the last definition counts for the period that it has",
      [done(1)],
      [every(900, 10), every(100, null)],
      1000,
      "100.0 HOUR",
    ],
    ["working hours that nobody knows tell nothing", [done(1)], [every(100, 0)], 0, "-"],
    ["hours that weren't written down tell nothing", [done(1, null)], [every(100, 0)], 5000, "-"],
    ["another kind of maintenance tells nothing", [done(1)], [every(100, 30, 2)], 1000, "-"],
  ])("%s", (_case, records, definitions, workingHour, text) => {
    expect(remainingText(nextMaintenance(records, definitions, workingHour, now), texts)).toBe(text);
  });
});
