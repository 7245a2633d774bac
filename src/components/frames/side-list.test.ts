/*
 * Checks which entry is chosen after the first read, and after a second one during which the user
 * chooses.
 */
import { SideList } from "./side-list";

describe("a side list", () => {
  it("begins with its first entry, and keeps what is chosen while it is read anew", async () => {
    const entries = [1, 2, 3].map((id) => ({ id, name: String(id) }));
    const list = new SideList({ title: "", read: () => Promise.resolve(entries) });
    await vi.waitFor(() => expect(list.chosen()).toBe(entries[0]));
    const reading = list.read();
    // Comes before the reply: `read` has noted id 1 and then finds 3, so it leaves the choice
    // alone.
    list.choose(entries[2]);
    await reading;
    expect(list.chosen()).toBe(entries[2]);
  });
});
