import type { Name } from "./names";
import type { Picture } from "./picture";

/** An area of the map, in its metres. */
export type Area = readonly [left: number, bottom: number, right: number, top: number];

/**
 * Where a name may stand, as pixels from its place to the name's upper edge: to the middle of it, or to its beginning (1) or
 * end (-1).
 */
export type Spot = readonly [right: number, down: number, side?: -1 | 0 | 1];

/** What stands at a place of the map: a picture, a name, or both. */
export interface Thing {
  readonly x: number;
  readonly y: number;
  readonly picture?: Picture;
  readonly name?: Name;
  /** Where the name may stand; the first free spot counts. */
  readonly spots?: readonly Spot[];
  /** The name never gives way: where no spot is free it stands in the first that nothing chosen covers. */
  readonly isNamed?: boolean;
  /** Where there is no room for the name, the picture doesn't show either. */
  readonly isWhole?: boolean;
  /** Stands in the middle of the picture and belongs to it. */
  readonly figure?: Name;
  /** Stands above everything and keeps its name, whatever lies below. */
  readonly isChosen?: boolean;
  readonly press?: () => void;
  /** Never hides another thing that has this, too: the one with the smaller number moves aside. */
  readonly hold?: number;
  /** What it stands for, by which it is found again. */
  readonly source?: object;
}

/** Things that belong together, such as the vehicles, the units or the places of the base map. */
export interface ThingGroup {
  /** Higher ones are drawn above and keep their names. */
  readonly rank: number;
  thingsIn(area: Area, resolution: number): readonly Thing[];
}
