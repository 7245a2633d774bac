import { Service } from "@angular/core";

import type { Draft } from "~/models/draft";
import type { ProductGroupNotify } from "~/models/event/records";
import type { Reply } from "~/models/response";
import { added, NotificationSettingsService, updated } from "./notification-settings-service";

/** What a user hears of a fleet. */
@Service()
export class ProductGroupNotificationConfigService extends NotificationSettingsService<ProductGroupNotify> {
  constructor() {
    super("ProductGroupNotificationConfig");
  }

  async getByProductGroupId(id: number): Promise<ProductGroupNotify[]> {
    return this.find(this.query(), `ProductGroupNotificationConfig/ByProductGroupId(key=${id})`);
  }

  addNotificationByProductGroup(data: Draft<ProductGroupNotify>): Promise<Reply<unknown>> {
    return this.report(this.postRow("ProductGroupNotificationConfig/PostByProductGroup", data), added);
  }

  updateNotificationByProductGroup(id: number, data: Draft<ProductGroupNotify>): Promise<ProductGroupNotify> {
    return this.write(() => this.restService.patch(`ProductGroupNotificationConfig/${id}`, data), updated);
  }

  /** The signed-in user's settings of all fleets. */
  getByProductGroupByUserId(): Promise<ProductGroupNotify[]> {
    return this.readRows("ProductGroupNotificationConfig/GetProductGroupByUserId");
  }
}
