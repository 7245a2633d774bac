/*
 * Runs a real sandbox server over an in-memory database and talks to it through HTTP, looking into
 * the database directly where a reply wouldn't show what was stored. A new database and server are
 * made for each test, so ids start at 1 again and no switch carries over. The nested group at the
 * end works without the server's database: it starts databases of its own on files in a temporary
 * folder.
 */
import { appendFileSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import http from "node:http";
import { tmpdir } from "node:os";
import { join } from "node:path";

import { missingOperations } from "./operate.ts";
import { Sandbox } from "./server.ts";
import { COMPANY, Database, type Draft } from "./store.ts";
import { sign } from "./token.ts";

const company = 7;
const claims = { userId: "1", unitId: "1", companyId: String(company) };
const authorization = `Bearer ${sign(claims, 60)}`;

describe("the server", () => {
  let db: Database;
  let sandbox: Sandbox;
  let address: string;

  // Later tests count on this order: Simcard 1 belongs to the session's company and Simcard 2 to
  // company 8. The server gets the same `db` object, so tests can compare replies with what is
  // stored.
  beforeEach(async () => {
    db = new Database();
    const add = (type: string, row: Draft): unknown => db.create("system", type, { ...row, [COMPANY]: company });
    add("Simcard", { TelNo: "+905321234567", CreatedTime: "2024-03-01T08:00:00Z" });
    add("UnitType", { UnitTypeTranslation: [{ LanguageCode: "tr", Value: "Depo" }] });
    db.create("system", "Simcard", { TelNo: "of another company", [COMPANY]: 8 });
    sandbox = new Sandbox({ db, site: (_request, response) => void response.end("the client") });
    address = await sandbox.listen();
  });
  afterEach(() => sandbox.close());

  // A string body goes out untouched, which lets a test send broken JSON; other values are turned
  // into JSON. Passing {} as headers leaves the token out, while passing undefined brings the
  // default back.
  function ask(path: string, method = "GET", body?: unknown, headers: Record<string, string> = { authorization }) {
    const content = typeof body === "string" || body === undefined ? body : JSON.stringify(body);
    return fetch(address + path, { method, headers, body: content });
  }

  it("wants a valid token, but for the few calls that need none", async () => {
    const simcards = "/system-api/api/Simcards";
    // A lifetime below zero makes a token that has run out already.
    const expired = { authorization: `Bearer ${sign(claims, -1)}` };
    const forged = { authorization: authorization.slice(0, -4) + "AAAA" };
    // This one is properly signed and still valid in time, but names no user and no company, so it
    // must not open the records.
    const forReset = { authorization: `Bearer ${sign({ email: "a@example.com" }, 60)}` };
    for (const headers of [{}, expired, forged, forReset])
      expect((await ask(simcards, "GET", undefined, headers)).status).toBe(401);
    expect((await ask(simcards)).status).toBe(200);
    expect((await ask("/system-api/api/Translations('tr')", "GET", undefined, {})).status).toBe(200);
    expect((await ask("/address/reverse?format=jsonv2&lat=41&lon=29", "GET", undefined, {})).status).toBe(200);
  });

  it("turns other sites away, whatever they ask and under whatever name", async () => {
    const { port } = new URL(address);
    const status = (headers: Record<string, string>) =>
      new Promise((resolve, reject) => {
        const path = "/sandbox/next";
        const request = http.request({ host: "127.0.0.1", port, path, method: "POST", headers }, (reply) => {
          reply.resume();
          resolve(reply.statusCode);
        });
        request.on("error", reject).end('{"status":500}');
      });
    expect(await status({ origin: "https://example.com" })).toBe(403);
    expect(await status({ host: `example.com:${port}` })).toBe(403);
    // The 200 answers the order itself; the 500 in the body is meant for a later call.
    expect(await status({ origin: "http://localhost:4200" })).toBe(200);
  });

  it("shows and changes the session's company alone", async () => {
    const list = (await (await ask("/system-api/api/Simcards?$count=true")).json()) as unknown;
    // Two Simcards are stored, but the count is 1: it is taken after the other company's rows are
    // left out.
    expect(list).toEqual({ "@odata.count": 1, value: [expect.objectContaining({ Id: 1, TelNo: "+905321234567" })] });
    // Another company's record reads like one that doesn't exist, and a change to it gets 404, not
    // a refusal that would give its existence away.
    expect(await (await ask("/system-api/api/Simcards/2")).json()).toEqual({ value: [] });
    expect((await ask("/system-api/api/Simcards/2", "PATCH", { TelNo: "x" })).status).toBe(404);
  });

  it("stores what it knows of a record, and keeps what a change leaves out", async () => {
    // Id 99 is ignored in favour of the next free id, Colour is no field, and the nested Simcard
    // must not be stored as a record. The count of two Simcards further down proves the last.
    const device = { Id: 99, SerialCode: "TK-1", Simcard: { TelNo: "nested" }, Colour: "red" };
    const created = (await (await ask("/system-api/api/Devices?&$select=*", "POST", device)).json()) as {
      value: Draft[];
    };
    expect(created.value).toEqual([
      {
        Id: 1,
        SerialCode: "TK-1",
        SimcardId: null,
        CreatedTime: expect.stringMatching(/Z$/) as string,
        UpdatedTime: null,
      },
    ]);
    await ask("/system-api/api/Devices/1", "PATCH", { SimcardId: 1 });
    expect(db.source("system", "Device").find(1)).toMatchObject({ SerialCode: "TK-1", SimcardId: 1 });
    expect(db.source("system", "Simcard").all()).toHaveLength(2);
    for (const type of ["Product", "Maintenance"]) db.create("system", type, { [COMPANY]: company });
    // 08:15 at +03:00 is 05:15 in UTC, and the milliseconds are cut off, since stored times go to
    // the second.
    const done = { ProductId: 1, MaintenanceId: 1, MaintenanceDateTime: "2024-03-01T08:15:00.123+03:00" };
    await ask("/history-api/api/MaintenanceHistories", "POST", done);
    expect(db.source("history", "MaintenanceHistory").find(1)?.["MaintenanceDateTime"]).toBe("2024-03-01T05:15:00Z");
    // Only Product 1 was created, so a history entry for Product 2 has nothing to refer to.
    expect((await ask("/history-api/api/MaintenanceHistories", "POST", { ...done, ProductId: 2 })).status).toBe(400);
  });

  // Each entry holds the call, its body and a part of the expected reason. The one with Imsi has a
  // good field before the wrong one, so a write that went field by field would leave a trace. The
  // one with $expand has a good body and a wrong query, so the query must be checked before the
  // write.
  it.each([
    ["PATCH Simcards/1", '{"TelNo": "5"', "no JSON"],
    ["PATCH Simcards/1", "", "missing"],
    ["PATCH Simcards/1", [], "no record"],
    ["PATCH Simcards/1", { Imsi: "1", TelNo: 5 }, "TelNo: 5 is no string"],
    ["PATCH Simcards/1", { TelNo: null }, "TelNo: null is no string"],
    ["POST Devices", { SerialCode: "x", SimcardId: "1" }, 'SimcardId: "1" is no int'],
    ["POST Devices", { SerialCode: "x", SimcardId: 1.5 }, "SimcardId: 1.5 is no int"],
    ["POST Debts", { StartDate: "2024-03-01T08:00:00" }, "neither Z nor an offset"],
    ["POST Debts", { StartDate: "tomorrow" }, "is no datetime"],
    ["PATCH UnitTypes/1", { unitType: { MapView: true } }, "unitTypeTranslation: nothing is no list"],
    ["PATCH UnitTypes/1", { unitType: {}, unitTypeTranslation: [{ Value: 5 }] }, "unitTypeTranslation[0].Value"],
    ["PATCH Simcards/1?$expand=Colours", { TelNo: "1" }, 'no "Colours"'],
  ])("refuses %s with %j and changes nothing", async (call, body, reason) => {
    const [method, path] = call.split(" ");
    // The snapshot is a text, not the rows themselves, which a change in place would alter along
    // with it.
    const before = rows();
    const reply = await ask(`/system-api/api/${path}`, method, body);
    expect(reply.status).toBe(400);
    expect(await reply.json()).toContain(reason);
    expect(rows()).toBe(before);
  });

  function rows(): string {
    return JSON.stringify(["Simcard", "Device", "Debt", "UnitType"].map((type) => db.source("system", type).all()));
  }

  it("answers with a given status, late, or never, when a test wants it", async () => {
    const simcards = "/system-api/api/Simcards";
    // The order names a path, so the call for Devices still gets 200. It also counts just once:
    // the first call for Simcards gets 503, the second 200.
    await ask("/sandbox/next", "POST", { path: "Simcards", status: 503 });
    sandbox.switches.next({ delay: 60 });
    expect((await ask("/system-api/api/Devices")).status).toBe(200);
    const start = performance.now();
    expect((await ask(simcards)).status).toBe(503);
    expect((await ask(simcards)).status).toBe(200);
    // The body goes out as it stands, even as broken JSON; the next call reaches the site's own
    // handler again.
    sandbox.switches.next({ path: "/config.json", status: 200, body: "{" });
    expect(await (await ask("/config.json")).text()).toBe("{");
    expect(await (await ask("/config.json")).text()).toBe("the client");
    // No reply comes at all, so the fetch ends only through its own time limit of 60 ms, and that
    // is the rejection expected here.
    sandbox.switches.next({ never: true });
    await expect(
      fetch(address + simcards, { headers: { authorization }, signal: AbortSignal.timeout(60) }),
    ).rejects.toThrow();
    // Unlike the orders above, this lasts: the token is answered with 418 until the reset, after
    // which the same token works again.
    sandbox.switches.changeAccount(1);
    expect((await ask(simcards)).status).toBe(418);
    await ask("/sandbox/reset", "POST");
    expect((await ask(simcards)).status).toBe(200);
    expect(performance.now() - start).toBeGreaterThan(50);
  });

  it("lets pages of this machine ask from another address, and no others", async () => {
    // The third origin merely begins like localhost and belongs to another domain, so comparing
    // beginnings would wrongly let it in. A missing header reads as null.
    for (const [origin, allowed] of [
      ["http://localhost:4300", "http://localhost:4300"],
      ["https://example.com", null],
      ["http://localhost.example.com", null],
    ] as const) {
      const reply = await ask("/system-api/api/Simcards", "OPTIONS", undefined, { origin });
      expect(reply.headers.get("access-control-allow-origin")).toBe(allowed);
    }
  });

  describe("with a file that keeps its writes", () => {
    let folder: string;
    // Each call plays one start of the program. The sample is created before the file is opened,
    // so writes kept from an earlier start are laid over it: row 1 must come back as "changed",
    // not as "sample".
    const start = (file = "writes"): Database => {
      const fresh = new Database();
      fresh.create("system", "Simcard", { TelNo: "sample" });
      fresh.keepIn(join(folder, file));
      return fresh;
    };
    beforeEach(() => (folder = mkdtempSync(join(tmpdir(), "sandbox-"))));
    afterEach(() => rmSync(folder, { recursive: true }));

    it("has them after a restart, but for one that was torn off", () => {
      const first = start().table("system", "Simcard");
      first.insert({ TelNo: "new" });
      first.update(first.find(1)!, { TelNo: "changed" });
      const file = join(folder, "writes");
      const written = readFileSync(file, "utf8");
      // This is a write that broke off halfway, with neither a closing bracket nor a line end. The
      // next start has to drop it and cut the file back to its last whole line.
      appendFileSync(file, '["system","Simcard","put",{"TelNo":"İ');
      expect(start().source("system", "Simcard").all()).toEqual(first.all());
      expect(readFileSync(file, "utf8")).toBe(written);
    });

    // None of these was written by a database, so the file must stay as it is and the error must
    // name it. The last one ends in a torn line too, but its first line is whole and lacks the
    // kind of write and the row, so cutting the end off is no answer.
    it.each(["one line", "a letter\nwith two lines", '{"name":"zep"}\n', '["system","Simcard"]\n["'])(
      "refuses and leaves alone one that holds %j",
      (text) => {
        const file = join(folder, "writes");
        writeFileSync(file, text);
        expect(() => start()).toThrow(file);
        expect(readFileSync(file, "utf8")).toBe(text);
      },
    );

    it("refuses one in a folder that doesn't exist", () => {
      expect(() => start("gone/writes")).toThrow(join(folder, "gone/writes"));
    });
  });

  // Comparing with an empty list, not just its length, makes a failure show which operations have
  // no handler.
  it("has a handler for every operation of the schema", () => {
    expect(missingOperations()).toEqual([]);
  });
});
