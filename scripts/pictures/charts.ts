// The pictures of the chart types, as the charts themselves look: hairlines, no frame, colours in their order.

const colours = ["#2149c1", "#3f9699", "#8a5a9e", "#b98222", "#5b6b7a"];
const [blue, teal, violet] = colours;
const tint = "#a9b8e8";
/**
 * The most that a bar gets, in units of the picture. Six bars on a width of 100 have a step of
 * 16.7 and are 10 wide; on 296 they would be 29.6 and stop at 20.
 */
const BAR_WIDTH = 20;

/**
 * The room for the drawing itself, with its origin at the upper left. Margins are left to the
 * viewBox, so no chart has to reckon with them.
 */
interface Area {
  width: number;
  height: number;
}

/**
 * One decimal is enough at these sizes, and the way back through Number drops a trailing zero: 4.0
 * is written as 4.
 */
const round = (value: number) => Number(value.toFixed(1));
const point = (x: number, y: number) => `${round(x)} ${round(y)}`;

/** Values of 0 to 1 from left to right as corners of a line. */
const corners = ({ width, height }: Area, values: readonly number[]) =>
  values.map((value, i) => point((i * width) / (values.length - 1), height * (1 - value)));

/**
 * The corners come without letters, so the same list can serve here as a line and in the area
 * chart as the upper edge of a filled shape.
 */
const line = (area: Area, values: readonly number[], colour: string, dash = "none") =>
  `<path fill='none' stroke="${colour}" stroke-width="2" stroke-dasharray="${dash}" stroke-linejoin="round" d="M${corners(area, values).join("L")}"/>`;

const grid = ({ width, height }: Area) =>
  `<path stroke="#dfe3e6" d="M${[0, 0.25, 0.5, 0.75, 1].map((share) => `0 ${round(height * share)}h${width}`).join("M")}"/>`;

/** As strokes, whose width stays while the picture is stretched. */
function bars(area: Area, values: readonly (readonly number[])[], fills: readonly string[]): string {
  // Each bar stands in the middle of its step, which leaves half a gap at both ends of the axis.
  const step = area.width / values.length;
  return values
    .map((parts, i) => {
      // Starts at the bottom and climbs with each part, so the parts must be handled in order, the
      // lowest first.
      let top = area.height;
      return parts
        .map((part, k) => {
          const high = part * area.height;
          top -= high;
          // Parts above the first end one unit early, which leaves a gap. At a height of 80, parts
          // of 0.35 and 0.2 run from 52 to 80 and from 36 to 51.
          const bar = `M${point(step * (i + 0.5), top)}v${round(high - (k ? 1 : 0))}`;
          return stroke(bar, fills[k], Math.min(step * 0.6, BAR_WIDTH));
        })
        .join("");
    })
    .join("");
}

/** Angles run clockwise from twelve o'clock, in parts of a round. */
function arc({ width, height }: Area, radius: number, from: number, to: number): string {
  const at = (share: number) => {
    // SVG measures angles from the east, so a quarter is taken off: a share of 0 points straight
    // up and 0.25 to the right. As y grows downwards, larger shares run clockwise.
    const angle = (share - 0.25) * 2 * Math.PI;
    return point(width / 2 + radius * Math.cos(angle), height / 2 + radius * Math.sin(angle));
  };
  // The first flag picks the longer way round for more than half, the second keeps it clockwise. A
  // full round would begin and end at the same point, for which SVG draws no arc.
  return `M${at(from)}A${round(radius)} ${round(radius)} 0 ${to - from > 0.5 ? 1 : 0} 1 ${at(to)}`;
}

const stroke = (path: string, colour: string, width: number) =>
  `<path fill='none' stroke="${colour}" stroke-width="${round(width)}" d="${path}"/>`;

/** Parts of one whole with a white line between them; the whole is as thick as its radius for a pie. */
function shares(area: Area, thick: number): string {
  const radius = area.height / 2;
  // A stroke reaches half its width to both sides, hence the radius less width / 2 below. With a
  // radius of 40, a pie is a circle of 20 that is 40 wide, and a donut of 0.36 covers 25.6 to 40.
  const width = radius * thick;
  // Running totals, not sizes: the parts are 42, 26, 18 and 14 percent. The list has one entry
  // more than there are parts.
  const ends = [0, 0.42, 0.68, 0.86, 1];
  // Taken off at both ends of a part, so two neighbours are 0.008 of a round apart and the ground
  // shows between them.
  const gap = 0.004;
  return ends
    .slice(1)
    .map((end, i) => stroke(arc(area, radius - width / 2, ends[i] + gap, end - gap), colours[i], width))
    .join("");
}

/** An open dial of 270 degrees with its pointer. */
function dial(area: Area, marks: number, value: number): string {
  // The open quarter at the bottom needs no room, so the centre moves down. At a height of 80 it
  // lies at 44.8 with a radius of 43.2, and the dial reaches from 1.6 to about 75.
  const middle = { width: area.width, height: area.height * 1.12 };
  const radius = area.height * 0.54;
  const ray = (share: number, from: number, to: number) => {
    // Counted from the east, unlike in arc: 0 lies at 135 degrees, the lower left, and 1 at 405,
    // the lower right. These are the same ends as -0.375 and 0.375 there.
    const angle = (0.375 + 0.75 * share) * 2 * Math.PI;
    const at = (length: number) =>
      point(middle.width / 2 + length * Math.cos(angle), middle.height / 2 + length * Math.sin(angle));
    return `M${at(from)}L${at(to)}`;
  };
  // Even marks are the long ones, so the number of marks has to be even for the scale to end as it
  // begins.
  const scale = Array.from({ length: marks + 1 }, (_, i) => ray(i / marks, radius * (i % 2 ? 0.9 : 0.82), radius));
  // The order matters: the pointer lies over the scale, and the disc covers the middle.
  return (
    stroke(arc(middle, radius, -0.375, 0.375) + scale.join(""), "#61677a", 1) +
    stroke(ray(value, radius * 0.07, radius * 0.78), "#f00", 2) +
    `<circle cx="${middle.width / 2}" cy="${round(middle.height / 2)}" r="3" fill="#fff" stroke="#61677a"/>`
  );
}

/** The upper halves of rings, as high as there is room. */
function halfRings({ width, height }: Area): string {
  const reach = Math.min(width / 2, height * 0.9);
  // arc takes the middle of the area as its centre, so the added height puts that at (height +
  // reach) / 2. The half rings then have equal room above and below: at 100 by 80, reach is 50 and
  // they stand between 15 and 65.
  const middle = { width, height: height + reach };
  const thick = reach * 0.17;
  return [0.72, 0.58, 0.4]
    .map((value, i) => {
      // Half the thickness, 0.085, on top of 0.915 makes the outermost ring end exactly at reach.
      // Steps of 0.26 leave 0.09 between rings that are 0.17 thick.
      const radius = reach * (0.915 - i * 0.26);
      return (
        stroke(arc(middle, radius, -0.25, 0.25), "#e9ecee", thick) +
        stroke(arc(middle, radius, -0.25, value / 2 - 0.25), colours[i], thick)
      );
    })
    .join("");
}

function heatmap({ width, height }: Area): string {
  const [columns, rows] = [8, 5];
  return Array.from({ length: columns * rows }, (_, i) => {
    const [column, row] = [i % columns, Math.floor(i / columns)];
    // Fixed waves instead of chance, so each run draws the same picture. The product lies between
    // -1 and 1 and the heat therefore between 0 and 1.
    const heat = 0.5 + 0.5 * Math.sin(column * 0.8 + 1.1) * Math.cos(row * 0.9 - 0.6);
    const [w, h] = [width / columns, height / rows];
    return `<path fill="${blue}" fill-opacity="${round(0.08 + 0.9 * heat)}" d="M${point(column * w, row * h)}h${round(w - 1)}v${round(h - 1)}h${round(1 - w)}z"/>`;
  }).join("");
}

const first = [0.22, 0.42, 0.36, 0.6, 0.52, 0.78, 0.7, 0.9];
const second = [0.12, 0.2, 0.3, 0.26, 0.42, 0.38, 0.55, 0.5];

/**
 * The names do more than label: they become the names of the files, and drawWide tells by them
 * which charts may be stretched.
 */
const charts: Record<string, (area: Area) => string> = {
  "Line Chart": (area) => grid(area) + line(area, second, teal, "6 3") + line(area, first, blue),
  "Area Chart": (area) =>
    grid(area) +
    `<path fill="${blue}" fill-opacity=".18" d="M0 ${area.height}L${corners(area, first).join("L")}V${area.height}z"/>` +
    line(area, first, blue),
  "Bar Chart": (area) =>
    grid(area) +
    bars(
      area,
      [0.45, 0.7, 0.55, 0.9, 0.65, 0.8].map((value) => [value]),
      [blue],
    ),
  "Stack Bar Chart": (area) =>
    grid(area) +
    bars(
      area,
      [
        [0.35, 0.2],
        [0.45, 0.3],
        [0.4, 0.15],
        [0.6, 0.3],
        [0.42, 0.25],
        [0.5, 0.35],
      ],
      [blue, tint],
    ),
  "Pie Chart": (area) => shares(area, 1),
  "Donut Chart": (area) => shares(area, 0.36),
  "Radial Bar Chart": (area) =>
    [0.78, 0.6, 0.42]
      .map((value, i) => {
        const radius = area.height * (0.46 - i * 0.13);
        const width = area.height * 0.08;
        // The grey ring stops at 0.999 because an arc of a whole round would vanish.
        return (
          stroke(arc(area, radius, 0, 0.999), "#e9ecee", width) + stroke(arc(area, radius, 0, value), colours[i], width)
        );
      })
      .join(""),
  "Heatmap Chart": heatmap,
  "Gauge Chart": halfRings,
  "RPM Gauge": (area) => dial(area, 16, 0.44),
};

/**
 * Only for the palette; the board's pictures are drawn from the charts alone.
 */
const extras: Record<string, (area: Area) => string> = {
  "Empty Area": ({ width, height }) =>
    `<path fill='none' stroke="#87919a" stroke-dasharray="4 3" d="M.5.5h${width - 1}v${height - 1}H.5z"/>` +
    `<path stroke="#57616a" stroke-width="2" d="M${width / 2 - 8} ${height / 2}h16m-8-8v16"/>`,
  "General Report": ({ width, height }) => {
    // The lower chart has the same height and starts at 0.58, so the two shares add up to the
    // whole.
    const half = { width: width * 0.44, height: height * 0.42 };
    const text = [0, 1, 2, 3].map(
      (i) => `M${round(width * 0.56)} ${round(4 + i * 9)}h${round(width * (i % 2 ? 0.3 : 0.44))}`,
    );
    return (
      `<g>${grid(half)}${line(half, first, blue)}</g><path stroke="#c3cad0" stroke-width="3" d="${text.join("")}"/>` +
      `<g transform="translate(0 ${round(height * 0.58)})">${grid({ width, height: half.height })}` +
      `${bars(
        { width, height: half.height },
        [0.5, 0.8, 0.6, 0.95, 0.4, 0.7, 0.85, 0.55].map((value) => [value]),
        [violet],
      )}</g>`
    );
  },
};

function draw(pictures: typeof charts, width: number, height: number, edge: number): Record<string, string> {
  // The viewBox begins at minus the edge, which puts the area's origin that far inside. 120 by 100
  // with an edge of 10 leaves 100 by 80.
  const area = { width: width - 2 * edge, height: height - 2 * edge };
  return Object.fromEntries(
    Object.entries(pictures).map(([name, content]) => [
      name,
      `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="${-edge} ${-edge} ${width} ${height}">${content(area)}</svg>\n`,
    ]),
  );
}

/** Charts along axes take the width that they get, round ones stay round. */
function drawWide(pictures: typeof charts): Record<string, string> {
  // Begins as an attribute and closes the svg tag itself, which is why a round chart gets a bare
  // ">" in its place.
  const stretch = `preserveAspectRatio="none"><style>path{vector-effect:non-scaling-stroke}</style>`;
  return Object.fromEntries(
    Object.entries(pictures).map(([name, content]) => {
      const isRound = /Pie|Donut|Radial|Gauge/.test(name);
      return [
        name,
        `<svg xmlns="http://www.w3.org/2000/svg" width="296" height="140" viewBox="0 -1.5 296 140"${isRound ? ">" : ` ${stretch}`}${content({ width: 296, height: 136 })}</svg>\n`,
      ];
    }),
  );
}

/** By name: for the palette and the cards of reports, and wide ones for the designer's board. */
export const paletteCharts = draw({ ...charts, ...extras }, 120, 100, 10);
export const boardCharts = drawWide(charts);
