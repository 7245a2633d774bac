import { Component } from "@angular/core";

import { ZepTabDirective } from "~/components/frames/zep-tabs/zep-tab.directive";
import { ZepTabsComponent } from "~/components/frames/zep-tabs/zep-tabs.component";
import { ConfigGeneratedOperationListComponent } from "./generated-operation-list.component";
import { ConfigPadasListComponent } from "./padas-source-list.component";
import { ConfigTriggerListComponent } from "./trigger-definition-support-list.component";

/** What units and triggers can do with values. */
@Component({
  selector: "app-config-operations",
  imports: [
    ConfigGeneratedOperationListComponent,
    ConfigPadasListComponent,
    ConfigTriggerListComponent,
    ZepTabDirective,
    ZepTabsComponent,
  ],
  template: `
    <zep-tabs>
      <ng-template zepTab="LCOD_LBL_GENERATED_OPERATION"><app-config-generated-operation-list /></ng-template>
      <ng-template zepTab="LCOD_LBL_TRIGGER"><app-config-trigger-list /></ng-template>
      <ng-template zepTab="LCOD_LBL_PADAS"><app-config-padas-list /></ng-template>
    </zep-tabs>
  `,
})
export class ConfigOperationsComponent {}
