import { inject, Service } from "@angular/core";

import { searchQuery } from "~/models/query/search-query";
import type { Status } from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

/** The states that administrable records can have. Their names are keys of texts. */
@Service()
export class StatusService extends AbstractService<Status> {
  constructor() {
    super(inject(SystemService), "Statuses");
  }

  readonly search = (filterText?: string) => this.find(searchQuery(this.where.contains("Name", filterText)));
  readonly autoSearch = this.search;
}
