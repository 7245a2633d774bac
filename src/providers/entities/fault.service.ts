import { inject, Service } from "@angular/core";

import type { Draft } from "~/models/draft";
import { searchQuery } from "~/models/query/search-query";
import type { FaultDefinition } from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

/** The catalogue of faults that products can report, with their names. */
@Service()
export class FaultService extends AbstractService<FaultDefinition> {
  constructor() {
    super(inject(SystemService), "FaultDefinitions");
  }

  updateFault(definition: Draft<FaultDefinition>, faultDefinitionId: number): Promise<FaultDefinition> {
    const { FaultTranslation, ...fault } = definition;
    return this.change(
      faultDefinitionId,
      { fault, FaultTranslation },
      { success: "LCOD_LBL_FAULT_UPDATED_SUCCESS", error: "LCOD_LBL_ERROR_UPDATING_FAULT" },
    );
  }

  addFaultDefinition(fault: Draft<FaultDefinition>): Promise<FaultDefinition> {
    const outcome = { success: "LCOD_LBL_FAULT_ADDED_SUCCESS", error: "LCOD_LBL_ERROR_ADDING_FAULT" };
    return this.create(fault, outcome, ["Id"]);
  }

  readonly autoSearch = (text?: string): Promise<FaultDefinition[]> => {
    const expand = `ProductTypeToFaultDefinition($expand=ProductType), ${this.expandNames("FaultTranslation")}`;
    return this.find(searchQuery(`(${this.where.anyName("FaultTranslation", text)})`, { expand }));
  };
}
