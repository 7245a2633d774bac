import { inject, Service } from "@angular/core";

import { QueryBuilder } from "~/models/query-builder";
import type { ReportDataProcessType } from "~/models/system/records";
import { AbstractService } from "~/providers/abstract-service";
import { SystemService } from "~/providers/rest/system.service";

/** The ways in which reports make one value of many, such as the average. */
@Service()
export class ReportDataProcessTypeService extends AbstractService<ReportDataProcessType> {
  constructor() {
    super(inject(SystemService), "ReportDataProcessTypes");
    this.setQueryBuilder(new QueryBuilder());
  }
}
