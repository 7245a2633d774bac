import { Component, computed, inject, resource, viewChild } from "@angular/core";
import { MatButton, MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";

import { type Picked, pickedOf } from "~/components/fields/search/picked";
import { SubmitButtonComponent } from "~/components/fields/submit-button.component";
import { notBlank } from "~/components/fields/zep-text-field/not-blank";
import { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { guideFocus } from "~/components/frames/focus-guide";
import { RecordPlace } from "~/components/frames/record-place";
import { ZepTabDirective } from "~/components/frames/zep-tabs/zep-tab.directive";
import { ZepTabsComponent } from "~/components/frames/zep-tabs/zep-tabs.component";
import { CutTextDirective } from "~/components/notices/cut-text.directive";
import { Abilities } from "~/models/abilities";
import type { Language, User } from "~/models/system/records";
import { SystemLoginPermissionService } from "~/providers/entities/system-login-permission.service";
import { UserService } from "~/providers/entities/user.service";
import { Brand } from "~/providers/platform/brand";
import { phoneLayout } from "~/providers/platform/phone-layout";
import { SessionStore } from "~/providers/session/session-store";
import { TokenStorage } from "~/providers/session/token-storage.service";
import { AboutPage } from "./about.page";
import { OwnPlace } from "./own-place";
import { PasswordChangePage } from "./password-change.page";

/** With the address that messages to the company go to, which another back end keeps. */
type Profile = User & { ContactMail?: string };

/** The signed-in user's own data and password. */
@Component({
  selector: "profile",
  imports: [
    AboutPage,
    CutTextDirective,
    MatButton,
    MatIcon,
    MatIconButton,
    PasswordChangePage,
    SubmitButtonComponent,
    ZepTabDirective,
    ZepTabsComponent,
  ],
  providers: [{ provide: RecordPlace, useClass: OwnPlace }],
  templateUrl: "./profile.page.html",
  styleUrl: "./profile.page.scss",
})
export class ProfilePage extends BaseDetailPageComponent<Profile> {
  readonly service = inject(UserService).withRelated(
    "LanguageCodeNavigation, Company, UnitToUser($expand=Unit($expand=City($expand=Country)))",
  );
  readonly #session = inject(TokenStorage);
  readonly #store = inject(SessionStore);
  readonly #consents = inject(SystemLoginPermissionService);
  readonly #brand = inject(Brand);
  protected readonly picture = computed(() => this.#brand.picture("avatars/profile.jpg"));
  protected readonly isPhone = phoneLayout();
  protected readonly submit = viewChild(SubmitButtonComponent);
  protected readonly user = this.#session.currentUser;
  /** Where a message to the company goes; nowhere without an address. */
  readonly contactMail = computed(() => this.record()?.ContactMail);
  readonly detail = {
    title: "LCOD_LBL_ABOUT",
    // Everybody may change the own profile.
    edit: Abilities.login,
    add: Abilities.login,
  };
  readonly form = this.createForm({
    draft: (user) => ({
      Name: user?.Name ?? "",
      SurName: user?.SurName ?? "",
      Language: (user?.LanguageCodeNavigation ?? null) as Picked<Language>,
    }),
    rules: (path) => {
      notBlank(path.Name);
      notBlank(path.SurName);
    },
    body: ({ Name, SurName, Language }, user) => {
      const language = pickedOf(Language);
      return {
        Name,
        SurName,
        StatusId: user!.StatusId,
        ...(language && { LanguageCode: language.Code }),
        NotificationStatusConfig: 0,
        // Null leaves the units as they are.
        UnitToUser: null as never,
      };
    },
    update: async (changes, id) => {
      const stored = await this.service.updateUser(changes, id);
      await this.#keep(stored);
      return { ...stored, ContactMail: this.contactMail() };
    },
  });

  /** When the user has agreed to the company's text about personal data. Nobody waits for it. */
  readonly consent = resource({
    params: () => this.record()?.Id,
    loader: ({ params: id }) => this.#consents.withRelated().getEntity(id),
  });

  constructor() {
    super();
    guideFocus(() => this);
  }

  /** Only what is shown goes on to the toolbar: a read that was given up may end later. */
  override async read(): Promise<void> {
    await super.read();
    const { ContactMail: _mail, ...user } = this.record() ?? ({} as Profile);
    if (user.Id && !this.failure()) await this.#keep(user);
  }

  protected override async load(id?: number): Promise<Profile> {
    const { authData, systemData } = await this.service.getUserProfile(id!);
    return { ...systemData, ContactMail: authData.Company?.ContactMailAddress?.trim() };
  }

  /** The toolbar has the name from there. Whoever has signed out meanwhile leaves nothing behind. */
  async #keep(user: User): Promise<void> {
    if (this.#store.isInForce()) await this.#session.updateUserInStorage(user);
  }
}
