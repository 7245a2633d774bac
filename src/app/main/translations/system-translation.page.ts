/*
 * Lists the texts of the interface, one row per key and language, and opens the dialogs that
 * change or add them. The list frame receives the page itself and works from its service and list
 * definition. The languages are read apart from the rows and serve three ends: the names in the
 * column, the label in the edit dialog and the fields of the add dialog. After an edit the rows
 * are read again, after an addition the application restarts.
 */
import { Component, inject, resource } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { Abilities } from "~/models/abilities";
import type { Translation } from "~/models/system/records";
import { LanguageService } from "~/providers/entities/language.service";
import { TranslationService } from "~/providers/entities/translation.service";
import { wideDialogWidth } from "~/providers/platform/dialog-width";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { Restart } from "~/providers/platform/restart";
import { readValue } from "~/providers/rest/read-value";
import type { EditTranslationData } from "./edit-translation.component";

/** The texts of the interface. What is changed here shows with the next start of the application. */
@Component({
  selector: "system-translation",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
})
export class SystemTranslationPage extends BaseListPageComponent<Translation> {
  readonly service = inject(TranslationService);
  readonly #languageService = inject(LanguageService);
  readonly #dialogs = inject(LazyDialogs);
  readonly #restart = inject(Restart);
  /**
   * The loader depends on no signal, so the languages are read once for the page. Users of this
   * value must cope with its not being there yet.
   */
  readonly #languages = resource({ loader: async () => (await this.#languageService.getLanguages()).dataList });
  readonly list: ListDefinition<Translation> = {
    dataColumns: [
      { name: "Code", label: "LCOD_LBL_LABEL", fxShow: "xs" },
      {
        name: "LanguageCode",
        label: "LCOD_LBL_LANGUAGE",
        fxShow: "xs",
        value: ({ LanguageCode }) => this.#nameOf(LanguageCode),
      },
      { name: "Value", label: "LCOD_LBL_VALUE", fxShow: "xs" },
    ],
    layouts: [{ from: 0, columns: ["34%", 88, "*", 72], rowHeight: 28 }],
    actionColumns: [
      {
        icon: "edit",
        tooltip: "LCOD_LBL_EDIT",
        onClick: (text) => this.editTranslation(text),
      },
    ],
    notExpandable: true,
    filterString: ["Code", "Value"],
    add: { ability: Abilities.dorvinAdmin, onClick: () => void this.addTranslation() },
  };

  async editTranslation(translation: Translation): Promise<void> {
    const { Id } = translation;
    // Hands over the row, its address and a way to read the record again, which the dialog passes
    // on to its form.
    const stored = this.toChange(translation, `Translations/${Id}`, () => this.service.withRelated().getEntity(Id));
    const data: EditTranslationData = { stored, translation, language: this.#nameOf(translation.LanguageCode) };
    const load = async () => (await import("./edit-translation.component")).EditTranslationComponent;
    // The cursor goes to the text, not to the read-only key above it. A dialog that is closed
    // without a result leaves the list as it is.
    if (await this.#dialogs.open(load, { width: "1000px", autoFocus: "textarea", data })) this.getEntities();
  }

  /** The new text may be one that shows already. */
  async addTranslation(): Promise<void> {
    // A copy, because the loader below may add to it and the resource's own array must not change.
    const data = [...(readValue(this.#languages) ?? [])];
    // Runs before the dialog is created, and fills the very array that is passed as data.
    // Replacing the array instead would leave the dialog with the empty one.
    const load = async () => {
      // Without them there would be no field for a text.
      if (!data.length) data.push(...(await this.#languageService.getLanguages()).dataList);
      return (await import("./add-translate-dialog.component")).AddTranslateDialogComponent;
    };
    if (await this.#dialogs.open(load, { ...wideDialogWidth(60), data })) this.#restart.here();
  }

  #nameOf(code: string): string {
    const languages = readValue(this.#languages) ?? [];
    // With { Code: "tr", Name: "Türkçe" } as the only language, "tr" gives "Türkçe" and "de" gives
    // an empty text, as does any code before the languages are read.
    return languages.find(({ Code }) => Code === code)?.Name ?? "";
  }
}
