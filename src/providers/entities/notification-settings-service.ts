import { inject } from "@angular/core";

import type { Draft } from "~/models/draft";
import type { EventType } from "~/models/event/records";
import type { Reply } from "~/models/response";
import { EventService } from "~/providers/rest/event.service";
import { AbstractService, type Outcome } from "./abstract-service";

const failed = { error: "LCOD_LBL_ERROR_UPDATING_NOTIFICATION_CONFIG", isRepeatable: true };
export const added: Outcome = { success: "LCOD_LBL_NOTIFICATION_CONFIG_ADDED_SUCCESS", ...failed };
export const updated: Outcome = { success: "LCOD_LBL_NOTIFICATION_CONFIG_UPDATED_SUCCESS", ...failed };

/** Over which channels a user hears of which events: one row an event type, for all products, one product or a fleet. */
export abstract class NotificationSettingsService<
  T extends { EventType?: EventType | null },
> extends AbstractService<T> {
  protected constructor(set: string) {
    super(inject(EventService), set);
  }

  protected saveRows(endPoint: string, rows: readonly Draft<T>[]): Promise<T[]> {
    return this.writeList(() => this.restService.post(endPoint, rows), updated);
  }

  /** A single new row goes without the event type that a dialog has attached to it. */
  protected postRow(endPoint: string, row: Draft<T>): () => Promise<Reply<unknown>> {
    return () => this.restService.post(endPoint, { ...row, EventType: null });
  }
}
