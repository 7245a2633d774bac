import { appendFileSync } from "node:fs";

import { openJournal } from "./journal.ts";
import { type Bounds, type Cell, COMPANY, type Draft, type Row, type Source } from "./rows.ts";
import { type ServiceName, services } from "./schema.ts";
import { ComputedTable, Table } from "./table.ts";

export * from "./rows.ts";
export { ComputedTable, Table };

/** All tables of the four services, and the writes that every service does alike. */
export class Database {
  readonly #sources = new Map<string, Source>();
  #journal: string | undefined;
  /** What the running call has changed: the journal's lines, and how to take all back. */
  #call: { lines: string[]; undo: (() => void)[] } | undefined;

  constructor() {
    for (const service of Object.values(services))
      for (const type of service.types.values())
        this.#sources.set(`${service.name}/${type.name}`, new Table(type, (...change) => this.#record(...change)));
  }

  /** The rows of a type, stored or computed. */
  source(service: ServiceName, type: string): Source {
    const source = this.#sources.get(`${service}/${type}`);
    if (!source) throw new Error(`No type ${type} in ${service}`);
    return source;
  }

  /** The stored rows of a type, for writing. */
  table(service: ServiceName, type: string): Table {
    const source = this.source(service, type);
    if (!(source instanceof Table)) throw new Error(`${type} of ${service} is computed`);
    return source;
  }

  /** Puts computed rows in the place of a type's stored ones. */
  compute(service: ServiceName, type: string, candidates: (bounds: Bounds) => readonly Row[]): void {
    const { type: description } = this.source(service, type);
    this.#sources.set(`${service}/${type}`, new ComputedTable(description, candidates));
  }

  /** Stores a record with the rows of its own lists, however deep, and links them to it. */
  create(service: ServiceName, type: string, draft: Draft): Row {
    const table = this.table(service, type);
    const row = table.insert(draft);
    for (const nav of table.type.navs.values()) {
      const children = draft[nav.name];
      if (!nav.many || !Array.isArray(children)) continue;
      for (const child of children) this.create(service, nav.target, { ...child, ...linkOf(row, nav.own, nav.other) });
    }
    return row;
  }

  /** Makes the given rows the list that a record has under `nav`. Rows that were there with the same key stay as they are. */
  replaceList(service: ServiceName, type: string, owner: Row, nav: string, drafts: readonly Draft[]): Row[] {
    const { table, link, former } = this.#list(service, type, owner, nav);
    const left = new Set(former);
    const kept = drafts.map((draft) => {
      const row = { ...draft, ...link };
      const same = table.find(table.type.key.map((name) => (row[name] as Cell | undefined) ?? null));
      return same && left.delete(same) ? table.update(same, row) : this.create(service, table.type.name, row);
    });
    for (const row of left) table.remove(row);
    return kept;
  }

  /** Lays translation rows over those of a record, language by language; languages that are not sent stay. */
  mergeNames(
    service: ServiceName,
    type: string,
    owner: Row,
    nav: string,
    drafts: readonly Draft[] | null | undefined,
  ): void {
    const { table, link, former } = this.#list(service, type, owner, nav);
    for (const draft of drafts ?? []) {
      const same = former.find((row) => row["LanguageCode"] === draft["LanguageCode"]);
      if (same) table.update(same, { ...draft, ...link, Id: same["Id"] });
      else table.insert({ ...draft, ...link, Id: 0 });
    }
  }

  /** Runs the writes of one call: when one of them fails, none of them has happened. */
  attempt<T>(writes: () => T): T {
    const call = (this.#call = { lines: [] as string[], undo: [] as (() => void)[] });
    try {
      const result = writes();
      if (this.#journal && call.lines.length) appendFileSync(this.#journal, call.lines.join(""));
      return result;
    } catch (error) {
      for (const undo of call.undo.reverse()) undo();
      throw error;
    } finally {
      this.#call = undefined;
    }
  }

  /** Keeps every later write in a file and first repeats those that it holds. */
  keepIn(file: string): void {
    for (const [service, type, kind, row] of openJournal(file)) {
      const table = this.table(service, type);
      const stored = table.find(table.type.key.map((name) => row[name]));
      if (kind === "put" && stored) table.update(stored, row);
      else if (kind === "put") table.insert(row);
      else if (stored) table.remove(stored);
    }
    this.#journal = file;
  }

  #list(
    service: ServiceName,
    type: string,
    owner: Row,
    nav: string,
  ): { table: Table; link: Row; former: readonly Row[] } {
    const { own, other, target } = services[service].types.get(type)!.navs.get(nav)!;
    const table = this.table(service, target);
    return {
      table,
      link: linkOf(owner, own, other),
      former: table.where(
        other,
        own.map((name) => owner[name]),
      ),
    };
  }

  #record(table: Table, kind: "put" | "drop", row: Row, undo: () => void): void {
    this.#call?.undo.push(undo);
    if (!this.#journal) return;
    const line = JSON.stringify([table.type.service, table.type.name, kind, { ...row }]) + "\n";
    if (this.#call) this.#call.lines.push(line);
    else appendFileSync(this.#journal, line);
  }
}

/** What ties a row to its owner: the fields that name it, and the company that sees both. */
function linkOf(owner: Row, own: readonly string[], other: readonly string[]): Row {
  const link = Object.fromEntries(other.map((name, index) => [name, owner[own[index]]]));
  return owner[COMPANY] === undefined ? link : { ...link, [COMPANY]: owner[COMPANY] };
}
