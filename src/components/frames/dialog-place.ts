import { effect, inject, type Provider, signal } from "@angular/core";
import { MAT_DIALOG_DATA, MatDialogRef, MatDialogState } from "@angular/material/dialog";

import type { OpenForm } from "~/providers/session/open-forms";
import { RecordPlace } from "./record-place";

/** What a dialog about one record is told. */
export interface DialogRecord {
  id: number | "new";
  /** It was opened to change the record, and not to look at it first. */
  isEditing?: boolean;
}

/** A dialog about one record. It closes with what is stored, as soon as a change is. */
class DialogPlace extends RecordPlace {
  readonly #dialog = inject(MatDialogRef);
  readonly #data = inject<DialogRecord>(MAT_DIALOG_DATA);
  readonly id = String(this.#data.id);
  readonly isEditing = signal(this.id === "new" || !!this.#data.isEditing);

  override hold({ isEdited }: OpenForm): void {
    effect(() => (this.#dialog.disableClose = isEdited()));
  }

  added(record: { Id: number }): void {
    this.#close(record);
  }

  changed(record: { Id: number }): void {
    this.#close(record);
  }

  leave(): void {
    this.#close();
  }

  /** The user may have given up waiting. */
  #close(stored?: { Id: number }): void {
    if (this.#dialog.getState() === MatDialogState.OPEN) this.#dialog.close(stored);
  }
}

export const dialogPlace: Provider = { provide: RecordPlace, useClass: DialogPlace };
