import { seriesOf } from "~/components/chart/chart-entries";
import type { ChartOptions } from "~/models/chart";
import { ConstantParameters } from "~/models/constant-parameters";
import type { CardDataRow } from "~/models/history/records";
import { roundedText } from "~/models/rounded-text";

/** A number with two decimals and its unit. */
export interface Figure {
  value: string;
  /** A key or a text. */
  unit?: string;
}

/** What a product has burnt and worked in a period. */
export interface ProductTotals {
  TotalFuel: Figure;
  WorkingTime: Figure;
  AvgFuelValue: Figure;
}

/** The figures behind one line of a chart. */
export interface ProductStatistics extends ProductTotals {
  /** The place of the line among the chart's series. */
  series: number;
  ProductName: string;
  MinValue: Figure;
  AvgValue: Figure;
  MaxValue: Figure;
  DifferentMinMax: Figure;
}

/** The way in which the fuel and the hours of products are asked for. */
export const TOTALS_PROCESS_TYPE = 3;

/** The ids of lines that share their name with another one. */
export function namesakesIn(chart: ChartOptions): number[] {
  const lines = seriesOf(chart);
  const counts = Map.groupBy(lines, ({ name }) => name);
  return lines.flatMap(({ id, name }) => (id !== undefined && counts.get(name)!.length > 1 ? id : []));
}

/**
 * One row for each line that is ever above or below 0. Fuel and hours are known by the product's name alone, but for
 * namesakes, who have theirs by id.
 */
export function statisticsOf(
  chart: ChartOptions,
  cards: readonly CardDataRow[],
  namesakes: ReadonlyMap<number | undefined, readonly CardDataRow[]> = new Map(),
): ProductStatistics[] {
  const byName = Map.groupBy(cards, ({ Name }) => Name);
  return seriesOf(chart).flatMap((line, index) => {
    const values = line.data.flatMap(([, value]) => value || []);
    if (!values.length) return [];
    let [least, greatest, sum] = [Infinity, -Infinity, 0];
    for (const value of values) {
      [least, greatest] = [Math.min(least, value), Math.max(greatest, value)];
      sum += value;
    }
    const measured = (value: number): Figure => ({ value: roundedText(value, 2), unit: chart.yAxes[0].unit });
    return {
      series: index,
      ProductName: line.name,
      MinValue: measured(least),
      AvgValue: measured(sum / values.length),
      MaxValue: measured(greatest),
      DifferentMinMax: measured(greatest - least),
      ...totalsOf(namesakes.get(line.id) ?? byName.get(line.name) ?? []),
    };
  });
}

/** Takes the rows of one product. */
export function totalsOf(cards: readonly CardDataRow[]): ProductTotals {
  const totalOf = (id: number) => cards.find(({ ParameterId }) => ParameterId === id)?.Data[0]?.[0];
  const [fuel, hours] = [totalOf(ConstantParameters.totalFuel), totalOf(ConstantParameters.workingTime)];
  return {
    TotalFuel: known(fuel, "LCOD_LBL_UNIT_TYPE_LITER"),
    WorkingTime: known(hours, "LCOD_LBL_HOUR"),
    AvgFuelValue: known(fuel && hours ? fuel / hours : undefined, "LCOD_LBL_UNIT_TYPE_LITER_PER_HOUR"),
  };
}

/** Nothing burnt or worked is as good as unknown. */
function known(value: number | undefined, unit: string): Figure {
  const text = value ? roundedText(value, 2) : "";
  return Number(text) ? { value: text, unit } : { value: "-" };
}
