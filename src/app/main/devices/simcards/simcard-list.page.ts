/*
 * Defines the table of SIM cards, with its search, filters, link to the detail page, add button
 * and export, all as data that the shared list frame interprets. Reading is left to the base class
 * and the injected service.
 */
import { Component, inject } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { Abilities } from "~/models/abilities";
import type { Simcard } from "~/models/system/records";
import { SimcardService } from "~/providers/entities/simcard.service";

/** The SIM cards of the company. */
@Component({
  selector: "simcard-list",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
})
export class SimcardListPage extends BaseListPageComponent<Simcard> {
  readonly service = inject(SimcardService);
  /**
   * The quick search covers the phone number alone; the IMSI can be looked for through the
   * detailed filters. The export gives just a title and no columns of its own, unlike the table
   * above it. The add button is tied to the ability to add SIM cards.
   */
  readonly list: ListDefinition<Simcard> = {
    order: "Id",
    dataColumns: [
      { name: "TelNo", label: "LCOD_LBL_PHONE_NUMBER", fxShow: "xs" },
      { name: "Imsi", label: "LCOD_LBL_IMSI", fxShow: "xs" },
      { name: "CreatedTime", label: "LCOD_LBL_CREATE_TIME", fxShow: "md", pipe: "date" },
      { name: "UpdatedTime", label: "LCOD_LBL_UPDATED_TIME", fxShow: "md", pipe: "date" },
    ],
    record: { at: "/simcards", name: "LCOD_LBL_SIMCARD_DETAIL" },
    filterString: ["TelNo"],
    detailedFilters: [
      { type: "text", prop: "TelNo", label: "LCOD_LBL_PHONE_NUMBER", icon: "phone" },
      { type: "text", prop: "Imsi", label: "LCOD_LBL_IMSI", icon: "domain" },
      { type: "date-range", prop: "CreatedTime" },
    ],
    add: { ability: Abilities.simcardAdd },
    excel: { title: "LCOD_LBL_SIMCARD_LIST" },
  };
}
