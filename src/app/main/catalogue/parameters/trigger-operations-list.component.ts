/*
 * Lists the steps of one trigger, sorted by creation time from the latest down. The component
 * passes itself to the list page, which takes columns, filter and actions from its definition.
 * Opening a row and adding a step lead to the same detail page, the latter with the trigger's id
 * in the query.
 */
import { Component, inject, input } from "@angular/core";
import { Router } from "@angular/router";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { Abilities } from "~/models/abilities";
import type { TriggerDefinitionOperation } from "~/models/system/records";
import { TriggerDefinitionOperationService } from "~/providers/entities/trigger-definition-operation.service";

/**
 * Shared by the rows and the add button, so both stay on the same route if it changes.
 */
const operationDetail = "/parameters/trigger-operation-detail";

/** The steps of a trigger, the newest first. */
@Component({
  selector: "app-trigger-operations-list",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
})
export class TriggerOperationsListComponent extends BaseListPageComponent<TriggerDefinitionOperation> {
  readonly triggerDefinitionId = input.required<number>();

  readonly service = inject(TriggerDefinitionOperationService);
  readonly #router = inject(Router);
  /**
   * The order is fixed: all five columns have sorting disabled. The operation's name comes from
   * the expanded TriggerDefinitionSupport, so that relation has to stay in expand for the column
   * and the text filter.
   */
  readonly list: ListDefinition<TriggerDefinitionOperation> = {
    expand: "TriggerDefinition, TriggerDefinitionSupport",
    order: "CreatedTime desc",
    // Evaluated when it is called, because the required input has no value yet during
    // construction. For trigger 5 it gives "TriggerDefinitionId eq 5".
    fixed: () => `TriggerDefinitionId eq ${this.triggerDefinitionId()}`,
    dataColumns: [
      { name: "Id", label: "LCOD_LBL_ID", fxShow: "lg", type: "tooltip", sortDisabled: true },
      { name: "TriggerDefinitionId", label: "LCOD_LBL_TRIGGER_DEFINITON", fxShow: "sm", sortDisabled: true },
      {
        name: "TriggerDefinitionSupport.Name",
        label: "LCOD_LBL_TRIGGER_DEFINITION_SUPPORT",
        fxShow: "xs",
        sortDisabled: true,
      },
      {
        name: "TriggerDefinitonSupportValue",
        label: "LCOD_LBL_TRIGGER_DEFINITION_SUPPORT_VALUE",
        fxShow: "xs",
        sortDisabled: true,
      },
      { name: "ConditionParameterId", label: "LCOD_LBL_CONDITION_PARAMETER", fxShow: "xs", sortDisabled: true },
    ],
    record: { at: operationDetail, name: "LCOD_LBL_CONFIGDATA_DETAIL" },
    filterString: ["TriggerDefinitionSupport/Name"],
    add: {
      ability: Abilities.configAdmin,
      // A new step has to know what it belongs to.
      onClick: () =>
        void this.#router.navigate([operationDetail, "new"], {
          queryParams: { definitionId: this.triggerDefinitionId() },
        }),
    },
  };
}
