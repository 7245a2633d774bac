import { Component } from "@angular/core";

import { ZepTabDirective } from "~/components/frames/zep-tabs/zep-tab.directive";
import { ZepTabsComponent } from "~/components/frames/zep-tabs/zep-tabs.component";
import { ParameterDefinitionListPageComponent } from "./parameter-definition-list.component";
import { ParameterListPage } from "./parameter-list.component";

/** What units can measure, and how they do it. */
@Component({
  selector: "app-parameter-list-redirect-page",
  imports: [ParameterDefinitionListPageComponent, ParameterListPage, ZepTabDirective, ZepTabsComponent],
  template: `
    <zep-tabs>
      <ng-template isEager zepTab="LCOD_LBL_PARAMETERS"><parameter-list /></ng-template>
      <ng-template isEager zepTab="LCOD_LBL_PARAMETER_DEFINITIONS"><parameter-definition-list /></ng-template>
    </zep-tabs>
  `,
})
export class ParameterListRedirectPageComponent {}
