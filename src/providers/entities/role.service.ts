import { inject, Service } from "@angular/core";

import type { Role } from "~/models/auth/records";
import type { Draft } from "~/models/draft";
import { type LinkTo, linksTo } from "~/models/links";
import { searchQuery } from "~/models/query/search-query";
import { AuthService } from "~/providers/rest/auth.service";
import { AbstractService } from "./abstract-service";

/** A role as links to it hold it. */
type RoleLink = LinkTo<"Role", Role>;

/** Named lists of rights, which units grant to their users. */
@Service()
export class RoleService extends AbstractService<Role> {
  constructor() {
    super(inject(AuthService), "Roles");
  }

  readonly search = (text?: string): Promise<RoleLink[]> => this.links(this.named(text));

  /** Among the roles that the unit may grant. */
  readonly getByUnitId = (text: string | undefined, unitId: number): Promise<RoleLink[]> =>
    this.links(`${this.named(text)} and UnitToRole/any(c: c/UnitId eq ${unitId})`);

  /** Among the roles that the units under a parent may grant. */
  readonly searchForParentUnit = (text?: string, unitParentId: number | null = null): Promise<RoleLink[]> =>
    this.links(this.named(text), `Roles/GetRolesOfParent(key=${unitParentId})`);

  addRole(role: Draft<Role>): Promise<Role> {
    return this.createWithoutQuery(role, {
      success: "LCOD_LBL_ROLE_ADDED_SUCCESS",
      error: "LCOD_LBL_ERROR_ADDING_ROLE",
    });
  }

  /** A role that was read without its rights keeps them. */
  updateRole({ RoleToAbility, RoleTranslation, ...role }: Draft<Role>, id: number): Promise<Role> {
    const body = { role, roleToAbility: RoleToAbility ?? null, roleTranslation: RoleTranslation };
    return this.change(id, body, {
      success: "LCOD_LBL_ROLE_UPDATED_SUCCESS",
      error: "LCOD_LBL_ERROR_UPDATING_ROLE",
    });
  }

  private named(text?: string): string {
    return ` ( ${this.where.anyFoldedName("RoleTranslation", text)})`;
  }

  private async links(filter: string, endPoint?: string): Promise<RoleLink[]> {
    const query = searchQuery(filter, { expand: this.expandNames("RoleTranslation") });
    return linksTo("Role", await this.find(query, endPoint));
  }
}
