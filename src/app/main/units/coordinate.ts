import { type SchemaPath, type SchemaPathRules, validate } from "@angular/forms/signals";

import type { Texts } from "~/providers/texts/texts";

/**
 * The degrees that a text gives, whose decimals follow a point or a comma: in no language are there groups of thousands
 * in them. No text gives none.
 */
export function degrees(text: string): number | null {
  return text.trim() ? Number(text.trim().replace(",", ".")) : null;
}

/** A rule for forms: the text is a latitude or a longitude, and not below 0. Beyond the poles no map can show anything. */
export function coordinate(path: SchemaPath<string, SchemaPathRules.Supported>, most: number, texts: Texts): void {
  validate(path, ({ value }) => {
    const number = degrees(value()) ?? 0;
    if (Number.isNaN(number)) return { kind: "number", message: texts.own("noNumber", { example: "39.98368" }) };
    if (number < 0) return { kind: "min", message: texts.own("tooSmall", { number: 0 }) };
    return number > most ? { kind: "max", message: texts.own("tooLarge", { number: most }) } : undefined;
  });
}
