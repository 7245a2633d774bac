import { Component, inject } from "@angular/core";
import { FormField, maxLength } from "@angular/forms/signals";
import { MAT_DIALOG_DATA } from "@angular/material/dialog";

import { dialogForm } from "~/components/fields/zep-form-dialog/dialog-form";
import { ZepFormDialogComponent } from "~/components/fields/zep-form-dialog/zep-form-dialog.component";
import { ZepStatusFieldComponent } from "~/components/fields/zep-status-field/zep-status-field.component";
import { type GeofenceFields, GeofenceFieldsComponent } from "~/components/geofences/geofence-fields.component";
import type { GeofenceDefinition } from "~/models/system/records";
import { GeofenceService } from "~/providers/entities/geofence.service";
import { InformationService } from "~/providers/platform/information.service";
import { expandedGeofence } from "./expanded-geofence";

/** Changes what a geofence is called and which products it watches. Its corners are moved on the map. */
@Component({
  selector: "geofence-edit-dialog",
  imports: [FormField, GeofenceFieldsComponent, ZepFormDialogComponent, ZepStatusFieldComponent],
  template: `
    <zep-form-dialog startsAtAction title="LCOD_LBL_UPDATE_GEOFENCE" action="LCOD_LBL_SAVE" [form]="form">
      <geofence-fields [form]="form"><zep-status-field [formField]="form.StatusId" /></geofence-fields>
    </zep-form-dialog>
  `,
})
export class GeofenceEditDialogComponent {
  readonly #service = inject(GeofenceService);
  readonly #notices = inject(InformationService);
  readonly #geofence = inject<GeofenceDefinition>(MAT_DIALOG_DATA);

  protected readonly form = dialogForm<GeofenceFields & { StatusId: number }>({
    draft: {
      Name: this.#geofence.Name,
      products: (this.#geofence.GeofenceDefinitionToProduct ?? []).flatMap(({ Product }) => Product ?? []),
      RestrictType: this.#geofence.RestrictType,
      StatusId: this.#geofence.StatusId,
    },
    rules: (path) => maxLength(path.Name, 50),
    check: ({ Name }) => {
      if (!Name.trim()) this.#notices.showSnackBar("error", "All Fields Are Required!");
      return !!Name.trim();
    },
    send: ({ products, ...fields }) =>
      this.#service.withRelated(expandedGeofence).updateGeofence({
        ...this.#geofence,
        ...fields,
        Status: undefined,
        GeofenceDefinitionToProduct: products.map(({ Id }) => ({ ProductId: Id })),
      }),
  });
}
