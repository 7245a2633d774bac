/*
 * Checks the operator pages against a sandbox: the assignments beside the list of operators, the
 * edit dialog, and the return of products when somebody becomes passive. Failures are switched on
 * just before the step that should meet them. The tests then look both at the screen and at the
 * stored rows, since a failed step must keep what was typed and store nothing.
 */
import type { HarnessLoader } from "@angular/cdk/testing";
import { MatRadioButtonHarness } from "@angular/material/radio/testing";

import { ZepStatusFieldHarness } from "~/components/fields/zep-status-field/zep-status-field.harness";
import { ZepTextFieldHarness } from "~/components/fields/zep-text-field/zep-text-field.harness";
import { ZepDetailPageHarness } from "~/components/frames/zep-detail-page/zep-detail-page.harness";
import { ZepListPageHarness } from "~/components/frames/zep-list-page/zep-list-page.harness";
import { ZepRecordDialogHarness } from "~/components/frames/zep-record-dialog.harness";
import { ZepSideListHarness } from "~/components/frames/zep-side-list.harness";
import { Abilities } from "~/models/abilities";
import { finder } from "~/testing/finder";
import { openPage } from "~/testing/open-page";
import { press } from "~/testing/press";
import { TestSandbox } from "~/testing/sandbox";
import type { Row } from "../../../../../sandbox/store.ts";

const { userOperatorView, userOperatorAdd, userOperatorEdit, debtAdd, debtEdit } = Abilities;

describe("operators", () => {
  const back = new TestSandbox();
  // The side list shows the last stored operator first, hence the reversed copy.
  const operators = () => back.own("UserOperator").toReversed();
  const nameOf = ({ Name, Surname }: Row) => `${String(Name)} ${String(Surname)}`;
  const debtsOf = (id: unknown) => back.table("Debt").where("UserOperatorId", id as number);
  let window: HarnessLoader;
  // Window is assigned inside the tests, so the finder asks for it at each call.
  const find = finder(() => window);

  it("show what each of them has, and take nothing from one to the next", async () => {
    window = await openPage("/user-operator", [userOperatorView, debtAdd, debtEdit]);
    const [list, side] = [await find(ZepListPageHarness), await find(ZepSideListHarness)];
    const [first, second] = operators();
    const names = async () => (await list.getTable()).getColumn(1);
    // A page holds ten rows: of 14 assignments 10 are shown, of 3 all 3.
    await vi.waitFor(async () => expect(await names()).toHaveLength(Math.min(10, debtsOf(first["Id"]).length)));
    // This search matches nothing. If it were carried over to the next operator, that list would
    // be empty too.
    await list.search("no such product");
    back.sandbox.switches.next({ path: "GetDebtByUserOperatorId", status: 500 });
    await side.choose(nameOf(second));
    await vi.waitFor(async () => expect(await list.getFailure()).not.toBeNull());
    // After the failure the rows of the first operator must be gone, or they would pass for those
    // of the second.
    expect(await names()).toEqual([]);
    await list.retry();
    // The full number shows that the search was dropped as well.
    await vi.waitFor(async () => expect(await names()).toHaveLength(debtsOf(second["Id"]).length));

    // Whoever is passive gets nothing more.
    const add = () => document.querySelector("[aria-label=LCOD_LBL_DEBT_ADD]");
    expect(add()).not.toBeNull();
    // Status 2 is passive, and for such an operator the button for a new assignment disappears.
    const passive = operators().find(({ StatusId }) => StatusId === 2)!;
    await side.choose(nameOf(passive));
    await vi.waitFor(() => expect(add()).toBeNull());
  });

  it("are changed in a dialog that keeps what is typed, and the list begins afresh", async () => {
    window = await openPage("/user-operator", [userOperatorView, userOperatorEdit, userOperatorAdd]);
    const [first, , third] = operators();
    await press(`LCOD_LBL_EDIT: ${nameOf(third)}`);
    const dialog = await find(ZepRecordDialogHarness);
    const name = await window.getHarness(ZepTextFieldHarness.with({ label: "LCOD_LBL_USER_OPERATOR_NAME" }));
    expect(await name.isReadonly()).toBe(true);
    // Tried again until the dialog lets itself be edited.
    await vi.waitFor(() => dialog.edit());
    // It isn't blank, but trimmed it is a single letter, which isn't enough to save.
    await name.setValue(" A ");
    expect(await dialog.isDisabled("LCOD_LBL_SAVE")).toBe(true);
    // Markup in a name has to be stored and shown as plain text.
    await name.setValue("<b>Ali</b>");
    back.sandbox.switches.next({ path: "UserOperators", method: "PATCH", status: 500 });
    await dialog.press("LCOD_LBL_SAVE");
    expect([await name.getValue(), back.table("UserOperator").find(third["Id"])!["Name"]]).toEqual([
      "<b>Ali</b>",
      third["Name"],
    ]);
    // Somebody else was at it, too.
    back.table("UserOperator").update(third, { Surname: "Demir" });
    // Copied after the other person's change and before the save, so that the last check can
    // demand that nothing but the name differs.
    const former = { ...third };
    await dialog.press("LCOD_LBL_SAVE");
    // The third operator was edited, yet the first is chosen afterwards, because the list was read
    // anew.
    await vi.waitFor(async () => expect(await (await find(ZepSideListHarness)).getChosen()).toBe(nameOf(first)));
    expect(back.table("UserOperator").find(third["Id"])).toMatchObject({ ...former, Name: "<b>Ali</b>" });
  });

  it("give back what they still have once they are passive, each product once", async () => {
    // More than two open assignments are needed, so that one can fail while others succeed.
    const busy = operators().find(({ Id }) => debtsOf(Id).filter(({ DebtStatusId }) => DebtStatusId === 1).length > 2)!;
    const id = busy["Id"] as number;
    // A function, because the number of open ones is asked for again after each round.
    const open = () => debtsOf(id).filter(({ DebtStatusId }) => DebtStatusId === 1);
    const finished = debtsOf(id).filter(({ DebtStatusId }) => DebtStatusId === 2);
    // The dates are taken out now, to be compared once the open ones have been ended.
    const ends = finished.map(({ EndDate }) => EndDate);
    const outcomes = () => back.notices.map(([kind]) => kind);
    window = await openPage(`/user-operator/${id}`, [userOperatorView, userOperatorEdit]);
    const page = await find(ZepDetailPageHarness);
    await page.press("LCOD_LBL_EDIT");
    const status = await window.getHarness(ZepStatusFieldHarness);
    // Takes the first choice, confirms it with the first button, and waits until the choices have
    // gone, so that a later look finds none of the old dialog.
    const answer = async () => {
      await (await find(MatRadioButtonHarness)).check();
      document.querySelector<HTMLElement>("mat-dialog-actions button")!.click();
      await vi.waitFor(async () => expect(await window.getAllHarnesses(MatRadioButtonHarness)).toEqual([]));
    };
    // One of the requests fails, so one assignment stays open and the others end.
    back.sandbox.switches.next({ path: "EndDebts", status: 500 });
    await status.toggle();
    await answer();
    await vi.waitFor(() => expect(outcomes()).toEqual(["error"]));
    expect(open()).toHaveLength(1);
    // The one that is left is offered again, and no other.
    await status.toggle();
    // The switch is passive already, so it goes back to active first; this second step to passive
    // is what opens the dialog again.
    await status.toggle();
    await answer();
    await vi.waitFor(() => expect([outcomes(), open().length]).toEqual([["error", "success"], 0]));
    // Those that had been finished before must keep their dates.
    expect(finished.map(({ EndDate }) => EndDate)).toEqual(ends);
    await status.toggle();
    await status.toggle();
    // With nothing left to give back, becoming passive asks no question.
    expect(await window.getAllHarnesses(MatRadioButtonHarness)).toEqual([]);
    await page.press("LCOD_LBL_SAVE");
    // The status reaches the store with the save, not with the switch.
    expect(back.table("UserOperator").find(id)).toMatchObject({ StatusId: 2 });
  });
});
