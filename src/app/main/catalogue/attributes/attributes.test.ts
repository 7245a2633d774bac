/*
 * Drives the attribute list and its side editor through harnesses against a sandbox back end. The
 * first test adds an attribute and finds it again by search; the second leaves the page while a
 * change is still on its way and expects the list to show it on return.
 */
import { TestBed } from "@angular/core/testing";
import { Router } from "@angular/router";

import { ZepAutoCompleteHarness } from "~/components/fields/zep-auto-complete/zep-auto-complete.harness";
import { ZepMultiLangTextHarness } from "~/components/fields/zep-multi-lang-text/zep-multi-lang-text.harness";
import { ZepListPageHarness } from "~/components/frames/zep-list-page/zep-list-page.harness";
import { ZepSideEditorHarness } from "~/components/frames/zep-side-editor/zep-side-editor.harness";
import { Abilities } from "~/models/abilities";
import { openPage } from "~/testing/open-page";
import { TestSandbox } from "~/testing/sandbox";

describe("the attributes", () => {
  const back = new TestSandbox({ vehicles: 2 });

  it("get a new one with its name and its format, which is found in whatever letters", async () => {
    const window = await openPage("/attributes", [Abilities.attributeView, Abilities.attributeAdd]);
    const list = await vi.waitFor(() => window.getHarness(ZepListPageHarness));
    await (await list.getAdd())!.click();
    const editor = await window.getHarness(ZepSideEditorHarness);
    await (await window.getHarness(ZepMultiLangTextHarness)).setValue("tr", "Isıtıcı");
    // Typing only searches. Until an option is picked the format doesn't count as chosen, so the
    // add button stays disabled.
    const format = await window.getHarness(ZepAutoCompleteHarness);
    await format.type("Sayı");
    expect(await editor.isDisabled("LCOD_LBL_ADD")).toBe(true);
    await format.pick("LCOD_LBL_FORMAT_NUMBER");
    await editor.press("LCOD_LBL_ADD");
    // Capitals of a Turkish word: "I" pairs with the dotless "ı", so lower-casing without Turkish
    // rules would give "isitici" and miss "Isıtıcı".
    await list.search("ISITICI");
    expect(await (await list.getTable()).getRows()).toEqual([["Isıtıcı", "LCOD_LBL_FORMAT_NUMBER"]]);
  });

  // Runs twice, with a delayed answer and with one that is also marked as lost.
  it.each([{}, { lost: true }])("show what was still being stored when their page was left: %o", async (answer) => {
    const window = await openPage("/attributes", [Abilities.attributeView, Abilities.attributeEdit]);
    // The list is looked up afresh each time, since leaving the page and returning builds another
    // one.
    const getList = () => vi.waitFor(() => window.getHarness(ZepListPageHarness));
    const getFirst = async () => (await (await (await getList()).getTable()).getRows())[0][0];
    const name = `${await getFirst()} 2`;
    await (await (await (await getList()).getTable()).getActions("LCOD_LBL_ATTRIBUTE_DETAIL"))[0].click();
    const editor = await window.getHarness(ZepSideEditorHarness);
    await vi.waitFor(() => editor.press("LCOD_LBL_EDIT"));
    await (await window.getHarness(ZepMultiLangTextHarness)).setValue("tr", name);
    // The switch has to be set before the form is submitted, or the PATCH would be answered
    // without the delay.
    back.sandbox.switches.next({ path: "Attributes", method: "PATCH", delay: 600, ...answer });
    // Dispatching the event doesn't wait for the request, so the navigation below starts while the
    // change is still being stored.
    document.querySelector("form")!.dispatchEvent(new Event("submit", { cancelable: true }));
    for (const url of ["/home", "/attributes"]) await TestBed.inject(Router).navigateByUrl(url);
    await vi.waitFor(async () => expect(await getFirst()).toBe(name));
  });
});
