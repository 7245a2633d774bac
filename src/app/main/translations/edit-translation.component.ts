/*
 * Shows the key of a translation for reading and its text for editing. The opener passes the row,
 * the access to its stored record and the name of the language. The form edits nothing but Value;
 * on sending, the new text is laid over the whole record, so that its other fields go back
 * unchanged.
 */
import { Component, inject } from "@angular/core";
import { FormField } from "@angular/forms/signals";
import { MAT_DIALOG_DATA } from "@angular/material/dialog";

import type { StoredRecord } from "~/components/fields/edited-form";
import { dialogForm } from "~/components/fields/zep-form-dialog/dialog-form";
import { ZepFormDialogComponent } from "~/components/fields/zep-form-dialog/zep-form-dialog.component";
import { ZepLongTextComponent } from "~/components/fields/zep-long-text/zep-long-text.component";
import { notBlank } from "~/components/fields/zep-text-field/not-blank";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { QueryBuilder } from "~/models/query/query-builder";
import type { Translation } from "~/models/system/records";
import { TranslationService } from "~/providers/entities/translation.service";

export interface EditTranslationData {
  /**
   * The row as the list shows it; it fills the draft when the dialog opens.
   */
  translation: Translation;
  stored: StoredRecord<Translation>;
  /** Names the language. */
  language: string;
}

/** One text of the interface in one language. Its key is shared by all languages, so it can't be changed here. */
@Component({
  selector: "edit-translation",
  imports: [FormField, ZepFormDialogComponent, ZepLongTextComponent, ZepTextFieldComponent],
  template: `
    <zep-form-dialog title="LCOD_LBL_TRANSLATION" action="LCOD_LBL_OK" [form]="form">
      <zep-text-field readonly label="LCOD_LBL_LABEL" icon="label" [value]="data.translation.Code" />
      <zep-long-text [label]="data.language" [formField]="form.Value" />
    </zep-form-dialog>
  `,
})
export class EditTranslationComponent {
  protected readonly data = inject<EditTranslationData>(MAT_DIALOG_DATA);
  readonly #service = inject(TranslationService).setQueryBuilder(new QueryBuilder());
  protected readonly form = dialogForm({
    draft: valueOf(this.data.translation),
    // An existing text can be changed here but not emptied.
    rules: (path) => notBlank(path.Value),
    stored: { ...this.data.stored, draft: valueOf },
    // With today as { Id: 7, Code: "A", LanguageCode: "en", Value: "Old" } and "New" typed, the
    // row sent is { Id: 7, Code: "A", LanguageCode: "en", Value: "New" }.
    send: async ({ Value }, today) => {
      // Which row changes stands in it: the address is the same for all.
      await this.#service.updateTranslate([{ ...today, Value }], 1);
      return true;
    },
  });
}

/**
 * Reduces a record to the part that the form edits, for the first draft as well as for the stored
 * record. It may stand below the class, because it is only called once a dialog is created.
 */
const valueOf = ({ Value }: Translation) => ({ Value });
