/*
 * Sets up the inherited record access with EventService and "EventType", and adds a search that
 * joins two conditions in one query.
 */
import { inject, Service } from "@angular/core";

import { otherThan } from "~/models/conditions";
import type { EventType } from "~/models/event/records";
import { searchQuery } from "~/models/search-query";
import { AbstractService } from "~/providers/abstract-service";
import { EventService } from "~/providers/rest/event.service";

/** What people can be told about, with the messages that they get. */
@Service()
export class EventTypeService extends AbstractService<EventType> {
  constructor() {
    super(inject(EventService), "EventType");
  }

  /**
   * An arrow function keeps `this` when the search is handed on as a bare function. Both
   * conditions are asked for even without text or id, so the helpers get undefined, null and "new"
   * as they come.
   */
  readonly autoSearch = (text?: string, eventTypeId?: number | "new" | null): Promise<EventType[]> =>
    this.find(searchQuery(` ${this.where.folded("Name", text)} ${otherThan(eventTypeId)}`));
}
