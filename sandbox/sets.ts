/*
 * Reads and writes records of any type by its schema description. Both ways parse the query and
 * compile it into a list, which shapes the records that go back in a `ValueList`. Writes run
 * inside `db.attempt`, so a failure halfway takes back what the call has already changed. The
 * scope decides which rows a caller may read by key or change.
 */
import type { Request } from "./answer.ts";
import { json, readBody } from "./bodies.ts";
import type { Session } from "./call.ts";
import { newRecord } from "./new-record.ts";
import { compileList } from "./query/list.ts";
import { parseQuery } from "./query/parse.ts";
import type { Json } from "./query/records.ts";
import type { Scope } from "./query/scope.ts";
import type { RecordType } from "./schema.ts";
import { type Cell, COMPANY, type Database, type Draft, Refusal, type Row, Table, utc } from "./store.ts";

/** Plain reads and writes of the sets, which work alike everywhere. */

export interface ValueList {
  "@odata.count"?: number;
  value: Json[];
}

/**
 * The count is passed apart from the records because the two may differ, as when a query asks for
 * one page of a longer list.
 */
export function valueList(value: Json[], count: number, counted: boolean | undefined): ValueList {
  return counted ? { "@odata.count": count, value } : { value };
}

export function readSet(scope: Scope, type: RecordType, key: Cell[] | undefined, search: string): ValueList {
  const query = parseQuery(search);
  const list = compileList(type, query, scope);
  if (!key) {
    const { records, count } = list.read(scope.source(type));
    return valueList(records, count, query.count);
  }
  const row = scope.source(type).find(key);
  // A row out of the caller's sight gives the same empty list as a key that doesn't exist.
  const records = row && scope.sees(row) ? [list.record(row)] : [];
  return valueList(records, records.length, query.count);
}

/** Stores a new record, or with a key changes the one that has it; gives it back. */
export function changeSet(
  db: Database,
  session: Session,
  scope: Scope,
  type: RecordType,
  key: Cell[] | undefined,
  { search = "", body }: Request,
): ValueList {
  const query = parseQuery(search);
  // Compiled before the write, so a query that fails here leaves nothing stored.
  const { record } = compileList(type, query, scope);
  const draft = readBody(type.service, type.name, json(body)) as Draft;
  const row = db.attempt(() => (key ? update(db, scope, type, key, draft) : create(db, session, type, draft)));
  return valueList([record(row)], 1, query.count);
}

function create(db: Database, session: Session, type: RecordType, draft: Draft): Row {
  // Called for its refusal alone: a computed type gives 405 here, while `db.create` would throw a
  // plain error that ends as a 500.
  tableOf(db, type);
  const own: Draft = { [COMPANY]: session.companyId };
  for (const name of ["Id", "CreatedTime", "UpdatedTime"]) if (type.fields.has(name)) own[name] = undefined;
  if (type.fields.has("CompanyId")) own["CompanyId"] = session.companyId;
  // A missing or zero user becomes the caller. Where the field may be null, it stays as
  // `newRecord` leaves it.
  if (type.fields.get("UserId")?.nullable === false) own["UserId"] = draft["UserId"] || session.userId;
  // `own` is spread last so that it wins: a sent `Id` or `CompanyId` can't replace what the server
  // sets.
  return db.create(type.service, type.name, { ...newRecord(type, draft), ...own });
}

/** Lays what is sent over the record; of its lists only the names count, which merge by language. */
function update(db: Database, scope: Scope, type: RecordType, key: Cell[], draft: Draft): Row {
  const table = tableOf(db, type);
  const row = table.find(key);
  // Checked before the first write; a row the caller may not see is reported like a missing one.
  if (!row || !scope.sees(row)) throw new Refusal(404, `There is no ${type.name} ${key.join()}`);
  for (const nav of type.navs.values()) {
    const rows = draft[nav.name];
    if (Array.isArray(rows) && scope.type(nav.target).fields.has("LanguageCode") && nav.name.endsWith("Translation"))
      db.mergeNames(type.service, type.name, row, nav.name, rows);
  }
  // Laid over the draft below, these undefined values displace any key or `CreatedTime` that was
  // sent: a body with Id 9 for record 5 doesn't pass the 9 on.
  const kept = Object.fromEntries([...type.key, "CreatedTime"].map((name) => [name, undefined]));
  const changed = type.fields.has("UpdatedTime") ? { UpdatedTime: utc(Date.now()) } : {};
  return table.update(row, { ...draft, ...kept, ...changed });
}

function tableOf(db: Database, type: RecordType): Table {
  const source = db.source(type.service, type.name);
  if (source instanceof Table) return source;
  throw new Refusal(405, `${type.name} is worked out by the server, nobody writes it`);
}
