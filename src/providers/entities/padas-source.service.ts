import { Service } from "@angular/core";

import type { PadasSource } from "~/models/system/records";
import { CatalogueService } from "./catalogue.service";

/** The padas sources that give values of parameters. */
@Service()
export class PadasSourceService extends CatalogueService<PadasSource> {
  constructor() {
    super("PadasSources", "PADAS_SOURCE", "LCOD_LBL_TRIGGER_PADAS_SOURCE_SUCCESS");
  }
}
