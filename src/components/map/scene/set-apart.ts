import RBush, { type BBox } from "rbush";

import type { Name } from "./names";
import type { Thing } from "./thing";

/** The middle of a symbol: as long as others leave that free, it can be told what it is. */
const CORE = 24;
/** The frame of a vehicle, whose picture is wider. */
const FRAME = 34;
/** A chosen symbol has its name below it, whatever lies there, and marks around both. */
const MARKS = { beside: 7, below: 28 };
/** People look for what stands on one spot in a row. */
const DOWNWARDS = 1.3;

/**
 * Moves symbols aside that would hide others, whatever the scale: those that hold their place less firmly, and of equals
 * those further down. Where there is no room for them they stay.
 */
export function setApart(
  things: readonly Thing[],
  resolution: number,
  widthOf: (name: Name) => number,
): readonly Thing[] {
  const [boxes, cores] = [new RBush<BBox>(), new RBush<BBox>()];
  const moved = new Map<Thing, Thing>();
  const standing = things.filter(({ hold }) => hold !== undefined);
  standing.sort((one, other) => other.hold! - one.hold! || other.y - one.y || one.x - other.x);
  for (const thing of standing) {
    const box = boxOf(thing, resolution);
    const core = coreOf(thing, box);
    // A number has to be seen whole.
    const isHidden = (thing.figure ? boxes : cores).collides(core);
    const shift = isHidden ? wayOut(box, boxes) : undefined;
    if (shift) moved.set(thing, { ...thing, x: thing.x + shift[0] * resolution, y: thing.y - shift[1] * resolution });
    // A thing that is chosen stays where it is, and only the others make room for its name.
    const room = (part: BBox) => (thing.isChosen ? withMarks(part, thing, widthOf) : part);
    boxes.insert(room(shifted(box, shift)));
    cores.insert(room(shifted(core, shift)));
  }
  return moved.size ? things.map((thing) => moved.get(thing) ?? thing) : things;
}

/** The shortest way to where nothing else stands. */
function wayOut(box: BBox, boxes: RBush<BBox>): readonly [right: number, down: number] | undefined {
  return boxes
    .search(box)
    .flatMap((other): [number, number][] => [
      [other.maxX - box.minX, 0],
      [other.minX - box.maxX, 0],
      [0, other.maxY - box.minY],
      [0, other.minY - box.maxY],
    ])
    .sort((one, other) => lengthOf(one) - lengthOf(other))
    .find((way) => !boxes.collides(inner(shifted(box, way), 0.5)));
}

function lengthOf([right, down]: readonly [number, number]): number {
  return Math.abs(right) + Math.abs(down) * DOWNWARDS;
}

function boxOf({ x, y, picture, figure }: Thing, resolution: number): BBox {
  const { width, height, foot } = picture!;
  const [left, top] = [x / resolution - foot[0], -y / resolution - foot[1]];
  const box = { minX: left, minY: top, maxX: left + width, maxY: top + height };
  // The frame of a vehicle's picture has room at its left, and its state at the right.
  if (!figure) box.minX += Math.max(0, (width - FRAME) / 2);
  return box;
}

function withMarks({ minX, minY, maxX, maxY }: BBox, { picture, name }: Thing, widthOf: (name: Name) => number): BBox {
  const middle = (minX + maxX) / 2;
  const half = Math.max(picture!.width, name ? widthOf(name) : 0) / 2 + MARKS.beside;
  return { minX: middle - half, minY, maxX: middle + half, maxY: maxY + MARKS.below };
}

function coreOf({ figure }: Thing, box: BBox): BBox {
  if (figure) return inner(box, 4);
  const [beside, above] = [box.maxX - box.minX, box.maxY - box.minY].map((side) => Math.max(0, side - CORE) / 2);
  return {
    minX: box.minX + beside,
    minY: box.minY + above,
    maxX: box.maxX - beside,
    maxY: box.maxY - above,
  };
}

function inner({ minX, minY, maxX, maxY }: BBox, edge: number): BBox {
  return { minX: minX + edge, minY: minY + edge, maxX: maxX - edge, maxY: maxY - edge };
}

function shifted(box: BBox, [right, down]: readonly [number, number] = [0, 0]): BBox {
  return { minX: box.minX + right, minY: box.minY + down, maxX: box.maxX + right, maxY: box.maxY + down };
}
