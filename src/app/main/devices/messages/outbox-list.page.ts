/*
 * Describes the table of messages bound for the units as plain data, covering columns, widths,
 * filters and spreadsheet export, and hands it to the shared list frame by passing the component
 * itself as its page. The base class does the reading through the injected service. The one thing
 * added here is that reading all rows reuses the filter now set on the list.
 */
import { Component, inject } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { deviceTimeColumn } from "~/components/list/zep-data-table/columns";
import type { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import type { Outbox } from "~/models/system/records";
import { OutboxService } from "~/providers/entities/outbox.service";
import { MessageRowComponent } from "./message-row.component";

/** What the platform has for the telematics units, and whether it has reached them. */
@Component({
  selector: "app-outbox-list",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
})
export class OutboxListComponent extends BaseListPageComponent<Outbox> {
  readonly service = inject(OutboxService);
  /**
   * The six widths under layouts stand in the same order as the six data columns, so a column that
   * is added, removed or moved needs its width changed with it; "*" belongs to Body, the third.
   * The export has its own column list and order, which have to be edited separately.
   */
  readonly list: ListDefinition<Outbox> = {
    order: "Id desc",
    dataColumns: [
      { name: "Id", label: "ID", fxShow: "xs" },
      { name: "DeviceSerialCode", label: "LCOD_LBL_DEVICE_SERIAL_CODE", fxShow: "xs", isName: true },
      { name: "Body", label: "LCOD_LBL_BODY", fxShow: "xs" },
      { name: "IsSent", label: "LCOD_LBL_IS_SENT", fxShow: "xs" },
      { ...deviceTimeColumn("CreateDateTime", "LCOD_LBL_DEVICE_DATE"), fxShow: "sm" },
      { ...deviceTimeColumn("SendDateTime", "LCOD_LBL_PARSER_DATE"), fxShow: "sm" },
    ],
    layouts: [{ from: 0, columns: [72, 152, "*", 96, 152, 152], rest: 120, rowHeight: 28 }],
    phoneRow: MessageRowComponent,
    filterString: ["DeviceSerialCode"],
    hasFilterDialog: false,
    detailedFilters: [{ type: "date-range", prop: "CreateDateTime" }],
    excel: {
      title: "LCOD_LBL_OUTBOX",
      order: "Id desc",
      columns: [
        { name: "Id", label: "LCOD_LBL_ID" },
        { name: "Body", label: "LCOD_LBL_BODY" },
        { name: "DeviceSerialCode", label: "LCOD_LBL_DEVICE" },
        { name: "IsSent", label: "LCOD_LBL_IS_SENT" },
        deviceTimeColumn("CreateDateTime", "LCOD_LBL_CREATEDTIME"),
        deviceTimeColumn("SendDateTime", "LCOD_LBL_SEND_DATE"),
      ],
    },
  };

  /** Those that the list shows, on whichever page. */
  protected override readAll(query: QueryBuilder): Promise<Response<Outbox>> {
    // The filter is copied from the list's own query builder because the query handed in is a
    // different object. Without it the rows would not be narrowed as they are on the screen.
    return this.read(query.setFilter(this.queryBuilder.getFilter()));
  }
}
