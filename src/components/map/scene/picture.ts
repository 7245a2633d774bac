import { newCanvas, Sheets } from "./sheets";

/** A small drawing that is made once and shown at many places. */
export interface Picture {
  readonly image: CanvasImageSource;
  /** What of the image belongs to it, in pixels of that. */
  readonly part: readonly [left: number, top: number, width: number, height: number];
  /** Its size on the screen, whatever the density of its pixels. */
  readonly width: number;
  readonly height: number;
  /** The point in it that lies on the place, from its upper left corner. */
  readonly foot: readonly [x: number, y: number];
}

/** Draws a picture as sharp as the screen is: on a canvas of its own, or where the sheets have room. */
export function drawPicture(
  width: number,
  height: number,
  foot: Picture["foot"],
  draw: (context: CanvasRenderingContext2D) => void,
  sheets?: Sheets,
): Picture {
  const density = Math.max(1, window.devicePixelRatio);
  const [pixelWidth, pixelHeight] = [Math.ceil(width * density), Math.ceil(height * density)];
  const { context, left, top } = sheets?.roomFor(pixelWidth, pixelHeight) ?? {
    context: newCanvas(pixelWidth, pixelHeight),
    left: 0,
    top: 0,
  };
  context.save();
  context.beginPath();
  context.rect(left, top, pixelWidth, pixelHeight);
  context.clip();
  context.translate(left, top);
  context.scale(density, density);
  draw(context);
  context.restore();
  return {
    image: context.canvas,
    part: [left, top, pixelWidth, pixelHeight],
    width: pixelWidth / density,
    height: pixelHeight / density,
    foot,
  };
}

/** Keeps pictures by what they show. The oldest go when there are too many, and their sheets with them. */
export class Pictures {
  readonly #kept = new Map<string, Picture>();
  readonly #sheets = new Sheets();
  #density = 0;

  constructor(private readonly limit = 2000) {}

  get(key: string, draw: (sheets: Sheets) => Picture): Picture {
    if (this.#density !== window.devicePixelRatio) this.#kept.clear();
    this.#density = window.devicePixelRatio;
    let picture = this.#kept.get(key);
    if (!picture) {
      picture = draw(this.#sheets);
      this.#kept.set(key, picture);
      if (this.#kept.size > this.limit) this.#kept.delete(this.#kept.keys().next().value!);
    }
    return picture;
  }
}
