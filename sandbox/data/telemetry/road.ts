/*
 * Models a road as a chain of points roughly 1.5 km apart, each marked with its distance from the
 * start. The constructor winds between neighbouring corners and then adds up the marks. Both
 * lookups rely on these: one turns a kilometre into a place and heading, the other a place into a
 * kilometre.
 */
import { between, chance } from "./chance.ts";

export interface Point {
  longitude: number;
  latitude: number;
}

export interface Spot extends Point {
  /** Heading in degrees from north. */
  course: number;
}

const KM_PER_DEGREE = 111.2;

/** East and north from one point to another, in kilometres. */
export function stepsTo(from: Point, to: Point): { east: number; north: number; km: number } {
  // A degree of longitude shrinks away from the equator: at latitude 40 it is 111.2 * 0.766, about
  // 85 km.
  const east = (to.longitude - from.longitude) * KM_PER_DEGREE * Math.cos((from.latitude * Math.PI) / 180);
  const north = (to.latitude - from.latitude) * KM_PER_DEGREE;
  return { east, north, km: Math.hypot(east, north) };
}

/** The point that lies so many kilometres east and north of another. */
export function moved({ longitude, latitude }: Point, east: number, north: number): Point {
  return {
    longitude: longitude + east / (KM_PER_DEGREE * Math.cos((latitude * Math.PI) / 180)),
    latitude: latitude + north / KM_PER_DEGREE,
  };
}

const STEP_KM = 1.5;

/** A road through the given points, winding a little between them. */
export class Road {
  readonly km: number;
  readonly #points: Point[];
  /** Kilometres from the start to each point. */
  readonly #marks: number[] = [0];

  /**
   * Needs at least two corners, because `at` reads a point and the one after it.
   */
  constructor(corners: readonly Point[], seed: number) {
    this.#points = [corners[0]];
    for (let index = 1; index < corners.length; index++) this.#wind(corners[index - 1], corners[index], seed + index);
    for (let index = 1; index < this.#points.length; index++)
      this.#marks.push(this.#marks[index - 1] + stepsTo(this.#points[index - 1], this.#points[index]).km);
    this.km = this.#marks[this.#marks.length - 1];
  }

  /** The place on the road that lies nearest to a point, to within a step. */
  nearestTo(point: Point): { km: number; distance: number } {
    let nearest = { km: 0, distance: Infinity };
    for (const [index, mark] of this.#points.entries()) {
      const distance = stepsTo(point, mark).km;
      if (distance < nearest.distance) nearest = { km: this.#marks[index], distance };
    }
    return nearest;
  }

  at(km: number): Spot {
    let low = 0;
    // Ends one before the last mark so that point low + 1 exists. The middle is rounded up, or low
    // = 0 and high = 1 could loop forever.
    let high = this.#marks.length - 2;
    while (low < high) {
      const middle = (low + high + 1) >> 1;
      if (this.#marks[middle] <= km) low = middle;
      else high = middle - 1;
    }
    const from = this.#points[low];
    const to = this.#points[low + 1];
    const length = this.#marks[low + 1] - this.#marks[low];
    // Kilometres before the start or past the end stay at that end, and two points in one place
    // give 0 instead of dividing by zero.
    const share = length ? Math.min(1, Math.max(0, (km - this.#marks[low]) / length)) : 0;
    const { east, north } = stepsTo(from, to);
    return {
      longitude: between(from.longitude, to.longitude, share),
      latitude: between(from.latitude, to.latitude, share),
      course: (Math.atan2(east, north) * 180) / Math.PI,
    };
  }

  #wind(from: Point, to: Point, seed: number): void {
    const { east, north, km } = stepsTo(from, to);
    // At least one step, so that `to` is added even when it lies very close to `from`.
    const steps = Math.max(1, Math.round(km / STEP_KM));
    const bends = [1, 2, 3, 5, 8].map((waves, index) => ({
      waves,
      reach: ((chance(seed, index) - 0.5) * 0.09) / Math.sqrt(waves),
    }));
    for (let step = 1; step <= steps; step++) {
      const share = step / steps;
      // Each sine is back at zero when share is 1, so the last step lands on `to` and the next leg
      // joins without a gap.
      const aside = bends.reduce((sum, { waves, reach }) => sum + reach * Math.sin(Math.PI * waves * share), 0);
      this.#points.push(moved(from, east * share - north * aside, north * share + east * aside));
    }
  }
}
