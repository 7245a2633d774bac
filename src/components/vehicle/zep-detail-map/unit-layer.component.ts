/*
 * Reads the units of one type and puts those with a place on the map as markers, with a window for
 * the one that is pressed. A change of type closes the window and starts a new read; the list then
 * passes through `isShown` to the markers. `opened` ties marker and window together: a press sets
 * it, closing clears it, and the look of the markers follows it. Pictures come from the store that
 * vehicles use too, so symbols that arrive late cause a new drawing here as well.
 */
import { Component, computed, effect, inject, input, model } from "@angular/core";

import { MapMarkersComponent } from "~/components/map/map-markers.component";
import { MapWindowComponent } from "~/components/map/map-window.component";
import type { Spot } from "~/components/map/scene/thing";
import type { MapHost } from "~/components/vehicle/map-host";
import { vehicleClustering } from "~/components/vehicle/vehicle-markers/vehicle-look";
import { VehiclePictures } from "~/components/vehicle/vehicle-markers/vehicle-pictures";
import { ZepUnitMapPopupComponent } from "~/components/vehicle/zep-unit-map-popup.component";
import type { Position } from "~/models/position";
import { QueryBuilder } from "~/models/query/query-builder";
import { isReadable } from "~/models/readable-color";
import type { Unit, UnitType } from "~/models/system/records";
import { UnitService } from "~/providers/entities/unit.service";
import { Reading } from "~/providers/rest/reading";

/**
 * A unit that has passed `isShown`, so its coordinates can be used without another check.
 */
export type LocatedUnit = Unit & Position;

/** Vehicles stand around a unit, so its name looks for room on each side: below it, beside it and above it. */
const NAME_SPOTS: readonly Spot[] = [
  [0, 3],
  [22, -30, 1],
  [-22, -30, -1],
  [0, -61],
];

/** A unit's first type alone decides how and whether it shows. */
function isShown(unit: Unit): unit is LocatedUnit {
  // A coordinate of 0 counts as missing, just like null. A unit without types, or whose first type
  // doesn't have `MapView` set to true, is left out.
  return Boolean(unit.Latitude && unit.Longitude && unit.UnitToUnitType?.[0]?.UnitType?.MapView === true);
}

/** The units of one type, each with a window that tells how to reach it. */
@Component({
  selector: "unit-layer",
  imports: [MapMarkersComponent, MapWindowComponent, ZepUnitMapPopupComponent],
  template: `
    <zep-map-markers
      [rank]="12"
      [markers]="shown()"
      [look]="look()"
      [clustering]="clustering()"
      [chosen]="opened()"
      (press)="opened.set($event)"
    />
    @if (opened(); as unit) {
      <zep-map-window [at]="unit" [name]="unit.ShortName" (closed)="opened.set(undefined)">
        <app-zep-unit-map-popup [mapPage]="mapPage()" [unitId]="unit.Id" [unit]="unit" />
      </zep-map-window>
    }
  `,
})
export class UnitLayerComponent {
  readonly mapPage = input.required<MapHost>();
  readonly unitType = input.required<UnitType>();
  /** The unit whose window is open. */
  readonly opened = model<LocatedUnit>();

  readonly #units = inject(UnitService);
  readonly #pictures = inject(VehiclePictures);
  protected readonly clustering = vehicleClustering();
  protected readonly unitList = new Reading<Unit[]>();
  /**
   * Empty until the first answer is there. The type guard makes the result a list of
   * `LocatedUnit`, which markers and window need.
   */
  protected readonly shown = computed(() => (this.unitList.value() ?? []).filter(isShown));
  /**
   * Gives a new function whenever a symbol arrives or another unit is opened, and that tells the
   * markers to draw anew. Both signals are therefore read out here and not only inside the
   * returned function.
   */
  protected readonly look = computed(() => {
    this.#pictures.arrivals();
    const opened = this.opened();
    return (unit: LocatedUnit) => {
      const type = unit.UnitToUnitType?.[0]?.UnitType;
      // An empty colour code falls back to the grey as a missing one does. A colour that isn't
      // readable is then left out altogether, so the name gets none of its own.
      const color = type?.IconColorCode || "#898b99";
      // The opened unit is recognised by identity, not by id: `opened` must hold the very object
      // from the list. The press on a marker hands over just that.
      return {
        picture: this.#pictures.get(type?.Icon?.ImagePath, null, unit === opened ? "chosen" : "plain"),
        name: { text: unit.ShortName, color: isReadable(color) ? color : undefined, isPlate: unit === opened },
        spots: NAME_SPOTS,
      };
    };
  });

  constructor() {
    // Runs at the start and whenever the input gets another object, even one with the same id. The
    // opened unit is cleared before the read begins, or its window would stand over the units of
    // another type; as `opened` is a model, the parent learns of it too.
    effect(() => {
      const { Id } = this.unitType();
      this.opened.set(undefined);
      void this.unitList.start(() => this.#units.find(this.#query(Id)));
    });
  }

  /**
   * Finds units that have the type anywhere among theirs, whereas `isShown` and `look` go by the
   * first one. A unit with the types 4 and 7, in that order, is thus found for 7 as well, but it
   * shows with the symbol and colour of 4. The icon is requested along with the types because
   * `look` takes the picture's name from it.
   */
  #query(unitTypeId: number): QueryBuilder {
    return new QueryBuilder()
      .setFilter(`UnitToUnitType/any(c: c/UnitTypeId eq ${unitTypeId})`)
      .setExpand(`City($expand=Country), ${this.#units.expandTypes("Icon")}`);
  }
}
