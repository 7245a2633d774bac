import type { Brand } from "./brands.ts";
import { contours } from "./contours.ts";
import { distance, type Point, smoothPath, Way } from "./curve.ts";
import { lettering, textWidth } from "./lettering.ts";
import { approach, frame, haulRoad, height } from "./terrain.ts";

// The picture beside the sign-in form: the plan of a quarry, and one vehicle's way from the road down to the floor.

const land = "#f3f5f5";
/** The file counts in tenths of a unit, which spares the decimal points. */
const fine = 10;
const interval = 5;
const index = 20;
const hours = ["08:00", "09:00", "10:00", "11:00", "12:00", "13:00"];

const way = new Way([...approach, ...haulRoad]);
const rim = new Way([...approach, haulRoad[0]]).length;

/** How much of the way lies behind at an hour counted from the first. The vehicle slows down the deeper it gets. */
function at(hour: number): number {
  const time = hour / (hours.length - 1);
  return rim + (way.length - rim) * (time + 0.22 * time * (1 - time));
}

const lineAt = contours(height, frame.width, frame.height, 2.5);
const levels = Array.from({ length: 80 }, (_, i) => 1000 + i * interval).map((level) => ({
  level,
  lines: lineAt(level).filter((line) => new Way(line).length > 24),
}));

/** What keeps its size on the screen while the drawing grows and shrinks: its own units are pixels. */
const fixed = (point: Point, content: string, turn = 0) =>
  `<g transform="translate(${Math.round(point.x * fine)} ${Math.round(point.y * fine)})${turn ? `rotate(${Math.round((turn * 180) / Math.PI)})` : ""}">${content}</g>`;

const trackPoints = Array.from({ length: 300 }, (_, i) => way.at((way.length * i) / 299));

/** Heights stand in their line where it is straight and nothing else is near. */
function heightLabels(): string {
  const places = levels
    .filter(({ level }) => level % index === 0)
    .flatMap(({ level, lines }) =>
      lines.flatMap((line) => {
        const along = new Way(line);
        return Array.from({ length: Math.max(0, Math.floor(along.length / 8) - 6) }, (_, i) => {
          const middle = 24 + i * 8;
          const [from, to, centre] = [along.at(middle - 18), along.at(middle + 18), along.at(middle)];
          const bend = distance({ x: (from.x + to.x) / 2, y: (from.y + to.y) / 2 }, centre);
          const across = { x: -(to.y - from.y) / 36, y: (to.x - from.x) / 36 };
          const slope = Math.abs(
            height(centre.x + 7 * across.x, centre.y + 7 * across.y) -
              height(centre.x - 7 * across.x, centre.y - 7 * across.y),
          );
          const turn = Math.atan2(to.y - from.y, to.x - from.x);
          return { level, centre, turn, cost: bend * 3 + slope };
        });
      }),
    )
    .filter(
      ({ centre }) =>
        centre.x > 40 &&
        centre.x < frame.width - 40 &&
        centre.y > 30 &&
        centre.y < frame.height - 30 &&
        trackPoints.every((point) => distance(point, centre) > 38) &&
        hours.every((_, hour) => distance(way.at(at(hour)), centre) > 80),
    )
    .sort((a, b) => a.cost - b.cost);
  const chosen: typeof places = [];
  for (const place of places) {
    if (place.cost < 9 && chosen.every(({ centre }) => distance(centre, place.centre) > 170)) chosen.push(place);
  }
  return chosen
    .map(({ level, centre, turn }) => {
      const text = lettering(String(level), 400, 11, -textWidth(String(level), 400) * 5.5, 4);
      const upright = Math.cos(turn) < 0 ? turn + Math.PI : turn;
      return fixed(centre, `<path class="t" transform="scale(${fine})" d="${text}"/>`, upright);
    })
    .join("");
}

/** A tick each ten minutes, a longer one with the time each hour, all on the outer side of the bend. */
function timeMarks(): string {
  const last = hours.length - 1;
  return Array.from({ length: 6 * last }, (_, i) => {
    const point = way.at(at(i / 6));
    const turn = way.direction(at(i / 6));
    return i % 6
      ? fixed(point, `<path class="t" transform="scale(${fine})" d="M0 0V-5"/>`, turn)
      : fixed(point, `<path class="t" transform="scale(${fine})" stroke-width="2" d="M0 0V-8"/>`, turn);
  }).join("");
}

function timeLabels(): string {
  return hours
    .map((text, hour) => {
      const point = way.at(at(hour));
      const outwards = way.direction(at(hour)) - Math.PI / 2;
      const width = textWidth(text, 600) * 13;
      const end = hour === hours.length - 1;
      const x = end ? -width - 11 : 12 * Math.cos(outwards) + (width / 2 + 1) * (Math.cos(outwards) - 1);
      const y = end ? 4.5 : 12 * Math.sin(outwards) + 4.5 + 4.5 * Math.sin(outwards);
      return fixed(point, `<path class="t" transform="scale(${fine})" d="${lettering(text, 600, 13, x, y)}"/>`);
    })
    .join("");
}

function crosses(): string {
  return [100, 300, 500, 700, 900]
    .flatMap((x) => [50, 250, 450, 650, 850].map((y) => ({ x, y })))
    .filter((cross) => trackPoints.every((point) => distance(point, cross) > 24))
    .map((cross) => fixed(cross, `<path class="t x" transform="scale(${fine})" d="M-5 0H5M0-5V5"/>`))
    .join("");
}

const plan = (kind: (level: number) => boolean) =>
  levels
    .filter(({ level }) => kind(level))
    .flatMap(({ lines }) => lines.map((line) => smoothPath(line, fine)))
    .join("");

const drawing = {
  minor: plan((level) => level % 10 !== 0),
  middle: plan((level) => level % 10 === 0 && level % index !== 0),
  major: plan((level) => level % index === 0),
  crosses: crosses(),
  heights: heightLabels(),
  track: smoothPath([...approach, ...haulRoad], fine, 0.1),
  marks: timeMarks(),
  times: timeLabels(),
  end: way.at(way.length),
};

/** Letters, ticks and crosses keep about the same size on any screen: by the drawing's width there, how they grow in it. */
const growth = [
  [9999, 0.55],
  [1700, 0.72],
  [1250, 1],
  [860, 1.35],
  [600, 2],
  [420, 2.6],
]
  .map(([width, scale]) => `@media(max-width:${width}px){.t{transform:scale(${scale * fine})}}`)
  .join("");

export function signInPicture({ accent, accentText }: Brand): string {
  const { width, height } = { width: frame.width * fine, height: frame.height * fine };
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" fill="none" stroke-linejoin="round">` +
    `<style>path{vector-effect:non-scaling-stroke}.t{vector-effect:none}${growth}@media(max-width:600px){.s{display:none}.x{transform:scale(${1.8 * fine})}}</style>` +
    `<path fill="${land}" d="M0 0h${width}v${height}H0z"/>` +
    `<g stroke="#dbe0e4"><path class="s" d="${drawing.minor}"/><path d="${drawing.middle}"/></g>` +
    `<path stroke="#b9c2c9" d="${drawing.major}"/>` +
    `<g stroke="#a9b2b9">${drawing.crosses}</g>` +
    `<g class="s" fill="#6f7a83" stroke="${land}" stroke-width="4" paint-order="stroke">${drawing.heights}</g>` +
    `<path stroke="${land}" stroke-width="8" d="${drawing.track}"/>` +
    `<g stroke="${accent}"><path stroke-width="2" d="${drawing.track}"/>${drawing.marks}</g>` +
    `<g fill="${accentText}" stroke="${land}" stroke-width="4" paint-order="stroke">${drawing.times}</g>` +
    fixed(
      drawing.end,
      `<circle class="t" transform="scale(${fine})" r="6.5" fill="${accent}" stroke="#fff" stroke-width="3"/>`,
    ) +
    `</svg>\n`
  );
}
