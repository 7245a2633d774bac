import { TestBed } from "@angular/core/testing";

import { deviceTime } from "~/models/device-time";
import { QueryBuilder } from "~/models/query/query-builder";
import { TestSandbox } from "~/testing/sandbox";
import { AdressService } from "./adress.service";
import { GeofenceBreachService } from "./geofence-breach.service";
import { GpsHistoryService } from "./gps-history.service";
import { GpsListService } from "./gps-list.service";
import { PeriodicParameterValueService } from "./periodic-parameter-value.service";

describe("Positions and latest values", () => {
  const back = new TestSandbox();
  const query = () => new QueryBuilder().setOrder("DeviceDateTime desc");
  const positions = () => TestBed.inject(GpsListService).setQueryBuilder(query().setExpand("Product"));
  const history = () => TestBed.inject(GpsHistoryService).setQueryBuilder(query());

  it("gives the newest position of each product, flat for the map and as records", async () => {
    const moments = (list: { ProductId: number; DeviceDateTime: string | null }[]) =>
      new Map(list.map((row) => [row.ProductId, deviceTime(row.DeviceDateTime)]));
    // A vehicle may report while the two are asked.
    const dataList = await vi.waitFor(async () => {
      const shown = moments(await positions().fetchCustom());
      const { dataList } = await positions().fetch();
      expect(dataList.length).toBeGreaterThan(0);
      for (const [product, time] of moments(dataList)) expect(shown.get(product)).toEqual(time);
      return dataList;
    });

    const [{ GroupId }] = back.table("ProductGroupToProduct").all();
    const [position] = (await positions().fetchByGroup(GroupId as number)).dataList;
    expect(dataList).toContainEqual(position);
    expect((await positions().fetchByProduct(position.ProductId)).data).toEqual(position);
  });

  it("follows a product through a breach", async () => {
    // Of the oldest and the newest there may be no more than a moment yet, or left.
    const one = new QueryBuilder().setOrder("Id").setTop(1).setSkip(20);
    const [breach] = (await TestBed.inject(GeofenceBreachService).setQueryBuilder(one).fetch()).dataList;
    const { ProductId: id, FirstBreachDateTime, LastBreachDateTime } = breach;
    expect(FirstBreachDateTime).toMatch(/\+\d\d:\d\d$/);
    const times = [FirstBreachDateTime, LastBreachDateTime] as const;
    const { status, body: track } = await history().getGpsHistoryForAreaBreach(id, ...times);
    expect([status, track!.length > 0]).toEqual([200, true]);
    expect((await history().getGpsHistoryForAddress(id, ...times)).body).toMatchObject({ ProductId: id });

    const ofProduct = history().setQueryBuilder(query().setFilter(`ProductId eq ${id}`).setTop(3).setSkip(0));
    const { dataList } = await ofProduct.getGpsHistoryForView();
    expect(dataList).toHaveLength(3);
    expect((await ofProduct.fetch()).dataList).toEqual(dataList);
    await expect(history().GetGpsHistoryForSingleDate(id, FirstBreachDateTime.slice(0, 19))).resolves.toMatchObject({
      status: 200,
    });
  });

  it("gives the latest value of each parameter of a product", async () => {
    const values = TestBed.inject(PeriodicParameterValueService).setQueryBuilder(
      new QueryBuilder().setSkip(0).setOrder("Value desc").setExpand("ParameterUnitType"),
    );
    const { dataList } = await values.getProductPeriodicParameterValues(1);
    expect(dataList.length).toBeGreaterThan(0);
    expect(dataList[0]).toMatchObject({ ProductId: 1, ParameterUnitType: { Id: dataList[0].ParameterUnitTypeId } });
  });

  it("asks for an address without telling who asks", async () => {
    const asked = vi.spyOn(back.sandbox, "handle");
    const addresses = TestBed.inject(AdressService);
    expect(await addresses.getAdress(41.0082, 28.9784)).toContain("İstanbul");
    expect(await addresses.getAdress(-41.5, -150.25)).toBeUndefined();
    const requests = asked.mock.calls.map(([request]) => request);
    expect(requests.map(({ url }) => url)).toEqual([
      "/address/reverse?format=jsonv2&lat=41.0082&lon=28.9784",
      "/address/reverse?format=jsonv2&lat=-41.5&lon=-150.25",
    ]);
    for (const { headers } of requests) expect(headers).not.toHaveProperty("authorization");
  });
});
