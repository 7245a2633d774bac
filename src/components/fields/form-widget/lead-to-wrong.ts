import type { FieldTree, ValidationError } from "@angular/forms/signals";

/** What is wrong with the first field that shows it. Nothing where a rule of the whole form forbids the save. */
export function firstWrong(form: FieldTree<unknown>): ValidationError.WithFieldTree | undefined {
  return form()
    .errorSummary()
    .find(({ fieldTree }) => fieldTree().formFieldBindings().length);
}

/** Gives the focus to the first wrong field, whose mark may be out of sight: what to do `onInvalid`. */
export function leadToWrong(form: FieldTree<unknown>): void {
  firstWrong(form)?.fieldTree().focusBoundControl();
}
