import { inject, Service } from "@angular/core";

import { HistoryService } from "~/providers/rest/history.service";
import { AbstractService } from "./abstract-service";

/** Has the history back end work out anew what it shows of a unit. */
@Service()
export class RefreshDashboardService extends AbstractService<unknown> {
  constructor() {
    super(inject(HistoryService), "refreshDashboard");
  }

  refreshDashboard(deviceSerialCode: string): Promise<unknown> {
    return this.readBody(`refreshDashboard/${encodeURIComponent(deviceSerialCode)}`);
  }
}
