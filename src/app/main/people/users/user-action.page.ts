/*
 * Shows a log of page visits with user, unit, menu, address, outcome and time. Rows come from the
 * user action service, and the definition in list says what to expand, show and filter. The
 * outcome is stored as a fixed word, which one small table links to a text, both for the column
 * and for the filter. A visit whose word isn't in that table still shows, under the word itself.
 */
import { Component, inject } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import type { UserAction } from "~/models/auth/records";
import { MenuService } from "~/providers/entities/menu.service";
import { UnitService } from "~/providers/entities/unit.service";
import { UserActionService } from "~/providers/entities/user-action.service";
import { UserService } from "~/providers/entities/user.service";
import { Texts } from "~/providers/texts/texts";
import { userName } from "./user-name";

/** How the log stores what became of a visit, and the text for that. */
const outcomes = [
  { stored: "Success", text: "successful" },
  { stored: "Failure", text: "unsuccessful" },
] as const;

/** Which pages the users opened, and which they tried to. */
@Component({
  selector: "user-action",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
})
export class UserActionPage extends BaseListPageComponent<UserAction> {
  /**
   * Supplies the rows, so this page needs no read of its own.
   */
  readonly service = inject(UserActionService);
  /**
   * Has to stand above list, whose initializer uses it at once for the names to expand and again
   * for the menu filter.
   */
  readonly #menus = inject(MenuService);
  readonly #texts = inject(Texts);
  /**
   * Both layouts give six widths for the six columns. At a width of 700 the second applies: its
   * zeros leave no room for unit and menu, and user and Url share what the fixed 80 and 144 leave.
   * The status filter wraps the stored word in single quotes, so its label is 'Success' with the
   * quotes included, while the user reads the text from outcomes.
   */
  readonly list: ListDefinition<UserAction> = {
    expand: `User, Unit, Menu($expand=${this.#menus.expandNames("MenuTranslation")})`,
    order: "Id",
    dataColumns: [
      { name: "User.UserName", label: "LCOD_LBL_USER", fxShow: "xs" },
      // The back end that keeps the log knows the units by their numbers alone.
      { name: "Unit.Id", label: "LCOD_LBL_UNIT", fxShow: "sm" },
      { name: "Menu.MenuTranslation[0].Value", label: "LCOD_LBL_MENU", fxShow: "sm" },
      { name: "Url", label: "LCOD_LBL_URL", fxShow: "xs" },
      { name: "AttemptStatus", label: "LCOD_LBL_STATUS", fxShow: "xs", value: (row) => this.#outcomeOf(row) },
      { name: "DateTime", label: "LCOD_LBL_DATETIME", fxShow: "xs", pipe: "date" },
    ],
    layouts: [
      { from: 900, columns: ["*", 64, 208, "*", 88, 152], rowHeight: 28 },
      { from: 0, columns: ["*", 0, 0, "*", 80, 144], rowHeight: 28 },
    ],
    filterString: ["Url", "AttemptStatus", "User/UserName"],
    detailedFilters: [
      {
        type: "change-status",
        prop: "AttemptStatus",
        label: "LCOD_LBL_STATUS",
        icon: "check",
        data: outcomes.map(({ stored, text }) => ({ value: (texts) => texts.own(text), label: `'${stored}'` })),
      },
      { type: "text", prop: "Url", label: "LCOD_LBL_URL", icon: "link" },
      {
        type: "auto-complete",
        prop: "UserId",
        label: "LCOD_LBL_USER",
        nameOf: userName,
        service: inject(UserService),
      },
      {
        type: "auto-complete",
        prop: "UnitId",
        label: "LCOD_LBL_UNIT",
        displayName: "ShortName",
        service: inject(UnitService),
      },
      {
        type: "auto-complete",
        prop: "MenuId",
        label: "LCOD_LBL_MENU",
        displayName: ["MenuTranslation", "Value"],
        isTranslate: true,
        service: this.#menus,
      },
      { type: "date-range", prop: "DateTime" },
    ],
  };

  #outcomeOf({ AttemptStatus }: UserAction): string {
    // The match is exact: "Success" leads to the text "successful", but "success" finds nothing.
    const outcome = outcomes.find(({ stored }) => stored === AttemptStatus);
    // A word without an entry, say "Blocked", is shown as stored rather than as an empty cell.
    return outcome ? this.#texts.own(outcome.text) : AttemptStatus;
  }
}
