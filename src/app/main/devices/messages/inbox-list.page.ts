import { Component, inject } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import type { QueryBuilder } from "~/models/query/query-builder";
import { Response } from "~/models/response";
import type { InboxMessage } from "~/models/system/records";
import { DeviceService } from "~/providers/entities/device.service";
import { InboxService } from "~/providers/entities/inbox.service";
import { REPORT_TIMEOUT } from "~/providers/rest/api";
import { MessageRowComponent } from "./message-row.component";

/** What the telematics units have sent, word for word. */
@Component({
  selector: "app-inbox-list",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
})
export class InboxListComponent extends BaseListPageComponent<InboxMessage> {
  readonly service = null;
  override readonly tableSize = 5;
  readonly #inbox = inject(InboxService);
  readonly list: ListDefinition<InboxMessage> = {
    dataColumns: [
      { name: "Id", label: "LCOD_LBL_ID", fxShow: "xs", sortDisabled: true },
      { name: "SenderMessageNumber", label: "LCOD_LBL_MESSAGE_NO", fxShow: "sm", sortDisabled: true },
      {
        name: "DeviceSerialCode",
        label: "LCOD_LBL_DEVICE_SERIAL_CODE",
        fxShow: "xs",
        isName: true,
        sortDisabled: true,
      },
      { name: "Body", label: "LCOD_LBL_BODY", fxShow: "xs", sortDisabled: true },
      { name: "DateTime", label: "LCOD_LBL_DATE", fxShow: "xs", pipe: "date", sortDisabled: true },
      { name: "ProtocolId", label: "LCOD_LBL_PROTOCOL", fxShow: "sm", sortDisabled: true },
      { name: "AckRequired", label: "LCOD_LBL_ACK_REQUIRED", fxShow: "sm", sortDisabled: true },
      { name: "CheckSum", label: "LCOD_LBL_CHECKSUM", fxShow: "sm", sortDisabled: true },
    ],
    layouts: [
      { from: 1064, columns: [64, 128, 152, "*", 152, 80, 128, 120], rest: 240, rowHeight: 28 },
      { from: 0, columns: [56, 88, 144, "*", 144, 80, 120, 88], rest: 100, rowHeight: 28 },
    ],
    phoneRow: MessageRowComponent,
    notExpandable: true,
    hasFilterDialog: false,
    detailedFilters: [
      {
        type: "auto-complete",
        prop: "SerialCode",
        parentProp: "DeviceSerialCode",
        label: "LCOD_LBL_DEVICE_NAME",
        displayName: "SerialCode",
        customSearch: inject(DeviceService).getDevicesListWithoutCompany,
      },
    ],
    excel: {
      title: "LCOD_LBL_INBOX",
      isCounted: true,
      columns: [
        { name: "Id", label: "LCOD_LBL_ID" },
        { name: "DeviceSerialCode", label: "LCOD_LBL_DEVICE" },
        { name: "SenderMessageNumber", label: "LCOD_LBL_MESSAGE_NO" },
        { name: "DateTime", label: "LCOD_LBL_DATETIME", pipe: "date" },
        { name: "CheckSum", label: "LCOD_LBL_CHECKSUM" },
        { name: "ProtocolId", label: "LCOD_LBL_PROTOCOL" },
        { name: "AckRequired", label: "LCOD_LBL_ACK_REQUIRED" },
        { name: "Body", label: "LCOD_LBL_BODY" },
      ],
    },
  };

  /** After a failure there are none. */
  protected override count(): number | undefined {
    return this.failure() ? 0 : super.count();
  }

  /** Without a number there is nothing to save. */
  override async exportToExcel(): Promise<void> {
    if (typeof this.excelCount === "number") await super.exportToExcel();
  }

  /** The newest of those that the list shows. */
  protected override readAll(): Promise<Response<InboxMessage> | undefined> {
    // The service has told of a failure.
    return this.#read(this.excelCount!, 0, REPORT_TIMEOUT).catch(() => undefined);
  }

  protected override read({ top = 0, skip = 0 }: QueryBuilder): Promise<Response<InboxMessage>> {
    return this.#read(top, skip);
  }

  async #read(top: number, skip: number, timeout?: number): Promise<Response<InboxMessage>> {
    const page = await this.#inbox.getWithDevice(this.#chosenCode(), top, skip, timeout);
    // What comes without messages is the failure itself.
    if (!page.items) throw page as unknown as Error;
    return new Response({ value: page.items, "@odata.count": page.count }, 200);
  }

  /** The back end takes the code of a unit, not a condition. */
  #chosenCode(): string {
    const [, code = ""] = /^DeviceSerialCode eq '(.*)'$/.exec(this.queryBuilder.getFilter() ?? "") ?? [];
    return code.replaceAll("''", "'");
  }
}
