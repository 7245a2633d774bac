/*
 * Holds what the lists of change requests and the answer dialog share: the states of a request and
 * the definition of the list. A state comes from the back end as a word and is turned into the key
 * of its text, which the column shows and the checks compare. The filter by state is built from
 * the same table, so a new state is added in one place.
 */
import { inject } from "@angular/core";

import type { ListDefinition } from "~/components/frames/list-definition";
import type { WidthClass } from "~/components/list/zep-data-table/columns";
import type { UnitChangeRequests } from "~/models/system/records";
import { ProductService } from "~/providers/entities/product.service";
import type { UnitChangeAnswer } from "~/providers/entities/unit-change-request.service";
import { UnitService } from "~/providers/entities/unit.service";

/**
 * Named on its own because isPending compares with it; the table below must use the same key.
 */
const PENDING = "LCOD_LBL_UNIT_CHANGE_PENDING";

/**
 * The name is the word in the stored record, the value is the key of its text. A pending request
 * is stored as "Create".
 */
const states = [
  { value: PENDING, name: "Create" },
  { value: "LCOD_LBL_UNIT_CHANGE_APPROVED", name: "Approved" },
  { value: "LCOD_LBL_UNIT_CHANGE_DENIED", name: "Denied" },
];

/** The key of how a request stands. */
export function stateOf({ ChangeStatus }: Pick<UnitChangeAnswer, "ChangeStatus">): string {
  // "Denied" gives LCOD_LBL_UNIT_CHANGE_DENIED. Anything that isn't one of the three words, a
  // number included, gives the key for an unknown state.
  return states.find(({ name }) => name === ChangeStatus)?.value ?? "LCOD_LBL_UNKNOWN_STATUS";
}

/**
 * An unknown state isn't pending, so the answer dialog treats such a request as no longer open.
 */
export function isPending(request: Pick<UnitChangeAnswer, "ChangeStatus">): boolean {
  return stateOf(request) === PENDING;
}

/** A list of requests. What matters most on phones isn't the same for those who ask and those who answer. */
export function unitChanges(widths: Record<"oldUnit" | "status", WidthClass>) {
  // Services are injected here and in the filters below, so callers need an injection context. The
  // two unit filters share this part and add their own property and label.
  const unit = { type: "auto-complete", service: inject(UnitService), displayName: ["ShortName"] } as const;
  return {
    expand: "Product, OldUnit, NewUnit",
    order: "CreatedTime desc",
    dataColumns: [
      { name: "ChangeReason", label: "LCOD_LBL_CHANGE_REASON", fxShow: "lg", type: "tooltip", sortDisabled: true },
      { name: "Product.Name", label: "LCOD_LBL_PRODUCT_NAME", fxShow: "xs", sortDisabled: true },
      { name: "OldUnit.ShortName", label: "LCOD_LBL_OLD_UNIT", fxShow: widths.oldUnit, sortDisabled: true },
      { name: "NewUnit.ShortName", label: "LCOD_LBL_NEW_UNIT", fxShow: "xs", sortDisabled: true },
      {
        name: "ChangeStatus",
        label: "LCOD_LBL_CHANGE_STATUS",
        fxShow: widths.status,
        value: stateOf,
        pipe: "translate",
        sortDisabled: true,
      },
      { name: "CreatedTime", label: "LCOD_LBL_CREATE_TIME", fxShow: "sm", pipe: "date", sortDisabled: true },
    ],
    filterString: ["ChangeReason", "Product/Name"],
    hasFilterDialog: true,
    detailedFilters: [
      {
        type: "zep-product-chips-autocomplete",
        parentProp: "ProductId",
        prop: "Id",
        label: "LCOD_LBL_PRODUCT_NAME",
        displayName: ["Name"],
        customSearch: inject(ProductService).productSearch,
      },
      { type: "text", prop: "ChangeReason", label: "LCOD_LBL_CHANGE_REASON", icon: "text_fields" },
      { ...unit, prop: "OldUnit/Id", label: "LCOD_LBL_OLD_UNIT" },
      { ...unit, prop: "NewUnit/Id", label: "LCOD_LBL_NEW_UNIT" },
      {
        type: "change-status",
        prop: "ChangeStatus",
        label: "LCOD_LBL_CHANGE_STATUS",
        icon: "text_fields",
        data: states.map(({ value, name }) => ({ value, label: `'${name}'` })),
      },
      { type: "date-range", prop: "CreatedTime" },
    ],
  } as const satisfies ListDefinition<UnitChangeRequests>;
}
