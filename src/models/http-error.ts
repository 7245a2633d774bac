/** What every failed request fails with. */
export class HttpError extends Error {
  /** Status of the reply; 0 when none arrived. */
  readonly status: number;
  /** Body of the reply: the JSON value, else its text; a description of the failure when no reply arrived. */
  readonly error: unknown;
  readonly url: string;
  /** The method of a request that went out to change something, where nobody knows whether it has. */
  readonly unconfirmed?: string;

  constructor(status: number, error: unknown, url: string, unconfirmed?: string) {
    super(`${url.split("?")[0]} answered with ${status}`);
    this.name = "HttpError";
    this.status = status;
    this.error = error;
    this.url = url;
    this.unconfirmed = unconfirmed;
  }

  get mayBeDone(): boolean {
    return this.unconfirmed !== undefined;
  }

  /** What the user sees of the record may no longer hold: it is gone, it has changed, or nobody knows. */
  get isOvertaken(): boolean {
    return this.mayBeDone || this.status === 404 || this.status === 409;
  }
}

/** A server may send a whole page of what went wrong; a notice has room for a line of it. */
const longest = 120;

/** What stands before the text of an error notice: "[", what the server said, its status, "] ". */
export function serverSaid(error: unknown): string {
  const { status, error: said } = error instanceof HttpError ? error : { status: 0, error: String(error) };
  const text = typeof said === "string" ? said : JSON.stringify(said ?? "");
  return `[${text.length > longest ? `${text.slice(0, longest)}…` : text}-${status}] `;
}
