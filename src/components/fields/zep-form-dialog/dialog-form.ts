import { effect, inject, signal } from "@angular/core";
import type { FieldTree, SchemaPathTree } from "@angular/forms/signals";
import { MatDialogRef, MatDialogState } from "@angular/material/dialog";

import { EditedForm, type StoredEntries, type StoredRecord } from "~/components/fields/edited-form";
import type { Merging } from "~/models/edit";
import { InTurn } from "~/providers/rest/in-turn";
import { LateWrites } from "~/providers/rest/late-writes";
import { written } from "~/providers/rest/written";
import { OpenForms } from "~/providers/session/open-forms";

export interface DialogForm<Fields extends object, T extends object> {
  /** What the form begins with. */
  draft: Fields;
  /** What its user has done before it opened: sent with another dialog whose answer was lost, or drawn on a map. */
  entered?: Fields;
  rules?: (path: SchemaPathTree<Fields>) => void;
  /** Has the last word before anything is sent. Whoever says no tells the user why. */
  check?: (fields: Fields) => boolean;
  /** What is being changed, and what the rows of its lists are about. New records have none. */
  stored?: StoredRecord<T> & StoredEntries<T, Fields> & Merging<Fields>;
  /**
   * What becomes of the entries, and of what is stored by then: the dialog closes with it. When a write fails it stays open
   * as it is.
   */
  send: (fields: Fields, today?: T) => unknown;
}

/** Makes the form of a dialog, which `<zep-form-dialog [form]="form">` shows. Called where the dialog's component injects. */
export function dialogForm<Fields extends object, T extends object = never>({
  draft,
  entered,
  rules,
  check,
  stored,
  send,
}: DialogForm<Fields, T>): FieldTree<Fields> {
  const dialog = inject(MatDialogRef);
  const { disableClose } = dialog;
  const writes = inject(InTurn);
  const late = inject(LateWrites);
  const closed = new Promise((resolve) => dialog.afterClosed().subscribe(resolve));
  // The user may have given up waiting.
  const isOpen = () => dialog.getState() === MatDialogState.OPEN;
  const save = (): Promise<void> =>
    edited.sending.run(async (goesOut) => {
      if (check && !check(edited.fields())) return;
      const today = stored && (await edited.catchUp(stored, isOpen));
      if (stored && !today) return;
      goesOut();
      await written(
        Promise.resolve(send(edited.fields(), today)),
        (result) => (isOpen() ? dialog.close(result) : late.add()),
        // Whoever looks whether it is stored, instead of sending it again, finds it in the list.
        ({ isOvertaken }) => void (isOvertaken && closed.then(() => late.add())),
      );
    });
  const action = (): Promise<void> => (stored ? writes.begin(stored.address, save) : save());
  const how = stored ?? ({} as Merging<Fields>);
  const edited = new EditedForm<Fields>(signal(draft), how, { rules, options: { submission: { action } } });
  if (entered) edited.resume(entered);
  inject(OpenForms).add(edited);
  // A tap beside the dialog is meant for the keyboard, and a press may come while the entries are being sent.
  effect(() => (dialog.disableClose = disableClose || edited.isEdited()));
  return edited.tree;
}
