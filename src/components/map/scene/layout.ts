import RBush, { type BBox } from "rbush";

import type { Names } from "./names";
import type { Picture } from "./picture";
import type { Spot, Thing } from "./thing";

/** A thing with the name that has found room. */
export interface Placed extends Thing {
  readonly label?: { readonly picture: Picture; readonly right: number; readonly down: number };
}

const below: readonly Spot[] = [[0, 3]];

/**
 * Finds room for names: symbols never give way, names do, first to symbols and then to names that come before them. Takes
 * the things in the order in which they are drawn, so whatever lies higher has the first choice. A thing that shows only
 * as a whole gives way with its symbol, too.
 */
export function layOut(things: readonly Thing[], resolution: number, names: Names): readonly Placed[] {
  const taken = new RBush<BBox>();
  const written = new RBush<BBox>();
  const chosen = new RBush<BBox>();
  const boxOf = ({ picture, ...thing }: Thing) => picture && pictureBox(thing, picture, resolution);
  taken.load(things.flatMap((thing) => (thing.isWhole ? [] : (boxOf(thing) ?? []))));
  chosen.load(things.flatMap((thing) => (thing.isChosen ? (boxOf(thing) ?? []) : [])));
  const placed: Placed[] = [];
  for (const thing of things.toReversed()) {
    const { name, spots = below } = thing;
    if (!name) {
      placed.push(thing);
      continue;
    }
    const [width, height] = [names.width(name), names.height(name)];
    const [x, y] = [thing.x / resolution, -thing.y / resolution];
    const middles = spots.map(([right, , side = 0]) => right + (side * width) / 2);
    const boxes = spots.map(([, down], index) => ({
      minX: x + middles[index] - width / 2,
      minY: y + down,
      maxX: x + middles[index] + width / 2,
      maxY: y + down + height,
    }));
    const whole = thing.isWhole ? boxOf(thing) : undefined;
    const isCovered = whole && written.collides(whole);
    const freeOf = (others: RBush<BBox>) => boxes.findIndex((box) => !others.collides(box));
    const free = isCovered ? -1 : freeOf(taken);
    // A name that never gives way is still cut by what is chosen, which lies above it.
    const spot = thing.isChosen ? 0 : thing.isNamed && free < 0 ? Math.max(0, freeOf(chosen)) : free;
    if (spot >= 0) {
      for (const box of whole ? [boxes[spot], whole] : [boxes[spot]]) taken.insert(box);
      written.insert(boxes[spot]);
      if (thing.isChosen) chosen.insert(boxes[spot]);
      placed.push({ ...thing, label: { picture: names.picture(name), right: middles[spot], down: spots[spot][1] } });
    } else if (thing.picture && !thing.isWhole) placed.push(thing);
  }
  return placed.toReversed();
}

function pictureBox({ x, y }: Pick<Thing, "x" | "y">, { width, height, foot }: Picture, resolution: number): BBox {
  const [left, top] = [x / resolution - foot[0], -y / resolution - foot[1]];
  // Pictures that stand on their place have room around them, round ones don't.
  const edge = foot[1] < height ? 0 : 4;
  return { minX: left + edge, minY: top + edge, maxX: left + width - edge, maxY: top + height - 1 };
}
