import { Component, inject, signal } from "@angular/core";

import { geofenceCorners } from "~/components/geofences/geofence-corners";
import { areaOf } from "~/components/map/geometry";
import { MapDrawingComponent } from "~/components/map/map-drawing.component";
import { MapPolygonComponent } from "~/components/map/map-polygon.component";
import type { Position } from "~/models/position";
import { wideDialogWidth } from "~/providers/platform/dialog-width";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";

const geofenceDialog = async () =>
  (await import("~/components/geofences/zep-detail-geofence/zep-detail-geofence.component")).ZEPDetailGeofence;

/** As long as it is there, areas can be drawn on the map. Each is offered as a geofence. */
@Component({
  selector: "drawing-layer",
  imports: [MapDrawingComponent, MapPolygonComponent],
  template: `
    <zep-map-drawing (drawn)="complete($event)" />
    @if (polygon(); as corners) {
      <zep-map-polygon [path]="corners" />
    }
  `,
})
export class DrawingLayerComponent {
  readonly #dialogs = inject(LazyDialogs);
  /** What has been drawn, as long as its dialog is open. */
  protected readonly polygon = signal<readonly Position[] | undefined>(undefined);

  constructor() {
    this.#dialogs.prepare(geofenceDialog);
  }

  protected async complete(corners: readonly Position[]): Promise<void> {
    this.polygon.set(corners);
    const data = { polygon: geofenceCorners(corners), area: areaOf(corners) / 1000 };
    await this.#dialogs.open(geofenceDialog, { ...wideDialogWidth(60), data });
    this.polygon.set(undefined);
  }
}
