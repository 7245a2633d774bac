/*
 * Keeps configuration values in the system back end and links them to product types. Adding,
 * changing and removing a value go through the shared `create` and `change` of the base class,
 * while links have endpoints of their own. Reads for a product type take their query as an
 * argument, but the plain list depends on the query set on the service beforehand.
 */
import { inject, Service } from "@angular/core";

import type { Draft } from "~/models/draft";
import type { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import type { ConfigData, ProductTypeToConfigData } from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

/** Values that units are configured with, and the product types whose units get them. */
@Service()
export class ConfigDataService extends AbstractService<ConfigData> {
  constructor() {
    super(inject(SystemService), "ConfigDatas");
  }

  /**
   * Uses the query that was last set with `setQueryBuilder`, so a caller has to set it first to
   * get the fields and expansions it needs.
   */
  getConfigDatas(): Promise<Response<ConfigData>> {
    return this.fetch();
  }

  addConfigData(configData: Draft<ConfigData>): Promise<ConfigData> {
    const outcome = {
      success: "LCOD_LBL_CONFIGDATA_ADDED_SUCCESSFULLY",
      error: "LCOD_LBL_ERROR_ADDING_CONFIGDATA",
      // These values have no such text of their own.
      conflict: "LCOD_LBL_PARAMETER_SOURCE_CONFLICT_WARNING",
    };
    // The listed `Id` is deleted from `configData` itself: a draft that comes in with `Id` 77 has
    // none afterwards, and the new id is in the answer.
    return this.create(configData, outcome, ["Id"]);
  }

  updateConfigData(configData: Draft<ConfigData>, id: number): Promise<ConfigData> {
    return this.change(id, configData, {
      success: "LCOD_LBL_CONFIGDATA_UPDATED_SUCCESSFULLY",
      error: "LCOD_LBL_ERROR_UPDATING_CONFIGDATA",
    });
  }

  /** Takes the record with `StatusId` 3: it stays stored for those that use it. */
  delete(configData: Draft<ConfigData>, id: number): Promise<ConfigData> {
    // The status is sent as given and is not set here. The caller must pass `StatusId` 3, since
    // `does` and the texts describe a removal but do not make it one.
    return this.change(id, configData, {
      does: "removal",
      success: "LCOD_LBL_CONFIGDATA_DELETED_SUCCESS",
      error: "LCOD_LBL_ERROR_DELETING_CONFIGDATA",
    });
  }

  /**
   * The answer is the configuration value that was linked, not the link, so its `Id` equals the
   * `ConfigDataId` that was sent.
   */
  async addProductTypeToConfigData(link: Draft<ProductTypeToConfigData>): Promise<ConfigData> {
    const endPoint = `ConfigDatas/PostProductTypeToConfigData${this.singleQuery()}`;
    return this.write(() => this.restService.post(endPoint, link), {
      success: "LCOD_LBL_SUCCESS_ADD_PRODUCT_TYPES_EXIST",
      error: "LCOD_LBL_CANNOT_ADD_PRODUCT_TYPES_EXIST",
    });
  }

  getProductTypesConfigDatas(productTypeId: number, query: QueryBuilder): Promise<Response<ConfigData>> {
    return this.readList(`ConfigDatas/GetConfigDataByProductTypeId(key=${productTypeId})`, query);
  }

  /** The values that the type can still get. */
  getProductTypesConfigDatasForAdd(productTypeId: number, query: QueryBuilder): Promise<Response<ConfigData>> {
    // The counterpart of `getProductTypesConfigDatas`: a value leaves this list when it is linked
    // to the type and returns when the link is removed.
    return this.readList(`ConfigDatas/GetConfigDataForAddByProductTypeId(key=${productTypeId})`, query);
  }

  async removeProductTypeConfigData(link: Draft<ProductTypeToConfigData>): Promise<ConfigData[]> {
    const endPoint = `ConfigDatas/DeleteProductTypeToConfigData${this.singleQuery()}`;
    // The link is named by the pair in the body, not by an id in the path, which is why this is a
    // PATCH with content. `writeList` fits the answer, which is a list of values.
    return this.writeList(() => this.restService.patch(endPoint, link), {
      does: "removal",
      success: "LCOD_LBL_SUCCESS_DELETE_PRODUCT_TYPES_EXIST",
      error: "LCOD_LBL_CANNOT_DELETE_PRODUCT_TYPES_EXIST",
    });
  }
}
