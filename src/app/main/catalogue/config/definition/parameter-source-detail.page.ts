/*
 * Fills in the shared catalogue page for parameter sources: the service, the title and the address
 * of the list, plus a lock on entries that aren't editable.
 */
import { Component, inject } from "@angular/core";

import { catalogueImports, CatalogueDetailPage } from "~/app/main/catalogue/config/catalogue-detail.page";
import type { CatalogueEntry } from "~/app/main/catalogue/config/catalogue-entry";
import type { CatalogueService } from "~/providers/entities/catalogue.service";
import { ParameterSourceService } from "~/providers/entities/parameter-source.service";

/** One source of parameter values. Some belong to the system and stay as they are. */
@Component({
  selector: "app-config-parameter-source-detail",
  imports: [catalogueImports],
  templateUrl: "../catalogue-detail.page.html",
})
export class ConfigParameterSourceDetailComponent extends CatalogueDetailPage {
  /**
   * The relation must be loaded, as the inherited page tells from its length whether an entry is
   * in use.
   */
  readonly service: CatalogueService<CatalogueEntry> =
    inject(ParameterSourceService).withRelated("ParameterDefinition");
  readonly detail = {
    ...this.describe("LCOD_LBL_PARAMETER_SOURCE_DETAIL", "/config/definition"),
    // A missing `isEditable` locks the entry just as false does.
    whyNotEdit: ({ isEditable }: CatalogueEntry) => (isEditable ? undefined : this.texts.own("systemRecord")),
  };
}
