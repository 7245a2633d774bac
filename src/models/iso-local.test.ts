/*
 * Each row sets a time zone of its own, renders one local time to the millisecond and to the
 * second, and reads the longer text back to the same moment.
 */
import { isoLocal, isoLocalSeconds } from "./iso-local";

it.each([
  ["Europe/Istanbul", "2027-01-02T20:04:05", "2027-01-02T20:04:05.000+03:00"],
  ["America/New_York", "2027-01-02T20:04:05", "2027-01-02T20:04:05.000-05:00"],
  ["Asia/Kolkata", "2027-01-02T20:04:05", "2027-01-02T20:04:05.000+05:30"],
  ["UTC", "2027-01-02T20:04:05", "2027-01-02T20:04:05.000+00:00"],
  // 1:56:56 before UTC, and 14:44 behind it.
  ["Europe/Istanbul", "1900-01-01T00:00:00", "1899-12-31T23:59:04.000+01:56"],
  ["Europe/Madrid", "1900-01-01T00:00:00", "1900-01-01T00:00:44.000-00:14"],
])("In %s, %s leaves as the same moment with its zone: %s", (zone, time, text) => {
  // The zone must stand before the Date is made, as a time without an offset is read in the local
  // zone.
  vi.stubEnv("TZ", zone);
  onTestFinished(() => void vi.unstubAllEnvs());
  const date = new Date(time);
  expect([isoLocal(date), isoLocalSeconds(date)]).toEqual([text, text.replace(".000", "")]);
  expect(new Date(text)).toEqual(date);
});
