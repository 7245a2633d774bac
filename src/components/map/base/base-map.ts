import { computed, inject, signal, untracked } from "@angular/core";
import type Collection from "ol/Collection.js";
import type DataTile from "ol/DataTile.js";
import type BaseLayer from "ol/layer/Base.js";

import type { MapType } from "~/components/map/map-types";
import type { Scene } from "~/components/map/scene/scene";
import { environment } from "~/environments/environment";
import { Texts } from "~/providers/texts/texts";
import { type Grid, lengthText } from "./grid";
import { Ground } from "./ground";
import { Places } from "./places";
import { tileLayer } from "./tiles";

/**
 * What lies under everything: the built-in map, and above it the tiles of the chosen type where the settings name some. As
 * long as not a single tile can be had, the built-in map is as complete as without them.
 */
export class BaseMap {
  readonly #type = signal<MapType>("road");
  readonly #hasTiles = signal(false);
  readonly #grid = signal<Grid | undefined>(undefined);
  readonly #ground = new Ground(
    (grid) => this.#grid.set(grid),
    (frame) => this.scene.isDue(frame),
  );
  readonly #places = new Places(inject(Texts).currentLanguage);
  #tiles?: ReturnType<typeof tileLayer>;
  /** Tiles for which nobody has answered. They would stay holes when the line is back. */
  readonly #lost = new Set<DataTile>();
  readonly #retry = () => {
    const lost = [...this.#lost];
    this.#lost.clear();
    for (const tile of lost) tile.load();
  };

  readonly attribution = computed(() =>
    this.#hasTiles() ? (environment.tiles[this.#type()]?.attribution ?? "") : "© Natural Earth",
  );
  /** The zoom at which the map tells best where a single place is: with streets, or else with the towns around it. */
  readonly closest = computed(() => (this.#hasTiles() ? 16 : 10));
  /** Where the client moves the map by itself, it shows something at least: closer in, the built-in map is bare. */
  readonly limit = computed(() => (this.#hasTiles() ? Infinity : this.closest()));
  /** The length of a cell of the grid, where the map has one. */
  readonly scale = computed(() => {
    const grid = this.#grid();
    return grid && { width: grid.width, text: lengthText(grid.step) };
  });

  constructor(
    private readonly layers: Collection<BaseLayer>,
    private readonly scene: Scene,
  ) {
    layers.push(this.#ground.layer);
    scene.add(this.#places);
  }

  setType(type: MapType): void {
    this.end();
    this.#type.set(type);
    this.#tiles = tileLayer(type);
    this.#cover(Boolean(this.#tiles));
    if (!this.#tiles) return;
    const source = this.#tiles.getSource()!;
    let isServed = false;
    source.on("tileloaderror", ({ tile }) => {
      if ((tile as DataTile).getError() instanceof TypeError) this.#lost.add(tile as DataTile);
      // A single one may be missing, as at the edge of what photographs show.
      if (!isServed) this.#cover(false);
    });
    source.on("tileloadend", () => {
      isServed = true;
      this.#cover(true);
    });
    addEventListener("online", this.#retry);
    this.layers.insertAt(1, this.#tiles);
  }

  /** Stops reading tiles. */
  end(): void {
    if (!this.#tiles) return;
    removeEventListener("online", this.#retry);
    this.#lost.clear();
    this.layers.remove(this.#tiles);
    this.#tiles.dispose();
  }

  /** With tiles above it the built-in map keeps to the land: they have names of their own. */
  #cover(hasTiles: boolean): void {
    if (hasTiles === untracked(this.#hasTiles)) return;
    this.#hasTiles.set(hasTiles);
    this.#ground.setGrid(!hasTiles);
    if (hasTiles) this.scene.remove(this.#places);
    else this.scene.add(this.#places);
  }
}
