/*
 * Reads and saves the notification settings of single products on top of the shared settings
 * service. Reading uses the query set on the service, a list of rows goes out as it is given, and
 * a single row goes out as a copy without its event type.
 */
import { Service } from "@angular/core";

import type { Draft } from "~/models/draft";
import type { ProductNotify } from "~/models/event/records";
import { added, NotificationSettingsService } from "./notification-settings-service";

/** What a user hears of one product. */
@Service()
export class NotificationConfigService extends NotificationSettingsService<ProductNotify> {
  constructor() {
    super("NotificationConfig");
  }

  async getByProductId(id: number): Promise<ProductNotify[]> {
    return this.find(this.query(), `NotificationConfig/ByProductId(key=${id})`);
  }

  updateNotificationConfig(data: readonly Draft<ProductNotify>[], productId: number): Promise<ProductNotify[]> {
    return this.saveRows(`NotificationConfig/AddNotificationConfig?productId=${productId}`, data);
  }

  addNotificationConfig(data: Draft<ProductNotify>): Promise<ProductNotify> {
    return this.write(this.postRow("NotificationConfig", data), added);
  }

  /**
   * Sends the same body as addNotificationConfig and ends in the same notices; only the address
   * differs.
   */
  addProductGroupNotificationConfig(data: Draft<ProductNotify>): Promise<ProductNotify> {
    return this.write(this.postRow("NotificationConfig/PostByProductGroup", data), added);
  }
}
