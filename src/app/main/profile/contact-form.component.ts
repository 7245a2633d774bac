import { Component, inject, input, signal } from "@angular/core";
import { form, FormField, FormRoot, readonly, type SchemaPath } from "@angular/forms/signals";
import { MatIcon } from "@angular/material/icon";

import { isEdited } from "~/components/fields/form-widget/is-edited";
import { SubmitButtonComponent } from "~/components/fields/submit-button.component";
import { ZepLongTextComponent } from "~/components/fields/zep-long-text/zep-long-text.component";
import { notBlank } from "~/components/fields/zep-text-field/not-blank";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { FormPartComponent } from "~/components/frames/zep-record-form/form-part.component";
import { UserService } from "~/providers/entities/user.service";
import { patiently, written } from "~/providers/rest/written";
import { OpenForms } from "~/providers/session/open-forms";
import { Texts } from "~/providers/texts/texts";

const empty = { Title: "", Body: "" };

/** A message to the company. It stays until it is sent, whatever happens around it. */
@Component({
  selector: "contact-form",
  imports: [
    FormField,
    FormPartComponent,
    FormRoot,
    MatIcon,
    SubmitButtonComponent,
    ZepLongTextComponent,
    ZepTextFieldComponent,
  ],
  template: `
    <form [formRoot]="form">
      <zep-form-part label="LCOD_LBL_CONTACT_FORM">
        <zep-text-field class="line" label="LCOD_LBL_SUBJECT_HEADING" [formField]="form.Title" />
        <zep-long-text class="line" label="LCOD_LBL_SUBJECT_DETAIL" [rows]="4" [formField]="form.Body" />
        <zep-submit-button class="send" look="outlined" [form]="form">
          <mat-icon svgIcon="send" />{{ texts.get("LCOD_LBL_SEND") }}
        </zep-submit-button>
      </zep-form-part>
    </form>
  `,
  styles: `
    .line {
      grid-column: 1 / -1;
    }

    .send {
      justify-self: start;
    }

    mat-icon {
      width: 18px;
      height: 18px;
      margin-right: 8px;
      vertical-align: middle;
    }
  `,
})
export class ContactFormComponent {
  /** Where the message goes. */
  readonly address = input.required<string>();

  protected readonly texts = inject(Texts);
  readonly #users = inject(UserService);
  readonly #mail = signal(empty);
  protected readonly form = form(
    this.#mail,
    (path) => {
      readonly(path as SchemaPath<typeof empty>, ({ state }) => state.submitting());
      notBlank(path.Title);
      notBlank(path.Body);
    },
    { name: "contact", submission: { action: () => this.sendMail() } },
  );

  constructor() {
    inject(OpenForms).add(() => isEdited(this.form()));
  }

  async sendMail(): Promise<void> {
    const entries = this.#mail();
    const sent = written(this.#users.sendContactMail({ ...entries, EMail: this.address() }), () => {
      // Who has waited too long may be writing another one.
      if (this.#mail() !== entries) return;
      this.#mail.set(empty);
      this.form().reset();
    });
    await patiently(sent);
  }
}
