import { required, type SchemaPath, type SchemaPathRules, validate } from "@angular/forms/signals";

import type { InCity } from "./zep-city-country.component";

/** A rule for forms: a city has to be chosen, and its country is known. */
export function inCity(path: SchemaPath<InCity, SchemaPathRules.Supported>): void {
  required(path);
  validate(path, ({ value }) => (value().City?.Id && value().City?.Country?.Id ? undefined : { kind: "required" }));
}
