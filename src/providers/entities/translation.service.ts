import { inject, Service } from "@angular/core";

import { literal } from "~/models/query/literal";
import { searchQuery } from "~/models/query/search-query";
import type { Translation } from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

/** The texts of the interface, one row for each key and language. */
@Service()
export class TranslationService extends AbstractService<Translation> {
  constructor() {
    super(inject(SystemService), "Translations");
  }

  /** All texts of a language. */
  getTranslate(code: string): Promise<Pick<Translation, "Code" | "Value">[]> {
    return this.readRows(`Translations(${literal(code)})?$select=Code,Value&$orderby=Code`);
  }

  addTranslate(translations: readonly Partial<Translation>[]): Promise<Translation> {
    return this.write(() => this.restService.post("add-translations", translations), {
      success: "LCOD_LBL_TRANSLATION_ADD_SUCCESS",
      error: "LCOD_LBL_ERROR_ADDING_TRANSLATION",
      plain: true,
    });
  }

  async updateTranslate(translates: readonly Partial<Translation>[], id: number): Promise<Translation> {
    const endPoint = `Translations/${id}${this.singleQuery()}`;
    return this.write(() => this.restService.patch(endPoint, translates), {
      success: "LCOD_LBL_TRANSLATION_UPDATE_SUCCESS",
      error: "LCOD_LBL_ERROR_UPDATING_TRANSLATION",
      plain: true,
    });
  }

  readonly search = (filterText?: string) => this.find(searchQuery(named(filterText), { top: 10 }));
  readonly autoSearch = (filterText?: string) => this.find(searchQuery(named(filterText)));
}

/** The rows have no name, and a strict back end refuses the question. No screen asks it. */
const named = (text = "") => `contains(tolower(Name), tolower(${literal(text)}))`;
