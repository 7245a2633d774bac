import type { ChannelSettings } from "~/components/notifications/notification-table/channels";
import { QueryBuilder } from "~/models/query/query-builder";
import type { EventTypeService } from "~/providers/entities/event-type.service";

/** The settings that are stored. */
export function settingsQuery(): QueryBuilder {
  return new QueryBuilder().setSelect("*").setExpand("EventType").setOrder("Id").setTop(25).setSkip(0);
}

/** One row for each of the first types of events, in their order: the first that is stored, else a new one. */
export async function rowsOfEventTypes<Row extends ChannelSettings>(
  eventTypes: EventTypeService,
  readStored: () => Promise<readonly Row[]>,
  create: (EventTypeId: number) => Row,
): Promise<Row[]> {
  const query = new QueryBuilder().setSelect("*").setOrder("CustomOrder").setTop(25).setSkip(0);
  const types = await eventTypes.find(query);
  if (!types.length) return [];
  const stored = await readStored();
  return types.map((EventType) => {
    const row = stored.find(({ EventTypeId }) => EventTypeId === EventType.Id);
    return { ...(row ?? create(EventType.Id)), EventType };
  });
}
