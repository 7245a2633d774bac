/*
 * Offers fault definitions in a pick list and adds the chosen one to a product type. A fixed
 * filter on the type's id limits the list, and add sends the choice together with the same id.
 */
import { Component, inject } from "@angular/core";

import { PickListComponent } from "~/components/frames/zep-pick-list.component";
import { TypePicker } from "~/components/product-types/type-picker";
import type { FaultDefinition } from "~/models/system/records";
import { FaultService } from "~/providers/entities/fault.service";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { written } from "~/providers/rest/written";
import { typeFaultColumns, typeFaultNumbers } from "./type-fault-columns";

/** The faults that a product type doesn't have itself; what it has from a type above it can be given to it, too. */
@Component({
  selector: "app-product-fault-definition",
  imports: [PickListComponent],
  template: `<zep-pick-list title="LCOD_LBL_FAULT_DEFINITIONS" [page]="this" />`,
})
export class ProductFaultDefinitionComponent extends TypePicker<FaultDefinition> {
  readonly #types = inject(ProductTypeService);
  readonly service = inject(FaultService);
  /**
   * Uses service while the fields are being initialized, so service has to be declared above it.
   */
  readonly list = this.offer({
    expand: this.service.expandNames("FaultTranslation"),
    // For type 7 this reads not ProductTypeToFaultDefinition/any(x: x/ProductTypeId eq 7). Just
    // the direct links are compared, so inherited faults remain on offer. As a function it takes
    // the id when called, not when the list is built.
    fixed: () => `not ProductTypeToFaultDefinition/any(x: x/ProductTypeId eq ${this.type.productTypeId()})`,
    dataColumns: [
      { name: "Id", label: "LCOD_LBL_ID", fxShow: "sm" },
      { name: "FaultTranslation[0].Value", label: "LCOD_LBL_NAME", fxShow: "xs", isName: true },
      ...typeFaultColumns,
      { name: "Description", label: "LCOD_LBL_DESCRIPTION", fxShow: "md" },
    ],
    layouts: [
      { from: 1200, columns: [72, "*", 88, 72, 112, 128, 112, 176, 88], rowHeight: 28 },
      { from: 960, columns: [56, "*", 64, 56, 88, 96, 104, 136, 72], rowHeight: 28 },
      { from: 0, columns: [56, "*", 64, 56, 88, 96, 88, 120, 64], rowHeight: 28 },
    ],
    filterString: ["Description"],
    langSearch: ["FaultTranslation"],
    filterNumber: typeFaultNumbers,
  });

  async add(fault: FaultDefinition): Promise<void> {
    // The promise of add settles only after follow and written are done with the request.
    await written(this.follow(this.#types.addProductTypeFaultDefinition(fault, this.type.productTypeId())));
  }
}
