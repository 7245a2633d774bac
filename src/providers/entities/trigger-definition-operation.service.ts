/*
 * Adds and changes the operations that belong to a trigger, in a set of their own on the system
 * back end. Adding goes through the shared create path with a text of its own for a conflict,
 * whereas changing builds its address here and sends the draft whole.
 */
import { inject, Service } from "@angular/core";

import type { Draft } from "~/models/draft";
import type { TriggerDefinitionOperation } from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

/** The steps of a trigger. */
@Service()
export class TriggerDefinitionOperationService extends AbstractService<TriggerDefinitionOperation> {
  constructor() {
    super(inject(SystemService), "TriggerDefinitionOperations");
  }

  add(operation: Draft<TriggerDefinitionOperation>): Promise<TriggerDefinitionOperation> {
    const outcome = {
      success: "LCOD_LBL_TRIGGER_DEFINITION_OPERATION_ADDED_SUCCESS",
      error: "LCOD_LBL_ERROR_ADDING_TRIGGER_DEFINITION_OPERATION",
      conflict: "LCOD_LBL_TRIGGER_DEFINITION_OPERATION_CONFLICT_WARNING",
    };
    return this.createWithoutQuery(operation, outcome, ["Id"]);
  }

  /** The back end wants the whole query of the list here, not that of one record. */
  async update(operation: Draft<TriggerDefinitionOperation>, id: number): Promise<TriggerDefinitionOperation> {
    // Built before write() runs, so the closure holds a finished address: id 5 gives
    // TriggerDefinitionOperations/5 followed by the query text. As the method is async, an error
    // thrown while building it becomes a rejection.
    const endPoint = `TriggerDefinitionOperations/${id}${this.query().getQuery()}`;
    return this.write(() => this.restService.patch(endPoint, operation), {
      success: "LCOD_LBL_TRIGGER_DEFINITION_OPERATION_UPDATED_SUCCESS",
      error: "LCOD_LBL_ERROR_UPDATING_TRIGGER_DEFINITION_OPERATION",
    });
  }
}
