/*
 * Shows the records of whichever kind it is given, with columns made from the languages. Reading a
 * page of rows also waits for the languages, then gives each row an object of texts by language
 * code, from which the columns take their cells. Service and list definition follow the inputs, so
 * another kind or a later arrival of the languages changes them. The editor saves through the kind
 * that was current when it opened.
 */
import { Component, computed, inject, input } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import type { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import type { Language } from "~/models/system/records";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import type { TranslationKind } from "./kinds";
import { textsOf, type Translated, withTexts } from "./translated";
import { TranslatedRowComponent } from "./translated-row.component";
import type { TranslationData } from "./translation-detail.component";

/** The names of one kind of records, a column for each language. */
@Component({
  selector: "translated-records",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
})
export class TranslatedRecordsComponent extends BaseListPageComponent<Translated> {
  readonly kind = input.required<TranslationKind>();
  /** None until they are read, which whoever reads rows asks for. */
  readonly languages = input.required<readonly Language[]>();
  /**
   * The input's value is itself a function, hence the two pairs of parentheses where it is called.
   */
  readonly readLanguages = input.required<() => Promise<readonly Language[]>>();
  readonly #dialogs = inject(LazyDialogs);
  /**
   * Computed anew when the kind or the languages change. For RoleTranslation and the code "en" it
   * expands "RoleTranslation($orderby = LanguageCode asc)" and has a column "translation.en".
   */
  readonly #list = computed<ListDefinition<Translated>>(() => {
    const { list } = this.kind();
    return {
      expand: `${list}($orderby = LanguageCode asc)`,
      order: "Id",
      dataColumns: this.languages().map(({ Code, Name }) => ({
        name: `translation.${Code}`,
        label: Name,
        fxShow: "xs",
        sortDisabled: true,
      })),
      phoneRow: TranslatedRowComponent,
      notExpandable: true,
      // No heading stands alone before the languages have theirs.
      actionColumns: this.languages().length
        ? [{ icon: "edit", tooltip: "LCOD_LBL_EDIT", onClick: (record) => this.openEditor(record) }]
        : [],
      langSearch: [list],
    };
  });

  /**
   * A getter, because a required input can't be read yet while the class is constructed.
   */
  get service() {
    return this.kind().service;
  }

  get list() {
    return this.#list();
  }

  protected override async read(query: QueryBuilder): Promise<Response<Translated>> {
    const { list } = this.kind();
    // Both requests run side by side, and if one fails the whole reading fails. The languages come
    // from this call, as the input may still be empty when the rows arrive.
    const [page, languages] = await Promise.all([super.read(query), this.readLanguages()()]);
    const translationOf = (record: Translated) => {
      const texts = textsOf(record, list);
      // Each language gets a key, even without a text: with "tr" and "en" and only a Turkish
      // "Kapı" this gives { tr: "Kapı", en: "" }, which the phone row can list as "EN: -".
      return Object.fromEntries(languages.map(({ Code }) => [Code, texts[Code] ?? ""]));
    };
    return { ...page, dataList: page.dataList.map((row) => ({ ...row, translation: translationOf(row) })) };
  }

  /** The row was read from this kind's service, so it is saved there, too. */
  async openEditor(record: Translated): Promise<void> {
    // Taken out once, so that a dialog still open after the kind has changed saves to the right
    // service.
    const { list, update, service } = this.kind();
    const data: TranslationData = {
      languages: this.languages(),
      list,
      stored: this.toChange(record, `${service.getEndPoint()}/${record.Id}`, () =>
        service.withRelated(list).getEntity(record.Id),
      ),
      // The edited texts go into the record that the dialog passes as today, not into the row from
      // the list.
      save: (texts, today) => update(withTexts(today, list, texts), record.Id),
    };
    const load = async () => (await import("./translation-detail.component")).TranslationDetail;
    if (await this.#dialogs.open(load, { width: "500px", data })) this.getEntities();
  }
}
