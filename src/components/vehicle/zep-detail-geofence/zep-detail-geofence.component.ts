import { Component, effect, inject, signal } from "@angular/core";
import { form, FormField, FormRoot, maxLength, readonly, required, validate } from "@angular/forms/signals";
import { MatButton } from "@angular/material/button";
import {
  MAT_DIALOG_DATA,
  MatDialogActions,
  MatDialogContent,
  MatDialogRef,
  MatDialogTitle,
} from "@angular/material/dialog";
import { MatRadioButton, MatRadioGroup } from "@angular/material/radio";

import { BaseComponent } from "~/components/base.component";
import { SubmitButtonComponent } from "~/components/fields/submit-button.component";
import { ZepProductChipsAutocompleteComponent } from "~/components/fields/zep-product-chips-autocomplete/zep-product-chips-autocomplete.component";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { RestrictTypePipePipe } from "~/components/list/value-pipes";
import type { Draft } from "~/models/draft";
import { HttpError } from "~/models/http-error";
import type { GeofenceCoordinate, GeofenceDefinition, Product } from "~/models/system/records";
import { GeofenceService } from "~/providers/entities/geofence.service";
import { Texts } from "~/providers/texts/texts";

/** What was drawn on the map. */
export interface DrawnArea {
  /** The corners in the order in which they were set. */
  readonly polygon: readonly Draft<GeofenceCoordinate>[];
  /** In decares. */
  readonly area: number;
}

/** Makes an area that was drawn on the map a new geofence. Whoever may not add one learns how large the area is. */
@Component({
  selector: "zep-detail-geofence",
  imports: [
    FormField,
    FormRoot,
    MatButton,
    MatDialogActions,
    MatDialogContent,
    MatDialogTitle,
    MatRadioButton,
    MatRadioGroup,
    RestrictTypePipePipe,
    SubmitButtonComponent,
    ZepProductChipsAutocompleteComponent,
    ZepTextFieldComponent,
  ],
  templateUrl: "./zep-detail-geofence.component.html",
  styles: `
    mat-dialog-content {
      display: grid;
      grid-template-columns: minmax(0, 7fr) minmax(0, 3fr);
      gap: 16px 24px;
    }

    .wide {
      grid-column: 1 / -1;
    }

    /* The first circle stands below the edge of the fields. */
    mat-radio-group {
      display: flex;
      flex-wrap: wrap;
      gap: 0 16px;
      margin: -8px;
    }

    mat-dialog-actions {
      gap: 8px;
    }

    @media (width < 600px) {
      mat-dialog-content {
        grid-template-columns: minmax(0, 1fr);
      }
    }
  `,
})
export class ZEPDetailGeofence extends BaseComponent {
  protected readonly texts = inject(Texts);
  readonly #service = inject(GeofenceService);
  readonly #dialog = inject(MatDialogRef);
  readonly #drawn = inject<DrawnArea>(MAT_DIALOG_DATA);

  protected readonly mayAdd = this.zepIsAuthorized(this.abilities.geofenceAdd);
  protected readonly area = `${this.#drawn.area.toFixed(2)} ${this.texts.get("LCOD_LBL_DECARE")}`;

  readonly #geofence = signal({ Name: "", products: [] as readonly Product[], RestrictType: false });
  protected readonly form = form(
    this.#geofence,
    (path) => {
      readonly(path, ({ state }) => state.submitting());
      required(path.Name);
      validate(path.Name, ({ value }) => (value().trim() ? undefined : { kind: "required" }));
      maxLength(path.Name, 50);
    },
    { name: "geofence", submission: { action: () => this.onOkClick() } },
  );

  constructor() {
    super();
    // A press beside the dialog must not take away what may yet have to be sent again.
    effect(() => (this.#dialog.disableClose = this.form().submitting()));
  }

  /** Creates the geofence. Until that has succeeded, all that was drawn and typed stays. */
  async onOkClick(): Promise<void> {
    const { Name, RestrictType, products } = this.#geofence();
    const geofence: Draft<GeofenceDefinition> = {
      Id: 0,
      Name: Name.trim(),
      RestrictType,
      StatusId: 1,
      UserId: 0,
      GeofenceCoordinate: this.#drawn.polygon,
      GeofenceDefinitionToProduct: products.map(({ Id }) => ({
        GeofenceDefinition: null,
        GeofenceDefinitionId: 0,
        Product: null,
        ProductId: Id,
      })),
      GeofenceDefinitionToUser: [],
      GeofenceBreach: [],
    };
    try {
      await this.#service.addGeofence(geofence);
      this.dialogClose();
    } catch (error) {
      // The service has told the user.
      if (!(error instanceof HttpError)) throw error;
    }
  }

  dialogClose(): void {
    this.#dialog.close();
  }
}
