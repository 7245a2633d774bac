/*
 * Takes designed reports through their life against the sandbox back end: a design is stored,
 * changed, cleared and deleted, and the settings of its last run are kept beside it. Helpers
 * supply services with a new query and drafts built on demand, while ids come from what was stored
 * before. The tests then check what is read back and the exact run of notices, and the last one
 * covers the chart types and summing methods that a design refers to.
 */
import { TestBed } from "@angular/core/testing";

import type { Draft } from "~/models/draft";
import { QueryBuilder } from "~/models/query/query-builder";
import type { Area, Chart, Report } from "~/models/system/records";
import { TestSandbox } from "~/testing/sandbox";
import { ChartTypeService } from "./chart-type.service";
import { ReportDataProcessTypeService } from "./report-data-process-type.service";
import { ReportFeatureService } from "./report-feature.service";
import { ReportService } from "./report.service";

describe("Designed reports", () => {
  const back = new TestSandbox();
  // Decides what getReportsById brings back. The tests read areas, charts, names and types from
  // the stored report, so each has to be named here, with charts nested in their area.
  const expand = "Area($expand=Chart),ReportNameTranslation,ReportToProductType";
  const reports = () =>
    TestBed.inject(ReportService).setQueryBuilder(new QueryBuilder().setSelect("*").setExpand(expand));
  const settings = () =>
    TestBed.inject(ReportFeatureService).setQueryBuilder(new QueryBuilder().setExpand("ReportFeaturesToProduct"));

  // New charts go in with Id 0; their stored ids are learned by reading the report again.
  const chart = (ChartName: string): Draft<Chart> => ({
    Id: 0,
    ChartName,
    Size: 50,
    ImagePath: "Line Chart",
    ChartTypeId: 1,
    ParameterId: 1,
    ReportDataProcessTypeId: 1,
  });
  // A function and not a constant, so that whatever a service does to one draft cannot reach the
  // next.
  const design = (): Draft<Report> => ({
    IncludeInTree: false,
    MultipleParameterReport: false,
    Area: [{ Id: 0, SortNumber: 1, Type: "row", Size: 100, Chart: [chart("a"), chart("b")] }],
    ReportToUnit: [],
    ReportToProductType: [{ ProductTypeId: 1 }],
    ReportNameTranslation: [{ LanguageCode: "tr", Value: "Yakıt" }],
    ReportDescriptionTranslation: [],
  });

  it("keeps a design with its areas and charts", async () => {
    const { Id } = await reports().addReports(design());
    const stored = (await reports().getReportsById(Id))!;
    expect(stored).toMatchObject({ ReportNameTranslation: [{ Value: "Yakıt" }], ReportToProductType: [{}] });

    const [area] = stored.Area!;
    const [a, b] = area.Chart!;
    // The gap in the list is deliberate, and the cast is needed because Area[] does not admit
    // undefined. The chart list below has a gap as well, and the update must cope with both.
    const changes = { ...design(), Id, Area: [undefined, area] as Area[] };
    const charts = [{ ...a, ChartName: "A" }, undefined, { ...chart("c"), AreaId: area.Id }];
    // Three changes in one call: chart a is renamed to "A", b is removed through its id in the
    // fourth argument, and c is new and finds its place by AreaId. That leaves "A" and "c" in the
    // one area.
    await reports().updateReports(changes, charts, Id, [b.Id], []);
    const layout = (await reports().getReportsById(Id))!.Area!;
    expect(layout.map(({ Chart }) => Chart!.map(({ ChartName }) => ChartName))).toEqual([["A", "c"]]);

    expect(await reports().clearReportById(Id)).toMatchObject({ Id });
    // Clearing empties the layout but keeps the report, which is still in the list; deleting it
    // comes as a separate step.
    expect((await reports().getReports()).find((report) => report.Id === Id)).toMatchObject({ Area: [] });
    await expect(reports().deleteReports(Id)).resolves.toBe(true);
    expect(await reports().getReportsById(Id)).toBeUndefined();
    expect(back.notices).toEqual([
      ["success", "LCOD_LBL_REPORT_ADDED_SUCCESS"],
      ["success", "LCOD_LBL_REPORT_UPDATED_SUCCESS"],
      ["success", "LCOD_LBL_REPORT_CLEARED_SUCCESS"],
      ["success", "LCOD_LBL_REPORT_DELETED_SUCCESS"],
    ]);
  });

  it("says when a design could not be stored", async () => {
    back.sandbox.switches.next({ method: "POST", status: 500, body: "Busy" });
    await expect(reports().addReports(design())).rejects.toMatchObject({ status: 500 });
    expect(back.notices).toEqual([["error", "[Busy-500] LCOD_LBL_ERROR_ADDING_REPORT"]]);
  });

  it("remembers how each user ran a report last", async () => {
    const { Id: ReportId } = await reports().addReports(design());
    // Storing the report has left a notice of its own, which would upset the comparison at the
    // end.
    back.notices = [];
    expect(await settings().getReportFeaturesById(ReportId)).toBeUndefined();

    // Goes in as a Date in UTC and is read back with the same clock time but without the Z.
    const MinDateTime = new Date("2024-03-01T08:00:00Z");
    const ReportFeaturesToProduct = [{ ReportFeaturesId: 0, ProductId: 2 }];
    const first = { UserId: 1, ReportId, DatePeriodDays: -1, MinDateTime, ReportFeaturesToProduct };
    const { Id } = await settings().addReportFeatures(first);
    // Names product 3 in place of 2, so reading back shows whether the update replaces the list or
    // adds to it.
    const next = { ...first, Id, ReportFeaturesToProduct: [{ ReportFeaturesId: Id, ProductId: 3 }] };
    await settings().updateReportFeaturesById(next, Id);
    // Passing false mutes the notice of success. Of the three writes so far, the adding and the
    // first update are thus the two that appear in the list below.
    await settings().updateReportFeaturesById(next, Id, false);
    expect(await settings().getReportFeaturesById(ReportId)).toMatchObject({
      Id,
      MinDateTime: "2024-03-01T08:00:00",
      ReportFeaturesToProduct: [{ ProductId: 3 }],
    });

    back.sandbox.switches.next({ method: "PATCH", status: 500, body: "Busy" });
    // A failure is announced even when the notice of success is muted.
    await expect(settings().updateReportFeaturesById(next, Id, false)).rejects.toMatchObject({ status: 500 });
    // Adding and updating share this label, hence the same entry twice.
    const saved = ["success", "LCOD_LBL_REPORT_FEATURES_UPDATE_SUCCESS"];
    expect(back.notices).toEqual([saved, saved, ["error", "[Busy-500] LCOD_LBL_ERROR_UPDATING_REPORT_FEATURES"]]);
  });

  it("offers the types of charts and the ways to sum values up", async () => {
    const types = TestBed.inject(ChartTypeService);
    const { dataList, totalCount } = await types.getChartTypes();
    expect([dataList.length, totalCount]).toEqual([10, 10]);
    const [{ ChartTypeTranslation: names }] = dataList;
    // Searches by the first type's own name. Other types may match as well, so the result need
    // only contain its id.
    expect((await types.autoSearch(names![0].Value)).map(({ Id }) => Id)).toContain(1);
    expect((await types.search("line c")).map(({ Id }) => Id)).toEqual([1]);
    // A lone quote would end the text in the filter if it were not escaped. An empty result, and
    // not a rejection, shows that it arrived as a plain character.
    expect(await types.search("'")).toEqual([]);
    // No query is set beforehand, since this service hands its base class one when it is built.
    const ways = await TestBed.inject(ReportDataProcessTypeService).fetch();
    expect(ways.dataList.map(({ Name }) => Name)).toContain("AVG");
  });
});
