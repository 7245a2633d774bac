import { Component } from "@angular/core";

import { ZepReportsCardComponent } from "~/unplaced/reports/zep-reports-card.component";

/** A card of a report, which has no place of its own yet. */
@Component({
  selector: "reports-card-show",
  imports: [ZepReportsCardComponent],
  template: `
    <app-zep-reports-card cardTitle="<b>Fuel</b>" subTitle="Last week" content="1284 L" icon="local_gas_station" />
    <app-zep-reports-card cardTitle="Other" content="-" icon="nothing" />
  `,
})
export class ReportsCardShow {}
