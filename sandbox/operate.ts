/*
 * Takes one operation of the schema from request to reply. The query is read and the reply's
 * writer prepared first; then the body is read, the handler runs inside the database's attempt,
 * and the writer shapes its raw result. The schema's short texts for query and reply choose the
 * branches here, so a new wording there needs a branch that understands it.
 */
import type { Keys } from "./targets.ts";
import type { Request } from "./answer.ts";
import { json, readBody, readForm } from "./bodies.ts";
import { type Call, type Handler, Page, type Session } from "./call.ts";
import { operations } from "./operations/index.ts";
import { compileList } from "./query/list.ts";
import { parameters, parseQuery, type Query } from "./query/parse.ts";
import { compileRecord } from "./query/records.ts";
import type { Scope } from "./query/scope.ts";
import { type Operation, type ServiceName, services } from "./schema.ts";
import { valueList } from "./sets.ts";
import { type Shape, shapeOf } from "./shapes.ts";
import { type Database, Refusal, type Row, type Source, utc } from "./store.ts";

/** Runs an operation of the schema: reads query and body as it says there, and puts the result into the form it names. */
export async function operate(
  db: Database,
  session: Session,
  scope: Scope,
  { operation, keys }: { operation: Operation; keys: Keys },
  { service, search = "", headers, body }: Request,
): Promise<unknown> {
  const handler = handlerOf(service, operation);
  const { query, params } = readQuery(operation, search);
  const write = writer(operation, query, scope);
  const call: Call = {
    db,
    session,
    keys,
    params,
    query,
    headers,
    body: bodyOf(service, operation, body),
    now: utc(Date.now()),
  };
  // A handler that throws never reaches the writer, and writing starts only when the attempt has
  // settled.
  return write(await db.attempt(() => handler(call)));
}

/** Operations of the schema that nothing answers yet. */
export function missingOperations(): string[] {
  // Compares the same "METHOD path" texts that handlerOf looks up, so a path spelt differently in
  // the schema and in the handlers counts as missing.
  return Object.entries(operations).flatMap(([service, handlers]) =>
    services[service as ServiceName].operations
      .map(({ method, path }) => `${method} ${path}`)
      .filter((name) => !handlers[name])
      .map((name) => `${service}: ${name}`),
  );
}

function handlerOf(service: ServiceName, { method, path }: Operation): Handler {
  const handler = operations[service][`${method} ${path}`] as Handler | undefined;
  if (!handler) throw new Refusal(501, `The ${service} service can't do ${method} ${path} yet`);
  return handler;
}

/** Some operations take the queries of sets, some have parameters of their own, written down as "?days={n}". */
function readQuery(
  { method, path, query }: Operation,
  search: string,
): { query: Query; params: Record<string, string> } {
  if (query === "ignored") return { query: {}, params: {} };
  if (query === "list" || query === "single") return { query: parseQuery(search), params: {} };
  // Where the description starts with "?(", the parameters stand in brackets: a search of
  // "(days=7)" is passed on as "days=7".
  const given = query.startsWith("?(") ? search.replace(/^\(|\)$/g, "") : search;
  const params = Object.fromEntries(parameters(given));
  // A description "?from={a}&to={b}" allows the names from and to. Only unknown names are refused
  // here; one that is left out is not noticed, so the handler has to cope with its absence.
  const allowed = [...query.matchAll(/[?&(](\w+)=/g)].map(([, name]) => name);
  const unknown = Object.keys(params).find((name) => !allowed.includes(name));
  if (unknown !== undefined) throw new Refusal(400, `Query: ${method} ${path} has no parameter "${unknown}"`);
  return { query: {}, params };
}

function bodyOf(service: ServiceName, { path, body: description }: Operation, body: string): unknown {
  if (!description) return undefined;
  // The token request is the one body read as a form; the others are JSON. Without a description
  // the handler gets undefined, whatever was sent.
  return path === "/token" ? readForm(service, description, body) : readBody(service, description, json(body));
}

/** Prepares the reply, so that a wrong query refuses the call before anything has happened. */
function writer({ query: kind, reply }: Operation, query: Query, scope: Scope): (result: unknown) => unknown {
  // Splits the schema's text into form and type name: "value list of User" gives "value list of"
  // and "User". The forms any and file need no shape, so they return before one is looked up.
  const [, form, name] = /^(value list of|bare list of|body|any|file)\s*(.*)$/.exec(reply) ?? [];
  if (form === "any") return () => null;
  if (form === "file") return (result) => result;
  const shape = shapeOf(scope.service, name);
  if (form === "body") return (result) => writeShape(shape, result, scope);
  // Rows that aren't records take no list query; each is shaped by itself.
  if (shape.is !== "record") return (result) => listOf(result).map((row) => writeShape(shape, row, scope));
  const list = compileList(shape.type, query, scope, kind !== "list");
  return (result) => {
    // A Page brings its rows already chosen, along with their count. They are only written out,
    // since reading them as a list would apply the query to them again.
    if (result instanceof Page) return valueList(result.rows.map(list.record), result.count, query.count);
    const { records, count } = list.read(isSource(result) ? result : listOf(result));
    return form === "value list of" ? valueList(records, count, query.count) : records;
  };
}

function writeShape(shape: Shape, value: unknown, scope: Scope): unknown {
  if (value === undefined || value === null) return null;
  switch (shape.is) {
    case "record":
      return compileRecord(shape.type, {}, scope)(value as Row);
    case "list":
      return (value as unknown[]).map((item) => writeShape(shape.of, item, scope));
    case "members":
      // Names that start with "$" stay inside the sandbox. A member that the shape doesn't know is
      // passed on unchanged.
      return Object.fromEntries(
        Object.entries(value)
          .filter(([name]) => !name.startsWith("$"))
          .map(([name, item]) => {
            const member = shape.members.get(name);
            return [name, member ? writeShape(member.shape, item, scope) : (item as unknown)];
          }),
      );
    case "cell":
      return value;
  }
}

function isSource(result: unknown): result is Source {
  return typeof result === "object" && result !== null && "candidates" in result;
}

/**
 * Lets a handler return nothing, one row or many: null becomes an empty list, and a single row a
 * list of one.
 */
function listOf(result: unknown): Row[] {
  if (result === undefined || result === null) return [];
  return (Array.isArray(result) ? result : [result]) as Row[];
}
