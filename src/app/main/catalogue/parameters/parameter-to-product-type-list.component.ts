/*
 * Lists the product types assigned to one parameter, with the limits and visibility flags that
 * belong to the assignment. The tables of numbers and flags at the top are mapped into both the
 * columns and the detailed filters, so an entry added there appears in both places. The component
 * hands itself to the list page as its definition, and its read turns the page's query into a
 * request for the parameter given as input.
 */
import { Component, inject, input } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { productTypeFilter } from "~/components/product-types/product-type-filter";
import type { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import type { ProductTypeToParameterDefinition } from "~/models/system/records";
import { ParameterDefinitionService } from "~/providers/entities/parameter-definition.service";
import { ProductTypeService } from "~/providers/entities/product-type.service";

type Assignment = ProductTypeToParameterDefinition;

/**
 * Property, text key and column width class. The names also go into filterNumber, so an entry here
 * has to be a numeric property of the assignment.
 */
const numbers = [
  ["LocalParameterNumber", "LCOD_LBL_LOCAL_PARAMETER_NO", "sm"],
  ["MinValue", "LCOD_LBL_MIN", "xs"],
  ["MaxValue", "LCOD_LBL_MAX", "xs"],
] as const;

/**
 * As all four get the faultStatus pipe and a change-status filter with the two states below, an
 * entry has to be a boolean property.
 */
const flags = [
  ["IsParserActive", "LCOD_LBL_PARSER_ACTIVITY"],
  ["IsVisibleInCockpit", "LCOD_LBL_PARAMETER_COCKPIT_VISIBILITY"],
  ["IsVisibleInDashboard", "LCOD_LBL_PARAMETER_DASHBOARD_VISIBILITY"],
  ["IsVisibleInReports", "LCOD_LBL_PARAMETER_REPORT_VISIBILITY"],
] as const;

/**
 * In these entries value carries the text key and label the boolean that is filtered by.
 */
const states = [
  { value: "LCOD_LBL_PASSIVE", label: false },
  { value: "LCOD_LBL_ACTIVE", label: true },
];

/** The product types that use a parameter, and what they set for it. */
@Component({
  selector: "parameter-to-product-type-list",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
})
export class ParameterToProductTypeListComponent extends BaseListPageComponent<Assignment> {
  readonly parameterId = input.required<number>();

  /**
   * Has to stand above list, whose initializer calls expandNames on it; fields are initialized
   * from top to bottom.
   */
  readonly #types = inject(ProductTypeService);
  readonly #definitions = inject(ParameterDefinitionService);
  /**
   * No entity service stands behind this list, since the rows come from the read override below.
   */
  readonly service = null;
  readonly list: ListDefinition<Assignment> = {
    expand: `ProductType($expand=${this.#types.expandNames("ProductTypeNameTranslation")})`,
    order: "ProductTypeId",
    dataColumns: [
      {
        name: "ProductType.ProductTypeNameTranslation[0].Value",
        label: "LCOD_LBL_PRODUCT_TYPE",
        fxShow: "xs",
        type: "tooltip",
        isName: true,
      },
      ...numbers.map(([name, label, fxShow]) => ({ name, label, fxShow, sortDisabled: true }) as const),
      ...flags.map(
        ([name, label]) => ({ name, label, fxShow: "xs", pipe: "faultStatus", sortDisabled: true }) as const,
      ),
    ],
    langSearch: ["ProductType/ProductTypeNameTranslation"],
    filterNumber: numbers.map(([name]) => name),
    detailedFilters: [
      productTypeFilter(this.#types, "ProductTypeId"),
      ...numbers.map(([prop, label]) => ({ type: "number", prop, label, icon: "keyboard" }) as const),
      ...flags.map(
        ([prop, label]) => ({ type: "change-status", prop, label, icon: "text_fields", data: states }) as const,
      ),
    ],
    hasFilterDialog: false,
  };

  /**
   * The input is read here and not in a field initializer, because a required input throws when it
   * is read before it is bound.
   */
  protected override read(query: QueryBuilder): Promise<Response<Assignment>> {
    return this.#definitions.getParameterProductType(this.parameterId(), query);
  }
}
