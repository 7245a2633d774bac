/*
 * Puts the shared catalogue list to work for parameter sources, with the service supplying the
 * rows and the definition the columns, filters and address.
 */
import { Component, inject } from "@angular/core";

import type { CatalogueEntry } from "~/app/main/catalogue/config/catalogue-entry";
import { catalogueList } from "~/app/main/catalogue/config/catalogue-list";
import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import type { CatalogueService } from "~/providers/entities/catalogue.service";
import { ParameterSourceService } from "~/providers/entities/parameter-source.service";

/** Where the values of parameters come from. */
@Component({
  selector: "app-config-parameter-source-list",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
})
export class ConfigParameterSourceListComponent extends BaseListPageComponent<CatalogueEntry> {
  readonly service: CatalogueService<CatalogueEntry> = inject(ParameterSourceService);
  /**
   * Without the flag for operations the list has just name and status. Entries open below this
   * address, for example /config/definition/parameter-source/1.
   */
  readonly list = catalogueList("/config/definition/parameter-source");
}
