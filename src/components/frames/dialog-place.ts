import { effect, inject, type Provider, signal } from "@angular/core";
import { MAT_DIALOG_DATA, MatDialogRef } from "@angular/material/dialog";

import { RecordPlace } from "./record-place";

/** A dialog about one record, whose data names it by its `id`. It closes once a change is stored. */
class DialogPlace extends RecordPlace {
  readonly #dialog = inject(MatDialogRef);
  readonly id = String(inject<{ id: number | "new" }>(MAT_DIALOG_DATA).id);
  readonly isEditing = signal(this.id === "new");

  override hold(isEdited: () => boolean): void {
    effect(() => (this.#dialog.disableClose = isEdited()));
  }

  added(): void {
    this.leave();
  }

  changed(): void {
    this.leave();
  }

  leave(): void {
    this.#dialog.close();
  }
}

export const dialogPlace: Provider = { provide: RecordPlace, useClass: DialogPlace };
