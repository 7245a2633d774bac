/*
 * Reads countries from the "Countries" set through the system back end, as a whole response or as
 * bare rows found by name.
 */
import { inject, Service } from "@angular/core";

import type { Response } from "~/models/response";
import { searchQuery } from "~/models/search-query";
import type { Country } from "~/models/system/records";
import { AbstractService } from "~/providers/abstract-service";
import { SystemService } from "~/providers/rest/system.service";

@Service()
export class CountryService extends AbstractService<Country> {
  constructor() {
    super(inject(SystemService), "Countries");
  }

  getCountries(): Promise<Response<Country>> {
    return this.read("Countries");
  }

  /**
   * Bound to the service as a field, so it can be handed over without it.
   */
  readonly countrySearch = (text?: string): Promise<Country[]> =>
    this.find(searchQuery(` (${this.where.contains("Name", text)})`));
}
