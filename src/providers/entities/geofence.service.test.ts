import { TestBed } from "@angular/core/testing";

import { QueryBuilder } from "~/models/query/query-builder";
import { TestSandbox } from "~/testing/sandbox";
import { GeofenceBreachService } from "./geofence-breach.service";
import { GeofenceService } from "./geofence.service";

describe("Geofences", () => {
  const back = new TestSandbox();
  const everything = () => new QueryBuilder().setSelect("*");
  const fences = () => TestBed.inject(GeofenceService).setQueryBuilder(everything().setExpand("Status"));
  const outline = (...corners: [number, number][]) =>
    corners.map(([Latitude, Longitude]) => ({ Id: 0, Latitude, Longitude, GeofenceDefinationId: 0 }));
  const corners = (...rows: [number, number][]) => rows.map(([Latitude, Longitude]) => ({ Latitude, Longitude }));

  it("draws an area, moves its corners, changes its products and removes it", async () => {
    const draft = {
      Id: 0,
      Name: "Şantiye",
      StatusId: 1,
      CreatedTime: new Date(),
      GeofenceCoordinate: outline([41, 29], [40, 30], [42, 28]),
      GeofenceDefinitionToProduct: [{ GeofenceDefinitionId: 0, ProductId: 1 }],
    };
    const { Id } = await fences().addGeofence(draft);
    expect(draft).not.toHaveProperty("CreatedTime");

    await fences().editGeofenceDefinitionCoordinate(outline([42, 28], [41, 29], [39, 30]), Id);
    await fences().addGeofenceDefinitionProducts([{ Id: 2 }, { Id: 3 }], Id);
    await fences().removeGeofenceDefinitionProducts(1, Id);
    const products = async () =>
      (await fences().getGeofenceDefinitionProducts(Id, everything())).dataList.map((product) => product.Id);
    expect(await products()).toEqual([2, 3]);

    const { data } = await fences().getEntity(Id);
    await fences().updateGeofence({ ...data!, StatusId: 2, GeofenceDefinitionToProduct: [{ ProductId: 4 }] });
    expect(await products()).toEqual([4]);
    const map = everything().setExpand("GeofenceCoordinate");
    expect((await fences().getForMap(Id, map)).data).toMatchObject({
      Name: "Şantiye",
      StatusId: 2,
      GeofenceCoordinate: corners([42, 28], [41, 29], [39, 30]),
    });

    await fences().deleteGeofence(Id);
    expect((await fences().fetch()).dataList.map((fence) => fence.Id)).not.toContain(Id);
    const updated = ["success", "LCOD_LBL_GEOFENCE_UPDATE_SUCCESSFULLY"];
    expect(back.notices).toEqual([
      ["success", "LCOD_LBL_GEOFENCE_ADDED_SUCCESSFULLY"],
      updated,
      ["success", "LCOD_LBL_GEOFENCE_ADDED_SUCCESSFULLY"],
      updated,
      updated,
      ["success", "LCOD_LBL_GEOFENCE_DELETED_SUCCESSFULLY"],
    ]);
  });

  it("reads the breaches of an area", async () => {
    const breaches = TestBed.inject(GeofenceBreachService).setQueryBuilder(
      everything().setExpand("GeofenceDefinition($expand=GeofenceCoordinate)"),
    );
    const { Id, GeofenceDefinitionId } = (await breaches.fetch()).dataList[0];
    const { dataList } = await breaches.getGeofenceBreachIdByGeofenceId(GeofenceDefinitionId);
    expect(new Set(dataList.map((breach) => breach.GeofenceDefinitionId))).toEqual(new Set([GeofenceDefinitionId]));
    expect((await breaches.getGeofenceDefinitionByGeofenceBreachId(Id)).data).toEqual(
      dataList.find((breach) => breach.Id === Id),
    );
  });
});
