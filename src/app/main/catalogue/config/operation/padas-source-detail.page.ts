/*
 * Shows one PADAS source on the detail page that catalogue entries share. Only the service, the
 * mark as an operation and the description are its own.
 */
import { Component, inject } from "@angular/core";

import type { CatalogueEntry } from "~/app/main/catalogue/config/catalogue-entry";
import { catalogueImports, CatalogueDetailPage } from "~/app/main/catalogue/config/catalogue-detail.page";
import type { CatalogueService } from "~/providers/entities/catalogue.service";
import { PadasSourceService } from "~/providers/entities/padas-source.service";

/** One input of units. */
@Component({
  selector: "app-config-padas-detail",
  imports: [catalogueImports],
  templateUrl: "../catalogue-detail.page.html",
})
export class ConfigPadasDetailComponent extends CatalogueDetailPage {
  /**
   * `withRelated` names the parameter definitions for this page; the list injects the same service
   * without them.
   */
  readonly service: CatalogueService<CatalogueEntry> = inject(PadasSourceService).withRelated("ParameterDefinition");
  override readonly isOperation = true;
  readonly detail = this.describe("LCOD_LBL_PADAS_SOURCE_DETAIL", "/config/operation");
}
