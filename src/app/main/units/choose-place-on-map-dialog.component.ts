/*
 * Shows a map with a pin and the address of the place where it stands. The place is the one value
 * of the form: moving the pin sets it, the map and the coordinates follow it, and an effect looks
 * up its address. Saving gives the place back to the opener as plain degrees. With a fixed pin the
 * same dialog only shows a place and can just be closed.
 */
import { Component, effect, inject, signal, untracked } from "@angular/core";
import { MAT_DIALOG_DATA } from "@angular/material/dialog";

import { dialogForm } from "~/components/fields/zep-form-dialog/dialog-form";
import { ZepFormDialogComponent } from "~/components/fields/zep-form-dialog/zep-form-dialog.component";
import { MapPinComponent } from "~/components/map/map-pin.component";
import { MapViewComponent } from "~/components/map/map-view.component";
import { NoteComponent } from "~/components/notices/note.component";
import { Latest } from "~/models/latest";
import type { Position } from "~/models/position";
import { AdressService } from "~/providers/entities/adress.service";
import { written } from "~/providers/rest/written";
import { Texts } from "~/providers/texts/texts";

/** In degrees. */
export interface ChosenPlace {
  lat: number;
  lng: number;
}

/** Where the pin stands at first, and whether it stays there. */
export interface StartingPlace {
  startLatitude: number;
  startLongitude: number;
  isFixed?: boolean;
}

/** Where it stands as long as there is no place. */
const nowhere: StartingPlace = { startLatitude: 39.98368264872223, startLongitude: 32.55145748834838 };

/** Lets the user choose a place by moving a pin on the map. */
@Component({
  selector: "choose-place-on-map-dialog",
  imports: [MapPinComponent, MapViewComponent, NoteComponent, ZepFormDialogComponent],
  template: `
    <zep-form-dialog
      [title]="isFixed ? 'LCOD_LBL_ADDRESS' : texts.own('chooseOnMap')"
      [form]="form"
      [action]="isFixed ? undefined : 'LCOD_LBL_SAVE'"
      [cancel]="isFixed ? 'LCOD_LBL_CLOSE' : 'LCOD_LBL_CANCEL'"
    >
      @if (!isFixed) {
        <zep-note icon="info">{{ texts.get("LCOD_LBL_SELECT_LAT_LNG_HINT") }}</zep-note>
      }
      @let place = form.place().value();
      <zep-map-view [center]="place" [zoom]="15">
        <zep-map-pin
          [name]="texts.get('LCOD_LBL_SELECT_LAT_LNG_HINT')"
          [isFixed]="isFixed"
          [at]="place"
          (atChange)="form.place().value.set($event)"
        />
      </zep-map-view>
      <dl>
        <dt>{{ texts.get("LCOD_LBL_ADDRESS") }}:</dt>
        <dd class="address" aria-live="polite" [class.old]="place !== addressed()">{{ address() }}</dd>
        <dt>{{ texts.get("LCOD_LBL_LATITUDE") }}:</dt>
        <dd>{{ place.Latitude }}</dd>
        <dt>{{ texts.get("LCOD_LBL_LONGITUDE") }}:</dt>
        <dd>{{ place.Longitude }}</dd>
      </dl>
    </zep-form-dialog>
  `,
  styles: `
    zep-note {
      margin: 0;
      color: var(--mat-sys-on-surface-variant);
    }

    zep-map-view {
      height: 300px;
    }

    dl {
      display: grid;
      grid-template-columns: auto minmax(0, 1fr);
      gap: 4px 12px;
      margin: 0;
    }

    dt {
      color: var(--mat-sys-on-surface-variant);
    }

    dd {
      margin: 0;
      overflow-wrap: anywhere;
    }

    // Two lines, so that what stands below doesn't move with every address.
    .address {
      min-height: 40px;
    }

    .old {
      color: var(--mat-sys-outline);
    }
  `,
})
export class ChoosePlaceOnMapDialogComponent {
  protected readonly texts = inject(Texts);
  readonly #addresses = inject(AdressService);
  /**
   * Opened without data it starts at the default place, so an opener that has no coordinates hands
   * in nothing rather than zeros, which would be a real place.
   */
  readonly #start = inject<StartingPlace | null>(MAT_DIALOG_DATA) ?? nowhere;
  /**
   * Decides on the title, the hint, the buttons and whether the pin can be moved. Left out, it
   * means a pin that moves.
   */
  protected readonly isFixed = this.#start.isFixed ?? false;

  /**
   * Latitude and longitude are one field, so a move changes both at once and asks for one address
   * instead of two. Sending only renames them to the lat and lng that the opener expects.
   */
  protected readonly form = dialogForm({
    draft: { place: { Latitude: this.#start.startLatitude, Longitude: this.#start.startLongitude } },
    send: ({ place }): ChosenPlace => ({ lat: place.Latitude, lng: place.Longitude }),
  });
  protected readonly address = signal("");
  /** The place whose address it is. */
  protected readonly addressed = signal<Position | undefined>(undefined);
  /**
   * One instance for the whole dialog, as every lookup has to pass through the same one to be told
   * from the others.
   */
  readonly #latest = new Latest();

  constructor() {
    // Runs once for the starting place and again whenever the form has another one.
    effect(() => {
      const place = this.form.place().value();
      // Only the place may start a lookup. Without untracked, signals that are read on the way
      // into the request would become triggers too.
      untracked(() => void this.#getAddress(place));
    });
  }

  /** When that fails, what was found for another place stays, and looks like it. */
  async #getAddress(place: Position): Promise<void> {
    await written(this.#latest.of(this.#addresses.getAdress(place.Latitude, place.Longitude)), (address) => {
      // No address for a place is shown as a dash, so that it differs from the empty text before
      // the first answer.
      this.address.set(address ?? "-");
      // It has to be the same object as the form's, since the template compares the two by
      // identity. Until the answer for a new place is in, they differ and the address is greyed
      // out.
      this.addressed.set(place);
    });
  }
}
