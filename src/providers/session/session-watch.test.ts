/*
 * Checks what a window does when the stored session changes behind its back. Where a sign-in
 * elsewhere is played, the token service fills both the storage and `Configure`, and the former
 * token is then put back into `Configure`, so that only the storage has moved on. A browser sends
 * no storage event to the window that made the change, so most tests call the handlers of the
 * watch themselves and then look at the recorded restarts.
 */
import { TestBed } from "@angular/core/testing";

import { Configure } from "~/models/configure";
import { TestSandbox } from "~/testing/sandbox";
import { OpenForms } from "./open-forms";
import { SessionWatch } from "./session-watch";
import { TokenStorage } from "./token-storage.service";
import { TokenService } from "./token.service";

/** All windows share a storage, so another one is played by whatever changes it without this one's knowledge. */
describe("SessionWatch", () => {
  const back = new TestSandbox();
  const session = () => TestBed.inject(TokenStorage);
  const signIn = (email: string, unitId?: number) =>
    TestBed.inject(TokenService).getToken({ email, password: "sandbox", unitId });

  /** What this window has done when it hears of it: restarts, and whether it works with the stored session. */
  async function follow() {
    await TestBed.inject(SessionWatch).follow();
    return [back.restarts, Configure.UserToken === (await session().getToken())];
  }

  // The same user and unit pass `isRenewalOf`, so the page goes on with the new token. Unit 40 or
  // another user fails it, and with no form edited the window restarts. Without consent the stored
  // session counts as expired, and `follow` returns before it compares users.
  it.each([
    { what: "the same user again", email: "admin@example.com", expected: [[], true] },
    { what: "the same user in another unit", email: "admin@example.com", unitId: 40, expected: [["here"], false] },
    { what: "another user", email: "operator@example.com", expected: [["here"], false] },
    { what: "a user who has yet to consent", email: "new@example.com", expected: [[], false] },
  ])("follows the sign-in of $what", async ({ email, unitId, expected }) => {
    await signIn("admin@example.com");
    const own = Configure.UserToken;
    vi.spyOn(Date, "now").mockReturnValue(Date.now() + 60_000); // Or the new token would be the same.
    await signIn(email, unitId);
    Configure.setUserToken(own);
    expect(await follow()).toEqual(expected);
  });

  it("leaves what is typed alone when the same user goes to another unit elsewhere, and no other user", async () => {
    await signIn("admin@example.com", 18);
    const own = Configure.UserToken;
    // `#mayDoAsMuch` asks whether every ability held here is stored too, which is true of an empty
    // list, so the abilities must be filled for unit 40 to be turned down.
    Configure.setAbilities((await session().getAbilities())!);
    const forms = TestBed.inject(OpenForms);
    TestBed.runInInjectionContext(() => forms.add(() => true));
    const signInElsewhere = async (email: string, unitId?: number) => {
      await signIn(email, unitId);
      Configure.setUserToken(own);
      return follow();
    };
    expect(await signInElsewhere("admin@example.com")).toEqual([[], false]);
    // Without a session of its own the window needs another one that may do as much.
    forms.keep();
    expect(await signInElsewhere("admin@example.com", 40)).toEqual([[], false]);
    // Now the stored abilities cover those of unit 18, so the window takes the token over. The
    // operator then fails on the user, before abilities matter.
    expect(await signInElsewhere("admin@example.com")).toEqual([[], true]);
    expect(await signInElsewhere("operator@example.com")).toEqual([["here"], false]);
  });

  it.each([
    { end: "signedOut", isEdited: true, restarts: ["/login"] },
    { end: "changed", isEdited: true, restarts: ["here"] },
    { end: "expired", isEdited: false, restarts: ["here"] },
    { end: "expired", isEdited: true, restarts: [] },
  ] as const)("leaves a session that has $end; a form is edited: $isEdited", async ({ end, isEdited, restarts }) => {
    await signIn("admin@example.com");
    TestBed.runInInjectionContext(() => TestBed.inject(OpenForms).add(() => isEdited));
    // `forget` clears the storage but neither restarts nor touches `Configure`, so a restart seen
    // below comes from `follow`. Only the end "expired" lets an edited form hold the page.
    await session().forget(end);
    await follow();
    expect([back.restarts, TestBed.inject(OpenForms).isAsking()]).toEqual([restarts, !restarts.length]);
  });

  it.each([
    [false, ["here"]],
    [true, []],
  ])("speaks the language that was chosen elsewhere, unless a form is edited: %s", async (isEdited, restarts) => {
    await signIn("admin@example.com");
    TestBed.runInInjectionContext(() => TestBed.inject(OpenForms).add(() => isEdited));
    const watch = TestBed.inject(SessionWatch);
    // Nothing has been chosen elsewhere yet: a restart takes a different language, not just a
    // call.
    await watch.followLanguage();
    expect(back.restarts).toEqual([]);
    await session().storeCurrentLanguage("es");
    await watch.followLanguage();
    expect(back.restarts).toEqual(restarts);
  });

  it("shows nothing of an ended session in a page that the browser has kept whole", async () => {
    await signIn("admin@example.com");
    TestBed.inject(SessionWatch).start();
    const show = (persisted: boolean) => window.dispatchEvent(Object.assign(new Event("pageshow"), { persisted }));
    show(true);
    await session().forget("signedOut");
    show(false);
    await back.settled();
    expect(back.restarts).toEqual([]);
    // The token is gone while `Configure` still has it, so the page restarts. It does so in place
    // even after "signedOut", since `#comeBack` doesn't look at how the session ended.
    show(true);
    await vi.waitFor(() => expect(back.restarts).toEqual(["here"]));
  });
});
