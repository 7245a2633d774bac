import { inject, Service } from "@angular/core";

import type { Draft } from "~/models/draft";
import type { MaintenanceHistory } from "~/models/history/records";
import type { Response } from "~/models/response";
import type { Reply } from "~/providers/rest/api";
import { HistoryService } from "~/providers/rest/history.service";
import { AbstractService } from "./abstract-service";

/** Every maintenance that was done. */
@Service()
export class MaintenanceHistoryService extends AbstractService<MaintenanceHistory> {
  constructor() {
    super(inject(HistoryService), "MaintenanceHistories");
  }

  /** `number` is the id of the kind of maintenance. */
  getMaintenanceHistoryByMaintenance(number: number, productId: number): Promise<Response<MaintenanceHistory>> {
    return this.readList(`MaintenanceHistories/ByMaintenance(number=${number},productId=${productId})`);
  }

  getMaintenanceHistoryByDeviceId(deviceId: number): Promise<Response<MaintenanceHistory>> {
    return this.readList(`MaintenanceHistories/ByDeviceId(deviceId=${deviceId})`);
  }

  getMaintenanceHistoryByProductId(productId: number): Promise<Response<MaintenanceHistory>> {
    return this.readList(`MaintenanceHistories/ByProductId(productId=${productId})`);
  }

  addMaintenanceHistory(maintenance: Draft<MaintenanceHistory>): Promise<MaintenanceHistory> {
    const outcome = { success: "LCOD_LBL_MAINTENANCE_ADDED_SUCCESSFULLY", error: "LCOD_LBL_ERROR_ADDING_MAINTENANCE" };
    return this.createWithoutQuery(maintenance, outcome, ["Id"]);
  }

  updateMaintenanceHistory(
    maintenanceHistory: Draft<MaintenanceHistory> & { Id: number },
  ): Promise<MaintenanceHistory> {
    return this.change(maintenanceHistory.Id, maintenanceHistory, {
      success: "LCOD_LBL_MAINTENANCE_HISTORY_UPDATED_SUCCESS",
      error: "LCOD_LBL_ERROR_UPDATING_MAINTENANCE_HISTORY",
    });
  }

  /** `number` is the one that the maintenance has on the product's type. The back end wants the brackets. */
  deleteMaintenanceHistory(id: number, productId: number, number: number): Promise<Reply<unknown>> {
    const endPoint = `MaintenanceHistories/${id}?(&productId=${productId}&number=${number})`;
    return this.report(() => this.restService.delete(endPoint), {
      success: "LCOD_LBL_MAINTENANCE_HISTORY_UPDATED_SUCCESS",
      error: "LCOD_LBL_ERROR_MAINTENANCE_HISTORY",
    });
  }
}
