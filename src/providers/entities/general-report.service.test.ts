import { TestBed } from "@angular/core/testing";

import { QueryBuilder } from "~/models/query/query-builder";
import { GeneralReport } from "~/models/system";
import { TestSandbox } from "~/testing/sandbox";
import { savedFiles } from "~/testing/saved-files";
import { GeneralReportService } from "./general-report.service";
import { ParameterHistoryService } from "./parameter-history.service";
import { PeriodicReportService } from "./periodic-report.service";

describe("General reports", () => {
  const back = new TestSandbox();
  const saved = savedFiles();
  const reports = () =>
    TestBed.inject(GeneralReportService).setQueryBuilder(
      new QueryBuilder().setExpand("GeneralReportToParameter,GeneralReportToProduct"),
    );
  const stored = async (id: number) => (await reports().getEntity(id)).data!;

  it("keeps a choice of products and parameters with its period", async () => {
    const { Id } = await reports().addReport(new GeneralReport({ Name: "Yakıt" }));
    const MinDate = new Date(2024, 2, 1, 14, 30);
    const MaxDate = new Date(2024, 2, 2, 9);
    const changes = { Id, DatePeriodDays: null, MinDate, MaxDate, GeneralReportToProduct: [{ ProductId: 2 }] };
    await reports().updateReport(changes);
    expect(changes).toMatchObject({ MinDate, MaxDate });
    // The back end reads these days on its own clock.
    const links = { GeneralReportToProduct: [{ ProductId: 2 }], GeneralReportToParameter: [] };
    const days = { MinDate: "2024-02-29T21:00:00Z", MaxDate: "2024-03-02T20:59:59Z" };
    expect(await stored(Id)).toMatchObject({ Name: "Yakıt", ...days, ...links });

    await reports().updateReport({ ...changes, DatePeriodDays: 7, GeneralReportToProduct: [] });
    expect(await stored(Id)).toMatchObject({
      DatePeriodDays: 7,
      MinDate: null,
      MaxDate: null,
      GeneralReportToProduct: [],
    });
    await expect(reports().deleteReport(Id)).resolves.toBe(true);
    expect((await reports().fetch()).dataList.map((report) => report.Id)).not.toContain(Id);
    expect(back.notices).toEqual([
      ["success", "LCOD_LBL_REPORT_ADDED_SUCCESS"],
      ["success", "LCOD_LBL_REPORT_UPDATED_SUCCESS"],
      ["success", "LCOD_LBL_REPORT_UPDATED_SUCCESS"],
      ["success", "LCOD_LBL_REPORT_DELETE_SUCCESS"],
    ]);
  });

  it("lists the newest values of a choice", async () => {
    const newest = new QueryBuilder().setFilter("Value ne null").setOrder("DeviceDateTime desc").setTop(10).setSkip(0);
    const values = TestBed.inject(ParameterHistoryService).setQueryBuilder(newest);
    const [MinDate, MaxDate] = [3, 0].map((days) => new Date(Date.now() - days * 86_400_000));
    const search = { ParameterIds: [95], ProductIds: [1, 2], MinDate, MaxDate };
    const { dataList, totalCount } = await values.getParameterHistoryForGeneralReport(search);
    expect(dataList).toHaveLength(10);
    expect(totalCount).toBeGreaterThan(10);
    expect(new Date(dataList[9].DeviceDateTime).getTime()).toBeGreaterThan(MinDate.getTime());

    const { DeviceId } = dataList[0];
    values.setQueryBuilder(newest.setFilter(`DeviceId eq ${DeviceId} and ParameterId eq 95`));
    expect((await values.fetch()).dataList[0]).toMatchObject({ DeviceId, ParameterId: 95 });
  });

  it("saves workbooks, new ones and former ones", async () => {
    const [report] = (await reports().fetch()).dataList;
    const [MinDate, MaxDate] = [new Date(Date.now() - 86_400_000).toISOString(), new Date()];
    reports().exportReport({ ...report, MinDate, MaxDate });
    await vi.waitFor(() => expect(saved).toHaveLength(1));
    expect(saved[0].name).toMatch(/ - \d\d-\d\d-\d{4} \d\d-\d\d\.xlsx$/);
    expect(saved[0].name.startsWith(`${report.Name} - `)).toBe(true);

    const newest = new QueryBuilder().setExpand("Report").setOrder("CreatedTime DESC").setTop(1).setSkip(0);
    const [entry] = (await reports().setQueryBuilder(newest).fetchExportHistory()).dataList;
    expect(entry).toMatchObject({ ExportType: "LCOD_LBL_MANUEL", Report: { Id: report.Id } });
    reports().downloadFile(entry.Id, "again");
    await vi.waitFor(() => expect(saved[1].name).toBe("again.xlsx"));
  });

  it.each([
    ["no start", null, new Date()],
    ["no end", new Date(), undefined],
    ["an impossible end", new Date(), new Date(NaN)],
  ])("asks for no workbook with %s", (_name, MinDate, MaxDate) => {
    reports().exportReport({ Id: 1, Name: "a", MinDate, MaxDate });
    expect(back.notices).toEqual([["error", "LCOD_LBL_GENERAL_REPORT_ERROR_DATE_NOT_SELECTED"]]);
  });

  it("is sent again and again", async () => {
    const schedules = TestBed.inject(PeriodicReportService).setQueryBuilder(new QueryBuilder().setOrder("Id desc"));
    const schedule = { GeneralReportId: 1, ReportRange: 7, SendPeriod: 30, SendDate: new Date(2040, 0, 1, 23, 59, 59) };
    const { Id } = await schedules.addReport(schedule);
    const [newest] = (await schedules.fetch()).dataList;
    expect(newest).toMatchObject({ Id, ReportRange: 7, SendPeriod: 30 });
    expect(new Date(newest.SendDate)).toEqual(schedule.SendDate);
    await expect(schedules.deleteReport(Id)).resolves.toBe(true);
    expect((await schedules.fetch()).dataList[0].Id).not.toBe(Id);
    expect(back.notices).toEqual([
      ["success", "LCOD_LBL_PERIODIC_REPORT_ADDED_SUCCESSFULLY"],
      ["success", "LCOD_LBL_REPORT_DELETE_SUCCESS"],
    ]);
  });
});
