/*
 * Shows one supported trigger definition on the shared catalogue detail page. Beyond what the
 * other operations set, it names its users and its own reasons why an entry has to stay.
 */
import { Component, inject } from "@angular/core";

import type { CatalogueEntry } from "~/app/main/catalogue/config/catalogue-entry";
import { catalogueImports, CatalogueDetailPage } from "~/app/main/catalogue/config/catalogue-detail.page";
import type { CatalogueService } from "~/providers/entities/catalogue.service";
import { TriggerDefinitionSupportService } from "~/providers/entities/trigger-definition-support.service";

/** One thing that the steps of a trigger can do. */
@Component({
  selector: "app-config-trigger-detail",
  imports: [catalogueImports],
  templateUrl: "../catalogue-detail.page.html",
})
export class ConfigTriggerDetailComponent extends CatalogueDetailPage {
  readonly service: CatalogueService<CatalogueEntry> = inject(TriggerDefinitionSupportService).withRelated(
    "TriggerDefinitionOperation",
  );
  override readonly isOperation = true;
  /**
   * The same relation that `withRelated` is given above, so a change of one needs the other.
   */
  protected override readonly users = "TriggerDefinitionOperation";
  /**
   * `texts` comes from the base class, whose fields are set before those of a subclass, so it can
   * be used here.
   */
  protected override readonly reasons = {
    stays: "LCOD_LBL_CANNOT_DELETE_TRIGGER_DEFINITION_EXIST",
    staysActive: this.texts.own("triggersUseIt"),
  };
  readonly detail = this.describe("LCOD_LBL_TRIGGER_DEFINITION_SUPPORT_DETAIL", "/config/operation");
}
