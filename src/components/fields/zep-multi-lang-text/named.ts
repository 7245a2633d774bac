import { type SchemaPath, type SchemaPathRules, validate } from "@angular/forms/signals";

import type { TranslationRow } from "~/models/languages";

/** A rule for forms: a translated record is saved only with a name in its first language. */
export function named<T extends TranslationRow>(path: SchemaPath<T[], SchemaPathRules.Supported>): void {
  validate(path, ({ value }) => (value()[0]?.Value?.trim() ? undefined : { kind: "required" }));
}
