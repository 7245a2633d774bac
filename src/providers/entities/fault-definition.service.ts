import { inject, Service } from "@angular/core";

import type { Draft } from "~/models/draft";
import type { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import type { FaultDefinition } from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

/** The codes of the catalogue's faults, without their names. */
@Service()
export class FaultDefinitionService extends AbstractService<FaultDefinition> {
  constructor() {
    super(inject(SystemService), "Faults");
  }

  getFaultDefinitions(): Promise<Response<FaultDefinition>> {
    return this.readList("Faults/FaultDefinitions");
  }

  getFaultDefinition(faultId: number, query: QueryBuilder): Promise<Response<FaultDefinition>> {
    return this.readList(`Faults/FaultDefinitionByFaultId(key=${faultId})`, query);
  }

  getFaultDefinitionById(faultDefinitionId: number, query: QueryBuilder): Promise<Response<FaultDefinition>> {
    return this.readList(`Faults/FaultDefinition(key=${faultDefinitionId})`, query);
  }

  addFaultDefinition(faultDefinition: Draft<FaultDefinition>, query: QueryBuilder): Promise<FaultDefinition> {
    delete faultDefinition.Id;
    const endPoint = `Faults/PostFaultDefinitions${query.getQueryForSingle()}`;
    return this.write(() => this.restService.post(endPoint, faultDefinition), {
      success: "LCOD_LBL_FAULT_DEFINITION_ADDED_SUCCESSFULLY",
      error: "LCOD_LBL_ERROR_ADDING_FAULT_DEFINITION",
    });
  }

  updateFaultDefinition(
    faultDefinition: Draft<FaultDefinition>,
    faultDefinitionId: number,
    query: QueryBuilder,
  ): Promise<FaultDefinition> {
    const endPoint = `Faults/PatchFaultDefinitions(${faultDefinitionId})${query.getQueryForSingle()}`;
    return this.write(() => this.restService.patch(endPoint, faultDefinition), {
      success: "LCOD_LBL_FAULT_DEFINITION_UPDATED_SUCCESSFULLY",
      error: "LCOD_LBL_ERROR_UPDATING_FAULT_DEFINITION",
    });
  }
}
