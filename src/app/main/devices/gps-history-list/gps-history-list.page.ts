import { Component, inject } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { deviceTime } from "~/models/device-time";
import type { GpsHistory } from "~/models/history/records";
import { Kept } from "~/models/kept";
import type { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import { folded } from "~/models/same-letters";
import type { Product } from "~/models/system/records";
import { GpsHistoryService } from "~/providers/entities/gps-history.service";
import { ProductService } from "~/providers/entities/product.service";
import { GpsHistoryRowComponent } from "./gps-history-row.component";

/** What the company's products have reported of their positions, record by record, the newest first. */
@Component({
  selector: "app-gps-history-list",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
})
export class GpsHistoryListPage extends BaseListPageComponent<GpsHistory> {
  readonly service = inject(GpsHistoryService);
  readonly #products = inject(ProductService);
  /** They are the same for every text, and many: once they are there, no letter asks for them again. */
  readonly #allProducts = new Kept<readonly Product[]>();
  readonly list: ListDefinition<GpsHistory> = {
    order: "DeviceDateTime desc",
    dataColumns: [
      { name: "Id", label: "LCOD_LBL_ID", fxShow: "xs" },
      { name: "InboxId", label: "LCOD_LBL_INBOXID", fxShow: "sm", sortDisabled: true },
      { name: "DeviceSerialCode", label: "LCOD_LBL_DEVICE_SERIAL_CODE", fxShow: "xs", sortDisabled: true },
      { name: "Latitude", label: "LCOD_LBL_LATITUDE", fxShow: "xs", sortDisabled: true },
      { name: "Longitude", label: "LCOD_LBL_LONGITUDE", fxShow: "xs", sortDisabled: true },
      { name: "Altitude", label: "LCOD_LBL_ALTITUDE", unit: "ft", fxShow: "sm", type: "number", sortDisabled: true },
      {
        name: "DeviceDateTime",
        label: "LCOD_LBL_DATETIME",
        fxShow: "sm",
        value: ({ DeviceDateTime }) => deviceTime(DeviceDateTime),
        pipe: "date",
      },
      { name: "GnssSpeed", label: "LCOD_LBL_GNSS_SPEED", fxShow: "sm", type: "number", sortDisabled: true },
      { name: "GnssTrueCourse", label: "LCOD_LBL_GNSS_COURSE", fxShow: "sm", type: "number", sortDisabled: true },
      {
        name: "NumberOfSatalites",
        label: "LCOD_LBL_NUMBER_OF_SATALITES",
        fxShow: "sm",
        type: "number",
        sortDisabled: true,
      },
    ],
    // What has no column stands in the row's details.
    layouts: [
      { from: 1080, columns: [134, 134, "*", 88, 88, 104, 144, 80, 88, 96], rest: 144, rowHeight: 28 },
      { from: 920, columns: [134, 0, "*", 84, 84, 96, 144, 80, 88, 86], rest: 144, rowHeight: 28 },
      { from: 0, columns: [134, 0, "*", 88, 88, 88, 144, 0, 0, 0], rest: 144, rowHeight: 28 },
    ],
    phoneRow: GpsHistoryRowComponent,
    detailedFilters: [
      {
        type: "auto-complete",
        prop: "ProductId",
        label: "LCOD_LBL_PRODUCT_NAME",
        displayName: ["Name"],
        customSearch: (text) => this.#findProducts(text),
      },
    ],
    hasFilterDialog: false,
  };

  protected override read(query: QueryBuilder): Promise<Response<GpsHistory>> {
    return this.service.setQueryBuilder(query).getGpsHistoryForView();
  }

  /** Every product is on offer, whatever is typed. Those that the text fits come first, or nobody would find them. */
  async #findProducts(text: string): Promise<Product[]> {
    const products = await this.#allProducts.get(() => this.#products.searchForGpsHistoryList());
    const fits = ({ Name }: Product) => folded(Name).includes(folded(text.trim()));
    return [...products.filter(fits), ...products.filter((product) => !fits(product))];
  }
}
