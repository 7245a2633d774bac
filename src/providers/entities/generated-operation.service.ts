import { Service } from "@angular/core";

import type { GeneratedOperation } from "~/models/system/records";
import { CatalogueService } from "./catalogue.service";

/** How a parameter can be worked out from two others. */
@Service()
export class GeneratedOperationService extends CatalogueService<GeneratedOperation> {
  constructor() {
    super("GeneratedOperations", "GENERATED_OPERATION");
  }
}
