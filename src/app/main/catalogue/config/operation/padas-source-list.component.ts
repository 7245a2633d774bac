/*
 * Lists the PADAS sources, as the last tab of the operations page. The component passes itself to
 * the shared list page, which works with the service and the list found here.
 */
import { Component, inject } from "@angular/core";

import type { CatalogueEntry } from "~/app/main/catalogue/config/catalogue-entry";
import { catalogueList } from "~/app/main/catalogue/config/catalogue-list";
import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import type { CatalogueService } from "~/providers/entities/catalogue.service";
import { PadasSourceService } from "~/providers/entities/padas-source.service";

/** The inputs of units that parameters can be read from. */
@Component({
  selector: "app-config-padas-list",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
})
export class ConfigPadasListComponent extends BaseListPageComponent<CatalogueEntry> {
  readonly service: CatalogueService<CatalogueEntry> = inject(PadasSourceService);
  /**
   * The path ends in the kind of entry, whereas the detail page gives `describe` the path of the
   * operations alone.
   */
  readonly list = catalogueList("/config/operation/padas-source", { isOfOperations: true });
}
