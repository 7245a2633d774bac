/*
 * Lists maintenances that can still be added to the current product type, and adds them through a
 * dialog. The inherited list page works from the list definition, whose action column calls
 * addDetail. That opens the dialog with a name and a save function, and the dialog calls save with
 * the periods. The type's id comes from the shared TypeTab, both for the filter and for saving.
 */
import { Component, inject } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { RecordPlace } from "~/components/frames/record-place";
import { PickListComponent } from "~/components/frames/zep-pick-list.component";
import { TypeTab } from "~/components/product-types/type-tab";
import type { Maintenance } from "~/models/system/records";
import { MaintenanceService } from "~/providers/entities/maintenance.service";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { Texts } from "~/providers/texts/texts";
import type { MaintenanceDialogData } from "./product-type-maintenance-add-dialog.component";

/** The maintenance that a product type doesn't have itself; what it has from a type above it can be set anew. */
@Component({
  selector: "product-type-maintenance-add",
  imports: [PickListComponent],
  template: `<zep-pick-list title="LCOD_LBL_MAINTENANCES" [page]="this" />`,
})
export class ProductTypeMaintenanceAddComponent extends BaseListPageComponent<Maintenance> {
  readonly #type = inject(TypeTab);
  readonly #place = inject(RecordPlace);
  readonly #types = inject(ProductTypeService);
  readonly #dialogs = inject(LazyDialogs);
  readonly #texts = inject(Texts);
  readonly service = inject(MaintenanceService);
  readonly list: ListDefinition<Maintenance> = {
    expand: this.service.expandNames("MaintenanceTranslation"),
    order: "Id",
    // A function, so that the type's id is read when the filter is asked for and not when the page
    // is built. Type 7 gives "not MaintenanceToProductType/any(x: x/ProductTypeId eq 7)".
    fixed: () => `not MaintenanceToProductType/any(x: x/ProductTypeId eq ${this.#type.productTypeId()})`,
    dataColumns: [
      { name: "Id", label: "LCOD_LBL_ID", fxShow: "sm" },
      { name: "MaintenanceTranslation[0].Value", label: "LCOD_LBL_MAINTENANCE_NAME", fxShow: "xs", isName: true },
      { name: "Description", label: "LCOD_LBL_DESCRIPTION", fxShow: "xs" },
    ],
    notExpandable: true,
    actionColumns: [
      {
        name: "Action",
        label: "LCOD_LBL_ACTION",
        fxShow: "xs",
        icon: "library_add",
        tooltip: "LCOD_LBL_ADD",
        onClick: (maintenance) => void this.addDetail(maintenance),
      },
    ],
    filterString: ["Description"],
    langSearch: ["MaintenanceTranslation"],
  };

  async addDetail({ Id, MaintenanceTranslation }: Maintenance): Promise<void> {
    const data: MaintenanceDialogData = {
      name: this.#texts.name(MaintenanceTranslation),
      save: async (periods) => {
        const ProductTypeId = this.#type.productTypeId();
        // The ids stand after the periods, so they win over fields of the same name in what the
        // dialog hands over.
        await this.#types.addProductTypeMaintenance({ ...periods, MaintenanceId: Id, ProductTypeId }, ProductTypeId);
        // Reached once the link is stored. If the request fails, the error goes to the dialog that
        // called save, and the place isn't left.
        this.#place.leave({});
      },
    };
    await this.#dialogs.open(maintenanceDialog, { width: "1000px", data });
  }
}

/**
 * The import runs at the first opening, and the type import at the top is gone at run time, so the
 * list doesn't bring the dialog's code along.
 */
export const maintenanceDialog = async () =>
  (await import("./product-type-maintenance-add-dialog.component")).ProductTypeMaintenanceAddDialogComponent;
