import type { Query } from "./query/parse.ts";
import type { Database, Row } from "./store.ts";

/** Who asks: the claims of the bearer token. */
export interface Session {
  userId: number;
  unitId: number;
  companyId: number;
}

/** One request to one operation, checked and taken apart. */
export interface Call {
  db: Database;
  session: Session;
  /** What stands in the place of the braces in the operation's path; numbers where the text is a whole number. */
  keys: Record<string, number | string | null>;
  /** The call's own parameters, where its query is no list query. */
  params: Record<string, string>;
  /** Its list query. The answer needn't look at it, but may cut out its page where that is much quicker. */
  query?: Query;
  /** The body in the shape that the schema gives: dates as UTC texts, unknown members left out. */
  // eslint-disable-next-line @typescript-eslint/no-explicit-any
  body: any;
  headers: Record<string, string | undefined>;
  /** The server's time, as a UTC text. */
  now: string;
}

/** One page of a list, cut out and put in order by the answer itself. */
export class Page {
  readonly rows: readonly Row[];
  /** Rows of all pages. */
  readonly count: number;

  constructor(rows: readonly Row[], count: number) {
    this.rows = rows;
    this.count = count;
  }
}

export interface FileReply {
  file: Uint8Array;
}

/**
 * Answers an operation. Where the schema names a list of a type, it gives rows of that type, and the query (filter, order,
 * page, expansion) is applied to them afterwards; a list without a query travels as it is. It may also give a `Source`
 * (`db.source(…)`, or a `ComputedTable` of its own): the query's conditions then reach its `candidates`, which is the quick
 * way for long histories and lists of all vehicles. Rows of other companies are left out, so `{ ...row, $company: null }`
 * shows one to everybody. Members that are no fields, such as a list given along, travel beside the fields.
 * Refuses by throwing a `Refusal`.
 */
export type Handler = (call: Call) => unknown;

/** Handlers by "METHOD path", the path as it stands in the schema. */
export type Handlers = Record<string, Handler>;
