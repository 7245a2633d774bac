/*
 * Edits the name, the products, the restriction type and the status of one geofence. The draft
 * turns the stored record into form fields, and the body turns them back into a record for
 * updateGeofence.
 */
import { Component, inject } from "@angular/core";
import { FormField, maxLength } from "@angular/forms/signals";

import { ZepStatusFieldComponent } from "~/components/fields/zep-status-field/zep-status-field.component";
import { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { dialogPlace } from "~/components/frames/dialog-place";
import { ZepRecordDialogComponent } from "~/components/frames/zep-record-dialog.component";
import { GeofenceFieldsComponent } from "~/components/geofences/geofence-fields.component";
import { productsOfGeofence } from "~/components/geofences/products-of-geofence";
import { Abilities } from "~/models/abilities";
import type { GeofenceDefinition } from "~/models/system/records";
import { GeofenceService } from "~/providers/entities/geofence.service";

/** Changes what a geofence is called and which products it watches. Its corners are moved on the map. */
@Component({
  selector: "geofence-edit-dialog",
  imports: [FormField, GeofenceFieldsComponent, ZepRecordDialogComponent, ZepStatusFieldComponent],
  providers: [dialogPlace],
  template: `
    <zep-record-dialog startsAtAction [page]="this">
      <geofence-fields [form]="form" [members]="members">
        <zep-status-field [formField]="form.StatusId" />
      </geofence-fields>
    </zep-record-dialog>
  `,
})
export class GeofenceEditDialogComponent extends BaseDetailPageComponent<GeofenceDefinition> {
  /**
   * The links are read with just the Id and Name of each product, and the draft takes its products
   * from them.
   */
  readonly service = inject(GeofenceService).withRelated(
    "GeofenceDefinitionToProduct($expand=Product($select=Id,Name))",
  );
  readonly detail = {
    title: "LCOD_LBL_UPDATE_GEOFENCE",
    edit: Abilities.geofenceEdit,
    add: Abilities.geofenceAdd,
  };
  protected readonly members = productsOfGeofence(this.recordId);
  readonly form = this.createForm({
    // Before a geofence is there the fields get defaults, with StatusId 1. Links without a product
    // are dropped.
    draft: (geofence) => ({
      Name: geofence?.Name ?? "",
      products: (geofence?.GeofenceDefinitionToProduct ?? []).flatMap(({ Product }) => Product ?? []),
      RestrictType: geofence?.RestrictType ?? false,
      StatusId: geofence?.StatusId ?? 1,
    }),
    lists: { products: { about: "Id" } },
    rules: (path) => maxLength(path.Name, 50),
    // Trimming serves the check alone. A name of two spaces is refused, while " Kuzey" is sent
    // with its space.
    check: ({ Name }) => (Name.trim() ? undefined : "All Fields Are Required!"),
    // The fields are spread after the geofence so that edited values win. Products 4 and 9 go out
    // as links with ProductId 4 and 9, in place of the links that were read.
    body: ({ products, ...fields }, geofence) => ({
      ...geofence,
      ...fields,
      GeofenceDefinitionToProduct: products.map(({ Id }) => ({ ProductId: Id })),
    }),
    // Id comes last, so it wins over an Id in the record.
    update: (geofence, Id) => this.service.updateGeofence({ ...geofence, Id }),
  });
}
