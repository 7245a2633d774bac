import { inject, Service, signal } from "@angular/core";

import { deviceTime } from "~/models/device-time";
import { QueryBuilder } from "~/models/query/query-builder";
import { toldAt } from "~/models/state-now";
import type { GpsListRow } from "~/models/system/records";
import { GpsListService } from "~/providers/entities/gps-list.service";

/**
 * When units spoke last. A map's rows, a drawer and a dashboard read positions or values, each at a time of its own, and
 * whoever looks at two of them must not get two answers.
 */
@Service()
export class LastMessages {
  readonly #positions = inject(GpsListService);
  readonly #heard = signal<ReadonlyMap<number, number>>(new Map());

  /** Takes in what was read of a product, be it where it is or its values. */
  hear(productId: number, messages: readonly { DeviceDateTime: string | null }[]): void {
    const times = messages.map(({ DeviceDateTime }) => deviceTime(DeviceDateTime)?.getTime() || -Infinity);
    this.#heard.update((known) => {
      const newest = Math.max(known.get(productId) ?? -Infinity, ...times);
      return Number.isFinite(newest) ? new Map(known).set(productId, newest) : known;
    });
  }

  /** Asks where a product was last. Nobody waits for this: until then its values tell when it spoke. */
  async ask(productId: number): Promise<void> {
    const newest = new QueryBuilder().setOrder("DeviceDateTime desc").setTop(1).setSkip(0);
    const positions = this.#positions.setQueryBuilder(newest).fetchByProduct(productId);
    const reply = await positions.catch(() => undefined);
    if (reply) this.hear(productId, reply.dataList);
  }

  /** Nothing where the unit never said anything. */
  at(productId: number): number | undefined {
    return this.#heard().get(productId);
  }

  /** The same for a row of a map, which may know more. */
  of(row: GpsListRow): number | undefined {
    const [told, heard] = [toldAt(row), this.at(row.ProductId)];
    return told === undefined || (heard ?? -Infinity) > told ? heard : told;
  }
}
