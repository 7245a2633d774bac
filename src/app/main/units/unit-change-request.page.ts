/*
 * Lists the change requests with the shared columns and filters, for reading only: it adds no
 * action to them.
 */
import { Component, inject } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import type { UnitChangeRequests } from "~/models/system/records";
import { UnitChangeRequestService } from "~/providers/entities/unit-change-request.service";
import { unitChanges } from "./unit-changes";

/** What became of the requests to move products to other units. */
@Component({
  selector: "app-unit-change-request",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
})
export class UnitChangeRequestComponent extends BaseListPageComponent<UnitChangeRequests> {
  readonly service = inject(UnitChangeRequestService);
  /**
   * Old unit and state are given the smallest width class here, and unitChanges must run in an
   * initialiser because it injects services.
   */
  readonly list = unitChanges({ oldUnit: "xs", status: "xs" });
}
