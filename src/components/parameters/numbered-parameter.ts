import { inject } from "@angular/core";

import type { Parameter } from "~/models/system/records";
import { Texts } from "~/providers/texts/texts";

/**
 * Writes a parameter with its number, by which units and their makers call it: "95-Working hours". One that has no name
 * in the user's languages stays empty. Called where a component injects.
 */
export function numberedParameter(): (parameter: Parameter) => string {
  const texts = inject(Texts);
  return ({ Id, ParameterTranslation }) => {
    const name = texts.name(ParameterTranslation);
    return name && `${Id}-${name}`;
  };
}
