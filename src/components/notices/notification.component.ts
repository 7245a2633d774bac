import { Component, inject } from "@angular/core";
import { MatButton } from "@angular/material/button";
import { MAT_SNACK_BAR_DATA, MatSnackBarAction } from "@angular/material/snack-bar";

export interface TwoLineNotice {
  /** The first line. */
  fi: string;
  /** The second line. */
  se: string;
  /** Closes the notice bar. */
  preClose: () => void;
}

/** A notice of two lines. Whoever opens a notice bar with it sets where and for how long. */
@Component({
  selector: "two-line-snackbar",
  imports: [MatButton, MatSnackBarAction],
  template: `
    <p>
      <u>{{ notice.fi }}</u><br />{{ notice.se }}
    </p>
    <button type="button" matButton matSnackBarAction (click)="dismissSnack()">Kapat</button>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: 75% 20%;
      column-gap: 5%;
      align-items: center;
    }

    p {
      margin: 0;
      overflow-wrap: anywhere;
    }
  `,
})
export class NotificationComponent {
  protected readonly notice = inject<TwoLineNotice>(MAT_SNACK_BAR_DATA);

  dismissSnack(): void {
    this.notice.preClose();
  }
}
