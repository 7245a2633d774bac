/*
 * Looks up the postal address of the position handed in as dialog data and shows a dial, then
 * either the address or a failure that offers another try. The lookup starts with the component
 * and runs again only when the failure asks for a reload. Whatever the outcome, the close button
 * stays within reach and ends the dialog with null.
 */
import { Component, inject, resource } from "@angular/core";
import { MatIconButton } from "@angular/material/button";
import { MAT_DIALOG_DATA, MatDialogRef, MatDialogTitle } from "@angular/material/dialog";
import { MatIcon } from "@angular/material/icon";

import { FailureComponent } from "~/components/notices/failure.component";
import { AdressService } from "~/providers/entities/adress.service";
import { Texts } from "~/providers/texts/texts";

/** Tells the postal address of a position. */
@Component({
  selector: "app-zep-address-dialog",
  imports: [FailureComponent, MatDialogTitle, MatIcon, MatIconButton],
  template: `
    <h2 matDialogTitle>{{ texts.get("LCOD_LBL_ADDRESS") }}</h2>
    <button matIconButton type="button" [attr.aria-label]="texts.get('LCOD_LBL_CLOSE')" (click)="cancel()">
      <mat-icon svgIcon="close" />
    </button>
    <section aria-live="polite">
      @if (address.isLoading() ? undefined : address.error(); as error) {
        <zep-failure [title]="texts.own('addressFailed')" [error]="error" (retry)="address.reload()" />
      } @else {
        <svg viewBox="0 0 100 100" width="100" height="100" aria-hidden="true">
          <path class="map" d="M8 56 36 46v38L8 94ZM64 56l28-10v38L64 94Z" />
          <path class="fold" d="M36 46l28 10v38L36 84Z" />
          <path
            class="pin"
            d="M50 76C36 58 28 46 28 32a22 22 0 0 1 44 0c0 14-8 26-22 44Zm0-35a9 9 0 1 0 0-18 9 9 0 0 0 0 18Z"
          />
        </svg>
        @if (address.isLoading()) {
          <span class="zep-dial"></span>
        } @else {
          <p>{{ address.value() ?? texts.get("LCOD_LBL_NO_DATA_FOUND") + "!" }}</p>
        }
      }
    </section>
  `,
  styles: `
    /* Names the dialog for screen readers. */
    h2 {
      position: absolute;
      clip-path: inset(50%);
    }

    button[matIconButton] {
      position: absolute;
      top: 8px;
      right: 8px;
    }

    /* As high as what stands there when the address can't be read. */
    section {
      display: grid;
      grid-template-rows: auto 1fr;
      justify-items: center;
      align-content: center;
      gap: 16px;
      box-sizing: border-box;
      min-height: 208px;
      padding: 24px;
      text-align: center;
    }

    zep-failure {
      grid-row: span 2;
      margin: -16px;
    }

    p {
      max-width: 400px;
      margin: 0;
      overflow-wrap: anywhere;
    }

    .map {
      fill: var(--mat-sys-surface-container-high);
    }

    .fold {
      fill: var(--mat-sys-outline-variant);
    }

    .pin {
      fill: var(--mat-sys-error);
      stroke: var(--mat-sys-surface);
      stroke-width: 3;
    }
  `,
})
export class ZepAddressDialogComponent {
  protected readonly texts = inject(Texts);
  readonly #addresses = inject(AdressService);
  readonly #dialog = inject<MatDialogRef<unknown, null>>(MatDialogRef);
  /**
   * Whoever opens the dialog must pass both coordinates as its data. They are a plain object and
   * not a signal, so one dialog stands for one position.
   */
  readonly #position = inject<{ lat: number; lng: number }>(MAT_DIALOG_DATA);

  /**
   * Without `params` the loader runs once at the start and then on each `reload()`. A reload keeps
   * the old error until the new answer is there, so the template asks `isLoading()` first, or the
   * failure would stay during the retry. `value()` throws while there is an error, which is why it
   * is read only in the branch without one. Null and undefined both become the text for no data;
   * an empty string would not.
   */
  protected readonly address = resource({
    loader: () => this.#addresses.getAdress(this.#position.lat, this.#position.lng),
  });

  /**
   * The dialog has no result to hand back, so the opener gets null, which is also the only result
   * that the type of `#dialog` admits.
   */
  cancel(): void {
    this.#dialog.close(null);
  }
}
