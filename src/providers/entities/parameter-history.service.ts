/*
 * Fetches reported values for the general report: the search conditions go out as data, the query
 * set on the service goes into the address, and the call gets the time limit for reports.
 */
import { inject, Service } from "@angular/core";

import type { Draft } from "~/models/draft";
import type { ParameterHistory, ParameterHistorySearch } from "~/models/history/records";
import type { Response } from "~/models/response";
import { REPORT_TIMEOUT } from "~/providers/rest/api";
import { HistoryService } from "~/providers/rest/history.service";
import { AbstractService } from "./abstract-service";

/** The values that products have reported over time. */
@Service()
export class ParameterHistoryService extends AbstractService<ParameterHistory> {
  constructor() {
    super(inject(HistoryService), "ParameterHistories");
  }

  /**
   * Being async, it turns an error thrown while the query is built into a rejected promise.
   */
  async getParameterHistoryForGeneralReport(
    reportMetaData: Draft<ParameterHistorySearch>,
  ): Promise<Response<ParameterHistory>> {
    return this.ask(`ParameterHistories${this.query().getQuery()}`, reportMetaData, REPORT_TIMEOUT);
  }
}
