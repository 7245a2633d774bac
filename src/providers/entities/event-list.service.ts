import { inject, Service } from "@angular/core";

import type { EventList } from "~/models/event/records";
import type { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import { EventService } from "~/providers/rest/event.service";
import { AbstractService } from "./abstract-service";

/** The notifications that were sent to the signed-in user. */
@Service()
export class EventListService extends AbstractService<EventList> {
  constructor() {
    super(inject(EventService), "EventList");
  }

  getNotifications(query: QueryBuilder): Promise<Response<EventList>> {
    return this.readList("EventList", query);
  }
}
