/*
 * Checks placesOf with areas written as short texts, comparing page and position of each part, and
 * in a second test the sizes after scaling.
 */
import { type Part, placesOf } from "./report-pages";

/** Areas of charts, each as `x+width*height` in pixels of a layout that is as wide as the paper's points. */
function areas(...texts: string[]): Part<string>[][] {
  return texts.map((text) =>
    text.split(" ").flatMap((content) => {
      const [x, width, height] = content.split(/[+*]/).map(Number);
      // An empty text still splits into one empty piece without a width, which gives an area with
      // no parts.
      return width ? { content, x, width, height } : [];
    }),
  );
}

describe("A report on paper", () => {
  it.each([
    ["areas side by side", areas("0+575*100", "0+300*200", "300+275*200"), ["1 10,20", "1 10,130", "1 310,130"]],
    ["a line that doesn't fit on the next page", areas("0+575*700", "0+300*200", "300+275*200"), ["1 10,20", "2 10,20", "2 310,20"]], // prettier-ignore
    [
      "columns parted between their charts, each for itself, and what follows below the longest",
      areas("0+300*400 0+300*400 0+300*400", "300+275*200 300+275*500 300+275*200", "0+575*100"),
      ["1 10,20", "1 10,420", "2 10,20", "1 310,20", "1 310,220", "2 310,20", "2 10,430"],
    ],
    ["the lines of an area, too", areas("0+300*500 300+275*500 0+575*500"), ["1 10,20", "1 310,20", "2 10,20"]],
    [
      "neighbours together where one of them doesn't fit",
      areas("0+575*600", "0+300*100 0+300*100", "300+275*300"),
      ["1 10,20", "2 10,20", "2 10,120", "2 310,20"],
    ],
    ["no line for an area without charts", areas("0+575*100", "", "0+575*100"), ["1 10,20", "1 10,130"]],
  ])("has %s", (_name, areas, expected) => {
    // At this width a pixel is one point, (595.28 - 2 * 10) / 575.28 = 1, so the expected numbers
    // can be added up by hand: below a head of 100 the next line starts at 20 + 100 + 10 = 130.
    const places = placesOf(areas, 575.28).map(({ page, x, y }) => `${page + 1} ${x},${y}`);
    expect(places).toEqual(expected);
  });

  it("has everything in one scale, but for what is higher than a page", () => {
    const sizes = placesOf(areas("0+1150.56*100", "0+500*3247.56"), 1150.56).map(({ width, height }) => [
      width,
      height,
    ]);
    // The scale is 575.28 / 1150.56 = 0.5, which makes the first part 575 by 50. The second would
    // be 1624 points high, so it shrinks by 811.89 / 3247.56 = 0.25 to 125 by 812.
    expect(sizes.flat().map(Math.round)).toEqual([575, 50, 125, 812]);
  });
});
