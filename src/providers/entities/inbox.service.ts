import { inject, Service } from "@angular/core";

import { literal } from "~/models/query/literal";
import type { InboxMessage, InboxPage } from "~/models/system/records";
import { READ_TIMEOUT } from "~/providers/rest/api";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

/** The messages that units have sent. */
@Service()
export class InboxService extends AbstractService<InboxMessage> {
  constructor() {
    super(inject(SystemService), "Inbox");
  }

  /**
   * The messages of a unit, or of all units for the empty code. A failed read tells so itself and doesn't reject: what
   * it gives holds neither messages nor their number.
   */
  getWithDevice(
    deviceSerialCode: string,
    top: number,
    skip: number,
    timeout = READ_TIMEOUT,
  ): Promise<Partial<InboxPage>> {
    const endPoint = `Inbox/GetWithDevice(key=${literal(deviceSerialCode)})?top=${top}&skip=${skip}`;
    const page = this.report(() => this.readBody<InboxPage>(endPoint, timeout), {
      error: "LCOD_LBL_ERROR_GETTING_INBOX",
    });
    return page.catch((error: unknown) => error as Partial<InboxPage>);
  }
}
