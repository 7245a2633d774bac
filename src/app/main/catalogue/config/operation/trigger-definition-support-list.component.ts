/*
 * Lists the supported trigger definitions, as the second tab of the operations page. Like the
 * other lists there it has no logic and serves the shared list page as its source of service and
 * list.
 */
import { Component, inject } from "@angular/core";

import type { CatalogueEntry } from "~/app/main/catalogue/config/catalogue-entry";
import { catalogueList } from "~/app/main/catalogue/config/catalogue-list";
import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import type { CatalogueService } from "~/providers/entities/catalogue.service";
import { TriggerDefinitionSupportService } from "~/providers/entities/trigger-definition-support.service";

/** What the steps of a trigger can do. */
@Component({
  selector: "app-config-trigger-list",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
})
export class ConfigTriggerListComponent extends BaseListPageComponent<CatalogueEntry> {
  readonly service: CatalogueService<CatalogueEntry> = inject(TriggerDefinitionSupportService);
  /**
   * With `isOfOperations` this list is treated as the generated operations and the PADAS sources
   * are.
   */
  readonly list = catalogueList("/config/operation/trigger-definition-support", { isOfOperations: true });
}
