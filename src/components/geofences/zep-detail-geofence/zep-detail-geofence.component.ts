import { NgTemplateOutlet } from "@angular/common";
import { Component, inject } from "@angular/core";
import { maxLength } from "@angular/forms/signals";
import { MAT_DIALOG_DATA } from "@angular/material/dialog";

import { BaseComponent } from "~/components/base.component";
import { dialogForm } from "~/components/fields/zep-form-dialog/dialog-form";
import { ZepFormDialogComponent } from "~/components/fields/zep-form-dialog/zep-form-dialog.component";
import { notBlank } from "~/components/fields/zep-text-field/not-blank";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { type GeofenceFields, GeofenceFieldsComponent } from "~/components/geofences/geofence-fields.component";
import type { Draft } from "~/models/draft";
import type { GeofenceCoordinate } from "~/models/system/records";
import { GeofenceService } from "~/providers/entities/geofence.service";
import { Texts } from "~/providers/texts/texts";

/** What was drawn on the map. */
export interface DrawnArea {
  /** The corners in the order in which they were set. */
  readonly polygon: readonly Draft<GeofenceCoordinate>[];
  /** In decares. */
  readonly area: number;
}

const nothing: GeofenceFields & { corners: DrawnArea["polygon"] } = {
  Name: "",
  products: [],
  RestrictType: false,
  corners: [],
};

/** Makes an area that was drawn on the map a new geofence. Whoever may not add one learns how large the area is. */
@Component({
  selector: "zep-detail-geofence",
  imports: [GeofenceFieldsComponent, NgTemplateOutlet, ZepFormDialogComponent, ZepTextFieldComponent],
  templateUrl: "./zep-detail-geofence.component.html",
})
export class ZEPDetailGeofence extends BaseComponent {
  protected readonly texts = inject(Texts);
  readonly #service = inject(GeofenceService);
  readonly #drawn = inject<DrawnArea>(MAT_DIALOG_DATA);

  protected readonly mayAdd = this.zepIsAuthorized(this.abilities.geofenceAdd);
  protected readonly area = `${this.#drawn.area.toFixed(2)} ${this.texts.get("LCOD_LBL_DECARE")}`;

  protected readonly form = dialogForm({
    draft: nothing,
    // To draw a border anew is more work than to name it.
    entered: this.mayAdd ? { ...nothing, corners: this.#drawn.polygon } : undefined,
    rules: (path) => {
      notBlank(path.Name);
      maxLength(path.Name, 50);
    },
    send: ({ Name, RestrictType, products, corners }) =>
      this.#service.addGeofence({
        Id: 0,
        Name: Name.trim(),
        RestrictType,
        StatusId: 1,
        UserId: 0,
        GeofenceCoordinate: corners,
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
