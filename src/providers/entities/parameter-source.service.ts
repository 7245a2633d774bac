/*
 * Searches the parameter sources by name on top of the catalogue service, either in every status
 * or without those in status 2 and 3.
 */
import { Service } from "@angular/core";

import { searchQuery } from "~/models/query/search-query";
import type { ParameterSource } from "~/models/system/records";
import { CatalogueService } from "./catalogue.service";

/** Where the values of parameters come from. */
@Service()
export class ParameterSourceService extends CatalogueService<ParameterSource> {
  constructor() {
    super("ParameterSources", "PARAMETER_SOURCE");
  }

  /** Sources of every status, deleted ones included. */
  readonly autoSearch = (text?: string): Promise<ParameterSource[]> => this.find(searchQuery(this.named(text)));

  readonly parameterSourceSearch = (text?: string): Promise<ParameterSource[]> =>
    this.find(searchQuery(`${this.named(text)} and StatusId ne 2 and StatusId ne 3`));

  /**
   * The brackets keep the name condition in one piece when the status conditions are joined to it.
   */
  private named(text?: string): string {
    return `(${this.where.contains("Name", text)})`;
  }
}
