/** The reply of a list read. */
export class Response<T> {
  readonly dataList: T[];
  readonly status: number;
  readonly totalCount: number;
  /** The record, when there is exactly one: reads of one record answer with a list, too. */
  readonly data: T | undefined;

  constructor(body: unknown, status: number) {
    this.dataList = listOf<T>(body);
    this.status = status;
    this.totalCount = (body as { '@odata.count'?: number })['@odata.count'] || this.dataList.length;
    this.data = this.totalCount === 1 ? this.dataList[0] : undefined;
  }
}

/** The rows of a reply's "value" list. A reply without one is a failure, not an empty list. */
export function listOf<T>(body: unknown): T[] {
  const value = (body as { value?: unknown } | null)?.value;
  if (!Array.isArray(value)) throw new Error('The reply holds no list.');
  return value as T[];
}
