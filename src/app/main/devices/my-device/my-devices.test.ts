/*
 * Opens the device list against the test sandbox and checks that searching for a version number
 * finds the rows that showed it before.
 */
import { ZepListPageHarness } from "~/components/frames/zep-list-page/zep-list-page.harness";
import { Abilities } from "~/models/abilities";
import { openPage } from "~/testing/open-page";
import { TestSandbox } from "~/testing/sandbox";

describe("own devices", () => {
  new TestSandbox();

  it("are found by the version that they run", async () => {
    const window = await openPage("/my-devices", [Abilities.menuMyDevicesView]);
    const list = await vi.waitFor(() => window.getHarness(ZepListPageHarness));
    const rows = async () => (await list.getTable()).getRows();
    await vi.waitFor(async () => expect(await rows()).toHaveLength(25));
    // Cell 5 is the software version, the sixth data column. Rows without one show "-" and can't
    // serve as the search text.
    const version = (await rows()).map((cells) => cells[5]).find((text) => text !== "-")!;
    const hits = (await rows()).filter((cells) => cells[5] === version);
    expect(hits.length).toBeLessThan(25);
    // The "v" is added for display alone, so for "v12" the search is for "12".
    await list.search(version.slice(1));
    await vi.waitFor(async () => expect((await rows()).length).toBeLessThan(25));
    // The number may be a part of a name as well.
    for (const cells of await rows()) expect(cells.join()).toContain(version.slice(1));
    // The earlier hits must all be there, in whatever order and among further rows.
    expect(await rows()).toEqual(expect.arrayContaining(hits));
  });
});
