import { TestBed } from "@angular/core/testing";

import { QueryBuilder } from "~/models/query/query-builder";
import { TestSandbox } from "~/testing/sandbox";
import { FaultDefinitionService } from "./fault-definition.service";
import { FaultHistoryService } from "./fault-history.service";
import { FaultListService } from "./fault-list.service";
import { FaultService } from "./fault.service";

describe("Faults", () => {
  const back = new TestSandbox();
  const everything = () => new QueryBuilder().setSelect("*");
  const catalogue = () => TestBed.inject(FaultService).setQueryBuilder(everything().setExpand("FaultTranslation"));

  it("keeps the catalogue with its names", async () => {
    const names = [{ LanguageCode: "tr", Value: "Motor'un ısısı" }];
    const draft = { Id: 77, Spn: 110, Fmi: 99, FaultTranslation: names };
    const added = await catalogue().addFaultDefinition(draft);
    expect(draft).toEqual({ Spn: 110, Fmi: 99, FaultTranslation: names });
    expect(await catalogue().autoSearch("MOTOR'UN IS")).toMatchObject([{ Id: added.Id, FaultTranslation: names }]);

    const renamed = [{ LanguageCode: "tr", Value: "Motor sıcak" }];
    await catalogue().updateFault({ ...added, Fmi: 98, FaultTranslation: renamed }, added.Id);
    expect((await catalogue().getEntity(added.Id)).data).toMatchObject({ Fmi: 98, FaultTranslation: renamed });
    expect(back.notices).toEqual([
      ["success", "LCOD_LBL_FAULT_ADDED_SUCCESS"],
      ["success", "LCOD_LBL_FAULT_UPDATED_SUCCESS"],
    ]);
  });

  it("keeps codes without names", async () => {
    const definitions = TestBed.inject(FaultDefinitionService);
    const { Id } = await definitions.addFaultDefinition({ Id: 77, Spn: 4711, Fmi: 1 }, everything());
    await definitions.updateFaultDefinition({ Fmi: 2 }, Id, everything());
    const stored = [{ Id, Spn: 4711, Fmi: 2 }];
    expect((await definitions.getFaultDefinitionById(Id, everything())).dataList).toMatchObject(stored);
    expect((await definitions.getFaultDefinition(Id, everything())).dataList).toMatchObject(stored);
    const found = definitions.setQueryBuilder(everything().setFilter("Spn eq 4711"));
    expect((await found.getFaultDefinitions()).dataList).toMatchObject(stored);
    expect(back.notices).toEqual([
      ["success", "LCOD_LBL_FAULT_DEFINITION_ADDED_SUCCESSFULLY"],
      ["success", "LCOD_LBL_FAULT_DEFINITION_UPDATED_SUCCESSFULLY"],
    ]);
  });

  it("follows a fault from the list of a product into its history", async () => {
    const newest = everything().setOrder("DeviceDateTime desc").setTop(1).setSkip(0);
    const current = TestBed.inject(FaultListService).setQueryBuilder(
      newest.setFilter("FaultDefinitionId ne null").setExpand("Product, Device"),
    );
    const fault = (await current.fetch()).dataList[0];
    const { ProductId, FaultDefinitionId, Spn, Fmi, FaultStatus } = fault;
    for (const read of [current.getProductFaultLists(ProductId), current.getProductFaultList(ProductId)])
      expect((await read).dataList).toEqual([fault]);

    const history = TestBed.inject(FaultHistoryService).setQueryBuilder(everything().setOrder("DeviceDateTime desc"));
    const [change] = (await history.getFaultHistoryByFaultData(fault)).dataList;
    expect(change).toMatchObject({ ProductId, Spn, Fmi, FaultStatus });
    expect((await history.getFaultHistoryByFault(FaultDefinitionId!, ProductId)).dataList[0]).toEqual(change);
    expect((await history.getEntity(change.Id)).data).toEqual(change);
    expect(await history.getFaultHistoryByDeviceId(fault.DeviceId!)).toContainEqual(change);

    const search = { FaultDefinitionId, ProductId, Spn, Fmi };
    const episodes = await history.getFaultHistoryGroupedByFaultData(search);
    expect(episodes.at(-1)).toMatchObject({ SPN: Spn, FMI: Fmi, FaultStatus });
    const longAgo = { FaultStartTime: "2001-01-01T00:00:00Z", FaultEndTime: "2001-01-02T00:00:00Z" };
    expect(await history.getFaultHistoryGroupedByFaultData({ ...search, ...longAgo })).toEqual([]);
  });
});
