/*
 * Exercises the role, ability, menu and user action services against one TestSandbox, which holds
 * the tables behind them and gathers the notices they raise. The tests take a service from
 * TestBed, call it, and compare the reply with rows read or planted in the sandbox. Together they
 * pin down how names are matched under Turkish letter case, what a role update does to rights, and
 * which calls stay silent.
 */
import { TestBed } from "@angular/core/testing";

import { Configure } from "~/models/configure";
import { QueryBuilder } from "~/models/query/query-builder";
import { TestSandbox } from "~/testing/sandbox";
import { AbilityService } from "./ability.service";
import { MenuService } from "./menu.service";
import { RoleService } from "./role.service";
import { UserActionService } from "./user-action.service";

describe("RoleService and the services of rights, menu and activity", () => {
  const back = new TestSandbox();
  // Injects at each call, not while the suite is being declared. The query expands rights and
  // names, so replies can be compared with both.
  const roles = () =>
    TestBed.inject(RoleService).setQueryBuilder(
      new QueryBuilder().setSelect("*").setExpand("RoleToAbility,RoleTranslation"),
    );
  const named = (Value: string) => [{ LanguageCode: "tr", Value }];

  it("creates a role and changes it; one read without its rights keeps them", async () => {
    const rights = [{ AbilityId: 3 }, { AbilityId: 8 }];
    const { Id } = await roles().addRole({
      StatusId: 1,
      RoleToAbility: rights,
      RoleTranslation: named("O'Neil & IŞIK"),
    });
    expect((await roles().search("o'neil & ışık")).map(({ RoleId }) => RoleId)).toEqual([Id]);

    // With no RoleToAbility in the draft, updateRole sends null for the rights, and the reply
    // still holds abilities 3 and 8.
    const { RoleToAbility, ...renamed } = await roles().updateRole({ RoleTranslation: named("Vardiya") }, Id);
    expect(renamed).toMatchObject({ Id, RoleTranslation: named("Vardiya") });
    expect(RoleToAbility).toMatchObject(rights);
    // An empty list is not nullish, so `?? null` passes it on as it is and the role loses its
    // rights. Null keeps them, [] clears them.
    await roles().updateRole({ StatusId: 3, RoleToAbility: [], RoleTranslation: named("Vardiya") }, Id);
    expect((await roles().getEntity(Id)).data).toMatchObject({ StatusId: 3, RoleToAbility: [] });
    expect(back.notices.map(([, text]) => text)).toEqual([
      "LCOD_LBL_ROLE_ADDED_SUCCESS",
      "LCOD_LBL_ROLE_UPDATED_SUCCESS",
      "LCOD_LBL_ROLE_UPDATED_SUCCESS",
    ]);
  });

  it("finds the roles that a unit may grant", async () => {
    const grantable = back.table("UnitToRole", "auth").where("UnitId", 40);
    // sort() without a comparator orders numbers as text, 10 before 9. That does no harm here, as
    // both sides are sorted the same way.
    const ids = grantable.map(({ RoleId }) => RoleId).sort();
    const found = async (search: Promise<{ RoleId: number }[]>) => (await search).map(({ RoleId }) => RoleId).sort();
    expect(await found(roles().getByUnitId("", 40))).toEqual(ids);
    expect(await found(roles().searchForParentUnit("", 40))).toEqual(ids);
    // Without a parent the path carries key=null, and the result equals that of a plain search.
    // The capital İ must fold to i.
    expect(await found(roles().searchForParentUnit("YÖNETİCİSİ"))).toEqual(await found(roles().search("yöneticisi")));
  });

  it("finds rights and menu entries by name", async () => {
    const rights = await TestBed.inject(AbilityService).search("list");
    expect(rights.length).toBeGreaterThan(0);
    expect(rights.length).toBeLessThanOrEqual(10);
    expect(rights[0]).toEqual({ AbilityId: rights[0].Ability.Id, Ability: rights[0].Ability });

    const { db } = back.sandbox;
    const { Id } = db.create("auth", "Menu", { Url: "/depots", MenuTranslation: named("Işık Depoları") });
    db.table("auth", "CompanyToMenu").insert({ CompanyId: 29, MenuId: Id });
    // The array also demands that exactly one entry is found.
    expect(await TestBed.inject(MenuService).autoSearch("depoları")).toMatchObject([{ Id, Url: "/depots" }]);
  });

  it("records what the signed-in user did, and nothing of anybody else", async () => {
    const log = TestBed.inject(UserActionService).setQueryBuilder(new QueryBuilder());
    const count = async () => (await log.fetch()).totalCount;
    const before = await count();
    const action = { Url: "/users?page=2", AttemptStatus: "Success", Roles: "25" };
    expect(await log.addUserAction(action)).toMatchObject({ ...action, UserId: 1 });

    const token = Configure.UserToken;
    Configure.setUserToken("");
    expect(await log.addUserAction(action)).toBeUndefined();
    // Put back before counting, so that both counts are read under the same token.
    Configure.setUserToken(token);
    // Two calls, one new row: the call that resolved to undefined stored nothing.
    expect(await count()).toBe(before + 1);
    expect(back.notices).toEqual([]);
  });
});
