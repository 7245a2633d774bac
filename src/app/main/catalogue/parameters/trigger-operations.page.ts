/*
 * Takes a trigger's id from the address and shows its steps in a single tab, or a notice when the
 * address gives no id.
 */
import { Component } from "@angular/core";

import { ZepTabDirective } from "~/components/frames/zep-tabs/zep-tab.directive";
import { ZepTabsComponent } from "~/components/frames/zep-tabs/zep-tabs.component";
import { NothingFoundComponent } from "~/components/notices/nothing-found.component";
import { idInAddress } from "~/providers/platform/id-in-address";
import { TriggerOperationsListComponent } from "./trigger-operations-list.component";

/** The steps of the trigger that the address names. */
@Component({
  selector: "app-trigger-operations-edit",
  imports: [NothingFoundComponent, TriggerOperationsListComponent, ZepTabDirective, ZepTabsComponent],
  template: `
    <zep-tabs>
      <ng-template zepTab="LCOD_LBL_TRIGGER_DEFINITION_OPERATION_LIST">
        @if (definitionId === undefined) {
          <zep-nothing-found />
        } @else {
          <app-trigger-operations-list [triggerDefinitionId]="definitionId" />
        }
      </ng-template>
    </zep-tabs>
  `,
})
export class TriggerOperationsComponent {
  /**
   * Compared with undefined in the template and not by truthiness, so an id of 0 would still open
   * the list. The check also spares the list's required input a missing value.
   */
  protected readonly definitionId = idInAddress();
}
