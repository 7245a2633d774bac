import { inject, Service } from "@angular/core";

import type { Outbox } from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

/** The commands that wait for units, or have reached them. */
@Service()
export class OutboxService extends AbstractService<Outbox> {
  constructor() {
    super(inject(SystemService), "Outbox");
  }
}
