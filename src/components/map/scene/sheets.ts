const SIDE = 1024;

/** Where a picture is drawn, in pixels from the upper left corner of its canvas. */
export interface Room {
  readonly context: CanvasRenderingContext2D;
  readonly left: number;
  readonly top: number;
}

/** Canvases that hold hundreds of small pictures each: to a browser a canvas is dearer than what such a picture shows. */
export class Sheets {
  #context?: CanvasRenderingContext2D;
  #left = 0;
  #top = 0;
  /** Height of the row that is being filled. */
  #row = 0;

  roomFor(width: number, height: number): Room {
    if (this.#left + width > SIDE) [this.#left, this.#top, this.#row] = [0, this.#top + this.#row, 0];
    if (!this.#context || this.#top + height > SIDE || width > SIDE) {
      this.#context = newCanvas(Math.max(SIDE, width), SIDE);
      [this.#left, this.#top, this.#row] = [0, 0, 0];
    }
    const room = { context: this.#context, left: this.#left, top: this.#top };
    this.#left += width;
    this.#row = Math.max(this.#row, height);
    return room;
  }
}

export function newCanvas(width: number, height: number): CanvasRenderingContext2D {
  const canvas = document.createElement("canvas");
  [canvas.width, canvas.height] = [width, height];
  return canvas.getContext("2d")!;
}
