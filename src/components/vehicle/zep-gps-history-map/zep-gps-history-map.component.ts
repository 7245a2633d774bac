import { Component, computed, effect, inject, input, linkedSignal, output, untracked, viewChild } from "@angular/core";

import { MapLineComponent } from "~/components/map/map-line.component";
import { MapMarkersComponent } from "~/components/map/map-markers.component";
import type { MapEntry } from "~/components/map/map-types";
import { MapViewComponent } from "~/components/map/map-view.component";
import type { Clustering } from "~/components/map/scene/marker-group";
import { WaitingDialComponent } from "~/components/notices/waiting-dial.component";
import { type MapPoint, type PlacedPoint, placedPoints } from "~/components/vehicle/map-point";
import { PointWindowComponent } from "~/components/vehicle/point-window.component";
import { TypePictures } from "~/components/vehicle/vehicle-markers/type-pictures";
import type { Position } from "~/models/position";
import type { Product } from "~/models/system/records";
import { arrowLook, beadLook } from "./arrows";
import { Glide } from "./glide";
import { Playback } from "./playback";

/** The way that a product took: a line, an arrow for each position, and the product itself, which can go the way again. */
@Component({
  selector: "app-zep-gps-history-map",
  imports: [MapLineComponent, MapMarkersComponent, MapViewComponent, PointWindowComponent, WaitingDialComponent],
  template: `
    @if (isLoading()) {
      <zep-waiting-dial />
    } @else {
      <zep-map-view [mapType]="maps()?.[0]?.mapType ?? 'road'" [begin]="surroundings()" [zoom]="zoom() ?? 5">
        @if (drawLines()) {
          <zep-map-line [path]="track()" />
        }
        @if (isPoint()) {
          <zep-map-markers
            [markers]="between()"
            [look]="arrow()"
            [clustering]="clustering"
            [groupLook]="bead"
            (press)="opened.set({ placed: $event })"
          />
          <!-- However many places stand close together, the way has a beginning and an end. -->
          <zep-map-markers [rank]="11" [markers]="ends()" [look]="arrow()" (press)="opened.set({ placed: $event })" />
          @for (window of opened() ? [opened()!] : []; track window) {
            <zep-point-window [placed]="window.placed" [above]="8" (closed)="opened.set(undefined)" />
          }
        }
        @if (product()) {
          <zep-map-markers [rank]="100" [markers]="here()" [look]="productLook()" />
        }
      </zep-map-view>
    }
  `,
  styles: `
    :host {
      display: grid;
      height: 100%;
      background: var(--zep-map-land);
    }
  `,
})
export class ZepGpsHistoryMapComponent {
  /** The positions in the order of their times. */
  readonly data = input<readonly MapPoint[]>();
  readonly isLoading = input<boolean>();
  /** The first entry says what lies under the map. */
  readonly maps = input<readonly MapEntry[]>();
  readonly zoom = input<number>();
  readonly drawLines = input<boolean>();
  readonly isPoint = input<boolean>();
  readonly product = input<Product>();
  /** Whether the product is on its way. */
  readonly timerStatusChange = output<boolean>();

  readonly #pictures = inject(TypePictures);
  protected readonly clustering: Clustering = { smallest: 10, reach: 28 };

  protected readonly track = computed(() => placedPoints(this.data()));
  protected readonly between = computed(() => this.track().slice(1, -1));
  protected readonly ends = computed(() => [...new Set([...this.track().slice(0, 1), ...this.track().slice(-1)])]);
  protected readonly arrow = computed(() => arrowLook(this.track().length));
  protected readonly bead = beadLook;
  /** A new window each time, as the map makes room for it when it opens. */
  protected readonly opened = linkedSignal<readonly PlacedPoint[], { placed: PlacedPoint } | undefined>({
    source: this.track,
    computation: () => undefined,
  });

  protected readonly view = viewChild(MapViewComponent);
  /** Where the product is now. */
  readonly #current = linkedSignal<readonly PlacedPoint[], Position | undefined>({
    source: this.track,
    computation: ([start], previous) => start ?? previous?.value,
  });
  /** Where it shows on its way there. */
  protected readonly shown = new Glide();
  protected readonly here = computed(() => [this.shown.position()].filter((position) => !!position));
  protected readonly productLook = computed(() => {
    this.#pictures.arrivals();
    const type = this.product()?.ProductType ?? {};
    return () => ({ picture: this.#pictures.get(type, "chosen"), hold: 2 });
  });
  /** The map begins with the product in its middle and the whole way in view. */
  protected readonly surroundings = computed(() => around(this.#current(), this.track()));

  readonly #playback = new Playback(
    () => this.track().length,
    (place) => this.#current.set(this.track()[place]),
    (isRunning) => this.timerStatusChange.emit(isRunning),
  );

  constructor() {
    let track: readonly PlacedPoint[];
    effect(() => {
      const current = this.#current();
      if (!current) return;
      const isSameTrack = track === this.track();
      track = this.track();
      untracked(() => {
        if (!isSameTrack) return this.shown.jumpTo(current);
        this.shown.moveTo(current);
        this.view()?.panTo(current);
      });
    });
  }

  startTimer(): void {
    this.#playback.start();
  }

  pauseTimer(): void {
    this.#playback.pause();
  }

  resetTimer(): void {
    this.#playback.reset();
  }
}

/** Two corners, with a place in the middle between them, that hold all the others. */
function around(center: Position | undefined, others: readonly Position[]): readonly Position[] {
  if (!center) return [];
  let [height, width] = [0, 0];
  for (const { Latitude, Longitude } of others) {
    height = Math.max(height, Math.abs(Latitude - center.Latitude));
    width = Math.max(width, Math.abs(Longitude - center.Longitude));
  }
  return [-1, 1].map((side) => ({
    Latitude: center.Latitude + side * height,
    Longitude: center.Longitude + side * width,
  }));
}
