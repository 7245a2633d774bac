/*
 * Runs the drawer against a sandbox back end rather than hand-made replies. Each test adds one
 * chart row for a product's type, mounts the component on that product, and then watches two
 * things: the chart options the component exposes, and a spy on the service call that reads the
 * results. The row has to exist before the component is created, because the drawer reads its list
 * of charts as soon as it knows the product.
 */
import { TestBed } from "@angular/core/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";

import { ChartTypeIds } from "~/models/chart-type-ids";
import { QueryBuilder } from "~/models/query/query-builder";
import type { ProductReportSingleChart } from "~/models/system/records";
import { GpsListService } from "~/providers/entities/gps-list.service";
import { ProductSingleReportService } from "~/providers/entities/product-single-report.service";
import { TestSandbox } from "~/testing/sandbox";
import { MapDrawerReportsComponent } from "./map-drawer-reports.component";

describe("the charts of a product's type", () => {
  const back = new TestSandbox();
  // Turns parameter ids into the link rows that a chart stores, which hold the id of the
  // parameter's definition instead. A parameter without a definition in the table throws here, at
  // the destructuring.
  const definitions = (...parameters: number[]) =>
    parameters.map((id) => {
      const [{ Id }] = back.table("ParameterDefinition").where("ParameterId", id);
      return { ParameterDefinitionId: Id };
    });

  /** Opens the drawer for a product whose type has one chart more than before, which is the first. */
  async function open(chart: Partial<Record<keyof ProductReportSingleChart, unknown>>) {
    TestBed.configureTestingModule({ imports: [MatIconTestingModule] });
    const query = new QueryBuilder().setExpand("Product");
    const { dataList: rows } = await TestBed.inject(GpsListService).setQueryBuilder(query).fetch();
    const product = rows[0].Product!;
    back.sandbox.db.create("system", "ProductReportSingleChart", {
      ChartName: "Mine",
      ChartTypeId: ChartTypeIds.LINE,
      ProductTypeId: product.ProductTypeId,
      ReportDataProcessTypeId: 1,
      DatePeriodDays: 1,
      ...chart,
    } as never);
    // The spy still calls the real method. It is set before the component exists, so that the very
    // first drawing is counted too.
    const results = vi.spyOn(TestBed.inject(ProductSingleReportService), "getReportResults");
    const fixture = TestBed.createComponent(MapDrawerReportsComponent);
    fixture.componentRef.setInput("productGpsList", rows);
    fixture.componentRef.setInput("selectedProductId", product.Id);
    const drawer = fixture.componentInstance;
    return {
      product,
      rows,
      results,
      fixture,
      drawer,
      // Resolves as soon as there are any chart options, whichever report they belong to.
      drawn: () => vi.waitFor(() => expect(drawer.chartOptions()).toBeDefined()),
    };
  }

  it("show a slice for each parameter under its name", async () => {
    const { drawer, drawn, product, results } = await open({
      ChartTypeId: ChartTypeIds.PIE,
      ProductReportSingleChartToParameterDefinition: definitions(1, 2, 95),
    });
    await drawn();
    const { kind, labels, series } = drawer.chartOptions()!;
    expect([kind, labels.length, series]).toEqual(["pie", 3, Array(3).fill(expect.any(Number))]);
    expect(labels).toContain("Yakıt Seviyesi");
    // The second argument is false because a pie isn't drawn over time; a line chart would pass
    // true.
    expect(results.mock.lastCall).toEqual([
      expect.objectContaining({ Ids: expect.arrayContaining([1, 2, 95]) as unknown, ParameterId: product.Id }),
      false,
      expect.any(String),
    ]);
  });

  it("show no data for a report without parameters, whatever was shown before", async () => {
    // Without links the report has no parameter definitions, so drawing ends before any results
    // are requested.
    const { drawer, drawn } = await open({});
    await drawn();
    drawer.onTabChanged({ itemIndex: 1 });
    await drawn();
    expect(drawer.chartOptions()!.series).not.toEqual([]);
    drawer.onTabChanged({ itemIndex: 0 });
    await drawn();
    expect(drawer.chartOptions()).toMatchObject({ title: "Mine", series: [] });
  });

  it("are drawn again and again until the drawer closes, also when a reply is still on its way then", async () => {
    const links = { ProductReportSingleChartToParameterDefinition: definitions(1) };
    const { results, fixture } = await open({ Interval: 20, ...links });
    await vi.waitFor(() => expect(results.mock.calls.length).toBeGreaterThan(2));
    // Holds back one reply, so that the drawer can be destroyed while a request is open. The wait
    // below ends once that further request has been made.
    back.sandbox.switches.next({ path: "Reports", delay: 50, times: 1 });
    const { length } = results.mock.calls;
    await vi.waitFor(() => expect(results.mock.calls.length).toBeGreaterThan(length));
    fixture.destroy();
    // Forgets the calls made up to now, so that the last expectation sees only those after the
    // destruction.
    results.mockClear();
    // Whatever would follow comes at once.
    vi.useFakeTimers({ toFake: ["setTimeout"] });
    // The late reply comes in before the timers run: a redrawing that it had scheduled would then
    // fire at once and be counted.
    await back.sandbox.switches.lateAnswers();
    vi.runAllTimers();
    vi.useRealTimers();
    expect(results).not.toHaveBeenCalled();
  });

  it("go at once when another product is selected, and never come back for it", async () => {
    const { drawer, drawn, fixture, rows, product } = await open({});
    await drawn();
    const other = rows.find(({ Product }) => Product!.ProductTypeId !== product.ProductTypeId)!;
    // Must be set before the input changes, since the new product makes the drawer read its charts
    // again.
    back.sandbox.switches.next({ path: "ProductReportSingleCharts", status: 500, times: 1 });
    fixture.componentRef.setInput("selectedProductId", other.ProductId);
    await fixture.whenStable();
    expect(drawer.chartOptions()).toBeUndefined();
    expect((fixture.nativeElement as HTMLElement).textContent).toContain("Liste okunamadı");
  });
});
