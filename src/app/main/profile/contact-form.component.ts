/*
 * Holds a subject and a text until they have gone to the address it is given. The fields, their
 * rules and the state of sending live in one EditedForm, which OpenForms gets to know on
 * construction. Submitting the form runs sendMail, which empties the fields in the callback of the
 * write.
 */
import { Component, inject, input, signal } from "@angular/core";
import { FormField, FormRoot } from "@angular/forms/signals";
import { MatIcon } from "@angular/material/icon";

import { EditedForm } from "~/components/fields/edited-form";
import { SubmitButtonComponent } from "~/components/fields/submit-button.component";
import { ZepLongTextComponent } from "~/components/fields/zep-long-text/zep-long-text.component";
import { notBlank } from "~/components/fields/zep-text-field/not-blank";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { FormPartComponent } from "~/components/frames/zep-record-form/form-part.component";
import { UserService } from "~/providers/entities/user.service";
import { patiently, written } from "~/providers/rest/written";
import { OpenForms } from "~/providers/session/open-forms";
import { Texts } from "~/providers/texts/texts";

/**
 * Serves both as the first value and as the value after sending, so it must not be changed in
 * place: the next clearing would bring the change back.
 */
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
  /**
   * The action looks sendMail up only when the form is submitted, so this field can be set before
   * the address has a value.
   */
  readonly #edited = new EditedForm(
    signal(empty),
    {},
    {
      rules: (path) => {
        notBlank(path.Title);
        notBlank(path.Body);
      },
      options: { name: "contact", submission: { action: () => this.sendMail() } },
    },
  );
  protected readonly form = this.#edited.tree;

  constructor() {
    inject(OpenForms).add(this.#edited);
  }

  async sendMail(): Promise<void> {
    const { fields, sending } = this.#edited;
    // Kept by reference. Typing puts a new object into the signal, so a later comparison of the
    // two references tells whether anything was typed since.
    const entries = fields();
    const send = () =>
      written(this.#users.sendContactMail({ ...entries, EMail: this.address() }), () => {
        // Who has waited too long may be writing another one.
        if (fields() !== entries) return;
        // This changes the values alone. The reset after it clears what the form knows of touching
        // and editing, so the empty fields count as new.
        fields.set(empty);
        this.form().reset();
      });
    await sending.atOnce(() => patiently(send()));
  }
}
