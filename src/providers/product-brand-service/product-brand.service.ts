/*
 * Reads product brands through the shared service base, either as a whole response or as the list
 * that a name search finds.
 */
import { inject, Service } from "@angular/core";

import type { Response } from "~/models/response";
import { searchQuery } from "~/models/search-query";
import type { ProductBrand } from "~/models/system/records";
import { AbstractService } from "~/providers/abstract-service";
import { SystemService } from "~/providers/rest/system.service";

/** The makers of products. */
@Service()
export class ProductBrandService extends AbstractService<ProductBrand> {
  constructor() {
    super(inject(SystemService), "ProductBrands");
  }

  getProductBrands(): Promise<Response<ProductBrand>> {
    return this.read("ProductBrands");
  }

  /**
   * Held as an arrow function, so it can be handed on as a plain callback and still reach this
   * service.
   */
  readonly productBrandSearch = (text?: string): Promise<ProductBrand[]> =>
    this.find(searchQuery(`(${this.where.contains("Name", text)})`));
}
