import { type SchemaPath, type SchemaPathRules, validate } from "@angular/forms/signals";

/**
 * A rule for forms: a stored number is judged by its length until it is edited; what is typed then, when it is saved.
 */
export function storedPhone(path: SchemaPath<string, SchemaPathRules.Supported>, isRequired = false): void {
  validate(path, ({ value, state }) => {
    const { length } = value();
    const isRight = length ? length >= 10 && length <= 13 : !isRequired;
    return state.dirty() || isRight ? undefined : { kind: length ? "invalid" : "required" };
  });
}
