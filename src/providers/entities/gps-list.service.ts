import { inject, Service } from "@angular/core";

import type { Response } from "~/models/response";
import type { GpsList, GpsListRow } from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

/** Where each product was last. */
@Service()
export class GpsListService extends AbstractService<GpsList> {
  constructor() {
    super(inject(SystemService), "GpsLists");
  }

  /** Every product of the company at once, in the flat rows that the live map draws. */
  fetchCustom(): Promise<GpsListRow[]> {
    return this.readBody("GpsLists/GetGpsListCustom");
  }

  fetchByGroup(groupId: number): Promise<Response<GpsList>> {
    return this.readList(`GpsLists/ByGroup(key=${groupId})`);
  }

  fetchByProduct(productId: number): Promise<Response<GpsList>> {
    return this.readList(`GpsLists/ByProduct(key=${productId})`);
  }
}
