/*
 * Runs the same checks in three time zones, with the offsets expected at the start and the end of
 * 31 March 2024. Stored days have to keep their date in each zone, and list filters have to span
 * the user's own day.
 */
import { isoLocalSeconds } from "./iso-local";
import { wholeDays } from "./query/whole-days";
import { storedDay, storedLastDay } from "./stored-date";

describe.each([
  ["Europe/Istanbul", "+03:00", "+03:00"],
  ["Europe/Madrid", "+01:00", "+02:00"],
  ["America/New_York", "-04:00", "-04:00"],
])("in %s", (zone, atStart, atEnd) => {
  beforeEach(() => vi.stubEnv("TZ", zone));
  afterEach(() => vi.unstubAllEnvs());

  // Written down in Turkey. In Spain the clock changes on that day.
  const [first, last] = ["2024-03-30T21:00:00Z", "2024-03-31T20:59:59Z"];

  // Twelve hours are added to a start and taken from an end before rounding. 21:00 UTC on the 30th
  // becomes 09:00 on the 31st, which is 05:00 in New York and so still the day that was meant.
  it("a stored day is the one that was meant", () => {
    expect([storedDay(first), storedLastDay(last)].map((date) => isoLocalSeconds(date!))).toEqual([
      `2024-03-31T00:00:00${atStart}`,
      `2024-03-31T23:59:59${atEnd}`,
    ]);
  });

  it("lists are limited to the user's own days", () => {
    const noon = new Date(2024, 2, 31, 12);
    expect(wholeDays("Time", { start: noon, end: noon })).toEqual([
      `(Time ge 2024-03-31T00:00:00${atStart})`,
      `(Time le 2024-03-31T23:59:59${atEnd})`,
    ]);
    // An open start leaves no condition behind, not even an empty text.
    expect(wholeDays("Time", { end: noon })).toHaveLength(1);
  });
});
