import type { ZEPDataTableActionColumnData, ZEPDataTableColumnData } from "~/components/list/zep-data-table/columns";
import type { ZEPDetailedFilterData } from "~/components/list/zep-detailed-filter/filter-definition";
import { Abilities } from "~/models/abilities";
import type { Debt } from "~/models/system/records";
import { DebtStatus } from "~/providers/entities/debt.service";
import { calculateDebtDates, inState } from "./debt-state";
import { DebtStateComponent } from "./debt-state.component";

/** What all lists of assignments have in common. */

type DebtColumn = ZEPDataTableColumnData<Debt>;

export const startColumn = { name: "StartDate", label: "LCOD_LBL_DEBT_START_DATE" } as const satisfies DebtColumn;
export const endColumn = { name: "EndDate", label: "LCOD_LBL_DEBT_END_DATE" } as const satisfies DebtColumn;
export const statusColumn = {
  name: "DebtStatus.Name",
  label: "LCOD_LBL_DEBT_STATUS",
  fxShow: "xs",
  cell: DebtStateComponent,
  value: (debt) => calculateDebtDates(debt, Date.now()),
  pipe: "translate",
} as const satisfies DebtColumn;

/** The days on which assignments begin and end; by periods, or each by one day. */
export const dateFilters = (type: "date" | "date-range"): readonly ZEPDetailedFilterData<Debt>[] => [
  { type, prop: "StartDate", label: "LCOD_LBL_DEBT_START_DATE" },
  { type, prop: "EndDate", label: "LCOD_LBL_DEBT_END_DATE" },
];

/** By the state that the lists show. */
export const stateFilter: ZEPDetailedFilterData<Debt> = {
  type: "change-status",
  prop: "DebtStatusId",
  label: "LCOD_LBL_DEBT_STATUS",
  icon: "text_fields",
  data: (["LCOD_LBL_BELATED", "LCOD_LBL_CONTINUES", "LCOD_LBL_WAITING", "LCOD_LBL_FINISHED"] as const).map((state) => ({
    value: state,
    label: () => inState(state, Date.now()),
  })),
};

/** Takes the product back. What has ended keeps the date on which it did. */
export const endButton = {
  name: "DebtEnd",
  fxShow: "xs",
  tooltip: "LCOD_LBL_END_DEBT",
  authorizeAbility: Abilities.debtEdit,
  isDisabled: ({ DebtStatusId }: Debt) => DebtStatusId !== DebtStatus.finished,
} as const satisfies Partial<ZEPDataTableActionColumnData<Debt>>;
