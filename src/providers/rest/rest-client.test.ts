/*
 * Sends requests of the real clients, through the real HTTP client and interceptor, to a small
 * local server. The end of an address picks the server's behaviour: plain text, nothing, half a
 * JSON text, a slow answer or silence; otherwise it echoes the request. The echo shows what truly
 * left the client, and the other answers show how failures and limits are told. The server and the
 * addresses in `Configure` are set once and shared by all tests, while the injector is configured
 * anew for each.
 */
import { provideHttpClient, withInterceptors } from "@angular/common/http";
import type { Type } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { createServer, type IncomingHttpHeaders, type Server, type ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";

import { Configure } from "~/models/configure";
import { AddressClient } from "./address-client";
import { AuthService } from "./auth.service";
import { EventService } from "./event.service";
import { genericHttpInterceptor } from "./generic-http-interceptor";
import type { RestClient } from "./rest-client";
import { SystemService } from "./system.service";

/** Answers every request with what it was. */
interface Echo {
  method: string;
  url: string;
  headers: IncomingHttpHeaders;
  body: string;
}

/** Answers in small parts, each well within the limit that all of them together exceed. */
async function trickle(response: ServerResponse): Promise<void> {
  // Eleven characters with 100 ms after each make about 1.1 s in all, while no gap comes near the
  // 800 ms that the test allows.
  for (const part of "[1,2,3,4,5]") {
    response.write(part);
    await new Promise((done) => setTimeout(done, 100));
  }
  response.end();
}

describe("REST clients", () => {
  let server: Server;

  beforeAll(async () => {
    server = createServer((request, response) => {
      let body = "";
      request.on("data", (part) => (body += part));
      request.on("end", () => {
        const { method, url, headers } = request;
        // The page of the tests may have another origin than this server; without the header a
        // browser would keep the answers from the client.
        response.setHeader("access-control-allow-origin", "*");
        // The order matters: special endings are tried first and the echo comes last. "text" gives
        // status 200 and "broken/text" 500, both with a body that is no JSON. For "status/502" the
        // last three characters become the status, and the body breaks off in the middle. "silent"
        // matches no answer, so its request stays open.
        if (url?.endsWith("text")) response.writeHead(url.includes("broken") ? 500 : 200).end("plain text");
        else if (url?.endsWith("empty")) response.writeHead(200).end();
        else if (url?.includes("/status/")) response.writeHead(Number(url.slice(-3))).end('{"value":[');
        else if (url?.endsWith("slow")) void trickle(response);
        else if (!url?.endsWith("silent")) response.end(JSON.stringify({ method, url, headers, body }));
      });
    });
    // Port 0 lets the system choose a free one. The address can be asked for only once the server
    // listens.
    await new Promise<void>((done) => server.listen(0, "127.0.0.1", done));
    const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
    Configure.setSystemUrl(`${address}/system`);
    Configure.setEventUrl(`${address}/event`);
    Configure.setAuthUrl(`${address}/auth`);
    // This address already holds the beginning of a query, so endpoints are appended to it without
    // a slash.
    Configure.setAddressUrl(`${address}/reverse?format=jsonv2`);
    Configure.setUserToken("secret");
  });
  afterAll(() => {
    // `close` alone would wait for connections that are still in use, such as one whose request
    // never got its answer.
    server.closeAllConnections();
    server.close();
  });

  beforeEach(() =>
    TestBed.configureTestingModule({ providers: [provideHttpClient(withInterceptors([genericHttpInterceptor]))] }),
  );

  const echo = async (reply: Promise<{ body: unknown }>) => (await reply).body as Echo;
  const client = <C extends RestClient>(type: Type<C>): C => TestBed.inject(type);

  it("sends token, JSON and the wish for the changed record as each back end wants them", async () => {
    const changed = await echo(client(SystemService).patch("Simcards/3?", { TelNo: "1" }));
    expect(changed).toMatchObject({ method: "PATCH", url: "/system/api/Simcards/3?", body: '{"TelNo":"1"}' });
    expect(changed.headers).toMatchObject({
      authorization: "Bearer secret",
      "content-type": "application/json",
      prefer: "return=representation",
    });
    // The event client doesn't ask for the changed record, so the header must be missing here
    // though the method is PATCH as well.
    const event = await echo(client(EventService).patch("MarkAsRead(3)", null));
    expect(event.headers).not.toHaveProperty("prefer");
  });

  it("adds headers of the caller to a read", async () => {
    const { headers } = await echo(client(SystemService).get("Companies", { headers: { "Client-Url": "http://a" } }));
    expect(headers).toMatchObject({ "client-url": "http://a", authorization: "Bearer secret" });
  });

  it("keeps the token from the address service and from the token request", async () => {
    const address = client(AddressClient);
    const form = new FormData();
    // All three ways of sending are tried, as each could bring the token in by itself.
    for (const reply of [address.get("&lat=1&lon=2"), address.post("x", {}), address.postFile("x", form)])
      expect((await echo(reply)).headers).not.toHaveProperty("authorization");
    expect((await echo(address.get("&lat=1&lon=2"))).url).toBe("/reverse?format=jsonv2&lat=1&lon=2");

    const headers = { "Content-Type": "application/x-www-form-urlencoded; charset=UTF-8" };
    // Goes to the API directly with these headers, past those that the client would add. The body
    // is a string, which the interceptor passes on as it is, so "%26" must arrive unchanged.
    const token = await client(AuthService).postToken<Echo>("token", "a=b%26c", { headers });
    expect(token).toMatchObject({ url: "/auth/token", body: "a=b%26c" });
    expect(token.headers).not.toHaveProperty("authorization");
  });

  it("sends dates as local time with offset and leaves the record alone", async () => {
    // Months count from 0, so 2 is March. The offset depends on the machine's time zone, hence the
    // pattern below takes any.
    const when = new Date(2024, 2, 5, 14, 7, 9, 12);
    const record = { rows: [{ inner: { when } }], Ids: [1, 2], none: null };
    const { body } = await echo(client(SystemService).post("x", record));
    expect(body).toMatch(
      /^{"rows":\[{"inner":{"when":"2024-03-05T14:07:09.012[+-]\d\d:\d\d"}}],"Ids":\[1,2],"none":null}$/,
    );
    // `toBe` compares identity: the very same Date must still be in the record, since the dates
    // are replaced in a copy.
    expect(record.rows[0].inner.when).toBe(when);
  });

  it.each([
    ["a text where JSON was due", "text", { status: 200, error: "plain text" }],
    ["a refusal", "broken/text", { status: 500, error: "plain text" }],
  ])("fails on %s with status and body", async (_name, endpoint, error) => {
    await expect(client(SystemService).get(endpoint)).rejects.toMatchObject(error);
  });

  it("takes an empty body for none", async () => {
    expect((await client(SystemService).get("empty")).body).toBeNull();
  });

  // Half a text with 200 means that the work was done and the answer lost; 502 and 504 come from a
  // proxy that lost the server. With 500 the server itself has refused, so nothing is in doubt.
  it.each([
    { status: 200, mayBeDone: true },
    { status: 502, mayBeDone: true },
    { status: 504, mayBeDone: true },
    { status: 500, mayBeDone: false },
  ])("takes a write for possibly done when the answer is half a text with $status: $mayBeDone", async (expected) => {
    const { status } = expected;
    const [address, back] = [`status/${status}`, client(SystemService)];
    // Some writes are asked like a read, but have no limit.
    const likeRead = () => back.get(address, { timeout: undefined });
    // What marks a request as a write is the missing time limit, not its method: `likeRead` is a
    // GET and still counts as one.
    for (const write of [() => back.post(address, {}), () => back.patch(address, {}), likeRead])
      await expect(write()).rejects.toMatchObject(expected);
    // Reads can be repeated without harm, so they are never reported as possibly done, whatever
    // the status.
    for (const read of [() => back.get(address), () => back.ask(address, {})])
      await expect(read()).rejects.toMatchObject({ status, mayBeDone: false });
  });

  it("waits for a long answer as long as more of it comes", async () => {
    // The limit of 800 ms applies to each pause between events and starts again with every part
    // that arrives.
    expect((await client(SystemService).get("slow", { timeout: 800 })).body).toEqual([1, 2, 3, 4, 5]);
  });

  it("gives a read up that is never answered, and says so", async () => {
    // Status 0 stands for no answer at all. The limit is told in seconds: 50 ms / 1000 gives the
    // 0.05 in the text.
    await expect(client(SystemService).get("silent", { timeout: 50 })).rejects.toMatchObject({
      status: 0,
      error: expect.stringContaining("0.05") as string,
    });
  });
});
