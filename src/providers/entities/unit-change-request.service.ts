import { inject, Service } from "@angular/core";

import type { Draft } from "~/models/draft";
import { listOf, type Response } from "~/models/response";
import type { UnitChangeRequests } from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService, type Outcome } from "./abstract-service";

/** What an answer writes. Replies carry the names. */
export const ChangeStatus = { Create: 1, Approved: 2, Denied: 3 } as const;

export type UnitChangeAnswer = Omit<UnitChangeRequests, "ChangeStatus"> & { ChangeStatus: string | number };

/** Requests to move a product to another unit of the same type, and their answers. */
@Service()
export class UnitChangeRequestService extends AbstractService<UnitChangeRequests> {
  constructor() {
    super(inject(SystemService), "UnitChangeRequests");
  }

  async addUnitChangeRequest(request: Draft<UnitChangeRequests>): Promise<UnitChangeRequests> {
    const endPoint = `UnitChangeRequests${this.singleQuery()}`;
    const outcome: Outcome = { error: "LCOD_LBL_UNIT_CHANGE_REQUEST_ADD_FAILED", plain: true };
    return this.report(async () => {
      const [stored] = listOf<UnitChangeRequests>(await this.restService.post(endPoint, request));
      // Where the type asks for no approval, the product has moved already.
      outcome.success =
        stored.ChangeStatus === "Approved" ? "LCOD_LBL_UNIT_CHANGE_SUCCESSFULLY" : "LCOD_LBL_UNIT_CHANGE_REQUEST_ADDED";
      return stored;
    }, outcome);
  }

  async updateUnitChangeRequest(request: Draft<UnitChangeAnswer>): Promise<UnitChangeRequests> {
    const endPoint = `UnitChangeRequests/${request.Id}${this.singleQuery()}`;
    return this.writeBody(() => this.restService.patch(endPoint, request), {
      does: "command",
      success: "LCOD_LBL_UNIT_CHANGE_REQUEST_UPDATED",
      error: "LCOD_LBL_UNIT_CHANGE_REQUEST_UPDATE_FAILED",
      plain: true,
    });
  }

  /** What the signed-in administrator may answer. */
  getUnitChangeRequestForAdmin(): Promise<Response<UnitChangeRequests>> {
    return this.readList("UnitChangeRequests/GetChangeRequestsForAdmin");
  }
}
