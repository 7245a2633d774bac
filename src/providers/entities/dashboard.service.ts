/*
 * Reads a company's figures from two back ends: totals and counts from the system one, alarm and
 * fault statistics from the history one. Answers are passed on as bare bodies, and all but the
 * totals are typed `unknown`, so callers have to establish their shape.
 */
import { inject, Service } from "@angular/core";

import type { TotalCountsViewModel } from "~/models/system/records";
import { HistoryService } from "~/providers/rest/history.service";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

/** What the signed-in user's company has, in numbers. */
@Service()
export class DashboardService extends AbstractService<TotalCountsViewModel> {
  /**
   * The base class works with the one service given to its constructor, so the second back end
   * needs a field.
   */
  private readonly history = inject(HistoryService);

  constructor() {
    super(inject(SystemService), "Dashboard");
  }

  getTotalCounts(): Promise<TotalCountsViewModel> {
    return this.readBody("Dashboard/TotalCounts");
  }

  getPeriodicStatistics(days = 7): Promise<unknown> {
    return this.readBody(`Dashboard/PeriodicStatistics?days=${days}`);
  }

  getUnitCountStatistics(): Promise<unknown> {
    return this.readBody("Dashboard/UnitCountStatistics");
  }

  getProductTypeCountStatistics(): Promise<unknown> {
    return this.readBody("Dashboard/ProductTypeCountStatistics");
  }

  async getPeriodicAlarmFaultStatistics(days = 7): Promise<unknown> {
    // `readBody` would ask the system back end, so the body is taken from the history answer by
    // hand.
    return (await this.history.get(`Dashboard/GetPeriodicAlarmFaultStatistics?days=${days}`)).body;
  }
}
