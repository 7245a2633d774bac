import { Service, signal } from "@angular/core";

import { toldAt } from "~/models/state-now";
import type { GpsListRow } from "~/models/system/records";

/**
 * When units spoke last. The rows of a map are read now and then; what a drawer reads of one vehicle meanwhile may be
 * newer, and whoever looks at both must not see two answers.
 */
@Service()
export class LastMessages {
  readonly #heard = signal<ReadonlyMap<number, number>>(new Map());

  /** A product's values tell that its unit spoke at that time. */
  hear(productId: number, at: number): void {
    this.#heard.update((times) => new Map(times).set(productId, at));
  }

  /** Nothing where a unit never said anything. */
  of(row: GpsListRow): number | undefined {
    const times = [toldAt(row), this.#heard().get(row.ProductId)].filter((time) => time !== undefined);
    return times.length ? Math.max(...times) : undefined;
  }
}
