import { toPoint } from "~/components/map/projection";
import type { Position } from "~/models/position";
import { gather, type Groups } from "./clusters";
import type { Area, Thing, ThingGroup } from "./thing";

/** How one marker looks. */
export type MarkerLook = Pick<Thing, "picture" | "name" | "spots" | "isNamed" | "hold">;

/** How several markers look as one: told by their number, and by how many of them are in each state. */
export type GroupLook = (count: number, states: ReadonlyMap<number, number>) => Pick<Thing, "picture" | "figure">;

/** How markers that stand close together show as one. */
export interface Clustering {
  /** How many it takes at least. */
  readonly smallest: number;
  /** How far from the first of them the others stand at most, in pixels to each side. */
  readonly reach: number;
  /** Markers that share a place stand side by side, with so many pixels for each at the closest scale. */
  readonly room?: number;
}

/** Markers closer than this many pixels at the closest scale can't be told apart at any. */
const SAME_PLACE = 16;
/** The number of several markers moves aside for any single one. */
const GATHERED = -100;

/** Markers of one kind, gathered into groups where they stand close together. */
export class MarkerGroup<T extends Position> implements ThingGroup {
  /** The scale from which on nothing is gathered any more. */
  closest = 0;
  clustering?: Clustering;
  chosen?: T;
  look: (marker: T) => MarkerLook = () => ({});
  press: (marker: T) => void = () => undefined;
  pressGroup: (members: readonly T[]) => void = () => undefined;

  #markers: readonly T[] = [];
  #xs = new Float64Array();
  #ys = new Float64Array();
  /** Groups by scale: whoever zooms out and in again finds them ready, and their looks. */
  readonly #groups = new Map<number, Groups>();
  #lookOfGroup: GroupLook = () => ({});
  #looks = new WeakMap<readonly number[], ReturnType<GroupLook>>();
  #stateOf?: (marker: T) => number;
  /** Of each marker: to ask for them again at each scale would stop a map of tens of thousands. */
  #states?: Int8Array;

  rank = 10;

  setGroupLook(look: GroupLook, stateOf?: (marker: T) => number): void {
    this.#lookOfGroup = look;
    this.#looks = new WeakMap();
    if (stateOf !== this.#stateOf) this.#states = undefined;
    this.#stateOf = stateOf;
  }

  set(markers: readonly T[], clustering?: Clustering): void {
    this.clustering = clustering;
    this.#groups.clear();
    if (markers === this.#markers) return;
    this.#markers = markers;
    this.#states = undefined;
    this.#xs = new Float64Array(markers.length);
    this.#ys = new Float64Array(markers.length);
    markers.forEach((marker, index) => ([this.#xs[index], this.#ys[index]] = toPoint(marker)));
    if (clustering?.room) this.#part(clustering.room * this.closest);
  }

  thingsIn([left, bottom, right, top]: Area, resolution: number): readonly Thing[] {
    const things: Thing[] = [];
    const chosen = this.chosen ? this.#markers.indexOf(this.chosen) : -1;
    for (const group of this.#groupsAt(resolution)) {
      const [first] = group;
      const [x, y] = this.#pointOf(first);
      if (x < left || x > right || y < bottom || y > top) continue;
      if (group.length > 1) things.push(this.#groupThing(x, y, group));
      else if (first !== chosen) things.push(this.#thing(x, y, this.#markers[first]));
    }
    // Whatever stands further down stands in front.
    things.sort((one, other) => other.y - one.y);
    if (chosen >= 0) things.push({ ...this.#thing(...this.#pointOf(chosen), this.#markers[chosen]), isChosen: true });
    return things;
  }

  #pointOf(index: number): [x: number, y: number] {
    return [this.#xs[index], this.#ys[index]];
  }

  /** Sets markers that share a place a few metres apart, or the last of them would hide the others at every scale. */
  #part(room: number): void {
    for (const group of gather(this.#xs, this.#ys, SAME_PLACE * this.closest, 2)) {
      if (group.length < 2) continue;
      const [x, y] = this.#pointOf(group[0]);
      const columns = Math.ceil(Math.sqrt(group.length));
      const rows = Math.ceil(group.length / columns);
      group.forEach((index, place) => {
        this.#xs[index] = x + ((place % columns) - (columns - 1) / 2) * room;
        this.#ys[index] = y - (Math.floor(place / columns) - (rows - 1) / 2) * room;
      });
    }
  }

  #thing(x: number, y: number, marker: T): Thing {
    const look = this.look(marker);
    return { x, y, hold: this.#hold(look), ...look, source: marker, press: () => this.press(marker) };
  }

  #groupThing(x: number, y: number, group: readonly number[]): Thing {
    let look = this.#looks.get(group);
    if (!look) this.#looks.set(group, (look = this.#lookOfGroup(group.length, this.#statesOf(group))));
    const press = () => this.pressGroup(group.map((index) => this.#markers[index]));
    return { x, y, ...look, hold: this.#hold(look, GATHERED), press };
  }

  #statesOf(group: readonly number[]): ReadonlyMap<number, number> {
    const counts = new Map<number, number>();
    if (!this.#stateOf) return counts;
    this.#states ??= Int8Array.from(this.#markers, this.#stateOf);
    for (const index of group) counts.set(this.#states[index], (counts.get(this.#states[index]) ?? 0) + 1);
    return counts;
  }

  /** Only markers that can share a place make room for each other. */
  #hold({ picture }: Pick<Thing, "picture">, more = 0): number | undefined {
    return this.clustering?.room && picture ? this.rank + more : undefined;
  }

  #groupsAt(resolution: number): Groups {
    const { smallest, reach } = this.clustering ?? { smallest: 1, reach: 0 };
    const isApart = !this.clustering || resolution <= this.closest * 1.01;
    const key = isApart ? 0 : resolution;
    let groups = this.#groups.get(key);
    if (!groups) {
      groups = isApart
        ? Array.from(this.#xs, (_, index) => [index])
        : gather(this.#xs, this.#ys, reach * resolution, smallest);
      if (this.#groups.size > 20) this.#groups.clear();
      this.#groups.set(key, groups);
    }
    return groups;
  }
}
