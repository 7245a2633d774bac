/*
 * Shows the name, the products and the choice between inside and outside, each bound to a field of
 * a signal form that the parent owns. Nothing is validated, kept or sent here: what the user
 * enters goes straight into the parent's form, which sets the rules and decides when to save. The
 * same inputs therefore serve any form that has these three fields.
 */
import { Component, inject, input } from "@angular/core";
import { type FieldTree, FormField } from "@angular/forms/signals";
import { MatRadioButton, MatRadioGroup } from "@angular/material/radio";

import { ZepProductChipsAutocompleteComponent } from "~/components/fields/zep-product-chips-autocomplete/zep-product-chips-autocomplete.component";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { RestrictTypePipePipe } from "~/components/list/value-pipes";
import type { Product } from "~/models/system/records";
import { Texts } from "~/providers/texts/texts";

export interface GeofenceFields {
  /**
   * Holds the text as typed. The dialog for a new geofence trims it only when sending, so its
   * limit of 50 characters also counts spaces at the ends.
   */
  Name: string;
  /**
   * Whole records, though the dialog for a new geofence sends only their `Id`. An empty list is
   * valid there.
   */
  products: readonly Product[];
  /** What is outside is reported; else what is inside. */
  RestrictType: boolean;
}

/** What a user says of a geofence. What is put inside stands beside the products. */
@Component({
  selector: "geofence-fields",
  imports: [
    FormField,
    MatRadioButton,
    MatRadioGroup,
    RestrictTypePipePipe,
    ZepProductChipsAutocompleteComponent,
    ZepTextFieldComponent,
  ],
  template: `
    <zep-text-field class="wide" label="LCOD_LBL_GEOFENCE_NAME" icon="fence" [formField]="form().Name" />
    <zep-product-chips-autocomplete
      label="LCOD_LBL_PRODUCTS"
      displayName="Name"
      [members]="members()"
      [formField]="form().products"
    />
    <ng-content />
    <div class="wide">
      <span id="reported">{{ texts.own("reported") }}</span>
      <mat-radio-group aria-labelledby="reported" [formField]="form().RestrictType">
        @for (isOutside of [false, true]; track isOutside) {
          <mat-radio-button [value]="isOutside">{{ texts.get(isOutside | restrictType) }}</mat-radio-button>
        }
      </mat-radio-group>
    </div>
  `,
  styles: `
    @use "theme/widths";

    :host {
      display: grid;
      grid-template-columns: minmax(0, 7fr) minmax(0, 3fr);
      gap: 16px 24px;
    }

    .wide {
      grid-column: 1 / -1;
    }

    span {
      color: var(--mat-sys-on-surface-variant);
      font: var(--mat-sys-body-small);
    }

    /* The first circle stands below the edge of the fields. */
    mat-radio-group {
      display: flex;
      flex-wrap: wrap;
      gap: 0 16px;
      margin: 0 -8px;
    }

    @include widths.phone {
      :host {
        grid-template-columns: minmax(0, 1fr);
      }
    }
  `,
})
export class GeofenceFieldsComponent {
  /**
   * One field for each key of `GeofenceFields`, so a key added there must also be supplied by
   * every parent. A form with further fields, such as the corners of a drawn area, still fits.
   */
  readonly form = input.required<{ [Name in keyof GeofenceFields]: FieldTree<GeofenceFields[Name]> }>();
  /** What the products meet that are stored with it. */
  readonly members = input("");
  protected readonly texts = inject(Texts);
}
