/*
 * Checks the services that keep notification settings for a user, a product and a product group.
 * Each test saves rows that still have an event type object attached, reads them back and compares
 * the notices in order. The channel values mark the rows: those saved in one test differ in them,
 * so a row that was lost, swapped or left unchanged shows up in the comparison.
 */
import { TestBed } from "@angular/core/testing";

import { QueryBuilder } from "~/models/query/query-builder";
import { TestSandbox } from "~/testing/sandbox";
import type { Row } from "../../../sandbox/store.ts";
import { NotificationConfigService } from "./notification-config.service";
import { ProductGroupNotificationConfigService } from "./product-group-notification-config.service";
import { UserNotifyService } from "./user-notify.service";

describe("Notification settings", () => {
  const back = new TestSandbox();
  const query = () => new QueryBuilder().setSelect("*").setExpand("EventType").setOrder("Id").setTop(25).setSkip(0);
  // Gives all three channels each time: channels(2) is { IsSMS: 2, IsEmail: 0, IsPushNotify: 0 }
  // and channels(0, 1) turns on IsEmail alone.
  const channels = (IsSMS: number, IsEmail = 0, IsPushNotify = 0) => ({ IsSMS, IsEmail, IsPushNotify });
  const added = ["success", "LCOD_LBL_NOTIFICATION_CONFIG_ADDED_SUCCESS"];
  const updated = ["success", "LCOD_LBL_NOTIFICATION_CONFIG_UPDATED_SUCCESS"];
  /** An event type as the dialogs attach it to the rows that they show. */
  const EventType = { Id: 1, Name: "x", CustomOrder: 1 };

  it("keeps those of a user", async () => {
    const service = TestBed.inject(UserNotifyService);
    const owner = { Id: 0, UserId: 2 };
    await service.updateNotificationConfig([{ ...owner, EventTypeId: 1, ...channels(2), EventType }]);
    const row = { ...owner, EventTypeId: 2, ...channels(1, 1), EventType: { ...EventType, Id: 2 } };
    await service.addNotificationConfigByUserId(row);
    // A dialog goes on showing the row after it is saved, so the service must leave the event type
    // on the caller's object.
    expect(row.EventType).toMatchObject({ Id: 2 });

    const stored = await service.getNotificationConfigByUserId({ userId: 2 });
    // The user may have rows for other event types, so only the saved ones, 1 and 2, are compared,
    // along with their number and order.
    expect(stored.filter(({ EventTypeId }) => EventTypeId < 3)).toMatchObject([channels(2), channels(1, 1)]);
    expect(await service.getNotificationConfigByUser(2)).toEqual(stored);
    expect(back.notices).toEqual([updated, added]);
  });

  it("keeps those of a product", async () => {
    const service = TestBed.inject(NotificationConfigService).setQueryBuilder(query());
    const settings = back.table("ProductNotify", "event");
    const isUntouched = ({ Id }: Row) => settings.where("ProductId", Id).length === 0;
    // Starts from a product without settings, so the three rows read back later can only be those
    // saved here. If each product had some, find would give undefined and the test would stop on
    // this line.
    const ProductId = back.table("Product").all().find(isUntouched)!["Id"] as number;
    const owner = { Id: 0, ProductId, UserId: 1 };
    await service.updateNotificationConfig([{ ...owner, EventTypeId: 1, ...channels(1), EventType }], ProductId);
    // The attached event type has Id 1 while the row names 2, and the next one 3; the row's own
    // EventTypeId is what counts.
    await service.addNotificationConfig({ ...owner, EventTypeId: 2, ...channels(0, 1), EventType });
    await service.addProductGroupNotificationConfig({ ...owner, EventTypeId: 3, ...channels(0, 0, 1), EventType });
    const stored = await service.getByProductId(ProductId);
    expect(stored).toMatchObject([channels(1), channels(0, 1), channels(0, 0, 1)]);
    expect(stored[0].EventType).toMatchObject({ Id: 1 });
    expect(back.notices).toEqual([updated, added, added]);
  });

  it("keeps those of a fleet row by row, and tells of a row that failed", async () => {
    const service = TestBed.inject(ProductGroupNotificationConfigService).setQueryBuilder(
      query().setFilter("UserId eq 1"),
    );
    const row = { Id: 0, ProductGroupId: 1, UserId: 1, EventTypeId: 1, ...channels(1), EventType };
    await service.addNotificationByProductGroup(row);
    // The group can hold settings for several event types, so the saved row is picked by event
    // type and user before its Id is used.
    const stored = (await service.getByProductGroupId(1)).find(
      ({ EventTypeId, UserId }) => EventTypeId === 1 && UserId === 1,
    )!;
    expect(stored).toMatchObject(channels(1));
    const changed = await service.updateNotificationByProductGroup(stored.Id, { ...stored, ...channels(0, 1) });
    expect(changed).toMatchObject(channels(0, 1));
    expect(await service.getByProductGroupByUserId()).toContainEqual(changed);

    // Makes the next POST fail with 500 and a JSON string as its body. The notice puts both in
    // front of the text, as "[Busy-500]", and the call still rejects, so the caller learns of the
    // failure as well.
    back.sandbox.switches.next({ method: "POST", status: 500, body: '"Busy"' });
    await expect(service.addNotificationByProductGroup(row)).rejects.toMatchObject({ status: 500 });
    expect(back.notices).toEqual([added, updated, ["error", "[Busy-500] LCOD_LBL_ERROR_UPDATING_NOTIFICATION_CONFIG"]]);
  });
});
