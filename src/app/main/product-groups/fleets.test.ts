import type { HarnessLoader } from "@angular/cdk/testing";

import { ZepListPageHarness } from "~/components/frames/zep-list-page/zep-list-page.harness";
import { ZepSideListHarness } from "~/components/frames/zep-side-list.harness";
import { Abilities } from "~/models/abilities";
import { Response } from "~/models/response";
import type { Product } from "~/models/system/records";
import { ProductGroupService } from "~/providers/entities/product-group.service";
import { finder } from "~/testing/finder";
import { openPage } from "~/testing/open-page";
import { TestSandbox } from "~/testing/sandbox";

describe("fleets", () => {
  const back = new TestSandbox({ vehicles: 200 });
  let window: HarnessLoader;
  const find = finder(() => window);
  const rows = async () => (await (await find(ZepListPageHarness)).getTable()).getColumn(1);

  it("begin with ten rows each, and never show those of another", async () => {
    window = await openPage("/product-groups", [Abilities.groupView]);
    await vi.waitFor(async () => expect(await rows()).toHaveLength(10));
    const [list, fleets] = [await find(ZepListPageHarness), await find(ZepSideListHarness)];
    await (await list.getPaginator()).setPageSize(25);
    await vi.waitFor(async () => expect((await rows()).length).toBeGreaterThan(10));
    const first = await rows();
    const late = Promise.withResolvers<Response<Product>>();
    vi.spyOn(ProductGroupService.prototype, "getProducts").mockReturnValueOnce(late.promise);
    await fleets.choose("Hafriyat Kamyonları");
    await vi.waitFor(async () => expect(await rows()).toEqual([]));
    back.sandbox.switches.next({ path: "GetProductsByGroup", status: 500 });
    await fleets.choose("Ağır İş Makineleri");
    await vi.waitFor(async () => expect(await list.getFailure()).toBeTruthy());
    late.resolve(new Response([{ Id: 1 }], 200));
    await new Promise(requestAnimationFrame);
    expect(document.querySelectorAll("tr.row")).toHaveLength(0);
    await list.retry();
    await vi.waitFor(async () => expect(await rows()).toHaveLength(10));
    expect(first).not.toContain((await rows())[0]);
  });

  it("still have what was deleted, which is taken back but not lent out again", async () => {
    const gone = back.own("Product").find(({ StatusId }) => StatusId === 3)!;
    const fleets = back.table("ProductGroup");
    const [{ GroupId }] = back.table("ProductGroupToProduct").where("ProductId", gone["Id"]);
    window = await openPage("/product-groups", [Abilities.groupView, Abilities.debtEdit]);
    await (await find(ZepSideListHarness)).choose(String(fleets.find(GroupId)!["Name"]));
    const list = await find(ZepListPageHarness);
    const buttons = async () => {
      await list.search(String(gone["Name"]));
      await vi.waitFor(async () => expect(await rows()).toEqual([expect.stringContaining(String(gone["Name"]))]));
      return [...document.querySelectorAll("tr.row button")].map((button) => button.getAttribute("aria-label"));
    };
    expect(await buttons()).toEqual(["LCOD_LBL_END_DEBT"]);
    const debts = back.table("Debt");
    debts.update(debts.where("ProductId", gone["Id"])[0], { DebtStatusId: 2 });
    await list.search("");
    await vi.waitFor(async () => expect((await rows()).length).toBeGreaterThan(1));
    expect(await buttons()).toEqual([]);
  });
});
