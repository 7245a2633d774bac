/*
 * Sends the requests listed in queries.txt to a running sandbox over HTTP and holds the replies
 * against the schema. The token is fetched once beforehand; after that the requests run one after
 * the other on one database, so what a write changes is there for later lines. Method and body
 * come from `writes`, the expected form from the target that `findTarget` gives, and the check
 * descends from the reply to its rows and their expanded records. Faults are gathered instead of
 * thrown, so one run shows them together.
 */
import { readFileSync } from "node:fs";

import { findTarget, type Target } from "./targets.ts";
import { parseQuery, type Query } from "./query/parse.ts";
import { type Field, type RecordType, type ServiceName, services } from "./schema.ts";
import type { Sandbox } from "./server.ts";
import { startSandbox } from "./start.ts";

const newCompany = { Name: "Yeni", StatusId: 1 };

/** Bodies of the requests that are no reads, by a part of their address. */
const writes: [part: string, method: string, body?: unknown][] = [
  ["/GetProductTypesProducts", "POST", { productTypeIds: [3, 4] }],
  ["/PostProductTypeToConfigData", "POST", { ProductTypeId: "3", ConfigDataId: 2 }],
  ["/ChangeStatusToGeneratedConfig", "PATCH", 42],
  ["/PatchParameterDefinitions(", "PATCH", { MinValue: "" }],
  ["/PatchFaultDefinitions(", "PATCH", { Spn: 520 }],
  [
    "/AddOrUpdateParameterCustomMap",
    "POST",
    { parameterCustomMaps: [{ ProductTypeId: 3, GraphicNo: 1, ParameterId: 2 }] },
  ],
  ["/UpdateLanguage/", "PATCH"],
  ["MaintenanceHistories/9?(", "DELETE"],
  ["/GetProductBasedReportResults", "POST", { Ids: [7], ParameterId: 95, ReportDataProcessTypeId: 3 }],
  ["auth/Companies?", "POST", { company: newCompany, sysCompany: newCompany, managerMail: "yeni@example.com" }],
];

/** As the client encodes: % & # + inside quotes, + everywhere. */
function encode(query: string): string {
  // The steps build on each other: the last one leaves printable ASCII alone, so the %26 and %2B
  // made before it are not encoded twice. `'a & b+c'` becomes `'a%20%26%20b%2Bc'`. An & outside
  // quotes stays, since there it parts the options.
  return query
    .replace(/'(?:[^']|'')*'/g, (text) => text.replace(/[%&#]/g, encodeURIComponent))
    .replaceAll("+", "%2B")
    .replace(/[^\x21-\x7e]/g, encodeURIComponent);
}

describe("requests that the client sends", () => {
  let sandbox: Sandbox;
  let address: string;
  let authorization: string;

  beforeAll(async () => {
    ({ sandbox, address } = await startSandbox({ now: new Date("2024-03-06T09:00:00Z") }));
    // The PATCH to ChangeStatusToGeneratedConfig in `writes` sends 42 as its body, so a record
    // with this Id has to exist.
    sandbox.db.create("system", "GeneratedConfig", { Id: 42, ProductTypeId: 3 });
    const account = { username: "admin@example.com", password: "sandbox", companyId: "null" };
    const body = new URLSearchParams({ ...account, grant_type: "password", client_id: "a".repeat(32) });
    const reply = await fetch(`${address}/auth-api/token`, { method: "POST", body });
    authorization = `Bearer ${((await reply.json()) as { access_token: string }).access_token}`;
  });
  afterAll(() => sandbox.close());

  it("are all answered, in the shape that the schema promises", async () => {
    vi.spyOn(console, "log").mockReturnValue(); // A new company's manager gets a mail.
    const lines = readFileSync("sandbox/queries.txt", "utf8").trim().split("\n");
    const faults: string[] = [];
    for (const line of lines) {
      // `search` is undefined without a question mark but empty after a bare one; the address and
      // `findTarget` both depend on that difference.
      const [, service, path, search] = /^(\w+)\/([^?]*)(?:\?(.*))?$/.exec(line)!;
      // The first entry whose part occurs in the line wins; a line that matches none is a GET
      // without a body.
      const [, method, body] = writes.find(([part]) => line.includes(part)) ?? ["", "GET"];
      const base = service === "address" ? "address" : `${service}-api/api`;
      const url = `${address}/${base}/${encodeURI(path)}${search === undefined ? "" : `?${encode(search)}`}`;
      const reply = await fetch(url, {
        method,
        headers: { authorization },
        body: body ? JSON.stringify(body) : undefined,
      });
      const misfit = reply.ok ? await misfitOf(reply, service, method, path, search) : await reply.text();
      if (misfit) faults.push(`${reply.status} ${misfit.slice(0, 300)} ← ${method} ${line.slice(0, 200)}`);
    }
    // An emptied or shortened list would otherwise pass, having produced no faults.
    expect(lines).toHaveLength(379);
    expect(faults).toEqual([]);
    // Hundreds of requests one after the other take a busy machine longer than a test usually may.
  }, 60_000);
});

/** What is wrong with a reply; empty when nothing is. */
async function misfitOf(
  reply: Response,
  service: string,
  method: string,
  path: string,
  search?: string,
): Promise<string> {
  if (service === "address")
    return /Türkiye$/.test(((await reply.json()) as { display_name: string }).display_name) ? "" : "no address";
  const target = findTarget(service as ServiceName, method, path, search !== undefined)!;
  // A file is no JSON, so this has to come before the body is parsed.
  if (target.is === "operation" && target.operation.reply === "file")
    return (await reply.blob()).size > 1000 ? "" : "no file";
  const body = (await reply.json()) as unknown;
  const { form, type, query } = expected(target, service as ServiceName, search ?? "");
  // An operation whose reply names no type of the schema is content with any body that parses as
  // JSON.
  if (!type) return "";
  if (form === "body") return misfitOfRecord(body, type, query);
  const rows = form === "bare list of" ? body : (body as { value: unknown }).value;
  if (!Array.isArray(rows)) return `no ${form} ${type.name}`;
  const count = (body as Record<string, unknown>)["@odata.count"];
  // The count covers all pages, so 10 beside 3 rows is right and 2 is not. An absent count becomes
  // NaN and fails the negated comparison; a count that nobody asked for is a fault too.
  if (form === "value list of" && (query.count ? !(Number(count) >= rows.length) : count !== undefined))
    return `count ${String(count)}`;
  if (query.top !== undefined && rows.length > query.top) return `${rows.length} rows`;
  return rows.map((row) => misfitOfRecord(row, type, query)).find(Boolean) ?? "";
}

function expected(
  target: Target,
  service: ServiceName,
  search: string,
): { form: string; type?: RecordType; query: Query } {
  // `parseQuery` undoes percent-encoding, so the raw text of the line is encoded first; otherwise
  // a plus inside quotes would turn into a space.
  if (target.is === "set") return { form: "value list of", type: target.type, query: parseQuery(encode(search)) };
  const { reply, query: kind } = target.operation;
  const [, form, name] = /^(value list of|bare list of|body) (\w+)$/.exec(reply) ?? ["", "any", ""];
  // Other operations have parameters of their own, which `parseQuery` would refuse as unknown
  // options.
  const query = kind === "list" || kind === "single" ? parseQuery(encode(search)) : {};
  return { form, type: services[service].types.get(name), query };
}

function misfitOfRecord(record: unknown, type: RecordType, query: Query): string {
  if (typeof record !== "object" || record === null) return `${type.name}: ${JSON.stringify(record)}`;
  const values = record as Record<string, unknown>;
  // Without $select the record must have all fields of its type: one left out reads as undefined,
  // which fits no kind.
  for (const name of query.select ?? type.fields.keys()) {
    if (!fits(values[name], type.fields.get(name)!)) return `${type.name}.${name}: ${JSON.stringify(values[name])}`;
  }
  for (const { name, query: nested } of query.expand ?? []) {
    const nav = type.navs.get(name)!;
    const target = services[type.service].types.get(nav.target)!;
    const related = values[name];
    if (nav.many !== Array.isArray(related)) return `${type.name}.${name}: ${JSON.stringify(related)}`;
    // Wrapping and flattening lets one record and a list take the same way. Null passes as an
    // empty relation, while undefined is reported as a misfit.
    const misfit = [related].flat().map((row) => (row === null ? "" : misfitOfRecord(row, target, nested)));
    if (misfit.some(Boolean)) return misfit.find(Boolean)!;
  }
  return "";
}

const kinds: Record<Field["kind"], (value: unknown) => boolean> = {
  int: Number.isInteger,
  double: Number.isFinite,
  string: (value) => typeof value === "string",
  bool: (value) => typeof value === "boolean",
  datetime: (value) => /^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d(Z|\+03:00)?$/.test(String(value)),
};

/**
 * Null is judged by the field alone and doesn't reach the tests of `kinds`.
 */
function fits(value: unknown, { kind, nullable }: Field): boolean {
  return value === null ? nullable : kinds[kind](value);
}
