import { inject, Service } from "@angular/core";

import type { Response } from "~/models/response";
import type { FaultList } from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

/** The faults that products report now. */
@Service()
export class FaultListService extends AbstractService<FaultList> {
  constructor() {
    super(inject(SystemService), "FaultLists");
  }

  getProductFaultLists(productId: number): Promise<Response<FaultList>> {
    return this.readList(`FaultLists/ByProduct(key=${productId})`);
  }

  /** The same, by the name that the live map's chart knows. */
  getProductFaultList(productId: number): Promise<Response<FaultList>> {
    return this.getProductFaultLists(productId);
  }
}
