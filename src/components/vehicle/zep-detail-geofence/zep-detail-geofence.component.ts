/*
 * Turns a drawn outline into a new geofence: the user gives a name, a choice of type and the
 * products it concerns, and the form sends these with the corners. Corners and area come as dialog
 * data and are never changed here. The form's rules look at the draft as typed, while `send`
 * tidies the name and builds the record that the service stores. Whether the user may add
 * geofences is settled once, when the dialog is created.
 */
import { Component, inject } from "@angular/core";
import { FormField, maxLength, required, validate } from "@angular/forms/signals";
import { MAT_DIALOG_DATA } from "@angular/material/dialog";
import { MatRadioButton, MatRadioGroup } from "@angular/material/radio";

import { BaseComponent } from "~/components/base.component";
import { dialogForm } from "~/components/fields/zep-form-dialog/dialog-form";
import { ZepFormDialogComponent } from "~/components/fields/zep-form-dialog/zep-form-dialog.component";
import { ZepProductChipsAutocompleteComponent } from "~/components/fields/zep-product-chips-autocomplete/zep-product-chips-autocomplete.component";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { RestrictTypePipePipe } from "~/components/list/value-pipes";
import type { Draft } from "~/models/draft";
import type { GeofenceCoordinate, Product } from "~/models/system/records";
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
    MatRadioButton,
    MatRadioGroup,
    RestrictTypePipePipe,
    ZepFormDialogComponent,
    ZepProductChipsAutocompleteComponent,
    ZepTextFieldComponent,
  ],
  templateUrl: "./zep-detail-geofence.component.html",
  styles: `
    .fields {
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

    @media (width < 600px) {
      .fields {
        grid-template-columns: minmax(0, 1fr);
      }
    }
  `,
})
export class ZEPDetailGeofence extends BaseComponent {
  /**
   * Has to stand above `area`, whose initial value already reads a text; fields are set in the
   * order in which they are written.
   */
  protected readonly texts = inject(Texts);
  readonly #service = inject(GeofenceService);
  readonly #drawn = inject<DrawnArea>(MAT_DIALOG_DATA);

  protected readonly mayAdd = this.zepIsAuthorized(this.abilities.geofenceAdd);
  /**
   * The figure arrives in decares, so nothing is converted here, only rounded: 12.346 is shown as
   * 12.35 before the unit.
   */
  protected readonly area = `${this.#drawn.area.toFixed(2)} ${this.texts.get("LCOD_LBL_DECARE")}`;

  /**
   * `draft` sets the initial values and with them the types of the fields that `rules` and `send`
   * work on. The products are whole records here, and only `send` reduces them to their ids.
   */
  protected readonly form = dialogForm({
    draft: { Name: "", products: [] as readonly Product[], RestrictType: false },
    rules: (path) => {
      required(path.Name);
      // `required` is content with a name of spaces alone, which `send` would trim to nothing.
      // This rule refuses it with the same kind of error, so both cases can be told in the same
      // way.
      validate(path.Name, ({ value }) => (value().trim() ? undefined : { kind: "required" }));
      // Counts the name as typed, before `send` trims it: spaces at either end use up some of the
      // 50 characters.
      maxLength(path.Name, 50);
    },
    // Trims the name and passes the corners on in the order in which they were set, since another
    // order would make another outline. Each chosen product becomes a link that carries its id
    // alone, with null in place of the records on both ends; without products the list is empty.
    send: ({ Name, RestrictType, products }) =>
      this.#service.addGeofence({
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
      }),
  });
}
