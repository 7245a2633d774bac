/*
 * Shows the history of one parameter on one device as a table of time and value. The two ids form
 * a fixed condition, and `filterDates` adds a span of days through the query builder. Each page
 * that is read passes through `read`, which tells the user when it is empty.
 */
import { Component, inject, input } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { NothingFoundNotice } from "~/components/notices/nothing-found-notice";
import { deviceTime } from "~/models/device-time";
import type { ParameterHistory } from "~/models/history/records";
import type { QueryBuilder } from "~/models/query/query-builder";
import { type DaySpan, wholeDays } from "~/models/query/whole-days";
import type { Response } from "~/models/response";
import { ParameterHistoryService } from "~/providers/entities/parameter-history.service";

/** What a unit has reported of one parameter, the newest first. */
@Component({
  selector: "parameter-history-list",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
})
export class ParameterHistoryListComponent extends BaseListPageComponent<ParameterHistory> {
  readonly deviceId = input.required<number>();
  readonly parameterId = input.required<number>();

  readonly service = inject(ParameterHistoryService);
  readonly #nothingFound = inject(NothingFoundNotice);
  readonly list: ListDefinition<ParameterHistory> = {
    order: "DeviceDateTime desc",
    // A function, because required inputs can't be read yet while the fields are initialised;
    // Angular would throw. It also picks up the ids as they are when it is called.
    fixed: () => `DeviceId eq ${this.deviceId()} and ParameterId eq ${this.parameterId()}`,
    dataColumns: [
      {
        name: "DeviceDateTime",
        label: "LCOD_LBL_DEVICE_DATE",
        fxShow: "xs",
        value: ({ DeviceDateTime }) => deviceTime(DeviceDateTime),
        pipe: "date",
      },
      { name: "Value", label: "LCOD_LBL_VALUE", fxShow: "xs" },
    ],
    notExpandable: true,
  };

  /** Limits the values to whole days. The page stays. */
  filterDates(days: DaySpan): void {
    // The conditions are joined into one text. If the span gives none, the join yields "", which
    // becomes undefined, so the filter is removed rather than left blank.
    this.queryBuilder.setFilter(wholeDays("DeviceDateTime", days).join(" and ") || undefined);
    this.getEntities();
  }

  /**
   * The page is returned unchanged. If reading fails, the error passes through and no notice
   * appears.
   */
  protected override async read(query: QueryBuilder): Promise<Response<ParameterHistory>> {
    const page = await super.read(query);
    this.#nothingFound.showIfEmpty(page.dataList);
    return page;
  }
}
