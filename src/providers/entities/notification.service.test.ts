/*
 * Checks that a notification can be marked as read and that event types are found by typed text.
 */
import { TestBed } from "@angular/core/testing";

import { QueryBuilder } from "~/models/query/query-builder";
import { TestSandbox } from "~/testing/sandbox";
import { EventListService } from "./event-list.service";
import { EventTypeService } from "./event-type.service";
import { NotificationService } from "./notification.service";

describe("Notifications", () => {
  const back = new TestSandbox();

  it("shows the newest ones and marks them as read", async () => {
    const query = new QueryBuilder().setSelect("*").setOrder("Id desc").setTop(5).setSkip(0);
    const feed = TestBed.inject(EventListService).setQueryBuilder(query.setExpand("EventType"));
    // The filter joins the query that already expands EventType, which is why unread.EventType can
    // be read below.
    const [unread] = (await feed.setQueryBuilder(query.setFilter("Read eq 0")).fetch()).dataList;
    await expect(TestBed.inject(NotificationService).markAsRead(unread.Id)).resolves.toBe(true);
    // Looks the row up by its Id, since it no longer meets "Read eq 0" once it is marked.
    const { dataList } = await feed.getNotifications(new QueryBuilder().setFilter(`Id eq ${unread.Id}`));
    expect(dataList).toMatchObject([{ EventTypeId: unread.EventType!.Id, Read: 1 }]);
  });

  it("finds types of events by what is typed of their names", async () => {
    back.sandbox.db.create("event", "EventType", { Name: "Mesai Dışı Çalışma" });
    const types = TestBed.inject(EventTypeService).setQueryBuilder(new QueryBuilder().setOrder("CustomOrder"));
    const all = (await types.fetch()).dataList;
    const found = await types.autoSearch("DIŞI ÇAL");
    expect(found.map(({ Name }) => Name)).toEqual(["Mesai Dışı Çalışma"]);
    expect(await types.autoSearch("'")).toEqual([]);
    // The second argument leaves out the type with that Id; "new" leaves out none, so an empty
    // text gives the full list.
    expect(await types.autoSearch("", "new")).toHaveLength(all.length);
    expect(await types.autoSearch("DIŞI ÇAL", found[0].Id)).toEqual([]);
  });
});
