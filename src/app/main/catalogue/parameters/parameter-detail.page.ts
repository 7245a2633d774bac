/*
 * Shows and edits a single parameter, with its definitions, roles, triggers and product types in
 * tabs. A stored parameter is read with its relations, turned into a draft for the form, checked
 * by the rules and sent back as an update; a new one starts from empty values and is sent as an
 * addition. The parameter's own fields, rules and draft come from shared helpers, to which this
 * page adds the status. Tabs that need a stored record are left out while there is no recordId,
 * but the roles tab stays and handles that case itself.
 */
import { Component, inject } from "@angular/core";
import { FormField } from "@angular/forms/signals";

import { ZepStatusFieldComponent } from "~/components/fields/zep-status-field/zep-status-field.component";
import { ZepTimeTextComponent } from "~/components/fields/zep-time-text.component";
import { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { ZepDetailPageComponent } from "~/components/frames/zep-detail-page/zep-detail-page.component";
import { ZepTabDirective } from "~/components/frames/zep-tabs/zep-tab.directive";
import { Abilities } from "~/models/abilities";
import { inLanguages } from "~/models/edit";
import type { Parameter } from "~/models/system/records";
import { ParameterService } from "~/providers/entities/parameter.service";
import { ParameterDefinitionComponent } from "./parameter-definition.component";
import {
  parameterDraft,
  ParameterFieldsComponent,
  parameterFields,
  parameterRules,
} from "./parameter-fields.component";
import { ParameterRolesComponent } from "./parameter-roles.component";
import { ParameterToProductTypeListComponent } from "./parameter-to-product-type-list.component";
import { TriggerDefinitionListComponent } from "./trigger-definition-list.component";

/** One parameter with all that belongs to it. */
@Component({
  selector: "parameter-detail",
  imports: [
    FormField,
    ParameterDefinitionComponent,
    ParameterFieldsComponent,
    ParameterRolesComponent,
    ParameterToProductTypeListComponent,
    TriggerDefinitionListComponent,
    ZepDetailPageComponent,
    ZepStatusFieldComponent,
    ZepTabDirective,
    ZepTimeTextComponent,
  ],
  template: `
    <zep-detail-page [page]="this">
      <parameter-fields [form]="form" />
      @if (!isNew) {
        <zep-status-field [formField]="form.StatusId" />
        <zep-time-text label="LCOD_LBL_CREATE_TIME" [time]="record()?.CreatedTime" />
      }
      @if (recordId !== undefined) {
        <ng-template zepTab="LCOD_LBL_PARAMETER_DEFINITIONS" zepTabName="definition">
          <parameter-definition [parameterId]="recordId" />
        </ng-template>
      }
      <ng-template zepTab="LCOD_LBL_RESTRICTED_ROLES" zepTabName="roles">
        <parameter-roles [parameterId]="recordId" />
      </ng-template>
      @if (recordId !== undefined) {
        <ng-template zepTab="LCOD_LBL_TRIGGER" zepTabName="trigger">
          <app-trigger-definition-list [parameterId]="recordId" />
        </ng-template>
        <ng-template zepTab="LCOD_LBL_PRODUCT_TYPES" zepTabName="productTypes">
          <parameter-to-product-type-list [parameterId]="recordId" />
        </ng-template>
      }
    </zep-detail-page>
  `,
})
export class ParameterDetailPage extends BaseDetailPageComponent<Parameter> {
  /**
   * The relations are given as a function of the service, because the field being initialised
   * can't be read yet. The translations are needed by nameOf and by the form.
   */
  readonly service = inject(ParameterService).withRelated(
    (service) => `Status, ParameterDefinition, ${service.expandNames("ParameterTranslation")}`,
  );
  readonly detail = {
    link: "/parameters",
    title: "LCOD_LBL_PARAMETER_DETAIL",
    edit: Abilities.parameterEdit,
    add: Abilities.parameterEdit,
    nameOf: ({ ParameterTranslation }: Parameter) => this.texts.name(ParameterTranslation),
  };
  /**
   * The callbacks use service and isNew when they are called, so service has to be set before the
   * form is created.
   */
  readonly form = this.createForm({
    // Without a parameter the fields get their empty values and StatusId becomes 1. A stored
    // StatusId of 2 stays 2, as ?? only replaces null and undefined.
    draft: (parameter) => ({ ...parameterFields(parameter), StatusId: parameter?.StatusId ?? 1 }),
    lists: { ParameterTranslation: inLanguages },
    rules: (path) => parameterRules(path, !this.isNew),
    // StatusId is taken out first and put back only for a stored parameter. A new one spreads
    // false, which adds no key, so its body carries no status, just as the template shows no field
    // for it.
    body: ({ StatusId, ...fields }) => ({ ...parameterDraft(fields), ...(!this.isNew && { StatusId }) }),
    add: (parameter) => this.service.addParameter(parameter),
    // The id travels as its own argument, since the body above is made of the form's fields and
    // has none.
    update: (parameter, id) => this.service.updateParameter(parameter, id),
  });
}
