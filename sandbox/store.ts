import { appendFileSync, existsSync, readFileSync } from 'node:fs';

import { type RecordType, type ServiceName, services } from './schema.ts';

/**
 * The rows behind the stand-in services. Rows are flat: a record's relations are found through the schema's links.
 * Times are UTC texts to the second (`utc`), so that they compare as texts.
 */

export type Cell = string | number | boolean | null;
export type Row = Record<string, Cell>;
/** What a write brings: cells, and lists of the rows that belong to the record. */
export interface Draft {
  [member: string]: Cell | Draft[] | undefined;
}

/** Hidden member of a row: the company that alone sees it. Rows without one are everybody's. */
export const COMPANY = '$company';

/** A call that the real service would refuse, with its reason. Thrown before anything is written. */
export class Refusal extends Error {
  readonly status: number;
  readonly body: unknown;

  constructor(status: number, body: unknown) {
    super(typeof body === 'string' ? body : JSON.stringify(body));
    this.status = status;
    this.body = body;
  }
}

export function utc(time: Date | number | string): string {
  return new Date(time).toISOString().slice(0, 19) + 'Z';
}

/** What a query asks of a field: this value, or one from `min` to `max`. */
export interface Bound {
  eq?: Cell;
  min?: Cell;
  max?: Cell;
}
export type Bounds = Record<string, Bound>;

/** Rows that can be read and queried. */
export interface Source {
  readonly type: RecordType;
  all(): readonly Row[];
  /** The rows whose fields have these values. */
  where(fields: string | readonly string[], values: Cell | readonly Cell[]): readonly Row[];
  find(key: Cell | readonly Cell[]): Row | undefined;
  /** Rows among which all are that keep within the bounds; quicker than `all`, and maybe more than asked for. */
  candidates(bounds: Bounds): readonly Row[];
}

/** Rows that are worked out when asked for, such as a vehicle's newest values or a year of its positions. */
export class ComputedTable implements Source {
  readonly type: RecordType;
  readonly candidates: (bounds: Bounds) => readonly Row[];

  constructor(type: RecordType, candidates: (bounds: Bounds) => readonly Row[]) {
    this.type = type;
    this.candidates = candidates;
  }

  all(): readonly Row[] {
    return this.candidates({});
  }

  where(fields: string | readonly string[], values: Cell | readonly Cell[]): readonly Row[] {
    const names = listOf(fields);
    const wanted = listOf(values);
    const bounds = Object.fromEntries(names.map((name, index) => [name, { eq: wanted[index] }]));
    return this.candidates(bounds).filter((row) => names.every((name, index) => row[name] === wanted[index]));
  }

  find(key: Cell | readonly Cell[]): Row | undefined {
    return this.where(this.type.key, key)[0];
  }
}

type Change = (table: Table, kind: 'put' | 'drop', row: Row) => void;

/** Rows kept in memory, with an index for each field that was ever asked for. */
export class Table implements Source {
  readonly type: RecordType;
  readonly #rows = new Map<string, Row>();
  readonly #indexes = new Map<string, Map<string, Set<Row>>>();
  readonly #changed: Change;
  readonly #prototype: object = {};
  #list: Row[] | undefined;
  #lastId = 0;

  constructor(type: RecordType, changed: Change = () => undefined) {
    this.type = type;
    this.#changed = changed;
  }

  /** Fields that are worked out from the row at each read instead of being stored. Call it before the first insert. */
  compute(columns: Record<string, (row: Row) => Cell>): void {
    for (const [name, column] of Object.entries(columns)) {
      Object.defineProperty(this.#prototype, name, {
        enumerable: true,
        get(this: Row) {
          return column(this);
        },
        set: () => undefined,
      });
    }
  }

  all(): readonly Row[] {
    return (this.#list ??= [...this.#rows.values()]);
  }

  where(fields: string | readonly string[], values: Cell | readonly Cell[]): readonly Row[] {
    const names = listOf(fields);
    const found = this.#index(names).get(keyText(listOf(values)));
    return found ? [...found] : [];
  }

  candidates(bounds: Bounds): readonly Row[] {
    const fixed = Object.keys(bounds).find((name) => bounds[name].eq !== undefined);
    return fixed === undefined ? this.all() : this.where(fixed, bounds[fixed].eq!);
  }

  find(key: Cell | readonly Cell[]): Row | undefined {
    return this.#rows.get(keyText(listOf(key)));
  }

  /** Stores a row; missing members get defaults, a missing or zero `Id` the next free number. */
  insert(values: Draft): Row {
    const row: Row = Object.create(this.#prototype) as Row;
    for (const [name, field] of this.type.fields) {
      if (name in this.#prototype) continue;
      const value = values[name] as Cell | undefined;
      row[name] = value ?? (field.nullable ? null : defaultOf(name, field.kind));
    }
    for (const [name, value] of Object.entries(values)) if (name.startsWith('$')) row[name] = value as Cell;
    if (this.type.key.length === 1 && this.type.fields.get(this.type.key[0])?.kind === 'int' && !row[this.type.key[0]])
      row[this.type.key[0]] = this.#lastId + 1;
    const key = this.#keyOf(row);
    const former = this.#rows.get(key);
    if (former) this.#forget(former);
    this.#put(key, row);
    this.#changed(this, 'put', row);
    return row;
  }

  /** Lays the members that are given over the stored ones; `undefined`, unknown members and lists change nothing. */
  update(row: Row, changes: Draft): Row {
    const key = this.#keyOf(row);
    this.#unindex(row);
    for (const [name, value] of Object.entries(changes))
      if (value !== undefined && !Array.isArray(value) && (this.type.fields.has(name) || name.startsWith('$')))
        row[name] = value;
    const newKey = this.#keyOf(row);
    if (newKey !== key) {
      this.#rows.delete(key);
      this.#list = undefined;
    }
    this.#put(newKey, row);
    this.#changed(this, 'put', row);
    return row;
  }

  remove(row: Row): void {
    this.#forget(row);
    this.#changed(this, 'drop', row);
  }

  #keyOf(row: Row): string {
    return keyText(this.type.key.map((name) => row[name]));
  }

  #put(key: string, row: Row): void {
    if (!this.#rows.has(key)) this.#list = undefined;
    this.#rows.set(key, row);
    if (typeof row['Id'] === 'number' && row['Id'] > this.#lastId) this.#lastId = row['Id'];
    for (const [fields, index] of this.#indexes) addTo(index, fields, row);
  }

  #forget(row: Row): void {
    this.#unindex(row);
    this.#rows.delete(this.#keyOf(row));
    this.#list = undefined;
  }

  #unindex(row: Row): void {
    for (const [fields, index] of this.#indexes)
      index.get(keyText(fields.split(',').map((name) => row[name])))?.delete(row);
  }

  #index(names: readonly string[]): Map<string, Set<Row>> {
    const fields = names.join(',');
    let index = this.#indexes.get(fields);
    if (!index) {
      index = new Map();
      for (const row of this.#rows.values()) addTo(index, fields, row);
      this.#indexes.set(fields, index);
    }
    return index;
  }
}

function listOf<T extends Cell>(value: T | readonly T[]): readonly T[] {
  return Array.isArray(value) ? (value as readonly T[]) : [value as T];
}

function addTo(index: Map<string, Set<Row>>, fields: string, row: Row): void {
  const key = keyText(fields.split(',').map((name) => row[name]));
  const rows = index.get(key);
  if (rows) rows.add(row);
  else index.set(key, new Set([row]));
}

function keyText(values: readonly Cell[]): string {
  return values.length === 1 ? String(values[0]) : values.join('\u0000');
}

function defaultOf(name: string, kind: string): Cell {
  if (name === 'StatusId') return 1;
  if (kind === 'string') return '';
  if (kind === 'bool') return false;
  return kind === 'datetime' ? utc(Date.now()) : 0;
}

/** All tables of the four services, and the writes that every service does alike. */
export class Database {
  readonly #sources = new Map<string, Source>();
  #journal: string | undefined;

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
    const kept = drafts.map((draft) => {
      const row = { ...draft, ...link };
      const same = table.find(table.type.key.map((name) => (row[name] as Cell | undefined) ?? null));
      return same && former.includes(same) ? table.update(same, row) : this.create(service, table.type.name, row);
    });
    for (const row of former) if (!kept.includes(row)) table.remove(row);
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
      const same = former.find((row) => row['LanguageCode'] === draft['LanguageCode']);
      if (same) table.update(same, { ...draft, ...link, Id: same['Id'] });
      else table.insert({ ...draft, ...link, Id: 0 });
    }
  }

  /** Keeps every later write in a file and first repeats those that it holds. */
  keepIn(file: string): void {
    const lines = existsSync(file) ? readFileSync(file, 'utf8').split('\n') : [];
    for (const line of lines) {
      if (!line) continue;
      const [service, type, kind, row] = JSON.parse(line) as [ServiceName, string, 'put' | 'drop', Row];
      const table = this.table(service, type);
      const stored = table.find(table.type.key.map((name) => row[name]));
      if (kind === 'put' && stored) table.update(stored, row);
      else if (kind === 'put') table.insert(row);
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

  #record(table: Table, kind: 'put' | 'drop', row: Row): void {
    if (this.#journal)
      appendFileSync(this.#journal, JSON.stringify([table.type.service, table.type.name, kind, { ...row }]) + '\n');
  }
}

function linkOf(owner: Row, own: readonly string[], other: readonly string[]): Row {
  return Object.fromEntries(other.map((name, index) => [name, owner[own[index]]]));
}
