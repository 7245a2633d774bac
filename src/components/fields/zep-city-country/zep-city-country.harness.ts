import { ComponentHarness } from "@angular/cdk/testing";

import { ZepAutoCompleteHarness } from "~/components/fields/zep-auto-complete/zep-auto-complete.harness";

/** A picker for a country and one of its cities. */
export class ZepCityCountryHarness extends ComponentHarness {
  static readonly hostSelector = "zep-city-country";

  readonly #fields = this.locatorForAll(ZepAutoCompleteHarness);

  async getCountryField(): Promise<ZepAutoCompleteHarness> {
    return (await this.#fields())[0];
  }

  async getCityField(): Promise<ZepAutoCompleteHarness> {
    return (await this.#fields())[1];
  }

  /** What both fields show. */
  async getPlace(): Promise<string[]> {
    return Promise.all((await this.#fields()).map((field) => field.getValue()));
  }
}
