import { inject } from "@angular/core";
import { maxDate, type SchemaPath } from "@angular/forms/signals";

import { Ages } from "~/providers/texts/ages";

/**
 * Makes the rule for when a maintenance was done: one of a later date would hide all that follow. Called where a component
 * injects.
 */
export function doneByNow(): (path: SchemaPath<Date | null>) => void {
  const ages = inject(Ages);
  return (path) =>
    maxDate(path, ({ value }) => {
      // The clock counts anew with each entry, and once a minute.
      ages.now();
      value();
      return new Date();
    });
}
