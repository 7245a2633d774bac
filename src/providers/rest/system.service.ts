/*
 * Points the shared REST requests at the system back end, whose patches and deletes ask for the
 * changed record.
 */
import { Service } from "@angular/core";

import { Configure } from "~/models/configure";
import { RestClient, wantsChangedRecord } from "./rest-client";

/** Requests to the system back end. */
@Service()
export class SystemService extends RestClient {
  protected override readonly changeHeaders = wantsChangedRecord;
  protected override address = () => Configure.SystemUrl;
}
