/*
 * Shows one generated operation on the detail page that catalogue entries share. The template is
 * the common one, so the class only fills in what differs: the service, the mark as an operation
 * and the description.
 */
import { Component, inject } from "@angular/core";

import type { CatalogueEntry } from "~/app/main/catalogue/config/catalogue-entry";
import { catalogueImports, CatalogueDetailPage } from "~/app/main/catalogue/config/catalogue-detail.page";
import type { CatalogueService } from "~/providers/entities/catalogue.service";
import { GeneratedOperationService } from "~/providers/entities/generated-operation.service";

/** One way to work out a parameter from others. */
@Component({
  selector: "app-config-generated-operation-detail",
  imports: [catalogueImports],
  templateUrl: "../catalogue-detail.page.html",
})
export class ConfigGeneratedOperationDetailComponent extends CatalogueDetailPage {
  readonly service: CatalogueService<CatalogueEntry> =
    inject(GeneratedOperationService).withRelated("ParameterDefinition");
  override readonly isOperation = true;
  /**
   * Fields are set in the order they stand, so `service` and `isOperation` have their values when
   * this call runs.
   */
  readonly detail = this.describe("LCOD_LBL_GENERATED_OPERATION_DETAIL", "/config/operation");
}
