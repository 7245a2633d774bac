/*
 * Lets a new product be given several units, each with one of that unit's types, as rows of a form
 * list that the parent owns. Picking a unit clears the row's type and then asks for the types of
 * that unit; if there is exactly one, it is filled in. Only a last row with a type offers the
 * button for another row, and rows can be removed while more than one is left.
 */
import { Component, inject, input } from "@angular/core";
import { type FieldTree, FormField } from "@angular/forms/signals";
import { MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";

import { type Picked, pickedOf } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import { NameDirective } from "~/components/notices/name.directive";
import type { Unit, UnitType } from "~/models/system/records";
import { UnitTypeService } from "~/providers/entities/unit-type.service";
import { UnitService } from "~/providers/entities/unit.service";
import { Texts } from "~/providers/texts/texts";

/** A unit that a new product is to belong to, by one of the unit's types. */
export interface UnitRow {
  unit: Picked<Unit>;
  /**
   * Depends on `unit`: any change there sets it back to null, so a type of the former unit can't
   * stay behind.
   */
  type: Picked<UnitType>;
}

/** A new one each time: forms know the rows of a list by their identity. */
export const emptyRow = (): UnitRow => ({ unit: null, type: null });

/** The units of a new product, one below the other. */
@Component({
  selector: "unit-rows",
  imports: [FormField, MatIcon, MatIconButton, NameDirective, ZepAutoCompleteComponent],
  template: `
    @for (row of form(); track $index) {
      <div>
        <zep-auto-complete
          label="LCOD_LBL_UNIT"
          displayName="ShortName"
          [service]="units"
          [formField]="row.unit"
          (valueChange)="row.type().value.set(null)"
          (onSelected)="updateUnit($event, $index)"
        />
        <div>
          @if (unitOf(row); as unit) {
            <zep-auto-complete
              isLanguage
              label="LCOD_LBL_UNIT_TYPE"
              [displayName]="['UnitTypeTranslation', 'Value']"
              [service]="types"
              [searchParam]="unit.Id"
              [formField]="row.type"
            />
          }
          @if (form().length > 1) {
            @let name = texts.own("removeNamed", { name: unitOf(row)?.ShortName ?? "" });
            <button matIconButton type="button" [zepName]="name" (click)="remove($index)">
              <mat-icon svgIcon="remove" />
            </button>
          }
          @if (typeOf(row) && $last) {
            <button
              matIconButton
              type="button"
              [zepName]="texts.get('LCOD_LBL_UNIT_ASSIGN')"
              (click)="addEmptyProductToUnitToUnitType()"
            >
              <mat-icon svgIcon="add" />
            </button>
          }
        </div>
      </div>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: 16px;
      grid-column: 1 / -1;
    }

    // In the columns of the other fields.
    :host > div {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(320px, 100%), 1fr));
      gap: 16px 24px;
    }

    div > div {
      display: flex;
      gap: 8px;
    }

    div > div zep-auto-complete {
      flex: 1;
      min-width: 0;
    }
  `,
})
export class UnitRowsComponent {
  /**
   * Rows are added, removed and filled by updating this list's value signal, so the parent sees
   * each change at once.
   */
  readonly form = input.required<FieldTree<UnitRow[]>>();
  protected readonly texts = inject(Texts);
  protected readonly units = inject(UnitService);
  protected readonly types = inject(UnitTypeService);

  protected readonly unitOf = (row: FieldTree<UnitRow>) => pickedOf(row.unit().value());
  /**
   * Decides whether the last row shows the add button.
   */
  protected readonly typeOf = (row: FieldTree<UnitRow>) => pickedOf(row.type().value());

  /** A unit of one type leaves nothing to choose. */
  protected async updateUnit({ Id }: Unit, index: number): Promise<void> {
    // A failed request counts as no types at all: nothing is filled in, and the field for the type
    // stays open to the user.
    const types = await this.types.getUnitTypesByUnit(Id).catch(() => []);
    const rows = this.form()().value;
    // Meanwhile another unit may stand there, or the user has chosen himself.
    const isAsked = (row: UnitRow, place: number) => place === index && pickedOf(row.unit)?.Id === Id && !row.type;
    if (types.length === 1) {
      // Say unit 7 was picked in row 1 and then unit 9 before the answer came: the answer for 7
      // finds 9 there and leaves the row alone. Rows that aren't meant keep their identity.
      rows.update((all) => all.map((row, place) => (isAsked(row, place) ? { ...row, type: types[0] } : row)));
    }
  }

  protected addEmptyProductToUnitToUnitType(): void {
    // Makes a new array instead of pushing, since a signal notices a change by identity.
    this.form()().value.update((rows) => [...rows, emptyRow()]);
  }

  protected remove(index: number): void {
    // Goes by position and not by unit, as two rows may hold the same unit or none. The template
    // offers this only with more than one row, so the list doesn't become empty.
    this.form()().value.update((rows) => rows.filter((_, place) => place !== index));
  }
}
