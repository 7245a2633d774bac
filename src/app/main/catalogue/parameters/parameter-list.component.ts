/*
 * Lists the parameters in one table and offers the dialog that adds one. The generic list page
 * draws the table from the list definition, and with no read method of its own here the reading is
 * left to the base class. Adding goes through openParameterDialog, which loads the dialog, waits
 * for its result and moves on to the new parameter's page.
 */
import { Component, inject } from "@angular/core";
import { Router } from "@angular/router";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { Abilities } from "~/models/abilities";
import type { Parameter } from "~/models/system/records";
import { ParameterService } from "~/providers/entities/parameter.service";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";

/** All that units can measure. */
@Component({
  selector: "parameter-list",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
})
export class ParameterListPage extends BaseListPageComponent<Parameter> {
  /**
   * Must stay above list, whose initialiser calls expandNames on it.
   */
  readonly service = inject(ParameterService);
  readonly #dialogs = inject(LazyDialogs);
  readonly #router = inject(Router);
  /**
   * The expand loads the translations that the name column reads at index 0. Each layout has seven
   * widths for six data columns, so a new column needs one in both.
   */
  readonly list: ListDefinition<Parameter> = {
    expand: this.service.expandNames("ParameterTranslation"),
    order: "Id",
    dataColumns: [
      { name: "Id", label: "LCOD_LBL_ID", fxShow: "sm", sortDisabled: true },
      { name: "ParameterTranslation[0].Value", label: "LCOD_LBL_NAME", fxShow: "xs", pipe: "longString" },
      { name: "CustomOrder", label: "LCOD_LBL_CUSTOM_ORDER", fxShow: "xs", sortDisabled: true },
      { name: "IsCanBusOn", label: "LCOD_LBL_IS_CANBUS_ON", fxShow: "xs", sortDisabled: true },
      { name: "ShortDesc", label: "LCOD_LBL_CONFIG_NAME", fxShow: "xs", pipe: "longString", sortDisabled: true },
      { name: "CreatedTime", label: "LCOD_LBL_CREATE_TIME", fxShow: "xs", pipe: "date" },
    ],
    layouts: [
      { from: 900, columns: [64, "*", 144, 136, "*", 152, 80], rowHeight: 28 },
      { from: 0, columns: [64, "*", 104, 88, "*", 144, 64], rest: 108, rowHeight: 28 },
    ],
    record: { at: "/parameters", name: "LCOD_LBL_PARAMETER_DETAIL" },
    filterString: ["ShortDesc"],
    filterNumber: ["Id"],
    langSearch: ["ParameterTranslation"],
    detailedFilters: [
      { type: "text", prop: "ParameterTranslation", label: "LCOD_LBL_NAME", icon: "text_fields", isTranslate: true },
      { type: "number", prop: "CustomOrder", label: "LCOD_LBL_CUSTOM_ORDER", icon: "keyboard" },
      {
        type: "change-status",
        prop: "IsCanBusOn",
        label: "LCOD_LBL_IS_CANBUS_ON",
        icon: "text_fields",
        data: [
          { value: "LCOD_LBL_FALSE", label: false },
          { value: "LCOD_LBL_TRUE", label: true },
        ],
      },
      { type: "text", prop: "ShortDesc", label: "LCOD_LBL_CONFIG_NAME", icon: "text_fields" },
      { type: "date-range", prop: "CreatedTime" },
    ],
    add: { ability: Abilities.parameterAdd, onClick: () => void this.openParameterDialog() },
  };

  async openParameterDialog(): Promise<void> {
    // The import runs only when the dialog is opened, which keeps its code out of the list's own
    // bundle. A static import of the component would undo that.
    const load = async () => (await import("./add-parameter-dialog.component")).AddParameterDialogComponent;
    // With disableClose neither Escape nor a click on the backdrop closes the dialog; it has to
    // close itself.
    const id = await this.#dialogs.open<number>(load, { width: "500px", disableClose: true });
    // A dialog closed without an id leaves the user in the list. An id of 42 leads to
    // /parameters/42.
    if (id) void this.#router.navigate(["/parameters", id]);
  }
}
