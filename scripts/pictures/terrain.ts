import { bezier, distance, type Point } from "./curve.ts";

// An invented quarry: hills of soft noise with a pit cut into them, down which a haul road winds.

export const frame = { width: 1000, height: 900 };

const pit = { x: 565, y: 452 };
const turn = 2 * Math.PI;

/** The road leaves the open ground at this angle, clockwise from the east, as angles run on a screen. */
const entry = 1.25 * Math.PI;
const rim = 264;
/** How much nearer to the middle, and how much deeper, the road lies after each round. */
const pitch = 122;
const drop = 48;
const roadEnd = 1.4 * turn;

/** Repeatable noise between -1 and 1, without jumps in its slope. */
function noise(x: number, y: number): number {
  const column = Math.floor(x);
  const row = Math.floor(y);
  const across = x - column;
  const down = y - row;
  const corner = (i: number, j: number) => {
    let hash = Math.imul(column + i, 374761393) + Math.imul(row + j, 668265263) + 40503;
    hash = Math.imul(hash ^ (hash >>> 13), 1274126177);
    const angle = ((hash ^ (hash >>> 16)) >>> 0) * (turn / 2 ** 32);
    return Math.cos(angle) * (across - i) + Math.sin(angle) * (down - j);
  };
  const u = ease(across);
  const v = ease(down);
  return 1.5 * mix(mix(corner(0, 0), corner(1, 0), u), mix(corner(0, 1), corner(1, 1), u), v);
}

const ease = (t: number) => t * t * t * (t * (t * 6 - 15) + 10);
const mix = (a: number, b: number, t: number) => a + (b - a) * t;
const ramp = (from: number, to: number, value: number) => ease(Math.min(1, Math.max(0, (value - from) / (to - from))));

/** The land before anyone dug: wide ridges, hills and hollows on them. The shift picks a piece of it that suits. */
function land(across: number, down: number): number {
  const x = across + 10000;
  const y = down + 7000;
  const bentX = x + 60 * noise(x / 260 + 7.3, y / 260 + 1.9);
  const bentY = y + 60 * noise(x / 260 + 2.1, y / 260 + 9.4);
  return (
    1168 +
    66 * noise(bentX / 420 + 3.7, bentY / 360 + 5.2) +
    30 * noise(bentX / 190 + 8.1, bentY / 170 + 2.6) +
    5 * noise(bentX / 85 + 1.4, bentY / 80 + 6.8)
  );
}

/** No pit is a circle: its width by direction. */
const shape = (angle: number) => 1 + 0.07 * Math.cos(2 * angle + 0.5) + 0.035 * Math.cos(3 * angle + 1.2);

/** The point of the haul road after this angle of winding. */
function winding(wound: number): Point {
  const angle = entry + wound;
  const radius = (rim - (pitch * wound) / turn) * shape(angle);
  return { x: pit.x + radius * Math.cos(angle), y: pit.y + radius * Math.sin(angle) };
}

/** The haul road from the rim down to the floor. */
export const haulRoad = Array.from({ length: 401 }, (_, i) => winding((roadEnd * i) / 400));

/** The road that leads to it from the left edge, without a kink where they meet. */
export const approach = Array.from({ length: 80 }, (_, i) => {
  const [first, next] = haulRoad;
  const lead = 110 / distance(first, next);
  const before = { x: first.x - (next.x - first.x) * lead, y: first.y - (next.y - first.y) * lead };
  return bezier([{ x: -12, y: 206 }, { x: 190, y: 268 }, before, first], i / 80);
});

/** Share of a round's drop that lies behind, from one turn of the road (0) to the next (1): road, face, bench, face. */
const benches = (way: number) => 0.5 * (ramp(0.08, 0.46, way) + ramp(0.54, 0.92, way));

/** The dug surface. It winds like the road, inwards down to the floor and outwards up until it meets the open ground. */
function dug(x: number, y: number): number {
  const angle = Math.atan2(y - pit.y, x - pit.x);
  const rough = 5 * noise(x / 56, y / 56);
  const radius = (Math.hypot(x - pit.x, y - pit.y) + rough) / shape(angle);
  const wound = (angle - entry) / turn;
  const rounds = (rim - radius) / pitch - wound;
  const whole = Math.floor(rounds);
  const wall = 0.9 * Math.max(0, radius - rim - 14);
  return top - drop * (wound + whole + benches(rounds - whole)) + wall;
}

/** The greater of two heights, or the lesser for a negative `soft`, with a rounded edge between them. */
function join(a: number, b: number, soft: number): number {
  const share = Math.min(1, Math.max(0, 0.5 + (a - b) / (2 * soft)));
  return mix(b, a, share) + soft * share * (1 - share);
}

const top = land(haulRoad[0].x, haulRoad[0].y) - 3;
const floor = top - (drop * roadEnd) / turn;

/** The land with the road cut into it, which climbs evenly from the rim to the left edge. */
function ground(x: number, y: number): number {
  const [edge, rimX] = [approach[0], haulRoad[0].x];
  const road = mix(land(edge.x, edge.y), top, Math.min(1, (x - edge.x) / (rimX - edge.x)));
  const away = Math.min(...approach.map((point) => distance(point, { x, y })));
  return mix(road, land(x, y), ramp(6, 76, away));
}

export function height(x: number, y: number): number {
  const hollow = 16 * (1 - ramp(0, 62, Math.hypot(x - pit.x, y - pit.y) + 9 * noise(x / 40, y / 40)));
  return join(ground(x, y), join(dug(x, y), floor - hollow, 4), -10);
}
