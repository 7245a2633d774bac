import { inject, Service } from "@angular/core";

import { deviceTime } from "~/models/device-time";
import type { Draft } from "~/models/draft";
import type { MaintenanceHistory } from "~/models/history/records";
import { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import { HistoryService } from "~/providers/rest/history.service";
import { AbstractService } from "./abstract-service";

/** How it is told that a maintenance was written down. */
export const added = {
  success: "LCOD_LBL_MAINTENANCE_ADDED_SUCCESSFULLY",
  error: "LCOD_LBL_ERROR_ADDING_MAINTENANCE",
  isRepeatable: true,
};

/** The same for one that was put right. */
export const corrected = {
  success: "LCOD_LBL_MAINTENANCE_HISTORY_UPDATED_SUCCESS",
  error: "LCOD_LBL_ERROR_UPDATING_MAINTENANCE_HISTORY",
  isRepeatable: true,
};

type KindOnProduct = Pick<MaintenanceHistory, "MaintenanceId" | "ProductId">;
/** One that is to be written down. */
export type DoneMaintenance = Draft<MaintenanceHistory> & KindOnProduct & { MaintenanceDateTime: string };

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
    return this.createWithoutQuery(maintenance, added, ["Id"]);
  }

  /**
   * Writes down what was done, and only once: the row that is there for the same time is changed. `tries` are all that was
   * sent of it, as an answer may have been lost.
   */
  async recordMaintenance(
    row: DoneMaintenance,
    tries: readonly DoneMaintenance[] = [row],
  ): Promise<MaintenanceHistory> {
    const former = await this.report(() => this.findFormer(row, tries), { error: added.error });
    if (!former) return this.addMaintenanceHistory(row);
    return this.updateMaintenanceHistory({ ...former, ...row, DeviceSerialCode: former.DeviceSerialCode });
  }

  private async findFormer(
    { MaintenanceId, ProductId }: DoneMaintenance,
    tries: readonly DoneMaintenance[],
  ): Promise<MaintenanceHistory | undefined> {
    const times = tries
      .filter((row) => row.MaintenanceId === MaintenanceId && row.ProductId === ProductId)
      .map(({ MaintenanceDateTime }) => secondOf(MaintenanceDateTime));
    const { dataList } = await this.getMaintenanceHistoryByMaintenance(MaintenanceId, ProductId);
    return dataList.find(({ MaintenanceDateTime }) => times.includes(secondOf(MaintenanceDateTime)));
  }

  /** What was done last of a kind on a product. */
  async findNewest({ MaintenanceId, ProductId }: KindOnProduct): Promise<MaintenanceHistory | undefined> {
    const query = new QueryBuilder()
      .setSelect("*")
      .setFilter(`(MaintenanceId eq ${MaintenanceId}) and (ProductId eq ${ProductId})`)
      .setOrder("MaintenanceDateTime desc")
      .setTop(1)
      .setSkip(0);
    return (await this.setQueryBuilder(query).getMaintenanceHistoryByMaintenance(MaintenanceId, ProductId)).dataList[0];
  }

  updateMaintenanceHistory(
    maintenanceHistory: Draft<MaintenanceHistory> & { Id: number },
  ): Promise<MaintenanceHistory> {
    return this.change(maintenanceHistory.Id, maintenanceHistory, corrected);
  }

  /** `number` is the one that the maintenance has on the product's type. The back end wants the brackets. */
  deleteMaintenanceHistory(id: number, productId: number, number: number): Promise<true> {
    return this.remove(`MaintenanceHistories/${id}?(&productId=${productId}&number=${number})`, {
      success: "LCOD_LBL_MAINTENANCE_HISTORY_UPDATED_SUCCESS",
      error: "LCOD_LBL_ERROR_MAINTENANCE_HISTORY",
    });
  }
}

/** The back end may keep no more than that of a time. */
function secondOf(time: string): number {
  return Math.floor(Number(deviceTime(time)) / 1000);
}
