/*
 * Offers maintenance for the product type whose tab opened the picker, and links what is chosen.
 * Choosing a row doesn't store anything yet: it opens the dialog for the periods, whose save
 * function builds the link and sends it.
 */
import { Component, inject } from "@angular/core";

import { PickListComponent } from "~/components/frames/zep-pick-list.component";
import { TypePicker } from "~/components/product-types/type-picker";
import type { Maintenance } from "~/models/system/records";
import { MaintenanceService } from "~/providers/entities/maintenance.service";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { Texts } from "~/providers/texts/texts";
import { maintenanceDialog } from "./maintenance-dialog";
import type { MaintenanceDialogData } from "./product-type-maintenance-add-dialog.component";

/** The maintenance that a product type doesn't have itself; what it has from a type above it can be set anew. */
@Component({
  selector: "product-type-maintenance-add",
  imports: [PickListComponent],
  template: `<zep-pick-list title="LCOD_LBL_MAINTENANCES" [page]="this" />`,
})
export class ProductTypeMaintenanceAddComponent extends TypePicker<Maintenance> {
  readonly #types = inject(ProductTypeService);
  readonly #dialogs = inject(LazyDialogs);
  readonly #texts = inject(Texts);
  readonly service = inject(MaintenanceService);
  readonly list = this.offer({
    expand: this.service.expandNames("MaintenanceTranslation"),
    // Looks only at links of the type itself. For type 12 it reads "not
    // MaintenanceToProductType/any(x: x/ProductTypeId eq 12)", so a link of the type above doesn't
    // hide a row.
    fixed: () => `not MaintenanceToProductType/any(x: x/ProductTypeId eq ${this.type.productTypeId()})`,
    dataColumns: [
      { name: "Id", label: "LCOD_LBL_ID", fxShow: "sm" },
      { name: "MaintenanceTranslation[0].Value", label: "LCOD_LBL_MAINTENANCE_NAME", fxShow: "xs", isName: true },
      { name: "Description", label: "LCOD_LBL_DESCRIPTION", fxShow: "xs" },
    ],
    filterString: ["Description"],
    langSearch: ["MaintenanceTranslation"],
  });

  async add({ Id, MaintenanceTranslation }: Maintenance): Promise<void> {
    const data: MaintenanceDialogData = {
      name: this.#texts.name(MaintenanceTranslation),
      // Nothing is stored yet, so the second argument of save is ignored and the data has no
      // stored record.
      save: (periods) => {
        const ProductTypeId = this.type.productTypeId();
        // The two ids come after the spread, so that nothing in the periods can replace them.
        const link = { ...periods, MaintenanceId: Id, ProductTypeId };
        return this.follow(this.#types.addProductTypeMaintenance(link, ProductTypeId));
      },
    };
    await this.#dialogs.open(maintenanceDialog, { width: "1000px", data });
  }
}
