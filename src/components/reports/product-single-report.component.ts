/*
 * Lists the reports for a product's type as cards that open with that product. The base class
 * brings the list and the deletion; this one adds the link and narrows the read. A read looks up
 * the types first and asks for reports only if there are some.
 */
import { Component, forwardRef, inject, input } from "@angular/core";

import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import type { QueryBuilder } from "~/models/query/query-builder";
import { Response } from "~/models/response";
import type { Product, Report } from "~/models/system/records";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { ReportCardList } from "./report-card-list";
import { ReportCards } from "./report-card.component";

/** The designed reports that can be run for one product: those for its type and for the types above it. */
@Component({
  selector: "product-single-report-component",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
  providers: [{ provide: ReportCards, useExisting: forwardRef(() => ProductSingleReportComponent) }],
})
export class ProductSingleReportComponent extends ReportCardList {
  readonly productId = input<number>();
  /** A new product has no type yet, and so no reports. */
  readonly product = input<Pick<Product, "ProductTypeId">>();
  protected readonly condition = "MultipleParameterReport eq true";
  readonly #types = inject(ProductTypeService);

  /**
   * The object at the end becomes a matrix parameter of the path, `;productId=5` for product 5,
   * not a query parameter.
   */
  linkOf({ Id }: Report): unknown[] {
    return ["/reports/parameters-report", Id, { productId: this.productId() }];
  }

  protected override async read(query: QueryBuilder): Promise<Response<Report>> {
    const typeId = this.product()?.ProductTypeId;
    const types = typeId ? await this.#types.getAllProductTypesParent(typeId) : [];
    // Without types nothing would stand between the brackets of `in ()`, so the answer is an empty
    // success.
    if (!types.length) return new Response<Report>([], 200);
    const ids = types.map(({ Id }) => Id).join();
    // Types 7 and 3 give `in (7,3)`; one matching link is enough.
    return super.read(query.within(`ReportToProductType/any(u: u/ProductTypeId in (${ids}))`));
  }
}
