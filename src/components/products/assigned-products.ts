/*
 * Supplies what a list of products and their holders needs: the columns with their cell
 * components, the searches and filters, the widths for several table sizes and the row that phones
 * get. The table cells and the phone row each take the same product record. They share
 * `operatorOf` and `hoursOf`, so a holder and the working hours read alike in both. What they take
 * from `Debt` and `ViewProductList` comes with the expansion in `assignedProduct`, so a query
 * without it leaves these places without their data.
 */
import { Component, computed, inject, input } from "@angular/core";

import type { TableLayout, ZEPDataTableColumnData } from "~/components/list/zep-data-table/columns";
import type { ZEPDetailedFilterData } from "~/components/list/zep-detailed-filter/filter-definition";
import { holderOf } from "~/components/operators/debt-state";
import { debtStatusFilter } from "~/components/operators/debt-status-filter";
import { WorkingStateComponent, workingStates } from "~/components/vehicle/working-state.component";
import { workingStatusFilter } from "~/components/vehicle/working-status-filter";
import type { CollectionSearch } from "~/models/query/quick-filter";
import { roundedText } from "~/models/rounded-text";
import type { Product } from "~/models/system/records";
import { Texts } from "~/providers/texts/texts";
import { MachineRowComponent } from "./machine-row.component";
import { TypePictureComponent } from "./type-picture.component";

/** Products with who has each of them, for lists that read them with `assignedProduct`. */
export const assignedProduct = "Debt($filter=DebtStatusId eq 1; $expand=UserOperator), ViewProductList";

/**
 * An empty text from `holderOf` becomes a dash too, because `||` replaces any falsy result.
 */
const operatorOf = ({ Debt }: Product) => holderOf(Debt) || "-";
/**
 * Zero hours count as none: 0 is falsy, so this gives undefined, and both the cell and the phone
 * row write a dash.
 */
const hoursOf = ({ ViewProductList }: Product) =>
  ViewProductList?.WorkingHour ? roundedText(ViewProductList.WorkingHour, 2) : undefined;

/**
 * Takes the whole product and picks the path itself; without a `ViewProductList` the picture gets
 * undefined.
 */
@Component({
  selector: "assigned-picture-cell",
  imports: [TypePictureComponent],
  template: `<zep-type-picture [name]="row().ViewProductList?.ImagePath" />`,
})
class PictureCellComponent {
  readonly row = input.required<Product>();
}

/** How long a product has worked. */
@Component({
  selector: "working-hours-cell",
  template: `
    @if (hours(); as hours) {
      {{ hours }} <span>{{ texts.get("LCOD_LBL_HOUR") }}</span>
    } @else {
      -
    }
  `,
  styles: `
    span {
      color: var(--mat-sys-on-surface-variant);
    }
  `,
})
class HoursCellComponent {
  readonly row = input.required<Product>();
  protected readonly texts = inject(Texts);
  /**
   * Computed once for each product, so the template tests and prints the same text.
   */
  protected readonly hours = computed(() => hoursOf(this.row()));
}

/**
 * Hands the status on as it is, undefined included, and leaves its display to `zep-working-state`.
 */
@Component({
  selector: "working-status-cell",
  imports: [WorkingStateComponent],
  template: `<zep-working-state [state]="row().ViewProductList?.CalculatedStatus" />`,
})
class StatusCellComponent {
  readonly row = input.required<Product>();
}

/**
 * The order here is the order of the first five widths in each entry of `assignedLayouts`:
 * picture, name, holder, hours, status. Whoever adds or moves a column has to change all the
 * layouts with it.
 */
export const assignedColumns: readonly ZEPDataTableColumnData<Product>[] = [
  {
    name: "ViewProductList.ImagePath",
    label: "LCOD_LBL_PRODUCT",
    fxShow: "xs",
    cell: PictureCellComponent,
    sortDisabled: true,
  },
  { name: "Name", label: "LCOD_LBL_NAME", fxShow: "xs", type: "multi-line", names: ["Name", "SerialNo"], isName: true },
  {
    name: "Debt[0].UserOperator.Name",
    label: "LCOD_LBL_USER_OPERATOR",
    fxShow: "xs",
    value: operatorOf,
    sortDisabled: true,
  },
  {
    name: "ViewProductList.WorkingHour",
    label: "LCOD_LBL_DIFFERENT_WORKING_TIME",
    fxShow: "xs",
    type: "number",
    cell: HoursCellComponent,
  },
  {
    name: "ViewProductList.CalculatedStatus",
    label: "LCOD_LBL_IGNITION_STATUS",
    fxShow: "xs",
    cell: StatusCellComponent,
  },
];

/** Finds products by whoever has them. */
export const holderSearch: readonly CollectionSearch[] = [
  { parentProp: "Debt", prop: "UserOperator/Name" },
  { parentProp: "Debt", prop: "UserOperator/Surname" },
];

/**
 * The paths of the two `operator` entries begin at the debt and don't name it, while
 * `holderSearch` names `Debt` as the parent. The other paths written out here begin at the
 * product.
 */
export const assignedFilters: readonly ZEPDetailedFilterData<Product>[] = [
  { type: "text", prop: "Name", label: "LCOD_LBL_PRODUCT_NAME" },
  { type: "text", prop: "SerialNo", label: "LCOD_LBL_SERIAL_NO" },
  { type: "operator", prop: "UserOperator/Name", label: "LCOD_LBL_USER_OPERATOR_NAME" },
  { type: "operator", prop: "UserOperator/Surname", label: "LCOD_LBL_USER_OPERATOR_SURNAME" },
  workingStatusFilter("ViewProductList/CalculatedStatus"),
  debtStatusFilter,
];

/** With two columns of buttons behind them. */
export const assignedLayouts: readonly TableLayout[] = [
  { from: 960, columns: [80, "*", 168, 128, 160, 168, 104], rowHeight: 56 },
  { from: 716, columns: [80, "*", 140, 120, 72, 80, 72], rest: 152, rowHeight: 56 },
  // Beside the fleets an upright tablet has room for the buttons, but not for all that is known.
  { from: 576, columns: [0, "*", 120, 108, 72, 80, 68], rest: 128, rowHeight: 44 },
  { from: 0, columns: [0, "*", 124, 0, 72, 80, 68], rest: 128, rowHeight: 44 },
];

/** The same as phones list it. */
@Component({
  selector: "assigned-product-row",
  imports: [MachineRowComponent],
  template: ` <zep-machine-row [picture]="row().ViewProductList?.ImagePath" [name]="row().Name" [lines]="lines()" /> `,
})
export class AssignedProductRowComponent {
  readonly row = input.required<Product>();
  readonly #texts = inject(Texts);
  /**
   * Called while the component is being created, when injection is possible. The function it
   * returns turns a status into text.
   */
  readonly #stateOf = workingStates();
  /**
   * Gives four lines whatever is missing, since a dash fills each gap in the number, holder and
   * hours. With hours of "12.5" the third line is the label, a colon, 12.5 and the word for hours.
   */
  protected readonly lines = computed(() => {
    const [product, hours] = [this.row(), hoursOf(this.row())];
    const line = (label: string, text: string) => `${this.#texts.get(label)}: ${text}`;
    return [
      product.SerialNo || "-",
      line("LCOD_LBL_USER_OPERATOR", operatorOf(product)),
      line("LCOD_LBL_DIFFERENT_WORKING_TIME", hours ? `${hours} ${this.#texts.get("LCOD_LBL_HOUR")}` : "-"),
      line("LCOD_LBL_IGNITION_STATUS", this.#stateOf(product.ViewProductList?.CalculatedStatus)),
    ];
  });
}
