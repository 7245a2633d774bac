/*
 * Shows one role with its names, status and rights, and turns what was edited into the body of a
 * save. Loading waits for the role and for the list of rights together, because the draft sorts
 * the role's grants by that list. The rights widget then edits rows made for display, and the body
 * cuts them down to ids again.
 */
import { Component, inject, signal } from "@angular/core";
import { FormField } from "@angular/forms/signals";

import { named } from "~/components/fields/zep-multi-lang-text/named";
import { ZepMultiLangTextComponent } from "~/components/fields/zep-multi-lang-text/zep-multi-lang-text.component";
import { ZepStatusFieldComponent } from "~/components/fields/zep-status-field/zep-status-field.component";
import { ZepTimeTextComponent } from "~/components/fields/zep-time-text.component";
import { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { ZepDetailPageComponent } from "~/components/frames/zep-detail-page/zep-detail-page.component";
import { Abilities } from "~/models/abilities";
import type { Ability, Role } from "~/models/auth/records";
import { inLanguages } from "~/models/edit";
import { QueryBuilder } from "~/models/query/query-builder";
import { AbilityService } from "~/providers/entities/ability.service";
import { RoleService } from "~/providers/entities/role.service";
import type { AbilityRow } from "./ability-sides";
import { RoleAbilitiesComponent } from "./role-abilities.component";

/** One role, and what it allows. */
@Component({
  selector: "role-detail",
  imports: [
    FormField,
    RoleAbilitiesComponent,
    ZepDetailPageComponent,
    ZepMultiLangTextComponent,
    ZepStatusFieldComponent,
    ZepTimeTextComponent,
  ],
  template: `
    <zep-detail-page fills [page]="this">
      <div class="role">
        <div class="head">
          <zep-multi-lang-text label="LCOD_LBL_ROLE_NAME" [formField]="form.RoleTranslation" />
          @if (!isNew) {
            <zep-time-text label="LCOD_LBL_CREATE_TIME" [time]="record()?.DateTime" />
          }
          <zep-status-field [formField]="form.StatusId" />
        </div>
        <role-abilities [all]="abilityList()" [isEditing]="isEditing()" [formField]="form.RoleToAbility" />
      </div>
    </zep-detail-page>
  `,
  styles: `
    @use "theme/widths";

    .role {
      display: grid;
      grid-template: auto minmax(0, 1fr) / minmax(0, 1fr);
      height: 100%;
    }

    .head {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(min(320px, 100%), 320px));
      gap: 16px 24px;
      padding: 28px 24px 20px;
    }

    @media (width < 960px) {
      .role {
        display: block;
      }
    }

    @include widths.phone {
      .head {
        grid-template-columns: minmax(0, 1fr);
        padding: 24px 16px;
      }
    }
  `,
})
export class RoleDetailPage extends BaseDetailPageComponent<Role> {
  /**
   * The grants are read along with their Ability, so that a right outside the loaded list can
   * still be shown by its name.
   */
  readonly service = inject(RoleService).withRelated(
    (service) => `Status, RoleToAbility($expand=Ability),${service.expandNames("RoleTranslation")}`,
  );
  readonly #rights = inject(AbilityService);
  readonly detail = {
    link: "/roles",
    title: "LCOD_LBL_ROLE_DETAIL",
    edit: Abilities.roleEdit,
    add: Abilities.roleAdd,
    nameOf: ({ RoleTranslation }: Role) => this.texts.name(RoleTranslation),
  };
  /** Known before the role shows, so that its rights can be told from all others. */
  protected readonly abilityList = signal<readonly AbilityRow[]>([]);
  readonly form = this.createForm({
    // Without a role the draft starts with no names, status 1 and no rights.
    draft: (role) => ({
      RoleTranslation: role?.RoleTranslation ?? [],
      StatusId: role ? role.StatusId : 1,
      RoleToAbility: this.#granted(role),
    }),
    lists: { RoleTranslation: inLanguages, RoleToAbility: { about: "id" } },
    // A stored one may lack the name in the first language.
    rules: (path) => named(path.RoleTranslation, !this.isNew),
    // Rights go out as bare ids, so a row { id: 5, name, desc } becomes { AbilityId: 5 }.
    // Translations keep their other fields and lose just the blanks around the value.
    body: ({ RoleTranslation, StatusId, RoleToAbility }) => ({
      StatusId,
      RoleToAbility: RoleToAbility.map(({ id }) => ({ AbilityId: id })),
      RoleTranslation: RoleTranslation.map((row) => ({ ...row, Value: row.Value.trim() })),
    }),
    add: (role) => this.service.addRole(role),
    update: (role, id) => this.service.updateRole(role, id),
  });

  protected override async load(id?: number): Promise<Role | undefined> {
    // A filled list counts as known: with 80 rights the left side is 80 and no request is made. An
    // empty one has length 0 and is read. If either read fails, the whole load fails, and since
    // the list is then still empty, a retry asks for it again.
    const [role] = await Promise.all([super.load(id), this.abilityList().length || this.#readRights()]);
    return role;
  }

  async #readRights(): Promise<void> {
    const query = new QueryBuilder().setExpand(this.#rights.expandNames("AbilityTranslation"));
    // The list is set after the answer is there, so a failed request leaves it as it was.
    const { dataList } = await this.#rights.setQueryBuilder(query).fetch();
    this.abilityList.set(dataList.map((ability) => this.#rowOf(ability)));
  }

  /** In the order of all rights. One that isn't among them must not get lost with the next save. */
  #granted(role?: Role): readonly AbilityRow[] {
    // For a new role this is an empty map. Two grants of the same right fall together into one
    // entry.
    const grants = new Map(role?.RoleToAbility?.map((grant) => [grant.AbilityId, grant]));
    // delete() answers true just for an id that was in the map, so this picks the known grants and
    // takes them out in one go. With rights 1, 2, 3 and grants 3, 9, 1 it yields 1, 3 and leaves 9
    // behind.
    const known = this.abilityList().filter(({ id }) => grants.delete(id));
    // This must come after the filter above, which leaves the unknown grants in the map. The
    // spread stands last so that a delivered Ability overrides the defaults; without one, right 9
    // is simply named "9".
    const others = [...grants.values()].map(({ AbilityId, Ability: ability }) =>
      this.#rowOf({ Id: AbilityId, Name: String(AbilityId), Description: null, ...ability }),
    );
    return [...known, ...others];
  }

  #rowOf({ Id: id, Name, Description, AbilityTranslation }: Ability): AbilityRow {
    // An empty translation falls back to Name as well, since || skips empty strings.
    return { id, name: this.texts.name(AbilityTranslation) || Name, desc: Description ?? "" };
  }
}
