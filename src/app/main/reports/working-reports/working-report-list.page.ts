/*
 * Describes a list of products as data and hands itself to the list page component, which does the
 * drawing. The query expands the device and the type with its icon and translated names, newest Id
 * first, and the rows appear as cards instead of columns.
 */
import { Component, inject } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { notDeleted } from "~/models/query/conditions";
import type { Product, ProductType } from "~/models/system/records";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { ProductService } from "~/providers/entities/product.service";
import { WorkingReportCardComponent } from "./working-report-card.component";

/** The products, each with the way to what it reports now. */
@Component({
  selector: "single-gauge",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
})
export class SingleGaugeComponent extends BaseListPageComponent<Product> {
  readonly service = inject(ProductService);
  /**
   * Must stand above `list`: fields are initialised in their order, and `list` builds its expand
   * text from this value at once.
   */
  readonly #typeNames = inject(ProductTypeService).expandNames<ProductType>("ProductTypeNameTranslation");
  readonly list: ListDefinition<Product> = {
    expand: `Device,ProductType($expand=Icon,${this.#typeNames})`,
    order: "Id desc",
    fixed: () => notDeleted,
    dataColumns: [],
    cards: { view: WorkingReportCardComponent, width: 280 },
    filterString: ["Name", "SerialNo", "Device/SerialCode"],
    langSearch: ["ProductType/ProductTypeNameTranslation"],
  };
}
