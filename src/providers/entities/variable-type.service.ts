/*
 * Hands "VariableTypes" and "VARIABLE_TYPE" to the inherited catalogue code and gives its add and
 * update names that take drafts of variable types.
 */
import { Service } from "@angular/core";

import type { Draft } from "~/models/draft";
import type { VariableType } from "~/models/system/records";
import { CatalogueService } from "./catalogue.service";

/** Of which type the values of parameters are. */
@Service()
export class VariableTypeService extends CatalogueService<VariableType> {
  constructor() {
    super("VariableTypes", "VARIABLE_TYPE");
  }

  addVariableType(type: Draft<VariableType>): Promise<VariableType> {
    return this.add(type);
  }

  /**
   * The id goes on as an argument of its own; nothing here compares it with what the draft holds.
   */
  updateVariableType(type: Draft<VariableType>, id: number): Promise<VariableType> {
    return this.update(type, id);
  }
}
