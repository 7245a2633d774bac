/*
 * Takes HTTP requests on the loopback address and picks by the first part of the path who answers:
 * the test switches, a service, the address lookup or the client's files. A service call goes
 * through routing, the token check and the account check before the shared `answer` works out its
 * reply. Failures are thrown on the way and turned into a status in `handle`.
 */
import { createServer, type IncomingMessage, type Server, type ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";

import { addressAt } from "./address.ts";
import { answer } from "./answer.ts";
import { json } from "./bodies.ts";
import { allowOrigin, readText, send } from "./http.ts";
import type { ServiceName } from "./schema.ts";
import { sessionOf } from "./session.ts";
import { type Database, Refusal } from "./store.ts";
import { Switches } from "./switches.ts";

export interface SandboxOptions {
  db: Database;
  /** Answers what no service answers: the client's files. */
  site?: (request: IncomingMessage, response: ServerResponse) => void | Promise<void>;
}

/** The stand-in back ends on one address: /system-api, /history-api, /event-api, /auth-api and /address. */
export class Sandbox {
  readonly db: Database;
  readonly switches = new Switches();
  readonly #site: SandboxOptions["site"];
  readonly #server: Server;

  constructor({ db, site }: SandboxOptions) {
    this.db = db;
    this.#site = site;
    // Searches in many fields make long addresses.
    const options = { maxHeaderSize: 256 * 1024 };
    this.#server = createServer(options, (request, response) => void this.handle(request, response));
  }

  /** Opens it to this machine alone and gives its address; port 0 takes any free one. */
  listen(port = 0): Promise<string> {
    return new Promise((resolve, reject) => {
      // A port that is already taken comes as an event, not as an exception from `listen`, so this
      // turns it into the rejection.
      this.#server.once("error", reject);
      this.#server.listen(port, "127.0.0.1", () =>
        // Not localhost: to a browser that is first ::1, where another program may have the same port.
        resolve(`http://127.0.0.1:${(this.#server.address() as AddressInfo).port}`),
      );
    });
  }

  close(): Promise<void> {
    return new Promise((resolve) => {
      this.#server.close(() => resolve());
      // `close` waits for open connections, so a call that a switch leaves waiting for ever would
      // hold it up without this.
      this.#server.closeAllConnections();
    });
  }

  async handle(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const { method = "GET", url = "/" } = request;
    try {
      allowOrigin(request, response);
      // A preflight is answered before routing, so it doesn't use up a surprise arranged for the
      // real call.
      if (method === "OPTIONS") response.writeHead(204).end();
      else await this.#route(request, response, method, url);
    } catch (error) {
      if (response.destroyed) return; // Nobody waits any more.
      if (!(error instanceof Refusal)) console.error(`${method} ${url}\n`, error);
      const { status, body } = error instanceof Refusal ? error : new Refusal(500, String(error));
      // Once the headers are out the status can't change any more: cutting the line is the one way
      // left to show the failure.
      if (response.headersSent) response.destroy();
      else send(response, status, body);
    }
  }

  async #route(request: IncomingMessage, response: ServerResponse, method: string, url: string): Promise<void> {
    // "/system-api/api/Users(5)?$top=1" gives base "system-api", path "/api/Users(5)" and search
    // "$top=1". The path is decoded only after this cut, so an encoded question mark stays part of
    // it.
    const [, base, path, search] = /^\/([^/?]*)([^?]*)(?:\?(.*))?$/s.exec(url) ?? [];
    // Comes before the surprises, so that a test can still reset them when one is meant for every
    // address.
    if (base === "sandbox") {
      this.switches.control(path.slice(1), json((await readText(request)) || "null"));
      return send(response, 200, null);
    }
    const service = /^(system|history|event|auth)-api$/.exec(base)?.[1] as ServiceName | undefined;
    const toService = service !== undefined || base === "address";
    // True also when the caller is to wait for ever, so nothing below may touch the response then.
    if (await this.switches.surprise(method, url, toService, response)) return;
    if (service) return send(response, 200, await this.#answer(request, method, service, decode(path), search));
    if (base === "address") return send(response, 200, addressAt(new URLSearchParams(search)));
    if (!this.#site) throw new Refusal(404, `Nothing stands at ${url}`);
    await this.#site(request, response);
  }

  async #answer(
    request: IncomingMessage,
    method: string,
    service: ServiceName,
    address: string,
    search: string | undefined,
  ): Promise<unknown> {
    const headers = request.headers as Record<string, string | undefined>;
    const path = address.replace(/^\/api\//, "");
    const session = sessionOf(service, path, headers["authorization"]);
    // Needs the session, so a bad token gives 401 before a changed account gives 418; both come
    // before the body is read.
    this.switches.checkAccount(session.userId);
    return answer(this.db, session, { service, method, path, search, headers, body: await readText(request) });
  }
}

/**
 * Turns the exception for a malformed address such as "%zz" into a 400; otherwise `handle` would
 * log it and answer 500.
 */
function decode(path: string): string {
  try {
    return decodeURIComponent(path);
  } catch {
    throw new Refusal(400, "A percent sign in the address is not encoded");
  }
}
