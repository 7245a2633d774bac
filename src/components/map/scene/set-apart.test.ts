/*
 * Checks how setApart moves crowded symbols, with pictures that are bare sizes and names of ten
 * pixels a letter, so that no canvas or font is needed. Distances are compared in screen pixels
 * from the first thing, or the returned objects with those passed in.
 */
import type { Name } from "./names";
import type { Picture } from "./picture";
import { setApart } from "./set-apart";
import type { Thing } from "./thing";

describe("symbols on one spot", () => {
  const symbol = { width: 50, height: 48, foot: [25, 48] } as unknown as Picture;
  const dial = { width: 40, height: 40, foot: [20, 20] } as unknown as Picture;
  const figure = { text: "7" };
  const widthOf = ({ text }: Name) => 10 * text.length;
  const vehicle = (x: number, y: number, more: Partial<Thing> = {}): Thing => ({
    x,
    y,
    picture: symbol,
    hold: 10,
    ...more,
  });
  /** Where they stand on the screen, from the first of them. */
  const shown = (things: readonly Thing[], resolution: number) =>
    setApart(things, resolution, widthOf).map(({ x, y }) => [
      (x - things[0].x) / resolution,
      (things[0].y - y) / resolution,
    ]);

  it.each([1, 100, 5000])("stand side by side at %i metres a pixel", (resolution) => {
    const [first, second] = shown([vehicle(0, 0), vehicle(0, 0)], resolution);
    expect(first).toEqual([0, 0]);
    // The box runs from -17 to 25, as (50 - 34) / 2 = 8 pixels fall away at its left. Going 42
    // aside is shorter than 48 down, which counts as 62.4.
    expect(Math.abs(second[0])).toBeGreaterThanOrEqual(42);
  });

  it("stay where they are as long as each can be told", () => {
    const things = [vehicle(0, 0), vehicle(30, 0), vehicle(0, 0, { hold: undefined })];
    // The cores, -8 to 16 and 22 to 46, don't touch, and the third thing has no hold, so it is
    // passed over. With nothing moved the same array comes back.
    expect(setApart(things, 1, widthOf)).toBe(things);
  });

  it("make room for what holds its place more firmly, and numbers for all", () => {
    const unit = vehicle(0, 0, { hold: 12 });
    const [number, , beside] = shown([vehicle(0, 0, { picture: dial, figure, hold: -90 }), unit, vehicle(0, 0)], 1);
    // The number has the smallest hold and is placed last: 20 down counts as 26, less than 37 to
    // the left.
    expect(Math.hypot(...number)).toBeGreaterThanOrEqual(20);
    expect(Math.abs(beside[0])).toBeGreaterThanOrEqual(42);
  });

  it("show their number beside the name of what is chosen, however long that is", () => {
    const number = vehicle(80, -20, { picture: dial, figure, hold: -90 });
    // The room of the chosen one ends at 4 + 30 + 7 = 41 with the short name, before the number's
    // core at 64, and at 4 + 95 + 7 = 106 with the long one.
    for (const [text, isMoved] of [
      ["34 ABC", false],
      ["34 ABC 1234 Silivri", true],
    ] as const)
      expect(setApart([vehicle(0, 0, { isChosen: true, name: { text } }), number], 1, widthOf)[1] !== number).toBe(
        isMoved,
      );
  });

  it("leave what is chosen in its place", () => {
    const chosen = vehicle(0, -10, { isChosen: true });
    const isMoved = (things: Thing[]) =>
      setApart(things, 1, widthOf).map(({ x, y }, index) => x !== things[index].x || y !== things[index].y);
    // Being chosen doesn't alter who moves: in both runs it is the one at y -10, further down, so
    // the flags differ only by the order of the list.
    expect(isMoved([vehicle(0, -10), vehicle(0, 0)])).toEqual(isMoved([vehicle(0, 0), chosen]).toReversed());
  });
});
