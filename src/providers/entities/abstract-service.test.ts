/*
 * Runs real entity services against a sandbox back end to check what callers rely on: a query
 * stays with the caller who set it, several writes end in one notice, and a lost answer is told by
 * what the user can do next. Failures are set through the sandbox's switches, and the notices it
 * gathers are compared in order.
 */
import { TestBed } from "@angular/core/testing";

import { QueryBuilder } from "~/models/query/query-builder";
import { written } from "~/providers/rest/written";
import { Texts } from "~/providers/texts/texts";
import { TestSandbox } from "~/testing/sandbox";
import { ProductGroupService } from "./product-group.service";
import { SimcardService } from "./simcard.service";

describe("AbstractService", () => {
  const back = new TestSandbox();

  it("keeps the query of each caller, whatever others ask for before he goes on", async () => {
    const cards = TestBed.inject(SimcardService);
    // Both callers take their query from the same service before either reads, so a query kept in
    // the service itself would be overwritten here.
    const page = cards.withRelated("Device");
    const list = cards.setQueryBuilder(new QueryBuilder().setSelect("Id").setTop(1).setSkip(0));
    const [{ Id }] = (await list.fetch()).dataList;
    const stored = await page.updateSimcard({ TelNo: "905320000000" }, Id);
    expect(stored).toMatchObject({ TelNo: "905320000000", Device: expect.anything() as unknown });
    expect((await list.fetch()).dataList).toEqual([{ Id }]);
    // The injected service itself has been left without a query by both callers.
    await expect(cards.fetch()).rejects.toThrow("no query");
  });

  it("tells one outcome of several writes, which is what failed", async () => {
    const cards = TestBed.inject(SimcardService).withRelated();
    const save = () =>
      cards.together((service) =>
        [1, 2, 3].map((id) => written(service.updateSimcard({ TelNo: `90532000000${id}` }, id))),
      );
    // Only the write to card 2 fails, and only in the first save; the second one ends in the
    // success notice.
    back.sandbox.switches.next({ path: "Simcards/2", status: 500, body: '"Busy"' });
    expect(await save()).toEqual([true, false, true]);
    await save();
    expect(back.notices).toEqual([
      ["error", "[Busy-500] LCOD_LBL_ERROR_UPDATING_SIM_CARD"],
      ["success", "LCOD_LBL_SIMCARD_UPDATED_SUCCESS"],
    ]);
  });

  it("tells what helps when no answer comes, and what is gone already", async () => {
    const [cards, fleets] = [TestBed.inject(SimcardService).withRelated(), TestBed.inject(ProductGroupService)];
    const [fleet] = back.own("ProductGroup");
    // A create, an update and a delete each get a text of their own when the answer is lost.
    const writes: (() => Promise<unknown>)[] = [
      () => cards.addSimcard({ TelNo: "905321112233" }),
      () => cards.updateSimcard({ TelNo: "905320000000" }, 1),
      () => fleets.deleteGroup(fleet["Id"] as number),
    ];
    for (const write of writes) {
      back.sandbox.switches.next({ lost: true });
      expect(await written(write())).toBe(false);
    }
    // The delete whose answer was lost did take place, so repeating it finds the group gone.
    expect(await written(writes[2]())).toBe(false);
    const texts = ["mayBeStored", "storeAgain", "mayBeDone", "goneBefore"] as const;
    expect(back.notices).toEqual(texts.map((key) => ["error", TestBed.inject(Texts).own(key)]));
  });
});
