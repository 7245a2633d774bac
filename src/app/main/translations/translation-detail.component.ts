/*
 * Edits the texts of one record in a dialog with a field for each language. The stored record
 * becomes a draft keyed by language code, which the form checks and sends. Writing is left to the
 * save function that the opener hands in with the data, so the dialog needs no service of its own.
 */
import { Component, inject } from "@angular/core";
import { FormField } from "@angular/forms/signals";
import { MAT_DIALOG_DATA } from "@angular/material/dialog";

import type { StoredRecord } from "~/components/fields/edited-form";
import { dialogForm } from "~/components/fields/zep-form-dialog/dialog-form";
import { ZepFormDialogComponent } from "~/components/fields/zep-form-dialog/zep-form-dialog.component";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import type { Language } from "~/models/system/records";
import { Texts } from "~/providers/texts/texts";
import { inSomeLanguage } from "./in-some-language";
import { textsOf, type Translated, type TranslationList } from "./translated";

export interface TranslationData {
  languages: readonly Language[];
  /** Where the record has its texts. */
  list: TranslationList;
  stored: StoredRecord<Translated>;
  /** Gets the texts by language, and the record as it is stored by then. */
  save: (texts: Readonly<Record<string, string>>, today: Translated) => Promise<unknown>;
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
  /**
   * Initialisers run from top to bottom, and this one reads the data and the texts, so both have
   * to stay above it.
   */
  protected readonly form = dialogForm({
    draft: this.#textsOf(this.data.stored.record),
    rules: (path) => inSomeLanguage(path, this.data.languages, this.#texts),
    stored: { ...this.data.stored, draft: (record: Translated) => this.#textsOf(record) },
    // It answers true only after the save has resolved. When the save rejects, the rejection
    // passes on from here.
    send: async (texts, today) => {
      await this.data.save(texts, today!);
      return true;
    },
  });

  /**
   * The template looks up a field by each language's code, so every language needs a key, with ""
   * where there is no row. With en, tr and es, and rows for the first two, es becomes "".
   */
  #textsOf(record?: Translated): Record<string, string> {
    const texts = record ? textsOf(record, this.data.list) : {};
    return Object.fromEntries(this.data.languages.map(({ Code }) => [Code, texts[Code] ?? ""]));
  }
}
