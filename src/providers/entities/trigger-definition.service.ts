import { inject, Service } from "@angular/core";

import type { Draft } from "~/models/draft";
import { literal } from "~/models/query/literal";
import type { TriggerDefinition } from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

/** What watches a parameter's values. Its operations are records of their own. */
@Service()
export class TriggerDefinitionService extends AbstractService<TriggerDefinition> {
  constructor() {
    super(inject(SystemService), "TriggerDefinitions");
  }

  add(definition: Draft<TriggerDefinition>): Promise<TriggerDefinition> {
    delete definition.Id;
    const { Parameter, TriggerDefinitionOperation, ...body } = definition;
    return this.write(() => this.restService.post("TriggerDefinitions", body), {
      success: "LCOD_LBL_TRIGGER_DEFINITION_ADDED_SUCCESS",
      error: "LCOD_LBL_ERROR_ADDING_TRIGGER_DEFINITION",
      conflict: "LCOD_LBL_TRIGGER_DEFINITION_CONFLICT_WARNING",
    });
  }

  /** Takes a row as a list shows it, with the picture of its status. */
  update(definition: Draft<TriggerDefinition> & { Id: number; StatusIcon?: unknown }): Promise<TriggerDefinition> {
    const { Parameter, StatusIcon, TriggerDefinitionOperation, ...body } = definition;
    return this.write(() => this.restService.patch(`TriggerDefinitions/${body.Id}`, body), {
      success: "LCOD_LBL_TRIGGER_DEFINITION_UPDATED_SUCCESS",
      error: "LCOD_LBL_ERROR_UPDATING_TRIGGER_DEFINITION",
    });
  }

  /** The triggers of a parameter. Unlike other searches it tells when it fails. */
  readonly search = (text: string | undefined, parameterId: number): Promise<TriggerDefinition[]> => {
    const filter = `contains(Description, ${literal(text ?? "")}) and ParameterId eq ${parameterId}`;
    return this.report(() => this.readRows(`TriggerDefinitions?$filter=${filter}`), {
      error: "LCOD_LBL_ERROR_SEARCHING_TRIGGER_DEFINITION",
    });
  };
}
