import { shapeOfState } from "~/models/state-shapes";
import { themeColor } from "./colors";
import type { GroupLook } from "./marker-group";
import { drawPicture, type Picture, Pictures } from "./picture";

const TICKS = 24;
const pictures = new Pictures();

/** Length and breadth of a state's ticks, so that the dial can be read without colours. */
const ticks = new Map<number, readonly [length: number, breadth: number]>([
  [1, [5, 2.6]],
  [0, [3, 1.4]],
  [-1, [3, 1.8]],
  [-2, [2, 1.2]],
]);

/** A white dial with the number of markers; its ticks share out their states clockwise from the top. */
export const groupLook: GroupLook = (count, states) => ({
  picture: dial(count, shares(count, states)),
  // Five digits would stand on the ticks.
  figure: { text: String(count), font: count < 10_000 ? "600 13px" : "600 11px" },
});

/** How many ticks each state gets. A state that is there at all has one. */
function shares(count: number, states: ReadonlyMap<number, number>): [state: number, ticks: number][] {
  const found = [...ticks.keys()]
    .filter((state) => states.has(state))
    .map((state): [number, number] => [state, Math.max(1, Math.round((states.get(state)! / count) * TICKS))]);
  if (!found.length) return [];
  // Rounding may leave one too many or too few: the largest share takes it.
  const largest = found.reduce((one, other) => (other[1] > one[1] ? other : one));
  largest[1] += TICKS - found.reduce((sum, [, share]) => sum + share, 0);
  return found;
}

function dial(count: number, shares: readonly [state: number, ticks: number][]): Picture {
  const radius = count < 6 ? 17 : count < 12 ? 19 : count < 20 ? 22 : 25;
  return pictures.get(`${radius} ${shares.join(" ")}`, (sheets) => {
    const middle = radius + 1;
    const draw = (context: CanvasRenderingContext2D) => {
      context.translate(middle, middle);
      context.beginPath();
      context.arc(0, 0, radius, 0, 2 * Math.PI);
      context.fillStyle = "#fff";
      context.fill();
      context.strokeStyle = "#b9c1c7";
      context.stroke();
      let tick = 0;
      for (const [state, share] of shares) {
        const [length, breadth] = ticks.get(state)!;
        context.strokeStyle = themeColor(shapeOfState(state)!.color);
        context.lineWidth = breadth;
        context.beginPath();
        for (let end = tick + share; tick < end; tick++) {
          const angle = ((tick + 0.5) / TICKS) * 2 * Math.PI;
          const [x, y] = [Math.sin(angle), -Math.cos(angle)];
          context.moveTo(x * (radius - 2.5), y * (radius - 2.5));
          context.lineTo(x * (radius - 2.5 - length), y * (radius - 2.5 - length));
        }
        context.stroke();
      }
    };
    return drawPicture(2 * middle, 2 * middle, [middle, middle], draw, sheets);
  });
}
