import { inject, Service } from "@angular/core";

import { searchQuery } from "~/models/query/search-query";
import type { Response } from "~/models/response";
import type { Language } from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

/** The languages that the system offers. */
@Service()
export class LanguageService extends AbstractService<Language> {
  constructor() {
    super(inject(SystemService), "Languages");
  }

  getLanguages(): Promise<Response<Language>> {
    return this.read("Languages?$select=*");
  }

  readonly search = (filterText?: string) => this.find(searchQuery(this.where.contains("Name", filterText)));
  readonly autoSearch = this.search;
}
