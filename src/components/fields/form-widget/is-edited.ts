import type { ReadonlyFieldState } from "@angular/forms/signals";

/** Whether a form holds what isn't stored yet. While it is being sent it is locked, and a locked one never counts as dirty. */
export function isEdited(form: Pick<ReadonlyFieldState<unknown>, "dirty" | "submitting">): boolean {
  return form.dirty() || form.submitting();
}
