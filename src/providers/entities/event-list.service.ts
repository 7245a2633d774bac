import { inject, Service } from "@angular/core";

import type { EventList, EventType } from "~/models/event/records";
import { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import { EventService } from "~/providers/rest/event.service";
import { AbstractService } from "./abstract-service";

/** The notifications that were sent to the signed-in user. */
@Service()
export class EventListService extends AbstractService<EventList> {
  constructor() {
    super(inject(EventService), "EventList");
  }

  /** The last ones, with what makes their messages. */
  async getLatest(count = 5): Promise<EventList[]> {
    const query = new QueryBuilder()
      .setSelect("*")
      .setExpand(`EventType($expand=${this.expandNames<EventType>("EventTypeTemplate")})`)
      .setOrder("Id desc")
      .setTop(count)
      .setSkip(0);
    return (await this.getNotifications(query)).dataList;
  }

  getNotifications(query: QueryBuilder): Promise<Response<EventList>> {
    return this.readList("EventList", query);
  }
}
