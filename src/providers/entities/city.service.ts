/*
 * Reads the cities of one country from the system back end, through a path keyed with the
 * country's id instead of a filter.
 */
import { inject, Service } from "@angular/core";

import type { Response } from "~/models/response";
import type { City } from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

@Service()
export class CityService extends AbstractService<City> {
  constructor() {
    super(inject(SystemService), "Cities");
  }

  getCitiesByCountryId(countryId: number): Promise<Response<City>> {
    return this.read(`Cities/ByCountry(key=${countryId})?$select=*`);
  }
}
