import { HttpError } from "./http-error";

/** A successful reply, with what its failure would tell should it turn out to be useless. */
export interface Reply<T> extends Partial<Pick<HttpError, "url" | "unconfirmed">> {
  status: number;
  body: T | null;
}

/** The reply of a list read. */
export class Response<T> {
  readonly dataList: T[];
  readonly status: number;
  readonly totalCount: number;
  /** The record, when there is exactly one: reads of one record answer with a list, too. */
  readonly data: T | undefined;

  constructor(body: unknown, status: number) {
    this.dataList = listOf<T>({ body, status });
    this.status = status;
    this.totalCount = (body as { "@odata.count"?: number })["@odata.count"] || this.dataList.length;
    this.data = this.totalCount === 1 ? this.dataList[0] : undefined;
  }
}

/** The rows of a reply: its "value" list, or a bare one from some calls. Without a list it is a failure, not empty. */
export function listOf<T>({ status, body, url = "", unconfirmed }: Reply<unknown>): T[] {
  const rows = Array.isArray(body) ? body : (body as { value?: unknown } | null)?.value;
  if (!Array.isArray(rows)) throw new HttpError(status, body, url, unconfirmed);
  return rows as T[];
}
