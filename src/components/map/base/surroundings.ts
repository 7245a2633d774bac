import type { Area } from "~/components/map/scene/thing";
import { LandPainter } from "./land-painter";
import type { Pieces } from "./pieces";
import { placeAt, type Sight } from "./sight";

/** How much coarser they are than the map, and how many windows wide. */
const [COARSER, WIDTH] = [16, 10];

/** The bare land far around the window. It fills the edges while somebody zooms out, until the map is painted there. */
export class Surroundings {
  readonly element = document.createElement("canvas");
  #painted?: Sight;

  constructor() {
    this.element.style.cssText = "position: absolute; left: 0; top: 0; transform-origin: 0 0; will-change: transform";
  }

  /** Paints them anew where the former ones don't reach far enough any more. */
  paint(sight: Sight, pieces: Pieces): void {
    const { center, resolution, size } = sight;
    if (this.#painted && isNear(this.#painted, sight)) return;
    this.#painted = sight;
    const [x, y] = size.map((pixels) => (pixels * resolution * WIDTH) / 2);
    const area: Area = [center[0] - x, center[1] - y, center[0] + x, center[1] + y];
    const painter = new LandPainter(resolution * COARSER, 1);
    painter.sketch(this.element, area, pieces.in(area, Infinity).pieces);
  }

  place(sight: Sight): void {
    if (!this.#painted) return;
    const { center, resolution, size } = this.#painted;
    const corner = [center[0] - (size[0] * resolution * WIDTH) / 2, center[1] + (size[1] * resolution * WIDTH) / 2];
    placeAt(this.element, corner, resolution * COARSER, sight);
  }
}

function isNear(one: Sight, other: Sight): boolean {
  const scale = one.resolution / other.resolution;
  const windows = one.center.map(
    (value, axis) => Math.abs(value - other.center[axis]) / one.resolution / one.size[axis],
  );
  return scale > 0.6 && scale < 2.5 && Math.max(...windows) < 2;
}
