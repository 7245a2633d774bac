import { Component, inject, input } from "@angular/core";

import { TypePictureComponent } from "~/components/products/type-picture.component";
import type { ViewMaintenanceList } from "~/models/system/records";
import { Texts } from "~/providers/texts/texts";
import { MaintenanceChipComponent } from "./maintenance-chip.component";
import { UpkeepBarsComponent } from "./upkeep-bars.component";

/** A product with the state of a maintenance, as phones list it. */
@Component({
  selector: "zep-maintenance-row",
  imports: [MaintenanceChipComponent, TypePictureComponent, UpkeepBarsComponent],
  template: `
    @let product = row().Product;
    <zep-type-picture [product]="product" />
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

    zep-type-picture {
      grid-row: 1 / span 4;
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
  protected readonly texts = inject(Texts);
}
