import { inject, Service } from "@angular/core";

import type { Response } from "~/models/response";
import type { ProductModel } from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

/** What the brands make. */
@Service()
export class ProductModelService extends AbstractService<ProductModel> {
  constructor() {
    super(inject(SystemService), "ProductModels");
  }

  getModelsByBrandId(brandId: number): Promise<Response<ProductModel>> {
    return this.read(`ProductModels/ByProductBrand(key=${brandId})?$select=*`);
  }
}
