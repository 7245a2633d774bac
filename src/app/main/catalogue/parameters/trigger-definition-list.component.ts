/*
 * Lists the triggers of one parameter and lets those with the right to administer the
 * configuration add or edit them. The component is its own list definition, which the list page
 * renders and queries. Adding and editing share one dialog, and the list is read again when that
 * dialog closes with a result.
 */
import { Component, inject, input } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { statusColumn } from "~/components/list/zep-data-table/status-column";
import { Abilities } from "~/models/abilities";
import type { Parameter, TriggerDefinition } from "~/models/system/records";
import { TriggerDefinitionService } from "~/providers/entities/trigger-definition.service";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import type { TriggerDefinitionData } from "./add-trigger-definition-dialog.component";

/** What makes units send the value of a parameter at once. */
@Component({
  selector: "app-trigger-definition-list",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
})
export class TriggerDefinitionListComponent extends BaseListPageComponent<TriggerDefinition> {
  readonly parameterId = input.required<number>();

  /**
   * Declared before list, whose expand calls it during initialization.
   */
  readonly service = inject(TriggerDefinitionService);
  readonly #dialogs = inject(LazyDialogs);
  readonly list: ListDefinition<TriggerDefinition> = {
    expand: `Parameter($expand=${this.service.expandNames<Parameter>("ParameterTranslation")})`,
    // A function, so the required input is read once a query is built and not while the component
    // is being created. With parameter 1 it gives "ParameterId eq 1".
    fixed: () => `ParameterId eq ${this.parameterId()}`,
    dataColumns: [
      { name: "Id", label: "LCOD_LBL_ID", fxShow: "sm" },
      { name: "Description", label: "LCOD_LBL_DESCRIPTION", fxShow: "xs" },
      { name: "CreatedTime", label: "LCOD_LBL_CREATE_TIME", fxShow: "xs", pipe: "date" },
      statusColumn,
    ],
    actionColumns: [
      {
        name: "Edit",
        label: "LCOD_LBL_EDIT",
        fxShow: "xs",
        icon: "edit",
        tooltip: "LCOD_LBL_EDIT",
        authorizeAbility: Abilities.configAdmin,
        // Passes the row on, which is what tells an edit from the add button's call without
        // argument.
        onClick: (trigger) => this.openTriggerDefinitionDialog(trigger),
      },
    ],
    record: { at: "/parameters/trigger-definition-detail", name: "LCOD_LBL_CONFIGDATA_DETAIL" },
    filterString: ["Description"],
    add: { ability: Abilities.configAdmin, onClick: () => void this.openTriggerDefinitionDialog() },
  };

  /** Without a trigger it is about a new one. */
  async openTriggerDefinitionDialog(trigger?: TriggerDefinition): Promise<void> {
    // Stays undefined for a new trigger. Otherwise toChange gets the row, a path such as
    // TriggerDefinitions/12, and a function that reads the trigger with its related records by id.
    const stored =
      trigger &&
      this.toChange(trigger, `TriggerDefinitions/${trigger.Id}`, () =>
        this.service.withRelated().getEntity(trigger.Id),
      );
    const data: TriggerDefinitionData = { stored, parameterId: this.parameterId() };
    // The dialog's code is imported on first use, which keeps it out of the list's own bundle; the
    // import at the top is a type and vanishes at build time.
    const load = async () =>
      (await import("./add-trigger-definition-dialog.component")).AddTriggerDefinitionDialogComponent;
    // A falsy result, as from a cancelled dialog, leaves the list as it is.
    if (await this.#dialogs.open(load, { width: "500px", data })) this.getEntities();
  }
}
