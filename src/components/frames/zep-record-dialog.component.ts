import { booleanAttribute, Component, computed, inject, input } from "@angular/core";
import type { FieldTree } from "@angular/forms/signals";
import { MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";

import { ZepFormDialogComponent } from "~/components/fields/zep-form-dialog/zep-form-dialog.component";
import { NameDirective } from "~/components/notices/name.directive";
import { Texts } from "~/providers/texts/texts";
import type { BaseDetailPageComponent } from "./base-detail-page.component";
import { guideFocus } from "./focus-guide";
import { RecordStateComponent } from "./record-state.component";

/**
 * The frame of a dialog about one record, whose page provides `dialogPlace`: the fields that are put inside, and Save and
 * Cancel at its foot. A record that is only looked at has a pen at the end of the title, before what is marked with `head`.
 */
@Component({
  selector: "zep-record-dialog",
  imports: [MatIcon, MatIconButton, NameDirective, RecordStateComponent, ZepFormDialogComponent],
  template: `
    <zep-form-dialog
      [title]="page().detail.title"
      [action]="page().isEditing() && page().isReady() ? 'LCOD_LBL_SAVE' : undefined"
      [startsAtAction]="startsAtAction()"
      [form]="form()"
      (submit)="page().save()"
    >
      @if (page().record() && !page().isEditing() && page().maySave()) {
        <button matIconButton head type="button" [zepName]="texts.get('LCOD_LBL_EDIT')" (click)="page().edit()">
          <mat-icon svgIcon="edit" />
        </button>
      }
      <ng-content select="[head]" ngProjectAs="[head]" />
      <div class="place">
        <!-- They keep their room while the record is read, so that the dialog is as large before as after. -->
        <div class="fields" [class.unread]="!page().isReady()"><ng-content /></div>
        @if (!page().isReady()) {
          <zep-record-state [page]="page()" />
        }
      </div>
    </zep-form-dialog>
  `,
  styles: `
    .place,
    .fields {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 16px;
    }

    .fields,
    zep-record-state {
      grid-area: 1 / 1;
      min-height: 0;
    }

    .unread {
      visibility: hidden;
    }
  `,
})
export class ZepRecordDialogComponent<T extends { Id: number }> {
  readonly page = input.required<BaseDetailPageComponent<T>>();
  /** The focus begins at Save and not in the first field. */
  readonly startsAtAction = input(false, { transform: booleanAttribute });
  protected readonly texts = inject(Texts);
  protected readonly form = computed(() => this.page().form as FieldTree<object>);

  constructor() {
    guideFocus(this.page);
  }
}
