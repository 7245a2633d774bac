import { Component, inject, model } from "@angular/core";

import { PickerPair } from "~/components/fields/picker-pair/picker-pair";
import { pickedOf } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import type { City, Country } from "~/models/system/records";
import { CityService } from "~/providers/entities/city.service";
import { CountryService } from "~/providers/entities/country.service";

/** A record with a city, such as a unit, or a filter for units. Where just the country is known, the city holds it alone. */
export interface InCity {
  City?: (Partial<Omit<City, "Country">> & { Country?: Partial<Country> | null }) | null;
}

/** Picks a country and one of its cities. */
@Component({
  selector: "zep-city-country",
  imports: [ZepAutoCompleteComponent],
  templateUrl: "../picker-pair/picker-pair.component.html",
  styleUrl: "../picker-pair/picker-pair.component.scss",
})
export class ZepCityCountryComponent<T extends InCity> extends PickerPair<T, Country, City> {
  readonly value = model<T>({} as T);
  protected readonly outerLabel = "LCOD_LBL_COUNTRY";
  protected readonly innerLabel = "LCOD_LBL_CITY";
  readonly #countries = inject(CountryService);
  readonly #cities = inject(CityService);

  protected readonly pair = this.pairOf(this.value, {
    split: ({ City }) => ({
      outer: pickedOf(City?.Country as Country) ?? null,
      inner: pickedOf(City as City) ?? null,
    }),
    join: (value, Country, city) => ({ ...value, City: Country ? { ...city, Country } : {} }),
  });

  protected async readOuters(): Promise<Country[]> {
    return (await this.#countries.getCountries()).dataList;
  }

  protected async readInners(countryId: number): Promise<City[]> {
    return (await this.#cities.getCitiesByCountryId(countryId)).dataList;
  }

  /** Starts with the first city of a country that was just picked. Where none is required, as in filters, all are meant. */
  protected override async outerPicked(country: Country): Promise<void> {
    if (!this.required()) return;
    const [first] = await this.listInners(country.Id).catch(() => []);
    const { outer, inner } = this.pair();
    if (first && pickedOf(outer)?.Id === country.Id && !inner) this.pair.set({ outer, inner: first });
  }
}
