import { type Nav, type RecordType, type ServiceName, services } from "../schema.ts";
import { type Bounds, type Cell, COMPANY, type Database, type Row, type Source } from "../store.ts";

/** What one reader sees of one service: the rows of his company and those of nobody, and their relations. */
export class Scope {
  readonly service: ServiceName;
  readonly #db: Database;
  readonly #company: number;

  constructor(db: Database, service: ServiceName, company: number) {
    this.#db = db;
    this.service = service;
    this.#company = company;
  }

  type(name: string): RecordType {
    return services[this.service].types.get(name)!;
  }

  source(type: RecordType): Source {
    return this.#db.source(this.service, type.name);
  }

  sees(row: Row): boolean {
    const company = row[COMPANY] as Cell | undefined;
    return company === undefined || company === null || company === this.#company;
  }

  /** Finds the one record that a row names, or none. */
  one(nav: Nav): (row: Row) => Row | undefined {
    const target = this.type(nav.target);
    const source = this.source(target);
    const byKey = nav.other.join() === target.key.join();
    const [own] = nav.own;
    if (byKey && nav.own.length === 1)
      return (row) => {
        const found = row[own] === null ? undefined : source.find(row[own]);
        return found && this.sees(found) ? found : undefined;
      };
    const rows = this.many(nav);
    return (row) => rows(row)[0];
  }

  /** Finds the records of a row's list; those outside of the bounds may be missing. */
  many(nav: Nav, bounds?: Bounds): (row: Row) => readonly Row[] {
    const source = this.source(this.type(nav.target));
    return (row) => {
      const values = nav.own.map((name) => row[name]);
      if (values.includes(null)) return [];
      const rows = source.where(nav.other, values, bounds);
      return rows.every((found) => this.sees(found)) ? rows : rows.filter((found) => this.sees(found));
    };
  }
}
