import { TestBed } from "@angular/core/testing";

import { QueryBuilder } from "~/models/query/query-builder";
import { written } from "~/providers/rest/written";
import { TestSandbox } from "~/testing/sandbox";
import { SimcardService } from "./simcard.service";

describe("AbstractService", () => {
  const back = new TestSandbox();

  it("keeps the query of each caller, whatever others ask for before he goes on", async () => {
    const cards = TestBed.inject(SimcardService);
    const page = cards.withRelated("Device");
    const list = cards.setQueryBuilder(new QueryBuilder().setSelect("Id").setTop(1).setSkip(0));
    const [{ Id }] = (await list.fetch()).dataList;
    const stored = await page.updateSimcard({ TelNo: "905320000000" }, Id);
    expect(stored).toMatchObject({ TelNo: "905320000000", Device: expect.anything() as unknown });
    expect((await list.fetch()).dataList).toEqual([{ Id }]);
    await expect(cards.fetch()).rejects.toThrow("no query");
  });

  it("tells one outcome of several writes, which is what failed", async () => {
    const cards = TestBed.inject(SimcardService).withRelated();
    const save = () =>
      cards.together((service) =>
        [1, 2, 3].map((id) => written(service.updateSimcard({ TelNo: `90532000000${id}` }, id))),
      );
    back.sandbox.switches.next({ path: "Simcards/2", status: 500, body: '"Busy"' });
    expect(await save()).toEqual([true, false, true]);
    await save();
    expect(back.notices).toEqual([
      ["error", "[Busy-500] LCOD_LBL_ERROR_UPDATING_SIM_CARD"],
      ["success", "LCOD_LBL_SIMCARD_UPDATED_SUCCESS"],
    ]);
  });
});
