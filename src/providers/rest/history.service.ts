/*
 * Binds the shared REST client to the history address and has its changes ask for the changed
 * record.
 */
import { Service } from "@angular/core";

import { Configure } from "~/models/configure";
import { RestClient, wantsChangedRecord } from "./rest-client";

/** Requests to the history back end. */
@Service()
export class HistoryService extends RestClient {
  protected override readonly changeHeaders = wantsChangedRecord;
  protected override address = () => Configure.HistoryUrl;
}
