/*
 * Shows and edits one configuration value: its parameter source, explanation, the value to send
 * and its status. The record is loaded with its source and the product types that have it; the
 * form reads the first, while the second decides whether the value may be deleted or switched. On
 * saving, `body` replaces the source by its id, and `update` adds what the form doesn't hold.
 */
import { Component, inject } from "@angular/core";
import { disabled, FormField, required } from "@angular/forms/signals";

import { picked, type Picked, pickedOf } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import { ZepLongTextComponent } from "~/components/fields/zep-long-text/zep-long-text.component";
import { ZepStatusFieldComponent } from "~/components/fields/zep-status-field/zep-status-field.component";
import { notBlank } from "~/components/fields/zep-text-field/not-blank";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { ZepTimeTextComponent } from "~/components/fields/zep-time-text.component";
import { BaseDetailPageComponent, type DetailDefinition } from "~/components/frames/base-detail-page.component";
import { ZepDetailPageComponent } from "~/components/frames/zep-detail-page/zep-detail-page.component";
import { Abilities } from "~/models/abilities";
import type { ConfigData, ParameterSource } from "~/models/system/records";
import { ConfigDataService } from "~/providers/entities/config-data.service";
import { ParameterSourceService } from "~/providers/entities/parameter-source.service";

/** One value that units can be configured with. While a product type has it, it can be neither deleted nor switched. */
@Component({
  selector: "app-config-data-detail",
  imports: [
    FormField,
    ZepAutoCompleteComponent,
    ZepDetailPageComponent,
    ZepLongTextComponent,
    ZepStatusFieldComponent,
    ZepTextFieldComponent,
    ZepTimeTextComponent,
  ],
  template: `
    <zep-detail-page [page]="this">
      <zep-auto-complete
        label="LCOD_LBL_PARAMETER_SOURCE"
        [customSearch]="sources.parameterSourceSearch"
        [formField]="form.ParameterSource"
      />
      <zep-text-field label="LCOD_LBL_EXPLANATION" [formField]="form.Explanation" />
      <zep-long-text label="LCOD_LBL_SEND_VALUE" [formField]="form.SendValue" />
      @if (!isNew) {
        <zep-status-field [formField]="form.StatusId" />
      }
      @if (!isEditing()) {
        <zep-time-text label="LCOD_LBL_CREATE_TIME" [time]="record()?.CreatedTime" />
        <zep-time-text label="LCOD_LBL_UPDATED_TIME" [time]="record()?.UpdatedTime" />
      }
    </zep-detail-page>
  `,
})
export class ConfigDataDetailComponent extends BaseDetailPageComponent<ConfigData> {
  /**
   * Both relations are needed: without ProductTypeToConfigData a value in use would look unused to
   * the checks below, and without ParameterSource it would be refused deletion.
   */
  readonly service = inject(ConfigDataService).withRelated("ParameterSource, ProductTypeToConfigData");
  protected readonly sources = inject(ParameterSourceService);
  readonly detail: DetailDefinition<ConfigData> = {
    link: "/config/config-data",
    title: "LCOD_LBL_CONFIGDATA_DETAIL",
    edit: Abilities.configAdmin,
    add: Abilities.configAdmin,
    editsAdded: true,
    nameOf: ({ Explanation }) => Explanation ?? "",
    // Gives the first reason that applies, or undefined when the value may be deleted. Product
    // types are checked before the missing source, so a value with both problems reports the
    // product types. An empty list counts as unused.
    whyNotDelete: ({ ProductTypeToConfigData: types, ParameterSource: source }) => {
      if (types?.length) return "LCOD_LBL_CANNOT_DELETE_PRODUCT_TYPES_EXIST";
      return source ? undefined : "LCOD_LBL_CANNOT_DELETE_CONFIGDATA_EXIST";
    },
  };
  readonly form = this.createForm({
    // A new value starts with no source, empty texts and status 1; the status field is hidden
    // until the value exists.
    draft: (data) => ({
      ParameterSource: (data?.ParameterSource ?? null) as Picked<ParameterSource>,
      Explanation: data?.Explanation ?? "",
      SendValue: data?.SendValue ?? "",
      StatusId: data?.StatusId ?? 1,
    }),
    rules: (path) => {
      required(path.ParameterSource);
      picked(path.ParameterSource);
      notBlank(path.Explanation);
      notBlank(path.SendValue);
      // Reads the record each time the rule runs, since it may not be loaded yet when the rules
      // are set up. No record, or one without product types, counts as unused.
      const isUsed = () => !!this.record()?.ProductTypeToConfigData?.length;
      // The condition yields either false or the key of the reason, which the field can then show.
      disabled(path.StatusId, { when: () => isUsed() && "LCOD_LBL_CANNOT_PASSIVE_PRODUCT_TYPES_EXIST" });
    },
    // The source object is taken out and only its id is sent: a source with Id 7 becomes a
    // ParameterSourceId of 7. The stored record isn't merged in here, unlike in the attribute
    // editors.
    body: ({ ParameterSource: source, ...fields }) => ({ ...fields, ParameterSourceId: pickedOf(source)?.Id }),
    add: (data) => this.service.addConfigData(data),
    // Because `body` returns form fields only, the id and both times are put back from the loaded
    // record; otherwise the update would go out without them.
    update: (data, id) => {
      const { CreatedTime, UpdatedTime } = this.record()!;
      return this.service.updateConfigData({ ...data, Id: id, CreatedTime, UpdatedTime }, id);
    },
    delete: (data, id) => this.service.delete(data, id),
  });
}
