/** The figures beside a value axis: from the least to the greatest, so far apart. */
export interface ValueScale {
  min: number;
  max: number;
  interval: number;
}

/** Room for one figure, in pixels. */
const FIGURE_HEIGHT = 56;
const MOST_FIGURES = 6;

/** Round figures around a range of values. */
export function valueScale(least: number, greatest: number, height: number): ValueScale {
  // One value alone stands in the middle, but zero at the foot.
  const margin = least === greatest ? Math.abs(least) / 2 : 0;
  const [from, to] = least || greatest ? [least - margin, greatest + margin] : [0, 1];
  const count = Math.min(MOST_FIGURES, Math.max(2, Math.floor(height / FIGURE_HEIGHT)));
  let interval = roundStep((to - from) / count);
  // Its ends are round, too, and may lie further apart than the values.
  while (Math.ceil(to / interval) - Math.floor(from / interval) > count) interval = roundStep(interval * 1.01);
  return { min: Math.floor(from / interval) * interval, max: Math.ceil(to / interval) * interval, interval };
}

/** The next step that people count in. */
function roundStep(least: number): number {
  const power = 10 ** Math.floor(Math.log10(least));
  const step = [1, 2, 3, 5, 10].find((step) => step * power >= least) ?? 10;
  return step * power;
}

/** A figure of the scale, without the traces of binary numbers. */
export function figureText(value: number, { interval }: ValueScale): string {
  const decimals = Math.max(0, -Math.floor(Math.log10(interval) + 1e-9));
  return (Math.abs(value) < interval / 2 ? 0 : value).toFixed(decimals);
}
