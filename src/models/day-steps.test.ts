import { format } from "date-fns";

import { onTheirDays } from "./day-steps";
import { isoLocalSeconds } from "./iso-local";

const HOUR = 3_600_000;

describe("Steps of a chart", () => {
  afterEach(() => vi.unstubAllEnvs());

  it.each([
    ["Europe/Madrid", "2026-10-23T00:00", [24, 48, 72, 96], "24 25 26 27"],
    ["America/New_York", "2026-10-31T00:00", [24, 48, 72], "01 02 03"],
    ["America/New_York", "2026-03-07T00:00", [0, 24, 48, 72], "07 08 09 10"],
    ["Europe/Madrid, without the days before the change", "2026-10-23T00:00", [96], "27"],
    ["Europe/Istanbul, from an evening on", "2026-10-23T18:00", [0, 24], "24 25"],
  ])("of a day begin with the one that most of them covers: %s", (zone, start, hours, days) => {
    vi.stubEnv("TZ", zone.split(",")[0]);
    const from = new Date(start);
    const Data = hours.map((hour) => [from.getTime() + hour * HOUR, hour]);
    const [row] = onTheirDays([{ Id: 1, Name: "EX-1", Data }], isoLocalSeconds(from));
    expect(row.Data.map(([time]) => format(time, "dd HH:mm")).join(" ")).toBe(days.replaceAll(/\d+/g, "$& 00:00"));
    expect(row.Data.map(([, value]) => value)).toEqual(hours);
  });

  it.each([[[0, 3, 24]], [[0]], [[]]])("of other lengths stay: %j", (hours) => {
    const start = new Date(2026, 9, 23, 18);
    const rows = [{ Id: 1, Name: "EX-1", Data: hours.map((hour) => [start.getTime() + hour * HOUR, 5]) }];
    expect(onTheirDays(rows, isoLocalSeconds(start))).toBe(rows);
  });
});
