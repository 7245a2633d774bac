/*
 * Lists the links between product types and parameter definitions across all types in one table.
 * The frame builds the query from the list definition, and the overridden read sends it to the
 * product type service. Columns, the button of a row and the workbook come from shared helpers,
 * and a record opens in the definition editor.
 */
import { Component, inject } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { definitionEditor } from "~/components/parameters/definition-editor";
import {
  definitionButton,
  definitionId,
  description,
  limits,
  localNumber,
  parameterName,
} from "~/components/product-types/parameter-columns";
import { parameterWorkbook } from "~/components/product-types/parameter-workbook";
import type { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import type { ProductTypeToParameterDefinition } from "~/models/system/records";
import { ParameterService } from "~/providers/entities/parameter.service";
import { ProductTypeService } from "~/providers/entities/product-type.service";

type Assignment = ProductTypeToParameterDefinition;

/** The parameters of all product types, each with the type that has it of its own. */
@Component({
  selector: "app-product-type-parameter",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
})
export class ProductTypeParameterComponent extends BaseListPageComponent<Assignment> {
  readonly #types = inject(ProductTypeService);
  /**
   * Worked out once, as both the expand and the workbook need it. It has to stand above the list,
   * which uses it while the fields are being set.
   */
  readonly #names = inject(ParameterService).expandNames("ParameterTranslation");
  /**
   * Rows come from a method for links rather than from the service of an entity, hence the
   * override of read below.
   */
  readonly service = null;
  /**
   * The expand is nested as deeply as the columns reach: the type with its names, then the
   * definition with its source and its parameter, whose names are a level further down. A column
   * or a search on another relation needs that relation here, too.
   */
  readonly list: ListDefinition<Assignment> = {
    expand:
      `ProductType($expand=${this.#types.expandNames("ProductTypeTranslation")}), ` +
      `ParameterDefinition($expand=ParameterSource, Parameter($expand=${this.#names}))`,
    dataColumns: [
      { name: "ProductTypeId", label: "LCOD_LBL_PRODUCT_TYPE_ID", fxShow: "sm", sortDisabled: true },
      { name: "ProductType.ProductTypeTranslation[0].Value", label: "LCOD_LBL_PRODUCT_TYPE", fxShow: "xs" },
      localNumber,
      {
        name: "ParameterDefinition.ParameterId",
        label: "LCOD_LBL_PARAMETER_ID",
        fxShow: "sm",
        sortDisabled: true,
      },
      parameterName,
      definitionId,
      limits,
      description,
      { name: "ParameterDefinition.Desc", label: "LCOD_LBL_PARAMETER_DEF_DESC", fxShow: "sm" },
    ],
    notExpandable: true,
    record: { at: definitionEditor },
    actionColumns: [definitionButton(this.opened)],
    filterString: ["ParameterDefinition/Desc", "ParameterDefinition/Parameter/ShortDesc"],
    filterNumber: ["LocalParameterNumber", "ParameterDefinitionId", "ProductTypeId"],
    langSearch: ["ProductType/ProductTypeTranslation", "ParameterDefinition/Parameter/ParameterTranslation"],
    excel: parameterWorkbook(this.#names),
  };

  /**
   * Needs no product type, unlike the tab for maintenance, so the query alone decides which rows
   * come back.
   */
  protected override read(query: QueryBuilder): Promise<Response<Assignment>> {
    return this.#types.getAllProductTypesParameterDefinitions(query);
  }
}
