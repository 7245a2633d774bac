import { Component, inject } from "@angular/core";
import { FormField } from "@angular/forms/signals";

import { picked, type Picked, pickedOf } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import { notBlank } from "~/components/fields/zep-text-field/not-blank";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { ZepTimeTextComponent } from "~/components/fields/zep-time-text.component";
import { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { ZepDetailPageComponent } from "~/components/frames/zep-detail-page/zep-detail-page.component";
import { ZepTabDirective } from "~/components/frames/zep-tabs/zep-tab.directive";
import { LateCodeComponent } from "~/components/notices/late-code.component";
import { ParameterComponent } from "~/components/product-types/parameter.component";
import { Abilities } from "~/models/abilities";
import type { Device, Simcard } from "~/models/system/records";
import { DeviceService } from "~/providers/entities/device.service";
import { SimcardService } from "~/providers/entities/simcard.service";
import { LateCode } from "~/providers/platform/late-code";

const parameters = new LateCode(() => import("~/components/product-types/parameter.component"));

/** One telematics unit and the SIM card in it. */
@Component({
  selector: "device-detail",
  imports: [
    FormField,
    LateCodeComponent,
    ParameterComponent,
    ZepAutoCompleteComponent,
    ZepDetailPageComponent,
    ZepTabDirective,
    ZepTextFieldComponent,
    ZepTimeTextComponent,
  ],
  template: `
    <zep-detail-page [page]="this">
      <zep-text-field label="LCOD_LBL_SERIAL_CODE" icon="developer_mode" [formField]="form.SerialCode" />
      <zep-auto-complete label="LCOD_LBL_SIMCARD" displayName="TelNo" [service]="simcards" [formField]="form.Simcard" />
      @if (!isEditing()) {
        <zep-time-text label="LCOD_LBL_CREATE_TIME" [time]="record()?.CreatedTime" />
      }
      @if (record()?.Product?.[0]?.ProductType; as type) {
        <ng-template zepTab="LCOD_LBL_PARAMETER_LIST" zepTabName="parameters">
          @defer (when parameters.isThere()) {
            <parameter-component [productTypeId]="type.Id" [productType]="type" />
          } @placeholder {
            <zep-late-code [code]="parameters" />
          }
        </ng-template>
      }
    </zep-detail-page>
  `,
})
export class DeviceDetailPage extends BaseDetailPageComponent<Device> {
  readonly service = inject(DeviceService).withRelated("Simcard,Product($expand=ProductType)");
  protected readonly simcards = inject(SimcardService);
  protected readonly parameters = parameters;
  readonly detail = {
    link: "/devices",
    title: "LCOD_LBL_DEVICE_DETAIL",
    edit: Abilities.deviceEdit,
    add: Abilities.deviceAdd,
    nameOf: ({ SerialCode }: Device) => SerialCode,
  };
  readonly form = this.createForm({
    draft: (device) => ({
      SerialCode: device?.SerialCode ?? "",
      Simcard: (device?.Simcard ?? null) as Picked<Simcard>,
    }),
    rules: (path) => {
      notBlank(path.SerialCode);
      picked(path.Simcard);
    },
    // An emptied field takes the card out of the unit.
    body: ({ SerialCode, Simcard }) => ({ SerialCode: SerialCode.trim(), SimcardId: pickedOf(Simcard)?.Id ?? null }),
    add: (device) => this.service.addDevice(device),
    update: (device, id) => this.service.updateDevice({ ...device, Id: id }),
  });
}
