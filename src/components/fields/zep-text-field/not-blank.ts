import { required, type SchemaPath, type SchemaPathRules, validate } from "@angular/forms/signals";

/** A rule for forms: a text has to be there, and blanks alone are none. */
export function notBlank(path: SchemaPath<string, SchemaPathRules.Supported>): void {
  required(path);
  validate(path, ({ value }) => (value() && !value().trim() ? { kind: "required" } : undefined));
}
