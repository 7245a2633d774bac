import { HttpClient, HttpErrorResponse, type HttpResponse } from "@angular/common/http";
import { inject, Service } from "@angular/core";
import { firstValueFrom } from "rxjs";

import { HttpError } from "~/models/http-error";
import { Texts } from "~/providers/texts/texts";

export interface RequestOptions {
  headers?: Record<string, string>;
  /** How the reply's body is taken; JSON where nothing is said. */
  responseType?: "json" | "blob";
  /** Milliseconds after which the request is given up. */
  timeout?: number;
}

/** A successful reply. */
export type Reply<T> = Pick<HttpResponse<T>, "status" | "body">;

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
    // JSON is read here and not by the HTTP client, which would lose the text of a reply that is none.
    const responseType = (options.responseType ?? "text") as "text";
    const request = this.#http.request(method, url, { ...options, responseType, body, observe: "response" });
    // Sent again, it would do its work twice.
    const isWrite = method === "POST" && !options.timeout && navigator.onLine;
    let reply: HttpResponse<unknown>;
    try {
      reply = await firstValueFrom(request);
    } catch (error) {
      throw await this.#explain(error, url, isWrite, options.timeout);
    }
    if (typeof reply.body !== "string") return reply as Reply<T>;
    const value = reply.body === "" ? null : parsed(reply.body);
    if (value === undefined) throw new HttpError(reply.status, reply.body, url);
    return { status: reply.status, body: value as T };
  }

  async #explain(error: unknown, url: string, isWrite: boolean, timeout = 0): Promise<unknown> {
    if (!(error instanceof HttpErrorResponse)) return error;
    if (error.status === 0) {
      const gaveUp = (error.error as Error | null)?.name === "TimeoutError";
      const reason = gaveUp ? this.#texts.own("noAnswer", { seconds: timeout / 1000 }) : this.#texts.own("unreachable");
      return new HttpError(0, reason, url, isWrite);
    }
    const text = error.error instanceof Blob ? await error.error.text() : (error.error as string | null);
    return new HttpError(error.status, parsed(text ?? "") ?? text ?? "", url);
  }
}

/** The value of a JSON text; `undefined` where it is none. */
function parsed(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}
