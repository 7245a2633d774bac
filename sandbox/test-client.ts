import { sampleData } from "./data/index.ts";
import { readWorkbook, type Sheets } from "./read-workbook.ts";
import { Sandbox } from "./server.ts";
import type { Database, Row } from "./store.ts";

/** A sandbox with a small company, asked over HTTP as the client does it. For tests. */
export class TestClient {
  readonly db: Database;
  readonly #sandbox: Sandbox;
  #address = "";
  #token = "";

  constructor() {
    this.db = sampleData({ vehicles: 20, seed: "test", now: new Date() });
    this.#sandbox = new Sandbox({ db: this.db });
  }

  async open(): Promise<void> {
    this.#address = await this.#sandbox.listen();
  }

  close(): Promise<void> {
    return this.#sandbox.close();
  }

  /** Signs in and gives the claims of the token, or the status of a refusal. */
  async signIn(username: string, form: Record<string, string> = {}): Promise<Record<string, unknown> | number> {
    const account = { username, password: "sandbox", companyId: "null" };
    const body = new URLSearchParams({ ...account, grant_type: "password", client_id: "a".repeat(32), ...form });
    const reply = await fetch(`${this.#address}/auth-api/token`, { method: "POST", body });
    if (!reply.ok) return reply.status;
    this.#token = ((await reply.json()) as { access_token: string }).access_token;
    return JSON.parse(Buffer.from(this.#token.split(".")[1], "base64url").toString()) as Record<string, unknown>;
  }

  /** Sends "GET auth/Roles/3?$select=Id" with the token of the last sign-in. */
  send(request: string, body?: unknown): Promise<Response> {
    const [, method, service, path] = /^(\w+) (\w+)\/(.+)$/.exec(request)!;
    return fetch(`${this.#address}/${service}-api/api/${path}`, {
      method,
      headers: { authorization: `Bearer ${this.#token}` },
      body: body === undefined ? undefined : JSON.stringify(body),
    });
  }

  /** The reply to a request that succeeds. */
  async read(request: string, body?: unknown): Promise<unknown> {
    const reply = await this.send(request, body);
    if (!reply.ok) throw new Error(`${reply.status} ${await reply.text()}`);
    return reply.json();
  }

  /** The records of a reply. */
  async rows(request: string, body?: unknown): Promise<Row[]> {
    return ((await this.read(request, body)) as { value: Row[] }).value;
  }

  async status(request: string, body?: unknown): Promise<number> {
    return (await this.send(request, body)).status;
  }

  /** The cells of the workbook that a request gives, by sheet. */
  async sheets(request: string, body?: unknown): Promise<Sheets> {
    const reply = await this.send(request, body);
    if (!reply.ok) throw new Error(`${reply.status} ${await reply.text()}`);
    return readWorkbook(Buffer.from(await reply.arrayBuffer()));
  }
}
