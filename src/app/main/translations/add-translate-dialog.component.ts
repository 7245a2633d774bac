/*
 * Asks for a key and its text in each language that the opener passes as dialog data. The draft
 * holds one text per language code, and the template builds one field for each from the same list.
 * On sending, the filled texts become one record per language, all with the same key.
 */
import { Component, inject } from "@angular/core";
import { FormField } from "@angular/forms/signals";
import { MAT_DIALOG_DATA } from "@angular/material/dialog";

import { dialogForm } from "~/components/fields/zep-form-dialog/dialog-form";
import { ZepFormDialogComponent } from "~/components/fields/zep-form-dialog/zep-form-dialog.component";
import { notBlank } from "~/components/fields/zep-text-field/not-blank";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import type { Language } from "~/models/system/records";
import { TranslationService } from "~/providers/entities/translation.service";
import { Texts } from "~/providers/texts/texts";
import { inSomeLanguage } from "./in-some-language";

/** Adds a text to the interface, in one language or several. */
@Component({
  selector: "add-translate-dialog",
  imports: [FormField, ZepFormDialogComponent, ZepTextFieldComponent],
  template: `
    <zep-form-dialog title="LCOD_LBL_TRANSLATION" action="LCOD_LBL_ADD" [form]="form">
      <zep-text-field label="LCOD_LBL_NAME" [formField]="form.label" />
      @for (language of languages; track language.Code) {
        <zep-text-field icon="domain" [label]="language.Name" [formField]="form.translations[language.Code]" />
      }
    </zep-form-dialog>
  `,
})
export class AddTranslateDialogComponent {
  /**
   * Must stand above the form, whose draft and rules read it while the class is constructed. It
   * must hold at least one language, since inSomeLanguage reads the code of the first.
   */
  protected readonly languages = inject<readonly Language[]>(MAT_DIALOG_DATA);
  readonly #service = inject(TranslationService);
  readonly #texts = inject(Texts);
  /**
   * For the codes "tr" and "en" the draft's translations start as { tr: "", en: "" }.
   */
  protected readonly form = dialogForm({
    draft: { label: "LCOD_LBL_", translations: Object.fromEntries(this.languages.map(({ Code }) => [Code, ""])) },
    rules: (path) => {
      notBlank(path.label);
      inSomeLanguage(path.translations, this.languages, this.#texts);
    },
    send: async ({ label: Code, translations }) => {
      // Languages left blank get no record: { tr: "Evet", en: " " } sends the Turkish text alone.
      // Trimming only decides what counts as filled; the text itself goes out as it was typed.
      const texts = Object.entries(translations).filter(([, text]) => text.trim());
      await this.#service.addTranslate(texts.map(([LanguageCode, Value]) => ({ Code, LanguageCode, Value })));
      return true;
    },
  });
}
