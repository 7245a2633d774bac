import type { EventType } from "~/models/event/records";
import { QueryBuilder } from "~/models/query/query-builder";
import type { ChannelSettings } from "~/components/notifications/notification-table/channels";

/** The types of events that settings are made for: the first ones in the order in which they are listed. */
export function eventTypesQuery(): QueryBuilder {
  return new QueryBuilder().setSelect("*").setOrder("CustomOrder").setTop(25).setSkip(0);
}

/** The settings that are stored. */
export function settingsQuery(): QueryBuilder {
  return new QueryBuilder().setSelect("*").setExpand("EventType").setOrder("Id").setTop(25).setSkip(0);
}

/** One row for each type of event, in their order: the first that is stored, else a new one. */
export function rowsOfEventTypes<Row extends ChannelSettings>(
  types: readonly EventType[],
  stored: readonly Row[],
  create: (EventTypeId: number) => Row,
): Row[] {
  return types.map((EventType) => {
    const row = stored.find(({ EventTypeId }) => EventTypeId === EventType.Id);
    return { ...(row ?? create(EventType.Id)), EventType };
  });
}
