import type { ChartOptions, ChartSeries } from "~/models/chart";
import { ConstantParameters } from "~/models/constant-parameters";
import type { CardDataRow } from "~/models/history/records";
import { roundedText } from "~/models/rounded-text";

/** A number with two decimals and its unit. */
export interface Figure {
  value: string;
  unit?: string;
}

/** The figures behind one line of a chart. */
export interface ProductStatistics {
  /** The place of the line among the chart's series. */
  series: number;
  ProductName: string;
  MinValue: Figure;
  AvgValue: Figure;
  MaxValue: Figure;
  DifferentMinMax: Figure;
  TotalFuel: Figure;
  WorkingTime: Figure;
  AvgFuelValue: Figure;
}

/** One row for each line that is ever above or below 0. Fuel and hours are known by the product's name alone. */
export function statisticsOf({ series, yAxes }: ChartOptions, cards: readonly CardDataRow[]): ProductStatistics[] {
  const totals = new Map(cards.map(({ Name, ParameterId, Data }) => [`${ParameterId} ${Name}`, Data[0]?.[0]]));
  return (series as readonly (ChartSeries | number)[]).flatMap((line, index) => {
    if (typeof line === "number") return [];
    const values = line.data.flatMap(([, value]) => value || []);
    if (!values.length) return [];
    let [least, greatest, sum] = [Infinity, -Infinity, 0];
    for (const value of values) {
      [least, greatest] = [Math.min(least, value), Math.max(greatest, value)];
      sum += value;
    }
    const measured = (value: number): Figure => ({ value: roundedText(value, 2), unit: yAxes[0].unit });
    const fuel = totals.get(`${ConstantParameters.totalFuel} ${line.name}`);
    const hours = totals.get(`${ConstantParameters.workingTime} ${line.name}`);
    return {
      series: index,
      ProductName: line.name,
      MinValue: measured(least),
      AvgValue: measured(sum / values.length),
      MaxValue: measured(greatest),
      DifferentMinMax: measured(greatest - least),
      TotalFuel: known(fuel, "L"),
      WorkingTime: known(hours, "h"),
      AvgFuelValue: known(fuel && hours ? fuel / hours : undefined, "L/h"),
    };
  });
}

/** Nothing burnt or worked is as good as unknown. */
function known(value: number | undefined, unit: string): Figure {
  const text = value ? roundedText(value, 2) : "";
  return Number(text) ? { value: text, unit } : { value: "-" };
}
