/*
 * Offers the base maps in a menu and holds the chosen one in a model that the parent can bind both
 * ways. A table gives each type its text key and picture name; the menu lists the entries that
 * remain after a look at the environment's tiles. A click sets the model, and the entry that
 * equals it is marked as checked, which also gives it its colours.
 */
import { Component, inject, model } from "@angular/core";
import { MatIcon } from "@angular/material/icon";
import { MatMenu, MatMenuItem, MatMenuTrigger } from "@angular/material/menu";

import { environment } from "~/environments/environment";
import type { OwnText } from "~/providers/texts/own-texts";
import { Texts } from "~/providers/texts/texts";
import type { MapType } from "./map-types";

/** Each type with its name and its picture. */
const types: readonly (readonly [MapType, OwnText, string])[] = [
  ["road", "roadMap", "googleMap"],
  ["terrain", "terrainMap", "googlePhysical"],
  ["hybrid", "hybridMap", "googleSatellite"],
  ["satellite", "satelliteMap", "googleSatellite2"],
];

/** A button whose menu changes what lies under the map. There is always a road map: the built-in one. */
@Component({
  selector: "zep-map-type-menu",
  imports: [MatIcon, MatMenu, MatMenuItem, MatMenuTrigger],
  template: `
    <button type="button" [attr.aria-label]="texts.own('mapType')" [matMenuTriggerFor]="menu">
      <mat-icon svgIcon="map" />
    </button>
    <mat-menu #menu="matMenu">
      @for (type of offered; track type[0]) {
        <button
          mat-menu-item
          type="button"
          role="menuitemradio"
          class="zep-map-type"
          [attr.aria-checked]="type[0] === mapType()"
          (click)="mapType.set(type[0])"
        >
          <img alt="" width="64" height="40" [src]="'assets/images/maps/' + type[2] + '.png'" />
          {{ texts.own(type[1]) }}
        </button>
      }
    </mat-menu>
  `,
  styles: `
    :host {
      display: contents;
    }

    img {
      margin: 4px 12px 0 0;
      border-radius: 2px;
      object-fit: cover;
      vertical-align: middle;
    }

    .zep-map-type[aria-checked="true"] {
      background: var(--mat-sys-primary-container);
      color: var(--mat-sys-primary);
    }
  `,
})
export class MapTypeMenuComponent {
  /**
   * When a parent sets a type that isn't offered, no entry is checked.
   */
  readonly mapType = model<MapType>("road");
  protected readonly texts = inject(Texts);
  /**
   * Filtered once, when the component is created, in the table's order: with tiles for hybrid
   * alone, the menu holds road and hybrid. Road needs no tiles of its own to be listed.
   */
  protected readonly offered = types.filter(([type]) => type === "road" || environment.tiles[type]);
}
