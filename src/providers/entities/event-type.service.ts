import { inject, Service } from "@angular/core";

import type { EventType } from "~/models/event/records";
import { otherThan } from "~/models/query/conditions";
import { searchQuery } from "~/models/query/search-query";
import { EventService } from "~/providers/rest/event.service";
import { AbstractService } from "./abstract-service";

/** What people can be told about, with the messages that they get. */
@Service()
export class EventTypeService extends AbstractService<EventType> {
  constructor() {
    super(inject(EventService), "EventType");
  }

  readonly autoSearch = (text?: string, eventTypeId?: number | "new" | null): Promise<EventType[]> =>
    this.find(searchQuery(` ${this.where.folded("Name", text)} ${otherThan(eventTypeId)}`));
}
