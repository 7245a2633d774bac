/*
 * Runs the services behind the dashboards against the sandbox: the company's figures, the order of
 * tiles, the gauges of a product type and the cards of a product. The figures are only read, so
 * prepared answers serve for most of them. The others are written and read back, because what
 * counts there is that a second write replaces the first.
 */
import { TestBed } from "@angular/core/testing";

import { QueryBuilder } from "~/models/query/query-builder";
import { TestSandbox } from "~/testing/sandbox";
import { DashboardService } from "./dashboard.service";
import { ParameterCustomMapService } from "./parameter-custom-map.service";
import { ParameterOrderService } from "./parameter-order.service";
import { ProductChartService } from "./product-chart.service";
import { RefreshDashboardService } from "./refresh-dashboard.service";

describe("Dashboards", () => {
  const back = new TestSandbox();
  const dashboard = () => TestBed.inject(DashboardService);

  it("counts what the company has", async () => {
    const totals = await dashboard().getTotalCounts();
    const { IgnitionOnCount, IgnitionOffCount, IgnitionStatusCount, IgnitionProblemCount } = totals;
    expect(totals.ProductCount).toBeGreaterThan(0);
    // The four ignition counts have to cover the products without overlap: a product counted twice
    // or left out would break the sum.
    expect(IgnitionOnCount + IgnitionOffCount + IgnitionStatusCount + IgnitionProblemCount).toBe(totals.ProductCount);
  });

  // Each row pairs an exact address with the call that must ask for it. The first shows the
  // default of 7 days, the fourth a given 30. In the last, "TK/1 ı" becomes "TK%2F1%20%C4%B1",
  // because a bare slash would split the name into two path segments.
  it.each<[string, () => Promise<unknown>]>([
    ["/system-api/api/Dashboard/PeriodicStatistics?days=7", () => dashboard().getPeriodicStatistics()],
    ["/system-api/api/Dashboard/UnitCountStatistics", () => dashboard().getUnitCountStatistics()],
    ["/system-api/api/Dashboard/ProductTypeCountStatistics", () => dashboard().getProductTypeCountStatistics()],
    [
      "/history-api/api/Dashboard/GetPeriodicAlarmFaultStatistics?days=30",
      () => dashboard().getPeriodicAlarmFaultStatistics(30),
    ],
    [
      "/history-api/api/refreshDashboard/TK%2F1%20%C4%B1",
      () => TestBed.inject(RefreshDashboardService).refreshDashboard("TK/1 ı"),
    ],
  ])("gives the whole answer of %s", async (url, read) => {
    // The prepared answer is bound to the path, so getting it back shows that the address is right
    // and that the body is passed on whole.
    back.sandbox.switches.next({ path: url, status: 200, body: '{"any":1}' });
    expect(await read()).toEqual({ any: 1 });
  });

  it("keeps the order of the tiles of a product type", async () => {
    const orders = TestBed.inject(ParameterOrderService).setQueryBuilder(new QueryBuilder());
    // A product type made just now has no order yet, so the first read can expect undefined.
    const ProductTypeId = back.sandbox.db.create("system", "ProductType", {})["Id"] as number;
    const stored = async () => (await orders.getParameterOrderByProductType(ProductTypeId)).data;
    // Writes a map as pairs of id and place: `order(95, 1)` holds [[95,0],[1,1]], and `order(1,
    // 95)` holds [[1,0],[95,1]].
    const order = (...ids: number[]) => JSON.stringify({ dataType: "Map", value: ids.map((id, place) => [id, place]) });
    expect(await stored()).toBeUndefined();
    await orders.addParameterOrder({ ProductTypeId, OrderJSON: order(95, 1) });
    expect(await stored()).toMatchObject({ ProductTypeId, OrderJSON: order(95, 1) });
    // The second argument is the product type's id, not that of the stored order, and the body
    // carries the new order alone.
    await orders.updateParameterOrder({ OrderJSON: order(1, 95) }, ProductTypeId);
    expect(await stored()).toMatchObject({ ProductTypeId, OrderJSON: order(1, 95) });
    expect(back.notices).toEqual([
      ["success", "LCOD_LBL_ORDER_ADDING_SUCCESSFULLY"],
      ["success", "LCOD_LBL_ORDER_UPDATED_SUCCESSFULLY"],
    ]);
  });

  it("keeps what the gauges of a product type show", async () => {
    const gauges = TestBed.inject(ParameterCustomMapService).setQueryBuilder(new QueryBuilder());
    // The second round changes only the first slot, from 95 to 59. The list read back must have
    // exactly four entries again, so the slots are replaced and not added to.
    for (const first of [95, 59]) {
      // `GraphicNo` counts from 1 while `place` counts from 0, so the four slots get the numbers 1
      // to 4.
      const slots = [first, 1, 46, 47].map((ParameterId, place) => ({
        ParameterId,
        GraphicNo: place + 1,
        ProductTypeId: 3,
      }));
      expect(await gauges.addOrUpdateParameterCustomMap(slots)).toMatchObject(slots);
      expect((await gauges.getParameterCustomMapByProductType(3)).dataList).toMatchObject(slots);
    }
    expect(back.notices).toEqual(Array(2).fill(["success", "LCOD_LBL_GRAPH_UPDATE_SUCCESSFULLY"]));
  });

  it("keeps the cards of a product", async () => {
    const cards = TestBed.inject(ProductChartService).setQueryBuilder(new QueryBuilder().setExpand("Product"));
    // The new product starts without cards, so the list read at the end holds just the two added
    // here.
    const ProductId = back.sandbox.db.create("system", "Product", { Name: "EX-1" })["Id"] as number;
    const added = await cards.addProductChart({ Id: 0, ParameterId: 1, StatusId: 1, ProductId });
    await cards.addProductChart({ ParameterId: 95, StatusId: 1, ProductId });
    await cards.updateProductChart({ ...added, ParameterId: 59 }, added.Id);
    // `getEntity` is given the product's id here and answers with all its cards. The first one
    // shows the changed parameter 59, the second is untouched.
    expect((await cards.getEntity(ProductId)).dataList).toMatchObject([
      { Id: added.Id, ParameterId: 59, Product: { Name: "EX-1" } },
      { ParameterId: 95 },
    ]);
    // Looks at the last notice only; those of the two additions come before it.
    expect(back.notices.at(-1)).toEqual(["success", "LCOD_LBL_PRODUCT_CHART_UPDATED_SUCCESSFULLY"]);
  });
});
