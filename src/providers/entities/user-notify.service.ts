/*
 * Reads and saves the notification settings that a user has across products. Both reads lead to
 * the same address, and the save of a list resolves to rows, while the single add resolves to the
 * reply itself.
 */
import { Service } from "@angular/core";

import type { Draft } from "~/models/draft";
import type { UserNotify } from "~/models/event/records";
import type { Reply } from "~/models/response";
import { added, NotificationSettingsService } from "./notification-settings-service";

/** What a user hears of all products. */
@Service()
export class UserNotifyService extends NotificationSettingsService<UserNotify> {
  constructor() {
    super("UserNotificationConfig");
  }

  /**
   * For callers that hold the id in an object; nothing but userId is taken from it.
   */
  getNotificationConfigByUserId({ userId }: { userId: number }): Promise<UserNotify[]> {
    return this.getNotificationConfigByUser(userId);
  }

  getNotificationConfigByUser(id: number): Promise<UserNotify[]> {
    return this.readRows(`UserNotificationConfig/ByUserId(key=${id})`);
  }

  updateNotificationConfig(data: readonly Draft<UserNotify>[]): Promise<UserNotify[]> {
    return this.saveRows("UserNotificationConfig/AddUserNotificationConfig", data);
  }

  addNotificationConfigByUserId(data: Draft<UserNotify>): Promise<Reply<unknown>> {
    return this.report(this.postRow("UserNotificationConfig/PostByUserId", data), added);
  }
}
