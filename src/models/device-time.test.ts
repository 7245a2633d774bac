/*
 * Checks that stamps with an offset are shifted to UTC, and those without a zone are taken as UTC.
 */
import { deviceTime } from "./device-time";

describe("deviceTime", () => {
  // An offset is taken away to reach UTC: 08:15 at -0230 gives 10:45.
  it.each([
    ["2024-03-01T08:15:00", "2024-03-01T08:15:00.000Z"],
    ["2024-03-01T08:15:00.1234567", "2024-03-01T08:15:00.123Z"],
    ["2024-03-01T08:15:00Z", "2024-03-01T08:15:00.000Z"],
    ["2024-03-01T08:15:00+03:00", "2024-03-01T05:15:00.000Z"],
    ["2024-03-01T08:15:00-0230", "2024-03-01T10:45:00.000Z"],
    ["2024-03-01T08:15:00+03", "2024-03-01T05:15:00.000Z"],
  ])("reads %s", (text, moment) => {
    expect(deviceTime(text)?.toISOString()).toBe(moment);
  });

  it.each([null, undefined, ""])("has no time for %j", (text) => {
    expect(deviceTime(text)).toBeUndefined();
  });
});
