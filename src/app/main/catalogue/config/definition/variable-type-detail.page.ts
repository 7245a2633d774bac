/*
 * Fills in the shared catalogue page for variable types, with nothing added to what `describe`
 * returns; form, rules and storing are inherited.
 */
import { Component, inject } from "@angular/core";

import type { CatalogueEntry } from "~/app/main/catalogue/config/catalogue-entry";
import { catalogueImports, CatalogueDetailPage } from "~/app/main/catalogue/config/catalogue-detail.page";
import type { CatalogueService } from "~/providers/entities/catalogue.service";
import { VariableTypeService } from "~/providers/entities/variable-type.service";

/** One type of parameter values. */
@Component({
  selector: "app-config-variable-type-detail",
  imports: [catalogueImports],
  templateUrl: "../catalogue-detail.page.html",
})
export class ConfigVariableTypeDetailComponent extends CatalogueDetailPage {
  /**
   * ParameterDefinition is loaded because its length decides whether the entry can be deleted or
   * switched.
   */
  readonly service: CatalogueService<CatalogueEntry> = inject(VariableTypeService).withRelated("ParameterDefinition");
  readonly detail = this.describe("LCOD_LBL_VARIABLE_TYPE_DETAIL", "/config/definition");
}
