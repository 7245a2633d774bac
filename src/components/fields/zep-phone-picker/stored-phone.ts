import { required, type SchemaPath, type SchemaPathRules, validate } from "@angular/forms/signals";

/**
 * A rule for forms: a number has to be there. A stored one is judged by its length until it is edited; what is typed then,
 * when it is saved.
 */
export function storedPhone(path: SchemaPath<string, SchemaPathRules.Supported>): void {
  required(path);
  validate(path, ({ value, state }) => {
    const { length } = value();
    const isRight = state.dirty() || !length || (length >= 10 && length <= 13);
    return isRight ? undefined : { kind: "invalid" };
  });
}
