import { chance, drift } from "./chance.ts";
import { heightAt } from "./heights.ts";
import { moved, type Point, type Spot } from "./road.ts";
import { type Spell, type Totals, warmed } from "./rota.ts";
import type { Vehicle } from "./vehicle.ts";

/** A vehicle at one minute of its life. What it shows is worked out when it is asked for. */
export class Moment {
  readonly vehicle: Vehicle;
  readonly minute: number;
  readonly spell: Spell;
  #spot: Spot | undefined;

  constructor(vehicle: Vehicle, minute: number, spell: Spell) {
    this.vehicle = vehicle;
    this.minute = minute;
    this.spell = spell;
  }

  get isOn(): boolean {
    return this.spell.mode !== "off";
  }

  /** Whether the engine has just been switched on or off, or begun to idle or to work. */
  get isChange(): boolean {
    return this.minute === this.spell.from;
  }

  /** What the counters of the engine have reached. */
  get totals(): Pick<Totals, "work" | "idle"> {
    const { mode, totals } = this.spell;
    const minutes = this.minute - this.spell.from;
    return {
      work: totals.work + (mode === "work" ? minutes : 0),
      idle: totals.idle + (mode === "idle" ? minutes : 0),
    };
  }

  get km(): number {
    const { totals, km } = this.spell;
    return km ? totals.km + km * this.#progress.way : totals.km;
  }

  /** Kilometres an hour, whole ones. */
  get speed(): number {
    const { from, to, km } = this.spell;
    return km ? Math.round((km / (to - from)) * 60 * this.#progress.pace) : 0;
  }

  /** How warm the engine is, from 0 to 1. */
  get warmth(): number {
    return warmed(this.spell.warmth, this.minute - this.spell.from, this.spell.mode);
  }

  /** Where it stands or drives; nowhere (0, 0) when its receiver is broken. */
  get spot(): Spot {
    return (this.#spot ??= this.#place());
  }

  /** Metres above the sea. */
  get height(): number {
    return this.vehicle.isPlaced ? heightAt(this.spot) : 0;
  }

  /** The share of the spell's way that is done, and the pace against its average: traffic makes it go up and down. */
  get #progress(): { way: number; pace: number } {
    const { from, to } = this.spell;
    const share = (this.minute - from) / (to - from);
    const { seed, habits } = this.vehicle;
    const strength = habits.moves === "tour" ? 0.16 : 0.45;
    const progress = { way: share, pace: 1 };
    for (const [index, length] of [23, 7].entries()) {
      const turns = 2 * Math.PI * Math.ceil((to - from) / length);
      const shift = 2 * Math.PI * chance(seed, from, index);
      progress.way += (strength / turns) * (Math.sin(turns * share + shift) - Math.sin(shift));
      progress.pace += strength * Math.cos(turns * share + shift);
    }
    return progress;
  }

  #place(): Spot {
    const { vehicle, spell } = this;
    const { home, habits, rota, seed } = vehicle;
    if (!vehicle.isPlaced) return { longitude: 0, latitude: 0, course: 0 };
    if (habits.moves === "spot") return { ...home, course: 0 };
    if (habits.moves === "site") {
      const { work } = this.totals;
      const ground = groundOf(vehicle, this.minute);
      const angle = work / 19 + 5 * drift(seed, work / 60, 20);
      const reach = 0.03 + 0.22 * drift(seed, work / 45, 21);
      const point = moved(ground, reach * Math.cos(angle), reach * Math.sin(angle));
      return { ...point, course: (360 * drift(seed, work / 8, 22)) % 360 };
    }
    const isTour = habits.moves === "tour";
    const length = isTour ? rota.cycleKm : rota.dayKm(spell.day);
    const start = isTour ? Math.floor(this.km / length) * length : rota.before(spell.day).km;
    const done = Math.min(length, Math.max(0, this.km - start));
    const route = vehicle.route(isTour ? 0 : spell.day, length / 2);
    const isBack = done > length / 2;
    const spot = route.at(isBack ? length - done : done);
    return { ...spot, course: (spot.course + (isBack ? 540 : 360)) % 360 };
  }
}

/** Where a machine works: now and again it is carried to a neighbouring site for two days, some time before work begins. */
function groundOf({ home, seed, rota }: Vehicle, minute: number): Point {
  const carried = 20 + 200 * chance(seed, Math.floor(rota.dateOf(minute) / 2), 25);
  const visit = Math.floor(rota.dateOf(minute - carried) / 2);
  if (chance(seed, visit, 23) > 0.035) return home;
  const angle = 2 * Math.PI * chance(seed, visit, 24);
  return moved(home, 5.5 * Math.cos(angle), 5.5 * Math.sin(angle));
}
