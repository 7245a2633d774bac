import { Service } from "@angular/core";

import type { TriggerDefinitionSupport } from "~/models/system/records";
import { CatalogueService } from "./catalogue.service";

/** What the steps of a trigger can do. */
@Service()
export class TriggerDefinitionSupportService extends CatalogueService<TriggerDefinitionSupport> {
  constructor() {
    super("TriggerDefinitionSupports", "TRIGGER_DEFINITION_SUPPORT");
  }
}
