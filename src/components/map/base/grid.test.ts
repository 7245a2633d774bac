/*
 * Pins the grid's cell sizes, their labels and its behaviour away from the equator.
 */
import { gridAt, gridStep, lengthText } from "./grid";

describe("the grid of the built-in map", () => {
  it.each([
    [0.12, 10, "10 m"],
    [0.8, 100, "100 m"],
    [5, 500, "500 m"],
    [14.2, 1000, "1 km"],
    [60, 5000, "5 km"],
    [150, 20000, "20 km"],
  ])("has at %f metres a pixel cells of %i metres", (metresPerPixel, step, text) => {
    // At 14.2, 70 pixels cover 994 metres, so 1000 is the first step wide enough.
    expect(gridStep(metresPerPixel)).toBe(step);
    expect(lengthText(step)).toBe(text);
  });

  it("makes up for the map's stretching towards the poles, and keeps its lines while somebody comes closer", () => {
    // 60 degrees north, where the map shows everything twice as large.
    const [far, near] = [4, 2].map((resolution) => gridAt([3_000_000, 8_399_738], resolution)!);
    // 4 map metres a pixel are 2 on the ground here.
    expect(far.step / far.width).toBeCloseTo(2, 2);
    expect(near.crossing).toEqual(far.crossing);
  });
});
