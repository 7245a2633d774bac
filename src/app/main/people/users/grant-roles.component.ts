/*
 * Collects a unit and some roles in a side editor and grants those roles to the user whose number
 * stands in the address. The unit comes first: the search for roles gets its number, the roles
 * stay disabled until it is picked, and picking another one empties them. Storing goes through the
 * user service, and the editor adds grants but can't update them.
 */
import { Component, computed, inject } from "@angular/core";
import { disabled, FormField, required } from "@angular/forms/signals";

import { picked, type Picked, pickedOf } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import { notEmpty } from "~/components/fields/zep-chips-autocomplete/not-empty";
import { ZepChipsAutocompleteComponent } from "~/components/fields/zep-chips-autocomplete/zep-chips-autocomplete.component";
import { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { ZepSideEditorComponent } from "~/components/frames/zep-side-editor/zep-side-editor.component";
import { Abilities } from "~/models/abilities";
import type { Role } from "~/models/auth/records";
import type { LinkTo } from "~/models/links";
import type { Unit } from "~/models/system/records";
import { RoleService } from "~/providers/entities/role.service";
import { UnitService } from "~/providers/entities/unit.service";
import { UserService } from "~/providers/entities/user.service";
import { idInAddress } from "~/providers/platform/id-in-address";

/** Roles for one of the units of the user in the address. */
interface Grants {
  /**
   * Gets the number of the user when add returns, as a set of grants has none of its own.
   */
  Id: number;
  Unit: Unit;
  Roles: readonly LinkTo<"Role", Role>[];
}

/** Gives a user more roles in one of the user's units, among those that the unit may grant. */
@Component({
  selector: "grant-roles",
  imports: [FormField, ZepAutoCompleteComponent, ZepChipsAutocompleteComponent, ZepSideEditorComponent],
  template: `
    <zep-side-editor [page]="this">
      <zep-auto-complete
        label="LCOD_LBL_UNIT"
        displayName="ShortName"
        [customSearch]="units.getByUser"
        [searchParam]="userId"
        [formField]="form.Unit"
        (onSelected)="chooseUnit($event)"
      />
      <zep-chips-autocomplete
        isLanguage
        label="LCOD_LBL_ROLES"
        [displayName]="['Role', 'RoleTranslation', 'Value']"
        [customSearch]="roles.getByUnitId"
        [searchParam]="unitId()"
        [wayOut]="texts.own('noRolesInUnit')"
        [formField]="form.Roles"
      />
    </zep-side-editor>
  `,
})
export class GrantRolesComponent extends BaseDetailPageComponent<Grants> {
  /**
   * Read once on construction and taken for granted: the address must hold a user's number.
   */
  protected readonly userId = idInAddress()!;
  protected readonly units = inject(UnitService);
  protected readonly roles = inject(RoleService);
  readonly #users = inject(UserService);
  readonly service = null;
  readonly detail = { title: "LCOD_LBL_ROLES", edit: Abilities.userEdit, add: Abilities.userEdit };
  readonly form = this.createForm({
    // Ignores any record and starts blank, since this editor adds grants and doesn't change stored
    // ones.
    draft: () => ({ Unit: null as Picked<Unit>, Roles: [] as readonly LinkTo<"Role", Role>[] }),
    lists: { Roles: { about: "RoleId" } },
    rules: (path) => {
      required(path.Unit);
      picked(path.Unit);
      notEmpty(path.Roles);
      // Without a picked unit there would be no number to search the roles by.
      disabled(path.Roles, ({ valueOf }) => !pickedOf(valueOf(path.Unit)));
    },
    body: ({ Unit: unit, Roles }) => ({ Unit: pickedOf(unit)!, Roles }),
    add: async (grants) => {
      const { Unit: unit, Roles } = grants as Grants;
      // The service takes bare role numbers: two chips with the RoleId 4 and 9 become [4, 9].
      const ids = Roles.map(({ RoleId }) => RoleId);
      await this.#users.addUserRoles(ids, this.userId, unit.Id);
      return { ...(grants as Grants), Id: this.userId };
    },
    // A call ends in a rejection, so a mistaken attempt to change grants can't pass for a stored
    // one.
    update: () => Promise.reject(new Error("Roles are given and taken, but not changed.")),
  });
  /**
   * Follows the unit field and is undefined while nothing is picked. The template hands it to the
   * search for roles.
   */
  protected readonly unitId = computed(() => pickedOf(this.form.Unit().value())?.Id);
  #chosenUnit?: number;

  /** Another unit may not be allowed to grant what was chosen for the former one. */
  protected chooseUnit({ Id }: Unit): void {
    // Picking unit 3 and then 3 again keeps the roles; going on to 5 empties them. The first pick
    // finds #chosenUnit still undefined and so empties the roles as well, which were disabled
    // until then.
    if (this.#chosenUnit !== Id) this.form.Roles().value.set([]);
    this.#chosenUnit = Id;
  }
}
