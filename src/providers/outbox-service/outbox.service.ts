import { inject, Service } from "@angular/core";

import type { Outbox } from "~/models/system/records";
import { AbstractService } from "~/providers/abstract-service";
import { SystemService } from "~/providers/rest/system.service";

/** The commands that wait for units, or have reached them. */
@Service()
export class OutboxService extends AbstractService<Outbox> {
  constructor() {
    super(inject(SystemService), "Outbox");
  }
}
