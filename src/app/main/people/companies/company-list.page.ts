/*
 * Describes the company list as data and leaves the work to the shared frame. The template hands
 * the page itself to the list component, which can read service and list from it. The service is
 * the source of the companies, and the definition says which relations, columns, widths and
 * filters go with them. An entry in one part of the definition often depends on another, so they
 * have to be changed together.
 */
import { Component, inject } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { Abilities } from "~/models/abilities";
import type { Company } from "~/models/system/records";
import { CompanyService } from "~/providers/entities/company.service";

/** The companies on the platform. */
@Component({
  selector: "company-list",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
})
export class CompanyListPage extends BaseListPageComponent<Company> {
  /**
   * Typed by the same record as the list, so the property names below have to be those of a
   * Company.
   */
  readonly service = inject(CompanyService);
  /**
   * City.Name and Status.Name read from the relations named in expand. Columns write such paths
   * with a dot, filters with a slash, as in City/CountryId. Below 1040 the third and sixth widths
   * are 0, the places of Email and Phone in dataColumns, so moving a column means moving its width
   * in both layouts.
   */
  readonly list: ListDefinition<Company> = {
    expand: "City, Status",
    order: "Id",
    dataColumns: [
      { name: "Name", label: "LCOD_LBL_NAME", fxShow: "xs" },
      { name: "NameFull", label: "LCOD_LBL_FULL_NAME", fxShow: "xs" },
      { name: "Email", label: "LCOD_LBL_EMAIL", fxShow: "sm" },
      { name: "City.Name", label: "LCOD_LBL_CITY", fxShow: "sm", pipe: "translate" },
      { name: "Status.Name", label: "LCOD_LBL_STATUS", fxShow: "xs", pipe: "translate" },
      { name: "Phone", label: "LCOD_LBL_PHONE", fxShow: "sm" },
      { name: "CreatedTime", label: "LCOD_LBL_CREATE_TIME", fxShow: "sm", pipe: "date" },
      { name: "Address", label: "LCOD_LBL_ADDRESS" },
    ],
    layouts: [
      { from: 1040, columns: [160, "*", 176, 96, 80, 136, 152, 80], rowHeight: 28 },
      { from: 0, columns: [136, "*", 0, 88, 80, 0, 144, 64], rowHeight: 28 },
    ],
    record: { at: "/companies", name: "LCOD_LBL_COMPANY_DETAIL" },
    filterString: ["Name", "NameFull", "Email", "Phone", "Address"],
    detailedFilters: [
      { type: "text", prop: "Name", label: "LCOD_LBL_NAME", icon: "text_fields" },
      { type: "text", prop: "NameFull", label: "LCOD_LBL_FULL_NAME", icon: "text_fields" },
      { type: "text", prop: "Email", label: "LCOD_LBL_EMAIL", icon: "text_fields" },
      { type: "city-country", prop: "City/CountryId", parentProp: "CityId" },
      { type: "phone-number", prop: "Phone", label: "LCOD_LBL_PHONE", icon: "phone" },
      { type: "date-range", prop: "CreatedTime" },
      {
        type: "slide-toggle",
        prop: "StatusId",
        label: "LCOD_LBL_STATUS",
        changeTextActive: "LCOD_LBL_ACTIVE",
        changeTextPassive: "LCOD_LBL_PASSIVE",
      },
    ],
    add: { ability: Abilities.companyAdd },
  };
}
