/*
 * Lists the definitions of parameters from different sources in one table, which the generic list
 * page draws from the definition held here. That definition names the relations to load, the
 * columns and their widths, the searches and filters, and where a record opens. Queries arrive in
 * read and go on to the definition service. The filter for units takes a path of its own, as units
 * are matched by their displayed names.
 */
import { Component, inject } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { definitionEditor } from "~/components/parameters/definition-editor";
import { Abilities } from "~/models/abilities";
import type { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import type { ParameterDefinition, ParameterUnitType } from "~/models/system/records";
import { ParameterDefinitionService } from "~/providers/entities/parameter-definition.service";
import { ParameterSourceService } from "~/providers/entities/parameter-source.service";
import { ParameterService } from "~/providers/entities/parameter.service";
import { Texts } from "~/providers/texts/texts";

/** The definitions of all parameters. */
@Component({
  selector: "parameter-definition-list",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
})
export class ParameterDefinitionListPageComponent extends BaseListPageComponent<ParameterDefinition> {
  readonly service = inject(ParameterDefinitionService);
  /**
   * Must stay above list, whose initialiser already calls expandNames on it.
   */
  readonly #parameters = inject(ParameterService);
  readonly #texts = inject(Texts);
  /**
   * The expand nests the translations inside Parameter, because the name column reads
   * Parameter.ParameterTranslation[0]. Column names follow the loaded record with dots, whereas
   * filterString and langSearch write their paths with slashes, as the query does. Each layout has
   * six widths, one more than the five data columns, so a new column needs a width in both of
   * them.
   */
  readonly list: ListDefinition<ParameterDefinition> = {
    expand: `Parameter($expand=${this.#parameters.expandNames("ParameterTranslation")}), ParameterSource, ParameterUnitType`,
    dataColumns: [
      { name: "Id", label: "LCOD_LBL_ID", fxShow: "sm" },
      { name: "Desc", label: "LCOD_LBL_DESC", fxShow: "xs", pipe: "longString" },
      { name: "ParameterSource.Name", label: "LCOD_LBL_PARAMETER_SOURCE", fxShow: "xs" },
      {
        name: "Parameter.ParameterTranslation[0].Value",
        label: "LCOD_LBL_PARAMETER_NAME",
        fxShow: "xs",
        pipe: "longString",
        sortDisabled: true,
      },
      { name: "ParameterUnitType.Name", label: "LCOD_LBL_PARAMETER_UNIT_TYPE", fxShow: "xs", pipe: "translate" },
    ],
    layouts: [
      { from: 768, columns: [64, "*", 160, "*", 144, 80], rowHeight: 28 },
      { from: 0, columns: [56, "*", 112, "*", 96, 72], rest: 120, rowHeight: 28 },
    ],
    record: { at: definitionEditor, name: "LCOD_LBL_PARAMETER_DEFINITION_DETAIL" },
    filterString: ["Desc", "ParameterSource/Name"],
    langSearch: ["Parameter/ParameterTranslation"],
    detailedFilters: [
      { type: "text", prop: "Desc", label: "LCOD_LBL_DESC", icon: "text_fields" },
      {
        type: "auto-complete",
        prop: "ParameterSourceId",
        label: "LCOD_LBL_PARAMETER_SOURCE",
        service: inject(ParameterSourceService),
      },
      {
        type: "auto-complete",
        prop: "ParameterId",
        label: "LCOD_LBL_PARAMETER_NAME",
        customSearch: this.#parameters.autoSearchWithoutProductType,
        displayName: ["ParameterTranslation", "Value"],
      },
      {
        type: "auto-complete",
        prop: "ParameterUnitTypeId",
        label: "LCOD_LBL_PARAMETER_UNIT_TYPE",
        // The arrow keeps "this" on the component when the filter calls the search later.
        customSearch: (text: string) => this.#findUnitTypes(text),
      },
    ],
    add: { ability: Abilities.parameterEdit },
  };

  /**
   * Passes the query on as it comes. Unlike a definition section, this list has no fixed
   * condition, so only searches and filters narrow it.
   */
  protected override read(query: QueryBuilder): Promise<Response<ParameterDefinition>> {
    return this.service.setQueryBuilder(query).getParameterDefinitions();
  }

  /** The back end knows units by the keys of their names, so it can't find what people call them. */
  async #findUnitTypes(text: string): Promise<ParameterUnitType[]> {
    // The typed text isn't sent. The units are asked for without it, and Texts.named then gets
    // them together with the text to pick the matching ones here. Each call asks the service for
    // the units again.
    return this.#texts.named(await this.#parameters.autoSearchWithParameterUnitType(), text);
  }
}
