import { between, chance } from "./chance.ts";
import { DAY } from "./clock.ts";
import type { Habits } from "./habits.ts";

/** A stretch of time in which an engine is off, idles or works, with the totals that the vehicle had reached before it. */
export interface Spell {
  /** Minutes since 1970, the last one excluded. */
  from: number;
  to: number;
  mode: "off" | "idle" | "work";
  /** The working day it belongs to: the last one, until work begins again. */
  day: number;
  totals: Totals;
  /** Kilometres driven from start to end. */
  km: number;
  /** How warm the engine was at the start, from 0 to 1. */
  warmth: number;
}

export interface Totals {
  /** Minutes at work, and idling. */
  work: number;
  idle: number;
  km: number;
}

/** Local time is three hours ahead of UTC, summer and winter. */
export const LOCAL = 180;
/** Days since 1970 to the Monday at which all counters start. */
const START = 19723;
/** Days after which the distances repeat. */
const CYCLE = 6;
/** Quiet minutes between the start of a vehicle's day and the start of its work. */
const QUIET = 240;
/** So many minutes can one day have more or less work than the same day of another cycle. */
const SWAY = 40;

/** Warm after a quarter of an hour at work, cold after some hours of rest. */
export function warmed(warmth: number, minutes: number, mode: Spell["mode"]): number {
  return mode === "off" ? warmth * Math.exp(-minutes / 100) : 1 - (1 - warmth) * Math.exp(-minutes / 9);
}

/**
 * The days of one vehicle: when its engine runs, and how far its counters are. Each day is worked out by itself, without
 * going through those before it, and yet the counters go on from one to the next.
 */
export class Rota {
  /** Kilometres of one cycle of working days. */
  readonly cycleKm: number;
  readonly #seed: number;
  readonly #habits: Habits;
  /** Which days of the week are worked, from Monday. */
  readonly #week: readonly boolean[];
  /** Minute of the UTC day at which the vehicle's day begins, long before its work. */
  readonly #dawn: number;
  readonly #always: boolean;
  readonly #work: number[] = [];
  readonly #km: number[] = [];
  readonly #idle: number;

  constructor(habits: Habits, seed: number) {
    this.#seed = seed;
    this.#habits = habits;
    this.#always = habits.moves === "spot" && chance(seed, 0) < 0.4;
    const free = this.#always ? 0 : [0, 1, 1, 1, 2, 2][Math.floor(chance(seed, 1) * 6)];
    this.#week = [1, 2, 3, 4, 5, 6, 7].map((day) => day <= 7 - free);
    const start = shiftOf(chance(seed, 2), habits.moves) + chance(seed, 3) * 120;
    this.#dawn = ((start - QUIET - LOCAL + DAY) % DAY) | 0;
    this.#idle = this.#always ? 0 : Math.round(between(20, 75, chance(seed, 4)));
    const pace = between(...habits.pace, chance(seed, 5));
    for (let day = 0; day < CYCLE; day++) {
      const work = this.#always ? DAY : Math.round(between(...habits.work, chance(seed, day, 1)));
      this.#work.push(work);
      this.#km.push((work / 60) * pace);
    }
    this.cycleKm = sum(this.#km);
  }

  /** The most that one working day can take of the engine: minutes at work and idling. */
  get longest(): { work: number; idle: number } {
    return { work: Math.max(...this.#work) + SWAY, idle: 2 * this.#idle };
  }

  dayKm(day: number): number {
    return this.#km[wrap(day, CYCLE)];
  }

  /** What the counters show before a working day. */
  before(day: number): Totals {
    const cycles = Math.floor(day / CYCLE);
    const days = wrap(day, CYCLE);
    return {
      work: cycles * sum(this.#work) + sum(this.#work, days) + this.#sway(day, SWAY, 2),
      idle: day * this.#idle + this.#sway(day, this.#idle, 3),
      km: cycles * this.cycleKm + sum(this.#km, days),
    };
  }

  /** The minute at which the first quiet hours after a working day begin; none for an engine that never rests. */
  nightAfter(day: number): number | undefined {
    if (this.#always) return undefined;
    const worked = this.#week.filter(Boolean).length;
    const date = START + Math.floor(day / worked) * 7 + wrap(day, worked);
    return (date + 1) * DAY + this.#dawn;
  }

  /** The spell in which a minute lies. */
  at(minute: number): Spell {
    const spells = this.spells(this.dateOf(minute));
    let index = spells.length - 1;
    while (spells[index].from > minute) index--;
    return spells[index];
  }

  /** The number of the vehicle's own day in which a minute lies: it begins in the quiet hours before the work. */
  dateOf(minute: number): number {
    return Math.floor((minute - this.#dawn) / DAY);
  }

  /** All spells of one of the vehicle's own days. */
  spells(date: number): Spell[] {
    const start = date * DAY + this.#dawn;
    const end = start + DAY;
    const weeks = Math.floor((date - START) / 7);
    const weekday = wrap(date - START, 7);
    const free = this.#week.filter((works) => !works).length;
    const day = weeks * (7 - free) + this.#week.slice(0, weekday).filter(Boolean).length;
    const totals = this.before(day);
    const spells: Spell[] = [];
    let warmth = this.#always ? 1 : 0.02;
    let at = start;
    const add = (mode: Spell["mode"], minutes: number, km = 0): void => {
      if (minutes <= 0) return;
      const today = spells.length || mode !== "off" ? day : day - 1;
      spells.push({ from: at, to: at + minutes, mode, day: today, totals: { ...totals }, km, warmth });
      warmth = warmed(warmth, minutes, mode);
      at += minutes;
      if (mode !== "off") totals[mode] += minutes;
      totals.km += km;
    };
    if (this.#week[weekday]) this.#fill(day, totals, add);
    add("off", end - at);
    return spells;
  }

  #fill(day: number, before: Totals, add: (mode: Spell["mode"], minutes: number, km?: number) => void): void {
    if (this.#always) return add("work", DAY);
    const after = this.before(day + 1);
    const work = after.work - before.work;
    const idle = after.idle - before.idle;
    const km = after.km - before.km;
    const share = (index: number, topic: number): number => chance(this.#seed, day * 16 + index, topic);
    const parts = Math.round(between(...this.#habits.parts, share(0, 4)));
    const weights = Array.from({ length: parts }, (_, part) => 0.5 + share(part, 5));
    const whole = sum(weights);
    add("off", QUIET + Math.round(share(0, 6) * 30));
    for (let part = 0, done = 0; part < parts; part++) {
      const next = done + weights[part] / whole;
      const minutes = Math.round(next * work) - Math.round(done * work);
      add("work", minutes, (km * minutes) / work);
      add("idle", Math.round(next * idle) - Math.round(done * idle));
      if (part < parts - 1) add("off", Math.round(between(...this.#habits.rest, share(part, 7))));
      done = next;
    }
  }

  /** Lets days differ without moving the counters away from their way: what one day has more, later ones have less. */
  #sway(day: number, reach: number, topic: number): number {
    return this.#always ? 0 : Math.floor(chance(this.#seed, day, topic) * reach);
  }
}

/** Minute of the local day at which the shift begins: most work by day, but at every hour some do. */
function shiftOf(share: number, moves: Habits["moves"]): number {
  const [night, late] = moves === "tour" ? [0.28, 0.5] : [0.2, 0.38];
  if (share < night) return 21 * 60;
  return share < late ? 14 * 60 : 6.7 * 60;
}

function wrap(value: number, size: number): number {
  return ((value % size) + size) % size;
}

function sum(values: readonly number[], count = values.length): number {
  let total = 0;
  for (let index = 0; index < count; index++) total += values[index];
  return total;
}
