/*
 * Checks the codes and short texts made from a product's values, mostly at the edges where one
 * result turns into the next. Times are counted back from a fixed now, so the working states don't
 * depend on the day of the run. Texts are stubbed by the last part of their key: LCOD_LBL_DAY
 * reads "day".
 */
import { ConstantProductParameter } from "./constant-product-parameter";
import type { MaintenanceRecord } from "./constant-product-parameter";

const texts = { get: (key: string) => key.split("_").at(-1)!.toLowerCase() };

describe("the working state", () => {
  const now = Date.UTC(2026, 4, 4, 12);
  // The stamp loses its Z, so the cases hold in every time zone only if deviceTime reads such a
  // text as UTC.
  const hoursAgo = (hours: number) => new Date(now - hours * 3_600_000).toISOString().replace("Z", "");
  const value = (ParameterId: number, Value: number, hours: number) => ({
    ParameterId,
    Value,
    DeviceDateTime: hoursAgo(hours),
  });

  // The newest value of any parameter decides on silence, so an ignition value ten days old still
  // counts beside one from an hour ago. Exactly 4 and exactly 168 hours both give -1.
  it.each([
    ["no values", [], -2],
    ["a recent one, ignition on", [value(264, 1, 3.98)], 1],
    ["a recent one, ignition off", [value(264, 0, 1)], 0],
    ["a recent one without ignition", [value(1, 50, 1)], 0],
    ["four hours of silence", [value(264, 1, 4)], -1],
    ["a week of silence", [value(264, 1, 168)], -1],
    ["more than a week", [value(264, 1, 168.02)], -2],
    ["an old ignition beside a recent value", [value(264, 1, 240), value(1, 50, 1)], 1],
    ["a unit whose clock is ahead", [value(264, 1, -2)], 1],
    ["an ignition value of its own", [value(264, 2, 0)], 2],
  ])("of %s", (_, values, state) => {
    expect(ConstantProductParameter.checkWorkingStatus(values, now)).toBe(state);
  });
});

// 1.15 is stored as slightly less, so toFixed(1) would give "1.1" instead of "1.2". Unit 18 has no
// entry in partsOfHour.
it.each([
  [7200, 14, "2.0"],
  [90, 13, "1.5"],
  [12.34, 12, "12.3"],
  [2.25, 12, "2.3"],
  [1.15, 12, "1.2"],
  [0, 14, "0.0"],
  [5, 18, "-"],
])("%s in unit %s are %s hours", (value, Id, hours) => {
  expect(ConstantProductParameter.checkHour(value, { Id })).toBe(hours);
});

// 3725 seconds are 1 hour, 2 minutes and 5 seconds, but an hour hides the seconds. A bare day has
// neither hours nor minutes, hence its "0 sec".
it.each([
  [45, "45 sec"],
  [125, "2 minute 5 sec"],
  [3725, "1 hour 2 minute"],
  [86_400, "1 day 0 sec"],
  [90_061, "1 day 1 hour 1 minute"],
  [-5, "-"],
])("%s seconds read %s", (seconds, text) => {
  expect(ConstantProductParameter.generateTimeMessageFromSeconds(seconds, texts)).toBe(text);
});

it("tells a maintenance by its first record that is due or near", () => {
  // Near from 100 + 200 = 300 hours on and due at 350, so 320 is upcoming. Without DayPeriod and
  // NextKm the hours alone count, and today's date doesn't matter.
  const record: MaintenanceRecord = {
    MaintenanceWorkingHour: 100,
    NextWorkingHour: 350,
    WarningWorkingHourPeriod: 200,
    WarningDayPeriod: 0,
    MaintenanceDateTime: "2026-01-01T00:00:00",
    WarningKmPeriod: 0,
  };
  const state = (...MaintenanceList: MaintenanceRecord[]) =>
    ConstantProductParameter.calculateMaintenance({ MaintenanceList }, 320);
  expect([state(), state(record), state({ ...record, NextWorkingHour: 310 })]).toEqual(["ok", "upcoming", "expired"]);
  expect(state(record, { ...record, NextWorkingHour: 310 })).toBe("upcoming");
});
