import { Component, inject } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { ZepTabDirective } from "~/components/frames/zep-tabs/zep-tab.directive";
import { ZepTabsComponent } from "~/components/frames/zep-tabs/zep-tabs.component";
import { ZepFabMenuComponent } from "~/components/list/zep-fab-menu/zep-fab-menu.component";
import { LateCodeComponent } from "~/components/notices/late-code.component";
import { Abilities } from "~/models/abilities";
import type { Unit } from "~/models/system/records";
import { UnitService } from "~/providers/entities/unit.service";
import { UnitTypeService } from "~/providers/entities/unit-type.service";
import { LateCode } from "~/providers/platform/late-code";
import { UnitTreeComponent } from "./unit-tree.component";

const tree = new LateCode(() => import("./unit-tree.component"));

/** Where the company works: regions, branches, sites and workshops, as a list and as the tree that they form. */
@Component({
  selector: "unit-list",
  imports: [
    LateCodeComponent,
    UnitTreeComponent,
    ZepFabMenuComponent,
    ZepListPageComponent,
    ZepTabDirective,
    ZepTabsComponent,
  ],
  template: `
    <zep-tabs>
      <ng-template zepTab="LCOD_LBL_LIST" zepTabName="list"><zep-list-page [page]="this" /></ng-template>
      <ng-template zepTab="LCOD_LBL_TREE" zepTabName="tree">
        <div class="tree">
          @defer (when tree.isThere()) {
            <app-unit-tree />
          } @placeholder {
            <zep-late-code fills [code]="tree" />
          }
          <zep-fab-menu class="from-sm" [buttons]="buttons" />
        </div>
      </ng-template>
    </zep-tabs>
  `,
  styles: `
    .tree {
      position: relative;
      height: 100%;
    }
  `,
})
export class UnitListPage extends BaseListPageComponent<Unit> {
  /**
   * Field initialisers run from top to bottom, and the parent filter in `list` reads
   * `this.service`, so this line has to stay above it.
   */
  readonly service = inject(UnitService);
  /**
   * Templates see class members but not module constants, hence this second name.
   */
  protected readonly tree = tree;
  /**
   * Widths in `layouts` go by position, one for each of the eight data columns, so a new column
   * needs a number in all three layouts. At 680 the zeros fall on Phone and PostalCode, at 0 on
   * Parent and Phone. Each dotted column name needs its relation in `expand`; the Excel sheet also
   * shows the country and therefore expands City one step further. Columns write paths with dots,
   * filters with slashes, as in Parent.ShortName and Parent/ShortName. The inject call among the
   * filters works because initialisers run while the page is being constructed.
   */
  readonly list: ListDefinition<Unit> = {
    expand: "City, Status, Parent",
    order: "Id",
    dataColumns: [
      { name: "ShortName", label: "LCOD_LBL_SHORT_NAME", fxShow: "xs" },
      { name: "FullName", label: "LCOD_LBL_FULL_NAME", fxShow: "sm" },
      { name: "Parent.ShortName", label: "LCOD_LBL_PARENT", fxShow: "sm" },
      { name: "Phone", label: "LCOD_LBL_PHONE", fxShow: "sm" },
      { name: "City.Name", label: "LCOD_LBL_CITY", fxShow: "sm", pipe: "translate" },
      { name: "PostalCode", label: "LCOD_LBL_POSTAL_CODE", fxShow: "sm" },
      { name: "Status.Name", label: "LCOD_LBL_STATUS", fxShow: "sm", pipe: "translate" },
      { name: "Address", label: "LCOD_LBL_ADDRESS" },
    ],
    layouts: [
      { from: 832, columns: ["*", "*", "*", 136, 104, 88, 72, 72], rest: 120, rowHeight: 28 },
      { from: 680, columns: ["*", "*", "*", 0, 104, 0, 72, 72], rest: 96, rowHeight: 28 },
      { from: 0, columns: ["*", "*", 0, 0, 104, 88, 72, 72], rest: 120, rowHeight: 28 },
    ],
    record: { at: "/units", name: "LCOD_LBL_UNIT_DETAIL" },
    filterString: ["ShortName", "FullName", "Phone", "Parent/FullName", "Parent/ShortName"],
    detailedFilters: [
      { type: "text", prop: "ShortName", label: "LCOD_LBL_SHORT_NAME", icon: "text_fields" },
      { type: "text", prop: "FullName", label: "LCOD_LBL_FULL_NAME", icon: "text_fields" },
      { type: "text", prop: "Phone", label: "LCOD_LBL_PHONE", icon: "phone" },
      { type: "text", prop: "PostalCode", label: "LCOD_LBL_POSTAL_CODE", icon: "keyboard" },
      {
        type: "auto-complete",
        prop: "ParentId",
        label: "LCOD_LBL_PARENT_NAME",
        service: this.service,
        displayName: ["ShortName"],
      },
      {
        type: "chips-auto-complete",
        parentProp: "UnitToUnitType",
        prop: "UnitTypeId",
        label: "LCOD_LBL_UNIT_TYPE",
        service: inject(UnitTypeService),
        displayName: ["UnitType", "UnitTypeTranslation", "Value"],
        isTranslate: true,
      },
      { type: "city-country", parentProp: "CityId", prop: "City/CountryId" },
      { type: "slide-toggle", prop: "StatusId", label: "LCOD_LBL_STATUS" },
    ],
    add: { ability: Abilities.unitAdd },
    excel: {
      title: "LCOD_LBL_UNIT_LIST",
      expand: "City($expand=Country), Status, Parent",
      columns: [
        { name: "ShortName", label: "LCOD_LBL_SHORT_NAME" },
        { name: "FullName", label: "LCOD_LBL_FULL_NAME" },
        { name: "Parent.FullName", label: "LCOD_LBL_PARENT" },
        { name: "Phone", label: "LCOD_LBL_PHONE" },
        { name: "City.Name", label: "LCOD_LBL_CITY", pipe: "translate" },
        { name: "City.Country.Name", label: "LCOD_LBL_COUNTRY", pipe: "translate" },
        { name: "PostalCode", label: "LCOD_LBL_POSTAL_CODE" },
        { name: "Address", label: "LCOD_LBL_ADDRESS" },
        { name: "Status.Name", label: "LCOD_LBL_STATUS", pipe: "translate" },
      ],
    },
  };
}
