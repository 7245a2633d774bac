import { findTarget } from "./targets.ts";
import type { Session } from "./call.ts";
import { operate } from "./operate.ts";
import { operations } from "./operations/index.ts";
import { Scope } from "./query/scope.ts";
import type { ServiceName } from "./schema.ts";
import { changeSet, readSet } from "./sets.ts";
import { type Database, Refusal } from "./store.ts";

/** One request to one service. */
export interface Request {
  service: ServiceName;
  method: string;
  /** What stands behind "/api/", percent-encoding undone. */
  path: string;
  /** What stands behind the question mark, as it came; `undefined` without one. */
  search: string | undefined;
  headers: Record<string, string | undefined>;
  body: string;
}

/** Gives what goes out as JSON, or a `FileReply`. */
export async function answer(db: Database, session: Session, request: Request): Promise<unknown> {
  const { service, method, path, search } = request;
  const target = findTarget(service, method, path, search !== undefined);
  if (!target) throw new Refusal(404, `The ${service} service has no ${method} ${path}`);
  const scope = new Scope(db, service, session.companyId);
  if (target.is === "operation") return operate(db, session, scope, target, request);
  const { type, key } = target;
  // Some sets have a rule of their own for lists and writes, such as names that must differ.
  const rule = method === "PATCH" ? path.replace(/\W.*/, "/{id}") : path;
  if (`${method} ${rule}` in operations[service]) {
    const form = { query: "list", body: method === "GET" ? null : type.name, reply: `value list of ${type.name}` };
    const operation = { method, path: rule, ...form, does: "" };
    return operate(db, session, scope, { operation, keys: key ? { id: key[0] } : {} }, request);
  }
  return method === "GET" ? readSet(scope, type, key, search ?? "") : changeSet(db, session, scope, type, key, request);
}
