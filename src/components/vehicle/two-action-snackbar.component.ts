import { Component, inject } from "@angular/core";
import { MatButton } from "@angular/material/button";
import { MAT_SNACK_BAR_DATA, MatSnackBarRef } from "@angular/material/snack-bar";

import type { Position } from "~/models/position";
import type { GpsListRow } from "~/models/system/records";
import { OutsideMaps } from "~/providers/platform/outside-maps";
import { Texts } from "~/providers/texts/texts";

export interface DirectionsNotice {
  /** The product to which the map draws the way. */
  selectedProductId: number;
  productGpsList: readonly GpsListRow[];
  /** Where the user is, as far as that was known when the bar opened. */
  currentLocation?: Position;
}

/** Stands by while the map draws the way to a product, and opens the place in a map that guides people there. */
@Component({
  selector: "app-two-action-snackbar",
  imports: [MatButton],
  template: `
    <button matButton="filled" type="button" (click)="doAction()">{{ texts.get("LCOD_LBL_OPEN_NAVIGATION") }}</button>
    <button matButton type="button" (click)="cancel()">{{ texts.get("LCOD_LBL_CLOSE") }}</button>
  `,
  styles: `
    :host {
      --mat-button-filled-container-color: var(--mat-sys-inverse-primary);
      --mat-button-filled-label-text-color: var(--mat-sys-inverse-surface);
      --mat-button-text-label-text-color: var(--mat-sys-inverse-on-surface);
      display: flex;
      gap: 8px;
    }
  `,
})
export class TwoActionSnackbarComponent {
  protected readonly texts = inject(Texts);
  readonly #notice = inject<DirectionsNotice>(MAT_SNACK_BAR_DATA);
  readonly #bar = inject(MatSnackBarRef);
  readonly #maps = inject(OutsideMaps);

  /** The bar stays: people come back from the other map. */
  doAction(): void {
    const { selectedProductId, productGpsList, currentLocation } = this.#notice;
    const product = productGpsList.find(({ ProductId }) => ProductId === selectedProductId);
    if (product) this.#maps.show(product, { from: currentLocation });
  }

  cancel(): void {
    this.#bar.dismiss();
  }
}
