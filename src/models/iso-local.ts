/** A time as the back ends want it: local, with its offset from UTC, to the millisecond. */
export function isoLocal(date: Date): string {
  const { clock, zone } = local(date);
  return clock + zone;
}

/** The same to the second, as reports and filters send it. */
export function isoLocalSeconds(date: Date): string {
  const { clock, zone } = local(date);
  return clock.slice(0, -".000".length) + zone;
}

/** Zones are told in whole minutes. Long ago their clocks had seconds beside them, which then count as UTC's. */
function local(date: Date): { clock: string; zone: string } {
  const offset = Math.trunc(-date.getTimezoneOffset());
  const clock = new Date(date.getTime() + offset * 60_000).toISOString().slice(0, -1);
  const [hours, minutes] = [Math.floor(Math.abs(offset) / 60), Math.abs(offset) % 60].map((part) =>
    String(part).padStart(2, "0"),
  );
  return { clock, zone: `${offset < 0 ? "-" : "+"}${hours}:${minutes}` };
}
