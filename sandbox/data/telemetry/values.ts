import { chance, drift } from "./chance.ts";
import { DAY } from "./clock.ts";
import type { Moment } from "./moment.ts";
import { LOCAL, type Totals } from "./rota.ts";
import type { Vehicle } from "./vehicle.ts";

/** What the parameters show at a moment. */

type EngineTime = Pick<Totals, "work" | "idle">;

/** The share of fillings that are followed by a theft, of tanks that are worth it. */
const THEFTS = 0.012;
const WORTH = 200;

/** Counters never fall, so they have a value at the start of the day. */
export const counters: readonly number[] = [95, -1, 40002];
/** Working and idle time begin anew each morning, so that what a day comes to is its highest value. */
export const daily: readonly number[] = [40000, 22];

const formulas: Record<number, (moment: Moment) => number> = {
  264: ({ isOn }) => Number(isOn),
  95: (moment) => hours(moment),
  [-1]: ({ vehicle, km }) => vehicle.used.km + km,
  4: ({ speed }) => speed,
  2: (moment) => rpm(moment),
  1: (moment) => level(moment, 1) - 100 * stolen(moment),
  11: (moment) => level(moment, 9),
  3: (moment) => heat(moment, 84, 6, 1),
  7: (moment) => heat(moment, 96, 9, 2),
  6: (moment) => heat(moment, 42, 6, 3),
  12: (moment) => heat(moment, 62, 8, 4),
  5: (moment) => (moment.isOn ? 130 + rpm(moment) * 0.17 + 25 * (1 - moment.warmth) : 0),
  8: (moment) => load(moment),
  9: (moment) => (moment.isOn ? (thirst(moment.vehicle) * (0.12 + 1.4 * load(moment) ** 1.2)) / 100 ** 1.2 : 0),
  40002: ({ vehicle, totals }) => litres(vehicle, totals) + vehicle.used.hours * thirst(vehicle) * 0.9,
  40000: (moment) => (minutes(moment.totals) - minutes(morning(moment).totals)) / 60,
  22: (moment) => (moment.totals.idle - morning(moment).totals.idle) * 60,
  53: (moment) =>
    (moment.vehicle.habits.volts / 12) *
    (moment.isOn ? 13.8 + 0.3 * sway(moment, 40, 5) : 12.6 + 0.1 * sway(moment, 300, 5)),
  59: (moment) => Math.round(4.6 + 3.4 * drift(moment.vehicle.seed, moment.minute / 35, 6)) * 12.5,
  54: ({ vehicle, spell, minute }) =>
    spell.mode === "off" ? Math.max(60, 100 - (minute - spell.from) / 90) : 100 - 3 * chance(vehicle.seed, 7),
  18: ({ speed }) => (speed ? Math.min(12, 1 + Math.floor(speed / 7.5)) : 0),
  17: ({ spell }) => Number(spell.mode !== "work"),
  24: ({ spell, minute }) => Number(spell.mode === "idle" && minute - spell.from < 4),
  21: (moment) => -18 + 2.5 * sway(moment, 50, 8) + (moment.isOn ? 0 : 3),
  13: (moment) => (moment.spell.mode === "work" ? 150 + 170 * sway(moment, 9, 9) : moment.isOn ? 28 : 0),
  15: (moment) => (moment.spell.mode === "work" ? Math.max(0, 420 * sway(moment, 55, 10) - 260) : 0),
  14: (moment) => 5 * sway(moment, 25, 11) - 2.2,
  20: ({ vehicle, spell }) => Math.floor(3 * chance(vehicle.seed, spell.day, 12)),
  19: (moment) => (moment.spell.mode === "work" ? Math.floor(3 * sway(moment, 6, 13)) : 0),
  23: (moment) => (moment.isOn ? 396 + 8 * sway(moment, 20, 14) : 0),
  16: ({ vehicle, spell }) => Number(chance(vehicle.seed, Math.floor(spell.day / 12), 15) < 0.06),
  26: (moment) => hours(moment) * 3600 * 0.05,
  27: (moment) => hours(moment) * 60 * 0.14,
  28: (moment) => hours(moment) * 3600 * 0.02,
  29: ({ vehicle }) => Number(chance(vehicle.seed, 0, 19) < 0.7),
  245: ({ vehicle }) => Number(chance(vehicle.seed, 0, 16) > 0.03),
  46: ({ vehicle }) => [412, 415, 415, 418][Math.floor(4 * chance(vehicle.seed, 0, 17))],
  47: ({ vehicle }) => 12 + Math.floor(9 * chance(vehicle.seed, 0, 18)),
};

/** Whole numbers stay whole; measured ones have a decimal, counted ones two. */
export function valueAt(parameter: number, moment: Moment): number {
  const factor = counters.includes(parameter) || parameter === 1 ? 100 : 10;
  return Math.round(formulas[parameter](moment) * factor) / factor;
}

/** The hours that the engine has run in all its life. */
export function hours({ vehicle, totals }: Moment): number {
  return vehicle.used.hours + minutes(totals) / 60;
}

/** The vehicle at the start of the day, by the clocks of the country. */
export function morning({ vehicle, minute }: Moment): Moment {
  return vehicle.at(Math.floor((minute + LOCAL) / DAY) * DAY - LOCAL);
}

function minutes({ work, idle }: EngineTime): number {
  return work + idle;
}

function sway({ vehicle, minute }: Moment, minutes: number, topic: number): number {
  return drift(vehicle.seed, minute / minutes, topic);
}

function load(moment: Moment): number {
  const { mode } = moment.spell;
  if (mode === "off") return 0;
  return mode === "idle" ? 9 + 4 * sway(moment, 4, 30) : 32 + 58 * sway(moment, 7, 30);
}

function rpm(moment: Moment): number {
  const { mode } = moment.spell;
  if (mode === "off") return 0;
  const { rpm } = moment.vehicle.habits;
  return Math.round(mode === "idle" ? 680 + 40 * sway(moment, 3, 31) : rpm * (0.82 + 0.3 * sway(moment, 6, 31)));
}

/** A temperature that goes from that of the air to its usual one while the engine warms up. */
function heat(moment: Moment, usual: number, spread: number, topic: number): number {
  const { minute, warmth } = moment;
  const season = -Math.cos((2 * Math.PI * (minute / DAY - 20)) / 365.25);
  const hour = -Math.cos((2 * Math.PI * (minute + LOCAL - 180)) / DAY);
  const air = 13 + 11 * season + 5 * hour - 0.004 * moment.height;
  return air + (usual + spread * sway(moment, 30, topic) - air) * warmth;
}

function thirst({ seed, habits }: Vehicle): number {
  return habits.thirst * (0.85 + 0.3 * chance(seed, 0, 32));
}

/** Litres burnt for these totals. */
function litres(vehicle: Vehicle, { work, idle }: EngineTime): number {
  return (thirst(vehicle) * (work + 0.14 * idle)) / 60;
}

/** Litres that fit into the tank. */
export function tankOf(vehicle: Vehicle): number {
  return Math.max(vehicle.habits.tank, litres(vehicle, vehicle.rota.longest) * 1.3);
}

/** The working day before which the tank was filled last: it lasts safely until the next one, a slow fluid `times` as long. */
function filledBefore(vehicle: Vehicle, day: number, times: number): number {
  const days = Math.floor((0.8 * tankOf(vehicle)) / litres(vehicle, vehicle.rota.longest)) * times;
  return day - (((day % days) + days) % days);
}

/** A tank in percent. */
function level({ vehicle, totals, spell }: Moment, times: number): number {
  const filled = vehicle.rota.before(filledBefore(vehicle, spell.day, times));
  return 98 - (100 * (litres(vehicle, totals) - litres(vehicle, filled))) / (tankOf(vehicle) * times);
}

/** The share of the tank that somebody has tapped since it was filled: that happens now and again, in the first night. */
function stolen({ vehicle, spell, minute }: Moment): number {
  const filled = filledBefore(vehicle, spell.day, 1);
  if (tankOf(vehicle) < WORTH || chance(vehicle.seed, filled, 40) > THEFTS) return 0;
  const night = vehicle.rota.nightAfter(filled);
  const start = 20 + 160 * chance(vehicle.seed, filled, 41);
  return night !== undefined && minute >= night + start ? 0.07 + 0.1 * chance(vehicle.seed, filled, 42) : 0;
}
