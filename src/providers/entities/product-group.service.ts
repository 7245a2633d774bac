import { inject, Service } from "@angular/core";

import type { Draft } from "~/models/draft";
import { type LinkTo, linksTo } from "~/models/links";
import { QueryBuilder } from "~/models/query/query-builder";
import { searchQuery } from "~/models/query/search-query";
import type { Response } from "~/models/response";
import type { Product, ProductGroup } from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

/** The fleets: groups of products that users put together. */
@Service()
export class ProductGroupService extends AbstractService<ProductGroup> {
  constructor() {
    super(inject(SystemService), "ProductGroups");
  }

  /** All fleets by their names. Together their members are every product of the company. */
  names(): Promise<ProductGroup[]> {
    return this.find(new QueryBuilder().setSelect("Id,Name").setOrder("Id"));
  }

  /** The fleets that meet a condition, with the numbers of their products, or with what else is asked of these. */
  withMembers(filter: string, member = "$select=ProductId"): Promise<ProductGroup[]> {
    const members = `ProductGroupToProduct(${member})`;
    return this.find(new QueryBuilder().setSelect("Id,Name").setFilter(filter).setExpand(members));
  }

  getProducts(groupId: number, query: QueryBuilder): Promise<Response<Product>> {
    return this.readList(`ProductGroups/GetProductsByGroup(groupId=${groupId})`, query);
  }

  getProductsForReport(groupId: number, query: QueryBuilder): Promise<Response<Product>> {
    return this.readList(`ProductGroups/GetProductsByGroupForReport(groupId=${groupId})`, query);
  }

  addGroup(group: Draft<ProductGroup>): Promise<ProductGroup> {
    return this.create(group, {
      success: "LCOD_LBL_GROUP_ADDED_SUCCESSFULLY",
      error: "LCOD_LBL_ERROR_ADDING_GROUP",
    });
  }

  updateGroup(fleet: Draft<ProductGroup> & { Id: number }): Promise<ProductGroup> {
    const { ProductGroupToProduct: groupToProduct, ...group } = fleet;
    return this.change(
      fleet.Id,
      { group, groupToProduct },
      { success: "LCOD_LBL_GROUP_UPDATED_SUCCESSFULLY", error: "LCOD_LBL_ERROR_UPDATING_GROUP" },
    );
  }

  deleteGroup(id: number): Promise<true> {
    return this.remove(`ProductGroups/${id}`, {
      success: "LCOD_LBL_GROUP_DELETED_SUCCESSFULLY",
      error: "LCOD_LBL_ERROR_DELETING_GROUP",
    });
  }

  readonly search = async (text?: string): Promise<LinkTo<"ProductGroup", ProductGroup>[]> =>
    linksTo("ProductGroup", await this.autoSearch(text));

  readonly autoSearch = (text?: string): Promise<ProductGroup[]> =>
    this.find(searchQuery(`(${this.where.contains("Name", text)})`));
}
