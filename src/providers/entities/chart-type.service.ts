/*
 * Reads chart types from the system back end, either as one list with all translations or as
 * matches for typed text. Both searches are arrow properties, so they can be handed over as bare
 * functions and still reach the service.
 */
import { inject, Service } from "@angular/core";

import { searchQuery } from "~/models/query/search-query";
import type { Response } from "~/models/response";
import type { ChartType } from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

/** The types of charts that reports can have. */
@Service()
export class ChartTypeService extends AbstractService<ChartType> {
  constructor() {
    super(inject(SystemService), "ChartTypes");
  }

  /** All types with their names in every language. */
  getChartTypes(): Promise<Response<ChartType>> {
    return this.read("ChartTypes?$select=*&$expand=ChartTypeTranslation");
  }

  readonly autoSearch = (text?: string): Promise<ChartType[]> => {
    const filter = ` ( ${this.where.anyName("ChartTypeTranslation", text)})`;
    return this.find(searchQuery(filter, { expand: this.expandNames("ChartTypeTranslation") }));
  };

  /**
   * Looks at the record's own `Name` alone, takes no translations along and asks for at most 10
   * rows.
   */
  readonly search = (text?: string): Promise<ChartType[]> =>
    this.find(searchQuery(` (${this.where.contains("Name", text)})`, { top: 10 }));
}
