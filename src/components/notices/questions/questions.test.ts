/*
 * Drives `Questions` through its real dialogs, which are found from the root of the document and
 * answered by `QuestionHarness`. A question is asked without awaiting it at once, since its
 * promise settles only when the dialog has closed. Each test that opens a dialog therefore also
 * ends it and awaits the answer. The last test opens none and moves a faked clock instead.
 */
import type { HarnessLoader } from "@angular/cdk/testing";
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { Component } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatDialogHarness } from "@angular/material/dialog/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";

import { InformationService } from "~/providers/platform/information.service";
import { Texts } from "~/providers/texts/texts";
import { QuestionHarness } from "./question.harness";
import { Questions } from "./questions";

@Component({ template: "" })
class Page {}

describe("Questions", () => {
  let questions: Questions;
  let loader: HarnessLoader;

  beforeEach(() => {
    TestBed.configureTestingModule({ imports: [MatIconTestingModule] });
    // Only this key gets a text. The expectations below count on a key without one coming back
    // unchanged.
    TestBed.inject(Texts).setTable("tr", { LCOD_LBL_UNDO: "Son işlem geri alınsın mı?" });
    questions = TestBed.inject(Questions);
    loader = TestbedHarnessEnvironment.documentRootLoader(TestBed.createComponent(Page));
  });

  /** The dialogs come with code of their own, which the finder doesn't wait for. */
  const opened = () => vi.waitFor(() => loader.getHarness(QuestionHarness));

  // Functions, as each kind is asked three times and `questions` is only set once `beforeEach` has
  // run, after this object is made.
  const kinds = {
    "a question of the page's own": () => questions.confirm({ message: "LCOD_LBL_UNDO" }),
    "a deletion": () => questions.confirmDelete("EX-04"),
  };
  for (const [kind, ask] of Object.entries(kinds)) {
    it(`Only a yes confirms ${kind}`, async () => {
      const yes = ask();
      await (await opened()).answer(true);
      expect(await yes).toBe(true);

      const no = ask();
      await (await opened()).answer(false);
      expect(await no).toBe(false);

      // The dialog's own harness closes it by Escape, so it ends without a result. `Questions`
      // compares the result with true, which makes that a no.
      const away = ask();
      await opened();
      await (await loader.getHarness(MatDialogHarness)).close();
      expect(await away).toBe(false);
    });
  }

  it("Titles and messages are keys or stand as they are; without a title it is about a deletion", async () => {
    const first = questions.confirm({ title: "", message: "LCOD_LBL_UNDO" });
    const untitled = await opened();
    // The empty title is replaced by the default key because the template uses `||`; with `??` the
    // heading would be blank.
    expect(await untitled.getTexts()).toEqual(["LCOD_LBL_DELETE_CONFIRMATION", "Son işlem geri alınsın mı?"]);
    await untitled.answer(false);
    await first;

    const second = questions.confirm({ title: "Alan", message: "Alan silinsin mi?" });
    const titled = await opened();
    expect(await titled.getTexts()).toEqual(["Alan", "Alan silinsin mi?"]);
    await titled.answer(false);
    await second;
  });

  it("A second press asks nothing while the first question is on its way or open", async () => {
    // Both are asked in the same turn, before the first dialog can have opened. The second is
    // turned down with false, not queued, so the one dialog found is about EX-04.
    const [first, second] = [questions.confirmDelete("EX-04"), questions.confirmDelete("EX-05")];
    expect(await second).toBe(false);
    const question = await opened();
    expect(await loader.getAllHarnesses(QuestionHarness)).toHaveLength(1);
    expect(await question.getTexts()).toEqual(["LCOD_LBL_DELETE_CONFIRM", "EX-04"]);
    await question.answer(true);
    expect(await first).toBe(true);
  });

  it("Whoever waits for a save to go out is told so, and isn't asked", async () => {
    // Only these two are faked, so that the clock moves by hand while everything else is scheduled
    // as usual.
    vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
    try {
      const notices = vi.spyOn(TestBed.inject(InformationService), "showSnackBar").mockReturnValue();
      const hasGoneOut = Promise.withResolvers<boolean>();
      // `hasGoneOut` stays open until the test resolves it, which keeps `mayLeave` waiting. Its
      // timer is set before its first await and so runs already.
      const mayLeave = questions.mayLeave([
        { isEdited: () => true, sending: { hasGoneOut: () => hasGoneOut.promise } },
      ]);
      // The notice is due after 3000 ms: 2000 is too soon, 4000 in all is past it.
      vi.advanceTimersByTime(2000);
      expect(notices).not.toHaveBeenCalled();
      vi.advanceTimersByTime(2000);
      expect(notices).toHaveBeenCalledOnce();
      hasGoneOut.resolve(true);
      expect(await mayLeave).toBe(true);
    } finally {
      // Stands in `finally` so that a failed expectation doesn't leave faked timers to later
      // tests.
      vi.useRealTimers();
    }
  });
});
