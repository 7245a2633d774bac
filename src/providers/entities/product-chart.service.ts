import { inject, Service } from "@angular/core";

import type { Draft } from "~/models/draft";
import type { ProductChart } from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

/** The parameters on a product's cards below the live map. `getEntity` takes the product's id and gives all its cards. */
@Service()
export class ProductChartService extends AbstractService<ProductChart> {
  constructor() {
    super(inject(SystemService), "ProductCharts");
  }

  addProductChart(productChart: Draft<ProductChart>): Promise<ProductChart> {
    return this.create(productChart, {
      success: "LCOD_LBL_PRODUCT_CHART_ADDED_SUCCESSFULLY",
      error: "LCOD_LBL_ERROR_ADDING_PRODUCT_CHART",
    });
  }

  updateProductChart(productChart: Draft<ProductChart>, id: number): Promise<ProductChart> {
    const { Id, Product, ...card } = productChart;
    return this.change(id, card, {
      success: "LCOD_LBL_PRODUCT_CHART_UPDATED_SUCCESSFULLY",
      error: "LCOD_LBL_ERROR_UPDATING_PRODUCT_CHART",
    });
  }
}
