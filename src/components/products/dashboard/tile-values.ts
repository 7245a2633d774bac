import { inject, Service } from "@angular/core";

import { LastMessages } from "~/components/vehicle/last-messages";
import { isPartOfHour } from "~/components/vehicle/map-drawer-parameter-list/parameter-rows";
import { ConstantParameters } from "~/models/constant-parameters";
import { partsOfHour } from "~/models/constant-product-parameter";
import { QueryBuilder } from "~/models/query/query-builder";
import { roundedText } from "~/models/rounded-text";
import type {
  ParameterOrder,
  ParameterUnitType,
  PeriodicParameterValue,
  ProductTypeToParameterDefinition,
} from "~/models/system/records";
import { hasBus } from "~/models/value-gap";
import { ParameterOrderService } from "~/providers/entities/parameter-order.service";
import { ParameterService } from "~/providers/entities/parameter.service";
import { PeriodicParameterValueService } from "~/providers/entities/periodic-parameter-value.service";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import type { TileValue } from "./product-single-dashboard-card.component";

/** What a product last reported, as its dashboard shows it. */
export interface TileValues {
  definitions: readonly ProductTypeToParameterDefinition[];
  tiles: readonly TileValue[];
  /** Hour counters, which stand together. */
  table: readonly PeriodicParameterValue[];
  /** Whether its unit hears the product's own bus, as far as the values tell. */
  isBusHeard?: boolean;
  order?: ParameterOrder;
}

/** Reads the newest values of a product, with what its type says about showing them. */
@Service()
export class TileValueReader {
  readonly #types = inject(ProductTypeService);
  readonly #values = inject(PeriodicParameterValueService);
  readonly #orders = inject(ParameterOrderService);
  readonly #parameters = inject(ParameterService);
  readonly #messages = inject(LastMessages);

  async read(productId: number, typeId: number, query: QueryBuilder): Promise<TileValues> {
    void this.#messages.ask(productId);
    const defined = new QueryBuilder().setSelect("*").setExpand("ParameterDefinition");
    const [{ dataList: definitions }, { dataList: values }, { data: order }] = await Promise.all([
      this.#types.getProductTypesParameterDefinitions(typeId, defined),
      this.#values.setQueryBuilder(query).getProductPeriodicParameterValues(productId),
      this.#orders.setQueryBuilder(new QueryBuilder()).getParameterOrderByProductType(typeId),
    ]);
    const isTable = ({ ParameterUnitType }: PeriodicParameterValue) => ParameterUnitType?.DashboardType === "table";
    const shown = values.filter((value) => !isTable(value) && isVisible(value, definitions));
    const hour = shown.some(isPartOfHour) ? await this.#parameters.hour() : undefined;
    this.#messages.hear(productId, values);
    return {
      definitions,
      tiles: shown.map((value) => written(value, hour)),
      table: shownCounters(values.filter(isTable), definitions),
      isBusHeard: hasBus(values),
      order,
    };
  }
}

/** The first definition of a parameter counts. The state of the CAN bus is nothing to look at. */
function isVisible(
  { ParameterId }: PeriodicParameterValue,
  definitions: readonly ProductTypeToParameterDefinition[],
): boolean {
  const link = definitions.find(({ ParameterDefinition }) => ParameterDefinition?.ParameterId === ParameterId);
  return !!link?.IsVisibleInDashboard && ParameterId !== Number(ConstantParameters.isCanBusOn);
}

/** The hour counters that dashboards of this type show. */
export function shownCounters(
  values: readonly PeriodicParameterValue[],
  definitions: readonly ProductTypeToParameterDefinition[],
): PeriodicParameterValue[] {
  const links = definitions.filter((link) => link.IsVisibleInDashboard);
  const visible = new Set(links.map(({ ParameterDefinitionId }) => ParameterDefinitionId));
  return values.filter(({ Parameter }) => Parameter?.ParameterDefinition?.some(({ Id }) => visible.has(Id)));
}

/** Plain figures have at most one decimal, but versions those that they have; all times are told in hours. */
function written(row: PeriodicParameterValue, hour?: ParameterUnitType): TileValue {
  const { Value, ParameterId, ParameterUnitType } = row;
  if (hour && isPartOfHour(row) && typeof Value === "number") {
    const hours = Number(roundedText(Value / partsOfHour.get(row.ParameterUnitTypeId)!, 1));
    return { ...row, Value: hours, ParameterUnitType: hour, ParameterUnitTypeId: hour.Id };
  }
  const isPlain = ParameterUnitType?.DashboardType === "standart" && typeof Value === "number";
  const isVersion = ParameterId === Number(ConstantParameters.softwareVersion);
  if (!isPlain || Number.isInteger(Value) || isVersion) return row;
  return { ...row, Value: roundedText(Value, 1) };
}
