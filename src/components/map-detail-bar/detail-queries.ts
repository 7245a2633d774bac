import { Conditions } from "~/models/conditions";
import { Configure } from "~/models/configure";
import type { Languages } from "~/models/languages";
import { QueryBuilder } from "~/models/query-builder";
import type { GpsList, PeriodicParameterValue } from "~/models/system/records";

/** The products whose name or number holds the text, in the page that `page` stands at. */
export function constructProductQueryFilter(text: string, page: QueryBuilder): QueryBuilder {
  const where = new Conditions<GpsList>();
  const fields = (["Product/Name", "Product/SerialNo", "Product/Device/SerialCode"] as const).map(
    (path) => `(${where.contains(path, text)})`,
  );
  return queryFor(page)
    .setOrder("Id")
    .setExpand("Product")
    .setFilter(text ? fields.join(" or ") : "");
}

/** The values of parameters whose name holds the text, the highest first. */
export function constructParameterQueryFilter(text: string, page: QueryBuilder, languages: Languages): QueryBuilder {
  const names = Configure.getTranslateFilter("ParameterTranslation", languages);
  const filter = new Conditions<PeriodicParameterValue>().anyName("Parameter/ParameterTranslation", text);
  return queryFor(page)
    .setOrder("Value desc")
    .setExpand(`Parameter($expand=${names}), ParameterUnitType`)
    .setFilter(text ? `(${filter})` : undefined);
}

/** The faults with a number in one of their codes. Any other text limits nothing. */
export function constructFaultQueryFilter(text: string, page: QueryBuilder): QueryBuilder {
  const fields = ["Spn", "Fmi", "Oc"].map((field) => `(${field} eq ${text})`);
  return queryFor(page).setFilter(/^\d+$/.test(text) ? fields.join(" or ") : undefined);
}

function queryFor({ top, skip }: QueryBuilder): QueryBuilder {
  return new QueryBuilder().setTop(top).setSkip(skip);
}
