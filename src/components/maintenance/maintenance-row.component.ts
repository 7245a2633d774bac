/*
 * Lays out one record for a narrow list: the machine row gets picture and name, and the chip and
 * the bars each get the whole record and judge it themselves. Only the line with the product type
 * is put together here.
 */
import { Component, computed, inject, input } from "@angular/core";

import { MachineRowComponent } from "~/components/products/machine-row.component";
import type { ViewMaintenanceList } from "~/models/system/records";
import { Texts } from "~/providers/texts/texts";
import { MaintenanceChipComponent } from "./maintenance-chip.component";
import { UpkeepBarsComponent } from "./upkeep-bars.component";

/** A product with the state of a maintenance, as phones list it. */
@Component({
  selector: "zep-maintenance-row",
  imports: [MachineRowComponent, MaintenanceChipComponent, UpkeepBarsComponent],
  template: `
    @let product = row().Product;
    <zep-machine-row [picture]="product?.ProductType?.Icon?.ImagePath" [name]="product?.Name">
      <div class="state">
        <span>{{ product?.SerialNo || "-" }}</span>
        <zep-maintenance-chip [row]="row()" />
      </div>
      <div class="type">{{ type() }}</div>
      <zep-upkeep-bars [row]="row()" />
    </zep-machine-row>
  `,
  styles: `
    // Both stay whole: where they don't fit beside each other, the state has a line of its own.
    .state {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      column-gap: 8px;
    }

    .type {
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    zep-upkeep-bars {
      margin-top: 6px;
    }
  `,
})
export class MaintenanceRowComponent {
  /**
   * Required, so a parent has to bind it. The product in it may be missing, which is why the
   * template and `type` reach into it with `?.`.
   */
  readonly row = input.required<ViewMaintenanceList>();
  readonly #texts = inject(Texts);
  /**
   * Follows the row, so a reused component shows the new type. A missing or empty name becomes
   * "-", and the label stays before it.
   */
  protected readonly type = computed(() => {
    const type = this.#texts.name(this.row().Product?.ProductType?.ProductTypeNameTranslation) || "-";
    return `${this.#texts.get("LCOD_LBL_PRODUCT_TYPE")}: ${type}`;
  });
}
