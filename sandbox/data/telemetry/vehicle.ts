import type { Row } from "../../store.ts";
import { random } from "../random.ts";
import { between } from "./chance.ts";
import { DAY, HOUR, MINUTE } from "./clock.ts";
import { type Habits, habits } from "./habits.ts";
import { Moment } from "./moment.ts";
import type { Point } from "./road.ts";
import { Route } from "./roads.ts";
import { Rota, type Spell } from "./rota.ts";

/** Minutes between two messages of a running engine, and of one that stands still. */
const OFTEN = 5;
const SELDOM = HOUR;
/** A history this long is kept. */
const KEPT = 400 * DAY;

/** One product with a telematics unit in it, and all that the unit ever reports: worked out from the product and the time alone. */
export class Vehicle {
  readonly product: Row;
  readonly seed: number;
  readonly kind: string;
  readonly habits: Habits;
  readonly rota: Rota;
  readonly home: Point;
  /** Some receivers never find a position. */
  readonly isPlaced: boolean;
  /** What its counters showed when it was new to the company: hours, kilometres, litres. */
  readonly used: { hours: number; km: number };
  /** The second of the minute at which it sends. */
  readonly second: number;
  /** The first and the last minute of its history; without end while it has a connection. */
  readonly first: number;
  readonly last: number;
  readonly #now: () => number;
  readonly #routes = new Map<number, Route>();
  #newest: Moment | undefined;

  /** `now` tells the time in milliseconds; a vehicle that has lost its connection sent its last message in the minute `silent`. */
  constructor(product: Row, seed: string, now: () => number, silent = Infinity) {
    const next = random(seed, "vehicle", product["Id"] as number);
    this.product = product;
    this.seed = Math.floor(next() * 2 ** 31);
    this.kind = String(product["$kind"]);
    this.habits = habits[this.kind];
    this.rota = new Rota(this.habits, this.seed);
    this.home = { latitude: Number(product["$latitude"]), longitude: Number(product["$longitude"]) };
    this.isPlaced = product["$latitude"] !== null;
    const hours = between(50, 2500, next());
    this.used = { hours, km: hours * (this.habits.pace[0] + 1) };
    this.second = Math.floor(next() * 60);
    this.#now = now;
    const created = Math.ceil(Date.parse(String(product["CreatedTime"])) / MINUTE);
    this.first = Math.max(Math.floor(now() / MINUTE / DAY) * DAY - KEPT, created);
    this.last = Math.max(silent, this.first + DAY);
  }

  /** The vehicle at a minute, or at its last one when it has fallen silent before. */
  at(minute: number): Moment {
    const reached = Math.min(minute, this.last);
    return new Moment(this, reached, this.#spellAt(reached));
  }

  /** The minute up to which it has told of itself. */
  get minute(): number {
    return Math.min(Math.floor((this.#now() - this.second * 1000) / MINUTE), this.last);
  }

  /** 1 ignition on, 0 off, -1 no connection for hours, -2 none for a week. */
  get status(): number {
    const newest = this.newest;
    const age = this.#now() / MINUTE - newest.minute;
    if (age >= 7 * DAY) return -2;
    return age >= 4 * HOUR ? -1 : Number(newest.isOn);
  }

  get newest(): Moment {
    return this.#latest(this.#every);
  }

  /** The newest message with values of the parameters: those come less often than positions. */
  get newestValues(): Moment {
    return this.#latest(OFTEN);
  }

  /** The messages from one minute to another, both included. */
  messages(from: number, to: number, every = this.#every): Moment[] {
    const found: Moment[] = [];
    const start = Math.max(from, this.first);
    const end = Math.min(to, this.minute);
    for (let date = this.rota.dateOf(start); start <= end && date <= this.rota.dateOf(end); date++)
      for (const spell of this.rota.spells(date)) {
        const step = spell.mode === "off" ? SELDOM : every;
        const skipped = Math.max(0, Math.ceil((start - spell.from) / step));
        for (let at = spell.from + skipped * step; at < spell.to && at <= end; at += step)
          found.push(new Moment(this, at, spell));
      }
    return found;
  }

  /** The messages that carry values of the parameters. */
  valueMessages(from: number, to: number): Moment[] {
    return this.messages(from, to, OFTEN);
  }

  /** The way that it takes on a day's round, or on its tour. */
  route(day: number, km: number): Route {
    const key = day % 6;
    let route = this.#routes.get(key);
    if (!route) this.#routes.set(key, (route = new Route(this.home, km, this.seed + key)));
    return route;
  }

  get #every(): number {
    return this.habits.moves === "site" || this.habits.moves === "spot" ? OFTEN : 1;
  }

  #latest(every: number): Moment {
    const { minute } = this;
    const spell = this.#spellAt(minute);
    const at = minute - ((minute - spell.from) % (spell.mode === "off" ? SELDOM : every));
    if (this.#newest?.minute !== at) this.#newest = new Moment(this, at, spell);
    return this.#newest;
  }

  #spellAt(minute: number): Spell {
    const spell = this.#newest?.spell;
    return spell && spell.from <= minute && minute < spell.to ? spell : this.rota.at(minute);
  }
}
