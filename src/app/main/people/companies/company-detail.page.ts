/*
 * Shows, edits and adds one company whose data comes from two back ends. Loading joins the company
 * with its consent record; the form turns that into a draft, and body turns the draft back into a
 * company. Before saving, add and update take the consent text and the mail addresses out again,
 * as the service wants them as separate arguments. ContactMail is undefined when it could not be
 * read and empty when there is none, and this difference must last from load to update.
 */
import { Component, inject } from "@angular/core";
import { email, FormField, required } from "@angular/forms/signals";

import { picked, type Picked, pickedOf } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import { inCity } from "~/components/fields/zep-city-country/in-city";
import { ZepCityCountryComponent } from "~/components/fields/zep-city-country/zep-city-country.component";
import { storedPhone } from "~/components/fields/zep-phone-picker/stored-phone";
import { ZepPhonePickerComponent } from "~/components/fields/zep-phone-picker/zep-phone-picker.component";
import { ZepStatusFieldComponent } from "~/components/fields/zep-status-field/zep-status-field.component";
import { notBlank } from "~/components/fields/zep-text-field/not-blank";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { ZepTimeTextComponent } from "~/components/fields/zep-time-text.component";
import { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { FormPartComponent } from "~/components/frames/zep-record-form/form-part.component";
import { ZepRecordPageComponent } from "~/components/frames/zep-record-page.component";
import { Abilities } from "~/models/abilities";
import { phoneProblem, plainPhone } from "~/models/check-phone-number";
import { Company } from "~/models/system";
import type { Language } from "~/models/system/records";
import { CompanyService } from "~/providers/entities/company.service";
import { KvkkCompanyService } from "~/providers/entities/kvkk-company.service";
import { LanguageService } from "~/providers/entities/language.service";
import { ConsentTextComponent } from "./consent-text.component";
import { LogoPreviewComponent } from "./logo-preview.component";

/** With what another back end keeps: the text about personal data, and where messages of the users go. */
type CompanyWithConsent = Company & { KvkkText?: string; ContactMail?: string; ManagerMail?: string };

/** The texts of a company, each a field that must be filled. */
const textNames = [
  "Name",
  "NameFull",
  "Email",
  "Address",
  "Info",
  "WebSite",
  "MailTemplateIosAdress",
  "MailTemplateGooglePlayAdress",
  "MailTemplateWebAdress",
  "LogoPath",
  "ErpId",
  "MailTemplateLogo",
] as const;
/**
 * Derived from the array, so a name added there also becomes part of the draft's type and of the
 * blank check.
 */
type TextName = (typeof textNames)[number];

/** One company on the platform. */
@Component({
  selector: "company-detail",
  imports: [
    ConsentTextComponent,
    FormField,
    FormPartComponent,
    LogoPreviewComponent,
    ZepAutoCompleteComponent,
    ZepCityCountryComponent,
    ZepPhonePickerComponent,
    ZepRecordPageComponent,
    ZepStatusFieldComponent,
    ZepTextFieldComponent,
    ZepTimeTextComponent,
  ],
  templateUrl: "./company-detail.page.html",
  styleUrl: "./company-detail.page.scss",
})
export class CompanyDetailPage extends BaseDetailPageComponent<CompanyWithConsent> {
  /**
   * The relations named here fill the city, its country and the language that the draft starts
   * from.
   */
  readonly service = inject(CompanyService).withRelated("City($expand=Country), Status, LanguageCodeNavigation");
  readonly #consents = inject(KvkkCompanyService);
  protected readonly languages = inject(LanguageService);
  readonly detail = {
    link: "/companies",
    title: "LCOD_LBL_COMPANY_DETAIL",
    edit: Abilities.companyEdit,
    add: Abilities.companyAdd,
    nameOf: ({ Name }: Company) => Name,
  };
  readonly form = this.createForm({
    // Makes the starting values for a new company as well, where company is undefined. Any stored
    // status but 1 becomes 2, so a StatusId of 3 gives 2, and a new company starts with 1.
    // ManagerMail starts blank even for a stored company.
    draft: (company) => ({
      ...(Object.fromEntries(textNames.map((name) => [name, company?.[name] ?? ""])) as Record<TextName, string>),
      Phone: company?.Phone ?? "",
      StatusId: company && company.StatusId !== 1 ? 2 : 1,
      place: { City: company?.City ?? null },
      Language: (company?.LanguageCodeNavigation ?? null) as Picked<Language>,
      KvkkText: company?.KvkkText ?? "",
      ContactMail: company?.ContactMail ?? "",
      ManagerMail: "",
    }),
    // ContactMail and ManagerMail are checked only for their form and may stay empty, while Email
    // must be filled too.
    rules: (path) => {
      for (const name of textNames) notBlank(path[name]);
      notBlank(path.KvkkText);
      for (const mail of [path.Email, path.ContactMail, path.ManagerMail]) email(mail);
      storedPhone(path.Phone);
      inCity(path.place);
      required(path.Language);
      // Typed text that matches no picked entry must not pass as a language, because body reads
      // the language's Code.
      picked(path.Language);
    },
    // Judges the number itself: "2125" passes as a filled field but is reported here.
    check: ({ Phone }) => phoneProblem(Phone),
    // Place and Language are taken out so that they don't end up in the company under their form
    // names. The edited fields follow the stored ones in the spread and so replace them. With
    // ContactMail left empty, a stored address becomes an empty string, but one that was never
    // read stays undefined.
    body: ({ place, Language, Phone, ContactMail, ...fields }, company: CompanyWithConsent = new Company()) => {
      // The rules demand a picked language, and likewise a city, before a body is made; the
      // exclamation marks here and at City rely on that.
      const language = pickedOf(Language)!;
      return {
        ...company,
        ...fields,
        Phone: plainPhone(Phone),
        // An address that nobody could read stays as it is stored.
        ContactMail: ContactMail || (company.ContactMail === undefined ? undefined : ""),
        City: place.City,
        CityId: place.City!.Id,
        LanguageCodeNavigation: language,
        LanguageCode: language.Code,
      };
    },
    add: async (draft) => {
      // These three leave the company because addCompany takes them on their own, with the
      // manager's address before the contact address. ManagerMail isn't returned, so the page's
      // record doesn't keep it.
      const { KvkkText = "", ContactMail = "", ManagerMail = "", ...company } = draft as CompanyWithConsent;
      const { Id } = await this.service.addCompany(company, KvkkText, ManagerMail, ContactMail);
      return { ...company, Id, KvkkText, ContactMail };
    },
    update: async (draft, id) => {
      // ContactMail has no default here, unlike in add: undefined has to reach updateCompany as it
      // is, or an unread address would look like one that was cleared. ManagerMail is picked out
      // only to keep it from the company.
      const { KvkkText = "", ContactMail, ManagerMail: _onlyNew, ...company } = draft as CompanyWithConsent;
      // The reply is that of the back end that knows neither text nor address.
      return { ...(await this.service.updateCompany(company, id, KvkkText, ContactMail)), KvkkText, ContactMail };
    },
  });

  /** Without its text the company isn't shown: that would be gone with the next save. */
  protected override async load(id?: number): Promise<CompanyWithConsent | undefined> {
    if (id === undefined) return undefined;
    // Both are asked for at once, and if either request fails the whole load fails.
    const [company, consent] = await Promise.all([super.load(id), this.#consents.getKvkkCompanyById(id)]);
    // A company may have no consent record at all; the empty object then gives an empty text and
    // no account.
    const { KvkkText = "", Company: account } = (consent as typeof consent | undefined) ?? {};
    // An account without an address gives an empty string, a missing account gives undefined. Body
    // and update treat the two differently.
    return company && { ...company, KvkkText, ContactMail: account ? (account.ContactMailAddress ?? "") : undefined };
  }
}
