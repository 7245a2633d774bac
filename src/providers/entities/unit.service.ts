import { Service } from "@angular/core";

import { Unit as AuthUnit } from "~/models/auth";
import type { Role, UnitToRole } from "~/models/auth/records";
import type { Draft } from "~/models/draft";
import { type LinkTo, linksTo } from "~/models/links";
import { otherThan } from "~/models/query/conditions";
import { literal } from "~/models/query/literal";
import type { QueryBuilder } from "~/models/query/query-builder";
import { searchQuery } from "~/models/query/search-query";
import { listOf } from "~/models/response";
import type { Unit } from "~/models/system/records";
import { TwoPartService } from "./two-part-service";

/** A new unit with the roles that it may grant. */
export type NewUnit = Draft<Unit> & { UnitToRole?: readonly Draft<UnitToRole>[] };

/** A unit as users and reports hold it. */
type UnitLink = LinkTo<"Unit", Unit>;

/**
 * The organisational units. The authorisation back end keeps their place in the tree and the roles that may be granted
 * in them, the system back end all that describes them.
 */
@Service()
export class UnitService extends TwoPartService<Unit> {
  constructor() {
    super("Units");
  }

  updateUnit(unit: NewUnit, id: number, unitToRole: readonly Draft<UnitToRole>[]): Promise<Unit> {
    const { UnitToRole: _roles, UnitToUnitType: unitToUnitType, ...record } = unit;
    return this.changeParts(
      id,
      { unit: placeOf(unit), unitToRole },
      { unit: record, unitToUnitType },
      { success: "LCOD_LBL_UNIT_UPDATE_SUCCESS", error: "LCOD_LBL_ERROR_UPDATING_UNIT" },
    );
  }

  /** The unit belongs to the company of its first type. */
  addUnit(unit: NewUnit): Promise<Unit> {
    const { UnitToRole: roles = [], UnitToUnitType: types = [], ...record } = unit;
    const account = new AuthUnit({ ...placeOf(unit), CompanyId: types[0]?.UnitType?.CompanyId });
    const links = types.map(({ UnitTypeId }) => ({ UnitTypeId }));
    // What an earlier try has stored may stand below a unit that was taken away since.
    const ParentId = unit.ParentId ?? null;
    const parts = {
      account: { ...account, UnitToRole: roles.map(({ RoleId }) => ({ RoleId })) },
      accountChanges: (UnitId: number) => ({
        unit: { ...placeOf(unit), ParentId },
        unitToRole: roles.map(({ RoleId }) => ({ UnitId, RoleId })),
      }),
      record: { ...record, UnitToUnitType: links },
      recordChanges: { unit: { ...record, ParentId }, unitToUnitType: links },
    };
    return this.createParts(unit, parts, {
      success: "LCOD_LBL_UNIT_ADDED_SUCCESS",
      error: "LCOD_LBL_ERROR_ADDING_UNIT",
    });
  }

  /** The roles that may be granted in a unit. */
  async getRoles(unitId: number): Promise<UnitToRole[]> {
    const names = this.expandNames<Role>("RoleTranslation");
    const reply = await this.auth.get(`Units/${unitId}?$expand=UnitToRole($expand=Role($expand=${names}))`);
    return listOf<AuthUnit>(reply).at(0)?.UnitToRole ?? [];
  }

  /** Among the units of a user. */
  readonly getByUser = (text: string | undefined, userId: number): Promise<Unit[]> =>
    this.findNamed(text, `  and UnitToUser/any(c: c/UserId eq ${userId})`);

  /** Units but for the one that looks for its parent. */
  readonly autoSearch = (text?: string, unitId?: number | "new" | null): Promise<Unit[]> =>
    this.findNamed(text, ` ${otherThan(unitId)}`);

  readonly search = async (text?: string): Promise<UnitLink[]> => linksTo("Unit", await this.findNamed(text));

  getUnitsByUnitType(unitTypeId: number): Promise<Unit[]> {
    return this.find(searchQuery(`UnitToUnitType/any(c: c/UnitTypeId eq ${unitTypeId})`));
  }

  /** Brings the types of a unit, whose names come in the other order than everywhere else, and more of each type. */
  expandTypes(...more: string[]): string {
    const { defaultLanguage, currentLanguage } = this.texts;
    const order = defaultLanguage === currentLanguage ? "asc" : "desc";
    const languages = `LanguageCode eq ${literal(defaultLanguage)} or LanguageCode eq ${literal(currentLanguage)}`;
    const names = `UnitTypeTranslation($filter=${languages};$orderby = LanguageCode ${order})`;
    return `UnitToUnitType($expand=UnitType($expand=${[...more, names].join(", ")}))`;
  }

  getUnitsByQueryBuilder(query: QueryBuilder): Promise<Unit[]> {
    return this.find(query);
  }

  /** Every unit below. */
  getAllSubUnits(unitId: number): Promise<Unit[]> {
    return this.readRows(`Units/GetAllSubUnits(unitId=${unitId})`);
  }

  private findNamed(text?: string, others = ""): Promise<Unit[]> {
    return this.find(searchQuery(` ${this.where.folded("ShortName", text)}${others}`, { top: 50 }));
  }
}

function placeOf({ StatusId, ParentId }: NewUnit) {
  return { StatusId, ParentId };
}
