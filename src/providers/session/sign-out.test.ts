/*
 * Checks when a refusal from the back end ends the session, and what that leaves behind. Most
 * tests queue refusals in the sandbox, send requests through the ordinary services and look at the
 * recorded restarts, the stored token or the notice in `sessionStorage`. Only the last one asks
 * `SignOut` itself. The sign-out may still be running when a request has been rejected, hence the
 * waiting.
 */
import { TestBed } from "@angular/core/testing";

import { QueryBuilder } from "~/models/query/query-builder";
import { Configure } from "~/models/configure";
import { tabKeys } from "~/models/storage-keys";
import { UserActionService } from "~/providers/entities/user-action.service";
import { setFirebaseCloudUserKey } from "~/providers/platform/push-key";
import { AddressClient } from "~/providers/rest/address-client";
import { SystemService } from "~/providers/rest/system.service";
import { TestSandbox } from "~/testing/sandbox";
import { OpenForms } from "./open-forms";
import { SignOut } from "./sign-out";

describe("SignOut", () => {
  const back = new TestSandbox();
  const read = () => TestBed.inject(SystemService).get("Products?$top=1");

  beforeEach(() => {
    // `refused` ignores a token that differs from the stored one. The store parses JSON, so the
    // token needs its quotes to be read at all.
    localStorage.setItem("session.token", JSON.stringify(Configure.UserToken));
    setFirebaseCloudUserKey("");
  });

  it("happens once when the account has changed, however many replies say so, and leaves one notice", async () => {
    back.sandbox.switches.next({ status: 418, times: 10 });
    const replies = await Promise.allSettled(Array.from({ length: 10 }, read));
    expect(replies.map((reply) => (reply as PromiseRejectedResult).reason as unknown)).toEqual(
      Array(10).fill(expect.objectContaining({ status: 418 })),
    );
    // `#end` sets its flag before its first `await`, so the other nine refusals find it set or the
    // token gone. The restart comes last, after the notice is kept and the token removed, so both
    // can be checked right after this wait.
    await vi.waitFor(() => expect(back.restarts).toEqual(["here"]));
    expect(localStorage.getItem("session.token")).toBeNull();
    expect(sessionStorage.getItem(tabKeys.notice)).toBe("LCOD_LBL_USER_INFORMATION_CHANGED");
  });

  it("says nothing when the record of a visit was refused", async () => {
    back.sandbox.switches.next({ status: 418 });
    const actions = TestBed.inject(UserActionService).setQueryBuilder(new QueryBuilder());
    await expect(actions.addUserAction({ Url: "/maps" })).rejects.toMatchObject({ status: 418 });
    await vi.waitFor(() => expect(back.restarts).toEqual(["here"]));
    expect(sessionStorage.getItem(tabKeys.notice)).toBeNull();
  });

  it("isn't for the address service to decide, nor for other failures", async () => {
    back.sandbox.switches.next({ path: "/address", status: 418 });
    await expect(TestBed.inject(AddressClient).get("&lat=1&lon=2")).rejects.toMatchObject({ status: 418 });
    // A 401 ends the session only when `isOver` is true as well.
    back.sandbox.switches.next({ status: 401 });
    await expect(read()).rejects.toMatchObject({ status: 401 });
    // Plays a newer sign-in in another window: the refused token is no longer the stored one, so
    // even a 418 must leave that session alone.
    localStorage.setItem("session.token", '"another"');
    back.sandbox.switches.next({ status: 418 });
    await expect(read()).rejects.toMatchObject({ status: 418 });
    expect([back.restarts, localStorage.getItem("session.token")]).toEqual([[], '"another"']);
  });

  // With an edited form `keep` returns true: the token is forgotten, but the page stays, asks for
  // a sign-in and keeps no notice.
  it.each([
    { isEdited: false, restarts: ["here"], notice: "sessionExpired" },
    { isEdited: true, restarts: [], notice: null },
  ])("follows a refusal after the expiry, but for a form that is edited: $isEdited", async (expected) => {
    const forms = TestBed.inject(OpenForms);
    TestBed.runInInjectionContext(() => forms.add(() => expected.isEdited));
    localStorage.setItem("session.tokenExpiredTime", '"2026/01/01 00:00:00"');
    back.sandbox.switches.next({ status: 401, times: 2 });
    await Promise.allSettled([read(), read()]);
    await vi.waitFor(() => expect(localStorage.getItem("session.token")).toBeNull());
    await vi.waitFor(() => expect([back.restarts, forms.isAsking()]).toEqual([expected.restarts, expected.isEdited]));
    expect(sessionStorage.getItem(tabKeys.notice)).toBe(expected.notice);
  });

  it("has the back end forget the push key first, but doesn't wait for ever", async () => {
    setFirebaseCloudUserKey("key");
    back.sandbox.switches.next({ path: "/Notification/DeleteFirebaseKey", never: true });
    // The timers must be faked before `logOut`, which starts its limit of 3000 ms right away. The
    // removal of the key never answers, so at 2900 ms the sign-out still waits; by 3100 ms the
    // limit has won the race and the restart follows.
    vi.useFakeTimers({ toFake: ["setTimeout"] });
    TestBed.inject(SignOut).logOut();
    await vi.advanceTimersByTimeAsync(2900);
    expect(back.restarts).toEqual([]);
    await vi.advanceTimersByTimeAsync(200);
    expect(back.restarts).toEqual(["/login"]);
    vi.useRealTimers();
  });
});
