import { Service } from "@angular/core";

import { Configure } from "~/models/configure";
import type { Reply } from "~/models/response";
import type { RequestOptions } from "./api";
import { RestClient, wantsChangedRecord } from "./rest-client";

/** Requests to the address service. It is a stranger's: the token never goes there. */
@Service()
export class AddressClient extends RestClient {
  protected override readonly changeHeaders = wantsChangedRecord;
  protected override address = () => Configure.AddressUrl;

  override get<T>(endpoint: string, options: RequestOptions = {}): Promise<Reply<T>> {
    return super.get(endpoint, { ...options, headers: { accept: "text", "content-type": "text", ...options.headers } });
  }

  override postFile<T>(endpoint: string, formData: FormData): Promise<Reply<T>> {
    return super.postFile(`/api/${endpoint}`, formData);
  }

  /** The address holds its path and the beginning of its query already. */
  protected override urlOf(endpoint: string): string {
    return `${this.address()}${endpoint}`;
  }

  protected override headers(): Record<string, string> {
    const { authorization, ...headers } = super.headers();
    return headers;
  }
}
