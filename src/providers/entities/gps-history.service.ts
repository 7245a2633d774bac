import { inject, Service } from "@angular/core";

import type { GpsHistory } from "~/models/history/records";
import type { Reply, Response } from "~/models/response";
import { HistoryService } from "~/providers/rest/history.service";
import { AbstractService } from "./abstract-service";

/** Where the products have been. */
@Service()
export class GpsHistoryService extends AbstractService<GpsHistory> {
  constructor() {
    super(inject(HistoryService), "GpsHistories");
  }

  getGpsHistoryForView(): Promise<Response<GpsHistory>> {
    return this.readList("GpsHistories/GetGpsHistoryForView");
  }

  /** The way that a product took during a breach. */
  getGpsHistoryForAreaBreach(
    productId: number,
    firstBreachDateTime: string,
    lastBreachDateTime: string,
  ): Promise<Reply<GpsHistory[]>> {
    const breach = breachQuery(productId, firstBreachDateTime, lastBreachDateTime);
    return this.restService.get(`GpsHistories/GetGpsHistoryForAreaBreach${breach}`);
  }

  /** The one position that stands for a breach. */
  getGpsHistoryForAddress(
    productId: number,
    firstBreachDateTime: string,
    lastBreachDateTime: string,
  ): Promise<Reply<GpsHistory>> {
    const breach = breachQuery(productId, firstBreachDateTime, lastBreachDateTime);
    return this.restService.get(`GpsHistories/GetGpsHistoryForAddress${breach}`);
  }

  GetGpsHistoryForSingleDate(productId: number, deviceDateTime: string): Promise<Reply<unknown>> {
    const query = `?productId=${productId}&deviceDateTime=${deviceDateTime}`;
    return this.restService.get(`GpsHistories/GetGpsHistoryForSingleDate${query}`);
  }
}

/** The back end wants the times of a breach as it tells them, but for their offset. */
function breachQuery(productId: number, first: string, last: string): string {
  const [from, to] = [first, last].map((time) => time.replace(/\+\d\d:\d\d$/, ""));
  return `?productId=${productId}&firstBreachDate=${from}&lastBreachDateTime=${to}`;
}
