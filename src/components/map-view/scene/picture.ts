/** A small drawing that is made once and shown at many places. */
export interface Picture {
  readonly image: CanvasImageSource;
  /** Its size on the screen, whatever the density of its pixels. */
  readonly width: number;
  readonly height: number;
  /** The point in it that lies on the place, from its upper left corner. */
  readonly foot: readonly [x: number, y: number];
}

/** Draws a picture as sharp as the screen is. */
export function drawPicture(
  width: number,
  height: number,
  foot: Picture["foot"],
  draw: (context: CanvasRenderingContext2D) => void,
): Picture {
  const density = Math.max(1, window.devicePixelRatio);
  const image = document.createElement("canvas");
  image.width = Math.ceil(width * density);
  image.height = Math.ceil(height * density);
  const context = image.getContext("2d")!;
  context.scale(density, density);
  draw(context);
  return { image, width: image.width / density, height: image.height / density, foot };
}

/** Keeps pictures by what they show. The oldest go when there are too many. */
export class Pictures {
  readonly #kept = new Map<string, Picture>();
  #density = 0;

  constructor(private readonly limit = 2000) {}

  get(key: string, draw: () => Picture): Picture {
    if (this.#density !== window.devicePixelRatio) this.#kept.clear();
    this.#density = window.devicePixelRatio;
    let picture = this.#kept.get(key);
    if (!picture) {
      picture = draw();
      this.#kept.set(key, picture);
      if (this.#kept.size > this.limit) this.#kept.delete(this.#kept.keys().next().value!);
    }
    return picture;
  }
}
