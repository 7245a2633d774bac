/*
 * Checks which names find room at a resolution of 1, where map units equal pixels. Things come in
 * drawing order and are placed from the last to the first, so the later of two has the first
 * choice. `named` lists the names that were kept, in the order given.
 */
import { layOut } from "./layout";
import type { Names } from "./names";
import type { Picture } from "./picture";
import type { Thing } from "./thing";

describe("names on the map", () => {
  const names = {
    width: ({ text }: { text: string }) => text.length * 10,
    height: () => 16,
    picture: () => ({}) as Picture,
  } as unknown as Names;
  // The foot is at the lower edge, so at 0, 0 the symbol takes -12 to 12 across and -36 to -1
  // down, clear of its own name, which begins at 3.
  const picture = { width: 32, height: 40, foot: [16, 40] } as unknown as Picture;
  const thing = (x: number, y: number, text: string, more: Partial<Thing> = {}): Thing => ({
    x,
    y,
    picture,
    name: { text },
    ...more,
  });
  const named = (...things: Thing[]) =>
    layOut(things, 1, names)
      .filter(({ label }) => label)
      .map(({ name }) => name!.text);

  it("give way to symbols and to names that lie higher, while symbols stay", () => {
    const under = thing(0, 0, "under");
    const above = thing(10, -2, "above");
    expect(named(under, above)).toEqual(["above"]);
    expect(layOut([under, above], 1, names)).toHaveLength(2);
    // The other's symbol stands where this name would.
    expect(named(thing(0, 0, "hidden"), thing(0, -30, "free"))).toEqual(["free"]);
  });

  it("look for another spot where they have one", () => {
    const town = thing(0, 0, "town", { picture: undefined, spots: [[0, 3], [60, -8]] }); // prettier-ignore
    const [placed] = layOut([town, thing(0, -4, "truck")], 1, names);
    expect(placed.label).toMatchObject({ right: 60, down: -8 });
  });

  it("always stand below what is chosen, and where they never give way", () => {
    const chosen = thing(0, 0, "chosen", { isChosen: true });
    expect(named(thing(0, 0, "one"), thing(0, 0, "distance", { isNamed: true }), chosen)).toEqual([
      "distance",
      "chosen",
    ]);
  });

  it("that never give way avoid what is chosen before anything else", () => {
    const chosen = thing(0, 0, "chosen", { isChosen: true });
    // Neither spot is free: the first meets the chosen name, the second the other's symbol, at 88
    // to 112 across and 4 to 39 down. Only the first touches something chosen, so the second wins.
    const distance = thing(0, 0, "distance", { picture: undefined, isNamed: true, spots: [[0, 3], [100, 3]] }); // prettier-ignore
    const [, placed] = layOut([thing(100, -40, "other"), distance, chosen], 1, names);
    expect(placed.label).toMatchObject({ right: 100 });
  });
});
