/*
 * Lists the fault definitions of one product type and lets them be linked or unlinked. Rows come
 * from read, and the link records expanded with them tell whether a fault belongs to the type
 * itself or is inherited. Adding leads to ProductFaultDefinitionComponent, a record to
 * FaultDefinitionDetailComponent. The page provides itself as TypeTab, by which the detail notices
 * that it stands among a type's faults.
 */
import { Component, forwardRef, inject, input } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { TypeTab } from "~/components/product-types/type-tab";
import { Abilities } from "~/models/abilities";
import type { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import type { FaultDefinition } from "~/models/system/records";
import { FaultService } from "~/providers/entities/fault.service";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { FaultDefinitionDetailComponent } from "./fault-definition-detail.component";
import { ProductFaultDefinitionComponent } from "./product-fault-definition.component";
import { typeFaultColumns, typeFaultLayouts, typeFaultNumbers } from "./type-fault-columns";

/** The faults that the products of a type can report: those of the type itself, and of the types above it. */
@Component({
  selector: "app-fault",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
  providers: [{ provide: TypeTab, useExisting: forwardRef(() => FaultComponent) }],
})
export class FaultComponent extends BaseListPageComponent<FaultDefinition> implements TypeTab {
  readonly productTypeId = input.required<number>();
  /** On a product's page nothing can be taken away from its type. */
  readonly isProduct = input(false);

  readonly #types = inject(ProductTypeService);
  readonly service = null;
  /**
   * For type 7, links to types 3 and 7 make a fault its own, while a link to 3 alone makes it
   * inherited. A row without link records counts as inherited too, so the list has to keep
   * expanding ProductTypeToFaultDefinition.
   */
  readonly #isOwn = ({ ProductTypeToFaultDefinition }: FaultDefinition) =>
    !!ProductTypeToFaultDefinition?.some(({ ProductTypeId }) => ProductTypeId === this.productTypeId());
  /**
   * Built in a field initializer, since inject needs an injection context. The required
   * productTypeId has no value yet at that time and reading it would throw, so it is read just
   * inside callbacks that run later.
   */
  readonly list: ListDefinition<FaultDefinition> = {
    expand: `ProductTypeToFaultDefinition, ${inject(FaultService).expandNames("FaultTranslation")}`,
    order: "Id",
    dataColumns: [
      { name: "FaultTranslation[0].Value", label: "LCOD_LBL_FAULT_DEFINITION", fxShow: "xs" },
      ...typeFaultColumns,
    ],
    layouts: typeFaultLayouts,
    notExpandable: true,
    isInherited: (row) => !this.#isOwn(row),
    actionColumns: [
      {
        icon: "notes",
        tooltip: "LCOD_LBL_FAULT_DEFINITION_DETAIL",
        routerLink: "/alarms/definitions",
        hasRouteParam: true,
        authorizeAbility: Abilities.alarmView,
      },
      {
        icon: "delete",
        tooltip: "LCOD_LBL_DELETE",
        authorizeAbility: Abilities.productTypeEdit,
        // What a type has from one above it is taken away there.
        isDisabled: (row) => !this.isProduct() && this.#isOwn(row),
        onClick: (row) => this.removeFaultItem(row),
      },
    ],
    record: { at: FaultDefinitionDetailComponent },
    add: { ability: Abilities.productTypeEdit, at: ProductFaultDefinitionComponent },
    filterString: ["Description", "SourceCanId"],
    langSearch: ["FaultTranslation"],
    filterNumber: typeFaultNumbers,
  };

  /**
   * Both ids are passed because one fault can be linked to several types. The pending removal goes
   * through opened.closeAfter, whose promise is what the caller gets.
   */
  removeFaultItem({ Id }: FaultDefinition): Promise<boolean> {
    return this.opened.closeAfter(this.#types.removeProductTypeFaultDefinition(Id, this.productTypeId()));
  }

  protected override read(query: QueryBuilder): Promise<Response<FaultDefinition>> {
    return this.#types.getProductTypesFaultDefinitions(this.productTypeId(), query);
  }
}
