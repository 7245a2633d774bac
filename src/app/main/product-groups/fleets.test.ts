import type { HarnessLoader } from "@angular/cdk/testing";

import { ZepListPageHarness } from "~/components/frames/zep-list-page/zep-list-page.harness";
import { Abilities } from "~/models/abilities";
import { openPage } from "~/testing/open-page";
import { TestSandbox } from "~/testing/sandbox";

describe("fleets", () => {
  const back = new TestSandbox({ vehicles: 200 });
  let window: HarnessLoader;
  const list = () => vi.waitFor(() => window.getHarness(ZepListPageHarness));
  const rows = async () => (await (await list()).getTable()).getColumn(1);
  const choose = (name: string) =>
    vi.waitFor(() => {
      const entries = [...document.querySelectorAll<HTMLElement>("zep-side-list li button")];
      entries.find(({ textContent }) => textContent.trim() === name)!.click();
    });

  it("begin with ten rows each, and never show those of another", async () => {
    window = await openPage("/product-groups", [Abilities.groupView]);
    await vi.waitFor(async () => expect(await rows()).toHaveLength(10));
    const paginator = await (await list()).getPaginator();
    await paginator.setPageSize(25);
    await vi.waitFor(async () => expect((await rows()).length).toBeGreaterThan(10));
    const first = await rows();
    back.sandbox.switches.next({ path: "GetProductsByGroup", delay: 400 });
    await choose("Hafriyat Kamyonları");
    await vi.waitFor(() => expect(document.querySelectorAll("tr.row")).toHaveLength(0));
    back.sandbox.switches.next({ path: "GetProductsByGroup", status: 500 });
    await choose("Ağır İş Makineleri");
    await vi.waitFor(async () => expect(await (await list()).getFailure()).toBeTruthy());
    await new Promise((resolve) => setTimeout(resolve, 500));
    expect(document.querySelectorAll("tr.row")).toHaveLength(0);
    await (await list()).retry();
    await vi.waitFor(async () => expect(await rows()).toHaveLength(10));
    expect(first).not.toContain((await rows())[0]);
  });
});
