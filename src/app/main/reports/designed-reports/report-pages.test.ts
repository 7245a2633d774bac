import { type Block, linesOf, placesOf } from "./report-pages";

const block = (share?: number, column?: string[]): Block<string> => ({ content: String(share), share, column });

describe("A report on paper", () => {
  it.each([
    ["areas side by side as far as they fit", [block(), block(50), block(50)], ["10+575", "10+278 288+278"]],
    ["shares that fill the line but for a hair", [block(20), block(40.05), block(40)], ["10+99 109+218 327+218"]],
    ["an area that doesn't fit below", [block(60), block(50)], ["10+337", "10+278"]],
    ["charts of a column each in the whole width", [block(50, ["a", "b"]), block(50)], ["10+575", "10+575", "10+278"]],
  ])("has %s", (_name, blocks, expected) => {
    const lines = linesOf(blocks).map((line) => line.map(({ x, width }) => `${Math.round(x)}+${Math.round(width)}`));
    expect(lines.map((line) => line.join(" "))).toEqual(expected);
  });

  it("begins a page after three lines, and where a line doesn't fit, which counts anew", () => {
    const places = placesOf([100, 100, 100, 100, 750, 50, 50, 50]).map(({ page, y }) => `${page}:${y}`);
    expect(places).toEqual(["0:20", "0:130", "0:240", "1:20", "2:20", "2:780", "3:20", "3:80"]);
  });

  it("shrinks what is higher than a page", () => {
    const [place, next] = placesOf([1623.78, 10]);
    expect(place).toEqual({ page: 0, y: 20, scale: 0.5 });
    expect(next.page).toBe(1);
  });
});
