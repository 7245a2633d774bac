import { TruncatePipe } from "~/components/list/value-pipes";
import { ConstantParameters } from "~/models/constant-parameters";
import { partsOfHour } from "~/models/constant-product-parameter";
import { roundedText } from "~/models/rounded-text";
import type {
  ParameterUnitType,
  PeriodicParameterValue,
  ProductTypeToParameterDefinition,
} from "~/models/system/records";
import { gapOf, hasBus } from "~/models/value-gap";
import type { Texts } from "~/providers/texts/texts";

/** What a drawer shows of one parameter: "Engine speed", "1640", "rpm". Some parameters have a name alone. */
export interface ParameterRow {
  id: number;
  name: string;
  text?: string;
  /** The same without decimals beyond the second. */
  shortText?: string;
  unit?: string;
}

const BUS: number = ConstantParameters.isCanBusOn;

const cut = new TruncatePipe();
const answers = new Map([
  ["0", "LCOD_LBL_FALSE"],
  ["1", "LCOD_LBL_TRUE"],
]);

/** Times in seconds and minutes, which are told in hours. */
export function isPartOfHour({ ParameterUnitTypeId }: PeriodicParameterValue): boolean {
  return (partsOfHour.get(ParameterUnitTypeId) ?? 1) > 1;
}

/** The values that a product's type lets dashboards show, as texts. `hours` is the unit in which all times are told. */
export function parameterRows(
  values: readonly PeriodicParameterValue[],
  links: readonly ProductTypeToParameterDefinition[],
  hours: ParameterUnitType | undefined,
  texts: Texts,
  now: number,
): ParameterRow[] {
  const isBusHeard = hasBus(values);
  return values
    .filter(({ ParameterId }) => ParameterId !== BUS && isVisible(ParameterId, links))
    .map((value) => {
      const { Parameter: parameter, ParameterId: id } = value;
      const name = texts.name(parameter?.ParameterTranslation) || (parameter?.ShortDesc ?? "");
      const gap = gapOf(value, isBusHeard, now);
      if (gap === "-") return { id, name, text: gap, shortText: gap };
      const { text, unit } = measured(value, hours);
      return { id, name, ...shown(gap || text, unit, texts) };
    });
}

function isVisible(parameterId: number, links: readonly ProductTypeToParameterDefinition[]): boolean {
  return links.find((link) => link.ParameterDefinition?.ParameterId === parameterId)?.IsVisibleInDashboard !== false;
}

function measured(value: PeriodicParameterValue, hours?: ParameterUnitType) {
  const { Value: number, ParameterUnitType: unit } = value;
  const isRounded = unit?.DashboardType === "standart" && !Number.isInteger(number);
  const text = isRounded ? roundedText(number, 1) : String(number);
  if (!isPartOfHour(value) || !hours) return { text, unit };
  return { text: roundedText(Number(text) / partsOfHour.get(value.ParameterUnitTypeId)!, 2), unit: hours };
}

function shown(text: string, unit: ParameterUnitType | null | undefined, texts: Texts): Partial<ParameterRow> {
  const measure = { text, shortText: cut.transform(text) };
  switch (unit?.DashboardType) {
    case "gauge":
    case "standart":
    case "table":
      // The unit of plain numbers is a blank.
      return { ...measure, unit: texts.get(unit.Name).trim() };
    case "gpsSignalSvg":
    case "batteryLevel":
      return { ...measure, unit: "%" };
    case "toggle": {
      const word = texts.get(answers.get(text) ?? text);
      return { text: word, shortText: word };
    }
    case "custom-label": {
      const key = `${unit.Name}_${text}`;
      const label = texts.get(key);
      // A value that nobody has named is shown as it is.
      const word = label === key ? text : label;
      return { text: word, shortText: word };
    }
    default:
      return {};
  }
}
