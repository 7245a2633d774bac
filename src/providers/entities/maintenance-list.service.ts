import { inject, Service } from "@angular/core";

import type { Draft } from "~/models/draft";
import type { Response } from "~/models/response";
import type { MaintenanceList, ViewMaintenanceList } from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService, type Outcome } from "./abstract-service";
import { added } from "./maintenance-history.service";

/** When each product last had each maintenance, and when the next is due. */
@Service()
export class MaintenanceListService extends AbstractService<MaintenanceList> {
  constructor() {
    super(inject(SystemService), "MaintenanceLists");
  }

  getProductMaintenances(productId: number): Promise<Response<MaintenanceList>> {
    return this.readList(`MaintenanceLists/ByProduct(key=${productId})`);
  }

  getMaintenanceById(maintenanceNumber: number): Promise<Response<MaintenanceList>> {
    return this.readList(`MaintenanceLists/ByMaintenanceId(key=${maintenanceNumber})`);
  }

  /** The same rows with the state of the maintenance: expired, near or done. */
  getViewMaintenanceListByMaintenanceId(maintenanceNumber: number): Promise<Response<ViewMaintenanceList>> {
    return this.readList(`MaintenanceLists/ViewMaintenanceListByMaintenanceId(key=${maintenanceNumber})`);
  }

  addMaintenanceList(maintenanceList: Draft<MaintenanceList>, outcome: Outcome = added): Promise<MaintenanceList> {
    return this.createWithoutQuery(maintenanceList, outcome);
  }

  /** The same with what `find` gives, if it gives anything. That it can't tell is a failure to store, too. */
  async addFound(find: () => Promise<Draft<MaintenanceList> | undefined>, outcome: Outcome): Promise<void> {
    const found = await this.report(find, { error: outcome.error });
    if (found) await this.addMaintenanceList(found, outcome);
  }
}
