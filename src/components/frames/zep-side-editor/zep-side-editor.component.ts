import { booleanAttribute, Component, inject, input } from "@angular/core";
import { MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";

import type { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { EditButtonComponent } from "~/components/frames/edit-button.component";
import { guideFocus, takeFocus } from "~/components/frames/focus-guide";
import { ZepRecordFormComponent } from "~/components/frames/zep-record-form/zep-record-form.component";
import { Texts } from "~/providers/texts/texts";

/**
 * The frame of the editors that stand beside a list: one column of fields below the name of what is edited. An editor with
 * too many fields for that is wide and takes the list's place.
 */
@Component({
  selector: "zep-side-editor",
  imports: [EditButtonComponent, MatIcon, MatIconButton, ZepRecordFormComponent],
  host: {
    role: "region",
    tabindex: "-1",
    "[attr.aria-label]": "texts.get(page().detail.title)",
    "[class.wide]": "isWide()",
  },
  template: `
    <header [class.editing]="page().isEditing() && page().isReady()">
      <h2>{{ texts.get(page().detail.title) }}</h2>
      <zep-edit-button class="edit" [page]="page()" />
      <ng-content select="[head]" />
      <button matIconButton type="button" [attr.aria-label]="texts.get('LCOD_LBL_CLOSE')" (click)="page().close()">
        <mat-icon svgIcon="close" />
      </button>
    </header>
    <zep-record-form [page]="page()"><ng-content /></zep-record-form>
  `,
  styleUrl: "./zep-side-editor.component.scss",
})
export class ZepSideEditorComponent<T extends { Id: number }> {
  readonly page = input.required<BaseDetailPageComponent<T>>();
  readonly isWide = input(false, { transform: booleanAttribute });
  protected readonly texts = inject(Texts);

  constructor() {
    takeFocus();
    guideFocus(this.page);
  }
}
