/** The figures beside a value axis: from the least to the greatest, so far apart. */
export interface ValueScale {
  min: number;
  max: number;
  interval: number;
}

/** Room for one figure, in pixels. */
const FIGURE_HEIGHT = 56;
const MOST_FIGURES = 6;

/** Steps in which people count. Those of percentages reach 100. */
const STEPS = [1, 2, 3, 5, 10];
const PERCENT_STEPS = [1, 2, 5, 10];

/** Round figures around a range of values. */
export function valueScale(least: number, greatest: number, height: number, unit?: string): ValueScale {
  const isPercent = unit === "%";
  const steps = isPercent ? PERCENT_STEPS : STEPS;
  // One value alone stands in the middle, but zero at the foot.
  const margin = least === greatest ? Math.abs(least) / 2 : 0;
  const most = isPercent && greatest <= 100 ? 100 : Infinity;
  const [from, to] = least || greatest ? [least - margin, Math.min(greatest + margin, most)] : [0, 1];
  const count = Math.min(MOST_FIGURES, Math.max(2, Math.floor(height / FIGURE_HEIGHT)));
  let interval = roundStep((to - from) / count, steps);
  // Its ends are round, too, and may lie further apart than the values.
  while (Math.ceil(to / interval) - Math.floor(from / interval) > count) interval = roundStep(interval * 1.01, steps);
  return { min: Math.floor(from / interval) * interval, max: Math.ceil(to / interval) * interval, interval };
}

function roundStep(least: number, steps: readonly number[]): number {
  const power = 10 ** Math.floor(Math.log10(least));
  const step = steps.find((step) => step * power >= least) ?? 10;
  return step * power;
}

/** A figure of the scale, without the traces of binary numbers. */
export function figureText(value: number, { interval }: ValueScale): string {
  const decimals = Math.max(0, -Math.floor(Math.log10(interval) + 1e-9));
  return (Math.abs(value) < interval / 2 ? 0 : value).toFixed(decimals);
}
