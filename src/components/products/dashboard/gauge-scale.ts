import { type GaugeBand, readBands } from "~/components/chart/gauge-bands";
import { ConstantParameterUnitTypes as Unit } from "~/models/constant-parameter-unit-types";

interface Scale {
  min: number;
  max: number;
  divisions: number;
}

/** What a scale shows where nobody has said what the values can be. */
const usualRanges = new Map<number, readonly [min: number, max: number]>([
  [Unit.rpm, [0, 3000]],
  [Unit.celcius, [-40, 120]],
  [Unit.voltage, [0, 32]],
  [Unit.kpa, [0, 1000]],
  [Unit.bar, [0, 400]],
  [Unit.kmh, [0, 140]],
]);

/** Temperatures and pressures that span less than ten have a part for each unit. */
const byUnit = new Set([Unit.celcius, Unit.bar, Unit.kpa]);

export function scaleOf(unitTypeId: number, min?: number | null, max?: number | null): Scale {
  const isRange = typeof min === "number" && typeof max === "number" && max > min;
  const [low, high] = isRange ? [min, max] : (usualRanges.get(unitTypeId) ?? [0, 100]);
  return { min: low, max: high, divisions: divisionsOf(high - low, byUnit.has(unitTypeId)) };
}

/** The numbers on the scale are to be round ones. */
function divisionsOf(span: number, isByUnit: boolean): number {
  if (isByUnit) return span < 10 ? Math.ceil(span) : 10;
  return span % 10 && !(span % 8) ? 8 : 10;
}

/** The bands of a scale, but for the widest: what is usual needs no colour. */
export function bandsOf(json: string | null | undefined): GaugeBand[] {
  const bands = readBands(json);
  const widest = bands.toSorted((a, b) => b.to - b.from - (a.to - a.from)).at(0);
  return bands.filter((band) => band !== widest && band.to > band.from);
}
