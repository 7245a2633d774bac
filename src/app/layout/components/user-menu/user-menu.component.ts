/*
 * Builds the menu from the signed-in user, the stored languages and the units that `OwnUnits`
 * reads, and leaves out the entries whose data isn't there. Leaving, changing the language and
 * changing the unit all end the running application, so each first asks `Questions.mayRestart` and
 * does nothing on a refusal. A language is stored in the session, then sent to the back end, and
 * then the application restarts; a unit goes through the password dialog of `OwnUnits`. Either one
 * shows the busy bar on the opening button while it is under way.
 */
import { Component, computed, inject, resource, signal } from "@angular/core";
import { MatDivider } from "@angular/material/divider";
import { MatIcon } from "@angular/material/icon";
import { MatMenu, MatMenuItem, MatMenuTrigger } from "@angular/material/menu";
import { RouterLink } from "@angular/router";

import { OwnUnits } from "~/app/layout/components/toolbar/unit-change/own-units";
import { BusyBarComponent } from "~/components/notices/busy-bar.component";
import { CutTextDirective } from "~/components/notices/cut-text.directive";
import { Questions } from "~/components/notices/questions/questions";
import type { Language } from "~/models/system/records";
import { UserService } from "~/providers/entities/user.service";
import { Restart } from "~/providers/platform/restart";
import { KeptNotice } from "~/providers/session/kept-notice";
import { OpenPages } from "~/providers/session/open-pages";
import { SignOut } from "~/providers/session/sign-out";
import { TokenStorage } from "~/providers/session/token-storage.service";
import { Texts } from "~/providers/texts/texts";

/** Says who is signed in and where, and opens what concerns the user alone: profile, language, unit and the way out. */
@Component({
  selector: "user-menu",
  imports: [BusyBarComponent, CutTextDirective, MatDivider, MatIcon, MatMenu, MatMenuItem, MatMenuTrigger, RouterLink],
  template: `
    <button
      #opener
      type="button"
      class="user"
      [attr.aria-label]="name() || texts.get('LCOD_LBL_USER')"
      [matMenuTriggerFor]="menu"
      (menuOpened)="languages.reload()"
    >
      <span class="initials">{{ initials() }}</span>
      <span class="who">
        <span class="name" zepCutText>{{ name() }}</span>
        <span class="unit" zepCutText>{{ units.current()?.ShortName }}</span>
      </span>
      <mat-icon svgIcon="arrow_drop_down" />
      @if (isBusy() || units.isChanging()) {
        <zep-busy-bar />
      }
    </button>

    <mat-menu #menu="matMenu" class="with-submenus" xPosition="before">
      @if (name(); as name) {
        <button mat-menu-item disabled type="button" class="title">
          {{ name }}
          <small>{{ units.current()?.ShortName }}</small>
        </button>
        <mat-divider />
      }
      @if (!pages.isClosed("/profile")) {
        <a mat-menu-item routerLink="/profile">
          <mat-icon svgIcon="person" />
          {{ texts.get("LCOD_LBL_PROFILE") }}
        </a>
      }
      @if (language(); as language) {
        <button
          mat-menu-item
          type="button"
          [attr.aria-label]="texts.get('LCOD_LBL_LANGUAGE') + ': ' + language.Name"
          [matMenuTriggerFor]="languageMenu"
        >
          <img matMenuItemIcon alt="" [src]="flag(language)" />
          {{ language.Name }}
        </button>
      }
      <button mat-menu-item type="button" [matMenuTriggerFor]="unitMenu">
        <mat-icon svgIcon="domain" />
        {{ texts.get("LCOD_LBL_CHANGE_UNIT") }}
      </button>
      <mat-divider />
      <button mat-menu-item type="button" (click)="leave()">
        <mat-icon svgIcon="logout" />
        {{ texts.own("signOut") }}
      </button>
    </mat-menu>

    <mat-menu #languageMenu="matMenu" class="with-submenus">
      @for (language of languages.value(); track language.Code) {
        <button
          mat-menu-item
          type="button"
          role="menuitemradio"
          [attr.aria-checked]="language.Code === texts.currentLanguage"
          (click)="setLanguage(language)"
        >
          <img matMenuItemIcon alt="" [src]="flag(language)" />
          {{ language.Name }}
        </button>
      }
    </mat-menu>

    <mat-menu #unitMenu="matMenu" class="with-submenus">
      @if (units.reading.isLoading()) {
        <zep-busy-bar />
      }
      @if (units.reading.error()) {
        <button mat-menu-item type="button" (click)="$event.stopPropagation(); units.reading.reload()">
          <mat-icon svgIcon="refresh" />
          {{ texts.own("listFailed") }}
          <small>{{ texts.own("tryAgain") }}</small>
        </button>
      }
      @for (unit of units.all(); track unit.Id) {
        <button
          mat-menu-item
          type="button"
          role="menuitemradio"
          [attr.aria-checked]="units.isCurrent(unit)"
          (click)="units.change(unit, opener)"
        >
          <mat-icon [svgIcon]="units.isCurrent(unit) ? 'star' : 'domain'" />
          {{ unit.ShortName }}
        </button>
      }
    </mat-menu>
  `,
  styles: `
    @use "theme/widths";

    :host {
      align-self: stretch;
      display: flex;
    }

    .user {
      position: relative;
      display: flex;
      align-items: center;
      gap: 10px;
      padding: 0 8px;
      border: 0;
      background: none;
      color: inherit;
      font: inherit;
      text-align: left;
      cursor: pointer;
    }

    .user:focus-visible {
      outline-offset: -2px;
    }

    .user:hover {
      background: var(--mat-sys-surface-container);
    }

    .initials {
      flex: none;
      box-sizing: border-box;
      width: 32px;
      border: 1px solid var(--mat-sys-outline-variant);
      border-radius: 50%;
      background: var(--mat-sys-surface-container-low);
      font-size: 12px;
      font-weight: 600;
      line-height: 30px;
      text-align: center;
    }

    /* The unit's name comes late, and what stands before it mustn't move for that. */
    .who {
      width: 136px;
    }

    .who > span {
      display: block;
    }

    .name {
      font-weight: 500;
      line-height: 16px;
    }

    .unit {
      height: 16px;
      font: var(--mat-sys-label-small);
      font-weight: 400;
      color: var(--mat-sys-on-surface-variant);
    }

    .title[disabled] {
      --mat-menu-item-label-text-weight: 600;
      opacity: 1;
    }

    small {
      display: block;
      font: var(--mat-sys-body-small);
      color: var(--mat-sys-on-surface-variant);
    }

    img {
      width: var(--mat-menu-item-icon-size);
      margin-right: 12px;
    }

    .user > mat-icon {
      width: 20px;
      height: 20px;
    }

    [aria-checked="true"] {
      --mat-menu-item-label-text-color: var(--mat-sys-primary);
      --mat-menu-item-icon-color: var(--mat-sys-primary);
    }

    @include widths.phone {
      .who,
      .user > mat-icon {
        display: none;
      }
    }
  `,
})
export class UserMenuComponent {
  protected readonly texts = inject(Texts);
  protected readonly signOut = inject(SignOut);
  protected readonly pages = inject(OpenPages);
  readonly #session = inject(TokenStorage);
  readonly #users = inject(UserService);
  /**
   * A restart would wipe out an ordinary message, so a failure just before one is left here to be
   * shown afterwards.
   */
  readonly #keptNotice = inject(KeptNotice);
  readonly #restart = inject(Restart);
  readonly #questions = inject(Questions);

  /**
   * This is the signal itself and not its value, so everything computed from it follows a change
   * of user.
   */
  readonly #user = this.#session.currentUser;
  /**
   * Missing parts are dropped before joining, so a user with only the first name "Ada" gives "Ada"
   * without a trailing space. With no user the result is empty: the template then labels the
   * button with the general word for a user and leaves out the heading of the menu.
   */
  protected readonly name = computed(() => [this.#user()?.Name, this.#user()?.SurName].filter(Boolean).join(" "));
  /**
   * Spreading splits a name by code points, so a first character outside the basic plane isn't cut
   * in half, as it would be with `name[0]`. " Ada" and "Yıldırım" give "AY", the space being
   * trimmed first. A missing or blank name gives undefined, which `join` turns into nothing.
   */
  protected readonly initials = computed(() =>
    [this.#user()?.Name, this.#user()?.SurName].map((name) => [...(name?.trim() ?? "")][0]).join(""),
  );

  /** They are stored a moment after the sign-in, so they are looked up again when the menu opens. */
  protected readonly languages = resource({ loader: () => this.#session.getLanguageList() });
  /**
   * Undefined until the list is there, or when it lacks the current code; the template then leaves
   * out the language entry and with it the way to the submenu.
   */
  protected readonly language = computed(() =>
    this.languages.value()?.find(({ Code }) => Code === this.texts.currentLanguage),
  );

  /**
   * Has to be made in a field initializer or the constructor, since `OwnUnits` calls `inject`
   * itself. Its `change` is given the opening button from the template, because the clicked entry
   * is gone by the time the password dialog closes and couldn't take the focus back.
   */
  protected readonly units = new OwnUnits();

  /** The language is on its way to the back end; the application starts anew when it has arrived. */
  protected readonly isBusy = signal(false);

  protected flag({ Code }: Language): string {
    // The code is used as it stands, so "en" needs a file named `en.png`, and a new language needs
    // its picture under the same spelling.
    return `assets/icons/flags/${Code}.png`;
  }

  protected async leave(): Promise<void> {
    // Asked before anything is undone, so that a user who refuses keeps both the session and what
    // is typed.
    if (await this.#questions.mayRestart()) this.signOut.logOut();
  }

  /** The texts of the new language come with the restart. */
  protected async setLanguage({ Code }: Language): Promise<void> {
    if (!(await this.#questions.mayRestart())) return;
    // Set only after the question, so a refusal leaves no sign of a restart that isn't coming.
    this.#restart.isComing.set(true);
    this.isBusy.set(true);
    // Comes before the request so that the restart finds the new language in the session even if
    // the back end refuses it.
    await this.#session.storeCurrentLanguage(Code);
    try {
      // Awaited because a restart in the meantime could cut the request off. The entry for the
      // language doesn't depend on a user, but this line does: it needs someone to be signed in.
      await this.#users.updateLanguage(this.#user()!.Id, Code);
    } catch {
      // The next sign-in brings the old language back, so the user should get to read this.
      this.#keptNotice.keep("LCOD_LBL_ERROR_UPDATING_LANGUAGE");
    }
    // Reached after success and failure alike, as the `catch` above doesn't pass the error on. The
    // texts on the page are still those of the old language until this runs.
    this.#restart.here();
  }
}
