import { type FieldTree, minLength, pattern, required, type SchemaPathTree, validate } from "@angular/forms/signals";

/** A new password, typed twice as nobody sees it. */
export interface NewPassword {
  password: string;
  confirm: string;
}

export function newPassword(entries: SchemaPathTree<NewPassword>): void {
  required(entries.password);
  minLength(entries.password, 8);
  pattern(entries.password, /[A-Z]/);
  pattern(entries.password, /[a-z]/);
  required(entries.confirm);
  validate(entries.confirm, ({ value, valueOf }) =>
    value() === valueOf(entries.password) ? undefined : { kind: "mismatch" },
  );
}

/** The second entry differs from the first, and not just because its end is still to come. */
export function isMistyped({ password, confirm }: FieldTree<NewPassword>): boolean {
  const [first, second] = [password().value(), confirm().value()];
  return second !== "" && second !== first && (confirm().touched() || !first.startsWith(second));
}

/** Who is signed in finds another rule: no blanks. */
export function newPasswordWithoutBlanks(entries: SchemaPathTree<NewPassword>): void {
  newPassword(entries);
  pattern(entries.password, /^\S*$/);
}
