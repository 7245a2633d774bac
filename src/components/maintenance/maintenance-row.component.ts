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
    <zep-machine-row [picture]="product?.ProductType?.Icon?.ImagePath" [name]="product?.Name" [lines]="lines()">
      <zep-upkeep-bars [row]="row()" />
      <zep-maintenance-chip end [row]="row()" />
    </zep-machine-row>
  `,
  styles: `
    zep-upkeep-bars {
      margin-top: 6px;
    }

    zep-maintenance-chip {
      margin-top: 2px;
    }
  `,
})
export class MaintenanceRowComponent {
  readonly row = input.required<ViewMaintenanceList>();
  readonly #texts = inject(Texts);
  protected readonly lines = computed(() => {
    const { SerialNo, ProductType } = this.row().Product ?? {};
    const type = this.#texts.name(ProductType?.ProductTypeNameTranslation) || "-";
    return [SerialNo || "-", `${this.#texts.get("LCOD_LBL_PRODUCT_TYPE")}: ${type}`];
  });
}
