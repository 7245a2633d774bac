/*
 * Lists the unit types and opens the editor beside them. The page provides one UnitTypeDraft,
 * which the editor fills and the value functions of the columns read, so a row changes while its
 * type is being typed. The draft lives and ends with this page.
 */
import { Component, inject } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { Abilities } from "~/models/abilities";
import type { UnitType } from "~/models/system/records";
import { UnitTypeService } from "~/providers/entities/unit-type.service";
import { Texts } from "~/providers/texts/texts";
import { UnitTypeDraft } from "./unit-type-draft";
import { UnitTypeEditorComponent } from "./unit-type-editor.component";

/** The kinds of units: how they show on the map, and how products change them. */
@Component({
  selector: "unit-type",
  imports: [ZepListPageComponent],
  providers: [UnitTypeDraft],
  template: `<zep-list-page [page]="this" />`,
})
export class UnitTypePage extends BaseListPageComponent<UnitType> {
  readonly service = inject(UnitTypeService);
  readonly #draft = inject(UnitTypeDraft);
  readonly #texts = inject(Texts);
  /**
   * Shared by the column and the details, so both follow the draft. It has to stand above `list`,
   * which spreads it while the fields are initialised.
   */
  readonly #description = {
    name: "Description",
    label: "LCOD_LBL_DESCRIPTION",
    // Gives the typed description for the type with the edited id, and the stored one for the
    // others.
    value: (type: UnitType) => this.#draft.of(type).Description,
  } as const;

  readonly list: ListDefinition<UnitType> = {
    expand: `Icon, ${this.service.expandNames("UnitTypeTranslation")}`,
    order: "Id",
    dataColumns: [
      // The type that is being edited stands there as it is typed.
      {
        name: "UnitTypeTranslation[0].Value",
        label: "LCOD_LBL_NAME",
        fxShow: "xs",
        // Reads the draft's signal when it is called. The Excel columns have no such function, so
        // the sheet names the plain fields instead.
        value: (type) => this.#texts.name(this.#draft.of(type).UnitTypeTranslation),
      },
      { ...this.#description, fxShow: "xs" },
    ],
    details: [this.#description],
    record: { at: UnitTypeEditorComponent, name: "LCOD_LBL_UNIT_TYPE" },
    filterString: ["Description"],
    langSearch: ["UnitTypeTranslation"],
    add: { ability: Abilities.unitTypeAdd },
    excel: {
      title: "LCOD_LBL_UNIT_TYPE_LIST",
      expand: this.service.expandNames("UnitTypeTranslation"),
      columns: [
        { name: "UnitTypeTranslation[0].Value", label: "LCOD_LBL_NAME" },
        { name: "Description", label: "LCOD_LBL_DESCRIPTION" },
      ],
    },
  };
}
