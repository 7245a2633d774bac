import { Component, computed, inject, input } from "@angular/core";

import type { TableLayout, ZEPDataTableColumnData } from "~/components/list/zep-data-table/columns";
import { operatorName } from "~/components/operators/operator-name";
import { StateMarkComponent } from "~/components/vehicle/state-mark.component";
import { ConstantProductParameter } from "~/models/constant-product-parameter";
import { roundedText } from "~/models/rounded-text";
import type { Product } from "~/models/system/records";
import { Texts } from "~/providers/texts/texts";
import { MachineRowComponent } from "./machine-row.component";
import { TypePictureComponent } from "./type-picture.component";

/** Products with who has each of them, for lists that read them with `assignedProduct`. */
export const assignedProduct = "Debt($filter=DebtStatusId eq 1; $expand=UserOperator), ViewProductList";

const holderOf = ({ Debt }: Product) => operatorName(Debt?.[0]?.UserOperator) || "-";
const hoursOf = ({ ViewProductList }: Product) =>
  ViewProductList?.WorkingHour ? roundedText(ViewProductList.WorkingHour, 2) : undefined;

@Component({
  selector: "product-picture-cell",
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
  protected readonly hours = computed(() => hoursOf(this.row()));
}

/** How a product works now. In a narrow column its mark tells that alone. */
@Component({
  selector: "working-status-cell",
  imports: [StateMarkComponent],
  template: `<zep-state-mark [state]="row().ViewProductList?.CalculatedStatus" /><span aria-hidden="true">{{
      text()
    }}</span>`,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 8px;
      container-type: inline-size;
    }

    @container (width < 100px) {
      span {
        display: none;
      }
    }
  `,
})
class StatusCellComponent {
  readonly row = input.required<Product>();
  readonly #texts = inject(Texts);
  protected readonly text = computed(() =>
    ConstantProductParameter.generateWorkingStatusLabel(this.row().ViewProductList?.CalculatedStatus, this.#texts),
  );
}

export const assignedColumns: readonly ZEPDataTableColumnData<Product>[] = [
  {
    name: "ViewProductList.ImagePath",
    label: "LCOD_LBL_PRODUCT",
    fxShow: "xs",
    cell: PictureCellComponent,
    sortDisabled: true,
  },
  { name: "Name", label: "LCOD_LBL_NAME", fxShow: "xs", type: "multi-line", names: ["Name", "SerialNo"] },
  {
    name: "Debt[0].UserOperator.Name",
    label: "LCOD_LBL_USER_OPERATOR",
    fxShow: "xs",
    value: holderOf,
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

/** With two columns of buttons behind them. */
export const assignedLayouts: readonly TableLayout[] = [
  { from: 960, columns: [72, "*", 168, 128, 160, 168, 104], rowHeight: 56 },
  { from: 0, columns: [72, "*", 168, 128, 72, 72, 72], rowHeight: 56 },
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
  protected readonly lines = computed(() => {
    const [product, hours] = [this.row(), hoursOf(this.row())];
    const state = product.ViewProductList?.CalculatedStatus;
    const line = (label: string, text: string) => `${this.#texts.get(label)}: ${text}`;
    return [
      product.SerialNo || "-",
      line("LCOD_LBL_USER_OPERATOR", holderOf(product)),
      line("LCOD_LBL_DIFFERENT_WORKING_TIME", hours ? `${hours} ${this.#texts.get("LCOD_LBL_HOUR")}` : "-"),
      line("LCOD_LBL_IGNITION_STATUS", ConstantProductParameter.generateWorkingStatusLabel(state, this.#texts)),
    ];
  });
}
