import { inject } from "@angular/core";

import { Configure } from "~/models/configure";
import type { Reply } from "~/models/response";
import { Api, READ_TIMEOUT, type RequestOptions } from "./api";
import { encodeQuery } from "./encode-query";

/** The requests to one back end. Address and token are read from the settings holder at each call. */
export abstract class RestClient {
  protected readonly api = inject(Api);

  protected abstract address(): string;

  /** Headers that ask for the changed record in the reply of a change. */
  protected readonly changeHeaders: Record<string, string> = {};

  /** A read. It is given up after half a minute, so that nothing waits for ever. */
  get<T>(endpoint: string, options: RequestOptions = {}): Promise<Reply<T>> {
    const headers = { ...this.headers(), ...options.headers };
    return this.api.get(this.urlOf(endpoint), { timeout: READ_TIMEOUT, ...options, headers });
  }

  post<T>(endpoint: string, body: unknown): Promise<Reply<T>> {
    return this.api.post(this.urlOf(endpoint), body, { headers: this.headers() });
  }

  /** A read that the back end wants posted. */
  ask<T>(endpoint: string, question: unknown, timeout = READ_TIMEOUT): Promise<Reply<T>> {
    return this.api.post(this.urlOf(endpoint), question, { timeout, headers: this.headers() });
  }

  patch<T>(endpoint: string, body: unknown, options: Pick<RequestOptions, "timeout"> = {}): Promise<Reply<T>> {
    const headers = { ...this.headers(), ...this.changeHeaders };
    return this.api.patch(this.urlOf(endpoint), body, { ...options, headers });
  }

  delete<T>(endpoint: string): Promise<Reply<T>> {
    return this.api.delete(this.urlOf(endpoint), { headers: { ...this.headers(), ...this.changeHeaders } });
  }

  /** Sends a form with files; it brings its own content type. */
  postFile<T>(endpoint: string, formData: FormData): Promise<Reply<T>> {
    const { "content-type": own, ...headers } = this.headers();
    return this.api.post(this.urlOf(endpoint), formData, { headers });
  }

  protected urlOf(endpoint: string): string {
    return `${this.address()}/api/${encodeQuery(endpoint)}`;
  }

  protected headers(): Record<string, string> {
    return {
      "cache-control": "no-cache",
      authorization: `Bearer ${Configure.UserToken}`,
      accept: "application/json",
      "content-type": "application/json",
    };
  }
}

export const wantsChangedRecord = { Prefer: "return=representation" };
