import { inject, Service } from "@angular/core";

import { QueryBuilder } from "~/models/query/query-builder";
import type { ReportDataProcessType } from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

/** The ways in which reports make one value of many, such as the average. */
@Service()
export class ReportDataProcessTypeService extends AbstractService<ReportDataProcessType> {
  constructor() {
    super(inject(SystemService), "ReportDataProcessTypes", new QueryBuilder());
  }
}
