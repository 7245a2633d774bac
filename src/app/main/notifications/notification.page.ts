/*
 * Describes the notification list to a shared list page and supplies its rows. The definition sets
 * the query's expansion and order, the columns, the filters and the card for phones, while read
 * fetches the events and turns each into a row with its message and its same-day mark. One array
 * of ways yields both the last three columns and their filters, so these keep the same order.
 */
import { Component, inject } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { NotificationSendPipe } from "~/components/list/value-pipes";
import type { ZEPDataTableColumnData } from "~/components/list/zep-data-table/columns";
import type { EventType } from "~/models/event/records";
import { eventText } from "~/models/event-text";
import { Kept } from "~/models/kept";
import { QueryBuilder } from "~/models/query/query-builder";
import { Response } from "~/models/response";
import { EventListService } from "~/providers/entities/event-list.service";
import { EventTypeService } from "~/providers/entities/event-type.service";
import { Dates } from "~/providers/texts/dates";
import { Texts } from "~/providers/texts/texts";
import { NotificationCardComponent } from "./notification-card.component";
import {
  NotificationMessageComponent,
  NotificationTimeComponent,
  NotificationTypeComponent,
} from "./notification-cells";
import { type NotificationRow, type Way, ways } from "./notification-row";

const send = new NotificationSendPipe();
/**
 * Same numbers as the card uses for its states. A number missing here leaves the cell without an
 * icon.
 */
const sendIcons = new Map([
  [0, "remove"],
  [1, "schedule"],
  [2, "check"],
]);
/**
 * The number goes into label and the pipe's result into value, which is easily taken the wrong way
 * round.
 */
const sendStates = [0, 1, 2].map((state) => ({ value: send.transform(state), label: state }));

/** In the order of the table. */
const delivery = [ways.sms, ways.push, ways.email];

/** What has happened, as far as the user was told of it. */
@Component({
  selector: "notification-page",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
})
export class NotificationPage extends BaseListPageComponent<NotificationRow> {
  /**
   * There is no entity service to read from, because read below gets the rows itself.
   */
  readonly service = null;
  readonly #events = inject(EventListService);
  readonly #eventTypes = inject(EventTypeService);
  readonly #dates = inject(Dates);
  readonly #texts = inject(Texts);
  readonly #types = new Kept<EventType[]>();

  /**
   * Its expand string calls #eventTypes while this field is being set, so the injected fields must
   * stay above it. Each layout gives six widths in the order of the columns: the narrow one sets
   * the type's to 0, and the message cell can show the type instead.
   */
  readonly list: ListDefinition<NotificationRow> = {
    expand: `EventType($expand=${this.#eventTypes.expandNames("EventTypeTemplate")})`,
    order: "Id desc",
    dataColumns: [
      {
        name: "CreatedDateTime",
        label: "LCOD_LBL_CREATE_TIME",
        fxShow: "xs",
        cell: NotificationTimeComponent,
        isWhole: true,
      },
      { name: "EventType.Name", label: "LCOD_LBL_EVENT_TYPE", fxShow: "xs", cell: NotificationTypeComponent },
      {
        name: "Message",
        label: "LCOD_LBL_EVENT_CONTENT",
        fxShow: "xs",
        cell: NotificationMessageComponent,
        sortDisabled: true,
      },
      ...delivery.map(deliveryColumn),
    ],
    layouts: [
      { from: 1100, columns: [168, 180, "*", 112, 112, 112], rowHeight: 28 },
      { from: 0, columns: [168, 0, "*", 64, 88, 88], rowHeight: 44 },
    ],
    phoneRow: NotificationCardComponent,
    notExpandable: true,
    filterString: ["DataObject"],
    hasFilterDialog: true,
    detailedFilters: [
      {
        type: "auto-complete",
        prop: "EventTypeId",
        label: "LCOD_LBL_EVENT_TYPE",
        customSearch: (text) => this.#findTypes(text),
      },
      ...delivery.map(
        ({ field, label }) =>
          ({ type: "change-status", prop: field, label, icon: "text_fields", data: sendStates }) as const,
      ),
      { type: "date-range", prop: "CreatedDateTime", label: "LCOD_LBL_CREATE_TIME" },
    ],
  };

  protected override async read(query: QueryBuilder): Promise<Response<NotificationRow>> {
    const { dataList, totalCount } = await this.#events.getNotifications(query);
    // Carries the day's text from one row to the next, which works only because map goes through
    // the rows in order. Each call starts afresh, so the first row it returns has no earlier day
    // to match.
    let day = "";
    const rows = dataList.map((event) => {
      const before = day;
      day = this.#dates.text(event.CreatedDateTime, "longDay");
      // Rows of 5 May, 5 May and 4 May get false, true and false. Only direct neighbours count:
      // under another sort order, 5 May, 4 May, 5 May gives false three times. The two new fields
      // come after the spread so that they win over fields of the same name.
      return { ...event, Message: eventText(event, this.#texts), isSameDay: day === before };
    });
    return new Response<NotificationRow>({ "@odata.count": totalCount, value: rows }, 200);
  }

  /** Most have the key of a text in place of a name, which the back end can't look for. */
  async #findTypes(text = ""): Promise<EventType[]> {
    // The typed text isn't part of this query. It goes to named below, which gets the types
    // together with what was typed.
    const query = new QueryBuilder().setSelect("*").setOrder("CustomOrder");
    return this.#texts.named(await this.#types.get(() => this.#eventTypes.find(query)), text);
  }
}

/**
 * Builds the column for one way, with the icon and its text both taken from the same field of the
 * row.
 */
function deliveryColumn({ field, label }: Way): ZEPDataTableColumnData<NotificationRow> {
  return {
    name: field,
    label,
    fxShow: "xs",
    type: "icon",
    value: (row) => sendIcons.get(row[field]),
    iconText: (row) => send.transform(row[field]),
  };
}
