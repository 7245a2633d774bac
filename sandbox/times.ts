import { Refusal, utc } from "./rows.ts";

/** Times on the wire. Rows hold UTC texts to the second; most travel so, a few fields have a form of their own. */

type Form = "utc without mark" | "utc with or without mark" | "local with offset";

const forms: Record<string, Form> = {
  "GpsListRow.DeviceDateTime": "utc without mark",
  "GpsHistory.DeviceDateTime": "utc with or without mark",
  "FaultHistory.DeviceDateTime": "utc with or without mark",
  "ParameterHistory.DeviceDateTime": "utc with or without mark",
  "MaintenanceHistory.MaintenanceDateTime": "utc with or without mark",
  "ReportFeatures.MinDateTime": "utc without mark",
  "ReportFeatures.MaxDateTime": "utc without mark",
  "Outbox.CreateDateTime": "utc without mark",
  "Outbox.SendDateTime": "utc without mark",
  "GeofenceBreach.FirstBreachDateTime": "local with offset",
  "GeofenceBreach.LastBreachDateTime": "local with offset",
};

/** Where the services stand; Turkey has had one time all year since 2016. */
const offset = "+03:00";
const offsetMilliseconds = 3 * 3600_000;

const pattern = /^\d{4}-\d\d-\d\dT\d\d:\d\d(:\d\d(\.\d+)?)?(Z|[+-]\d\d:\d\d)?$/;

/** How a field's times go out; `undefined` for the usual form. */
export function timeWriter(type: string, field: string): ((time: string) => string) | undefined {
  const form = forms[`${type}.${field}`];
  if (!form) return undefined;
  if (form === "utc without mark") return (time) => time.slice(0, 19);
  // Which records lack it follows no rule that a client could know.
  if (form === "utc with or without mark") return (time) => (Number(time[18]) % 2 ? time : time.slice(0, 19));
  return (time) => localTime(time) + offset;
}

/** The clock's time at the services, without a zone mark: 2024-03-01T08:15:00. */
export function localTime(time: string): string {
  return utc(Date.parse(time) + offsetMilliseconds).slice(0, 19);
}

/** A time that came in, as a UTC text to the second; `undefined` when it is none. Without a mark it is the services' time. */
export function readTime(text: string): string | undefined {
  const found = pattern.exec(text);
  const time = found ? Date.parse(found[3] ? text : text + offset) : NaN;
  return Number.isNaN(time) ? undefined : utc(time);
}

/** A time in a query, in a form that compares with the texts of rows; parts of a second stand behind the Z. */
export function timeLiteral(text: string): string {
  const time = /(Z|[+-]\d\d:\d\d)$/.test(text) && pattern.test(text) ? Date.parse(text) : NaN;
  if (Number.isNaN(time)) throw new Refusal(400, `Query: "${text}" is no time with Z or an offset (its + encoded)`);
  const milliseconds = time % 1000;
  return utc(time) + (milliseconds ? String(milliseconds).padStart(3, "0") : "");
}
