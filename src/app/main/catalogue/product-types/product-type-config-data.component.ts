/*
 * Lists the configuration values of one product type, whether linked to it directly or not, and
 * opens a pick list for adding more. It provides itself as TypeTab, so that components created
 * beneath it can get at this instance and its type. The expanded links of each row are compared
 * with the type's id to tell own values from inherited ones. Removing a value asks first, sends
 * the link, then clears the search and reads the list again.
 */
import { Component, forwardRef, inject, input } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { Questions } from "~/components/notices/questions/questions";
import { TypeTab } from "~/components/product-types/type-tab";
import { Abilities } from "~/models/abilities";
import type { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import type { ConfigData } from "~/models/system/records";
import { ConfigDataService } from "~/providers/entities/config-data.service";
import { followed } from "~/providers/rest/written";
import { configDataColumns, configDataSearch, linkOf } from "./config-data-columns";
import { ProductTypeConfigDataAddComponent } from "./product-type-config-data-add.component";

/** The values that the units of a product type are configured with. */
@Component({
  selector: "app-product-type-config-data",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
  providers: [{ provide: TypeTab, useExisting: forwardRef(() => ProductTypeConfigDataComponent) }],
})
export class ProductTypeConfigDataComponent extends BaseListPageComponent<ConfigData> implements TypeTab {
  readonly productTypeId = input.required<number>();

  readonly #configDatas = inject(ConfigDataService);
  readonly #questions = inject(Questions);
  readonly service = null;
  /**
   * The shared expand has no filter by type, unlike a link that is narrowed to one type in the
   * query. Rows may therefore carry links to several types, and a mere look at the length wouldn't
   * tell whose they are.
   */
  readonly list: ListDefinition<ConfigData> = {
    ...configDataSearch,
    dataColumns: [
      ...configDataColumns,
      { name: "SendValue", label: "LCOD_LBL_VALUE", fxShow: "xs", sortDisabled: true },
      { name: "CreatedTime", label: "LCOD_LBL_CREATE_TIME", fxShow: "xs", pipe: "date", sortDisabled: true },
    ],
    layouts: [{ from: 0, columns: [56, 136, "*", 136, 152, 64, 64], rowHeight: 28 }],
    notExpandable: true,
    // For type 7, a row with links to 3 and 7 is its own, and a row with a link to 3 alone is
    // inherited.
    isInherited: (row) => !this.checkRemovable(row),
    actionColumns: [
      {
        name: "Delete",
        label: "LCOD_LBL_DELETE",
        fxShow: "xs",
        icon: "delete",
        tooltip: "LCOD_LBL_DELETE",
        authorizeAbility: Abilities.configAdmin,
        // What a type has from one above it is taken away there.
        isDisabled: (row) => this.checkRemovable(row),
        onClick: (row) => this.removeParameterItem(row),
      },
    ],
    record: { at: "/config/config-data", name: "LCOD_LBL_CONFIGDATA_DETAIL", ability: Abilities.parameterView },
    add: { ability: Abilities.configAdmin, at: ProductTypeConfigDataAddComponent, beginsAnew: true },
  };

  /**
   * True when at least one link names this very type. A row without expanded links gives false, as
   * the optional chain ends in undefined. The comparison is strict, so it relies on ids that
   * arrive as numbers, unlike the text that linkOf sends.
   */
  checkRemovable({ ProductTypeToConfigData }: ConfigData): boolean {
    return !!ProductTypeToConfigData?.some(({ ProductTypeId }) => ProductTypeId === this.productTypeId());
  }

  /**
   * Takes away the link between value and type, named by both ids; the request carries nothing
   * else of the value. Declining the question ends here without a request.
   */
  async removeParameterItem({ Id, Explanation }: ConfigData): Promise<void> {
    const isSure = await this.#questions.confirm({
      title: "LCOD_LBL_CONFIRMATION",
      message: "LCOD_LBL_CONFIRMATION_DELETE_CONFIGDATA_FROM_PRODUCTTYPE",
      record: Explanation,
    });
    if (!isSure) return;
    // Built by the same helper as when adding, so both directions send the same shape: value 12 of
    // type 7 becomes { ConfigDataId: 12, ProductTypeId: "7" }.
    const link = linkOf(Id, this.productTypeId());
    await followed(this.#configDatas.setQueryBuilder(this.queryBuilder).removeProductTypeConfigData(link), () => {
      // All that is left shows, whatever was looked for.
      this.queryBuilder.setFilter("");
      // Comes after the filter is emptied; the other way round, the read could still go out with
      // the old search.
      this.getEntities();
    });
  }

  /**
   * Hands the type's id over beside the query, because the query itself says nothing about the
   * type.
   */
  protected override read(query: QueryBuilder): Promise<Response<ConfigData>> {
    return this.#configDatas.getProductTypesConfigDatas(this.productTypeId(), query);
  }
}
