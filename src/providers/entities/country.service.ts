/*
 * Reads the countries from the system back end, all of them or those whose name contains the typed
 * text.
 */
import { inject, Service } from "@angular/core";

import { searchQuery } from "~/models/query/search-query";
import type { Response } from "~/models/response";
import type { Country } from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

@Service()
export class CountryService extends AbstractService<Country> {
  constructor() {
    super(inject(SystemService), "Countries");
  }

  getCountries(): Promise<Response<Country>> {
    return this.read("Countries");
  }

  /**
   * Names no `top`, so the number of rows is left to `searchQuery`. As an arrow property it can be
   * passed on without binding.
   */
  readonly countrySearch = (text?: string): Promise<Country[]> =>
    this.find(searchQuery(` (${this.where.contains("Name", text)})`));
}
