import { booleanAttribute, Component, forwardRef, inject, input } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { Questions } from "~/components/notices/questions/questions";
import { definitionEditor } from "~/components/parameters/definition-editor";
import { Abilities } from "~/models/abilities";
import { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import type { ProductType, ProductTypeToParameterDefinition } from "~/models/system/records";
import { ParameterService } from "~/providers/entities/parameter.service";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { Texts } from "~/providers/texts/texts";
import type { ParameterAssignmentDialogData } from "./add-product-type-parameter-definition-dialog.component";
import { assignmentDialog, settingsOf } from "./assignment";
import {
  definitionButton,
  definitionId,
  description,
  flag,
  limits,
  localNumber,
  parameterName,
} from "./parameter-columns";
import { parameterWorkbook } from "./parameter-workbook";
import { ProductParameterDefinitionComponent } from "./product-parameter-definition.component";
import { TypeTab } from "./type-tab";

type Assignment = ProductTypeToParameterDefinition;

/** What the units of a product type report: the parameters of its own, and those of the types above it. */
@Component({
  selector: "parameter-component",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
  providers: [{ provide: TypeTab, useExisting: forwardRef(() => ParameterComponent) }],
})
export class ParameterComponent extends BaseListPageComponent<Assignment> implements TypeTab {
  readonly productTypeId = input.required<number>();
  readonly productType = input<ProductType | null>();
  /** The parameters are shown for a single product, where nobody changes those of its type. */
  readonly isProduct = input(false, { transform: booleanAttribute });

  readonly #types = inject(ProductTypeService);
  readonly #dialogs = inject(LazyDialogs);
  readonly #questions = inject(Questions);
  readonly #texts = inject(Texts);
  readonly #names = inject(ParameterService).expandNames("ParameterTranslation");

  readonly service = null;
  readonly #isInherited = (row: Assignment) => row.ProductTypeId !== this.productTypeId();
  readonly #own = {
    authorizeAbility: Abilities.productTypeEdit,
    isDisabled: (row: Assignment) => !this.#isInherited(row) && !this.isProduct(),
  };
  readonly list: ListDefinition<Assignment> = {
    expand:
      "ProductTypeToParameterDefinitionToTriggerDefinition($expand=TriggerDefinition), " +
      `ParameterDefinition($expand=ParameterSource, Parameter($expand=${this.#names}))`,
    dataColumns: [
      localNumber,
      parameterName,
      definitionId,
      limits,
      description,
      flag("IsVisibleInDashboard", "LCOD_LBL_PARAMETER_DASHBOARD_VISIBILITY"),
      flag("IsVisibleInReports", "LCOD_LBL_PARAMETER_REPORT_VISIBILITY"),
    ],
    // Below 1000 pixels a parameter's name has the room of its code.
    layouts: [
      { from: 1000, columns: [120, "*", 124, 120, "*", 128, 116, 100], rest: 128, rowHeight: 28 },
      { from: 820, columns: [120, "*", 96, 120, 0, 124, 116, 100], rest: 144, rowHeight: 28 },
      { from: 0, columns: [120, "*", 0, 120, 0, 124, 116, 100], rest: 144, rowHeight: 28 },
    ],
    notExpandable: true,
    isInherited: this.#isInherited,
    record: { at: definitionEditor },
    actionColumns: [
      definitionButton(this.opened),
      {
        ...this.#own,
        icon: "delete",
        tooltip: "LCOD_LBL_DELETE",
        onClick: (row) => this.removeParameterItem(row),
      },
      {
        ...this.#own,
        icon: "edit",
        tooltip: "LCOD_LBL_UPDATE",
        onClick: (row) => this.changeParameterItem(row),
      },
    ],
    filterString: ["ParameterDefinition/Desc", "ParameterDefinition/Parameter/ShortDesc"],
    langSearch: ["ParameterDefinition/Parameter/ParameterTranslation"],
    filterNumber: ["LocalParameterNumber", "ParameterDefinitionId"],
    add: { ability: Abilities.productTypeEdit, at: ProductParameterDefinitionComponent },
    excel: parameterWorkbook(this.#names),
  };

  async changeParameterItem(row: Assignment): Promise<void> {
    const address = `ProductTypes/${row.ProductTypeId}/Parameters/${row.ParameterDefinitionId}`;
    const data: ParameterAssignmentDialogData = {
      stored: this.toChange(row, address, () => this.#readAgain(row)),
      parameterId: row.ParameterDefinition!.ParameterId,
      name: this.#nameOf(row),
      save: async (assignment, today) => {
        const settings = settingsOf(today!.ParameterDefinition!, this.productTypeId(), assignment);
        await this.#types.updateProductTypeParameterDefinition(...settings);
        this.getEntities();
      },
    };
    await this.#dialogs.open(assignmentDialog, { width: "500px", data });
  }

  async removeParameterItem(row: Assignment): Promise<void> {
    const question = [
      `${this.#texts.get("LCOD_LBL_RELATIONAL_PRODUCT_TYPE")} ${this.#nameOf(row)}`,
      this.#texts.get("LCOD_LBL_DELETE_PARAMETER_DETAIL_VALUE"),
    ];
    const typeName = this.#texts.name(this.productType()?.ProductTypeTranslation);
    const isSure = await this.#questions.confirm({
      title: [typeName, ...question].filter(Boolean).join(", "),
      message: "LCOD_LBL_CONFIRM_QUESTION",
      yes: "LCOD_LBL_OK",
      no: "LCOD_LBL_CANCEL",
      isIrreversible: true,
    });
    if (!isSure) return;
    const removal = this.#types.removeProductTypeParameterDefinition(row.ParameterDefinitionId, this.productTypeId());
    await this.opened.closeAfter(removal);
  }

  protected override read(query: QueryBuilder): Promise<Response<Assignment>> {
    return this.#types.getProductTypesParameterDefinitions(this.productTypeId(), query);
  }

  /** Where the type has lost it, one above may still have its own, which is another. */
  #readAgain({ ProductTypeId, ParameterDefinitionId }: Assignment): Promise<Response<Assignment>> {
    const query = new QueryBuilder()
      .setSelect("*")
      .setExpand(this.list.expand)
      .setFilter(`ProductTypeId eq ${ProductTypeId} and ParameterDefinitionId eq ${ParameterDefinitionId}`);
    return this.read(query);
  }

  #nameOf(row: Assignment): string {
    return this.#texts.name(row.ParameterDefinition?.Parameter?.ParameterTranslation);
  }
}
