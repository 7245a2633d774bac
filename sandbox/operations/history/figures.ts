import type { Call } from "../../call.ts";
import { counters, daily } from "../../data/telemetry/values.ts";
import type { Period } from "../../period.ts";
import type { Row } from "../../store.ts";

/** Turns what products reported of a parameter into the figures of a chart. */

export interface Reading {
  /** Milliseconds since 1970. */
  time: number;
  value: number;
}

/** How the values of a time, and then those of several products, become one. */
export const processes = {
  avg: (values: readonly number[]) => sum(values) / values.length,
  min: (values: readonly number[]) => values.reduce((least, value) => Math.min(least, value)),
  max: (values: readonly number[]) => values.reduce((most, value) => Math.max(most, value)),
  sum,
};
export type Process = keyof typeof processes;

/** Of many products over a long time not every message is looked at. */
const MOST_READINGS = 200_000;

const MINUTE = 60_000;
/** Steps of a time axis: the shortest one that gives no more than so many points. */
const steps = [10, 60, 180, 1440].map((minutes) => minutes * MINUTE);
const DAY = 1440 * MINUTE;
const MOST_POINTS = 150;
/** A vehicle that stands still reports once an hour, so groups need steps that long. */
const GROUP_STEP = 60 * MINUTE;
/** Hours are told by the clocks of the services; days begin where the period does, which is midnight to whoever chose it. */
const LOCAL = 180 * MINUTE;

/** What the products reported of a parameter in the period: a list each, oldest first. */
export function readingsOf({ db }: Call, products: readonly Row[], parameter: number, [min, max]: Period): Reading[][] {
  const source = db.source("history", "ParameterHistory");
  const [start, end] = [Date.parse(min), Date.parse(max)];
  return products.map(({ Id }) => {
    const bounds = { ProductId: { eq: Id }, ParameterId: { eq: parameter }, DeviceDateTime: { min, max } };
    const rows = source.candidates(bounds);
    const every = Math.ceil((rows.length * products.length) / MOST_READINGS);
    const inTime = rows
      // Both ends tell how much a counter has grown, and the very first row may lie before the period.
      .filter((_, index) => index < 2 || (rows.length - 1 - index) % every === 0)
      .map(({ DeviceDateTime, Value }) => ({ time: Date.parse(String(DeviceDateTime)), value: Number(Value) }));
    return inTime.filter(({ time }) => time >= start && time <= end);
  });
}

/** How much has been counted in the period. What begins anew each morning starts from 0 then. */
export function growth(readings: readonly Reading[]): number {
  let grown = 0;
  for (const [index, { value }] of readings.entries()) {
    const before = index ? readings[index - 1].value : value;
    grown += value < before ? value : value - before;
  }
  return round(grown);
}

/** One value for the whole period; none when nothing was reported. Of what is counted the sum is what has been added to it. */
export function overall(lists: readonly Reading[][], parameter: number, process: Process): number[][] {
  const isGrowth = process === "sum" && [...counters, ...daily].includes(parameter);
  const values = lists
    .filter(({ length }) => length)
    .map((readings) => (isGrowth ? growth(readings) : processes[process](readings.map(({ value }) => value))));
  return values.length ? [[round(processes[process](values))]] : [];
}

/** A point for each step of time in which something was reported. Counters are shown as totals, whatever the process. */
export function throughTime(
  lists: readonly Reading[][],
  parameter: number,
  process: Process,
  [min, max]: Period,
): number[][] {
  const length = Date.parse(max) - Date.parse(min);
  const fine = steps.find((step) => length / step <= MOST_POINTS) ?? DAY;
  const isCounter = counters.includes(parameter);
  const isDaily = daily.includes(parameter);
  const step = isDaily && length > DAY ? DAY : lists.length > 1 ? Math.max(fine, GROUP_STEP) : fine;
  const condense = processes[isDaily && process === "sum" ? "max" : process];
  const series = lists.map((readings) => valuesByStep(readings, step, step === DAY ? Date.parse(min) : -LOCAL));
  const last = series.map((): number | undefined => undefined);

  const points: number[][] = [];
  const times = [...new Set(series.flatMap((values) => [...values.keys()]))].sort((a, b) => a - b);
  for (const time of times) {
    const values = series.flatMap((byStep, index) => {
      const found = byStep.get(time);
      if (!isCounter) return found ? condense(found) : [];
      // A counter keeps its total while its product is silent.
      return (last[index] = found?.at(-1) ?? last[index]) ?? [];
    });
    points.push([time, round(processes[process](values))]);
  }
  return points;
}

function valuesByStep(readings: readonly Reading[], step: number, origin: number): Map<number, number[]> {
  const values = new Map<number, number[]>();
  for (const { time, value } of readings) {
    const start = Math.floor((time - origin) / step) * step + origin;
    const found = values.get(start);
    if (found) found.push(value);
    else values.set(start, [value]);
  }
  return values;
}

function sum(values: readonly number[]): number {
  return values.reduce((total, value) => total + value, 0);
}

function round(value: number): number {
  return Math.round(value * 100) / 100;
}
