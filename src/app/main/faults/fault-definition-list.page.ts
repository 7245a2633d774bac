/*
 * Defines the table of the fault catalogue with its translated names and numeric codes, and links
 * its rows to the detail page. The shared list frame draws it and the fault service reads it. The
 * service also supplies the expand clause for the names, so it is needed as soon as the list
 * definition is built.
 */
import { Component, inject } from "@angular/core";

import { typeFaultLayouts } from "~/components/faults/type-fault-columns";
import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { Abilities } from "~/models/abilities";
import type { FaultDefinition } from "~/models/system/records";
import { FaultService } from "~/providers/entities/fault.service";

/** The faults that the platform has names for. */
@Component({
  selector: "fault-definition-page",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
})
export class FaultDefinitionPage extends BaseListPageComponent<FaultDefinition> {
  /**
   * Has to stay above the list, whose initializer calls expandNames on it straight away.
   */
  readonly service = inject(FaultService);
  /**
   * The name column shows the first expanded translation, so it depends on the expand clause being
   * there. Sorting is switched off for all the code columns, which leaves the name as the one
   * sortable column. Names are searched through langSearch and isTranslate because they lie in
   * child rows and not in a field of the fault itself; SourceCanId is filtered as text while the
   * other codes are filtered as numbers. Both the edit action and the record link lead to the same
   * route and must be changed together.
   */
  readonly list: ListDefinition<FaultDefinition> = {
    expand: this.service.expandNames("FaultTranslation"),
    order: "Id",
    dataColumns: [
      { name: "FaultTranslation[0].Value", label: "LCOD_LBL_NAME", fxShow: "xs" },
      { name: "Spn", label: "LCOD_LBL_SPN", fxShow: "xs", sortDisabled: true },
      { name: "Fmi", label: "LCOD_LBL_FMI", fxShow: "xs", sortDisabled: true },
      { name: "DisplayCode", label: "LCOD_LBL_DISPLAY_CODE", fxShow: "sm", sortDisabled: true },
      { name: "SourceCanId", label: "LCOD_LBL_SOURCE_CAN_ID", fxShow: "sm", sortDisabled: true },
      { name: "WarningCode", label: "LCOD_LBL_WARNING_CODE", fxShow: "sm", sortDisabled: true },
    ],
    layouts: typeFaultLayouts,
    notExpandable: true,
    actionColumns: [
      {
        icon: "edit",
        tooltip: "LCOD_LBL_FAULT_DEFINITION_DETAIL",
        routerLink: "/alarms/definitions",
        hasRouteParam: true,
      },
    ],
    record: { at: "/alarms/definitions" },
    add: { ability: Abilities.alarmAdd },
    langSearch: ["FaultTranslation"],
    filterNumber: ["Spn", "Fmi", "DisplayCode", "WarningCode"],
    hasFilterDialog: true,
    detailedFilters: [
      { type: "text", prop: "FaultTranslation", label: "LCOD_LBL_NAME", icon: "text_fields", isTranslate: true },
      { type: "number", prop: "Spn", label: "LCOD_LBL_SPN", icon: "keyboard" },
      { type: "number", prop: "Fmi", label: "LCOD_LBL_FMI", icon: "keyboard" },
      { type: "number", prop: "DisplayCode", label: "LCOD_LBL_DISPLAY_CODE", icon: "keyboard" },
      { type: "text", prop: "SourceCanId", label: "LCOD_LBL_SOURCE_CAN_ID", icon: "text_fields" },
      { type: "number", prop: "WarningCode", label: "LCOD_LBL_WARNING_CODE", icon: "keyboard" },
    ],
  };
}
