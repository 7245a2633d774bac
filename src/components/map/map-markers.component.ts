import { Component, DestroyRef, effect, inject, input, output } from "@angular/core";

import type { Position } from "~/models/position";
import { CLOSEST, MapViewComponent } from "./map-view.component";
import { toPosition } from "./projection";
import { type Clustering, type GroupLook, MarkerGroup, type MarkerLook } from "./scene/marker-group";
import { groupLook } from "./scene/group-look";

/** Markers of one kind. A press on several that show as one zooms to them. */
@Component({ selector: "zep-map-markers", template: "" })
export class MapMarkersComponent<T extends Position> {
  readonly markers = input.required<readonly T[]>();
  /** How a marker looks. A new function draws them all anew. */
  readonly look = input.required<(marker: T) => MarkerLook>();
  readonly clustering = input<Clustering>();
  /** The working state of a marker, which the dial of several shares out; none where markers have no state. */
  readonly state = input<(marker: T) => number>();
  /** How several that stand close together look as one, in place of the dial. */
  readonly groupLook = input<GroupLook>(groupLook);
  readonly chosen = input<T>();
  /** Higher ones are drawn above. */
  readonly rank = input(10);
  readonly press = output<T>();

  readonly #view = inject(MapViewComponent);
  readonly #group = new MarkerGroup<T>();

  constructor() {
    const view = this.#view;
    const group = this.#group;
    group.closest = view.closest;
    group.press = (marker) => this.press.emit(marker);
    group.pressGroup = (members) => {
      view.moved.emit();
      view.fit(members, { minZoom: view.getZoom() + 1, maxZoom: CLOSEST });
    };
    view.scene.add(group);
    inject(DestroyRef).onDestroy(() => view.scene.remove(group));
    effect(() => {
      group.set(this.markers(), this.clustering());
      view.scene.change();
    });
    effect(() => {
      group.rank = this.rank();
      group.look = this.look();
      group.setGroupLook(this.groupLook(), this.state());
      group.chosen = this.chosen();
      view.scene.change();
    });
  }

  /** Where a marker is drawn: beside its place when others share that. */
  placeOf(marker: T): Position {
    this.#view.layout();
    const point = this.#view.scene.pointOf(marker);
    return point ? toPosition([...point]) : marker;
  }
}
