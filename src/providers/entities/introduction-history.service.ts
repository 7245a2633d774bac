import { inject, Service } from "@angular/core";

import type { IntroductionHistory } from "~/models/history/records";
import { HistoryService } from "~/providers/rest/history.service";
import { AbstractService } from "./abstract-service";

/** How units introduced themselves to the platform, with the IMSI of their SIM cards. */
@Service()
export class IntroductionHistoryService extends AbstractService<IntroductionHistory> {
  constructor() {
    super(inject(HistoryService), "IntroductionHistories");
  }

  /** What a product's unit said. Unlike other reads it tells when it fails. */
  getIntroductionHistories(productId: number): Promise<IntroductionHistory | null> {
    const error = this.texts.own("introductionUnread");
    return this.report(() => this.readBody(`IntroductionHistories/${productId}`), { error });
  }
}
