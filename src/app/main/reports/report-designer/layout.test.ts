/*
 * Checks the Layout class by changing a small stored report and reading the board back as short
 * strings. A fresh Layout is loaded with the same two areas before each test, so the first area
 * added gets number 4 in each of them. The later tests call send() and then load() with altered
 * records, to act out a save that was stored, refused or overtaken by other users.
 */
import type { Area } from "~/models/system/records";
import { type DesignedChart, Layout } from "./layout";

/**
 * Id 0 marks a chart as new; only those given an Id, such as 51, count as stored.
 */
const chart = (ChartName: string, Id = 0) => ({ Id, ChartName, ImagePath: "Line Chart" }) as DesignedChart;
/**
 * Number 2 is left out on purpose of the checks: areas()[1] has number 3, and the next new area
 * gets 1 + 3 = 4. Layout replaces areas instead of changing them, so the tests can share these
 * records.
 */
const stored = [
  { Id: 5, SortNumber: 1, Size: 100, Type: "row", Chart: [chart("a", 51), chart("b", 52)] },
  { Id: 6, SortNumber: 3, Size: 50, Type: "row", Chart: [] },
] as unknown as Area[];

describe("The layout of a designed report", () => {
  let layout: Layout;
  const shown = () =>
    layout.areas().map(({ SortNumber, Chart }) => [SortNumber, ...Chart.map(({ ChartName }) => ChartName)].join(" "));
  const sent = () => layout.charts.map(({ ChartName }) => ChartName).join(" ");
  const addArea = () => layout.addArea({ Type: "row", Size: 50 });
  beforeEach(() => {
    layout = new Layout();
    layout.load(stored);
  });

  it("takes back what was added, newest first, and nothing that was stored", () => {
    expect(layout.canUndo()).toBe(false);
    addArea();
    layout.addChart(4, chart("new"));
    layout.addChart(1, chart("c"));
    expect(shown()).toEqual(["1 a b c", "3", "4 new"]);
    for (const left of [
      ["1 a b", "3", "4 new"],
      ["1 a b", "3", "4"],
      ["1 a b", "3"],
    ]) {
      layout.undo();
      expect(shown()).toEqual(left);
    }
    expect([layout.canUndo(), layout.isChanged, sent()]).toEqual([false, false, "a b"]);
  });

  it("lets the new charts of a deleted area go with it", () => {
    layout.addChart(1, chart("new"));
    layout.deleteArea(layout.areas()[0]);
    // The new chart leaves charts together with its area, but a and b stay there because they are
    // stored.
    expect([shown(), layout.canUndo(), sent(), layout.deletedAreas]).toEqual([["3"], false, "a b", [5]]);
    addArea();
    layout.deleteArea(layout.areas()[1]);
    // A deleted new area leaves its Id 0 in the list, which isChanged passes over.
    expect([layout.canUndo(), layout.deletedAreas]).toEqual([false, [5, 0]]);
  });

  it("tells the update which charts are gone, and gives no number twice", () => {
    layout.deleteChart(layout.areas()[0].Chart[0]);
    expect([shown(), sent(), layout.deletedCharts]).toEqual([["1 b", "3"], "b", [51]]);
    layout.deleteArea(layout.areas()[0]);
    addArea();
    layout.addChart(9, chart("lost"));
    // No area has number 9, so that chart is dropped silently, and what can be undone is area 4
    // alone.
    expect([shown(), layout.canUndo()]).toEqual([["3", "4"], true]);
    expect(sent()).toBe("b");
  });

  it("keeps what was laid out since it was sent, whenever it learns what is stored", () => {
    addArea();
    layout.addChart(4, chart("kept"));
    layout.addChart(4, chart("sent, then deleted"));
    // Named like stored chart 51, which was known before, so its stored twin must be the unknown
    // 53.
    layout.addChart(1, chart("a"));
    layout.addChart(1, chart("sent, then undone"));
    layout.send();
    layout.undo();
    layout.deleteChart(layout.areas()[2].Chart[1]);
    layout.addChart(4, chart("later"));
    addArea();
    const [first, second] = stored;
    const now = [
      { ...first, Chart: [...first.Chart!, chart("a", 53), chart("sent, then undone", 54), chart("another's", 55)] },
      second,
      { ...second, Id: 7, SortNumber: 4, Chart: [chart("kept", 71), chart("sent, then deleted", 72)] },
    ] as Area[];
    layout.load(now);
    // Charts 54 and 72 were stored after the user had dropped them, so load() deletes them again,
    // while 55 matches nothing that was sent and stays.
    expect(shown()).toEqual(["1 a b a another's", "3", "4 kept later", "5"]);
    expect([layout.deletedCharts, layout.areas()[2].Id]).toEqual([[54, 72], 7]);
    // Chart 71 is the stored row as it came, whereas "later" was laid on again by addChart, which
    // gives it the Id of its area.
    expect(layout.areas()[2].Chart.map(({ Id, AreaId }) => [Id, AreaId])).toEqual([
      [71, undefined],
      [0, 7],
    ]);
    layout.undo();
    layout.undo();
    expect([shown().at(-1), layout.canUndo()]).toEqual(["4 kept", false]);
  });

  it("loses nothing when it wasn't stored, or when others have taken its place away", () => {
    layout.addChart(3, chart("new"));
    addArea();
    layout.deleteArea(layout.areas()[0]);
    layout.send();
    layout.load(stored);
    expect([shown(), layout.deletedAreas]).toEqual([["3 new", "4"], [5]]);
    layout.load([{ ...stored[0], SortNumber: 4 }]);
    // Area 3 is gone from the records and area 5 is deleted again, so numbering restarts at 1:
    // "new" gets a fresh area, and the empty one follows as 2.
    expect(shown()).toEqual(["1 new", "2"]);
    layout.load();
    expect([shown(), layout.isChanged]).toEqual([["1 new", "2"], true]);
  });

  it("leaves alone what others have put there meanwhile", () => {
    layout.deleteArea(layout.areas()[0]);
    addArea();
    layout.addChart(4, chart("mine"));
    layout.send();
    // The save was refused, and somebody else has taken the number of the new area.
    const [first, second] = stored;
    const theirs = { Id: 7, SortNumber: 4, Type: "row", Size: 50, Chart: [chart("theirs", 71)] };
    const now = [{ ...first, Chart: [...first.Chart!, chart("late", 53)] }, second, theirs];
    layout.load(now as Area[]);
    // Chart 53 was unknown to the user, so area 1 survives and only 51 and 52 are deleted. Number
    // 4 holds no chart like "mine", so it isn't taken for the area that was sent, which moves to
    // 5.
    expect([shown(), layout.deletedAreas, layout.deletedCharts]).toEqual([
      ["1 late", "3", "4 theirs", "5 mine"],
      [],
      [51, 52],
    ]);
  });
});
