/*
 * Lists which roles a user has in which unit, lets a role be taken away, and opens an editor for
 * granting more. The user's number comes in as an input, and both the reading and the removing go
 * through the user service with it. A grant is told apart by role, user and unit together, which
 * shapes the removal as well as the sorting.
 */
import { Component, inject, input } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import type { DetailColumn } from "~/components/list/zep-data-table/columns";
import { Abilities } from "~/models/abilities";
import type { UserToUnitToRole } from "~/models/auth/records";
import type { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import { RoleService } from "~/providers/entities/role.service";
import { UserService } from "~/providers/entities/user.service";
import { Texts } from "~/providers/texts/texts";
import { GrantRolesComponent } from "./grant-roles.component";

type Grant = UserToUnitToRole;

/**
 * Shared by the table and the details, so both show the same field under the same label. The const
 * assertion keeps the names as literals for the check against DetailColumn.
 */
const status = { name: "Role.Status.Name", label: "LCOD_LBL_STATUS", pipe: "translate" } as const;
// The back end that keeps the roles knows the units by their numbers alone.
const unit = { name: "Unit.Id", label: "LCOD_LBL_UNIT" } as const;

/** The roles of a user, each in one of the user's units. */
@Component({
  selector: "role-component",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
})
export class RoleComponent extends BaseListPageComponent<Grant> {
  /**
   * Angular throws if a required input is read before it is set, so the field initializers below
   * must not call it; read and removeRoleItem do so when they run.
   */
  readonly userId = input.required<number>();

  readonly service = null;
  override readonly tableSize = 10;
  readonly #users = inject(UserService);
  readonly #texts = inject(Texts);
  readonly list: ListDefinition<Grant> = {
    expand: `Unit,Role($expand= ${inject(RoleService).expandNames("RoleTranslation")}, Status)`,
    order: "UnitId",
    dataColumns: [
      { name: "Role.Id", label: "LCOD_LBL_ID", fxShow: "sm" },
      {
        name: "Role.Name",
        label: "LCOD_LBL_NAME",
        fxShow: "xs",
        isName: true,
        // The name comes from the translations that expand brings along; for a grant without its
        // role, undefined is passed on.
        value: ({ Role: role }) => this.#texts.name(role?.RoleTranslation),
      },
      { ...status, fxShow: "xs" },
      { ...unit, fxShow: "xs" },
    ],
    details: [status, unit] satisfies readonly DetailColumn<Grant>[],
    actionColumns: [
      {
        icon: "delete",
        tooltip: "LCOD_LBL_DELETE",
        authorizeAbility: Abilities.userEdit,
        onClick: (grant) => this.removeRoleItem(grant),
      },
    ],
    langSearch: ["Role/RoleTranslation"],
    add: { ability: Abilities.userEdit, at: GrantRolesComponent },
  };

  removeRoleItem({ RoleId, UnitId }: Grant): Promise<boolean> {
    // All three numbers go to the service, since the role alone doesn't say in which unit it is to
    // be removed. closeAfter gets the removal while it is still running.
    return this.opened.closeAfter(this.#users.removeUserRole(RoleId, this.userId(), UnitId));
  }

  protected override read(query: QueryBuilder): Promise<Response<Grant>> {
    // That is how lists end a sorting, but grants have no number of their own.
    if (query.getOrder() === "Id") query.setOrder(this.list.order);
    // An order of exactly "Id" has become "UnitId" by now, while any other, such as "Role/Name",
    // passes unchanged.
    return this.#users.getUserRoles(this.userId(), query);
  }
}
