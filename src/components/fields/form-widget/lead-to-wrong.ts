import type { FieldTree, ValidationError } from "@angular/forms/signals";

/**
 * What is wrong with the first field of the page that shows it. Nothing where a rule of the whole form forbids the save. The
 * errors come in the order that the page had when they were found, and fields that come later may stand before others.
 */
export function firstWrong(form: FieldTree<unknown>): ValidationError.WithFieldTree | undefined {
  const [first] = form()
    .errorSummary()
    .flatMap((error) =>
      error
        .fieldTree()
        .formFieldBindings()
        .slice(0, 1)
        .map(({ element }) => ({ error, element })),
    )
    .sort((a, b) => (a.element.compareDocumentPosition(b.element) & Node.DOCUMENT_POSITION_PRECEDING ? 1 : -1));
  return first?.error;
}

/** Gives the focus to the first wrong field, whose mark may be out of sight: what to do `onInvalid`. */
export function leadToWrong(form: FieldTree<unknown>): void {
  firstWrong(form)?.fieldTree().focusBoundControl();
}
