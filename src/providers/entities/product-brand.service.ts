import { inject, Service } from "@angular/core";

import { searchQuery } from "~/models/query/search-query";
import type { Response } from "~/models/response";
import type { ProductBrand } from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

/** The makers of products. */
@Service()
export class ProductBrandService extends AbstractService<ProductBrand> {
  constructor() {
    super(inject(SystemService), "ProductBrands");
  }

  getProductBrands(): Promise<Response<ProductBrand>> {
    return this.read("ProductBrands");
  }

  readonly productBrandSearch = (text?: string): Promise<ProductBrand[]> =>
    this.find(searchQuery(`(${this.where.contains("Name", text)})`));
}
