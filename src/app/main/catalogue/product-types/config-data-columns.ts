import type { ZEPDataTableColumnData } from "~/components/list/zep-data-table/columns";
import type { Draft } from "~/models/draft";
import type { QuickFilterFields } from "~/models/query/quick-filter";
import type { ConfigData, ProductTypeToConfigData } from "~/models/system/records";

/** What a value is, wherever a product type has it or can get it. */
export const configDataColumns: readonly ZEPDataTableColumnData<ConfigData>[] = [
  { name: "Id", label: "LCOD_LBL_ID", fxShow: "sm", sortDisabled: true },
  { name: "ParameterSource.Name", label: "LCOD_LBL_PARAMETER_SOURCE", fxShow: "xs", sortDisabled: true },
  { name: "Explanation", label: "LCOD_LBL_DESCRIPTION", fxShow: "xs", sortDisabled: true, isName: true },
];

export const configDataSearch = {
  expand: "ParameterSource, ProductTypeToConfigData",
  filterString: ["Explanation", "SendValue", "ParameterSource/Name"],
  filterNumber: ["Id"],
} satisfies QuickFilterFields<ConfigData> & { expand: string };

/** The back end gets the type's id as the text that stands in addresses. */
export function linkOf(ConfigDataId: number, productTypeId: number): Draft<ProductTypeToConfigData> {
  return { ConfigDataId, ProductTypeId: String(productTypeId) as unknown as number };
}
