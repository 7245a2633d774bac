/*
 * Runs UnitService against the sandbox, which plays both back ends and keeps their tables. Creates
 * and changes are checked through the returned unit, the rows of the authorisation table and the
 * notices. Where a create has to stop half-way, a switch makes the next matching request fail, and
 * a second addUnit must then finish under the same id. The last tests compare the ids that each
 * search finds with the sandbox's own rows.
 */
import { TestBed } from "@angular/core/testing";

import { QueryBuilder } from "~/models/query/query-builder";
import type { Unit } from "~/models/system/records";
import { TestSandbox } from "~/testing/sandbox";
import { type NewUnit, UnitService } from "./unit.service";

describe("UnitService", () => {
  const back = new TestSandbox();
  const units = () => TestBed.inject(UnitService).setQueryBuilder(new QueryBuilder().setExpand("UnitToUnitType"));
  const places = () => back.table("Unit", "auth").all();
  // Builds a new object on each call, so a draft that addUnit has changed can be compared with an
  // untouched one. The type brings its CompanyId because addUnit takes the company of the account
  // from the first type.
  const depot = (ShortName: string): NewUnit => {
    const [type] = back.table("UnitType").all();
    const UnitType = { Id: type["Id"] as number, CompanyId: type["CompanyId"] as number };
    return {
      ShortName,
      StatusId: 1,
      ParentId: 2,
      UnitToUnitType: [{ UnitTypeId: UnitType.Id, UnitType }],
      UnitToRole: [{ RoleId: 1 }, { RoleId: 2 }],
    };
  };
  const roleIds = async (id: number) => (await units().getRoles(id)).map(({ RoleId }) => RoleId);

  it("creates and changes a unit on both back ends under one id", async () => {
    const draft = depot("O'Neil Deposu");
    const { Id } = await units().addUnit(draft);
    // addUnit writes the new id into the caller's draft, and a later try with that draft depends
    // on it.
    expect(draft).toEqual({ ...depot("O'Neil Deposu"), Id });
    expect(await units().search("o'neil deposu")).toMatchObject([{ UnitId: Id, Unit: { ParentId: 2 } }]);
    expect(await roleIds(Id)).toEqual([1, 2]);

    const changes = { ...depot("Işıklar Deposu"), ParentId: 3 };
    // The third argument alone decides the roles: the changes still list roles 1 and 2, yet only 2
    // is left afterwards.
    const changed = await units().updateUnit(changes, Id, [{ UnitId: Id, RoleId: 2 }]);
    expect(changed).toMatchObject({ Id, ShortName: "Işıklar Deposu", ParentId: 3, UnitToUnitType: [{ UnitId: Id }] });
    expect(places().find((place) => place["Id"] === Id)).toMatchObject({ ParentId: 3 });
    expect(await roleIds(Id)).toEqual([2]);
    expect(back.notices).toEqual([
      ["success", "LCOD_LBL_UNIT_ADDED_SUCCESS"],
      ["success", "LCOD_LBL_UNIT_UPDATE_SUCCESS"],
    ]);
  });

  it("takes up a create again where the second back end stopped it", async () => {
    const draft = depot("Yarım Depo");
    const before = places().length;
    // Stops the system back end only. The authorisation back end has stored its part by then,
    // which is why the draft has an id after the failure.
    back.sandbox.switches.next({ method: "POST", path: "system-api/api/Units", status: 503, body: "Busy" });
    await expect(units().addUnit(draft)).rejects.toMatchObject({ status: 503 });
    expect(back.notices).toEqual([["error", "[Busy-503] LCOD_LBL_ERROR_ADDING_UNIT"]]);

    // The copy takes along the id that the failed try left in the draft. The stored row therefore
    // moves from parent 2 to 3, and the table grows by one row, not two.
    const { Id } = await units().addUnit({ ...draft, ParentId: 3 });
    expect(Id).toBe(draft.Id);
    expect(places()).toHaveLength(before + 1);
    expect(places().at(-1)).toMatchObject({ Id, ParentId: 3 });
    expect(await roleIds(Id)).toEqual([1, 2]);
  });

  it("changes a new unit that the second back end has stored without an answer", async () => {
    const draft = depot("Sessiz Depo");
    back.sandbox.switches.next({ method: "POST", path: "system-api/api/Units", status: 503 });
    await expect(units().addUnit(draft)).rejects.toMatchObject({ status: 503 });
    // Stores the unit by hand, as if the request had arrived and only its answer was lost. The
    // second addUnit must change this row: it gets the new name and the type link that it lacks.
    back.sandbox.db.create("system", "Unit", { Id: draft.Id!, ShortName: "Sessiz Depo", StatusId: 1 });

    // An undefined property would vanish from the JSON body, so the service sends null to clear
    // the parent 2 of the first try.
    const stored = await units().addUnit({ ...draft, ShortName: "Sesli Depo", ParentId: undefined! });
    expect(places().at(-1)).toMatchObject({ Id: draft.Id, ParentId: null });
    expect(stored).toMatchObject({ Id: draft.Id, ShortName: "Sesli Depo", UnitToUnitType: [{ UnitId: draft.Id }] });
  });

  const secondPage = new QueryBuilder().setTop(2).setSkip(2);
  // Takes the type from unit 60, so that unit has to be among the results of getUnitsByUnitType.
  const workshops = () => back.table("UnitToUnitType").where("UnitId", 60)[0]["UnitTypeId"] as number;

  it.each<[string, (service: UnitService) => Promise<Unit[]>, number[]]>([
    ["autoSearch", (service) => service.autoSearch("IĞDIR"), [52]],
    ["autoSearch of a new unit", (service) => service.autoSearch("ığdır", "new"), [52]],
    ["autoSearch without the unit itself", (service) => service.autoSearch("ığdır", 52), []],
    ["getByUser", (service) => service.getByUser("", 1), [1, 2, 18, 40]],
    ["getByUser by name", (service) => service.getByUser("şube", 1), [18]],
    ["getUnitsByQueryBuilder", (service) => service.getUnitsByQueryBuilder(secondPage), [3, 4]],
    ["getUnitsByUnitType", (service) => service.getUnitsByUnitType(workshops()), [16, 60, 61, 62, 63, 64]],
    ["getAllSubUnits", (service) => service.getAllSubUnits(7), [28, 29, 30, 52, 53, 64]],
  ])("%s", async (_name, search, ids) => {
    // Sorted by number, so the order in which the back end answers doesn't matter.
    expect((await search(units())).map(({ Id }) => Id).sort((a, b) => a - b)).toEqual(ids);
  });
});
