/*
 * Checks which days a period code means, counted from a fixed Wednesday, 13 March 2024, so that
 * weeks and months begin before it. A second part checks that picked periods get fresh dates from
 * a quick code, while own dates stay.
 */
import { isoLocalSeconds } from "./iso-local";
import { currentPeriod, periodOf } from "./report-period";

describe("periodOf", () => {
  const now = new Date(2024, 2, 13, 15, 20, 7);
  // Cutting off the offset leaves the local clock time, so the expected texts hold in other time
  // zones, too.
  const local = (date: Date) => isoLocalSeconds(date).slice(0, 19);

  // 210 is a multiple of both 7 and 30, and weeks are asked first: 30 weeks back from 13 March is
  // 16 August, whose Monday is the 14th.
  it.each([
    [0, "2024-03-13T00:00:00", "2024-03-13T15:20:07"],
    [-2, "2024-03-11T00:00:00", "2024-03-13T15:20:07"],
    [-3, "2024-03-01T00:00:00", "2024-03-13T15:20:07"],
    [7, "2024-03-04T00:00:00", "2024-03-10T23:59:59"],
    [14, "2024-02-26T00:00:00", "2024-03-10T23:59:59"],
    [30, "2024-02-01T00:00:00", "2024-02-29T23:59:59"],
    [60, "2024-01-01T00:00:00", "2024-02-29T23:59:59"],
    [1, "2024-03-12T00:00:00", "2024-03-12T23:59:59"],
    [3, "2024-03-10T00:00:00", "2024-03-12T23:59:59"],
    [210, "2023-08-14T00:00:00", "2024-03-10T23:59:59"],
  ])("gives code %i its days", (code, start, end) => {
    const period = periodOf(code, now)!;
    expect([local(period.start), local(period.end)]).toEqual([start, end]);
  });

  it("knows no period for other codes", () => expect(periodOf(-1, now)).toBeUndefined());

  it("moves quick periods on and leaves own dates alone", () => {
    const [start, end] = [new Date(2024, 2, 12), new Date(2024, 2, 12, 9)];
    expect(currentPeriod({ days: 0, start, end }, now)).toEqual({ days: 0, start: new Date(2024, 2, 13), end: now });
    for (const days of [-1, null]) expect(currentPeriod({ days, start, end }, now)).toEqual({ days, start, end });
  });
});
