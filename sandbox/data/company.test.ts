/*
 * Checks the filled sample as data: that its rows fit the schema, that links and text codes lead
 * somewhere, and that the same seed gives the same rows. The first test watches the inserts, while
 * the other two read the stored rows back through rowsOf. Faults are gathered and compared at the
 * end, so one run names all that it finds.
 */
import { services } from "../schema.ts";
import { Database, type Row } from "../store.ts";
import { Table } from "../table.ts";
import { addCompany } from "./company.ts";

const stored = ["system", "auth", "event"] as const;
/**
 * A fixed moment keeps the results independent of the clock. The search for future times below
 * repeats it as text, so both have to change together.
 */
const options = { vehicles: 120, seed: "test", now: new Date("2026-03-14T10:30:00Z") };

function fill(more: Partial<typeof options> = {}): Database {
  const db = new Database();
  addCompany(db, { ...options, ...more });
  return db;
}

/** Each stored row with its type, and a name that says where a fault is. */
function* rowsOf(db: Database) {
  for (const service of stored)
    for (const type of services[service].types.values())
      for (const row of db.source(service, type.name).all())
        yield { service, type, row, at: `${service}/${type.name}` };
}

describe("sample company", () => {
  it("gives its rows only members that their types have, and every text that must be there", () => {
    // The spy still calls the real insert, so the database fills as usual, while drafts, tables
    // and results are recorded under the same index.
    const insert = vi.spyOn(Table.prototype, "insert");
    const faults = new Set<string>();
    fill();
    for (const [index, [draft]] of insert.mock.calls.entries()) {
      const { name, fields, navs } = (insert.mock.contexts[index] as Table).type;
      for (const member of Object.keys(draft))
        if (!member.startsWith("$") && !fields.has(member) && !navs.has(member) && member !== "CompanyId")
          faults.add(`${name} has no ${member}`);
      const row = insert.mock.results[index].value as Row;
      for (const [field, { kind, nullable }] of fields)
        if (kind === "string" && !nullable && row[field] === "") faults.add(`${name}.${field} is empty`);
    }
    insert.mockRestore();
    expect([...faults]).toEqual([]);
  });

  it("links to nothing that does not exist, and names only texts that exist", () => {
    const db = fill();
    const texts = db.source("system", "Translation");
    const faults = new Set<string>();
    for (const { service, type, row, at } of rowsOf(db)) {
      for (const { name, many, target, own, other } of type.navs.values()) {
        const values = own.map((field) => row[field]);
        // Only links to a single row through fields other than the key are followed, and a null
        // among the values means that there is no link. A 0 is not null and is looked up, which is
        // how the one expected fault comes about.
        const isLink = !many && own.join() !== type.key.join() && !values.includes(null);
        if (isLink && !db.source(service, target).where(other, values).length)
          faults.add(`${at}.${name} ${values.join()}`);
      }
      for (const [field, value] of Object.entries(row))
        if (/^LCOD_\w+$/.test(String(value)) && texts.where("Code", value).length !== 3)
          faults.add(`${at}.${field} ${value}`);
    }
    // One value for devices waits for somebody to say where it belongs.
    expect([...faults]).toEqual(["system/ConfigData.ParameterSource 0"]);
  });

  it("is the same for the same seed, laid around the given day", () => {
    const rows = (db: Database) => [...rowsOf(db)].map(({ row }) => ({ ...row }));
    const first = rows(fill());
    expect(rows(fill())).toEqual(first);
    expect(rows(fill({ seed: "other" }))).not.toEqual(first);
    // Comparing as text gives the order of time as long as the times are ISO texts in UTC. A null
    // becomes the empty string, which sorts first and so passes.
    const future = [...rowsOf(fill())].flatMap(({ type, row, at }) =>
      [...type.fields]
        .filter(
          ([name, { kind }]) =>
            // Reports are sent and products given to operators in times to come, too.
            kind === "datetime" &&
            name !== "SendDate" &&
            at !== "system/Debt" &&
            String(row[name] ?? "") > "2026-03-14T10:30:00Z",
        )
        .map(([name]) => `${at}.${name}`),
    );
    expect(future).toEqual([]);
  });
});
