import { HttpClient, HttpErrorResponse, type HttpEvent, type HttpResponse } from "@angular/common/http";
import { inject, Service } from "@angular/core";
import { lastValueFrom, type Observable, timeout, TimeoutError } from "rxjs";

import { HttpError } from "~/models/http-error";
import type { Reply } from "~/models/response";
import { Texts } from "~/providers/texts/texts";

export interface RequestOptions {
  headers?: Record<string, string>;
  /** How the reply's body is taken; JSON where nothing is said. */
  responseType?: "json" | "blob";
  /** Milliseconds without any new data after which the request is given up. */
  timeout?: number;
}

/** Reads that hang would leave a list waiting for ever. Writes have no limit: giving them up wouldn't undo them. */
export const READ_TIMEOUT = 30_000;
/** What takes the back end long to work out. */
export const REPORT_TIMEOUT = 120_000;

/** Hands requests to the HTTP client as they are, and makes one kind of error of all that can go wrong. */
@Service()
export class Api {
  readonly #http = inject(HttpClient);
  readonly #texts = inject(Texts);

  get = <T>(url: string, options?: RequestOptions) => this.#send<T>("GET", url, undefined, options);
  post = <T>(url: string, body: unknown, options?: RequestOptions) => this.#send<T>("POST", url, body, options);
  patch = <T>(url: string, body: unknown, options?: RequestOptions) => this.#send<T>("PATCH", url, body, options);
  delete = <T>(url: string, options?: RequestOptions) => this.#send<T>("DELETE", url, undefined, options);

  async #send<T>(method: string, url: string, body: unknown, options: RequestOptions = {}): Promise<Reply<T>> {
    const { headers, timeout: patience } = options;
    // JSON is read here and not by the HTTP client, which would lose the text of a reply that is none.
    const responseType = (options.responseType ?? "text") as "text";
    const how = { body, headers, responseType, observe: "events", reportProgress: !!patience } as const;
    // Reads have a limit, whatever their method.
    const write = patience || !navigator.onLine ? undefined : method;
    let reply: HttpResponse<unknown>;
    try {
      reply = await lastEvent(this.#http.request(method, url, how), patience);
    } catch (error) {
      throw await this.#explain(error, url, write, patience);
    }
    if (typeof reply.body !== "string") return reply as Reply<T>;
    const value = reply.body === "" ? null : parsed(reply.body);
    // Half an answer comes after the whole work.
    if (value === undefined) throw new HttpError(reply.status, reply.body, url, write);
    return { status: reply.status, body: value as T, url, unconfirmed: write };
  }

  async #explain(error: unknown, url: string, write?: string, patience = 0): Promise<unknown> {
    if (error instanceof TimeoutError)
      return new HttpError(0, this.#texts.own("noAnswer", { seconds: patience / 1000 }), url);
    if (!(error instanceof HttpErrorResponse)) return error;
    if (error.status === 0) return new HttpError(0, this.#texts.own("unreachable"), url, write);
    const text = error.error instanceof Blob ? await error.error.text() : (error.error as string | null);
    return new HttpError(error.status, parsed(text ?? "") ?? text ?? "", url, isLost(error.status) ? write : undefined);
  }
}

/** The reply that ends a request. With a limit the request is given up after that long without any event. */
async function lastEvent(events: Observable<HttpEvent<unknown>>, limit?: number): Promise<HttpResponse<unknown>> {
  const event = await lastValueFrom(limit ? events.pipe(timeout({ each: limit })) : events);
  return event as HttpResponse<unknown>;
}

/** What a proxy answers when it has lost the server that it handed the request to. */
function isLost(status: number): boolean {
  return status === 502 || status === 504;
}

/** The value of a JSON text; `undefined` where it is none. */
function parsed(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}
