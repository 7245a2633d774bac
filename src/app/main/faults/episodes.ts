import type { FaultEpisode } from "~/models/history/records";
import type { Texts } from "~/providers/texts/texts";

const MINUTE = 60_000;

/** A time in which a product had a fault. One that began before the window, or on its first day, has no start. */
export interface Episode extends Omit<FaultEpisode, "FaultStartTime"> {
  /** The rows of a list have one each. */
  Id: number;
  FaultStartTime: string | null;
  /** Whole minutes; -1 while it lasts. */
  timeDiff: number | null;
  /** From when on it is known where the product was meanwhile. */
  since: Date;
}

/** From how many minutes on an episode belongs to each class of durations. */
const classes = [-Infinity, 30, 60, 180, 360, 720, 1440, 10_080, Infinity];

export function isOfClass({ timeDiff }: Episode, time: number): boolean {
  return Number(timeDiff) >= classes[time] && Number(timeDiff) < classes[time + 1];
}

/** The classes of durations by their place, in short words. */
export function durationClasses(texts: Texts): { Id: number; Name: string }[] {
  const [minutes, hours, days] = (["minutes", "hours", "days"] as const).map((unit) => texts.own(unit));
  return [
    `< 30 ${minutes}`,
    `30 – 60 ${minutes}`,
    `1 – 3 ${hours}`,
    `3 – 6 ${hours}`,
    `6 – 12 ${hours}`,
    `12 – 24 ${hours}`,
    `1 – 7 ${days}`,
    `≥ 7 ${days}`,
  ].map((Name, Id) => ({ Id, Name }));
}

export function getTimeDiff(start: Date, end: Date | null): number {
  const length = end ? end.getTime() - start.getTime() : 0;
  return length > 0 ? Math.floor(length / MINUTE) : -1;
}

/** "1 day 5 min"; seconds only where there is nothing longer. */
export function getCalculateTime(start: Date | null, end: Date | null, texts: Texts): string {
  const seconds = start && end ? Math.floor((end.getTime() - start.getTime()) / 1000) : 0;
  const parts: [amount: number, key: string][] = [
    [Math.floor(seconds / 86_400), "LCOD_LBL_DAY"],
    [Math.floor((seconds % 86_400) / 3600), "LCOD_LBL_HOUR"],
    [Math.floor((seconds % 3600) / 60), "LCOD_LBL_UNIT_TYPE_MINUTE"],
  ];
  const long = parts.filter(([amount]) => amount > 0);
  const shown = long.length ? long : [[seconds, "LCOD_LBL_UNIT_TYPE_SEC"] as const];
  return seconds > 0 ? shown.map(([amount, key]) => `${amount} ${texts.get(key)}`).join(" ") : "-";
}
