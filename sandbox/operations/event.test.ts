/*
 * Tests the event service through a client that sends requests and returns rows, a status or the
 * sheets of a workbook. The tests share one client, signed in at the start as the admin account. A
 * test that signs in as somebody else therefore has to sign back in at its end, or the tests after
 * it run under the wrong account.
 */
import { TestClient } from "../test-client.ts";

describe("The event service", () => {
  const client = new TestClient();
  beforeAll(async () => {
    await client.open();
    await client.signIn("admin@example.com");
  });
  afterAll(() => client.close());

  it("keeps one setting an owner and event type", async () => {
    const event = { EventTypeId: 1, EventType: { Id: 1, Name: "x", CustomOrder: 1 } };
    const row = { Id: 0, UserId: null, ...event, IsSMS: 1, IsEmail: 0, IsPushNotify: 1 };
    const save = "POST event/NotificationConfig/AddNotificationConfig?productId=3";
    const [first] = await client.rows(save, [{ ...row, ProductId: 3 }]);
    const [second] = await client.rows(save, [{ ...row, ProductId: 3, IsSMS: 0 }]);
    // The second save has the same owner, product and event type, so it must overwrite: the Id
    // stays and only IsSMS differs.
    expect(second).toEqual({ ...first, IsSMS: 0 });
    const read = "GET event/NotificationConfig/ByProductId(key=3)?$expand=EventType&$filter=EventTypeId eq 1";
    expect(await client.rows(read)).toMatchObject([{ IsSMS: 0, EventType: { Id: 1 } }]);
    expect(await client.status(save, [{ ...row, ProductId: 3, EventTypeId: 999 }])).toBe(400);
  });

  it("gives each user his own schedules and the company's, not those of his colleagues", async () => {
    const list = "GET event/PeriodicReports?$count=true&$select=*&$top=25&$skip=0";
    // Read before the new schedule is added, this list is the baseline for both users below.
    const common = await client.rows(list);
    await client.signIn("murat.ozturk@dvn.example.com");
    const [{ Id: GeneralReportId }] = await client.rows("POST system/GeneralReports", { Name: "Benim" });
    const schedule = { GeneralReportId, ReportRange: 7, SendPeriod: 7, SendDate: "2027-05-01T08:00:00+03:00" };
    const [own] = await client.rows("POST event/PeriodicReports", schedule);
    expect(await client.rows(list)).toEqual([...common, own]);
    await client.signIn("carmen.ruiz@dvn.example.com");
    expect(await client.rows(list)).toEqual(common);
    // The same unreachable report gives 400 when the body links to it, but 404 when the address
    // names its schedule.
    expect(await client.status("POST event/PeriodicReports", schedule)).toBe(400);
    expect(await client.status(`DELETE event/PeriodicReports/${own["Id"]}`)).toBe(404);
    await client.signIn("admin@example.com");
  });

  it("makes workbooks of lists: sheets, columns and cells as given", async () => {
    const Sheets = {
      Bilgi: { Ad: ["Cihaz listesi"], Zaman: ["2024-05-01T10:00:00+03:00"] },
      "Arıza/Bakım": { İsim: ['<a> & "b"', null, "=1+1"], Sayı: [1.5, -2, null] },
    };
    // The slash, which Excel forbids in sheet names, comes back as a space. Empty cells are left
    // out of the rows read back, so -2 stands first in its row although it belongs to the second
    // column, and "=1+1" stays a text.
    expect(await client.sheets("POST event/Exports/Excel", { Title: "Liste", Sheets })).toEqual({
      Bilgi: [
        ["Ad", "Zaman"],
        ["Cihaz listesi", "2024-05-01T10:00:00+03:00"],
      ],
      "Arıza Bakım": [["İsim", "Sayı"], ['<a> & "b"', 1.5], [-2], ["=1+1"]],
    });
    const config = {
      Title: "1.4.2",
      Sheets: { Yapılandırma: { 0: ["PCFG", "12"], 1: ["1.4.2", "0x1F"], 10: ["", "x"] } },
    };
    // Without headings the keys only set the order of the columns. Column 10 follows column 1
    // directly with no gap, so "x" is the third cell of its row.
    expect(await client.sheets("POST event/Exports/ExcelForGeneratedConfig", config)).toMatchObject({
      Yapılandırma: [
        ["PCFG", "1.4.2"],
        ["12", "0x1F", "x"],
      ],
    });
  });

  // The name of 31 letters is one past the longest that listWorkbook accepts.
  it.each([
    ["a name of 31 letters", { ["x".repeat(31)]: { a: [1] } }],
    ["no sheet", {}],
    ["a record as a cell", { a: { b: [{ c: 1 }] } }],
  ])("refuses a workbook with %s", async (_, Sheets) => {
    expect(await client.status("POST event/Exports/Excel", { Title: "x", Sheets })).toBe(400);
  });
});
