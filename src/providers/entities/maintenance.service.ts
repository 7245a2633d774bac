/*
 * Reads and writes the kinds of maintenance through the system back end. A caller hands over one
 * draft that holds the row, its names and its product types, and an update splits it into parts.
 * Both searches turn typed text into a filter and run through the same private method, so their
 * rows come back with the same links expanded.
 */
import { inject, Service } from "@angular/core";

import type { Draft } from "~/models/draft";
import { searchQuery } from "~/models/query/search-query";
import type { Maintenance } from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

/** The kinds of maintenance, with their names and how often each product type needs them. */
@Service()
export class MaintenanceService extends AbstractService<Maintenance> {
  constructor() {
    super(inject(SystemService), "Maintenances");
  }

  /**
   * Sends the row, its names and its product types as three parts: { Number: 902,
   * MaintenanceTranslation: names } becomes maintenance { Number: 902 } beside
   * maintenanceTranslation with the names.
   */
  updateMaintenance(definition: Draft<Maintenance>, maintenanceId: number): Promise<Maintenance> {
    const { MaintenanceTranslation, MaintenanceToProductType, ...maintenance } = definition;
    const body = {
      maintenance,
      maintenanceTranslation: MaintenanceTranslation,
      maintenanceToProductType: MaintenanceToProductType,
    };
    return this.change(maintenanceId, body, {
      success: "LCOD_LBL_MAINTENANCE_UPDATED_SUCCESSFULLY",
      error: "LCOD_LBL_ERROR_UPDATING_MAINTENANCE",
    });
  }

  addMaintenance(maintenance: Draft<Maintenance>): Promise<Maintenance> {
    const outcome = { success: "LCOD_LBL_MAINTENANCE_ADDED_SUCCESSFULLY", error: "LCOD_LBL_ERROR_ADDING_MAINTENANCE" };
    return this.createWithoutQuery(maintenance, outcome, ["Id"]);
  }

  /**
   * An arrow function in a field keeps its this when it is handed on as a bare callback.
   */
  readonly autoSearch = (text?: string): Promise<Maintenance[]> => this.search(this.named(text));

  /** Among the maintenance of a product type. */
  readonly searchViaProductTypeId = (text: string | undefined, productTypeId: number): Promise<Maintenance[]> =>
    this.search(`${this.named(text)} and (MaintenanceToProductType/any(c: c/ProductTypeId eq ${productTypeId}))`);

  /**
   * The brackets keep the name condition whole when the search by product type joins its own to it
   * with "and", which binds tighter than "or".
   */
  private named(text?: string): string {
    return `(${this.where.anyName("MaintenanceTranslation", text)})`;
  }

  private search(filter: string): Promise<Maintenance[]> {
    const expand = `MaintenanceToProductType($expand=ProductType), ${this.expandNames("MaintenanceTranslation")}`;
    return this.find(searchQuery(filter, { expand }));
  }
}
