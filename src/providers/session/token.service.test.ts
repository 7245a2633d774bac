/*
 * Signs in through getToken and then checks what the session reports and what lies in
 * localStorage. Failures and special replies are queued in the sandbox beforehand, and a queued
 * answer is used up by the request whose path it matches. getToken waits for token, menu and user,
 * then stores them together, but the languages are fetched without being awaited. So a test that
 * looks at the languages, or compares the whole storage before and after, has to await settled
 * first, or a late write would change the result.
 */
import { TestBed } from "@angular/core/testing";
import { addHours, format, formatISO, subHours } from "date-fns";

import { Configure } from "~/models/configure";
import { localKeys } from "~/models/storage-keys";
import { UserService } from "~/providers/entities/user.service";
import { TestSandbox } from "~/testing/sandbox";
import { sign } from "../../../sandbox/token.ts";
import { TokenStorage } from "./token-storage.service";
import { TokenService } from "./token.service";

describe("signing in", () => {
  const back = new TestSandbox();
  // The extra fields are spread last, so they add a status or unit and can also replace the
  // default password.
  const signIn = (email: string, more = {}) =>
    TestBed.inject(TokenService).getToken({ email, password: "sandbox", ...more });
  const session = () => TestBed.inject(TokenStorage);
  const stored = () => JSON.stringify(localStorage);
  /** Languages and brand come in while the sign-in goes on. */
  const settled = () =>
    vi.waitFor(() =>
      expect(Object.keys(localStorage)).toEqual(expect.arrayContaining(["company", "session.languageList"])),
    );

  it("keeps all that a session needs, and never the password", async () => {
    const { access_token } = await signIn("admin@example.com", { status: true });
    expect(Configure.UserToken).toBe(access_token);
    expect(await session().getToken()).toBe(access_token);
    expect(await session().getAbilities()).toContain("41");
    // The reader of the menu takes the entry with Id 17 out of its place and appends it, so it
    // must come last whatever order the rows arrived in.
    expect((await session().getMenuList())?.at(-1)?.Id).toBe(17);
    expect([await session().hasExpired(), await session().hasConsent()]).toEqual([false, true]);
    expect([await session().getRemindmeStatus(), await session().getUserEmail()]).toEqual([true, "admin@example.com"]);
    expect(session().currentUser()).toMatchObject({ SurName: "Yıldırım" });
    await settled();
    expect(await session().getLanguageList()).toHaveLength(3);
    expect(localStorage.getItem(localKeys.company)).toBe("dvn");
    expect(stored()).not.toMatch(/password|"sandbox"/);
  });

  // Signing in without status runs the removing branch of the remember step, so the second sign-in
  // must wipe what the first one stored.
  it("forgets the e-mail unless it is to be remembered", async () => {
    await signIn("admin@example.com", { status: true });
    await signIn("admin@example.com");
    expect([await session().getRemindmeStatus(), await session().getUserEmail()]).toEqual([undefined, undefined]);
  });

  it("keeps a single right as a list, so that no right is found inside another", async () => {
    // One row gives the user a single ability, 141. Kept as plain text, "141" would also answer
    // yes when asked whether it includes "41"; as the list ["141"] it doesn't.
    const held = vi.spyOn(back.table("RoleToAbility", "auth"), "where");
    held.mockReturnValue([{ RoleId: 1, AbilityId: 141 }]);
    await signIn("operator@example.com");
    held.mockRestore();
    expect(await session().getAbilities()).toEqual(["141"]);
  });

  it("sends every character of name and password as typed", async () => {
    // Each of these characters means something in a form body: unencoded, "&" would end the
    // password after "a", "+" would arrive as a space and "%41" as "A". URLSearchParams has to
    // escape them all.
    const password = "a&b=c+d e%41ü";
    const account = back.table("User", "auth").where("UserName", "operator@example.com")[0];
    const asAdmin = { Id: account["Id"] as number, Password: password };
    back.signIn("admin@example.com");
    await TestBed.inject(UserService).changePasswordAsAdmin(asAdmin);
    await signIn("operator@example.com", { password });
    expect(await session().getUserId()).toBe(String(account["Id"]));
  });

  it("leaves the session as it was when the menu can't be read", async () => {
    await signIn("admin@example.com");
    // The first sign-in may still be storing languages; without this wait they could land after
    // the snapshot and look like a change made by the failed sign-in.
    await settled();
    const before = [stored(), Configure.UserToken];
    back.sandbox.switches.next({ path: "/Menus", status: 500 });
    // The menu is read before anything is stored, so its rejection leaves getToken before keep
    // exists.
    await expect(signIn("admin@example.com", { unitId: 40 })).rejects.toMatchObject({ status: 500 });
    expect([stored(), Configure.UserToken].every((text, index) => text === before[index])).toBe(true);
  });

  it("goes on without user and languages, which are read again", async () => {
    back.sandbox.switches.next({ path: "/Users(", status: 500 });
    back.sandbox.switches.next({ path: "/Languages", status: 500 });
    const complaints = vi.spyOn(console, "error").mockImplementation(() => undefined);
    await signIn("admin@example.com");
    // One complaint is for the user, one for the languages. The second comes after signIn has
    // resolved, because the languages aren't awaited, hence the polling.
    await vi.waitFor(() => expect(complaints).toHaveBeenCalledTimes(2));
    expect([await session().hasExpired(), session().currentUser()]).toEqual([false, undefined]);
    await session().complete();
    await settled();
    expect(session().currentUser()).toMatchObject({ SurName: "Yıldırım" });
  });

  it("keeps the session that there was when the storage is full", async () => {
    await signIn("admin@example.com");
    await settled();
    const before = { ...localStorage };
    // Bound before the spy replaces the method, so that the mock can pass other keys on to the
    // real setItem without calling itself.
    const write = localStorage.setItem.bind(localStorage);
    const storage = vi.spyOn(Storage.prototype, "setItem").mockImplementation((name, text) => {
      if (name !== "session.userRole") return write(name, text);
      // The spy goes before the error is thrown: the storage fails once, and putting the old
      // values back can write normally.
      storage.mockRestore();
      throw new DOMException("Full", "QuotaExceededError");
    });
    await expect(signIn("admin@example.com", { unitId: 40 })).rejects.toMatchObject({ name: "QuotaExceededError" });
    expect({ ...localStorage }).toEqual(before);
  });

  // Without consent, keep stores the token but skips storeExpiredIn, and a session with no stored
  // expiry counts as expired.
  it("gives no session before the user has consented", async () => {
    await signIn("new@example.com");
    expect([await session().hasConsent(), await session().hasExpired()]).toEqual([false, true]);
  });

  it("ends by the token's own time, unless this device's clock was beyond it from the start", async () => {
    const answer = (path: string, body: unknown) =>
      back.sandbox.switches.next({ path, status: 200, body: JSON.stringify(body) });
    // The token's own end is already past when it arrives, which on a fresh sign-in points to a
    // wrong device clock; the session then has to run by expires_in, one hour from now.
    answer("/token", { access_token: sign({ kvkkPermissionId: "1" }, -7200), expires_in: 3600 });
    answer("/Menus", { value: [] });
    await signIn("admin@example.com");
    expect(await session().hasExpired()).toBe(false);
    // The same token on a device that has it for three hours, and tells the end in the time of another zone.
    localStorage.setItem("session.startTime", JSON.stringify(formatISO(subHours(new Date(), 3))));
    // Taken alone, this end eight hours ahead would keep the session alive, so the expected expiry
    // must come from the token's own time.
    localStorage.setItem(
      "session.tokenExpiredTime",
      JSON.stringify(format(addHours(new Date(), 8), "yyyy/MM/dd HH:mm:ss")),
    );
    expect([await session().hasExpired(), await session().isOver()]).toEqual([true, true]);
  });

  it("takes no unreadable expiry for one to come, nor anything else for a text or a list", async () => {
    await signIn("admin@example.com");
    // The text "soon" is valid JSON, so parsing succeeds and the getters must check what they got.
    // An invalid date compares as false with any time, so a bare "is it past?" would let the
    // session run on forever.
    for (const key of ["tokenExpiredTime", "userRole"]) localStorage.setItem(`session.${key}`, '"soon"');
    localStorage.setItem("session.currentLanguage", "{}");
    expect([await session().hasExpired(), await session().getAbilities()]).toEqual([true, undefined]);
    expect(await session().getCurrentLanguage()).toBeUndefined();
  });

  it("leaves nothing of the session on the device when it ends", async () => {
    await signIn("admin@example.com", { status: true });
    await settled();
    localStorage.setItem(localKeys.gpsList, "positions");
    await session().cleartokenStorage();
    expect(back.restarts).toEqual(["here"]);
    // Language choices and the company's data outlast the session; the e-mail and its flag stay
    // because status was true. Sorting makes the check independent of the order in which the
    // storage lists its keys.
    expect(Object.keys(localStorage).toSorted()).toEqual([
      "company",
      "companyThemeInfo",
      "session.currentLanguage",
      "session.defaultLanguage",
      "session.end",
      "session.languageList",
      "session.remindMe",
      "session.userEmail",
    ]);
  });
});
