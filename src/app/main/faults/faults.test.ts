import type { HarnessLoader } from "@angular/cdk/testing";
import { TestBed } from "@angular/core/testing";
import { Router } from "@angular/router";

import { ZepChoiceFieldHarness } from "~/components/fields/zep-choice-field/zep-choice-field.harness";
import { ZepMultiLangTextHarness } from "~/components/fields/zep-multi-lang-text/zep-multi-lang-text.harness";
import { ZepNumberFieldHarness } from "~/components/fields/zep-number-field/zep-number-field.harness";
import { ZepDetailPageHarness } from "~/components/frames/zep-detail-page/zep-detail-page.harness";
import { ZepListPageHarness } from "~/components/frames/zep-list-page/zep-list-page.harness";
import { Abilities } from "~/models/abilities";
import type { Workbook } from "~/models/event/records";
import type { FaultEpisode, GpsHistory } from "~/models/history/records";
import { Response } from "~/models/response";
import { FaultHistoryService } from "~/providers/entities/fault-history.service";
import { GpsHistoryService } from "~/providers/entities/gps-history.service";
import { ExportService } from "~/providers/rest/export.service";
import { finder } from "~/testing/finder";
import { openPage } from "~/testing/open-page";
import { TestSandbox } from "~/testing/sandbox";

const { alarmListView, faultListView, alarmView, alarmAdd, alarmEdit, productTypeView, productTypeEdit } = Abilities;
const all = [alarmListView, faultListView, alarmView, alarmAdd, alarmEdit, productTypeView, productTypeEdit];

describe("faults", () => {
  const back = new TestSandbox({ vehicles: 60 });
  const current = () => back.sandbox.db.source("system", "FaultList").all();
  let window: HarnessLoader;

  const find = finder(() => window);
  const rows = () => [...document.querySelectorAll<HTMLElement>("tr.row")];
  const open = async (address: string, rights = all) => {
    window = await openPage(address, rights);
  };

  it.each([
    ["/faults", [faultListView], 25],
    ["/alarms", [], 0],
  ])("are listed at %s with what is active first, and lead on whoever may follow", async (address, rights, links) => {
    await open(address, [alarmListView, ...rights]);
    await vi.waitFor(() => expect(rows()).toHaveLength(25));
    const active = rows().map(({ classList }) => classList.contains("alarming"));
    expect([active[0], active]).toEqual([true, active.toSorted().toReversed()]);
    expect(document.querySelectorAll("tr.row a")).toHaveLength(links);
  });

  it("without a name get it once the catalogue has their codes", async () => {
    const fault = current().find(({ FaultDefinitionId }) => FaultDefinitionId === null)!;
    await open("/alarms/definitions/new");
    const page = await find(ZepDetailPageHarness);
    await (await window.getHarness(ZepMultiLangTextHarness)).setValue("tr", "Kabin kapısı açık");
    await (await page.getField("LCOD_LBL_SPN")).setValue(String(fault["Spn"]));
    await (await page.getField("LCOD_LBL_FMI")).setValue(String(fault["Fmi"]));
    await (await page.getField("LCOD_LBL_DISPLAY_CODE")).setValue("0");
    await (await page.getField("LCOD_LBL_WARNING_CODE")).setValue("0");
    await page.press("LCOD_LBL_ADD");
    const named = await vi.waitFor(() => {
      const [{ FaultDefinitionId }] = back.table("FaultTranslation").where("Value", "Kabin kapısı açık");
      return FaultDefinitionId;
    });
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe(`/alarms/definitions/${String(named)}`));
    // It stays open, and a code that is emptied is none, which 0 would not be.
    const spn = await find(ZepNumberFieldHarness);
    const stored = await find(ZepDetailPageHarness);
    await vi.waitFor(async () => expect(await stored.getButtons()).toContain("LCOD_LBL_SAVE"));
    await vi.waitFor(async () => expect(await spn.getValue()).toBe(String(fault["Spn"])));
    await (await stored.getField("LCOD_LBL_FMI")).setValue("");
    expect(current().find(({ Id }) => Id === fault["Id"])!["FaultDefinitionId"]).toBe(named);
    await stored.press("LCOD_LBL_SAVE");
    await vi.waitFor(() => expect(back.table("FaultDefinition").find(named)!["Fmi"]).toBe(-1));
  });

  describe("in the past", () => {
    const at = (day: number, minutes = 0) => {
      const time = new Date();
      time.setHours(8, minutes, 0, 0);
      time.setDate(time.getDate() - day);
      return time;
    };
    const monthAgo = () => {
      const start = new Date();
      start.setHours(0, 0, 0, 0);
      start.setMonth(start.getMonth() - 1);
      return start;
    };
    const episode = (start: Date, minutes?: number) =>
      ({
        FaultStartTime: start.toISOString(),
        FaultEndTime: minutes ? new Date(start.getTime() + minutes * 60_000).toISOString() : null,
        FaultStatus: !minutes,
        SPN: 94,
        // The product has had another unit since.
        DeviceId: minutes ? formerDevice()["Id"] : current()[0]["DeviceId"],
      }) as FaultEpisode;
    const formerDevice = () => back.table("Device").find(current()[1]["DeviceId"])!;

    async function openHistory() {
      const [fault] = current();
      const began = new Date(monthAgo().getTime() + 3_600_000);
      const search = vi
        .spyOn(FaultHistoryService.prototype, "getFaultHistoryGroupedByFaultData")
        .mockImplementation(async () => [episode(began, 90), episode(at(9), 59), episode(at(5), 120), episode(at(1))]);
      await open(`/faults/history/${String(fault["Id"])}`);
      await vi.waitFor(() => expect(rows()).toHaveLength(4));
      const list = await find(ZepListPageHarness);
      return { fault, search, list, getTimes: async () => (await list.getTable()).getColumn(2) };
    }

    it("come in a month's episodes, of which the user can ask for those that took as long", async () => {
      const { fault, search, getTimes } = await openHistory();
      const asked = search.mock.lastCall![0];
      const end = new Date();
      end.setHours(23, 59, 59, 999);
      expect([new Date(String(asked.FaultStartTime)), new Date(String(asked.FaultEndTime))]).toEqual([monthAgo(), end]);
      expect([asked.ProductId, "Time" in asked]).toEqual([fault["ProductId"], false]);
      const all = ["-", "59 LCOD_LBL_UNIT_TYPE_MINUTE", "2 LCOD_LBL_HOUR", "-"];
      expect(await getTimes()).toEqual(all);
      const press = (text: string) =>
        [...document.querySelectorAll("fault-episodes button")].find(({ textContent }) => textContent.includes(text))!;
      await (await window.getHarness(ZepChoiceFieldHarness.with({ label: "LCOD_LBL_FAULT_TIME" }))).choose("1 – 3 sa");
      (press("LCOD_LBL_OK") as HTMLElement).click();
      await vi.waitFor(async () => expect(await getTimes()).toEqual([all[2]]));
      (press("LCOD_LBL_CANCEL") as HTMLElement).click();
      await vi.waitFor(async () => expect(await getTimes()).toEqual(all));
      expect([search.mock.calls[1][0], search.mock.calls[2][0]]).toEqual([
        expect.objectContaining({ Time: 2 }),
        expect.objectContaining({ Time: null }),
      ]);
    });

    it("show on the map where the product was, from the window's start on when they had begun by then", async () => {
      await openHistory();
      const asked = vi.spyOn(GpsHistoryService.prototype, "setQueryBuilder");
      // Nothing can be drawn here, so there is no way to draw.
      const track = vi
        .spyOn(GpsHistoryService.prototype, "getGpsHistoryForView")
        .mockResolvedValue(new Response<GpsHistory>([], 200));
      rows()[0].querySelector<HTMLElement>("button")!.click();
      await vi.waitFor(() => expect(track).toHaveBeenCalled());
      const { filterProp } = asked.mock.lastCall![0];
      expect(filterProp).toContain(`DeviceDateTime ge ${monthAgo().toISOString().slice(0, 19)}Z`);
      expect(TestBed.inject(Router).url).toContain("tab=map");
    });

    it("go into a workbook whole, whatever was looked for", async () => {
      const { fault, search, list } = await openHistory();
      const workbooks: Workbook[] = [];
      vi.spyOn(TestBed.inject(ExportService), "exportAsExcel").mockImplementation(
        async (workbook) => void workbooks.push(workbook),
      );
      await (await list.getActions()).choose("LCOD_LBL_EXPORT_AS_EXCEL");
      await vi.waitFor(() => expect(workbooks).toHaveLength(1));
      expect(search.mock.lastCall![0]).toMatchObject({ Id: fault["Id"], Product: expect.anything() as object });
      expect(Object.keys(workbooks[0].Sheets)).toEqual(["LCOD_LBL_FAULT_HISTORY_LIST"]);
      const sheet = workbooks[0].Sheets["LCOD_LBL_FAULT_HISTORY_LIST"];
      const [former, now] = [formerDevice(), back.table("Device").find(fault["DeviceId"])!];
      expect([sheet["SPN"], sheet["LCOD_LBL_START_DATE"].every(Boolean)]).toEqual([[94, 94, 94, 94], true]);
      expect(sheet["LCOD_LBL_DEVICE"]).toEqual([former, former, former, now].map(({ SerialCode }) => SerialCode));
      const [over, lasts] = ["LCOD_LBL_PASSIVE", "LCOD_LBL_ACTIVE"];
      expect(sheet["LCOD_LBL_FAULT_STATUS"]).toEqual([over, over, over, lasts]);
    });

    it("are looked for where the fault was told of last, until the user asks for the last month", async () => {
      const old = current().find(({ DeviceDateTime }) => new Date(String(DeviceDateTime)) < monthAgo())!;
      const search = vi.spyOn(FaultHistoryService.prototype, "getFaultHistoryGroupedByFaultData");
      await open(`/faults/history/${String(old["Id"])}`);
      await vi.waitFor(() => expect(rows()).not.toHaveLength(0));
      const lastDay = () => new Date(String(search.mock.lastCall![0].FaultEndTime)).toDateString();
      expect(lastDay()).toBe(new Date(String(old["DeviceDateTime"])).toDateString());
      [...document.querySelectorAll("button")].find(({ textContent }) => textContent.includes("CANCEL"))!.click();
      await vi.waitFor(() => expect(lastDay()).toBe(new Date().toDateString()));
    });

    it("lead back to the list when there is none at the address", async () => {
      await open("/faults/history/1");
      await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe("/faults"));
    });
  });

  it("of a type can be given to it and taken away again, also when others have them", async () => {
    const type = back.table("ProductTypeNameTranslation").where("Value", "Forklift")[0]["ProductTypeId"] as number;
    const links = (id: unknown) => back.table("ProductTypeToFaultDefinition").where("FaultDefinitionId", id as number);
    await open(`/product-types/${type}?tab=faultDefinitions`);
    const list = await find(ZepListPageHarness);
    await vi.waitFor(async () => expect(await (await list.getTable()).getRows()).not.toHaveLength(0));
    await (await list.getAdd())!.click();
    const row = await vi.waitFor(() => {
      const first = document.querySelector<HTMLElement>("app-product-fault-definition tr.row");
      expect(first).toBeTruthy();
      return first!;
    });
    const id = Number(row.querySelector("td")!.textContent);
    const before = links(id).length;
    expect(before).toBeGreaterThan(0);
    row.querySelector<HTMLElement>("button")!.click();
    await vi.waitFor(() => expect(links(id)).toHaveLength(before + 1));
    const remove = () => document.querySelector<HTMLElement>('app-fault [aria-label^="LCOD_LBL_DELETE"]');
    await vi.waitFor(() => expect(remove()).toBeTruthy());
    remove()!.click();
    await vi.waitFor(() => expect(links(id)).toHaveLength(before));
  });
});
