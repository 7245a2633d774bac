/*
 * Pins the marks of the time axis and the figures of the value axis as short strings, each worked
 * out from a range and a size in pixels. The language of dates is a global setting of date-fns,
 * and the test that changes it leaves it set, so the tests that compare separators depend on their
 * order.
 */
import { setDefaultOptions } from "date-fns";
import { enUS, es, tr } from "date-fns/locale";

import { stepTicks, timeTicks } from "./time-ticks";
import { figureText, valueScale } from "./value-scale";

const at = (day: number, hour = 0, minute = 0) => new Date(2026, 2, day, hour, minute).getTime();

describe("The scales of a chart", () => {
  // In the first row 72 hours on 1250 pixels, at 100 pixels a mark, need 5.76 hours between marks:
  // 6 is taken, which makes 12 marks in three days.
  it.each([
    ["clocks, and dates where days begin", at(11), at(13, 23, 59), 1250, ["00:00 11", "06:00", "12:00", "18:00"], 12],
    ["fewer times of a single day", at(13), at(13, 23, 59), 1120, ["00:00 13", "04:00", "08:00"], 6],
    ["days alone where there is no room for more", at(11), at(13, 23, 59), 330, ["11", "12", "13"], 3],
    ["more times of a single day on phones", at(13), at(13, 23, 59), 330, ["00:00 13", "06:00"], 4],
    ["the day also where the period begins in its middle", at(11, 7), at(11, 16), 900, ["07:00 11", "08:00"], 10],
    ["the hour that begins a little before the first value", at(11, 0, 10), at(12), 1120, ["00:00 11", "04:00"], 7],
    ["every so many days of a long time", at(1), at(31), 700, ["01", "05", "09"], 8],
  ])("tell %s", (_name, from, to, width, first, count) => {
    const ticks = timeTicks(from, to, width);
    const shown = ticks.map(({ clock, day }) => [clock, day?.slice(0, 2)].filter(Boolean).join(" "));
    // A mark without room for its text still counts, as an empty string: 16:00 in the fifth row is
    // the tenth.
    expect([shown.slice(0, first.length), shown.length]).toEqual([first, count]);
  });

  it("tell the own time of steps, some of which are missing, and days alone for whole days", () => {
    const shown = (...steps: number[]) =>
      [...stepTicks(steps, steps[0], steps.at(-1)!, 1200)].map(([place, { clock, day }]) =>
        [place, clock, day?.slice(0, 5)].filter((part) => part !== undefined).join(" "),
      );
    // Marks come every 4 hours and move to the next step there is, so midnight of the second day
    // falls on 07:00 and gives it the date.
    expect(shown(at(1), at(1, 6), at(2, 7), at(2, 12), at(2, 23))).toEqual(["0 00:00 01/03", "1 06:00", "2 07:00 02/03", "3 12:00", "4 23:00"]); // prettier-ignore
    expect(shown(at(1), at(2), at(4), at(5))).toEqual(["0 01/03", "1 02/03", "2 04/03", "3 05/03"]);
  });

  it.each([
    [tr, "01.03.2026"],
    [es, "01/03/2026"],
    [enUS, "01/03/2026"],
  ])("write days as language %# does", (locale, day) => {
    setDefaultOptions({ locale });
    expect(timeTicks(at(1), at(3), 700)[0].day).toBe(day);
  });

  it.each([
    [13.4, 96.9, 430, "0 20 40 60 80 100"],
    [0, 93, 260, "0 50 100", "%"],
    [80, 80, 300, "40 60 80 100", "%"],
    [0, 104, 430, "0 20 40 60 80 100 120", "%"],
    [0, 1720, 500, "0 300 600 900 1200 1500 1800"],
    [-17, 84, 500, "-20 0 20 40 60 80 100"],
    [0.02, 0.31, 150, "0.0 0.2 0.4"],
    [50, 50, 300, "20 40 60 80"],
    [0, 0, 300, "0.0 0.2 0.4 0.6 0.8 1.0"],
  ])("count in round steps from %s to %s", (least, greatest, height, figures, unit?: string) => {
    // In the first row 6 steps fit at most: 83.5 / 6 is 13.9, which becomes 20, and the ends move
    // out to 0 and 100.
    const scale = valueScale(least, greatest, height, unit);
    const count = Math.round((scale.max - scale.min) / scale.interval) + 1;
    const shown = Array.from({ length: count }, (_, index) => figureText(scale.min + index * scale.interval, scale));
    expect(shown.join(" ")).toBe(figures);
  });
});
