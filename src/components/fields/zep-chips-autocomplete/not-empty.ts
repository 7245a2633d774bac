import { required, type SchemaPath, type SchemaPathRules, validate } from "@angular/forms/signals";

/** A rule for forms: something has to be chosen. */
export function notEmpty(path: SchemaPath<readonly unknown[], SchemaPathRules.Supported>): void {
  required(path);
  validate(path, ({ value }) => (value().length ? undefined : { kind: "required" }));
}
