import { effect, inject, signal } from "@angular/core";
import { type FieldTree, form, readonly, type SchemaPath, type SchemaPathTree } from "@angular/forms/signals";
import { MatDialogRef, MatDialogState } from "@angular/material/dialog";

import { isEdited } from "~/components/fields/form-widget/is-edited";
import { written } from "~/providers/rest/written";
import { OpenForms } from "~/providers/session/open-forms";

export interface DialogForm<Fields extends object> {
  /** What the form begins with. */
  draft: Fields;
  rules?: (path: SchemaPathTree<Fields>) => void;
  /** Has the last word before anything is sent. Whoever says no tells the user why. */
  check?: (fields: Fields) => boolean;
  /** What becomes of the entries: the dialog closes with it. When a write fails it stays open as it is. */
  send: (fields: Fields) => unknown;
}

/** Makes the form of a dialog, which `<zep-form-dialog [form]="form">` shows. Called where the dialog's component injects. */
export function dialogForm<Fields extends object>({
  draft,
  rules,
  check,
  send,
}: DialogForm<Fields>): FieldTree<Fields> {
  const dialog = inject(MatDialogRef);
  const { disableClose } = dialog;
  const fields = signal(draft);
  const tree = form(
    fields,
    (path) => {
      readonly(path as SchemaPath<Fields>, ({ state }) => state.submitting());
      rules?.(path);
    },
    {
      submission: {
        action: async () => {
          if (check && !check(fields())) return;
          await written(Promise.resolve(send(fields())), (result) => {
            // The user may have given up waiting.
            if (dialog.getState() === MatDialogState.OPEN) dialog.close(result);
          });
        },
      },
    },
  );
  inject(OpenForms).add(() => isEdited(tree()));
  // A tap beside the dialog is meant for the keyboard, and a press may come while the entries are being sent.
  effect(() => (dialog.disableClose = disableClose || isEdited(tree())));
  return tree;
}
