import { inject, Service } from "@angular/core";

import type { Draft } from "~/models/draft";
import type { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import type {
  GeofenceCoordinate,
  GeofenceDefinition,
  GeofenceDefinitionToProduct,
  Product,
} from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService, type Outcome } from "./abstract-service";

const added: Outcome = {
  success: "LCOD_LBL_GEOFENCE_ADDED_SUCCESSFULLY",
  error: "LCOD_LBL_ERROR_ADDING_GEOFENCE",
};
const updated: Outcome = {
  success: "LCOD_LBL_GEOFENCE_UPDATE_SUCCESSFULLY",
  error: "LCOD_LBL_ERROR_UPDATING_GEOFENCE",
};

/** The areas on the map that products are to stay in, or out of. */
@Service()
export class GeofenceService extends AbstractService<GeofenceDefinition> {
  constructor() {
    super(inject(SystemService), "GeofenceDefinitions");
  }

  /** The corners stay as they are: they have an update of their own. */
  updateGeofence(geofenceDefinition: Draft<GeofenceDefinition> & { Id: number }): Promise<GeofenceDefinition> {
    const { GeofenceDefinitionToProduct: geofenceToProduct, Status: status, ...geofence } = geofenceDefinition;
    return this.change(geofence.Id, { geofence, geofenceToProduct, status }, updated);
  }

  addGeofence(geofenceDefinition: Draft<GeofenceDefinition>): Promise<GeofenceDefinition> {
    return this.createWithoutQuery(geofenceDefinition, added, ["CreatedTime"]);
  }

  getForMap(id: number, query: QueryBuilder): Promise<Response<GeofenceDefinition>> {
    return this.read(`GeofenceDefinitions/${id}${query.getQueryForSingle()}`);
  }

  deleteGeofence(id: number): Promise<true> {
    return this.remove(`GeofenceDefinitions/${id}`, {
      success: "LCOD_LBL_GEOFENCE_DELETED_SUCCESSFULLY",
      error: "LCOD_LBL_ERROR_DELETING_GEOFENCE",
    });
  }

  getGeofenceDefinitionProducts(geofenceDefinitionId: number, query: QueryBuilder): Promise<Response<Product>> {
    return this.readList(`GeofenceDefinitions/GetProducts(key=${geofenceDefinitionId})`, query);
  }

  addGeofenceDefinitionProducts(
    productList: readonly Draft<Product>[],
    geofenceDefinitionId: number,
  ): Promise<GeofenceDefinitionToProduct[]> {
    const endPoint = `GeofenceDefinitions(${geofenceDefinitionId})/AddProducts`;
    return this.writeList(() => this.restService.patch(endPoint, { productList }), added);
  }

  /** Makes the list all corners of the area, in the order of its outline. */
  editGeofenceDefinitionCoordinate(
    coordinates: readonly Draft<GeofenceCoordinate>[],
    geofenceDefinitionId: number,
  ): Promise<GeofenceCoordinate[]> {
    const endPoint = `GeofenceDefinitions(${geofenceDefinitionId})/EditCoordinates`;
    return this.writeList(() => this.restService.patch(endPoint, { coordinates }), updated);
  }

  removeGeofenceDefinitionProducts(
    productId: number,
    geofenceDefinitionId: number,
  ): Promise<GeofenceDefinitionToProduct[]> {
    const endPoint = `GeofenceDefinitions(${geofenceDefinitionId})/RemoveProduct(${productId})`;
    return this.writeList(() => this.restService.patch(endPoint, null), { ...updated, does: "removal" });
  }
}
