/*
 * Checks what the picker for country and city writes into a form's record when places are picked,
 * emptied or merely typed. The expected places are looked up in the tables of the sandbox, which
 * also stands behind the services, so no ids are written down here. Only the last test replaces a
 * reply, to have it come too late.
 */
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { Component, signal } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { form, FormField, required } from "@angular/forms/signals";
import { MatIconTestingModule } from "@angular/material/icon/testing";

import { Response } from "~/models/response";
import type { City } from "~/models/system/records";
import { CityService } from "~/providers/entities/city.service";
import { TestSandbox } from "~/testing/sandbox";
import { type InCity, ZepCityCountryComponent } from "./zep-city-country.component";
import { ZepCityCountryHarness } from "./zep-city-country.harness";

@Component({
  imports: [FormField, ZepCityCountryComponent],
  template: `<zep-city-country [formField]="form" />`,
})
class Page {
  /**
   * The name is there to show that picking replaces the city alone and spreads the rest of the
   * record. The country without an id counts as none picked.
   */
  readonly model = signal<InCity & { Name: string }>({ Name: "Depot", City: { Country: {} } });
  readonly isRequired = signal(true);
  /**
   * Whether the picker is required decides if a picked country brings its first city along, so
   * tests can switch it.
   */
  readonly form = form(this.model, (path) => required(path, { when: () => this.isRequired() }));
}

describe("the picker for country and city", () => {
  const back = new TestSandbox({ vehicles: 1 });

  async function open(City?: InCity["City"]) {
    TestBed.configureTestingModule({ imports: [MatIconTestingModule] });
    const fixture = TestBed.createComponent(Page);
    const page = fixture.componentInstance;
    // Put into the model before the harness is asked for, so the picker starts with this city and
    // nothing counts as picked by hand.
    if (City) page.model.update((model) => ({ ...model, City }));
    const picker = await TestbedHarnessEnvironment.loader(fixture).getHarness(ZepCityCountryHarness);
    return { page, picker, country: await picker.getCountryField() };
  }

  /** A country of the sample data, with its cities. */
  function placesOf(name: string) {
    const country = back.table("Country").where("Name", name)[0];
    return { country, cities: back.table("City").where("CountryId", country["Id"]) };
  }

  it("begins with the first city of a picked country and keeps the rest of the record", async () => {
    const { page, picker, country } = await open();
    // Without a country there is nothing to list cities of.
    expect(await (await picker.getCityField()).isDisabled()).toBe(true);
    await country.pick("Germany", "ger");
    const { country: germany, cities } = placesOf("Germany");
    expect(page.model()).toEqual({ Name: "Depot", City: { ...cities[0], Country: germany } });
    await (await picker.getCityField()).pick("Berlin", "b");
    expect(await picker.getPlace()).toEqual(["Germany", "Berlin"]);
  });

  it("leaves the city open where none is required, and finds İzmir as izmir", async () => {
    const { page, picker, country } = await open();
    page.isRequired.set(false);
    await country.pick("LCOD_LBL_TURKIYE");
    // Where nothing is required the picker doesn't choose a city, and the record holds the country
    // alone, which a filter takes as all of its cities.
    expect(page.model().City).toEqual({ Country: placesOf("LCOD_LBL_TURKIYE").country });
    await (await picker.getCityField()).pick("İzmir", "izm");
    expect(page.model().City!.Name).toBe("İzmir");
  });

  it("keeps the city that a record has, and its country when the city is emptied", async () => {
    const { country: Country, cities } = placesOf("Germany");
    // The second city and not the first, as the first would also show up if the picker wrongly
    // chose one by itself at the start.
    const held = { ...cities[1], Country };
    const { page, picker } = await open(held);
    const city = await picker.getCityField();
    expect([await city.getValue(), page.model().City]).toEqual([cities[1]["Name"], held]);
    await city.type("");
    // Emptying the inner box clears just the city's own values; the country stays picked.
    expect(page.model().City).toEqual({ Country });
  });

  it("keeps a country that has no cities", async () => {
    const { page, country } = await open();
    await country.pick("Singapore");
    // A required picker looks for a first city here too, finds an empty list and leaves the pair
    // as it is.
    expect(page.model().City).toEqual({ Country: placesOf("Singapore").country });
  });

  it("takes no text that was typed and not picked", async () => {
    const { page, country } = await open(placesOf("Germany").cities[0]);
    await country.type("Spa");
    await country.leave();
    // Typing over the country unpicks it, though "Spa" is the beginning of one. Without a country
    // the city goes as well, which leaves an empty object that the form refuses.
    expect([page.model().City, page.form().valid()]).toEqual([{}, false]);
    expect(await country.getErrors()).toEqual(["Listeden bir kayıt seçin."]);
  });

  it("never pairs a city with another country, however late the cities come", async () => {
    const { page, picker, country } = await open();
    const late = Promise.withResolvers<Response<City>>();
    // Holds back only the first list of cities, Germany's; the one for Spain comes from the
    // sandbox as usual.
    vi.spyOn(TestBed.inject(CityService), "getCitiesByCountryId").mockReturnValueOnce(late.promise);
    await country.pick("Germany");
    // The country is written at once and doesn't wait for its cities.
    expect(page.model().City).toEqual({ Country: placesOf("Germany").country });
    await country.pick("Spain");
    // Germany's cities arrive when Spain is picked. A first city is set only if the country is
    // still the one it was read for and no city is chosen yet, so these change nothing.
    late.resolve(new Response({ value: placesOf("Germany").cities }, 200));
    expect(await picker.getPlace()).toEqual(["Spain", placesOf("Spain").cities[0]["Name"]]);
  });
});
