/*
 * Checks what gapOf shows in place of a value, with the bus state worked out by hasBus from each
 * row's list.
 */
import { gapOf, hasBus } from "./value-gap";

/**
 * Noon local time: 11 hours earlier is 01:00 the same day, 13 hours earlier is 23:00 the day
 * before.
 */
const now = new Date(2026, 4, 4, 12).getTime();
const hoursAgo = (hours: number) => new Date(now - hours * 3_600_000).toISOString();
const value = (ParameterId: number, Value: number | null, hours = 0, IsCanBusOn = false) => ({
  ParameterId,
  Value,
  DeviceDateTime: hoursAgo(hours),
  Parameter: { IsCanBusOn },
});
/**
 * Zero makes hasBus give false, one gives true; an empty list gives undefined, which gapOf doesn't
 * take for off.
 */
const [isOff, isOn] = [[value(245, 0)], [value(245, 1)]];

it.each([
  ["what the bus tells, while that is off", value(1, 50, 0, true), isOff, "--"],
  ["the same while that is on", value(1, 50, 0, true), isOn, ""],
  ["the same where nothing is known of it", value(1, 50, 0, true), [], ""],
  ["what the unit measures itself", value(53, 24), isOff, ""],
  ["nothing", value(1, null), isOn, "-"],
  ["zero", value(1, 0), isOn, ""],
  ["today's work, told today", value(40000, 3, 11), isOn, ""],
  ["today's work, told yesterday", value(40000, 3, 13), isOn, "-"],
  ["all work, told yesterday", value(95, 3, 13), isOn, ""],
])("%s leaves its place to others or not", (_, given, values, gap) => {
  expect(gapOf(given, hasBus(values), now)).toBe(gap);
});
