import { TestBed } from "@angular/core/testing";

import { QueryBuilder } from "~/models/query/query-builder";
import { TestSandbox } from "~/testing/sandbox";
import { DiagnosticService } from "./diagnostic.service";
import { InboxService } from "./inbox.service";
import { IntroductionHistoryService } from "./introduction-history.service";
import { OutboxService } from "./outbox.service";

describe("Messages of units", () => {
  const back = new TestSandbox();
  const inbox = () => TestBed.inject(InboxService);

  it("pages through what one unit or all of them have sent", async () => {
    const { items = [], count = 0 } = await inbox().getWithDevice("", 5, 0);
    expect(items).toHaveLength(5);
    expect((await inbox().getWithDevice("", 2, 3)).items).toEqual(items.slice(3));

    const { DeviceSerialCode } = items[0];
    const own = await inbox().getWithDevice(DeviceSerialCode, count, 0);
    expect(new Set(own.items!.map((message) => message.DeviceSerialCode))).toEqual(new Set([DeviceSerialCode]));
    expect(own.count).toBe(own.items!.length);
    const odd = { ...items[0], Id: undefined, DeviceSerialCode: "TK/ı 1'?a=b#%" };
    back.sandbox.db.create("system", "InboxMessage", odd);
    expect(await inbox().getWithDevice(odd.DeviceSerialCode, 5, 0)).toMatchObject({ count: 1 });
  });

  it("gives no messages when their read fails, and says why", async () => {
    back.sandbox.switches.next({ status: 500, body: "Out of order" });
    expect(await inbox().getWithDevice("", 5, 0)).not.toHaveProperty("items");
    expect(back.notices).toEqual([["error", "[Out of order-500] LCOD_LBL_ERROR_GETTING_INBOX"]]);
  });

  it("sends an injector test, which then waits for its unit", async () => {
    const { items } = await inbox().getWithDevice("", 1, 0);
    const { DeviceSerialCode } = items![0];
    const EnjektorStatusList = [{ Id: 1, Name: "1", Status: false }];
    await TestBed.inject(DiagnosticService).postEnjektorTest({ EnjektorStatusList, RpmValue: -50, DeviceSerialCode });
    const newest = new QueryBuilder().setSelect("*").setOrder("Id desc").setTop(1).setSkip(0);
    const { dataList } = await TestBed.inject(OutboxService).setQueryBuilder(newest).fetch();
    expect(dataList).toMatchObject([{ DeviceSerialCode, IsSent: false }]);
    expect(back.notices).toEqual([["success", "LCOD_LBL_ENJEKTOR_TEST_STARTING"]]);
  });

  it("reads the IMSI of a product's unit, or tells that it could not", async () => {
    const introductions = TestBed.inject(IntroductionHistoryService);
    expect(await introductions.getIntroductionHistories(1)).toMatchObject({ ProductId: 1 });
    back.sandbox.switches.next({ status: 500, body: "Out of order" });
    await expect(introductions.getIntroductionHistories(1)).rejects.toMatchObject({ status: 500 });
    expect(back.notices).toEqual([["error", "[Out of order-500] Cihazın IMSI numarası okunamadı."]]);
  });
});
