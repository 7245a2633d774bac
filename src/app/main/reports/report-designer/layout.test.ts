import type { Area } from "~/models/system/records";
import { type DesignedChart, Layout } from "./layout";

const chart = (ChartName: string, Id = 0) => ({ Id, ChartName, ImagePath: "Line Chart" }) as DesignedChart;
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
    expect([shown(), layout.canUndo(), sent(), layout.deletedAreas]).toEqual([["3"], false, "a b", [5]]);
    addArea();
    layout.deleteArea(layout.areas()[1]);
    expect([layout.canUndo(), layout.deletedAreas]).toEqual([false, [5, 0]]);
  });

  it("tells the update which charts are gone, and gives no number twice", () => {
    layout.deleteChart(layout.areas()[0].Chart[0]);
    expect([shown(), sent(), layout.deletedCharts]).toEqual([["1 b", "3"], "b", [51]]);
    layout.deleteArea(layout.areas()[0]);
    addArea();
    layout.addChart(9, chart("lost"));
    expect([shown(), layout.canUndo()]).toEqual([["3", "4"], true]);
    expect(sent()).toBe("b");
  });
});
