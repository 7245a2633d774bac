import { inject, Service } from "@angular/core";

import type { Response } from "~/models/response";
import type { PeriodicParameterValue } from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

/** What each product last reported of each parameter. */
@Service()
export class PeriodicParameterValueService extends AbstractService<PeriodicParameterValue> {
  constructor() {
    super(inject(SystemService), "PeriodicParameterValues");
  }

  getProductPeriodicParameterValues(productId: number): Promise<Response<PeriodicParameterValue>> {
    return this.readList(`PeriodicParameterValues/ByProduct(key=${productId})`);
  }
}
