import type { Type } from "@angular/core";
import { TestBed } from "@angular/core/testing";

import type { ReportSeries } from "~/models/history/records";
import { QueryBuilder } from "~/models/query/query-builder";
import type { ReportRequestViewModel } from "~/models/report-request";
import { TestSandbox } from "~/testing/sandbox";
import { savedFiles } from "~/testing/saved-files";
import { FeatureReportService } from "./feature-report.service";
import { ParameterReportService } from "./parameter-report.service";
import { ProductGroupReportService } from "./product-group-report.service";
import { ProductReportService } from "./product-report.service";
import { ProductSingleReportService } from "./product-single-report.service";
import { ReportService } from "./report.service";
import { UnitReportService } from "./unit-report.service";

describe("Chart reports", () => {
  const back = new TestSandbox();
  const saved = savedFiles();
  const get = <T extends { withRelated(expand?: string): T }>(service: Type<T>, expand?: string) =>
    TestBed.inject(service).withRelated(expand);

  const own = { ChartName: "c", ChartTypeId: 1, ReportDataProcessTypeId: 1, DatePeriodDays: 7 };
  const usual = ["LCOD_LBL_REPORT_ADD_SUCCESS", "LCOD_LBL_REPORT_UPDATE_SUCCESS", "LCOD_LBL_REPORT_DELETE_SUCCESS"];

  it.each<[unknown, links: Record<string, object[]>, notices: string[]]>([
    [UnitReportService, { UnitReportToUnit: [{ UnitId: 2 }] }, usual],
    [
      ProductReportService,
      {
        ProductReportToProduct: [],
        ProductReportToUnit: [{ UnitId: 2 }],
        ProductReportToFeatureValue: [],
        ProductReportToProductGroup: [],
      },
      [
        "LCOD_LBL_REPORT_ADDED_SUCCESSFULLY",
        "LCOD_LBL_REPORT_UPDATED_SUCCESSFULLY",
        "LCOD_LBL_REPORT_DELETED_SUCCESSFULLY",
      ],
    ],
    [
      ProductGroupReportService,
      { ProductGroupReportToProductGroup: [{ ProductGroupId: 1 }] },
      [usual[0], usual[1], "LCOD_LBL_REPORT_DELETED_SUCCESS"],
    ],
    [FeatureReportService, { FeatureReportToFeatureValue: [{ FeatureValueId: 1 }] }, usual],
    [ParameterReportService, { ParameterReportToParameter: [{ ParameterId: 2, CompanyId: 1 }] }, usual],
    [
      ProductSingleReportService,
      { ProductReportSingleChartToParameterDefinition: [{ ParameterDefinitionId: 1 }] },
      ["LCOD_LBL_REPORT_ADDED_SUCCESS", "LCOD_LBL_REPORT_UPDATED_SUCCESS", "LCOD_LBL_CHART_DELETED_SUCCESS"],
    ],
  ])("%o keeps charts with what they are drawn over", async (type, links, notices) => {
    // All six write alike; one type speaks for them.
    const service = get(type as Type<UnitReportService>, Object.keys(links).join(","));
    const draft = { ...own, ReportName: "r", ProductId: 1, ParameterId: 1, ProductTypeId: 1, ...links };
    const { Id } = await service.addReport(draft);
    expect((await service.getEntity(Id)).data).toMatchObject({ ChartName: "c", ...links });

    const none = Object.fromEntries(Object.keys(links).map((list) => [list, []]));
    const changes = { ...draft, Id, ChartName: "d", ...none };
    expect(await service.updateReport(changes)).toMatchObject({ Id, ChartName: "d", ...none });
    expect(changes).toMatchObject(none);

    await expect(service.deleteReport(Id)).resolves.toBe(true);
    expect((await service.fetch()).dataList.map((report) => report.Id)).not.toContain(Id);
    expect(back.notices).toEqual(notices.map((text) => ["success", text]));
  });

  const request = (Ids: number[], ParameterId: number): ReportRequestViewModel => ({
    MinDate: new Date(Date.now() - 7 * 86_400_000).toISOString(),
    MaxDate: new Date().toISOString(),
    Ids,
    ParameterId,
    ReportDataProcessTypeId: 1,
  });
  const working = 95;

  it.each<[string, (forAxisChart: boolean) => Promise<ReportSeries[]>]>([
    ["units", (axis) => get(UnitReportService).getReportResults(request([1, 2], working), axis)],
    ["fleets", (axis) => get(ProductGroupReportService).getReportResults(request([1, 2], working), axis, "max")],
    ["features", (axis) => get(FeatureReportService).getReportResults(request([1, 2], working), axis)],
    ["parameters", (axis) => get(ParameterReportService).getReportResults(request([1, working], 1), axis)],
    ["one product", (axis) => get(ProductSingleReportService).getReportResults(request([1, working], 1), axis)],
    ["products", (axis) => get(ProductReportService).getReportResults(request([1, 2], working), undefined, axis)],
  ])("draws %s through time, or as one value each", async (_name, results) => {
    const series = await results(true);
    expect(series).toHaveLength(2);
    expect(series[0].Data.length).toBeGreaterThan(1);
    for (const { Data } of await results(false)) expect(Data).toEqual([[expect.any(Number)]]);
  });

  it("adds up each product's fuel and working time", async () => {
    const [fuel, time] = await get(ProductReportService).getCardData(request([1], working), "product", true);
    expect([fuel, time]).toMatchObject([{ ParameterId: 40002 }, { ParameterId: 40000 }]);
    expect(time.Data[0][0]).toBeGreaterThan(0);
  });

  it("tells when there are no results", async () => {
    back.sandbox.switches.next({ method: "POST", status: 500, body: "Busy" });
    const results = get(UnitReportService).getReportResults(request([1], working), true);
    await expect(results).rejects.toMatchObject({ status: 500 });
    expect(back.notices).toEqual([["error", "[Busy-500] LCOD_LBL_ERROR_GETTING_REPORT_RESULTS"]]);
  });

  const stamp = / - \d\d-\d\d-\d{4} \d\d-\d\d\.xlsx$/;

  it.each([
    [UnitReportService, true],
    [ProductReportService, true],
    [ProductGroupReportService, false],
    [FeatureReportService, false],
    [ParameterReportService, false],
  ])("%o exports a chart, and gives the same workbook again", async (type, isStamped) => {
    const service = get(type as Type<UnitReportService>);
    const [report] = (await service.fetch()).dataList;
    service.exportReport(report);
    await vi.waitFor(() => expect(saved).toHaveLength(1));
    expect(saved[0].name).toMatch(stamp);
    expect(saved[0].name.replace(stamp, "")).toBe(report.ReportName);

    const newest = new QueryBuilder().setExpand("Report").setOrder("CreatedTime DESC").setTop(1).setSkip(0);
    const [entry] = (await service.setQueryBuilder(newest).fetchExportHistory()).dataList;
    expect(entry.Report).toMatchObject({ Id: report.Id });
    service.downloadFile(entry.Id, "again");
    await vi.waitFor(() => expect(saved).toHaveLength(2));
    expect(saved[1].name).toMatch(isStamped ? stamp : /^again\.xlsx$/);
    expect(saved[1].file.size).toBe(saved[0].file.size);
  });

  it("exports charts of designed reports, and those of a type for one product", async () => {
    const parts = new QueryBuilder().setExpand("ReportNameTranslation,ReportFeatures,Area($expand=Chart)");
    const designs = (await get(ReportService).setQueryBuilder(parts).fetch()).dataList;
    const design = designs.find(({ ReportFeatures }) => ReportFeatures!.length)!;
    const settings = design.ReportFeatures![0];
    const chart = design.Area![0].Chart![0];
    const singles = get(ProductSingleReportService);
    const [single] = (await singles.fetch()).dataList;

    const products = get(ProductReportService);
    const now = new Date();
    products.exportReport(chart, settings, "max");
    // A language in which nobody has named it gives no name to the file.
    const names = design.ReportNameTranslation!;
    const withBlank = { ...design, ReportNameTranslation: [{ ...names[0], Value: " " }, ...names] };
    products.exportMultipleReports(withBlank, settings, "max", now, now, 0);
    singles.exportReport(single, { Id: 1 });
    await vi.waitFor(() => expect(saved).toHaveLength(3));
    const files = saved.map(({ name }) => name.replace(stamp, ""));
    expect(files.sort()).toEqual([names[0].Value, chart.ChartName, single.ChartName].sort());
  });
});
