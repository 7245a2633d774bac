import { inject, Service } from "@angular/core";

import type { Draft } from "~/models/draft";
import type { Response } from "~/models/response";
import type { ParameterCustomMap } from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

/** Which parameters the live map's gauges show, by product type. */
@Service()
export class ParameterCustomMapService extends AbstractService<ParameterCustomMap> {
  constructor() {
    super(inject(SystemService), "ParameterCustomMaps");
  }

  getParameterCustomMapByProductType(productTypeId: number): Promise<Response<ParameterCustomMap>> {
    return this.readList(`ParameterCustomMaps/GetByProductType(key=${productTypeId})`);
  }

  /** The rows name their product type themselves: the key in the address is always 1. */
  async addOrUpdateParameterCustomMap(
    parameterCustomMaps: readonly Draft<ParameterCustomMap>[],
  ): Promise<ParameterCustomMap[]> {
    const endPoint = `ParameterCustomMaps(1)/AddOrUpdateParameterCustomMap${this.query().getQuery()}`;
    return this.writeList(() => this.restService.post(endPoint, { parameterCustomMaps }), {
      success: "LCOD_LBL_GRAPH_UPDATE_SUCCESSFULLY",
      error: "LCOD_LBL_ERROR_GRAPH_UPDATE",
    });
  }
}
