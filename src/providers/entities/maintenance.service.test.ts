/*
 * Runs the maintenance services against a sandbox back end, first for the kinds of maintenance and
 * then for the states and history of a single product. Both tests write through a service, read
 * back through it or a neighbouring one, and end by comparing the notices as one ordered list, so
 * a missing or an extra notice fails them. The second test takes its ids from the first state that
 * the sandbox holds, so it needs at least one there.
 */
import { TestBed } from "@angular/core/testing";

import { QueryBuilder } from "~/models/query/query-builder";
import { TestSandbox } from "~/testing/sandbox";
import { MaintenanceHistoryService } from "./maintenance-history.service";
import { MaintenanceListService } from "./maintenance-list.service";
import { MaintenanceService } from "./maintenance.service";

describe("Maintenance", () => {
  const back = new TestSandbox();
  const everything = () => new QueryBuilder().setSelect("*");
  // The names and the links to product types are expanded because the comparison after the update
  // reads both from getEntity.
  const definitions = () =>
    TestBed.inject(MaintenanceService).setQueryBuilder(
      everything().setExpand("MaintenanceTranslation, MaintenanceToProductType"),
    );
  const named = (Value: string) => [{ LanguageCode: "tr", Value }];

  it("keeps the kinds of maintenance with names and periods", async () => {
    const link = { ProductTypeId: 2, LocalMaintenanceNo: 9, WorkingHourPeriod: 250 };
    const draft = { Id: 77, Number: 901, MaintenanceTranslation: named("Yağ'lama"), MaintenanceToProductType: [link] };
    const { Id } = await definitions().addMaintenance(draft);
    // The service takes the Id off this very object, not off a copy, so the 77 is gone, and the Id
    // used from here on is the one in the reply.
    expect(draft).not.toHaveProperty("Id");
    // Typed in capitals and with a quote, the text must still find "Yağ'lama": the filter has to
    // ignore case, Turkish letters included, and keep the quote from ending its string.
    expect(await definitions().autoSearch("YAĞ'LA")).toMatchObject([{ Id, MaintenanceToProductType: [link] }]);
    expect(await definitions().searchViaProductTypeId("yağ'la", 2)).toMatchObject([{ Id }]);
    // The link names product type 2, so the same text finds nothing for 3: name and product type
    // must match in the same row.
    expect(await definitions().searchViaProductTypeId("yağ'la", 3)).toEqual([]);

    const changes = { Number: 902, MaintenanceTranslation: named("Yağ") };
    await definitions().updateMaintenance({ ...changes, MaintenanceToProductType: [{ ...link, KmPeriod: 500 }] }, Id);
    expect((await definitions().getEntity(Id)).data).toMatchObject({
      ...changes,
      MaintenanceToProductType: [{ ...link, KmPeriod: 500 }],
    });
    expect(back.notices).toEqual([
      ["success", "LCOD_LBL_MAINTENANCE_ADDED_SUCCESSFULLY"],
      ["success", "LCOD_LBL_MAINTENANCE_UPDATED_SUCCESSFULLY"],
    ]);
  });

  it("records a maintenance, corrects it and removes it", async () => {
    const states = TestBed.inject(MaintenanceListService).setQueryBuilder(everything());
    const history = TestBed.inject(MaintenanceHistoryService).setQueryBuilder(everything());
    const { MaintenanceId, ProductId, DeviceId, LocalMaintenanceNo } = (await states.fetch()).dataList[0];
    const what = { MaintenanceId, ProductId, DeviceId, LocalMaintenanceNo };
    const done = { ...what, MaintenanceDateTime: new Date(), MaintenanceWorkingHour: 12345 };
    const draft = { Id: 77, ...done };
    const { Id } = await history.addMaintenanceHistory(draft);
    // Only the Id has left the draft; toEqual would fail if another field had changed.
    expect(draft).toEqual(done);
    await states.addMaintenanceList({ ...done, MaintenanceNotificationState: 0 });

    const now = { MaintenanceId, ProductId, MaintenanceWorkingHour: 12345 };
    const rowsOfBoth = (rows: { MaintenanceId: number; ProductId: number }[]) =>
      rows.filter((row) => row.MaintenanceId === MaintenanceId && row.ProductId === ProductId);
    // Compared with an array, toMatchObject checks the length too, so each read must give exactly
    // one row for this pair, now with 12345 hours.
    for (const read of [
      states.getProductMaintenances(ProductId),
      states.getMaintenanceById(MaintenanceId),
      states.getViewMaintenanceListByMaintenanceId(MaintenanceId),
    ])
      expect(rowsOfBoth((await read).dataList)).toMatchObject([now]);

    await history.updateMaintenanceHistory({ Id, MaintenanceWorkingHour: 12300 });
    // Reads the record in three ways and gives its hours, or undefined where a list lacks it, so
    // the same helper proves both the correction and the removal.
    const found = async () =>
      Promise.all(
        [
          history.getMaintenanceHistoryByMaintenance(MaintenanceId, ProductId),
          history.getMaintenanceHistoryByProductId(ProductId),
          history.getMaintenanceHistoryByDeviceId(DeviceId!),
        ].map(async (read) => (await read).dataList.find((row) => row.Id === Id)?.MaintenanceWorkingHour),
      );
    expect(await found()).toEqual([12300, 12300, 12300]);
    await history.deleteMaintenanceHistory(Id, ProductId, LocalMaintenanceNo);
    expect(await found()).toEqual([undefined, undefined, undefined]);
    expect(back.notices).toEqual([
      ["success", "LCOD_LBL_MAINTENANCE_ADDED_SUCCESSFULLY"],
      ["success", "LCOD_LBL_MAINTENANCE_ADDED_SUCCESSFULLY"],
      ["success", "LCOD_LBL_MAINTENANCE_HISTORY_UPDATED_SUCCESS"],
      ["success", "LCOD_LBL_MAINTENANCE_HISTORY_UPDATED_SUCCESS"],
    ]);
  });
});
