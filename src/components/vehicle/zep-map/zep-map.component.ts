import { Component, computed, inject, input, linkedSignal, output, signal, viewChild } from "@angular/core";
import { MatButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";

import { isSameOutline } from "~/components/geofences/geofence-corners";
import { crossesItself, distanceBetween } from "~/components/map/geometry";
import { MapLineComponent } from "~/components/map/map-line.component";
import { MapMarkersComponent } from "~/components/map/map-markers.component";
import { MapPolygonComponent } from "~/components/map/map-polygon.component";
import type { MapEntry } from "~/components/map/map-types";
import { MapViewComponent } from "~/components/map/map-view.component";
import { MapWindowComponent } from "~/components/map/map-window.component";
import type { Clustering, MarkerLook } from "~/components/map/scene/marker-group";
import { WaitingDialComponent } from "~/components/notices/waiting-dial.component";
import { type MapPoint, type PlacedPoint, placedPoints } from "~/components/vehicle/map-point";
import { PointWindowComponent } from "~/components/vehicle/point-window.component";
import { TypePictures } from "~/components/vehicle/vehicle-markers/type-pictures";
import type { Position } from "~/models/position";
import { isReadable } from "~/models/readable-color";
import { InformationService } from "~/providers/platform/information.service";
import { Texts } from "~/providers/texts/texts";
import { numberedDot } from "./dots";
import { cleanedTrack } from "./track-cleaning";

/** What a screen's record has to do with places: its points, a track, and an area whose corners can be moved. */
@Component({
  selector: "zep-info-map",
  imports: [
    MapLineComponent,
    MapMarkersComponent,
    MapPolygonComponent,
    MapViewComponent,
    MapWindowComponent,
    MatButton,
    MatIcon,
    PointWindowComponent,
    WaitingDialComponent,
  ],
  templateUrl: "./zep-map.component.html",
  styles: `
    @use "theme/widths";

    :host {
      display: block;
      position: relative;
      height: 100%;
    }

    zep-map-view {
      height: 100%;
    }

    // Beside the button that changes what lies under the map.
    .edit {
      position: absolute;
      top: 14px;
      right: 58px;
      z-index: 1;
    }

    @include widths.phone {
      .edit {
        top: 12px;
        right: 70px;
      }
    }
  `,
})
export class ZepMapComponent {
  /** The points that get markers. */
  readonly data = input<readonly MapPoint[]>([]);
  /** A track, drawn as a line alone. */
  readonly dataLine = input<readonly MapPoint[]>([]);
  /** Leaves out points that tell nothing of the way. */
  readonly isOptimized = input(true);
  readonly isPoint = input(true);
  /** The points have names and symbols of their own, in place of numbers and dots. */
  readonly isLabelName = input(false);
  /** The corners of an area in their order. */
  readonly geofenceLines = input<readonly Position[]>([]);
  readonly isPolygonEditable = input(true);
  /** Moved corners can be sent back to the screen. */
  readonly isPolygonUpdateable = input(false);
  /** How large the area is, in decares. */
  readonly calculatedPolygonArea = input<number>();
  readonly zoom = input<number>();
  /** The first entry says what lies under the map. */
  readonly maps = input<readonly MapEntry[]>();
  readonly isLoading = input<boolean>();
  /** The rings of the area as they are now; the first one is its outline. */
  readonly polygonChanged = output<Position[][]>();

  protected readonly texts = inject(Texts);
  readonly #notices = inject(InformationService);
  readonly #pictures = inject(TypePictures);
  protected readonly clustering: Clustering = { smallest: 10, reach: 40 };

  protected readonly points = computed(() =>
    this.#prepared(this.data()).map((placed, place): PlacedPoint => ({ ...placed, place })),
  );
  protected readonly line = computed(() => this.#prepared(this.dataLine()));
  protected readonly vertices = computed(() => {
    // Whatever changes of the data, the area stands again as the screen has it.
    this.points();
    this.line();
    return this.geofenceLines().filter(({ Latitude, Longitude }) => Latitude && Longitude);
  });
  /** Whatever left an area is seen with it. */
  protected readonly begin = computed(() => [...this.vertices(), ...this.line()]);
  /** Whatever comes back for corners that were sent, theirs or those that are stored, the map stays as the user left it. */
  #hasSent = false;
  protected readonly center = computed<Position | undefined>(
    () => this.vertices()[0] ?? this.points()[0] ?? this.line()[0],
    { equal: (last, next) => this.#hasSent || isSamePlace(last, next) },
  );

  protected readonly look = computed((): ((placed: PlacedPoint) => MarkerLook) => {
    const { length } = this.points();
    if (!this.isLabelName()) return ({ place }) => ({ picture: numberedDot(place, length) });
    this.#pictures.arrivals();
    return ({ point: { label, iconUrl } }) => {
      const name = typeof label === "string" ? { text: label } : label;
      return {
        picture: this.#pictures.get(iconUrl ?? {}),
        name: name && { ...name, color: isReadable(name.color ?? "") ? name.color : undefined },
      };
    };
  });
  /** Each point has a window of its own. */
  protected readonly opened = linkedSignal<readonly PlacedPoint[], readonly PlacedPoint[]>({
    source: this.points,
    computation: () => [],
  });

  protected readonly polygon = viewChild(MapPolygonComponent);
  /** Until the screen has other corners: those that couldn't be stored can be sent again. */
  protected readonly isPolygonChanged = linkedSignal({ source: this.vertices, computation: () => false });
  protected readonly isAreaOpen = signal(true);
  /** A window can find room only on a map that stands. */
  protected readonly readyMap = signal<MapViewComponent | undefined>(undefined);
  protected readonly areaCenter = computed(() => {
    const middle = (values: number[]) => (Math.min(...values) + Math.max(...values)) / 2;
    return {
      Latitude: middle(this.vertices().map(({ Latitude }) => Latitude)),
      Longitude: middle(this.vertices().map(({ Longitude }) => Longitude)),
    };
  });
  protected readonly areaText = computed(
    () => `${this.calculatedPolygonArea()?.toFixed(2)} ${this.texts.get("LCOD_LBL_DECARE")}`,
  );

  /** Corners stand elsewhere than the screen has them. */
  hasMovedCorners(): boolean {
    const outline = this.isPolygonChanged() && this.polygon()?.currentPath();
    return !!outline && !isSameOutline(outline, this.vertices());
  }

  protected open(placed: PlacedPoint): void {
    this.opened.update((opened) => (opened.includes(placed) ? opened : [...opened, placed]));
  }

  protected close(placed: PlacedPoint): void {
    this.opened.update((opened) => opened.filter((other) => other !== placed));
  }

  protected sendPolygon(): void {
    const outline = this.polygon()?.currentPath();
    if (!outline) return;
    if (crossesItself(outline)) return this.#notices.showSnackBar("warning", this.texts.own("outlineCrosses"));
    this.#hasSent = true;
    this.polygonChanged.emit([outline]);
  }

  #prepared(points: readonly MapPoint[]): readonly PlacedPoint[] {
    const placed = placedPoints(points);
    return this.isOptimized() ? cleanedTrack(placed) : placed;
  }
}

/** To the metre: the map and the back ends round what they are given. */
function isSamePlace(one?: Position, other?: Position): boolean {
  return !!one && !!other && distanceBetween(one, other) < 1;
}
