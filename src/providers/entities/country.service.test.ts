/*
 * Follows the path a user takes from typed text to a country and on to its cities, using both
 * services against the sandbox.
 */
import { TestBed } from "@angular/core/testing";

import { TestSandbox } from "~/testing/sandbox";
import { CityService } from "./city.service";
import { CountryService } from "./country.service";

describe("CountryService and CityService", () => {
  new TestSandbox();

  it("lead from a country to its cities", async () => {
    const countries = TestBed.inject(CountryService);
    // The rest pattern catches any further match, so the next check proves that exactly one
    // country was found.
    const [germany, ...others] = await countries.countrySearch("GERM");
    expect(others).toEqual([]);
    expect((await countries.getCountries()).dataList).toContainEqual(germany);

    const cities = await TestBed.inject(CityService).getCitiesByCountryId(germany.Id);
    expect(cities.dataList).toContainEqual(expect.objectContaining({ Name: "Berlin" }));
    // Collects the cities of other countries and expects none, so a failure shows the strays
    // themselves.
    expect(cities.dataList.filter(({ CountryId }) => CountryId !== germany.Id)).toEqual([]);
  });
});
