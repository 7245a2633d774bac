import { type SchemaPath, type SchemaPathRules, validate } from "@angular/forms/signals";

import type { Texts } from "~/providers/texts/texts";

/**
 * The degrees that a text gives, whose decimals follow a point or a comma: in no language are there groups of thousands
 * in them. No text gives none.
 */
export function degrees(text: string): number | null {
  return text.trim() ? Number(text.trim().replace(",", ".")) : null;
}

/** A rule for forms: the text is a latitude of 90 degrees at most, or a longitude of 180, north and south, east and west. */
export function coordinate(path: SchemaPath<string, SchemaPathRules.Supported>, most: number, texts: Texts): void {
  validate(path, ({ value }) => {
    const number = degrees(value()) ?? 0;
    if (Number.isNaN(number)) return { kind: "number", message: texts.own("noNumber", { example: "39.98368" }) };
    if (number < -most) return { kind: "min", message: texts.own("tooSmall", { number: -most }) };
    return number > most ? { kind: "max", message: texts.own("tooLarge", { number: most }) } : undefined;
  });
}
