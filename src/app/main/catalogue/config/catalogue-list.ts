/*
 * Builds the list definition shared by the catalogues, whose entries differ only in whether they
 * have a description and a property count. The flag `isOfOperations` decides this for the columns,
 * the layout and the filters together, so the three stay in step.
 */
import type { ListDefinition } from "~/components/frames/list-definition";
import { statusColumn } from "~/components/list/zep-data-table/status-column";
import { Abilities } from "~/models/abilities";
import type { CatalogueEntry } from "./catalogue-entry";

type Texts = readonly { prop: "Name" | "Desc"; label: string }[];

const name: Texts = [{ prop: "Name", label: "LCOD_LBL_NAME" }];
const description: Texts = [{ prop: "Desc", label: "LCOD_LBL_DESC" }];
const count = "LCOD_LBL_PROPERTY_COUNT";

/** The list of a catalogue whose entries stand at addresses below `at`. */
export function catalogueList(at: string, { isOfOperations = false } = {}): ListDefinition<CatalogueEntry> {
  // One array feeds the text columns, the search and the text filters. Operations get Name and
  // Desc, other lists only Name.
  const texts = isOfOperations ? [...name, ...description] : name;
  // A layout has one width more than there are data columns: five for the four of operations,
  // three for the two of the others. A new column therefore needs a new width too.
  return {
    // What is deleted stays stored for those that use it.
    fixed: () => "StatusId eq 1 or StatusId eq 2",
    dataColumns: [
      ...texts.map(({ prop, label }) => ({ name: prop, label, fxShow: "xs", sortDisabled: true }) as const),
      ...(isOfOperations ? [{ name: "PropertyCount", label: count, fxShow: "xs", sortDisabled: true } as const] : []),
      statusColumn,
    ],
    layouts: [
      isOfOperations
        ? { from: 0, columns: ["30%", "*", 112, 80, 80], rest: 240, rowHeight: 28 }
        : { from: 0, columns: ["*", 80, 80], rowHeight: 28 },
    ],
    notExpandable: true,
    record: { at, name: "LCOD_LBL_DETAIL" },
    filterString: texts.map(({ prop }) => prop),
    detailedFilters: [
      ...texts.map(({ prop, label }) => ({ type: "text", prop, label, icon: "text_fields" }) as const),
      ...(isOfOperations ? [{ type: "number", prop: "PropertyCount", label: count, icon: "keyboard" } as const] : []),
      { type: "slide-toggle", prop: "StatusId", label: "LCOD_LBL_STATUS" },
    ],
    add: { ability: Abilities.configAdmin },
  };
}
