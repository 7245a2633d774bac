import { Component, inject } from "@angular/core";
import { FormField } from "@angular/forms/signals";
import { MAT_DIALOG_DATA } from "@angular/material/dialog";

import { dialogForm } from "~/components/fields/zep-form-dialog/dialog-form";
import { ZepFormDialogComponent } from "~/components/fields/zep-form-dialog/zep-form-dialog.component";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import type { Language } from "~/models/system/records";
import { Texts } from "~/providers/texts/texts";
import { inSomeLanguage } from "./in-some-language";

export interface TranslationData {
  languages: readonly Language[];
  /** The texts by language. */
  texts: Readonly<Record<string, string>>;
  save: (texts: Readonly<Record<string, string>>) => Promise<unknown>;
}

/** One name in all languages. It closes once that is saved. */
@Component({
  selector: "translation-detail",
  imports: [FormField, ZepFormDialogComponent, ZepTextFieldComponent],
  template: `
    <zep-form-dialog startsAtAction title="LCOD_LBL_TRANSLATION" action="LCOD_LBL_OK" [form]="form">
      @for (language of data.languages; track language.Code) {
        <zep-text-field [label]="language.Name" [formField]="form[language.Code]" />
      }
    </zep-form-dialog>
  `,
})
export class TranslationDetail {
  protected readonly data = inject<TranslationData>(MAT_DIALOG_DATA);
  readonly #texts = inject(Texts);
  protected readonly form = dialogForm({
    draft: Object.fromEntries(this.data.languages.map(({ Code }) => [Code, this.data.texts[Code] ?? ""])),
    rules: (path) => inSomeLanguage(path, this.data.languages, this.#texts),
    send: async (texts) => {
      await this.data.save(texts);
      return true;
    },
  });
}
