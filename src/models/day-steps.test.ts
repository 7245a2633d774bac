/*
 * Checks that onTheirDays moves steps of 24 hours to the midnights of their days, and leaves other
 * points alone. Each test sets its time zone before it calls shown, which reads the period's texts
 * as local time. Every point carries its distance from the start as its value, so the result tells
 * which step landed on which day.
 */
import { addHours, format } from "date-fns";

import { onTheirDays } from "./day-steps";
import { isoLocalSeconds } from "./iso-local";

describe("Steps of a chart", () => {
  afterEach(() => vi.unstubAllEnvs());

  const shown = (start: string, end: string, hours: readonly number[]) => {
    const [from, to] = [start, end].map((time) => new Date(time));
    const Data = hours.map((hour) => [addHours(from, hour).getTime(), hour]);
    const period = { MinDate: isoLocalSeconds(from), MaxDate: isoLocalSeconds(to) };
    const [row] = onTheirDays([{ Id: 1, Name: "EX-1", Data }], period);
    return row.Data.map(([time, hour]) => `${format(time, "dd HH")} ${hour / 24}`).join(", ");
  };

  // In the first case the clocks go back on 25 October, so 48 hours after the start it is 23:00
  // that day, which becomes the 26th. The step at 72 hours would become the 27th, after the end,
  // and is dropped.
  it.each([
    ["Europe/Madrid", "2026-10-24T00:00", "2026-10-26T23:59", [0, 24, 48, 72], "24 00 0, 25 00 1, 26 00 2"],
    ["America/New_York", "2026-10-31T00:00", "2026-11-03T00:30", [24, 48, 72], "01 00 1, 02 00 2, 03 00 3"],
    ["America/New_York", "2026-03-07T00:00", "2026-03-09T23:59", [0, 24, 48], "07 00 0, 08 00 1, 09 00 2"],
    // Days that were written down in Turkey.
    ["Europe/Madrid", "2026-12-01T22:00", "2026-12-03T21:59", [0, 24], "02 00 0, 03 00 1"],
    ["Europe/Madrid", "2026-10-20T00:00", "2026-10-28T23:59", [168], "27 00 7"],
  ])("of a day begin with the one that most of them covers: %s from %s", (zone, start, end, hours, days) => {
    vi.stubEnv("TZ", zone);
    expect(shown(start, end, hours)).toBe(days);
  });

  it("that are none of days stay", () => {
    vi.stubEnv("TZ", "Europe/Madrid");
    expect(shown("2026-10-24T18:00", "2026-10-27T18:00", [0, 3, 24, 48])).toBe(
      "24 18 0, 24 21 0.125, 25 17 1, 26 17 2",
    );
    // The step at 48 hours would become 31 December, past the end, and lies two hours before it,
    // more than a clock change explains. So all rows stay.
    expect(shown("2026-12-28T13:00", "2026-12-30T15:00", [0, 24, 48])).toBe("28 13 0, 29 13 1, 30 13 2");
    expect(shown("2026-10-24T18:00", "2026-10-24T19:00", [0])).toBe("24 18 0");
    expect(shown("2026-10-24T18:00", "2026-10-24T19:00", [])).toBe("");
  });
});
