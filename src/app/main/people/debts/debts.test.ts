/*
 * Drives the pages for assignments through their harnesses against a sandbox back end. Each test
 * opens a page with the abilities it needs, acts as a user would, and compares the outcome with
 * the sandbox's tables. What is expected is worked out from those tables where it depends on the
 * data or on today's date. Records are changed directly in the store where a test needs a special
 * case, and before the page opens if the page has to show it.
 */
import type { HarnessLoader } from "@angular/cdk/testing";
import { TestBed } from "@angular/core/testing";
import { MatButtonHarness } from "@angular/material/button/testing";
import { MatDialogHarness } from "@angular/material/dialog/testing";
import { Router } from "@angular/router";
import { addDays } from "date-fns";

import { ZepAutoCompleteHarness } from "~/components/fields/zep-auto-complete/zep-auto-complete.harness";
import { dateText } from "~/components/fields/zep-date-field/date-text";
import { ZepChoiceFieldHarness } from "~/components/fields/zep-choice-field/zep-choice-field.harness";
import { ZepDateFieldHarness } from "~/components/fields/zep-date-field/zep-date-field.harness";
import { ZepLongTextHarness } from "~/components/fields/zep-long-text/zep-long-text.harness";
import { ZepProductAutoCompleteHarness } from "~/components/fields/zep-product-auto-complete/zep-product-auto-complete.harness";
import { ZepDetailPageHarness } from "~/components/frames/zep-detail-page/zep-detail-page.harness";
import { ZepListPageHarness } from "~/components/frames/zep-list-page/zep-list-page.harness";
import { Abilities } from "~/models/abilities";
import { finder } from "~/testing/finder";
import { openPage } from "~/testing/open-page";
import { buttons as buttonsOf } from "~/testing/press";
import { TestSandbox } from "~/testing/sandbox";
import type { Row } from "../../../../../sandbox/store.ts";

const { debtView, debtAdd, debtEdit } = Abilities;

describe("assignments", () => {
  const back = new TestSandbox();
  let window: HarnessLoader;
  // Takes a function, because window gets its value inside each test, after this line has run.
  const find = finder(() => window);
  const date = (label: string) => window.getHarness(ZepDateFieldHarness.with({ label }));
  // Counts from today, so -1 is yesterday and 1 tomorrow, whenever the tests run.
  const day = (days: number) => dateText(addDays(new Date(), days), true);

  it("tell which are late or still to begin, and end only those that run", async () => {
    window = await openPage("/debts", [debtView, debtEdit]);
    const list = await find(ZepListPageHarness);
    // The rows come after the page has opened, so it asks again until a full page of 25 is there.
    const rows = await vi.waitFor(async () => {
      const found = await (await list.getTable()).getRows();
      expect(found).toHaveLength(25);
      return found;
    });
    // Mirrors the order of the list, "Id desc", and its first page: the sandbox's last 25 records,
    // the last one first.
    const newest = back.own("Debt").toReversed().slice(0, 25);
    const now = new Date().toISOString();
    const isOpen = (debt: Row) => debt["DebtStatusId"] === 1;
    // Counts open assignments alone, so that one that has ended can't be taken for a late or a
    // waiting one.
    const count = (test: (debt: Row) => boolean) => newest.filter((debt) => isOpen(debt) && test(debt)).length;
    // Times in ISO form and UTC sort as text in the order of time, so comparing strings is enough.
    expect(rows.filter((row) => row.includes("LCOD_LBL_WAITING"))).toHaveLength(
      count(({ StartDate }) => String(StartDate) > now),
    );
    // An open assignment without an end is expected to be marked as late, too.
    expect(document.querySelectorAll("tr.alarming")).toHaveLength(
      count(({ EndDate }) => !EndDate || String(EndDate) < now),
    );
    // Looked up anew at each call, since the rows are replaced after one has ended.
    const buttons = async () => (await list.getTable()).getActions("LCOD_LBL_END_DEBT");
    const running = (await buttons()).length;
    expect(running).toBe(count(() => true));
    await (await buttons())[0].click();
    const question = await find(MatDialogHarness);
    // The first button belongs to the first open assignment, as both follow the same order. The
    // question has to name its product.
    const first = newest.find(isOpen)!;
    expect(await question.getText()).toContain(back.table("Product").find(first["ProductId"])!["Name"]);
    // Slows the reload of the list, so that the old rows stay long enough to look at their
    // buttons.
    back.sandbox.switches.next({ path: "/Debts?", delay: 300 });
    await (await question.getHarness(MatButtonHarness.with({ text: "LCOD_LBL_OK" }))).click();
    // What has ended can't be ended again before that shows.
    await vi.waitFor(() => expect(back.notices).toHaveLength(1));
    const seen: unknown[] = [];
    // Each failed try is also a look: while the old number of buttons is there, the state of the
    // first one is noted. The loop ends when one button fewer is shown.
    await vi.waitFor(() => {
      const shown = buttonsOf("LCOD_LBL_END_DEBT");
      if (shown.length === running) seen.push(shown[0].ariaDisabled);
      expect(shown).toHaveLength(running - 1);
    });
    // Demands two things at once: the button was disabled at each look, and there was at least one
    // look, as an empty set would fail.
    expect(new Set(seen)).toEqual(new Set(["true"]));
  });

  it("are found by the state that they show", async () => {
    window = await openPage("/debts", [debtView]);
    const list = await find(ZepListPageHarness);
    const state = await window.getHarness(ZepChoiceFieldHarness.with({ label: "LCOD_LBL_DEBT_STATUS" }));
    // Goes through all four states on the same page, so each filter also has to replace the one
    // before.
    for (const text of ["LCOD_LBL_BELATED", "LCOD_LBL_CONTINUES", "LCOD_LBL_WAITING", "LCOD_LBL_FINISHED"]) {
      await state.choose(text);
      await list.applyFilter();
      // Column 3 is the state, counted from 0. Comparing sets asks for at least one row and for no
      // row in another state.
      await vi.waitFor(async () =>
        expect(new Set(await (await list.getTable()).getColumn(3))).toEqual(new Set([text])),
      );
    }
  });

  it("give nobody what somebody else has, and keep the entries", async () => {
    // Prefers an open assignment without an end, and settles for any open one if there is none.
    const taken = back.own("Debt").find((debt) => debt["DebtStatusId"] === 1 && !debt["EndDate"]) ?? back.own("Debt").find((debt) => debt["DebtStatusId"] === 1)!; // prettier-ignore
    const product = String(back.table("Product").find(taken["ProductId"])!["Name"]);
    window = await openPage("/debts/new", [debtView, debtAdd]);
    const page = await find(ZepDetailPageHarness);
    const operator = await window.getHarness(ZepAutoCompleteHarness.with({ label: "LCOD_LBL_USER_OPERATOR_NAME" }));
    const machine = await window.getHarness(ZepProductAutoCompleteHarness);
    await operator.pick(/Şahingöz/, "Şahingöz");
    await machine.pick(new RegExp(product), product);
    // An operator and a product aren't enough to add an assignment.
    expect(await page.isDisabled("LCOD_LBL_ADD")).toBe(true);
    await (await date("LCOD_LBL_DEBT_START_DATE")).setValue(day(-1));
    await (await date("LCOD_LBL_DEBT_END_DATE")).setValue(day(1));
    await page.press("LCOD_LBL_ADD");
    // The period from yesterday to tomorrow meets the one that exists. Besides the refusal, the
    // product must still be in its field.
    expect([back.notices, await machine.getValue()]).toEqual([[["error", "LCOD_LBL_DEBT_CONFLICT_WARNING"]], product]);
    await (await date("LCOD_LBL_DEBT_START_DATE")).setValue(day(900));
    await (await date("LCOD_LBL_DEBT_END_DATE")).setValue(day(901));
    // Without an end, the other assignment would collide with any later period. Ending it in 5
    // days leaves days 900 to 901 free, and the same form can be sent again.
    if (!taken["EndDate"]) back.table("Debt").update(taken, { EndDate: addDays(new Date(), 5).toISOString() });
    await page.press("LCOD_LBL_ADD");
    // The page moves on to the record just added, which is the last one in the store.
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe(`/debts/${String(back.own("Debt").at(-1)!["Id"])}`));
  });

  it("keep the dates that nobody has touched to the second", async () => {
    const [debt] = back.own("Debt").filter(({ DebtStatusId }) => DebtStatusId === 2);
    // The 34 seconds are the point: they would be lost if the start were rebuilt from a text
    // without seconds.
    back.table("Debt").update(debt, { StartDate: "2026-01-05T07:12:34Z" });
    window = await openPage(`/debts/${String(debt["Id"])}`, [debtView, debtEdit]);
    const page = await find(ZepDetailPageHarness);
    await page.press("LCOD_LBL_EDIT");
    await (await date("LCOD_LBL_DEBT_END_DATE")).setValue(day(2));
    await page.press("LCOD_LBL_SAVE");
    // Compares the exact string, so the start sent as a Date, with ".000Z" at its end, would fail
    // here.
    expect(back.table("Debt").find(debt["Id"])).toMatchObject({ StartDate: "2026-01-05T07:12:34Z", DebtStatusId: 2 });
  });

  it("can be changed when they were given back before they began", async () => {
    const [debt] = back.own("Debt").filter(({ DebtStatusId }) => DebtStatusId === 2);
    // The end lies about 15 hours before the start. Changing the description alone must be allowed
    // all the same, and must leave both dates as they are.
    const dates = { StartDate: "2026-01-05T07:12:34Z", EndDate: "2026-01-04T16:00:00Z" };
    back.table("Debt").update(debt, dates);
    window = await openPage(`/debts/${String(debt["Id"])}`, [debtView, debtEdit]);
    const page = await find(ZepDetailPageHarness);
    await page.press("LCOD_LBL_EDIT");
    await (await window.getHarness(ZepLongTextHarness)).setValue("Not needed");
    await page.press("LCOD_LBL_SAVE");
    expect(back.table("Debt").find(debt["Id"])).toMatchObject({ ...dates, Description: "Not needed" });
  });
});
