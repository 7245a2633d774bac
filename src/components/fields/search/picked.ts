import { type SchemaPath, type SchemaPathRules, validate } from "@angular/forms/signals";

import { idOf } from "./record-name";

/** The value of a picker for one record: what was picked, the text that the user is typing, or nothing. */
export type Picked<T> = T | string | null;

/** The picked record, if one was picked and not just text typed. */
export function pickedOf<T extends object>(value: Picked<T> | undefined): T | undefined {
  return typeof value === "object" && idOf(value) ? (value ?? undefined) : undefined;
}

/** A rule for forms: typed text that was never picked must not pass for an emptied field. */
export function picked<T extends object>(path: SchemaPath<Picked<T>, SchemaPathRules.Supported>): void {
  validate(path, ({ value }) => (isJustTyped(value()) ? { kind: "notPicked" } : undefined));
}

/** Something stands there that was never picked. */
export function isJustTyped(value: unknown): boolean {
  return typeof value === "string" && value.trim() !== "";
}
