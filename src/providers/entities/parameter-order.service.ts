import { inject, Service } from "@angular/core";

import type { Draft } from "~/models/draft";
import type { Response } from "~/models/response";
import type { ParameterOrder } from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

/** In which order the newest values of a product stand, kept once for all products of its type. */
@Service()
export class ParameterOrderService extends AbstractService<ParameterOrder> {
  constructor() {
    super(inject(SystemService), "ParameterOrders");
  }

  getParameterOrderByProductType(productTypeId: number): Promise<Response<ParameterOrder>> {
    return this.readList(`ParameterOrders/GetByProductType(key=${productTypeId})`);
  }

  addParameterOrder(parameterOrder: Draft<ParameterOrder>): Promise<ParameterOrder> {
    const outcome = { success: "LCOD_LBL_ORDER_ADDING_SUCCESSFULLY", error: "LCOD_LBL_ERROR_ADDING_ORDER" };
    return this.create(parameterOrder, outcome, []);
  }

  /** An order goes by its product type, not by an id of its own. */
  updateParameterOrder(parameterOrder: Draft<ParameterOrder>, productTypeId: number): Promise<ParameterOrder> {
    return this.change(
      productTypeId,
      { parameterOrder },
      { success: "LCOD_LBL_ORDER_UPDATED_SUCCESSFULLY", error: "LCOD_LBL_ERROR_UPDATING_ORDER" },
    );
  }
}
