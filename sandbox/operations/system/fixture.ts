import { answer } from "../../answer.ts";
import { services } from "../../schema.ts";
import { COMPANY, Database, type Draft } from "../../store.ts";

/** A company of a few records, and how tests talk to its system service. */
export class Fixture {
  readonly db = new Database();
  readonly session = { userId: 1, unitId: 1, companyId: 7 };

  constructor() {
    for (const code of ["tr", "en", "es"]) this.db.table("system", "Language").insert({ Code: code, Name: code });
    this.db.create("auth", "User", { UserToUnitToRole: [{ UnitId: 1, RoleId: 1 }] });
    this.db.create("auth", "Role", { RoleToAbility: [{ AbilityId: 20120 }] });
    this.add("User", { LanguageCode: "tr" });
  }

  /** Stores records of the company; they get the numbers from 1 on. */
  add(type: string, ...drafts: Draft[]): void {
    for (const draft of drafts) this.db.create("system", type, { ...draft, [COMPANY]: this.session.companyId });
  }

  /** Sends a request to the system service: "PATCH Units/3?$expand=City". */
  async send(request: string, body?: unknown): Promise<unknown> {
    const [, method, path, search] = /^(\w+) ([^?]+)(?:\?(.*))?$/.exec(request)!;
    const text = body === undefined ? "" : JSON.stringify(body);
    return answer(this.db, this.session, { service: "system", method, path, search, headers: {}, body: text });
  }

  /** The records of a reply. */
  async rows(request: string, body?: unknown): Promise<Draft[]> {
    const reply = (await this.send(request, body)) as Draft[] | { value: Draft[] };
    return "value" in reply ? reply.value : reply;
  }

  /** Everything that is stored. */
  everything(): string {
    return JSON.stringify([...services.system.types.keys()].map((type) => this.db.source("system", type).all()));
  }
}
