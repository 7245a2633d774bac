/*
 * Reads and writes parameter definitions, spelling out each address by hand instead of using the
 * inherited calls for a set. The list of definitions follows the query set on the service, while
 * the calls for one definition and for its product types take theirs as an argument. The unit
 * types bring a fixed query of their own.
 */
import { inject, Service } from "@angular/core";

import type { Draft } from "~/models/draft";
import { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import type { ParameterDefinition, ParameterUnitType, ProductTypeToParameterDefinition } from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

/** How units get at the value of a parameter. The back end has no set of definitions, only calls of its parameters. */
@Service()
export class ParameterDefinitionService extends AbstractService<ParameterDefinition> {
  constructor() {
    super(inject(SystemService), "Parameters");
  }

  async getParameterDefinitions(): Promise<Response<ParameterDefinition>> {
    return this.readList("Parameters/ParameterDefinitions()");
  }

  /** None when the query's own condition leaves it out. */
  async getParameterDefinition(id: number, query: QueryBuilder): Promise<ParameterDefinition | undefined> {
    // The answer is a list even for one key, so its first row is taken and an empty list gives
    // undefined. With the filter "StatusId eq 1", a definition that was set to status 2 is no
    // longer found.
    return (await this.find(query, `Parameters/ParameterDefinition(key=${id})`))[0];
  }

  addParameterDefinition(definition: Draft<ParameterDefinition>, query: QueryBuilder): Promise<ParameterDefinition> {
    const endPoint = `Parameters/PostParameterDefinitions${query.getQueryForSingle()}`;
    return this.write(() => this.restService.post(endPoint, definition), {
      success: "LCOD_LBL_PARAMETER_DEFINITION_ADDED_SUCCESSFULLY",
      error: "LCOD_LBL_ERROR_ADDING_PARAMETER_DEFINITION",
    });
  }

  /**
   * The definition may hold just the fields that change: after { StatusId: 2 } the stored Desc is
   * still there.
   */
  updateParameterDefinition(
    definition: Draft<ParameterDefinition>,
    id: number,
    query: QueryBuilder,
  ): Promise<ParameterDefinition> {
    const endPoint = `Parameters/PatchParameterDefinitions(${id})${query.getQueryForSingle()}`;
    return this.write(() => this.restService.patch(endPoint, definition), {
      success: "LCOD_LBL_PARAMETER_DEFINITION_UPDATED_SUCCESS",
      error: "LCOD_LBL_ERROR_UPDATING_PARAMETER_DEFINITION",
    });
  }

  getParameterUnitTypes(): Promise<Response<ParameterUnitType>> {
    // A query of its own keeps a filter meant for definitions away from the unit types.
    return this.readList("Parameters/GetParameterUnitTypes", new QueryBuilder().setOrder("CustomOrder asc"));
  }

  /** What the product types that use a parameter set for it. */
  getParameterProductType(
    parameterId: number,
    query: QueryBuilder,
  ): Promise<Response<ProductTypeToParameterDefinition>> {
    // The rows are links, which hold a ProductTypeId; the product type itself comes along when the
    // query expands ProductType.
    return this.readList(`Parameters/GetParameterProductType(parameterId=${parameterId})`, query);
  }
}
