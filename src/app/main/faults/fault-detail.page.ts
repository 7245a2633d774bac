/*
 * Shows, adds and edits one fault of the catalogue with its translated name, its codes and a
 * description. The code fields are shared: helpers from their component turn a fault into form
 * fields and the fields back into a fault, and this page adds the name and the description around
 * them. The base class runs the form and calls the service to save.
 */
import { Component, inject } from "@angular/core";
import { FormField } from "@angular/forms/signals";

import {
  faultCodeDraft,
  faultCodeFields,
  FaultCodeFieldsComponent,
} from "~/components/faults/fault-code-fields.component";
import { named } from "~/components/fields/zep-multi-lang-text/named";
import { ZepMultiLangTextComponent } from "~/components/fields/zep-multi-lang-text/zep-multi-lang-text.component";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { ZepDetailPageComponent } from "~/components/frames/zep-detail-page/zep-detail-page.component";
import { Abilities } from "~/models/abilities";
import { inLanguages } from "~/models/edit";
import type { FaultDefinition } from "~/models/system/records";
import { FaultService } from "~/providers/entities/fault.service";

/** A fault of the catalogue: its name, and the codes by which units report it. */
@Component({
  selector: "fault-detail",
  imports: [
    FaultCodeFieldsComponent,
    FormField,
    ZepDetailPageComponent,
    ZepMultiLangTextComponent,
    ZepTextFieldComponent,
  ],
  template: `
    <zep-detail-page [page]="this">
      <zep-multi-lang-text label="LCOD_LBL_FAULT_NAME" [formField]="form.FaultTranslation" />
      <fault-code-fields [form]="form" />
      <zep-text-field label="LCOD_LBL_DESCRIPTION" [formField]="form.Description" />
    </zep-detail-page>
  `,
})
export class FaultDetailPage extends BaseDetailPageComponent<FaultDefinition> {
  /**
   * The expand clause brings the translations along with the fault; the title and the name field
   * both read them.
   */
  readonly service = inject(FaultService).withRelated((service) => service.expandNames("FaultTranslation"));
  readonly detail = {
    link: "/alarms/definitions",
    title: "LCOD_LBL_FAULT_DEFINITION_DETAIL",
    edit: Abilities.alarmEdit,
    add: Abilities.alarmAdd,
    editsAdded: true,
    editsChanged: true,
    // The name is a list of translations, so the texts service has to choose the one to show.
    nameOf: ({ FaultTranslation }: FaultDefinition) => this.texts.name(FaultTranslation),
  };
  /**
   * The draft and the body mirror each other: what faultCodeFields spreads in, faultCodeDraft
   * takes out again. A field added on one side is needed on the other as well.
   */
  readonly form = this.createForm({
    draft: (fault) => ({
      ...faultCodeFields(fault),
      Description: fault?.Description ?? "",
      FaultTranslation: fault?.FaultTranslation ?? [],
    }),
    lists: { FaultTranslation: inLanguages },
    // The rule for names is told whether the fault exists already: false for a new one, true for
    // one being edited.
    rules: (path) => named(path.FaultTranslation, !this.isNew),
    // The rest pattern gathers all fields but the two named ones, so a new shared code field
    // reaches faultCodeDraft without a change here.
    body: ({ Description, FaultTranslation, ...codes }) => ({
      ...faultCodeDraft(codes),
      Description,
      FaultTranslation,
    }),
    add: (fault) => this.service.addFaultDefinition(fault),
    // The form holds no Id, so it is put back into the body besides being passed as the argument.
    update: (fault, id) => this.service.updateFault({ ...fault, Id: id }, id),
  });
}
