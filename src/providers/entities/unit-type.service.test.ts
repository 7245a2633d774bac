/*
 * Tests unit types and the requests that move a product between units of one type. The request
 * tests take their product and units from the sandbox's own tables, send a request through the
 * service, and read the product's place again to see whether it has moved. Whether the type asks
 * for approval decides if the move happens at once or only after an answer.
 */
import { TestBed } from "@angular/core/testing";

import { QueryBuilder } from "~/models/query/query-builder";
import { TestSandbox } from "~/testing/sandbox";
import { ChangeStatus, UnitChangeRequestService } from "./unit-change-request.service";
import { UnitTypeService } from "./unit-type.service";

describe("UnitTypeService and UnitChangeRequestService", () => {
  const back = new TestSandbox();
  const query = () => new QueryBuilder().setSelect("*");
  const types = () => TestBed.inject(UnitTypeService).setQueryBuilder(query().setExpand("UnitTypeTranslation"));
  const requests = () => TestBed.inject(UnitChangeRequestService).setQueryBuilder(query());
  const named = (Value: string) => [{ LanguageCode: "tr", Value }];

  it("creates a type and changes it with its names", async () => {
    const added = await types().addUnitType({ MapView: true, UnitTypeTranslation: named("O'Neil IŞIK") });
    // The search gives links, with the type's id beside the type itself. Lower case must match the
    // name despite the apostrophe and the capital I.
    expect(await types().search("o'neil ışık")).toMatchObject([{ UnitTypeId: added.Id, UnitType: { MapView: true } }]);
    const changes = { ...added, MapView: false, UnitTypeTranslation: named("Depo") };
    await types().updateUnitType(changes, added.Id);
    const all = await types().getUnitTypes(query().setExpand("UnitTypeTranslation"));
    // Expects the type just added to be the last of the list.
    expect(all.dataList.at(-1)).toMatchObject({ MapView: false, UnitTypeTranslation: named("Depo") });
    expect(back.notices).toEqual([
      ["success", "LCOD_LBL_UNIT_TYPE_ADD_SUCCESS"],
      ["success", "LCOD_LBL_UNIT_TYPE_UPDATE_SUCCESS"],
    ]);
  });

  it("finds the types of a unit", async () => {
    const names = (found: { UnitTypeTranslation?: { Value: string }[] }[]) =>
      found.map(({ UnitTypeTranslation }) => UnitTypeTranslation?.[0].Value);
    expect(names(await types().getUnitTypesByUnit(16))).toEqual(["Şube", "Yetkili Servis"]);
    // Unit 16 has two types, and the text narrows them to one; SERVİS has to match "Servis"
    // whatever the case.
    expect(names(await types().autoSearch("SERVİS", 16))).toEqual(["Yetkili Servis"]);
  });

  describe("a request to move a product", () => {
    /** A product's place under a type that asks for approval, or under one that doesn't. */
    const move = (RequestAdminApproval: boolean) => {
      const approving = back.table("UnitType").where("RequestAdminApproval", RequestAdminApproval);
      const places = back.table("ProductToUnitToUnitType").all();
      // Takes the first placement whose type has the wanted approval setting. The sandbox's data
      // must hold one, or the destructuring below throws.
      const place = places.find((row) => approving.some((type) => type["Id"] === row["UnitTypeId"]))!;
      const { ProductId, UnitTypeId, UnitId: OldUnitId } = place as Record<string, number>;
      const units = back.table("UnitToUnitType").where("UnitTypeId", UnitTypeId);
      // The target must carry the same type and differ from the present unit. Were there no second
      // unit, NewUnitId would be undefined in spite of the `!`.
      const NewUnitId = units.map(({ UnitId }) => UnitId as number).find((unit) => unit !== OldUnitId)!;
      // Reads the table at each call, so a test can look before and after an answer.
      const unit = () =>
        back
          .table("ProductToUnitToUnitType")
          .where(["ProductId", "UnitTypeId"], [ProductId, UnitTypeId])
          .map(({ UnitId }) => UnitId);
      const request = { ProductId, UnitTypeId, OldUnitId, NewUnitId, RequestAdminApproval, ChangeReason: "x" };
      return { request, unit };
    };

    it("is carried out at once where nobody must approve it", async () => {
      const { request, unit } = move(false);
      await requests().addUnitChangeRequest(request);
      expect(unit()).toEqual([request.NewUnitId]);
      // The service picks this text because the stored request came back as "Approved".
      expect(back.notices).toEqual([["success", "LCOD_LBL_UNIT_CHANGE_SUCCESSFULLY"]]);
    });

    it("waits for an answer elsewhere", async () => {
      const { request, unit } = move(true);
      const { Id } = await requests().addUnitChangeRequest(request);
      // The request is stored, but the product stays where it was until the answer.
      expect(unit()).toEqual([request.OldUnitId]);
      const waiting = await requests().getUnitChangeRequestForAdmin();
      const asked = waiting.dataList.find((row) => row.Id === Id)!;
      // The answer is the listed row with its status replaced: the number 2 is sent, and the reply
      // carries the name "Approved".
      const answer = { ...asked, ChangeStatus: ChangeStatus.Approved, AdminChangeResult: "OK" };
      expect(await requests().updateUnitChangeRequest(answer)).toMatchObject({ Id, ChangeStatus: "Approved" });
      expect(unit()).toEqual([request.NewUnitId]);
      expect(back.notices).toEqual([
        ["success", "LCOD_LBL_UNIT_CHANGE_REQUEST_ADDED"],
        ["success", "LCOD_LBL_UNIT_CHANGE_REQUEST_UPDATED"],
      ]);
    });

    it("says in plain words that it failed", async () => {
      // A product alone does not make a request: the back end refuses it with 400, and the promise
      // rejects besides raising the notice.
      await expect(requests().addUnitChangeRequest({ ProductId: 1 })).rejects.toMatchObject({ status: 400 });
      const answer = { Id: 99999, ChangeStatus: ChangeStatus.Denied };
      await expect(requests().updateUnitChangeRequest(answer)).rejects.toMatchObject({ status: 404 });
      // Both outcomes are marked plain, and the notices show the bare text without body or status
      // in front.
      expect(back.notices).toEqual([
        ["error", "LCOD_LBL_UNIT_CHANGE_REQUEST_ADD_FAILED"],
        ["error", "LCOD_LBL_UNIT_CHANGE_REQUEST_UPDATE_FAILED"],
      ]);
    });
  });
});
