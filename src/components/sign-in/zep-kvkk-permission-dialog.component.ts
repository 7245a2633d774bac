/*
 * Shows the company's consent text in a dialog and, unless it was opened for reading, records that
 * the user accepts it. The text loads on creation, and its state picks between a dial, a failure
 * with a retry, and the text. The acceptance path doesn't depend on that state: checking the box
 * enables OK, which writes the permission, stores its number in the session and only then closes.
 */
import { Component, inject, resource, signal, ViewEncapsulation } from "@angular/core";
import { MatButton } from "@angular/material/button";
import { MatCheckbox } from "@angular/material/checkbox";
import {
  MAT_DIALOG_DATA,
  MatDialogActions,
  MatDialogContent,
  MatDialogRef,
  MatDialogTitle,
} from "@angular/material/dialog";

import { FailureComponent } from "~/components/notices/failure.component";
import { KvkkCompanyService } from "~/providers/entities/kvkk-company.service";
import { SystemLoginPermissionService } from "~/providers/entities/system-login-permission.service";
import { TokenStorage } from "~/providers/session/token-storage.service";
import { Texts } from "~/providers/texts/texts";
import { ConsentComponent } from "./consent.component";

/**
 * The company's text about personal data. Opened with the data "view" it is there to be read; else the user accepts it,
 * also when it can't be read, so that nobody is locked out.
 */
@Component({
  selector: "app-zep-kvkk-permission-dialog",
  imports: [
    ConsentComponent,
    FailureComponent,
    MatButton,
    MatCheckbox,
    MatDialogActions,
    MatDialogContent,
    MatDialogTitle,
  ],
  template: `
    <h2 mat-dialog-title>{{ texts.get("LCOD_LBL_KVKK_TEXT") }}</h2>
    <mat-dialog-content tabindex="0">
      @if (kvkkCompanies.isLoading()) {
        <span class="zep-dial"></span>
      } @else if (kvkkCompanies.error(); as error) {
        <zep-failure [title]="texts.own('consentUnread')" [error]="error" (retry)="kvkkCompanies.reload()" />
      } @else {
        <zep-consent [text]="kvkkCompanies.value()?.[0]?.KvkkText ?? ''" />
      }
    </mat-dialog-content>
    <mat-dialog-actions>
      @if (isForReading) {
        <button matButton="outlined" type="button" (click)="closeDialog()">{{ texts.get("LCOD_LBL_CLOSE") }}</button>
      } @else {
        <mat-checkbox [checked]="isAccepted()" (change)="isAccepted.set($event.checked)">
          <strong>{{ texts.get("LCOD_LBL_KVKK_ACCEPTED") }}</strong>
        </mat-checkbox>
        <button
          matButton="filled"
          type="button"
          [disabled]="!isAccepted()"
          [showProgress]="isWriting()"
          (click)="onOkClick()"
        >
          {{ texts.get("LCOD_LBL_OK") }}
          <span class="zep-dial" progressIndicator></span>
        </button>
      }
    </mat-dialog-actions>
  `,
  encapsulation: ViewEncapsulation.None,
  styles: `
    app-zep-kvkk-permission-dialog {
      /* The text has headings of its own; this one names the dialog for screen readers. */
      > h2.mat-mdc-dialog-title {
        position: absolute;
        clip-path: inset(50%);
      }

      > .mat-mdc-dialog-content {
        min-height: 120px;

        &:focus-visible {
          outline-offset: -2px;
        }
      }

      .zep-dial {
        margin: auto;
      }

      > .mat-mdc-dialog-actions {
        gap: 8px 16px;
        padding: 12px 24px;
        border-top: 1px solid var(--mat-sys-outline-variant);

        mat-checkbox {
          flex: 1 1 240px;
          margin-left: -7px;
        }

        strong {
          font-weight: 600;
        }

        button {
          margin-left: auto;
        }
      }
    }
  `,
})
export class ZepKvkkPermissionDialogComponent {
  protected readonly texts = inject(Texts);
  readonly #companies = inject(KvkkCompanyService);
  readonly #permissions = inject(SystemLoginPermissionService);
  readonly #session = inject(TokenStorage);
  /**
   * Closes with true after a recorded acceptance and false from the close button; a dismissal by
   * Escape or the backdrop, where allowed, gives undefined.
   */
  readonly #dialog = inject<MatDialogRef<unknown, boolean>>(MatDialogRef);

  /**
   * Compared strictly, so missing data or any other value leads to acceptance. It is fixed for the
   * life of the dialog.
   */
  protected readonly isForReading = inject<unknown>(MAT_DIALOG_DATA) === "view";
  /**
   * The loader depends on no signal, so it runs once and again only on retry. The template must
   * ask for the error before the value, because reading the value of a failed resource throws. An
   * empty list shows an empty text.
   */
  protected readonly kvkkCompanies = resource({ loader: () => this.#companies.getKvkkCompany() });
  protected readonly isAccepted = signal(false);
  protected readonly isWriting = signal(false);

  /** Records the acceptance. A failure tells itself, and OK can be pressed again. */
  protected async onOkClick(): Promise<void> {
    // The button's disabled state follows the checkbox alone, so this stops a second press from
    // writing a second record. The flag is set before the first await, so that a quick second
    // click already finds it.
    if (this.isWriting()) return;
    this.isWriting.set(true);
    try {
      const permission = { Id: 0, UserId: 0, CompanyId: 0, IP: " ", DeviceInfo: " " };
      // A rejection here skips both the storing and the closing.
      const { Id } = await this.#permissions.addSystemLoginPermission(permission);
      // The session's token was given before and says that there is no consent.
      await this.#session.storekvkkPermissionId(Id);
      // Comes last, so that whoever waits for true finds the number already stored. The writing
      // flag stays set, which blocks further presses while the dialog closes.
      this.#dialog.close(true);
    } catch {
      // Only a failure releases the button; the checkbox keeps its state.
      this.isWriting.set(false);
    }
  }

  protected closeDialog(): void {
    this.#dialog.close(false);
  }
}
