import { Component, inject, input } from "@angular/core";

import type { ViewMaintenanceList } from "~/models/system/records";
import { Brand } from "~/providers/platform/brand";
import { Texts } from "~/providers/texts/texts";
import { MaintenanceChipComponent } from "./maintenance-chip.component";
import { UpkeepBarsComponent } from "./upkeep-bars.component";

/** A product with the state of a maintenance, as phones list it. */
@Component({
  selector: "zep-maintenance-row",
  imports: [MaintenanceChipComponent, UpkeepBarsComponent],
  template: `
    @let product = row().Product;
    <img alt="" [src]="brand.typePicture(product?.ProductType?.Icon?.ImagePath)" />
    <div class="name">{{ product?.Name || "-" }}</div>
    <div class="state">{{ product?.SerialNo || "-" }} <zep-maintenance-chip [row]="row()" /></div>
    <div>
      {{ texts.get("LCOD_LBL_PRODUCT_TYPE") }}:
      {{ texts.name(product?.ProductType?.ProductTypeNameTranslation) || "-" }}
    </div>
    <zep-upkeep-bars [row]="row()" />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: 40px minmax(0, 1fr);
      column-gap: 12px;
      padding: 4px 0;
      color: var(--mat-sys-on-surface-variant);
      font: var(--mat-sys-body-small);
    }

    img {
      grid-row: 1 / span 4;
      box-sizing: border-box;
      width: 40px;
      height: 40px;
      padding: 7px;
      border: 1px solid var(--mat-sys-outline-variant);
      border-radius: 4px;
      object-fit: contain;
      mix-blend-mode: multiply;
    }

    div {
      grid-column: 2;
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    .name {
      color: var(--mat-sys-on-surface);
      font: 500 16px/24px var(--mat-sys-body-large-font);
    }

    .state {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: 8px;
    }

    zep-upkeep-bars {
      grid-column: 2;
      margin-top: 6px;
    }
  `,
})
export class MaintenanceRowComponent {
  readonly row = input.required<ViewMaintenanceList>();
  protected readonly brand = inject(Brand);
  protected readonly texts = inject(Texts);
}
