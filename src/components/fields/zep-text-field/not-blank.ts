import { required, type SchemaPath, type SchemaPathRules, validate } from "@angular/forms/signals";

/** The rule for all texts that a form can't do without: blanks alone are none. */
export function notBlank(path: SchemaPath<string, SchemaPathRules.Supported>): void {
  required(path);
  validate(path, ({ value }) => (value() && !value().trim() ? { kind: "required" } : undefined));
}
