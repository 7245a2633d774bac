/*
 * Lists the configuration values with their source, explanation, creation time and status, and
 * leaves the work to the list frame. A row opens at an address of its own, and adding asks for the
 * right to administer the configuration.
 */
import { Component, inject } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { statusColumn } from "~/components/list/zep-data-table/status-column";
import { Abilities } from "~/models/abilities";
import { notDeleted } from "~/models/query/conditions";
import type { ConfigData } from "~/models/system/records";
import { ConfigDataService } from "~/providers/entities/config-data.service";

/** The values that units can be configured with. */
@Component({
  selector: "app-config-data-list",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
})
export class ConfigDataListComponent extends BaseListPageComponent<ConfigData> {
  readonly service = inject(ConfigDataService);
  /**
   * The source is expanded for its column, which reads ParameterSource.Name. The layout gives six
   * widths for five data columns, so the two lists have to change together. Searching covers texts
   * and, through `filterNumber`, the Id; SendValue can be searched although no column shows it.
   */
  readonly list: ListDefinition<ConfigData> = {
    expand: "ParameterSource",
    order: "Id",
    // A condition that belongs to the list itself rather than to the filters a user sets.
    fixed: () => notDeleted,
    dataColumns: [
      { name: "Id", label: "LCOD_LBL_ID", fxShow: "sm", sortDisabled: true },
      { name: "ParameterSource.Name", label: "LCOD_LBL_PARAMETER_SOURCE", fxShow: "xs", sortDisabled: true },
      { name: "Explanation", label: "LCOD_LBL_EXPLANATION", fxShow: "xs", isName: true },
      { name: "CreatedTime", label: "LCOD_LBL_CREATE_TIME", fxShow: "xs", pipe: "date" },
      statusColumn,
    ],
    layouts: [{ from: 0, columns: [56, 136, "*", 152, 72, 72], rowHeight: 28 }],
    notExpandable: true,
    record: { at: "/config/config-data", name: "LCOD_LBL_CONFIGDATA_DETAIL" },
    filterString: ["Explanation", "SendValue", "ParameterSource/Name"],
    filterNumber: ["Id"],
    detailedFilters: [
      { type: "text", prop: "ParameterSource/Name", label: "LCOD_LBL_PARAMETER_SOURCE", icon: "text_fields" },
      { type: "text", prop: "Explanation", label: "LCOD_LBL_EXPLANATION", icon: "text_fields" },
      { type: "date-range", prop: "CreatedTime" },
      { type: "slide-toggle", prop: "StatusId", label: "LCOD_LBL_STATUS" },
    ],
    add: { ability: Abilities.configAdmin },
  };
}
