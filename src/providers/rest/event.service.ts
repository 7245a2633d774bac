import { Service } from "@angular/core";

import { Configure } from "~/models/configure";
import { RestClient } from "./rest-client";

/** Requests to the event back end. */
@Service()
export class EventService extends RestClient {
  protected override address = () => Configure.EventUrl;
}
