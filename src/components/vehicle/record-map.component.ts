/*
 * Shows on a map where a unit was when a certain event took place. The id from the address goes to
 * the given find function, and the record it returns supplies the unit and the time for a query of
 * the last position by then. The resource holds that position together with its info, and the
 * template chooses between failure, message and map from its state.
 */
import { Component, computed, inject, input, resource } from "@angular/core";

import { FailureComponent } from "~/components/notices/failure.component";
import { MessageComponent } from "~/components/notices/message.component";
import type { PointInfo } from "~/components/vehicle/map-point";
import { ZepMapComponent } from "~/components/vehicle/zep-map/zep-map.component";
import { deviceTime } from "~/models/device-time";
import type { GpsHistory } from "~/models/history/records";
import { QueryBuilder } from "~/models/query/query-builder";
import { GpsHistoryService } from "~/providers/entities/gps-history.service";
import { idInAddress } from "~/providers/platform/id-in-address";
import { readValue } from "~/providers/rest/read-value";
import { Texts } from "~/providers/texts/texts";

/** Something that happened to a product, and what the map tells of it. */
export interface PlacedRecord {
  /**
   * Null leads to no query and ends in the message that no location was found.
   */
  DeviceId: number | null;
  /** When, as its unit stamped it. */
  time: string;
  /**
   * Called once a position was found, never without one.
   */
  info: (position: GpsHistory) => PointInfo;
}

/** Where a unit was when what the page's address names happened: at its last position by then. */
@Component({
  selector: "zep-record-map",
  imports: [FailureComponent, MessageComponent, ZepMapComponent],
  template: `
    @if (position.error(); as error) {
      <zep-failure [title]="texts.own('positionsFailed')" [error]="error" (retry)="position.reload()" />
    } @else if (falseLocation()) {
      <zep-message icon="warning" [title]="texts.get('LCOD_LBL_NO_LOC_FOUND')" />
    } @else {
      <zep-info-map [isLoading]="position.isLoading()" [zoom]="15" [data]="mapData()" />
    }
  `,
  styles: `
    :host {
      display: grid;
      height: 100%;
      background: var(--mat-sys-surface-container-low);
    }
  `,
})
export class RecordMapComponent {
  readonly find = input.required<(id: number) => Promise<PlacedRecord | undefined>>();

  protected readonly texts = inject(Texts);
  readonly #positions = inject(GpsHistoryService);
  readonly #id = idInAddress();

  /**
   * Undefined parameters keep the loader from running, so an address without an id ends in the
   * message too. A new find function starts the loading again.
   */
  protected readonly position = resource({
    // An address that names none gets no answer.
    params: () => (this.#id === undefined ? undefined : { id: this.#id, find: this.find() }),
    loader: async ({ params: { id, find } }) => {
      const record = await find(id);
      const position = record && (await this.#lastPosition(record));
      // A missing record or position passes through as undefined; otherwise a copy of the position
      // gets the info added.
      return position && { ...position, info: record.info(position) };
    },
  });
  /** The unit had no position, or there is no such record. */
  protected readonly falseLocation = computed(() => {
    // The error is looked at first, because the value of a failed resource throws when read. While
    // loading, the map stays and shows its own progress.
    if (this.position.isLoading() || this.position.error()) return false;
    const position = this.position.value();
    // Only both at 0 count as no position; a place on the equator has one 0 and is shown.
    return !position || (position.Latitude === 0 && position.Longitude === 0);
  });
  protected readonly mapData = computed(() => {
    const position = readValue(this.position);
    return position ? [{ x: position.Latitude, y: position.Longitude, info: position.info }] : [];
  });

  /**
   * Newest first and cut to one: with positions at 8:00, 8:10 and 8:20, an event at 8:15 gets that
   * of 8:10. No match gives undefined.
   */
  async #lastPosition({ DeviceId, time }: PlacedRecord): Promise<GpsHistory | undefined> {
    if (DeviceId === null) return undefined;
    const query = new QueryBuilder()
      .setFilter(`DeviceId eq ${DeviceId} and DeviceDateTime le ${deviceTime(time)?.toISOString()}`)
      .setOrder("DeviceDateTime desc")
      .setTop(1)
      .setSkip(0);
    return (await this.#positions.find(query)).at(0);
  }
}
