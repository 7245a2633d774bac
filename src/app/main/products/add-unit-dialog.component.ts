/*
 * Lets the user choose a unit type and then a unit of that type, and builds the link between them
 * in memory. The types are loaded for the dialog, the units anew for each type that is chosen. The
 * links handed in are used twice: check turns down a type that is taken, and filteredUnits drops
 * units that are linked. The caller gets the finished link from send, which makes no request.
 */
import { Component, computed, inject, resource } from "@angular/core";
import { FormField, required } from "@angular/forms/signals";
import { MAT_DIALOG_DATA } from "@angular/material/dialog";

import { picked, type Picked, pickedOf } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import { ZepChoiceFieldComponent } from "~/components/fields/zep-choice-field/zep-choice-field.component";
import { dialogForm } from "~/components/fields/zep-form-dialog/dialog-form";
import { ZepFormDialogComponent } from "~/components/fields/zep-form-dialog/zep-form-dialog.component";
import { FailureComponent } from "~/components/notices/failure.component";
import { WaitingDialComponent } from "~/components/notices/waiting-dial.component";
import { Warnings } from "~/components/notices/warnings";
import { QueryBuilder } from "~/models/query/query-builder";
import type { ProductToUnitToUnitType, Unit, UnitType } from "~/models/system/records";
import { UnitTypeService } from "~/providers/entities/unit-type.service";
import { UnitService } from "~/providers/entities/unit.service";
import { readValue } from "~/providers/rest/read-value";
import { Texts } from "~/providers/texts/texts";
import { searchAmong } from "./search-among";
import { unitTypeConflict } from "./unit-type-conflict";

/** Links a product to one more unit, of a type of which it has none. It closes with the link, which nobody has stored yet. */
@Component({
  selector: "app-add-unit-dialog",
  imports: [
    FailureComponent,
    FormField,
    WaitingDialComponent,
    ZepAutoCompleteComponent,
    ZepChoiceFieldComponent,
    ZepFormDialogComponent,
  ],
  template: `
    <zep-form-dialog title="LCOD_LBL_UNIT_ASSIGN" action="LCOD_LBL_SAVE" [form]="form">
      @if (unitTypes.isLoading()) {
        <zep-waiting-dial />
      } @else if (unitTypes.error(); as error) {
        <zep-failure [error]="error" (retry)="unitTypes.reload()" />
      } @else {
        <zep-choice-field
          isLanguage
          label="LCOD_LBL_UNIT_TYPE"
          [displayName]="['UnitTypeTranslation', 'Value']"
          [options]="unitTypes.value() ?? []"
          [formField]="form.typeId"
          (valueChange)="form.unit().value.set(null)"
        />
        @if (units.error(); as error) {
          <zep-failure [error]="error" (retry)="units.reload()" />
        } @else if (units.isLoading()) {
          <zep-waiting-dial class="field" />
        } @else if (form.typeId().value()) {
          <zep-auto-complete
            label="LCOD_LBL_UNIT"
            displayName="ShortName"
            [customSearch]="search"
            [searchParam]="filteredUnits().length"
            [formField]="form.unit"
          />
        }
      }
    </zep-form-dialog>
  `,
  styles: `
    // As high as what follows.
    zep-waiting-dial,
    zep-failure {
      min-height: 96px;
    }

    .field {
      min-height: var(--mat-form-field-container-height);
    }
  `,
})
export class AddUnitDialogComponent {
  protected readonly texts = inject(Texts);
  readonly #units = inject(UnitService);
  readonly #types = inject(UnitTypeService);
  readonly #warnings = inject(Warnings);
  /** What the product has already, stored or not. */
  readonly #links = inject<readonly ProductToUnitToUnitType[]>(MAT_DIALOG_DATA);

  protected readonly unitTypes = resource({
    loader: async () => {
      // The names have to be asked for expressly; the choice field shows UnitTypeTranslation as
      // the label of a type.
      const query = new QueryBuilder().setExpand(this.#types.expandNames("UnitTypeTranslation"));
      return (await this.#types.getUnitTypes(query)).dataList;
    },
  });

  /**
   * The template sets the unit to null whenever the type changes, so that a unit of the former
   * type can't go along with the new one.
   */
  protected readonly form = dialogForm({
    draft: { typeId: null as number | null, unit: null as Picked<Unit> },
    rules: (path) => {
      required(path.typeId);
      required(path.unit);
      picked(path.unit);
    },
    check: ({ typeId }) => {
      // With types 2 and 5 linked, choosing 5 warns and fails, while 3 passes. A product without
      // links passes with any type.
      const isFree = this.#links.every(({ UnitTypeId }) => UnitTypeId !== typeId);
      if (!isFree) void this.#warnings.tell(unitTypeConflict);
      return isFree;
    },
    // Both exclamation marks count on the required rules above; neither checks anything at run
    // time.
    send: ({ typeId, unit }) => this.#linkOf(typeId!, pickedOf(unit)!),
  });
  protected readonly units = resource({
    // A resource rests while its params are undefined, but null would start the loader. So null is
    // turned into undefined, and no units are asked for before a type is chosen.
    params: () => this.form.typeId().value() ?? undefined,
    loader: ({ params }) => this.#units.getUnitsByUnitType(params),
  });
  protected readonly filteredUnits = computed(() => {
    // Compares units regardless of type: if unit 7 is linked under another type, a list of 4, 7
    // and 9 still shrinks to 4 and 9.
    const linked = new Set(this.#links.map(({ UnitId }) => UnitId));
    return (readValue(this.units) ?? []).filter(({ Id }) => !linked.has(Id));
  });
  protected readonly search = searchAmong(this.filteredUnits);

  #linkOf(UnitTypeId: number, unit: Unit): ProductToUnitToUnitType {
    // The link holds the whole type and unit, so that it can be shown without being read from the
    // back end. The type is undefined if its id isn't in the loaded list.
    const type: UnitType | undefined = this.unitTypes.value()?.find(({ Id }) => Id === UnitTypeId);
    const link = { UnitId: unit.Id, UnitTypeId };
    // The 0 is not the id of a product. ProductDetailPage sends just UnitId and UnitTypeId of its
    // rows, so there neither this field nor the nested records go out.
    return { ProductId: 0, ...link, UnitToUnitType: { ...link, Unit: unit, UnitType: type } };
  }
}
