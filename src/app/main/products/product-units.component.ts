/*
 * Shows the units of a product as read-only inputs with buttons for directions, a change request
 * and removal, and edits the list as a form value. Adding and removing replace the array in value
 * and save nothing themselves. A change request takes another path: it goes through its own dialog
 * and tells the parent by asked, without touching value. The code counts on one row per unit type,
 * since rows are tracked and removed by UnitTypeId.
 */
import { Component, computed, effect, inject, input, model, output } from "@angular/core";
import { MatButton, MatIconButton } from "@angular/material/button";
import { MatFormField, MatLabel, MatSuffix } from "@angular/material/form-field";
import { MatIcon } from "@angular/material/icon";
import { MatInput } from "@angular/material/input";

import { FormWidget } from "~/components/fields/form-widget/form-widget";
import { NameDirective } from "~/components/notices/name.directive";
import { Questions } from "~/components/notices/questions/questions";
import { Warnings } from "~/components/notices/warnings";
import { Abilities } from "~/models/abilities";
import { Configure } from "~/models/configure";
import type { Product, ProductToUnitToUnitType, Unit } from "~/models/system/records";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { OutsideMaps } from "~/providers/platform/outside-maps";
import { ThisDevice } from "~/providers/platform/this-device";

/**
 * Shared by the constructor and addUnit, so what is prepared is the very dialog that gets opened.
 */
const addUnitDialog = async () => (await import("./add-unit-dialog.component")).AddUnitDialogComponent;

/** The units that a product belongs to, one of each type, each in its place among the fields around them. */
@Component({
  selector: "product-units",
  imports: [MatButton, MatFormField, MatIcon, MatIconButton, MatInput, MatLabel, MatSuffix, NameDirective],
  template: `
    @for (row of shown(); track row.UnitTypeId) {
      @let type = row.UnitToUnitType?.UnitType;
      @let unit = row.UnitToUnitType?.Unit;
      <mat-form-field>
        <mat-label>{{ texts.name(type?.UnitTypeTranslation) }}</mat-label>
        <input matInput readonly [value]="unit?.ShortName ?? ''" />
        <div matSuffix>
          <mat-icon svgIcon="domain" />
          <button matIconButton type="button" [zepName]="texts.own('directions')" (click)="onNavigate(unit)">
            <mat-icon svgIcon="map" />
          </button>
          @if (type?.CanChange && mayAsk && isStored(row)) {
            <button
              matIconButton
              type="button"
              [zepName]="texts.get('LCOD_LBL_SEND_UNIT_CHANGE_REQUEST')"
              (click)="onEdit(row)"
            >
              <mat-icon svgIcon="edit" />
            </button>
          }
          @if (!readonly() && value().length > 1 && mayRemove) {
            @let name = texts.own("removeNamed", { name: unit?.ShortName ?? "" });
            <button matIconButton type="button" [zepName]="name" (click)="deleteUnitFromProduct(row)">
              <mat-icon svgIcon="remove" />
            </button>
          }
        </div>
      </mat-form-field>
    }
    @if (!readonly()) {
      <div class="add">
        <button matButton="outlined" type="button" (click)="addUnit()">
          <mat-icon svgIcon="add" />
          {{ texts.get("LCOD_LBL_UNIT_ASSIGN") }}
        </button>
        @if (!value().length) {
          <span>{{ texts.own("unitNeeded") }}</span>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    div {
      display: flex;
      align-items: center;
      padding-right: 4px;

      > mat-icon {
        width: 20px;
        height: 20px;
        margin: 0 10px;
        color: var(--mat-sys-on-surface-variant);
      }
    }

    // Also while the rest can only be read.
    div > button {
      color: var(--mat-sys-on-surface);
    }

    .add {
      gap: 12px;
      min-height: var(--mat-form-field-container-height);
      color: var(--mat-sys-on-surface-variant);
    }
  `,
})
export class ProductUnitsComponent extends FormWidget<readonly ProductToUnitToUnitType[]> {
  readonly value = model<readonly ProductToUnitToUnitType[]>([]);
  /** The stored product with what its user has already asked for. */
  readonly product = input<Product>();
  /** The user may have asked for a unit to be changed. */
  readonly asked = output<ProductToUnitToUnitType>();

  readonly #dialogs = inject(LazyDialogs);
  readonly #questions = inject(Questions);
  readonly #warnings = inject(Warnings);
  readonly #device = inject(ThisDevice);
  readonly #maps = inject(OutsideMaps);
  /**
   * Read once when the component is created. The ability is turned into a string first, since
   * includes compares without converting.
   */
  protected readonly mayAsk = Configure.Abilities.includes(String(Abilities.unitChangeAdd));
  protected readonly mayRemove = Configure.Abilities.includes(String(Abilities.unitEdit));
  /** Some types are of use to those alone who change the product. */
  protected readonly shown = computed(() =>
    this.value().filter(({ UnitToUnitType }) => !this.readonly() || UnitToUnitType?.UnitType?.ShowProductDetail),
  );

  constructor() {
    super();
    // The || skips the preparation while the field is readonly. As that signal is read inside the
    // effect, the effect runs again once editing becomes possible.
    effect(() => this.readonly() || this.#dialogs.prepare(addUnitDialog));
  }

  /** A product can only be moved from where it is. */
  protected isStored({ UnitId, UnitTypeId }: ProductToUnitToUnitType): boolean {
    // Both ids must match, so a row added in the form but not yet saved doesn't count. With unit
    // 14 stored for type 2, a row of type 2 with unit 20 gives false. Without a product the list
    // is empty and the answer is false too.
    const stored = this.product()?.ProductToUnitToUnitType ?? [];
    return stored.some((row) => row.UnitTypeId === UnitTypeId && row.UnitId === UnitId);
  }

  protected async onNavigate(unit?: Unit | null): Promise<void> {
    const here = await this.#device.position();
    // Coordinates are compared with null because 0 is a valid latitude and longitude and would
    // fail a plain truth test. A missing position of the device and one of the unit end in the
    // same warning.
    if (here && unit && unit.Latitude !== null && unit.Longitude !== null) {
      const { Latitude, Longitude } = unit;
      this.#maps.guide(here, { Latitude, Longitude });
      return;
    }
    await this.#warnings.tell({
      icon: "location_off",
      title: "LCOD_LBL_LOCATION_NOT_FOUND",
      message: "LCOD_LBL_WE_COULDNT_DETERMINE_LOCATION",
      button: "LCOD_LBL_OK",
    });
  }

  protected async onEdit(unit: ProductToUnitToUnitType): Promise<void> {
    await this.#dialogs.open(
      async () => (await import("./add-unit-change-request-dialog.component")).AddUnitChangeRequestDialogComponent,
      { width: "500px", data: { product: this.product(), unit } },
    );
    // Emitted however the dialog ended, as its result isn't looked at, so the parent can't take
    // this as proof that a request was made.
    this.asked.emit(unit);
  }

  protected async addUnit(): Promise<void> {
    // disableClose keeps Escape and a click on the backdrop from closing the dialog. The data are
    // the rows as they stand at this moment.
    const config = { width: "500px", disableClose: true, data: this.value() };
    const added = await this.#dialogs.open<ProductToUnitToUnitType>(addUnitDialog, config);
    // A new array is needed for the signal to notice the change. update takes the rows as they are
    // after the dialog, not those handed to it.
    if (added) this.value.update((rows) => [...rows, added]);
  }

  /**
   * The button for this shows just while there is more than one row, so a sole unit has no way to
   * be removed here.
   */
  protected async deleteUnitFromProduct(row: ProductToUnitToUnitType): Promise<void> {
    // Rows are matched by UnitTypeId rather than by object: after a new read the list holds other
    // objects, and comparing with row itself would remove nothing.
    const isSure = await this.#questions.confirm({
      title: "LCOD_LBL_CONFIRMATION",
      message: "LCOD_LBL_CONFIRMATION_DELETE_UNIT_FROM_PRODUCT",
      record: row.UnitToUnitType?.Unit?.ShortName,
    });
    // Meanwhile the rows may have been read again.
    if (isSure) this.value.update((rows) => rows.filter(({ UnitTypeId }) => UnitTypeId !== row.UnitTypeId));
  }
}
