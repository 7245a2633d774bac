/*
 * Lists the generated operations, as the first tab of the operations page. The shared list page
 * draws everything and reads the service and the list from this component, which it gets as
 * `page`.
 */
import { Component, inject } from "@angular/core";

import type { CatalogueEntry } from "~/app/main/catalogue/config/catalogue-entry";
import { catalogueList } from "~/app/main/catalogue/config/catalogue-list";
import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import type { CatalogueService } from "~/providers/entities/catalogue.service";
import { GeneratedOperationService } from "~/providers/entities/generated-operation.service";

/** How parameters are worked out from others. */
@Component({
  selector: "app-config-generated-operation-list",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
})
export class ConfigGeneratedOperationListComponent extends BaseListPageComponent<CatalogueEntry> {
  readonly service: CatalogueService<CatalogueEntry> = inject(GeneratedOperationService);
  /**
   * The option marks the entries as operations, as `isOperation` does on the detail page; the two
   * should agree.
   */
  readonly list = catalogueList("/config/operation/generated-operation", { isOfOperations: true });
}
