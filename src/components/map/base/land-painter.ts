import { themeColor } from "~/components/map/scene/colors";
import type { Area } from "~/components/map/scene/thing";
import { type Box, crop, sides, UNITS } from "./crop";
import type { Grid } from "./grid";
import type { Line, Placed } from "./pieces";

/** What a piece shows of an area, in the area's pixels. */
interface Part {
  readonly land: Path2D;
  readonly coasts: Path2D;
  readonly borders: Path2D;
  /** The room that the piece itself takes: its land is drawn further than that. */
  readonly frame: Box;
  hasLines: boolean;
}

/** Paints sea, land, coasts, borders and grid at one scale. */
export class LandPainter {
  readonly #colors = Object.fromEntries(
    ["sea", "land", "shore", "coast", "border", "grid"].map((name) => [name, themeColor(`--zep-map-${name}`)]),
  );
  /** Breadth of the darker water along the coasts, half of which the land covers. */
  readonly #shore: number;

  constructor(
    readonly resolution: number,
    readonly density: number,
    readonly grid?: Grid,
  ) {
    this.#shore = resolution > 8000 ? 8 : 14;
  }

  /** Paints an area into a canvas, which stays at a single pixel where there is but one colour to be seen. */
  paint(canvas: HTMLCanvasElement, area: Area, pieces: readonly Placed[]): void {
    const [width, height] = [(area[2] - area[0]) / this.resolution, (area[3] - area[1]) / this.resolution];
    const parts = pieces.map((piece) => this.#partOf(piece, area, width, height));
    const isPlain = !this.grid && !parts.some(({ hasLines }) => hasLines);
    canvas.width = isPlain ? 1 : Math.round(width * this.density);
    canvas.height = isPlain ? 1 : Math.round(height * this.density);
    // The processor's own memory: a graphics card would have to hand back each block that is read below.
    const context = canvas.getContext("2d", { alpha: false, willReadFrequently: true })!;
    const { sea, land, shore, coast, border } = this.#colors;
    if (isPlain) {
      const [x, y] = [width / 2, height / 2];
      const isLand = parts.some((part) => !sides(x, y, part.frame) && context.isPointInPath(part.land, x, y));
      context.fillStyle = isLand ? land : sea;
      context.fillRect(0, 0, 1, 1);
      return;
    }
    context.scale(this.density, this.density);
    context.lineJoin = context.lineCap = "round";
    context.fillStyle = sea;
    context.fillRect(0, 0, width, height);
    // All lines of a kind at once: where pieces meet, both have them.
    const [coasts, borders] = [new Path2D(), new Path2D()];
    for (const part of parts) {
      coasts.addPath(part.coasts);
      borders.addPath(part.borders);
    }
    stroke(context, coasts, shore, this.#shore);
    this.#fillLand(context, parts);
    stroke(context, borders, border, 1);
    stroke(context, coasts, coast, 1);
    if (this.grid) this.#paintGrid(context, this.grid, area, width, height);
    // Browsers put the work off until the picture is needed. Reading from it makes it count among this block's time.
    context.getImageData(0, 0, 1, 1);
  }

  /** Paints an area without any lines. */
  sketch(canvas: HTMLCanvasElement, area: Area, pieces: readonly Placed[]): void {
    const [width, height] = [(area[2] - area[0]) / this.resolution, (area[3] - area[1]) / this.resolution];
    [canvas.width, canvas.height] = [width, height];
    const context = canvas.getContext("2d", { alpha: false })!;
    context.fillStyle = this.#colors["sea"];
    context.fillRect(0, 0, width, height);
    this.#fillLand(
      context,
      pieces.map((piece) => this.#partOf(piece, area, width, height)),
    );
  }

  #fillLand(context: CanvasRenderingContext2D, parts: readonly Part[]): void {
    context.fillStyle = this.#colors["land"];
    for (const { land, frame } of parts) {
      const [left, top, right, bottom] = frame;
      context.save();
      context.beginPath();
      context.rect(left, top, right - left, bottom - top);
      context.clip();
      context.fill(land);
      context.restore();
    }
  }

  #partOf({ left, top, size, coasts, borders }: Placed, area: Area, width: number, height: number): Part {
    const [x, y, side] = [left - area[0], area[3] - top, size].map((metres) => metres / this.resolution);
    const scale = side / UNITS;
    // Coasts reach into the area from outside with their breadth.
    const edge = this.#shore;
    const box: Box = [
      Math.max(0, (-edge - x) / scale),
      Math.max(0, (-edge - y) / scale),
      Math.min(UNITS, (width + edge - x) / scale),
      Math.min(UNITS, (height + edge - y) / scale),
    ];
    const frame = [x, y, x + side, y + side].map((value) => Math.round(value * this.density) / this.density);
    const part: Part = {
      land: new Path2D(),
      coasts: new Path2D(),
      borders: new Path2D(),
      frame: frame as unknown as Box,
      hasLines: false,
    };
    const draw = ({ points, box: room }: Line, along: Path2D, around?: Path2D) => {
      if (room[0] >= box[2] || room[2] <= box[0] || room[1] >= box[3] || room[3] <= box[1]) return;
      const kept = crop(points, box, 0.6 / scale);
      let [beforeX, beforeY, before] = [0, 0, 0];
      for (let index = 0; index < kept.length; index += 2) {
        const [right, down] = [x + kept[index] * scale, y + kept[index + 1] * scale];
        const here = sides(kept[index], kept[index + 1], box);
        around?.[index ? "lineTo" : "moveTo"](right, down);
        if (index && !(before & here)) {
          if (before || index === 2) along.moveTo(beforeX, beforeY);
          along.lineTo(right, down);
          part.hasLines = true;
        }
        [beforeX, beforeY, before] = [right, down, here];
      }
    };
    for (const line of coasts) draw(line, part.coasts, part.land);
    for (const line of borders) draw(line, part.borders);
    return part;
  }

  #paintGrid(context: CanvasRenderingContext2D, grid: Grid, area: Area, width: number, height: number): void {
    const first = (crossing: number) => crossing + Math.ceil(-crossing / grid.width) * grid.width;
    context.fillStyle = this.#colors["grid"];
    for (let x = first((grid.crossing[0] - area[0]) / this.resolution); x < width; x += grid.width)
      context.fillRect(Math.round(x), 0, 1, height);
    for (let y = first((area[3] - grid.crossing[1]) / this.resolution); y < height; y += grid.width)
      context.fillRect(0, Math.round(y), width, 1);
  }
}

function stroke(context: CanvasRenderingContext2D, path: Path2D, color: string, width: number): void {
  context.strokeStyle = color;
  context.lineWidth = width;
  context.stroke(path);
}
