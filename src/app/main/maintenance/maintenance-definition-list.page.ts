/*
 * Lists the kinds of maintenance and describes the list's columns, search, add button and Excel
 * export to the list frame, which gets this page as its input. The table itself needs little of
 * the related records, so the export has a wider expand of its own, with the product types and
 * their names. From those links it builds one more sheet for each definition, with the periods by
 * product type.
 */
import { Component, inject } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { periodLabels } from "~/components/maintenance/periods";
import { Abilities } from "~/models/abilities";
import type { Maintenance } from "~/models/system/records";
import type { Column, Sheet } from "~/models/workbook";
import { MaintenanceService } from "~/providers/entities/maintenance.service";
import { Texts } from "~/providers/texts/texts";
import { expandedMaintenance } from "./expanded-maintenance";

/**
 * Crossed with the measures these give twelve property names, from DayPeriod and KmPeriod, where
 * the empty limit adds nothing, to WarningWorkingHourPeriod. The literal types let the compiler
 * check them against periodLabels and the links.
 */
const limits = ["", "Max", "Min", "Warning"] as const;
const measures = ["Day", "Km", "WorkingHour"] as const;

/** The kinds of maintenance that there are. */
@Component({
  selector: "maintenance-definition",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
})
export class MaintenanceDefinitionPage extends BaseListPageComponent<Maintenance> {
  readonly service = inject(MaintenanceService);
  readonly #texts = inject(Texts);
  /**
   * Stands after the service, since both expands call it while the fields are being set.
   */
  readonly list: ListDefinition<Maintenance> = {
    expand: `MaintenanceToProductType, ${this.service.expandNames("MaintenanceTranslation")}`,
    order: "Id",
    dataColumns: [
      { name: "MaintenanceTranslation[0].Value", label: "LCOD_LBL_NAME", fxShow: "xs" },
      { name: "Description", label: "LCOD_LBL_DESCRIPTION", fxShow: "md" },
    ],
    record: { at: "/maintenances/definitions", name: "LCOD_LBL_MAINTENANCE_DETAIL" },
    add: { ability: Abilities.maintenanceAdd },
    filterNumber: ["Number"],
    langSearch: ["MaintenanceTranslation"],
    excel: {
      title: "LCOD_LBL_MAINTENANCE_DEFINITION_LIST",
      expand: expandedMaintenance(this.service),
      // Needs the links with their product types, which the export's own expand brings.
      more: (definitions) => definitions.map((definition) => this.#periodsOf(definition)),
    },
  };

  /** After how much work, distance or time each product type needs a maintenance. */
  #periodsOf({ Id, MaintenanceTranslation, MaintenanceToProductType: links = [] }: Maintenance): Sheet {
    // A name that is missing or just blanks gives way to the id, so that the sheet still has a
    // title: definition 7 without a name is called "7".
    const name = this.#texts.name(MaintenanceTranslation).trim() || String(Id);
    const periods = limits.flatMap((limit) => measures.map((measure) => `${limit}${measure}Period` as const));
    const columns: Column[] = [
      [
        this.#texts.get("LCOD_LBL_PRODUCT_TYPE"),
        links.map(({ ProductType }) => this.#texts.name(ProductType?.ProductTypeTranslation) || null),
      ],
      [this.#texts.get("LCOD_LBL_MAINTENANCE_NUMBER"), links.map(({ LocalMaintenanceNo }) => LocalMaintenanceNo)],
      ...periods.map((period): Column => [this.#texts.get(periodLabels[period]), links.map((link) => link[period])]),
    ];
    // A column is its heading with one value for each link, all in the order of the links, so that
    // the values at one position make up the row of one product type.
    return [name, columns];
  }
}
