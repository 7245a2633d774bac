/*
 * Gives its template the record and the state of the profile page that is handed in, so that
 * nothing is read here a second time. The date of consent is derived from that page's resource and
 * follows it. The two dialogs are imported at the moment they are opened.
 */
import { Component, computed, inject, input } from "@angular/core";
import { FormField } from "@angular/forms/signals";
import { MatButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";

import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import { readableNumber } from "~/components/fields/zep-phone-picker/phone-number";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { FormPartComponent } from "~/components/frames/zep-record-form/form-part.component";
import { FailureComponent } from "~/components/notices/failure.component";
import { WaitingBarsComponent } from "~/components/notices/waiting-bars.component";
import { webLink } from "~/models/web-link";
import { LanguageService } from "~/providers/entities/language.service";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { readValue } from "~/providers/rest/read-value";
import { Dates } from "~/providers/texts/dates";
import { Texts } from "~/providers/texts/texts";
import { ContactFormComponent } from "./contact-form.component";
import type { ProfilePage } from "./profile.page";

/** What the system knows of the user, and how to reach the company. */
@Component({
  selector: "about-page",
  imports: [
    ContactFormComponent,
    FailureComponent,
    FormField,
    FormPartComponent,
    MatButton,
    MatIcon,
    WaitingBarsComponent,
    ZepAutoCompleteComponent,
    ZepTextFieldComponent,
  ],
  templateUrl: "./about.page.html",
  styleUrl: "./about.page.scss",
})
export class AboutPage {
  /**
   * Required, so it may not be read before the first binding: Angular throws then. The computed
   * below reads it only when its own value is asked for.
   */
  readonly page = input.required<ProfilePage>();

  protected readonly texts = inject(Texts);
  protected readonly languages = inject(LanguageService);
  readonly #dates = inject(Dates);
  readonly #dialogs = inject(LazyDialogs);

  protected readonly phoneText = readableNumber;
  protected readonly webLink = webLink;
  /**
   * The text is empty where no consent is at hand or it has no date, so a missing time doesn't
   * reach the formatter.
   */
  protected readonly confirmDate = computed(() => {
    const time = readValue(this.page().consent)?.data?.ConfirmDate;
    return time ? this.#dates.text(time, "longDate") : "";
  });

  /**
   * The import stands inside the callback, which keeps the dialog's code out of what this page
   * loads at first.
   */
  async openKVKKText(): Promise<void> {
    await this.#dialogs.open(
      async () =>
        (await import("~/components/sign-in/zep-kvkk-permission-dialog.component")).ZepKvkkPermissionDialogComponent,
      { data: "view" },
    );
  }

  /**
   * The dialog learns whose settings it deals with from its data alone, so the caller has to pass
   * the right id.
   */
  async openDialog(userId: number): Promise<void> {
    await this.#dialogs.open(
      async () =>
        (await import("~/components/notifications/user-notification-config/user-notification-config.component"))
          .UserNotificaitonConfigComponent,
      { width: "700px", data: { userId } },
    );
  }
}
