import { Component } from "@angular/core";

import { ZepTabDirective } from "~/components/frames/zep-tabs/zep-tab.directive";
import { ZepTabsComponent } from "~/components/frames/zep-tabs/zep-tabs.component";
import { ConfigParameterSourceListComponent } from "./parameter-source-list.component";
import { ConfigVariableTypeListComponent } from "./variable-type-list.component";

/** What parameter definitions are made of. */
@Component({
  selector: "app-config-definitions",
  imports: [ConfigParameterSourceListComponent, ConfigVariableTypeListComponent, ZepTabDirective, ZepTabsComponent],
  template: `
    <zep-tabs>
      <ng-template zepTab="LCOD_LBL_PARAMETER_SOURCE"><app-config-parameter-source-list /></ng-template>
      <ng-template zepTab="LCOD_LBL_VARIABLE_TYPE"><app-config-variable-type-list /></ng-template>
    </zep-tabs>
  `,
})
export class ConfigDefinitionsComponent {}
