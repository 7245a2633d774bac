/*
 * Lists the change requests that an administrator may answer, with the shared columns and filters
 * and one more column that opens the answer dialog. The dialog reads and writes the request
 * itself. When it is done the list is read anew, through the administrator's own query and not
 * that of the base class.
 */
import { Component, inject } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { Abilities } from "~/models/abilities";
import type { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import type { UnitChangeRequests } from "~/models/system/records";
import { UnitChangeRequestService } from "~/providers/entities/unit-change-request.service";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { isPending, unitChanges } from "./unit-changes";

/** The requests that the administrator may answer. */
@Component({
  selector: "app-unit-change-request-admin",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
})
export class UnitChangeRequestAdminComponent extends BaseListPageComponent<UnitChangeRequests> {
  readonly service = inject(UnitChangeRequestService);
  readonly #dialogs = inject(LazyDialogs);
  /**
   * Calls unitChanges, which injects services, so it has to stay a field initialiser or run in
   * another injection context.
   */
  readonly list: ListDefinition<UnitChangeRequests> = {
    ...unitChanges({ oldUnit: "sm", status: "sm" }),
    actionColumns: [
      {
        name: "AnswerChangeRequest",
        label: "LCOD_LBL_ANSWER_CHANGE_REQUEST",
        fxShow: "xs",
        icon: "question_answer",
        iconColor: "green",
        tooltip: "LCOD_LBL_ANSWER_CHANGE_REQUEST",
        authorizeAbility: Abilities.unitChangeAdminEdit,
        isDisabled: isPending,
        // Only the id is handed on: the dialog reads the request again, as the row may be out of
        // date by then.
        onClick: ({ Id }) => this.openAnswerUnitChangeDialog(Id),
      },
    ],
  };

  /** Answered or not: others may have answered meanwhile. */
  async openAnswerUnitChangeDialog(id: number): Promise<void> {
    // The component is imported when the dialog is opened, which keeps it out of the code of the
    // list.
    await this.#dialogs.open(
      async () => (await import("./answer-unit-change-requests.component")).AnswerUnitChangeRequestsComponent,
      { width: "352px", data: { id, isEditing: true } },
    );
    this.getEntities();
  }

  /**
   * The query with its filters, order and page is set on the service before the request is made.
   */
  protected override read(query: QueryBuilder): Promise<Response<UnitChangeRequests>> {
    return this.service.setQueryBuilder(query).getUnitChangeRequestForAdmin();
  }
}
