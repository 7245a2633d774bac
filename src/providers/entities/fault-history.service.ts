import { inject, Service } from "@angular/core";

import type { Draft } from "~/models/draft";
import type { FaultEpisode, FaultHistory, FaultHistorySearch } from "~/models/history/records";
import type { Response } from "~/models/response";
import type { FaultList } from "~/models/system/records";
import { HistoryService } from "~/providers/rest/history.service";
import { AbstractService } from "./abstract-service";

/** The faults that products have reported over time. */
@Service()
export class FaultHistoryService extends AbstractService<FaultHistory> {
  constructor() {
    super(inject(HistoryService), "FaultHistories");
  }

  getFaultHistoryByFault(faultDefinitionId: number, productId: number): Promise<Response<FaultHistory>> {
    return this.readList(`FaultHistories/ByFault(faultDefinitionId=${faultDefinitionId},productId=${productId})`);
  }

  /** What is known of a fault that a list shows. */
  async getFaultHistoryByFaultData(fault: Draft<FaultList>): Promise<Response<FaultHistory>> {
    const { Device, FaultDefinition, Product, CompanyId, DeviceId, ...codes } = fault;
    return this.ask(`FaultHistories/ByFaultData${this.query().getQuery()}`, codes);
  }

  /** From when to when a product reported a fault, once for each time that it did. */
  async getFaultHistoryGroupedByFaultData(fault: Draft<FaultHistorySearch>, timeout?: number): Promise<FaultEpisode[]> {
    return (await this.ask<FaultEpisode>("FaultHistories/GetFaultHistoryGrouped", fault, timeout)).dataList;
  }

  getFaultHistoryByDeviceId(deviceId: number): Promise<FaultHistory[]> {
    return this.readRows(`FaultHistoryByDeviceId(${deviceId})`);
  }
}
