/*
 * Runs UserService against the sandbox's back ends. A user is an account and a person under one
 * id, so the first tests stop the second write and check which account a later create may take up
 * and which it must leave alone. The others cover roles, the profile, the notices of single writes
 * and the push key of the device.
 */
import { TestBed } from "@angular/core/testing";

import type { Draft } from "~/models/draft";
import { QueryBuilder } from "~/models/query/query-builder";
import type { User } from "~/models/system/records";
import { setFirebaseCloudUserKey } from "~/providers/platform/push-key";
import { TestSandbox } from "~/testing/sandbox";
import type { Row } from "../../../sandbox/store.ts";
import { UserService } from "./user.service";

describe("UserService", () => {
  const back = new TestSandbox();
  const users = () =>
    TestBed.inject(UserService).setQueryBuilder(new QueryBuilder().setSelect("*").setExpand("UnitToUser"));
  // Looks into the authorisation table itself, past the service, so that a doubled account would
  // show.
  const accounts = (name: string) => back.table("User", "auth").where("UserName", name);
  // Gives a new object each time. A test that keeps one draft keeps the id of a failed try with
  // it; one that calls this twice has lost that id.
  const person = (Email: string): Draft<User> => ({
    Name: "Elif",
    SurName: "Işık",
    Email,
    LanguageCode: "tr",
    StatusId: 1,
    UnitToUser: [{ UnitId: 2 }],
  });

  it("creates and changes a user on both back ends under one id", async () => {
    const added = await users().addUser(person("elif@example.com"));
    expect(added).toMatchObject({ Id: accounts("elif@example.com")[0]["Id"], UnitToUser: [{ UnitId: 2 }] });

    const units = [{ UnitId: 3 }];
    // The new address has to reach the account as well, where it is the UserName.
    const changed = await users().updateUser({ ...added, Email: "isik@example.com", UnitToUser: units }, added.Id);
    expect(changed).toMatchObject({ Email: "isik@example.com", UnitToUser: units });
    expect(accounts("isik@example.com")).toHaveLength(1);
    expect((await users().getUserUnits(added.Id)).map(({ Unit }) => Unit?.Id)).toEqual([3]);
    expect(back.notices.map(([kind]) => kind)).toEqual(["success", "success"]);
  });

  it("takes up a create again where the second back end stopped it", async () => {
    const draft = person("again@example.com");
    back.sandbox.switches.next({ method: "POST", path: "system-api/api/Users", status: 503, body: "Busy" });
    await expect(users().addUser(draft)).rejects.toMatchObject({ status: 503 });
    expect(back.notices).toEqual([["error", "[Busy-503] LCOD_LBL_ERROR_ADDING_USER"]]);

    // The same draft again, so the create goes on with the account that is already there instead
    // of adding another.
    const added = await users().addUser(draft);
    expect(accounts("again@example.com").map(({ Id }) => Id)).toEqual([added.Id]);
  });

  it("completes what a create has left behind that nobody remembers", async () => {
    const address = "left@example.com";
    back.sandbox.switches.next({ method: "POST", path: "system-api/api/Users", status: 503 });
    await expect(users().addUser(person(address))).rejects.toMatchObject({ status: 503 });
    // A new draft without an id: the account can only be found by its address. It was stored with
    // unit 2 and must end with unit 3 alone.
    const added = await users().addUser({ ...person(address), UnitToUser: [{ UnitId: 3 }] });
    expect(accounts(address).map(({ Id }) => Id)).toEqual([added.Id]);
    expect(back.table("UserToUnit", "auth").where("UserId", added.Id)).toMatchObject([{ UnitId: 3 }]);
  });

  // Each case makes the account unfit to be taken up, though its address matches: a person has its
  // id, whether visible or not, it holds a role, or it belongs to company 31 instead of 29.
  it.each([
    ["has a person", (account: Row) => back.table("User").insert({ Id: account["Id"], $company: 29 })],
    [
      "has a person whom the user can't see",
      (account: Row) => back.table("User").insert({ Id: account["Id"], $company: 31 }),
    ],
    ["holds a role", ({ Id }: Row) => back.table("UserToRole", "auth").insert({ UserId: Id, RoleId: 1 })],
    ["is another company's", (account: Row) => back.table("User", "auth").update(account, { $company: 31 })],
  ])("leaves an account alone that %s", async (what, occupy) => {
    const address = `${what.length}@example.com`;
    const account = back.table("User", "auth").insert({ Id: 0, UserName: address, StatusId: 1, $company: 29 });
    occupy(account);
    // A copy, because account is the object that the table handed out, and comparing it with
    // itself would prove nothing.
    const before = { ...account };
    await expect(users().addUser(person(address))).rejects.toMatchObject({ status: 400 });
    expect(account).toEqual(before);
    // The refused create must not have given the account any units either.
    expect(back.table("UserToUnit", "auth").where("UserId", account["Id"])).toEqual([]);
  });

  it("grants roles in a unit and takes them away", async () => {
    const { Id } = await users().addUser(person("roles@example.com"));
    // Asks the back end anew each time, so it shows what is stored after each write.
    const held = async () => (await users().getUserRoles(Id, new QueryBuilder())).dataList.map((row) => row.RoleId);
    await users().addUserRoles([1, 2], Id, 2);
    expect(await held()).toEqual([1, 2]);
    await users().removeUserRole(1, Id, 2);
    expect(await held()).toEqual([2]);
  });

  it("reads the signed-in user, with language, profile and units", async () => {
    expect(await users().getUser(1)).toMatchObject({ Company: { LanguageCode: "tr" } });
    // The two halves come from different back ends, and the same address in both shows that they
    // belong to one user.
    const { authData, systemData } = await users().getUserProfile(1);
    expect([authData.UserName, systemData.Email]).toEqual(["admin@example.com", "admin@example.com"]);
    const { Name, SurName } = systemData;
    // The surname comes first here, as the order of the words must not matter.
    expect((await users().autoSearch(`${SurName} ${Name}`)).map(({ Id }) => Id)).toEqual([1]);
  });

  // Each write has to leave exactly one notice, that of its success.
  it.each<[string, (service: UserService) => Promise<unknown>, string]>([
    ["language", (service) => service.updateLanguage(1, "en"), "LCOD_LBL_LANGUAGE_UPDATE_SUCCESS"],
    [
      "own password",
      (service) => service.changePassword({ Id: 1, Password: "a1" }),
      "LCOD_LBL_PASSWORD_UPDATE_SUCCESS",
    ],
    [
      "other's password",
      (service) => service.changePasswordAsAdmin({ Id: 2, Password: "a2" }),
      "LCOD_LBL_PASSWORD_UPDATE_SUCCESS",
    ],
    [
      "message",
      (service) => service.sendContactMail({ Title: "a", Body: "b", EMail: "c@example.com" }),
      "LCOD_LBL_MAIL_SENT",
    ],
  ])("tells that the %s arrived", async (_name, write, notice) => {
    vi.spyOn(console, "log").mockReturnValue(); // The sandbox prints the mail.
    await write(users());
    expect(back.notices).toEqual([["success", notice]]);
  });

  it("registers the push key that the device has a little later, and forgets it again", async () => {
    const stored = () => accounts("admin@example.com")[0]["$pushKey"];
    // The RxJS timer runs on setInterval, so faking that alone lets the five seconds pass at once,
    // while the requests keep their real timers.
    vi.useFakeTimers({ toFake: ["setInterval"] });
    users().addAndUpdateUserDevice();
    // Set after the call but before the timer fires, so the test passes only if the service reads
    // the key at the later moment.
    setFirebaseCloudUserKey("key-1");
    vi.advanceTimersByTime(5000);
    vi.useRealTimers();
    // The service returns nothing to wait for, so the test polls until the key has arrived.
    await vi.waitFor(() => expect(stored()).toBe("key-1"));

    await expect(users().deleteFirebaseKey()).resolves.toBe(true);
    expect(stored()).toBeNull();
  });
});
