import type { Name } from "./names";
import type { Picture } from "./picture";

/** An area of the map, in its metres. */
export type Area = readonly [left: number, bottom: number, right: number, top: number];

/** What stands at a place of the map: a picture, a name, or both. */
export interface Thing {
  readonly x: number;
  readonly y: number;
  readonly picture?: Picture;
  /** Clockwise, in degrees, around the picture's foot. */
  readonly turn?: number;
  readonly name?: Name;
  /** Where the name may stand, as pixels from the place to the middle of its upper edge; the first free spot counts. */
  readonly spots?: readonly (readonly [right: number, down: number])[];
  /** Stands in the middle of the picture and belongs to it. */
  readonly figure?: Name;
  /** Stands above everything and keeps its name, whatever lies below. */
  readonly isChosen?: boolean;
  readonly press?: () => void;
}

/** Things that belong together, such as the vehicles, the units or the places of the base map. */
export interface ThingGroup {
  /** Higher ones are drawn above and keep their names. */
  readonly rank: number;
  thingsIn(area: Area, resolution: number): readonly Thing[];
}
