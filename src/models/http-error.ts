/** What every failed request fails with. */
export class HttpError extends Error {
  /** Status of the reply; 0 when none arrived. */
  readonly status: number;
  /** Body of the reply: the JSON value, else its text; a description of the failure when no reply arrived. */
  readonly error: unknown;
  readonly url: string;
  /** The request went out to add something, and nobody knows whether it has. */
  readonly mayBeDone: boolean;

  constructor(status: number, error: unknown, url: string, mayBeDone = false) {
    super(`${url.split("?")[0]} answered with ${status}`);
    this.name = "HttpError";
    this.status = status;
    this.error = error;
    this.url = url;
    this.mayBeDone = mayBeDone;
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
