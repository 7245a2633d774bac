import { TestBed } from "@angular/core/testing";

import { QueryBuilder } from "~/models/query/query-builder";
import { TestSandbox } from "~/testing/sandbox";
import { SimcardService } from "./simcard.service";

describe("AbstractService", () => {
  new TestSandbox();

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
});
