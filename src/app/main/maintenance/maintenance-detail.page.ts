/*
 * Shows one kind of maintenance for reading, changing or adding, with its name in several
 * languages and a description. The form turns the stored record into a draft, and on saving turns
 * the draft back into a body that goes to the service's add or update. The record is read with the
 * same related data as the Excel export of the definitions.
 */
import { Component, inject } from "@angular/core";
import { FormField } from "@angular/forms/signals";

import { ZepLongTextComponent } from "~/components/fields/zep-long-text/zep-long-text.component";
import { named } from "~/components/fields/zep-multi-lang-text/named";
import { ZepMultiLangTextComponent } from "~/components/fields/zep-multi-lang-text/zep-multi-lang-text.component";
import { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { ZepDetailPageComponent } from "~/components/frames/zep-detail-page/zep-detail-page.component";
import { Abilities } from "~/models/abilities";
import { inLanguages } from "~/models/edit";
import type { Maintenance } from "~/models/system/records";
import { MaintenanceService } from "~/providers/entities/maintenance.service";
import { expandedMaintenance } from "./expanded-maintenance";

/** One kind of maintenance. After which periods it is due is set with the product types. */
@Component({
  selector: "maintenance-detail",
  imports: [FormField, ZepDetailPageComponent, ZepLongTextComponent, ZepMultiLangTextComponent],
  template: `
    <zep-detail-page [page]="this">
      <zep-multi-lang-text label="LCOD_LBL_NAME" [formField]="form.MaintenanceTranslation" />
      <zep-long-text label="LCOD_LBL_DESCRIPTION" [formField]="form.Description" />
    </zep-detail-page>
  `,
})
export class MaintenanceDetailPage extends BaseDetailPageComponent<Maintenance> {
  /**
   * The function itself is handed over, not its result, as it needs a service to build the names'
   * part of the query.
   */
  readonly service = inject(MaintenanceService).withRelated(expandedMaintenance);
  readonly detail = {
    link: "/maintenances/definitions",
    title: "LCOD_LBL_MAINTENANCE_DEFINITION_DETAIL",
    edit: Abilities.maintenanceEdit,
    add: Abilities.maintenanceAdd,
    editsAdded: true,
    editsChanged: true,
    // The page's own name for a record, in the form that texts.name picks from its translations.
    nameOf: ({ MaintenanceTranslation }: Maintenance) => this.texts.name(MaintenanceTranslation),
  };
  /**
   * Comes after the service and the detail, as the fields are set in the order in which they
   * stand.
   */
  readonly form = this.createForm({
    // A new record has nothing stored, so it begins with no translations and an empty description.
    draft: (maintenance) => ({
      MaintenanceTranslation: maintenance?.MaintenanceTranslation ?? [],
      Description: maintenance?.Description ?? "",
    }),
    lists: { MaintenanceTranslation: inLanguages },
    // The rule for the name is told whether the record exists already.
    rules: (path) => named(path.MaintenanceTranslation, !this.isNew),
    // What is stored goes first, so the fields edited here win over it and the others are sent
    // back unchanged. An empty description is left out of a new record, but sent for a stored one,
    // as otherwise nobody could clear it.
    body: ({ MaintenanceTranslation, Description }, stored) => ({
      ...(stored ?? { MaintenanceList: [] }),
      ...(stored || Description ? { Description } : {}),
      MaintenanceTranslation,
      // The back end keeps the links of those that it isn't sent.
      MaintenanceToProductType: [],
    }),
    add: (maintenance) => this.service.addMaintenance(maintenance),
    update: (maintenance, id) => this.service.updateMaintenance(maintenance, id),
  });
}
