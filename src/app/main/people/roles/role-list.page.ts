/*
 * Lists the roles and lets their rights leave and enter as JSON files. The list definition tells
 * the base page what to query, show, filter and export to a spreadsheet. An export reads its role
 * anew, as the list's own query doesn't include the rights, while an import is left to a dialog
 * that is loaded on demand.
 */
import { Component, inject } from "@angular/core";
import { MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { NameDirective } from "~/components/notices/name.directive";
import { Abilities } from "~/models/abilities";
import type { Role } from "~/models/auth/records";
import { QueryBuilder } from "~/models/query/query-builder";
import { stateTexts } from "~/models/state-texts";
import { RoleService } from "~/providers/entities/role.service";
import { InformationService } from "~/providers/platform/information.service";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { saveFile } from "~/providers/platform/save-file";
import { reasonOf } from "~/providers/rest/reason";
import { Texts } from "~/providers/texts/texts";
import { permissionFile } from "./permission-file";

/** The roles that users can have: each is a name for some rights. */
@Component({
  selector: "role-list",
  imports: [MatIcon, MatIconButton, NameDirective, ZepListPageComponent],
  template: `
    <zep-list-page [page]="this">
      @if (zepIsAuthorized(abilities.roleAdd)) {
        <button
          matIconButton
          type="button"
          [zepName]="texts.get('LCOD_LBL_IMPORT_JSON')"
          (click)="openAddConfigDialog()"
        >
          <mat-icon svgIcon="upload_file" />
        </button>
      }
    </zep-list-page>
  `,
})
export class RoleListPage extends BaseListPageComponent<Role> {
  readonly service = inject(RoleService);
  protected readonly texts = inject(Texts);
  readonly #dialogs = inject(LazyDialogs);
  readonly #notices = inject(InformationService);
  /**
   * Fields are set in the order in which they stand: this one needs the service above, and the
   * list below needs this one.
   */
  readonly #names = this.service.expandNames("RoleTranslation");
  /**
   * The columns that read RoleTranslation and Status depend on the expand here; without it the
   * rows would come without those relations.
   */
  readonly list: ListDefinition<Role> = {
    expand: `Status, ${this.#names}`,
    order: "Id",
    dataColumns: [
      { name: "RoleTranslation[0].Value", label: "LCOD_LBL_NAME", fxShow: "xs" },
      {
        name: "StatusId",
        label: "LCOD_LBL_STATUS",
        fxShow: "xs",
        // This gives a text key, which the translate pipe then turns into words.
        value: ({ StatusId }) => stateTexts[StatusId],
        pipe: "translate",
        sortDisabled: true,
      },
      { name: "DateTime", label: "LCOD_LBL_CREATE_TIME", fxShow: "xs", pipe: "date" },
    ],
    actionColumns: [
      {
        icon: "file_save",
        tooltip: "LCOD_LBL_EXPORT_JSON",
        // The row itself has no rights to export, so just its id is handed on.
        onClick: ({ Id }) => this.exportAbilitiesJson(Id),
      },
    ],
    record: { at: "/roles", name: "LCOD_LBL_ROLE_DETAIL" },
    langSearch: ["RoleTranslation"],
    detailedFilters: [
      { type: "text", prop: "RoleTranslation", label: "LCOD_LBL_NAME", icon: "text_fields", isTranslate: true },
      { type: "date-range", prop: "DateTime" },
      { type: "slide-toggle", prop: "StatusId", label: "LCOD_LBL_STATUS" },
    ],
    add: { ability: Abilities.roleAdd },
    excel: {
      title: "LCOD_LBL_ROLE_LIST",
      columns: [
        { name: "RoleTranslation[0].Value", label: "LCOD_LBL_NAME" },
        { name: "Status.Name", label: "LCOD_LBL_STATUS", pipe: "translate" },
        { name: "DateTime", label: "LCOD_LBL_CREATE_TIME", pipe: "date" },
      ],
    },
  };

  /** Saves what a role may do as a file, from which another one can be made. */
  async exportAbilitiesJson(id: number): Promise<void> {
    // The nested $expand brings the grants, and the names are needed for the file name.
    const query = new QueryBuilder().setSelect("*").setExpand(`Status, RoleToAbility($expand=Ability),${this.#names}`);
    try {
      // Both the request and the building of the file stand inside the try, so a failure in either
      // ends as a notice instead of an unhandled rejection.
      const { data: role } = await this.service.setQueryBuilder(query).getEntity(id);
      // An answer without a role is no error for the request, so it has to be caught here, before
      // its fields are read.
      if (!role) return this.#notices.showSnackBar("error", this.texts.get("LCOD_LBL_NO_DATA_FOUND"));
      // A role without grants gives an empty list, and its file is saved all the same.
      const rights = (role.RoleToAbility ?? []).map(({ AbilityId }) => AbilityId);
      // Role 7 without a name in the user's language or a fallback from texts.name() is saved as
      // "7.json".
      saveFile(permissionFile(rights), `${this.texts.name(role.RoleTranslation) || role.Id}.json`);
    } catch (error) {
      // The user sees the reason that is found in the error, and the list stays as it is.
      this.#notices.showSnackBar("error", reasonOf(error, this.texts));
    }
  }

  async openAddConfigDialog(): Promise<void> {
    // The dialog's code is imported when it is first opened. With disableClose neither Escape nor
    // a click beside it closes it, so a chosen file isn't lost by accident.
    await this.#dialogs.open(
      async () => (await import("./import-ability-dialog.component")).ImportAbilityDialogComponent,
      { width: "500px", disableClose: true },
    );
  }
}
