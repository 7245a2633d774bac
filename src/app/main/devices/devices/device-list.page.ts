import { Component, inject } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { Abilities } from "~/models/abilities";
import type { Device } from "~/models/system/records";
import { DeviceService } from "~/providers/entities/device.service";

/** The telematics units of the company. */
@Component({
  selector: "device-list",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
})
export class DeviceListPage extends BaseListPageComponent<Device> {
  readonly service = inject(DeviceService);
  readonly list: ListDefinition<Device> = {
    expand: "Simcard",
    order: "Id",
    dataColumns: [
      { name: "SerialCode", label: "LCOD_LBL_SERIAL_CODE", fxShow: "xs" },
      { name: "Simcard.TelNo", label: "LCOD_LBL_PHONE_NUMBER", fxShow: "xs" },
      { name: "CreatedTime", label: "LCOD_LBL_CREATE_TIME", fxShow: "md", pipe: "date" },
      { name: "UpdatedTime", label: "LCOD_LBL_UPDATED_TIME", fxShow: "md", pipe: "date" },
    ],
    record: { at: "/devices", name: "LCOD_LBL_DEVICE_DETAIL", ability: Abilities.deviceEdit },
    filterString: ["SerialCode", "Simcard/TelNo"],
    detailedFilters: [
      { type: "text", prop: "SerialCode", label: "LCOD_LBL_SERIAL_CODE", icon: "keyboard" },
      { type: "phone-number", prop: "Simcard/TelNo", label: "LCOD_LBL_PHONE_NUMBER", icon: "phone" },
      { type: "date-range", prop: "CreatedTime", label: "LCOD_LBL_CREATE_TIME" },
      { type: "date-range", prop: "UpdatedTime", label: "LCOD_LBL_UPDATED_TIME" },
    ],
    add: { ability: Abilities.deviceAdd },
    excel: { title: "LCOD_LBL_DEVICE_LIST" },
  };
}
