import { type SchemaPath, type SchemaPathRules, validate } from "@angular/forms/signals";

import type { TranslationRow } from "~/models/languages";

/**
 * A rule for forms: a translated record is saved only with a name in its first language, or in whichever where it may
 * have been stored without that one.
 */
export function named<T extends TranslationRow>(
  path: SchemaPath<T[], SchemaPathRules.Supported>,
  inAnyLanguage = false,
): void {
  validate(path, ({ value }) => {
    const rows = inAnyLanguage ? value() : value().slice(0, 1);
    return rows.some((row) => row.Value?.trim()) ? undefined : { kind: "required" };
  });
}
