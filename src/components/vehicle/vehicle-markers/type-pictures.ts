import { inject, Service } from "@angular/core";

import { drawPicture, type Picture, Pictures } from "~/components/map/scene/picture";
import type { Icon } from "~/models/system/records";
import { type Tone, VehiclePictures } from "./vehicle-pictures";

/** What the type of a product or unit says about its symbol. */
export interface TypeSymbol {
  readonly Icon?: Pick<Icon, "ImagePath" | "Path"> | null;
  readonly IconColorCode?: string | null;
}

/** For types without any symbol. */
const PIN =
  "M 0,0 C -2,-20 -10,-22 -10,-30 A 10,10 0 1,1 10,-30 C 10,-22 2,-20 0,0 z M -2,-30 a 2,2 0 1,0 4,0 2,2 0 1,0 -4,0";
/** How high an outline is drawn, and the room around it. */
const [HEIGHT, EDGE] = [40, 2];

/** Draws the markers of single products and units: the picture of their type, else its outline, else a pin. */
@Service()
export class TypePictures {
  readonly #vehicles = inject(VehiclePictures);
  readonly #outlines = new Pictures();

  /** Grows with each symbol that has arrived. Whoever draws markers reads it and draws them anew then. */
  readonly arrivals = this.#vehicles.arrivals;

  get({ Icon, IconColorCode }: TypeSymbol, tone: Tone = "plain"): Picture {
    if (Icon?.ImagePath) return this.#vehicles.get(Icon.ImagePath, null, tone);
    const path = decoded(Icon?.Path) ?? PIN;
    const color = IconColorCode || "#ffffff";
    return this.#outlines.get(`${color} ${path}`, () => drawOutline(path, color));
  }
}

function decoded(path: string | null | undefined): string | undefined {
  try {
    return path ? atob(path) : undefined;
  } catch {
    return undefined;
  }
}

/** An outline may be drawn to any scale, so its own size decides how large it becomes. */
function drawOutline(path: string, color: string): Picture {
  const box = boxOf(path);
  const scale = HEIGHT / (box.height || HEIGHT);
  const width = box.width * scale + 2 * EDGE;
  return drawPicture(width, HEIGHT + 2 * EDGE, [width / 2, HEIGHT + EDGE], (context) => {
    context.translate(EDGE - box.x * scale, EDGE - box.y * scale);
    context.scale(scale, scale);
    const outline = new Path2D(path);
    context.fillStyle = color;
    context.fill(outline);
    context.strokeStyle = "#4a545c";
    context.lineWidth = 1 / scale;
    context.stroke(outline);
  });
}

/** Only what is in the page can be measured. */
function boxOf(path: string): DOMRect {
  const picture = document.createElementNS("http://www.w3.org/2000/svg", "svg");
  const outline = document.createElementNS("http://www.w3.org/2000/svg", "path");
  outline.setAttribute("d", path);
  picture.append(outline);
  picture.style.cssText = "position: absolute; visibility: hidden";
  document.body.append(picture);
  const box = outline.getBBox();
  picture.remove();
  return box;
}
