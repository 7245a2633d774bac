/*
 * Reads and writes parameters and searches them, along with the unit types and the links that tie
 * parameters to product types. The searches come in three kinds by the rows they return:
 * parameters, links that carry a parameter, and unit types. Each kind has its own set of
 * conditions, because the path to a name differs from one to the next. Calls for links and unit
 * types build their own query and so ignore the one set on the service.
 */
import { inject, Service } from "@angular/core";

import { ConstantParameterUnitTypes } from "~/models/constant-parameter-unit-types";
import type { Draft } from "~/models/draft";
import { Conditions } from "~/models/query/conditions";
import { QueryBuilder } from "~/models/query/query-builder";
import { searchQuery } from "~/models/query/search-query";
import type {
  Parameter,
  ParameterPermission,
  ParameterUnitType,
  ProductTypeToParameterDefinition,
} from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

/** What telematics units measure: ignition, working hours, fuel level … */
@Service()
export class ParameterService extends AbstractService<Parameter> {
  /**
   * Conditions for rows other than parameters: these are for the links to product types and the
   * next for unit types, while the inherited where covers parameters.
   */
  private readonly ofType = new Conditions<ProductTypeToParameterDefinition>();
  private readonly unitTypes = new Conditions<ParameterUnitType>();

  constructor() {
    super(inject(SystemService), "Parameters");
  }

  /**
   * The names go out under a key of their own, beside the parameter, and stay in the parameter
   * part too.
   */
  updateParameter(parameter: Draft<Parameter>, id: number): Promise<Parameter> {
    return this.change(
      id,
      { parameter, parameterTranslation: parameter.ParameterTranslation },
      { success: "LCOD_LBL_PARAMETER_UPDATED_SUCCESSFULLY", error: "LCOD_LBL_ERROR_UPDATING_PARAMETER" },
    );
  }

  addParameter(parameter: Draft<Parameter>): Promise<Parameter> {
    const outcome = { success: "LCOD_LBL_PARAMETER_ADDED_SUCCESSFULLY", error: "LCOD_LBL_ERROR_ADDING_PARAMETER" };
    return this.create(parameter, outcome, ["CreatedTime"]);
  }

  /** Makes the roles all that may see the parameter. The back end expects its id as text in each row. */
  addParameterPermission(
    rows: readonly { ParameterId: string; RoleId: number; Parameter: null }[],
    parameterId: number,
  ): Promise<ParameterPermission | undefined> {
    // With an empty list of rows, the address is the only place that names the parameter.
    const endPoint = `Parameters/AddParameterPermission?parameterId=${parameterId}`;
    return this.write(() => this.restService.post(endPoint, rows), {
      success: "LCOD_LBL_PARAMETER_PERMISSION_ADDED_SUCCESSFULLY",
      error: "LCOD_LBL_ERROR_ADDING_PARAMETER_PERMISSION",
      isRepeatable: true,
    });
  }

  /**
   * The call answers with a list, so the first row is the unit type and an unknown id gives
   * undefined. The empty query keeps a filter set for parameters out of it.
   */
  async getParameterUnitType(id: number): Promise<ParameterUnitType | undefined> {
    return (await this.find<ParameterUnitType>(new QueryBuilder(), `Parameters/GetParameterUnitType(key=${id})`))[0];
  }

  /** The unit that times in seconds are told in; without it they stay seconds. */
  hour(): Promise<ParameterUnitType | undefined> {
    // A failed call and an unknown id look alike to the caller: both give undefined, and neither
    // rejects.
    return this.getParameterUnitType(ConstantParameterUnitTypes.hour).catch(() => undefined);
  }

  /** The parameters of a product type, each with how the type defines it. */
  readonly search = (text: string | undefined, productTypeId: number): Promise<ProductTypeToParameterDefinition[]> => {
    // The rows are links, so both the expand and the condition reach the names through Parameter.
    // A hit looks like { ParameterId: 1, Parameter: { ParameterTranslation: names } }.
    const expand = `Parameter($expand=${this.expandNames("ParameterTranslation")})`;
    const query = searchQuery(` (${this.ofType.anyName("Parameter/ParameterTranslation", text)})`, { expand });
    return this.find(query, `ProductTypes/GetParameterDefinitions(key=${productTypeId})`);
  };

  /**
   * Must stand below search: fields are set in the order they are written, and above it this one
   * would be undefined.
   */
  readonly autoSearch = this.search;

  /**
   * Asks for up to 100 rows and brings the definitions with their unit types, which
   * autoSearchWithoutProductType leaves out.
   */
  readonly searchForReports = (text?: string): Promise<Parameter[]> => {
    const expand = `ParameterDefinition($expand=ParameterUnitType),${this.expandNames("ParameterTranslation")}`;
    return this.find(searchQuery(this.named(text), { top: 100, expand }));
  };

  readonly autoSearchWithoutProductType = (text?: string): Promise<Parameter[]> =>
    this.find(searchQuery(this.named(text), { expand: this.expandNames("ParameterTranslation") }));

  /**
   * Starts from a plain QueryBuilder, so the filter is all that is set here, with no limit or
   * expand.
   */
  readonly autoSearchWithParameterUnitType = (text?: string): Promise<ParameterUnitType[]> => {
    const query = new QueryBuilder().setFilter(`(${this.unitTypes.contains("Name", text)})`);
    return this.find(query, "Parameters/GetParameterUnitTypes");
  };

  /**
   * Here the rows are the parameters themselves, so the path starts at ParameterTranslation and
   * not, as in search, at Parameter.
   */
  private named(text?: string): string {
    return ` (${this.where.anyName("ParameterTranslation", text)})`;
  }
}
