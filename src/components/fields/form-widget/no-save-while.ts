import { type SchemaPath, type SchemaPathTree, validate } from "@angular/forms/signals";

/**
 * A rule for forms: nothing is sent while that is so, such as while something is read that the form goes by. It belongs to
 * the form as a whole: a rule of a field doesn't count while that is locked, and no field is wrong.
 */
export function noSaveWhile<T extends object>(path: SchemaPathTree<T>, isSo: () => boolean): void {
  validate(path as SchemaPath<T>, () => (isSo() ? { kind: "notNow" } : undefined));
}
