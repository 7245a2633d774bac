/*
 * Shows the variable types of the catalogue as a list. The component has no logic of its own: it
 * hands itself to the shared list page as `page`, which takes the service and the list from it.
 */
import { Component, inject } from "@angular/core";

import type { CatalogueEntry } from "~/app/main/catalogue/config/catalogue-entry";
import { catalogueList } from "~/app/main/catalogue/config/catalogue-list";
import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import type { CatalogueService } from "~/providers/entities/catalogue.service";
import { VariableTypeService } from "~/providers/entities/variable-type.service";

/** Of which types the values of parameters are. */
@Component({
  selector: "app-config-variable-type-list",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
})
export class ConfigVariableTypeListComponent extends BaseListPageComponent<CatalogueEntry> {
  readonly service: CatalogueService<CatalogueEntry> = inject(VariableTypeService);
  /**
   * No options are given here, while the lists of operations pass `isOfOperations`, so this one
   * stays an ordinary catalogue list.
   */
  readonly list = catalogueList("/config/definition/variable-type");
}
