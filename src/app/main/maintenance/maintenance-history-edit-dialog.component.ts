/*
 * Lets a user correct or delete one maintenance that was done on a product. The opener passes the
 * record's id, whether deleting may be offered, and a promise that tells whether this was the
 * newest one. A correction is written first, and its stored result then goes to the upkeep state,
 * which works with that promise. Deleting asks for confirmation before it sends anything.
 */
import { Component, inject } from "@angular/core";
import { FormField, min, required } from "@angular/forms/signals";
import { MatIconButton } from "@angular/material/button";
import { MAT_DIALOG_DATA } from "@angular/material/dialog";
import { MatIcon } from "@angular/material/icon";

import { ZepDateFieldComponent } from "~/components/fields/zep-date-field/zep-date-field.component";
import { ZepLongTextComponent } from "~/components/fields/zep-long-text/zep-long-text.component";
import { ZepNumberFieldComponent } from "~/components/fields/zep-number-field/zep-number-field.component";
import { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { type DialogRecord, dialogPlace } from "~/components/frames/dialog-place";
import { ZepRecordDialogComponent } from "~/components/frames/zep-record-dialog.component";
import { doneByNow } from "~/components/maintenance/done-by-now";
import { UpkeepState } from "~/components/maintenance/upkeep-state";
import { Questions } from "~/components/notices/questions/questions";
import { Abilities } from "~/models/abilities";
import { deviceTime } from "~/models/device-time";
import type { MaintenanceHistory } from "~/models/history/records";
import { isoLocal } from "~/models/iso-local";
import { corrected, MaintenanceHistoryService } from "~/providers/entities/maintenance-history.service";
import { followed } from "~/providers/rest/written";
import { Dates } from "~/providers/texts/dates";

/**
 * Goes in through the dialog's data, along with what the record frame needs to find the record.
 */
export interface HistoryEditData extends DialogRecord {
  /**
   * Just the opener's say: mayDelete also asks for a loaded record and the user's own ability.
   */
  deletePermission: boolean;
  /** It was the newest maintenance of its kind on the product, which tells how the product stands. */
  isLast: Promise<boolean>;
}

/** A maintenance that was done, for whoever has to put right what was written down. */
@Component({
  selector: "app-zep-maintenance-history-edit-dialog",
  imports: [
    FormField,
    MatIcon,
    MatIconButton,
    ZepDateFieldComponent,
    ZepLongTextComponent,
    ZepNumberFieldComponent,
    ZepRecordDialogComponent,
  ],
  providers: [dialogPlace],
  template: `
    <zep-record-dialog [page]="this">
      @if (mayDelete()) {
        <button
          matIconButton
          head
          type="button"
          class="zep-irreversible"
          [attr.aria-label]="texts.get('LCOD_LBL_DELETE')"
          [disabled]="form().submitting()"
          (click)="deleteMaintenanceHistory()"
        >
          <mat-icon svgIcon="delete" />
        </button>
      }
      <zep-number-field
        label="LCOD_LBL_MAINTENANCE_WORKING_HOUR"
        unit="LCOD_LBL_HOUR"
        [formField]="form.MaintenanceWorkingHour"
      />
      <zep-number-field label="LCOD_LBL_MAINTENANCE_KM" unit="LCOD_LBL_KM" [formField]="form.MaintenanceKm" />
      <zep-date-field clockAvailable label="LCOD_LBL_MAIN_DATE" [formField]="form.MaintenanceDateTime" />
      <zep-long-text label="LCOD_LBL_DESCRIPTION" [formField]="form.Description" />
    </zep-record-dialog>
  `,
})
export class MaintenanceHistoryEditDialogComponent extends BaseDetailPageComponent<MaintenanceHistory> {
  readonly service = inject(MaintenanceHistoryService).withRelated();
  readonly #dates = inject(Dates);
  readonly #questions = inject(Questions);
  readonly #data = inject<HistoryEditData>(MAT_DIALOG_DATA);
  /**
   * Takes the promise as it is, so the dialog can open before the newest maintenance is known. It
   * has to stand after the data that it reads.
   */
  readonly #state = new UpkeepState(corrected, this.#data.isLast);
  /**
   * Made before the form, whose rules call it.
   */
  readonly #doneByNow = doneByNow();
  readonly detail = {
    title: "LCOD_LBL_MAINTENANCE",
    edit: Abilities.maintenanceListEdit,
    add: Abilities.maintenanceListAdd,
  };
  readonly form = this.createForm({
    // Missing figures become null and not 0, so that a reading nobody wrote down doesn't look like
    // one of zero.
    draft: (row) => ({
      MaintenanceWorkingHour: row?.MaintenanceWorkingHour ?? null,
      MaintenanceKm: row?.MaintenanceKm ?? null,
      MaintenanceDateTime: deviceTime(row?.MaintenanceDateTime) ?? null,
      Description: row?.Description ?? "",
    }),
    // Hours can't be negative, and the date must be there and pass the check of doneByNow.
    rules: (path) => {
      min(path.MaintenanceWorkingHour, 0);
      // A bound of -Infinity turns no number away, so kilometres below zero are accepted here,
      // unlike hours.
      min(path.MaintenanceKm, -Infinity);
      required(path.MaintenanceDateTime);
      this.#doneByNow(path.MaintenanceDateTime);
    },
    // The stored record goes first and the draft over it, which keeps the fields that the dialog
    // doesn't show. The date is taken out to be written as local ISO text; it can't be null here,
    // because the rules require it.
    body: ({ MaintenanceDateTime, ...row }, stored) => ({
      ...stored,
      ...row,
      MaintenanceDateTime: isoLocal(MaintenanceDateTime!),
    }),
    // The id goes in last, so it wins over one in the row.
    update: async (row, Id) => {
      const stored = await this.service.updateMaintenanceHistory({ ...row, Id });
      // Reached when the update has succeeded, and awaited, so saving isn't over before the state
      // has been followed up. If this fails, the save is reported as failed though the row is
      // written.
      await this.#state.follow(stored);
      return stored;
    },
  });

  /**
   * All three must hold. As long as the record isn't loaded the button is missing, and
   * deleteMaintenanceHistory relies on that when it takes the record for granted.
   */
  protected mayDelete(): boolean {
    return this.#data.deletePermission && !!this.record() && this.zepIsAuthorized(Abilities.maintenanceListDelete);
  }

  /**
   * Reads what it needs from the record before the first wait, so a later change of the record
   * can't alter what is deleted.
   */
  async deleteMaintenanceHistory(): Promise<void> {
    const { Id, ProductId, LocalMaintenanceNo, MaintenanceDateTime } = this.record()!;
    // The date stands for the record in the question, as a maintenance that was done has no name.
    const when = this.#dates.text(deviceTime(MaintenanceDateTime), "date");
    // Without a yes nothing is sent and the dialog stays open.
    if (!(await this.#questions.confirmDelete(when, { share: 30 }))) return;
    // The service wants the product and the maintenance's number besides the id. Leaving is passed
    // as a function, so it doesn't happen at once but when followed calls it.
    await followed(this.service.deleteMaintenanceHistory(Id, ProductId, LocalMaintenanceNo), () => this.leave());
  }
}
