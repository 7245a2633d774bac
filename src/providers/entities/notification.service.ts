/*
 * Marks a notification as read through the event back end, with an empty query of its own handed
 * to the base class.
 */
import { inject, Service } from "@angular/core";

import type { EventList } from "~/models/event/records";
import { QueryBuilder } from "~/models/query/query-builder";
import { EventService } from "~/providers/rest/event.service";
import { AbstractService } from "./abstract-service";

/** What the user does with a notification. */
@Service()
export class NotificationService extends AbstractService<EventList> {
  constructor() {
    super(inject(EventService), "Notifications", new QueryBuilder());
  }

  /**
   * Resolves to true once the call is through; a failed call rejects, as nothing here catches it.
   */
  async markAsRead(id: number): Promise<true> {
    await this.restService.patch(`MarkAsRead(${id})`, null);
    return true;
  }
}
