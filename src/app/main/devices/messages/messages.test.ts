import type { HarnessLoader } from "@angular/cdk/testing";
import { TestBed } from "@angular/core/testing";

import { ZepAutoCompleteHarness } from "~/components/fields/zep-auto-complete/zep-auto-complete.harness";
import { ZepListPageHarness } from "~/components/frames/zep-list-page/zep-list-page.harness";
import { ZepExcelCounterHarness } from "~/components/list/zep-excel-counter/zep-excel-counter.harness";
import { Abilities } from "~/models/abilities";
import { isoLocal } from "~/models/iso-local";
import { ExportService } from "~/providers/rest/export.service";
import { finder } from "~/testing/finder";
import { openPage } from "~/testing/open-page";
import { TestSandbox } from "~/testing/sandbox";

describe("the messages between units and platform", () => {
  const back = new TestSandbox();
  const rows = (type: string) => back.table(type).all();
  let window: HarnessLoader;
  const find = finder(() => window);

  async function open(address: string) {
    window = await openPage(address, [Abilities.inboxView]);
    const list = await find(ZepListPageHarness);
    await vi.waitFor(async () => expect(await (await list.getTable()).getColumn()).not.toHaveLength(0));
    return list;
  }
  /** The columns of the workbook that the round button makes. */
  async function sheet(list: ZepListPageHarness, count?: string) {
    const save = vi.spyOn(TestBed.inject(ExportService), "exportAsExcel").mockResolvedValue();
    await (await list.getActions()).choose("LCOD_LBL_EXPORT_AS_EXCEL");
    if (count) {
      const counter = await find(ZepExcelCounterHarness);
      await counter.enter(count);
      await counter.select();
    }
    await vi.waitFor(() => expect(save).toHaveBeenCalled());
    return Object.values(save.mock.calls[0][0].Sheets).at(-1)!;
  }

  it("show those of one unit, and save as many of them as the user wants", async () => {
    const code = String(rows("InboxMessage")[7]["DeviceSerialCode"]);
    const own = rows("InboxMessage").filter(({ DeviceSerialCode }) => DeviceSerialCode === code);
    const list = await open("/inbox");
    const codes = async () => (await list.getTable()).getColumn(2);
    expect(await codes()).toHaveLength(5);
    await (await window.getHarness(ZepAutoCompleteHarness)).pick(code);
    back.sandbox.switches.next({ path: "GetWithDevice", status: 500 });
    await list.applyFilter();
    await vi.waitFor(async () => expect(await list.getFailure()).not.toBeNull());
    expect(await (await list.getPaginator()).getRange()).toBe("0 / 0");
    await list.retry();
    await vi.waitFor(async () => expect(new Set(await codes())).toEqual(new Set([code])));

    const columns = await sheet(list, "2");
    expect(columns["LCOD_LBL_DEVICE"]).toEqual(own.slice(0, 2).map(() => code));
    // In the user's time, as the list has them.
    const [time] = columns["LCOD_LBL_DATETIME"];
    expect(time).toBe(isoLocal(new Date(String(time))));
  });

  it("save those to the units that the list is narrowed to", async () => {
    const code = String(rows("Outbox")[0]["DeviceSerialCode"]);
    const list = await open("/outbox");
    await list.search(code);
    await vi.waitFor(async () => expect(new Set(await (await list.getTable()).getColumn(1))).toEqual(new Set([code])));
    const columns = await sheet(list);
    const own = rows("Outbox").filter(({ DeviceSerialCode }) => DeviceSerialCode === code);
    expect(columns["LCOD_LBL_ID"]).toEqual(own.map(({ Id }) => Id).toReversed());
  });
});
