import { inject, Injectable, signal } from "@angular/core";
import { MAT_DIALOG_DATA, MatDialogRef } from "@angular/material/dialog";

import { RecordPlace } from "./record-place";

/**
 * The place of a page that is a dialog, whose data names the record: `providers: [recordInDialog]`. It closes with the
 * record as it was stored, or with nothing.
 */
@Injectable()
class DialogPlace extends RecordPlace {
  readonly #dialog = inject(MatDialogRef);
  readonly id = String(inject<{ id: number | "new" }>(MAT_DIALOG_DATA).id);
  readonly isEditing = signal(true);

  added(record: { Id: number }): void {
    this.#dialog.close(record);
  }

  changed(record: { Id: number }): void {
    this.#dialog.close(record);
  }

  leave(): void {
    this.#dialog.close();
  }
}

export const recordInDialog = { provide: RecordPlace, useClass: DialogPlace };
