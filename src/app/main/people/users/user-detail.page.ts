/*
 * Shows one user in a form with a tab for the roles, and turns the entries into what the user
 * service stores. A record that was read goes through draft into the fields; rules and check judge
 * the entries; body shapes them for add or update. The relations that the service is told to read
 * are what draft fills the unit and language fields from, so the two have to be changed together.
 * Without a user, draft falls back to empty values, and body leaves out what was never set.
 */
import { Component, inject } from "@angular/core";
import { email, FormField, required } from "@angular/forms/signals";

import { type Picked, pickedOf } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import { ZepChipsAutocompleteComponent } from "~/components/fields/zep-chips-autocomplete/zep-chips-autocomplete.component";
import { ZepPhonePickerComponent } from "~/components/fields/zep-phone-picker/zep-phone-picker.component";
import { ZepStatusFieldComponent } from "~/components/fields/zep-status-field/zep-status-field.component";
import { notBlank } from "~/components/fields/zep-text-field/not-blank";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { ZepTimeTextComponent } from "~/components/fields/zep-time-text.component";
import { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { ZepDetailPageComponent } from "~/components/frames/zep-detail-page/zep-detail-page.component";
import { ZepTabDirective } from "~/components/frames/zep-tabs/zep-tab.directive";
import { Abilities } from "~/models/abilities";
import { phoneProblem, plainPhone } from "~/models/check-phone-number";
import type { Language, UnitToUser, User } from "~/models/system/records";
import { LanguageService } from "~/providers/entities/language.service";
import { UnitService } from "~/providers/entities/unit.service";
import { UserService } from "~/providers/entities/user.service";
import { RoleComponent } from "./role.component";
import { userName } from "./user-name";

/** One user: the account, the person and the units that both belong to, and the roles that the user has in each of them. */
@Component({
  selector: "user-detail",
  imports: [
    FormField,
    RoleComponent,
    ZepAutoCompleteComponent,
    ZepChipsAutocompleteComponent,
    ZepDetailPageComponent,
    ZepPhonePickerComponent,
    ZepStatusFieldComponent,
    ZepTabDirective,
    ZepTextFieldComponent,
    ZepTimeTextComponent,
  ],
  template: `
    <zep-detail-page [page]="this">
      <zep-text-field label="LCOD_LBL_NAME" icon="account_circle" [formField]="form.Name" />
      <zep-text-field label="LCOD_LBL_SURNAME" icon="account_circle" [formField]="form.SurName" />
      <app-zep-phone-picker [formField]="form.Phone" />
      <zep-text-field label="LCOD_LBL_EMAIL" icon="alternate_email" inputMode="email" [formField]="form.Email" />
      <zep-auto-complete
        label="LCOD_LBL_LANGUAGE"
        displayName="Name"
        [service]="languages"
        [formField]="form.Language"
      />
      <zep-chips-autocomplete
        label="LCOD_LBL_UNIT"
        [displayName]="['Unit', 'ShortName']"
        [service]="units"
        [formField]="form.UnitToUser"
      />
      @if (!isNew) {
        <zep-status-field [formField]="form.StatusId" />
        @if (!isEditing()) {
          <zep-time-text label="LCOD_LBL_CREATE_TIME" [time]="record()?.CreatedTime" />
        }
      }
      @if (record(); as user) {
        <ng-template zepTab="LCOD_LBL_ROLES" zepTabName="roles"><role-component [userId]="user.Id" /></ng-template>
      }
    </zep-detail-page>
  `,
})
export class UserDetailPage extends BaseDetailPageComponent<User> {
  /**
   * The draft depends on these relations. Without LanguageCodeNavigation the language field would
   * start empty for a user who has one, and without UnitToUser no units would show. The nested
   * Unit carries the ShortName that the chips display.
   */
  readonly service = inject(UserService).withRelated("Status,UnitToUser($expand=Unit),LanguageCodeNavigation");
  protected readonly languages = inject(LanguageService);
  protected readonly units = inject(UnitService);
  /**
   * Changing and adding take different abilities, so somebody may hold one without the other. The
   * name comes from the same function that the phone row uses, which keeps the two alike.
   */
  readonly detail = {
    link: "/users",
    title: "LCOD_LBL_USER_DETAIL",
    edit: Abilities.adminUserEdit,
    add: Abilities.userAdd,
    nameOf: userName,
  };
  readonly form = this.createForm({
    // The user is undefined for a new account, hence the fallback of each field. StatusId becomes
    // 0 then, which body reads as not set.
    draft: (user) => ({
      Name: user?.Name ?? "",
      SurName: user?.SurName ?? "",
      Phone: user?.Phone ?? "",
      Email: user?.Email ?? "",
      Language: (user?.LanguageCodeNavigation ?? null) as Picked<Language>,
      UnitToUser: unitsOf(user),
      StatusId: user?.StatusId ?? 0,
    }),
    lists: { UnitToUser: { about: "UnitId" } },
    // Phone and Language have no rule here: check judges the number, and body drops a language
    // that was not picked. The address needs both rules, because email lets an empty value pass.
    rules: (path) => {
      notBlank(path.Name);
      notBlank(path.SurName);
      required(path.Email);
      email(path.Email);
    },
    // None is fine. Half a number would take the place of the stored one.
    check: ({ Phone }) => (plainPhone(Phone) ? phoneProblem(Phone) : undefined),
    // Name, SurName, Email and UnitToUser go on unchanged in the rest. Spreading 0 or undefined
    // adds no property, so a new user with StatusId 0 and no picked language is sent with neither
    // StatusId nor LanguageCode. A picked language is sent as its Code, not as the record.
    body: ({ Language, Phone, StatusId, ...fields }) => {
      const language = pickedOf(Language);
      return {
        ...fields,
        Phone: plainPhone(Phone),
        // A new account begins active by itself.
        ...(StatusId && { StatusId }),
        // Text that was typed but not picked leaves the language as it is.
        ...(language && { LanguageCode: language.Code }),
      };
    },
    add: (user) => this.service.addUser(user),
    // The body holds no Id, so the id is passed beside it.
    update: (user, id) => this.service.updateUser(user, id),
  });
}

/** Those that were just picked know nothing of the user yet. */
function unitsOf(user?: User): readonly Pick<UnitToUser, "Unit" | "UnitId">[] {
  // Covers both a missing user and one that was read without units, so that the chips get a list
  // either way.
  return user?.UnitToUser ?? [];
}
