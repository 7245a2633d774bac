/*
 * Feeds nextMaintenance with made-up upkeep rows and checks the text it returns: the nearer limit
 * wins, a late row beats the rest, and a dash stands where no limit is known. The rows come from
 * done, which dates them back from today and lets the real stateOf judge them.
 */
import { subDays } from "date-fns";

import type { ProductUpkeep } from "~/components/maintenance/product-upkeep";
import { stateOf, type Upkeep } from "~/components/maintenance/upkeep";
import { nextMaintenance } from "./next-maintenance";

describe("the next maintenance", () => {
  /** Done so many days ago, at 1000 hours, on a product that has worked 1050 hours now. */
  const done = (days: number, periods: Partial<Upkeep>) => {
    const MaintenanceDateTime = subDays(new Date(), days).toISOString();
    // The case's own fields come last, so that one can replace WorkingHour with null.
    const row = { MaintenanceDateTime, MaintenanceWorkingHour: 1000, WorkingHour: 1050, ...periods };
    return { ...row, FinalMaintenanceStatus: stateOf(row) } as ProductUpkeep;
  };
  const texts = { get: (key: string) => key.replace("LCOD_LBL_", "") };
  // 100 hours are left against 29 days, which count as 696 hours, so the hours decide.
  const fine = done(1, { NextMaintenanceWorkingHour: 1150, DayPeriod: 30 });

  it.each<[string, ProductUpkeep[], string]>([
    ["the nearer limit is in days", [done(27, { NextMaintenanceWorkingHour: 1150, DayPeriod: 30 })], "3 DAY"],
    ["the nearer limit is in hours", [fine], "100.0 HOUR"],
    ["days that are left are those of the calendar", [done(16, { DayPeriod: 30 })], "14 DAY"],
    ["due today is late", [done(30, { DayPeriod: 30 })], "LATE_MAINTENANCE"],
    [
      "one that is late outweighs all others",
      [...Array<ProductUpkeep>(6).fill(fine), done(1, { NextMaintenanceWorkingHour: 1050 })],
      "LATE_MAINTENANCE",
    ],
    ["hours that nobody knows tell nothing", [done(1, { NextMaintenanceWorkingHour: 9, WorkingHour: null })], "-"],
    ["nothing was ever done", [], "NO_DEFINED_MAINTENANCE"],
  ])("%s", (_case, upkeeps, text) => expect(nextMaintenance(upkeeps, texts).text).toBe(text));
});
