import { inject, Service } from "@angular/core";

import type { Maintenance, MaintenanceList, Product, ViewMaintenanceList } from "~/models/system/records";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";

/** Missing where nobody knows them. */
type Periods = "WorkingHourPeriod" | "WarningWorkingHourPeriod" | "KmPeriod" | "DayPeriod" | "WarningDayPeriod";

/** One kind of maintenance on one product, with the hours that the product has worked, if they are known. */
export interface MaintenanceInfo {
  row: Pick<
    MaintenanceList,
    | "Maintenance"
    | "MaintenanceDateTime"
    | "MaintenanceId"
    | "MaintenanceWorkingHour"
    | "NextHour"
    | "Product"
    | "ProductId"
  > &
    Partial<Pick<ViewMaintenanceList, Periods>>;
  workingHour?: number;
}

/** What the user has chosen before he writes down that it is done. */
export interface KnownMaintenance {
  maintenance?: Maintenance;
  product?: Product;
}

/** The dialogs about what was done and what is due. */
@Service()
export class MaintenanceDialogs {
  readonly #dialogs = inject(LazyDialogs);

  /** Lets the user write down what was done, where he needn't say again what is known already. True once it is stored. */
  async record(known: KnownMaintenance = {}): Promise<boolean> {
    const stored = await this.#dialogs.open<boolean>(
      () => import("./add-maintenance-dialog.component").then((m) => m.AddMaintenanceDialogComponent),
      { width: "500px", data: known },
    );
    return !!stored;
  }

  inform(data: MaintenanceInfo): Promise<unknown> {
    return this.#dialogs.open(
      () => import("./maintenance-info-dialog.component").then((m) => m.MaintenanceInfoDialogComponent),
      { width: "900px", disableClose: true, data },
    );
  }
}
