import { themeColor } from "~/components/map/scene/colors";
import type { GroupLook, MarkerLook } from "~/components/map/scene/marker-group";
import { drawPicture, type Picture, Pictures } from "~/components/map/scene/picture";
import type { PlacedPoint } from "~/components/vehicle/map-point";

/** How large an arrow is drawn, and the room around it for its edge. */
const [SCALE, ROOM] = [0.8, 2];
const EDGE_COLOR = "#4099f7";
/** Arrows turn in steps of so many degrees: a map full of them copies some dozens of pictures. */
const STEP = 5;
const pictures = new Pictures();

/** Shows each place of a track as an arrow to where the vehicle was heading: the first one green, the last one red. */
export function arrowLook(length: number): (placed: PlacedPoint) => MarkerLook {
  const [first, last, other] = [themeColor("--zep-on"), themeColor("--mat-sys-error"), "#ffffff"];
  return ({ place, point }) => {
    const color = place === 0 ? first : place === length - 1 ? last : other;
    const course = Math.round((point.trueCourse ?? 0) / STEP) * STEP;
    const picture = pictures.get(`${color} ${course}`, () => drawArrow(color, course));
    // Often a vehicle comes back to where it began: both ends can be seen all the same.
    return { picture, hold: color === other ? undefined : 1 };
  };
}

/** Its tip lies on the place. */
function drawArrow(color: string, course: number): Picture {
  const turn = new DOMMatrix().rotate(course).scale(SCALE);
  const corners = [
    [0, 0],
    [2, 0],
    [11, 25],
    [-9, 25],
  ].map(([x, y]) => turn.transformPoint({ x, y }));
  const [left, top] = [Math.min(...corners.map(({ x }) => x)), Math.min(...corners.map(({ y }) => y))];
  const [right, bottom] = [Math.max(...corners.map(({ x }) => x)), Math.max(...corners.map(({ y }) => y))];
  const foot = [ROOM - left, ROOM - top] as const;
  return drawPicture(right - left + 2 * ROOM, bottom - top + 2 * ROOM, foot, (context) => {
    context.translate(...foot);
    context.rotate((course * Math.PI) / 180);
    context.scale(SCALE, SCALE);
    context.fillStyle = color;
    context.strokeStyle = EDGE_COLOR;
    context.lineWidth = 2;
    context.lineJoin = "round";
    const outline = new Path2D("M 0,0 H 2 L 11,25 Q 1,21.6 -9,25 Z");
    context.fill(outline);
    context.stroke(outline);
  });
}

/** Many places close together are a bead with their number: the beads of a far view still show the way's shape. */
export const beadLook: GroupLook = (count) => {
  const text = String(count);
  const radius = 5 + 4 * Math.max(2, text.length - 0.5);
  const picture = pictures.get(String(radius), () =>
    drawPicture(2 * radius + 2, 2 * radius + 2, [radius + 1, radius + 1], (context) => {
      context.beginPath();
      context.arc(radius + 1, radius + 1, radius, 0, 2 * Math.PI);
      context.fillStyle = "#ffffff";
      context.fill();
      context.strokeStyle = EDGE_COLOR;
      context.stroke();
    }),
  );
  return { picture, figure: { text, font: "600 11px" } };
};
