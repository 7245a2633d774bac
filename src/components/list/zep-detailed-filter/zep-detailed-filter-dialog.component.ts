import { Component, inject, type Type, viewChild, type WritableSignal } from "@angular/core";
import { MatButton } from "@angular/material/button";
import {
  MAT_DIALOG_DATA,
  MatDialogActions,
  MatDialogContent,
  MatDialogRef,
  MatDialogTitle,
} from "@angular/material/dialog";

import { Texts } from "~/providers/texts/texts";
import type { ZEPDetailedFilterData } from "./filter-definition";
import { fetchFields, FilterFormComponent } from "./filter-form.component";

export interface FilterDialogData {
  filters: readonly ZEPDetailedFilterData<never>[];
  /** Of the list, whose panel shows them as soon as there is room for it. */
  entries: WritableSignal<readonly unknown[] | undefined>;
  /** In which translated names are looked for, where that isn't the user's own. */
  language?: string;
}

/** Gives the dialog once all of its fields are there. */
export async function filterDialog(filters: FilterDialogData["filters"] = []): Promise<Type<unknown>> {
  await fetchFields(filters);
  return ZepDetailedFilterDialogComponent;
}

/** The detailed filter where there is no room for the panel. It closes with the condition to put in force, or null. */
@Component({
  selector: "zep-detailed-filter-dialog",
  imports: [FilterFormComponent, MatButton, MatDialogActions, MatDialogContent, MatDialogTitle],
  template: `
    <form (submit)="$event.preventDefault(); apply()">
      <h2 mat-dialog-title>{{ texts.get("LCOD_LBL_DETAIL_FILTER") }}</h2>
      <mat-dialog-content
        ><zep-filter-form [filters]="data.filters" [(entries)]="data.entries" [language]="data.language" #form
      /></mat-dialog-content>
      <mat-dialog-actions align="end">
        <button matButton="filled" disabledInteractive [disabled]="form.isLoading()" [showProgress]="form.isLoading()">
          {{ texts.get("LCOD_LBL_OK") }}
          <span class="zep-dial" progressIndicator></span>
        </button>
        <button matButton="outlined" type="button" (click)="form.clearFilters(); dialog.close(null)">
          {{ texts.get("LCOD_LBL_CANCEL") }}
        </button>
      </mat-dialog-actions>
    </form>
  `,
})
export class ZepDetailedFilterDialogComponent {
  protected readonly data = inject<FilterDialogData>(MAT_DIALOG_DATA);
  protected readonly dialog = inject<MatDialogRef<unknown, string | null>>(MatDialogRef);
  protected readonly texts = inject(Texts);
  private readonly form = viewChild.required<FilterFormComponent<never>>("form");

  constructor() {
    // It begins empty, whatever was in force.
    this.data.entries.set(undefined);
  }

  protected async apply(): Promise<void> {
    const filter = await this.form().generateFilterString();
    if (filter !== undefined) this.dialog.close(filter);
  }
}
