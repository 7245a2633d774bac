/*
 * Lists the users in a table, or in compact rows on phones, with search, filters, an Excel export
 * and a button for a new password. Nearly all of it is a definition that the base class and the
 * list component carry out, from the relations to read to the widths of the columns. The step done
 * here is changePassword, which the button of a row starts with the user of that row.
 */
import { Component, inject } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { Abilities } from "~/models/abilities";
import type { User } from "~/models/system/records";
import { LanguageService } from "~/providers/entities/language.service";
import { UnitService } from "~/providers/entities/unit.service";
import { UserService } from "~/providers/entities/user.service";
import { dialogWidth } from "~/providers/platform/dialog-width";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { UserRowComponent } from "./user-row.component";

/** Who has an account. */
@Component({
  selector: "user-list",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
})
export class UserListPage extends BaseListPageComponent<User> {
  /**
   * Injected without relations, unlike on the detail page: the list names its own in expand, and
   * the export names Status alone, the one relation that its columns read.
   */
  readonly service = inject(UserService);
  readonly #dialogs = inject(LazyDialogs);
  /**
   * The first six widths of a layout belong to the data columns in their order. From 900 upwards
   * Phone gets 132; below that it gets 0, and the star falls on Email in both. A column that is
   * added or moved therefore needs both layouts changed. Status.Name can be shown because Status
   * is expanded. The services of the filters are injected while this field is being initialised;
   * inject would throw if it were moved into a callback that runs later.
   */
  readonly list: ListDefinition<User> = {
    expand: "UnitToUser($expand=Unit),Status",
    order: "Id desc",
    dataColumns: [
      { name: "Name", label: "LCOD_LBL_NAME", fxShow: "xs" },
      { name: "SurName", label: "LCOD_LBL_SURNAME", fxShow: "xs" },
      { name: "LanguageCode", label: "LCOD_LBL_LANGUAGE", fxShow: "xs" },
      { name: "Status.Name", label: "LCOD_LBL_STATUS", fxShow: "xs", pipe: "translate" },
      { name: "Phone", label: "LCOD_LBL_PHONE", fxShow: "xs" },
      { name: "Email", label: "LCOD_LBL_EMAIL", fxShow: "xs" },
    ],
    layouts: [
      { from: 900, columns: [108, 108, 84, 88, 132, "*", 92, 72], rowHeight: 28 },
      { from: 0, columns: [100, 104, 80, 84, 0, "*", 84, 64], rowHeight: 28 },
    ],
    phoneRow: UserRowComponent,
    actionColumns: [
      {
        name: "Password",
        label: "LCOD_LBL_PASSWORD",
        fxShow: "xs",
        icon: "vpn_key",
        tooltip: "LCOD_LBL_PASSWORD",
        authorizeAbility: Abilities.changePasswordEdit,
        // The arrow function keeps the page as this. Passed on by itself, the method would lose it
        // and could not reach the private dialogs field.
        onClick: (user) => this.changePassword(user),
      },
    ],
    record: { at: "/users", name: "LCOD_LBL_USER_DETAIL" },
    filterString: ["Name", "SurName", "Email", "Phone"],
    detailedFilters: [
      {
        type: "chips-auto-complete",
        prop: "UnitId",
        parentProp: "UnitToUser",
        label: "LCOD_LBL_UNIT",
        displayName: ["Unit", "ShortName"],
        service: inject(UnitService),
      },
      { type: "text", prop: "Name", label: "LCOD_LBL_NAME", icon: "text_fields" },
      { type: "text", prop: "SurName", label: "LCOD_LBL_SURNAME", icon: "text_fields" },
      {
        type: "zep-language-auto-complete",
        prop: "Code",
        parentProp: "LanguageCode",
        label: "LCOD_LBL_LANGUAGE",
        displayName: "Code",
        service: inject(LanguageService),
      },
      { type: "phone-number", prop: "Phone", label: "LCOD_LBL_PHONE", icon: "phone" },
      { type: "text", prop: "Email", label: "LCOD_LBL_EMAIL", icon: "email" },
      {
        type: "slide-toggle",
        prop: "StatusId",
        label: "LCOD_LBL_STATUS",
        changeTextActive: "LCOD_LBL_ACTIVE",
        changeTextPassive: "LCOD_LBL_PASSIVE",
      },
    ],
    add: { ability: Abilities.userAdd },
    excel: {
      title: "LCOD_LBL_USER_LIST",
      expand: "Status",
      columns: [
        { name: "Name", label: "LCOD_LBL_NAME" },
        { name: "SurName", label: "LCOD_LBL_SURNAME" },
        { name: "Status.Name", label: "LCOD_LBL_STATUS", pipe: "translate" },
        { name: "LanguageCode", label: "LCOD_LBL_LANGUAGE" },
        { name: "Email", label: "LCOD_LBL_EMAIL" },
        { name: "Phone", label: "LCOD_LBL_PHONE" },
        { name: "CreatedTime", label: "LCOD_LBL_CREATE_TIME", pipe: "date" },
        { name: "UpdatedTime", label: "LCOD_LBL_UPDATED_TIME", pipe: "date" },
      ],
    },
  };

  /**
   * The code of the dialog is loaded when it is first opened, so the list does not carry it from
   * the start. The user reaches the dialog as its data. The list is not read again afterwards, as
   * none of its columns shows anything of a password.
   */
  async changePassword(data: User): Promise<void> {
    await this.#dialogs.open(
      async () => (await import("./password-change-dialog.component")).PasswordChangeDialogComponent,
      { ...dialogWidth(), data },
    );
  }
}
