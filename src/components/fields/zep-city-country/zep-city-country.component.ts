import { Component, computed, effect, inject, input, model, signal, untracked } from "@angular/core";
import { transformedValue, type ValidationError } from "@angular/forms/signals";

import { FormWidget } from "~/components/fields/form-widget/form-widget";
import { isJustTyped, type Picked, pickedOf } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import type { City, Country } from "~/models/system/records";
import { CityService } from "~/providers/entities/city.service";
import { CountryService } from "~/providers/entities/country.service";
import { LastRead } from "./last-read";

/** A record with a city, such as a unit, or a filter for units. Where just the country is known, the city holds it alone. */
export interface InCity {
  City?: (Partial<Omit<City, "Country">> & { Country?: Partial<Country> | null }) | null;
}

/** What the two fields show. */
interface Place {
  country: Picked<Country>;
  city: Picked<City>;
}

/** Picks a country and one of its cities. */
@Component({
  selector: "zep-city-country",
  imports: [ZepAutoCompleteComponent],
  template: `
    <zep-auto-complete
      isLanguage
      label="LCOD_LBL_COUNTRY"
      [customSearch]="countrySearch"
      [value]="place().country"
      [disabled]="disabled()"
      [readonly]="readonly()"
      [required]="required()"
      [touched]="touched() || isLeft()"
      [errors]="countryErrors()"
      (valueChange)="place.set({ country: $event, city: null })"
      (onSelected)="chooseCity($event)"
      (onList)="countries.forget()"
      (touch)="isLeft.set(true); touch.emit()"
    />
    <zep-auto-complete
      isLanguage
      label="LCOD_LBL_CITY"
      [customSearch]="citySearch"
      [searchParam]="countryId()"
      [value]="place().city"
      [disabled]="disabled() || !(countryId() || readonly())"
      [readonly]="readonly()"
      [required]="required()"
      [touched]="touched() || isLeft()"
      [errors]="cityErrors()"
      (valueChange)="place.set({ country: place().country, city: $event })"
      (touch)="isLeft.set(true); touch.emit()"
    />
  `,
  styles: `
    :host(.column) {
      display: block;
    }

    :host(.places) {
      display: contents;
    }

    :host(.row) {
      display: grid;
      gap: 16px 24px;
    }

    :host(.column) zep-auto-complete + zep-auto-complete {
      margin-top: 16px;
    }

    @media (width >= 600px) {
      :host(.row) {
        grid-template-columns: 1fr 1fr;
      }
    }
  `,
  host: { "[class]": "variant()" },
})
export class ZepCityCountryComponent<T extends InCity> extends FormWidget<T> {
  readonly value = model<T>({} as T);
  /** Side by side, one above the other, or each in a place of its own among the fields around them. */
  readonly variant = input<"row" | "column" | "places">("row");

  readonly #countryService = inject(CountryService);
  readonly #cityService = inject(CityService);
  protected readonly countries = new LastRead<Country[]>();
  readonly #cities = new LastRead<City[]>();

  /** Text that was typed and not picked stays in its field, and out of the record. */
  protected readonly place = transformedValue<T, Place>(this.value, {
    format: ({ City }) => ({
      country: pickedOf(City?.Country as Country) ?? null,
      city: pickedOf(City as City) ?? null,
    }),
    parse: ({ country, city }) => {
      const Country = pickedOf(country);
      return {
        value: { ...this.value(), City: Country ? { ...pickedOf(city), Country } : {} },
        error: [country, city].some(isJustTyped) ? { kind: "notPicked" } : undefined,
      };
    },
  });
  /** Text stands there that was never picked, which the value doesn't tell. */
  readonly isUnfinished = computed(() => this.place.parseErrors().length > 0);
  protected readonly isLeft = signal(false);
  protected readonly countryId = computed(() => pickedOf(this.place().country)?.Id);
  protected readonly countryErrors = computed(() => this.#errorsOf(this.place().country));
  protected readonly cityErrors = computed(() => (this.countryId() ? this.#errorsOf(this.place().city) : []));

  constructor() {
    super();
    // Both lists are there before they are asked for.
    effect(() => {
      if (this.disabled() || this.readonly()) return;
      const id = this.countryId();
      untracked(() => {
        void this.#readCountries();
        if (id) void this.#readCities(id);
      });
    });
  }

  protected readonly countrySearch = async (text: string): Promise<Country[]> =>
    this.#startingWith(text, this.place().country, await this.#readCountries());

  protected readonly citySearch = async (text: string, countryId: number): Promise<City[]> =>
    this.#startingWith(text, this.place().city, await this.#readCities(countryId));

  /** Starts with the first city of a country that was just picked. */
  protected async chooseCity(country: Country): Promise<void> {
    const [first] = await this.#readCities(country.Id).catch(() => []);
    const { country: current, city } = this.place();
    if (first && pickedOf(current)?.Id === country.Id && !city) this.place.set({ country, city: first });
  }

  #errorsOf(shown: Picked<object>): ValidationError[] {
    if (isJustTyped(shown)) return [{ kind: "notPicked" }];
    return this.required() && !shown ? [{ kind: "required" }] : [];
  }

  #readCountries(): Promise<Country[]> {
    return this.countries.of(0, async () => (await this.#countryService.getCountries()).dataList);
  }

  #readCities(countryId: number): Promise<City[]> {
    return this.#cities.of(countryId, async () => (await this.#cityService.getCitiesByCountryId(countryId)).dataList);
  }

  /** Only typed text sifts; whoever looks for another place than the one picked sees all. */
  #startingWith<P extends Country>(text: string, shown: Picked<P>, places: P[]): P[] {
    if (!isJustTyped(shown)) return places;
    const start = text.toLowerCase();
    return places.filter(({ Name }) => this.texts.get(Name).toLowerCase().startsWith(start));
  }
}
