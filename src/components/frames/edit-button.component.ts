/*
 * Shows a button that calls the page's `edit` while there is a record, no editing is under way and
 * `maySave` allows it. A reason from `whyNot` disables the button and becomes its title, which
 * `disabledInteractive` keeps within reach of pointer and focus. Without a button the host is
 * empty and takes no room.
 */
import { Component, inject, input } from "@angular/core";
import { MatButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";

import { Texts } from "~/providers/texts/texts";
import type { BaseDetailPageComponent } from "./base-detail-page.component";

/** Begins the editing of a record that is only read, for whoever may change it. */
@Component({
  selector: "zep-edit-button",
  imports: [MatButton, MatIcon],
  template: `
    @if (page().record() && !page().isEditing() && page().maySave()) {
      @let reason = page().whyNot("edit");
      <button
        matButton="outlined"
        type="button"
        class="zep-phone-foot"
        disabledInteractive
        [disabled]="!!reason"
        [attr.data-answers]="reason"
        [title]="reason ?? ''"
        (click)="page().edit()"
      >
        <mat-icon svgIcon="edit" />
        {{ texts.get("LCOD_LBL_EDIT") }}
      </button>
    }
  `,
  styles: `
    :host {
      display: grid;
    }

    :host(:empty) {
      display: none;
    }
  `,
})
export class EditButtonComponent<T extends { Id: number }> {
  /**
   * Required: reading it before it is bound, as in a constructor, throws.
   */
  readonly page = input.required<BaseDetailPageComponent<T>>();
  protected readonly texts = inject(Texts);
}
