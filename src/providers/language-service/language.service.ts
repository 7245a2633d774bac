/*
 * Reads languages from SystemService through inherited methods, either as a whole response or as
 * the result of a search by name.
 */
import { inject, Service } from "@angular/core";

import type { Response } from "~/models/response";
import { searchQuery } from "~/models/search-query";
import type { Language } from "~/models/system/records";
import { AbstractService } from "~/providers/abstract-service";
import { SystemService } from "~/providers/rest/system.service";

/** The languages that the system offers. */
@Service()
export class LanguageService extends AbstractService<Language> {
  constructor() {
    super(inject(SystemService), "Languages");
  }

  /**
   * Goes through `read` with a path of its own, so callers get the Response around the records.
   */
  getLanguages(): Promise<Response<Language>> {
    return this.read("Languages?$select=*");
  }

  readonly search = (filterText?: string) => this.find(searchQuery(this.where.contains("Name", filterText)));
  /**
   * Holds the same function as `search`, so it has to stand below it: fields are set from top to
   * bottom.
   */
  readonly autoSearch = this.search;
}
