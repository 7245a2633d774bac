/*
 * Reads, creates and changes unit types on the system back end. The name search, the search within
 * a unit and the plain list of a unit's types each build a filter text and meet in findNamed,
 * which also brings the translated names; getUnitTypes sends the caller's own query instead.
 * Writes go through the base class, with label keys for their success and failure.
 */
import { inject, Service } from "@angular/core";

import type { Draft } from "~/models/draft";
import { type LinkTo, linksTo } from "~/models/links";
import type { QueryBuilder } from "~/models/query/query-builder";
import { searchQuery } from "~/models/query/search-query";
import type { Response } from "~/models/response";
import type { UnitType } from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

/** A unit type as units hold it. */
type UnitTypeLink = LinkTo<"UnitType", UnitType>;

/** The kinds of organisational units, which decide how units show on the map and how products change them. */
@Service()
export class UnitTypeService extends AbstractService<UnitType> {
  constructor() {
    super(inject(SystemService), "UnitTypes");
  }

  /**
   * Wraps the found types as links, the shape in which a unit holds its types, so that a choice
   * can go straight into a unit.
   */
  readonly search = async (text?: string): Promise<UnitTypeLink[]> =>
    linksTo("UnitType", await this.findNamed(` ( ${this.named(text)})`));

  /** Among the types of a unit. */
  readonly autoSearch = (text: string | undefined, unitId: number): Promise<UnitType[]> =>
    this.findNamed(`(${this.named(text)}) and ${carriedBy(unitId)}`);

  getUnitTypesByUnit(unitId: number): Promise<UnitType[]> {
    return this.findNamed(carriedBy(unitId));
  }

  addUnitType(unitType: Draft<UnitType>): Promise<UnitType> {
    const outcome = { success: "LCOD_LBL_UNIT_TYPE_ADD_SUCCESS", error: "LCOD_LBL_ERROR_ADDING_UNIT_TYPE" };
    return this.create(unitType, outcome, []);
  }

  updateUnitType(unitType: Draft<UnitType>, id: number): Promise<UnitType> {
    // The translations stand beside the type under a key of their own, and unitType keeps them as
    // well.
    const body = { unitType, unitTypeTranslation: unitType.UnitTypeTranslation };
    return this.change(id, body, {
      success: "LCOD_LBL_UNIT_TYPE_UPDATE_SUCCESS",
      error: "LCOD_LBL_ERROR_UPDATING_UNIT_TYPE",
    });
  }

  getUnitTypes(query: QueryBuilder): Promise<Response<UnitType>> {
    return this.readList("UnitTypes", query);
  }

  private named(text?: string): string {
    return this.where.anyFoldedName("UnitTypeTranslation", text);
  }

  private findNamed(filter: string): Promise<UnitType[]> {
    return this.find(searchQuery(filter, { expand: this.expandNames("UnitTypeTranslation") }));
  }
}

/**
 * True for a type as soon as one of its links names the unit: 60 gives UnitToUnitType/any(c:
 * c/UnitId eq 60).
 */
function carriedBy(unitId: number): string {
  return `UnitToUnitType/any(c: c/UnitId eq ${unitId})`;
}
