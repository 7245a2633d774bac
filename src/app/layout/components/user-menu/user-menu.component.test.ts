/*
 * Signs in against a sandbox back end and works the user menu through Material's harnesses:
 * changing the unit, changing the language, and refusing either while a form has unsaved input.
 * Each test prepares its data first, then calls `show`, which signs in and opens a page made of
 * the menu itself. Outcomes are read from what the sandbox recorded as restarts and notices, and
 * from the stored session. Those come after the click has returned, hence the polling.
 */
import type { HarnessLoader } from "@angular/cdk/testing";
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { TestBed } from "@angular/core/testing";
import { MatButtonHarness } from "@angular/material/button/testing";
import { MatDialogHarness } from "@angular/material/dialog/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";
import { MatInputHarness } from "@angular/material/input/testing";
import { MatMenuHarness } from "@angular/material/menu/testing";
import { provideRouter } from "@angular/router";
import { RouterTestingHarness } from "@angular/router/testing";

import { QuestionHarness } from "~/components/notices/questions/question.harness";
import { Configure } from "~/models/configure";
import { tabKeys } from "~/models/storage-keys";
import { TokenStorage } from "~/providers/session/token-storage.service";
import { TokenService } from "~/providers/session/token.service";
import { OpenForms } from "~/providers/session/open-forms";
import { TestSandbox } from "~/testing/sandbox";
import { UserMenuComponent } from "./user-menu.component";

describe("UserMenuComponent", () => {
  const back = new TestSandbox();
  // Looked up at each call, because `TestBed` has a new injector for every test.
  const session = () => TestBed.inject(TokenStorage);
  let loader: HarnessLoader;
  let menu: MatMenuHarness;

  beforeEach(() => {
    TestBed.configureTestingModule({
      imports: [MatIconTestingModule],
      providers: [provideRouter(["products", "products/:id"].map((path) => ({ path, component: UserMenuComponent })))],
    });
  });

  /** Signs the administrator in and shows the menu at an address. */
  async function show(address = "/products"): Promise<void> {
    await TestBed.inject(TokenService).getToken({ email: "admin@example.com", password: "sandbox" });
    // The languages are stored a moment after the sign-in. A menu built before that would have no
    // entry for the language, which the tests click.
    await vi.waitFor(async () => expect(await session().getLanguageList()).toHaveLength(3));
    const { fixture } = await RouterTestingHarness.create(address);
    // Menus and dialogs are drawn in an overlay outside the fixture's element, so the loader has
    // to start at the document's root.
    loader = TestbedHarnessEnvironment.documentRootLoader(fixture);
    menu = await loader.getHarness(MatMenuHarness);
  }

  async function switchUnit(password: string): Promise<void> {
    await menu.clickItem({ text: /CHANGE_UNIT/ }, { text: /Genel Müdürlük/ });
    const dialog = await loader.getHarness(MatDialogHarness);
    await (await dialog.getHarness(MatInputHarness)).setValue(password);
    // The form doesn't wait for the sign-in that this starts, so callers must poll for its
    // outcome.
    await (await dialog.getHarness(MatButtonHarness.with({ text: "LCOD_LBL_OK" }))).click();
  }

  it.each([
    ["a list", "/products", "here"],
    ["a record, which the new unit may not have", "/products/7", "/home"],
  ])("switches the unit and starts anew from %s", async (_what, address, restart) => {
    await show(address);
    await switchUnit("sandbox");
    await vi.waitFor(() => expect(back.restarts).toEqual([restart]));
    expect(await session().getUnitId()).toBe("1");
  });

  it("leaves the session as it is when the switch is refused", async () => {
    await show();
    const before = [await session().getUnitId(), await session().getToken(), Configure.UserToken];
    await switchUnit("wrong");
    // The notice has to come first: that nothing restarted means something only once the sign-in
    // has failed.
    await vi.waitFor(() => expect(back.notices).toEqual([["error", "LCOD_LBL_CHECK_YOUR_INFORMATION"]]));
    expect([await session().getUnitId(), await session().getToken(), Configure.UserToken]).toEqual(before);
    expect(back.restarts).toEqual([]);
  });

  it.each([
    ["", 200, null],
    [", and tells so afterwards when the back end didn't take it", 500, "LCOD_LBL_ERROR_UPDATING_LANGUAGE"],
  ])("starts anew in the chosen language%s", async (_what, status, notice) => {
    await show();
    back.sandbox.switches.next({ path: "/UpdateLanguage", status });
    await menu.clickItem({ text: /Türkçe/ }, { text: /English/ });
    await vi.waitFor(() => expect(back.restarts).toEqual(["here"]));
    // The choice is stored before the back end is told, so it holds even when the answer is 500.
    // Only the kept notice differs between the two cases.
    expect(await session().getCurrentLanguage()).toBe("en");
    expect(sessionStorage.getItem(tabKeys.notice)).toBe(notice);
  });

  it("asks before another language or unit takes away what is typed", async () => {
    await show();
    // Stands for a form with unsaved input, so each attempt to restart has to ask first.
    TestBed.runInInjectionContext(() => TestBed.inject(OpenForms).add(() => true));
    const answer = async (isYes: boolean) => {
      await (await vi.waitFor(() => loader.getHarness(QuestionHarness))).answer(isYes);
      // The closing dialog must be gone before the next step, which could otherwise find the old
      // question again.
      await vi.waitFor(() => expect(document.querySelector("mat-dialog-container")).toBeNull());
    };
    await menu.clickItem({ text: /Türkçe/ }, { text: /English/ });
    await answer(false);
    await menu.clickItem({ text: /CHANGE_UNIT/ }, { text: /Genel Müdürlük/ });
    await answer(false);
    await menu.clickItem({ text: /Türkçe/ }, { text: /English/ });
    await answer(true);
    // The list holds every restart of this test, so a single entry also proves that the two
    // refusals caused none.
    await vi.waitFor(() => expect(back.restarts).toEqual(["here"]));
  });

  it("shows markup in names as text, and which unit is the current one", async () => {
    const markup = "<img src=x>";
    // Both records must change before `show`, as the session and the list of units are read from
    // them afterwards.
    back.table("User").update(back.table("User").find([1])!, { Name: markup });
    back.table("Unit").update(back.table("Unit").find([2])!, { ShortName: markup });
    await show();
    // The unit's name follows the surname without a space because the two stand in separate spans.
    // It also arrives later than the user's name, so the text is polled.
    await vi.waitFor(async () => expect(await menu.getTriggerText()).toContain(`${markup} Yıldırım${markup}`));
    await menu.open();
    const [units] = await menu.getItems({ text: /CHANGE_UNIT/ });
    const submenu = (await units.getSubmenu())!;
    await submenu.open();
    const items = await submenu.getItems();
    const checked = items.map(async (item) => (await item.host()).getAttribute("aria-checked"));
    expect(await Promise.all(checked)).toEqual(["false", "true", "false", "false"]);
    // Had either name been parsed as markup, there would be an image with this source in the
    // document.
    expect(document.querySelector("[src=x]")).toBeNull();
  });
});
