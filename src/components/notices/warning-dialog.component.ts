/*
 * Shows the `Warning` that `Warnings.tell` hands in as the dialog's data, drawing title, message,
 * entries and button only as far as they are given. Nothing is asked here, so both the close mark
 * and the button close it with undefined. The id `warning` on the upper block is what `tell`
 * passes as `ariaLabelledBy`, so sign, title and message together name the dialog.
 */
import { Component, inject } from "@angular/core";
import { MatButton, MatIconButton } from "@angular/material/button";
import { MAT_DIALOG_DATA, MatDialogActions, MatDialogClose, MatDialogContent } from "@angular/material/dialog";
import { MatIcon } from "@angular/material/icon";

import { Texts } from "~/providers/texts/texts";
import type { Warning } from "./warnings";

/** Tells the user something that he has to know before he goes on. */
@Component({
  selector: "app-warning-dialog",
  imports: [MatButton, MatDialogActions, MatDialogClose, MatDialogContent, MatIcon, MatIconButton],
  template: `
    <button
      matIconButton
      type="button"
      class="close"
      [matDialogClose]="undefined"
      [aria-label]="texts.get('LCOD_LBL_CLOSE')"
    >
      <mat-icon svgIcon="close" />
    </button>
    <div id="warning" class="what">
      <mat-icon [svgIcon]="warning.icon ?? 'warning'" />
      @if (warning.title; as title) {
        <h2>{{ texts.get(title) }}</h2>
      }
      @if (warning.message; as message) {
        <p>{{ texts.get(message) }}</p>
      }
    </div>
    @if (warning.entries; as entries) {
      <mat-dialog-content tabindex="0">
        @for (entry of entries; track $index) {
          <dl>
            @for (detail of entry; track $index) {
              <div>
                <dt>{{ texts.get(detail[0]) }}:</dt>
                <dd>{{ detail[1] || "-" }}</dd>
              </div>
            }
          </dl>
        }
      </mat-dialog-content>
    }
    @if (warning.button ?? (warning.entries && "LCOD_LBL_OK"); as button) {
      <mat-dialog-actions align="center">
        <button matButton="filled" type="button" cdkFocusInitial [matDialogClose]="undefined">
          {{ texts.get(button) }}
        </button>
      </mat-dialog-actions>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      max-height: 80vh;
    }

    .close,
    .what,
    mat-dialog-actions {
      flex: none;
    }

    .close {
      align-self: end;
      margin: 8px 8px 0;
    }

    .what {
      padding: 0 24px 20px;
      text-align: center;

      mat-icon {
        width: 64px;
        height: 64px;
        color: var(--mat-sys-error);
      }
    }

    h2 {
      margin: 16px 0 0;
      font: var(--mat-sys-title-large);
    }

    p {
      margin: 16px 0 8px;
    }

    // Only what it is about scrolls, however much that is.
    mat-dialog-content {
      max-height: none;
      border-top: 1px solid var(--mat-sys-outline-variant);
    }

    dl {
      margin: 0;
      padding: 12px 0;

      & + & {
        border-top: 1px solid var(--mat-sys-outline-variant);
      }

      div {
        display: grid;
        grid-template-columns: 2fr 3fr;
        gap: 8px;
      }
    }

    dt {
      color: var(--mat-sys-on-surface-variant);
    }

    dd {
      margin: 0;
      overflow-wrap: anywhere;
    }
  `,
})
export class WarningDialogComponent {
  /**
   * Looks up title, message, button and the names of the details. The values of the details are
   * data and are shown without a lookup, with "-" for one that is missing.
   */
  protected readonly texts = inject(Texts);
  /**
   * What is set decides the layout. A message alone gives the sign, the message and the close
   * mark. Entries add a list that scrolls by itself and can take the focus, so that the keyboard
   * can scroll it, too. They also bring a button: without a key of its own it takes "LCOD_LBL_OK".
   * An empty array still counts as entries here and in the width that `tell` chooses.
   */
  protected readonly warning = inject<Warning>(MAT_DIALOG_DATA);
}
