/*
 * Offers configuration values in a pick list and links the chosen one to a product type. The
 * type's id is taken from the type that the base class holds, both for reading the offer and for
 * writing the link. Picking a row asks the user first, then sends the link, and the base class
 * follows the write.
 */
import { Component, inject } from "@angular/core";

import { PickListComponent } from "~/components/frames/zep-pick-list.component";
import { statusColumn } from "~/components/list/zep-data-table/status-column";
import { Questions } from "~/components/notices/questions/questions";
import { TypePicker } from "~/components/product-types/type-picker";
import type { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import type { ConfigData } from "~/models/system/records";
import { ConfigDataService } from "~/providers/entities/config-data.service";
import { written } from "~/providers/rest/written";
import { configDataColumns, configDataSearch, linkOf } from "./config-data-columns";

/** The values that the units of a product type can still get. */
@Component({
  selector: "app-product-type-config-data-add",
  imports: [PickListComponent],
  template: `<zep-pick-list title="LCOD_LBL_ADD_CONFIGDATA" [page]="this" />`,
})
export class ProductTypeConfigDataAddComponent extends TypePicker<ConfigData> {
  readonly #configDatas = inject(ConfigDataService);
  readonly #questions = inject(Questions);
  readonly service = null;
  readonly list = this.offer(
    {
      ...configDataSearch,
      // Goes with the query whatever the user searches for, so that values in another state are
      // not offered.
      fixed: () => "StatusId eq 1",
      dataColumns: [
        ...configDataColumns,
        { name: "CreatedTime", label: "LCOD_LBL_CREATE_TIME", fxShow: "xs", pipe: "date", sortDisabled: true },
        statusColumn,
      ],
      layouts: [{ from: 0, columns: [56, 152, "*", 160, 80, 80], rowHeight: 28 }],
    },
    "LCOD_LBL_ADD_CONFIGDATA",
  );

  /**
   * Nothing is written until the user agrees. The question shows the Explanation, which is also
   * the name column of the list, so the user recognises the row.
   */
  async add({ Id, Explanation }: ConfigData): Promise<void> {
    const isSure = await this.#questions.confirm({
      title: "LCOD_LBL_CONFIRMATION",
      message: "LCOD_LBL_CONFIRMATION_ADD_CONFIGDATA_FROM_PRODUCTTYPE",
      record: Explanation,
    });
    if (!isSure) return;
    // Value 12 picked for type 7 gives { ConfigDataId: 12, ProductTypeId: "7" }; the id of the
    // type is text here, despite its declared type.
    const link = linkOf(Id, this.type.productTypeId());
    await written(this.follow(this.#configDatas.setQueryBuilder(this.queryBuilder).addProductTypeToConfigData(link)));
  }

  /**
   * The back end is given the type's id and so can leave out what doesn't apply; no filtering by
   * type happens on this side.
   */
  protected override read(query: QueryBuilder): Promise<Response<ConfigData>> {
    return this.#configDatas.getProductTypesConfigDatasForAdd(this.type.productTypeId(), query);
  }
}
