import type { Area } from "~/components/map/scene/thing";
import { type Grid, isTrue } from "./grid";
import type { LandPainter } from "./land-painter";
import type { Pieces } from "./pieces";
import { placeAt, type Sight } from "./sight";

/** Side of a block on the screen. */
const BLOCK = 256;
/** So far beyond the window's edges blocks are painted in advance, and so far they are kept. */
const [AHEAD, KEPT] = [160, 800];
/** Pixels from a sheet's origin up to which browsers place its blocks exactly. */
const REACH = 1_000_000;

interface Block {
  readonly canvas: HTMLCanvasElement;
  readonly area: Area;
  readonly fineness: number;
  /** How many pieces had been read when it was last looked at. */
  seen: number;
}

/** The land at one scale, in blocks that are painted as the window reaches them. */
export class Sheet {
  readonly element = document.createElement("div");
  readonly #blocks = new Map<string, Block>();
  readonly #side: number;

  constructor(
    private readonly origin: readonly number[],
    readonly painter: LandPainter,
    private readonly pieces: Pieces,
    /** Canvases that show nothing now. To clear hundreds of them away would stop the page for some frames. */
    private readonly spare: HTMLCanvasElement[],
  ) {
    // Whole pixels of the screen, or blocks would blur.
    this.#side = Math.round(BLOCK * painter.density) / painter.density;
    this.element.style.cssText = "position: absolute; left: 0; top: 0; transform-origin: 0 0; will-change: transform";
  }

  /** Whether the sheet can show the map at a place, as sharp as the screen is. */
  serves({ center, resolution }: Sight, density: number, grid?: Grid): boolean {
    return (
      resolution === this.painter.resolution &&
      density === this.painter.density &&
      Math.hypot(center[0] - this.origin[0], center[1] - this.origin[1]) < REACH * resolution &&
      isTrue(this.painter.grid, grid)
    );
  }

  /** Moves the sheet to where it belongs in the window, and stretches it. */
  place(sight: Sight): void {
    placeAt(this.element, this.origin, this.painter.resolution, sight);
  }

  /**
   * Paints what is missing in a window for so many milliseconds. Tells whether it is filled, and whether it was ready for
   * a drag, too, so that there is time for something else.
   */
  fill({ center, resolution, size }: Sight, milliseconds: number): { isFilled: boolean; isReady: boolean } {
    const end = performance.now() + milliseconds;
    const [x, y] = [(center[0] - this.origin[0]) / resolution, (this.origin[1] - center[1]) / resolution];
    const [halfWidth, halfHeight] = [size[0] / 2, size[1] / 2];
    /** How far a block lies outside the window; below 0 within it. */
    const distance = (column: number, row: number) => {
      const [right, down] = [column, row].map((index) => (index + 0.5) * this.#side);
      return Math.max(Math.abs(right - x) - halfWidth, Math.abs(down - y) - halfHeight) - this.#side / 2;
    };
    const index = (value: number) => Math.floor(value / this.#side);
    const missing: { column: number; row: number; distance: number }[] = [];
    for (let row = index(y - halfHeight - AHEAD); row <= index(y + halfHeight + AHEAD); row++)
      for (let column = index(x - halfWidth - AHEAD); column <= index(x + halfWidth + AHEAD); column++)
        if (!this.#isPainted(`${column} ${row}`)) missing.push({ column, row, distance: distance(column, row) });
    if (!missing.length) return { isFilled: true, isReady: true };

    missing.sort((one, other) => one.distance - other.distance);
    let next = 0;
    do {
      const { column, row } = missing[next++];
      this.#paint(column, row);
    } while (next < missing.length && performance.now() < end);
    for (const [key, { canvas }] of this.#blocks) {
      const [column, row] = key.split(" ").map(Number);
      if (distance(column, row) >= KEPT) this.#drop(key, canvas);
    }
    // Blocks that could be finer do for the moment.
    const isBare = ({ column, row, distance }: (typeof missing)[0]) =>
      distance < 0 && !this.#blocks.has(`${column} ${row}`);
    return { isFilled: !missing.slice(next).some(isBare), isReady: false };
  }

  /** Leaves the map. */
  end(): void {
    this.element.remove();
    for (const [key, { canvas }] of this.#blocks) this.#drop(key, canvas);
  }

  #drop(key: string, canvas: HTMLCanvasElement): void {
    canvas.remove();
    this.spare.push(canvas);
    this.#blocks.delete(key);
  }

  /** Whether a block is there, and as fine as can be by now. */
  #isPainted(key: string): boolean {
    const block = this.#blocks.get(key);
    if (!block) return false;
    if (block.seen === this.pieces.count()) return true;
    if (this.pieces.in(block.area, this.painter.resolution).fineness > block.fineness) return false;
    block.seen = this.pieces.count();
    return true;
  }

  #paint(column: number, row: number): void {
    const key = `${column} ${row}`;
    const { resolution } = this.painter;
    // Blocks overlap by a pixel of the screen, so that no seams show while the sheet is stretched.
    const [left, top, side] = [column * this.#side, row * this.#side, this.#side + 1 / this.painter.density];
    const area: Area = [
      this.origin[0] + left * resolution,
      this.origin[1] - (top + side) * resolution,
      this.origin[0] + (left + side) * resolution,
      this.origin[1] - top * resolution,
    ];
    const canvas = this.#blocks.get(key)?.canvas ?? this.spare.pop() ?? document.createElement("canvas");
    const { pieces, fineness } = this.pieces.in(area, resolution);
    this.painter.paint(canvas, area, pieces);
    this.#blocks.set(key, { canvas, area, fineness, seen: this.pieces.count() });
    if (canvas.parentElement) return;
    canvas.style.cssText = `position: absolute; left: ${left}px; top: ${top}px; width: ${side}px; height: ${side}px`;
    this.element.append(canvas);
  }
}
