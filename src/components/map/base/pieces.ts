import { Service, signal } from "@angular/core";

import type { Area } from "~/components/map/scene/thing";
import type { Box } from "./crop";
import world from "./world.json";

/** Width and height of the whole world's map, in its own metres. */
export const WORLD = 40075016.6856;

export interface Line {
  /** x and y by turns, from the piece's upper left corner. */
  readonly points: Int32Array;
  readonly box: Box;
}

/** A square piece of the world's map. */
export interface Piece {
  /** Outlines of the land, closed. */
  readonly coasts: readonly Line[];
  readonly borders: readonly Line[];
}

/** A piece at its place on the map, which goes round the world any number of times. */
export interface Placed extends Piece {
  readonly left: number;
  readonly top: number;
  readonly size: number;
}

/** A piece as it lies in its file: lines of steps from point to point. */
export type Steps = Readonly<Record<keyof Piece, readonly (readonly number[])[]>>;

/** Editions of the world's map: each has so many pieces a side, and serves up to so many metres of the map a pixel. */
const editions = [
  { side: 1, coarsest: Infinity },
  { side: 4, coarsest: 12_000 },
  { side: 16, coarsest: 3_000 },
] as const;

/** The built-in map's land. Finer pieces are read when they are first asked for; until then a coarser edition serves. */
@Service()
export class Pieces {
  readonly #read = new Map<string, Piece | Promise<void>>([["1/0-0", walk(world)]]);
  readonly #count = signal(1);

  /** How many pieces are there. */
  readonly count = this.#count.asReadonly();

  /** The pieces that show an area best, and how fine they are. */
  in(area: Area, resolution: number): { readonly pieces: readonly Placed[]; readonly fineness: number } {
    let fineness = editions.findLastIndex(({ coarsest }) => resolution <= coarsest);
    let pieces = this.#edition(fineness, area, true);
    while (!pieces) pieces = this.#edition(--fineness, area, false);
    return { pieces, fineness };
  }

  /** All pieces of an edition in an area; nothing while some are missing. */
  #edition(fineness: number, [left, bottom, right, top]: Area, isWanted: boolean): Placed[] | undefined {
    const { side } = editions[fineness];
    const size = WORLD / side;
    const index = (distance: number) => Math.floor(distance / size);
    const placed: Placed[] = [];
    let isWhole = true;
    for (let row = Math.max(0, index(WORLD / 2 - top)); row <= Math.min(side - 1, index(WORLD / 2 - bottom)); row++)
      for (let column = index(left + WORLD / 2); column <= index(right + WORLD / 2); column++) {
        const name = `${side}/${((column % side) + side) % side}-${row}`;
        if (isWanted && !this.#read.has(name)) this.#read.set(name, this.#fetch(name));
        const piece = this.#read.get(name);
        if (!piece || piece instanceof Promise) isWhole = false;
        else placed.push({ ...piece, left: column * size - WORLD / 2, top: WORLD / 2 - row * size, size });
      }
    return isWhole ? placed : undefined;
  }

  async #fetch(name: string): Promise<void> {
    try {
      const reply = await fetch(`assets/land/${name}.json`);
      if (!reply.ok) throw new Error(`${reply.status} ${reply.statusText}`);
      this.#read.set(name, walk((await reply.json()) as Steps));
      this.#count.update((count) => count + 1);
    } catch (error) {
      // The coarser land stays, and whatever is drawn next asks again.
      console.warn(`The land in piece ${name} could not be read.`, error);
      this.#read.delete(name);
    }
  }
}

function walk({ coasts, borders }: Steps): Piece {
  return { coasts: coasts.map(lineOf), borders: borders.map(lineOf) };
}

function lineOf(steps: readonly number[]): Line {
  const points = new Int32Array(steps);
  let [left, top, right, bottom] = [Infinity, Infinity, -Infinity, -Infinity];
  for (let index = 0; index < points.length; index += 2) {
    if (index) {
      points[index] += points[index - 2];
      points[index + 1] += points[index - 1];
    }
    left = Math.min(left, points[index]);
    right = Math.max(right, points[index]);
    top = Math.min(top, points[index + 1]);
    bottom = Math.max(bottom, points[index + 1]);
  }
  return { points, box: [left, top, right, bottom] };
}
