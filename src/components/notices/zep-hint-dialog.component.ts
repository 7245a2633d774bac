/*
 * Shows a hint from the dialog's data below a header with a close mark, and places its own dialog
 * near the upper edge of the window as soon as it is created.
 */
import { Component, inject } from "@angular/core";
import { MatIconButton } from "@angular/material/button";
import {
  MAT_DIALOG_DATA,
  MatDialogClose,
  MatDialogContent,
  MatDialogRef,
  MatDialogTitle,
} from "@angular/material/dialog";
import { MatIcon } from "@angular/material/icon";

import { phoneLayout } from "~/providers/platform/phone-layout";
import { Texts } from "~/providers/texts/texts";
import { MarkupDirective } from "./markup.directive";

/** Explains the page that shows. */
@Component({
  selector: "zep-hint-dialog",
  imports: [MarkupDirective, MatDialogClose, MatDialogContent, MatDialogTitle, MatIcon, MatIconButton],
  template: `
    <header>
      <mat-icon svgIcon="lightbulb" />
      <h2 matDialogTitle>{{ texts.get("LCOD_LBL_HINT") }}</h2>
      <button matIconButton matDialogClose type="button" [aria-label]="texts.get('LCOD_LBL_CLOSE')">
        <mat-icon svgIcon="close" />
      </button>
    </header>
    <mat-dialog-content [zepMarkup]="data.hint" />
  `,
  styles: `
    :host {
      --mat-dialog-headline-padding: 0;
      --mat-dialog-content-padding: 16px;
    }

    header {
      display: flex;
      align-items: center;
      gap: 8px;
      padding: 8px 8px 8px 16px;
      border-bottom: 1px solid var(--mat-sys-outline-variant);
    }

    header > mat-icon {
      width: 20px;
      height: 20px;
      color: var(--mat-sys-on-surface-variant);
    }

    h2 {
      flex: 1;
    }

    /* The dialog ends above the lower edge of the window. */
    mat-dialog-content {
      max-height: calc(100dvh - 6rem - 80px);
    }
  `,
})
export class ZepHintDialogComponent {
  protected readonly texts = inject(Texts);
  /**
   * The hint holds markup, so it goes through `zepMarkup`; interpolated, its tags would show as
   * text.
   */
  protected readonly data = inject<{ hint: string }>(MAT_DIALOG_DATA);

  /**
   * The layout is read once, so an open dialog keeps its place when the layout changes.
   */
  constructor() {
    // Below the button that opens it, clear of what the hint tells about.
    const right = phoneLayout()() ? undefined : "10rem";
    // Without `right` Material centres the dialog horizontally. The 6rem return in the content's
    // `max-height` and have to change with it: in a window 800px high, at 16px to the rem, 800 -
    // 96 - 80 leaves the content 624px before it scrolls.
    inject(MatDialogRef).updatePosition({ top: "6rem", right });
  }
}
