/*
 * Puts three views of product types behind tabs. The page hands itself to the list frame, which
 * takes the service, the columns, the filters and the row actions from its fields. The tree is
 * drawn once its separately loaded code has arrived, with a placeholder until then, while the
 * parameter table is a component with a list of its own. One action of a row leads to the type's
 * own address, the other opens a dialog for the type's Id.
 */
import { Component, inject } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { ZepTabDirective } from "~/components/frames/zep-tabs/zep-tab.directive";
import { ZepTabsComponent } from "~/components/frames/zep-tabs/zep-tabs.component";
import { ZepFabMenuComponent } from "~/components/list/zep-fab-menu/zep-fab-menu.component";
import { LateCodeComponent } from "~/components/notices/late-code.component";
import { Abilities } from "~/models/abilities";
import type { ProductType } from "~/models/system/records";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { LateCode } from "~/providers/platform/late-code";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { expandedType } from "./expanded-type";
import { ProductTypeParameterComponent } from "./product-type-parameter.component";
import { TreeComponent } from "./tree.component";

const tree = new LateCode(() => import("./tree.component"));

/** The kinds of vehicles and machines: as a list, as the tree that they form, and with all parameters that they report. */
@Component({
  selector: "product-type-list",
  imports: [
    LateCodeComponent,
    ProductTypeParameterComponent,
    TreeComponent,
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
            <app-tree />
          } @placeholder {
            <zep-late-code fills [code]="tree" />
          }
          <zep-fab-menu class="from-sm" [buttons]="buttons" />
        </div>
      </ng-template>
      <ng-template isEager zepTab="LCOD_LBL_PARAMETER_PRODUCT_TYPE" zepTabName="parameters">
        <app-product-type-parameter />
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
export class ProductTypeListPage extends BaseListPageComponent<ProductType> {
  /**
   * Has to stand above the list, whose initializer already reads it for the expand and for the
   * filter by parent; fields are set in the order in which they are written.
   */
  readonly service = inject(ProductTypeService);
  readonly #dialogs = inject(LazyDialogs);
  /**
   * Templates see only members of the class, so the shared loader is passed on through a field.
   */
  protected readonly tree = tree;

  /**
   * Column names are paths into a record, with [0] for the first translation, so the expand has to
   * bring along the relations that they read, such as Parent and Status. The six widths of the
   * layout match four data columns plus two action columns; a further column needs a width, too.
   * The workbook has its own columns, and adds UpdatedTime to those on the screen.
   */
  readonly list: ListDefinition<ProductType> = {
    expand: expandedType(this.service),
    order: "Id",
    dataColumns: [
      { name: "ProductTypeTranslation[0].Value", label: "LCOD_LBL_NAME", fxShow: "xs" },
      { name: "Parent.ProductTypeTranslation[0].Value", label: "LCOD_LBL_PARENT", fxShow: "lg" },
      { name: "Status.Name", label: "LCOD_LBL_STATUS", fxShow: "md", pipe: "translate" },
      { name: "CreatedTime", label: "LCOD_LBL_CREATE_TIME", fxShow: "lg", pipe: "date" },
    ],
    layouts: [{ from: 0, columns: ["*", "*", 96, 152, 80, 120], rowHeight: 28 }],
    record: { at: "/product-types" },
    actionColumns: [
      {
        icon: "notes",
        tooltip: "LCOD_LBL_PRODUCT_TYPE_DETAIL",
        routerLink: "/product-types",
        hasRouteParam: true,
      },
      {
        name: "AddGeneratedConfig",
        label: "LCOD_LBL_ADD_GENERATED_CONFIG",
        fxShow: "xs",
        icon: "create_new_folder",
        tooltip: "LCOD_LBL_ADD_GENERATED_CONFIG",
        // Takes just the Id out of the row, as the dialog needs nothing else of the record.
        onClick: ({ Id }) => this.openAddConfigDialog(Id),
      },
    ],
    langSearch: ["ProductTypeTranslation", "Parent/ProductTypeTranslation"],
    detailedFilters: [
      { type: "text", prop: "ProductTypeTranslation", label: "LCOD_LBL_NAME", icon: "text_fields", isTranslate: true },
      {
        type: "auto-complete",
        prop: "ParentId",
        label: "LCOD_LBL_PARENT_NAME",
        service: this.service,
        displayName: ["ProductTypeTranslation", "Value"],
      },
      { type: "date-range", prop: "CreatedTime" },
      { type: "slide-toggle", prop: "StatusId", label: "LCOD_LBL_STATUS" },
    ],
    add: { ability: Abilities.productTypeAdd },
    excel: {
      title: "LCOD_LBL_PRODUCT_TYPE_LIST",
      columns: [
        { name: "ProductTypeTranslation[0].Value", label: "LCOD_LBL_NAME" },
        { name: "Parent.ProductTypeTranslation[0].Value", label: "LCOD_LBL_PARENT" },
        { name: "Status.Name", label: "LCOD_LBL_STATUS", pipe: "translate" },
        { name: "CreatedTime", label: "LCOD_LBL_CREATE_TIME", pipe: "date" },
        { name: "UpdatedTime", label: "LCOD_LBL_UPDATED_TIME", pipe: "date" },
      ],
    },
  };

  /**
   * Imports the dialog's code inside the callback, so it isn't part of what the page loads at
   * first. With disableClose, neither Escape nor a click beside the dialog closes it, and what was
   * typed isn't lost that way.
   */
  async openAddConfigDialog(productTypeId: number): Promise<void> {
    await this.#dialogs.open(
      async () => (await import("./add-generated-config-dialog.component")).AddGeneratedConfigDialogComponent,
      { width: "500px", disableClose: true, data: productTypeId },
    );
  }
}
