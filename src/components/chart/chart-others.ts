import type { ChartOptions, ChartPoint, ChartSeries } from "~/models/chart";
import { colorsOf, seriesOf } from "./chart-entries";

/** Lower rows of a heat map would vanish. */
const MOST_ROWS = 50;
/** So many lines can be told apart by a table that names them. */
const MOST_LISTED = 300;

/** What several series have at a time. */
interface Span {
  time: number;
  count: number;
  sum: number;
  least: number;
  greatest: number;
}

/**
 * The chart with all series that have no look of their own as one: nobody could tell them apart, and thousands of them
 * would hold the page up. Parts of a whole are added up; of others the one has the mean, and tells how far they reach.
 */
export function withOthers(options: ChartOptions, name: string): ChartOptions {
  const series = seriesOf(options);
  const own = options.kind === "heatmap" ? MOST_ROWS - 1 : colorsOf(options).length;
  const isNamed = series.length <= MOST_LISTED && series.some(({ isListed }) => isListed);
  // Values on scales of their own have nothing in common.
  const isOfOneKind = options.stacked || options.yAxes.length < 2;
  if (series.length < own + 2 || isNamed || !isOfOneKind) return options;
  const others = spansOf(series.slice(own).map(({ data }) => data));
  const data = others.map(({ time, count, sum }): ChartPoint => {
    if (!count) return [time, null];
    return [time, options.stacked ? sum : sum / count];
  });
  const known = others.filter(({ count }) => count);
  const range = new Map(known.map(({ time, least, greatest }) => [time, [least, greatest] as const]));
  const one: ChartSeries = { name, data, ...(!options.stacked && { range }) };
  return { ...options, series: [...series.slice(0, own), one] };
}

function spansOf(lists: readonly (readonly ChartPoint[])[]): Span[] {
  const longest = lists.reduce((most, { length }) => Math.max(most, length), 0);
  const spans = spansAt(lists, (time) => time, 2 * longest);
  if (spans) return spans;
  // Each has times of its own. Over equal steps they can be compared.
  const [from, to] = lists.reduce(
    ([from, to], data) => (data.length ? [Math.min(from, data[0][0]), Math.max(to, data.at(-1)![0])] : [from, to]),
    [Infinity, -Infinity],
  );
  const step = (to - from) / longest;
  return spansAt(lists, (time) => from + Math.min(Math.floor((time - from) / step), longest - 1) * step)!;
}

/** Nothing where there are more times than `most`. */
function spansAt(
  lists: readonly (readonly ChartPoint[])[],
  stepOf: (time: number) => number,
  most = Infinity,
): Span[] | undefined {
  const spans: Span[] = [];
  const places = new Map<number, number>();
  for (const data of lists) {
    let place = 0;
    for (const [at, value] of data) {
      const time = stepOf(at);
      // Most lists have the same times, one after the other: millions of them needn't be looked up.
      if (spans[place]?.time !== time) place = places.get(time) ?? spans.length;
      if (place === spans.length) {
        if (place === most) return undefined;
        places.set(time, place);
        spans.push({ time, count: 0, sum: 0, least: Infinity, greatest: -Infinity });
      }
      const span = spans[place++];
      if (value === null) continue;
      span.count++;
      span.sum += value;
      if (value < span.least) span.least = value;
      if (value > span.greatest) span.greatest = value;
    }
  }
  return spans.sort((a, b) => a.time - b.time);
}
