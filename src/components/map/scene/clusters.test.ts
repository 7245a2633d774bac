/*
 * Checks the gathering of markers on small lists made by hand, then on 50,000 scattered ones. Both
 * go through one helper with a reach of 40.
 */
import { gather } from "./clusters";

describe("markers that stand close together", () => {
  const groupsOf = (places: [number, number][], smallest = 3) => {
    const [xs, ys] = [0, 1].map((axis) => Float64Array.from(places, (place) => place[axis]));
    return gather(xs, ys, 40, smallest);
  };

  // Groups hold indexes and stand in the order of their first markers. In the last case 36 is in
  // reach of both 0 and 70, but only 34 from the latter, so it joins marker 1.
  it.each<[string, [number, number][], number[][]]>([
    ["three in a square are one", [[0, 0], [40, 0], [0, -40]], [[0, 1, 2]]], // prettier-ignore
    ["two are too few", [[0, 0], [10, 0]], [[0], [1]]], // prettier-ignore
    ["a step beyond the square", [[0, 0], [41, 0], [10, 0], [20, 0]], [[0, 2, 3], [1]]], // prettier-ignore
    ["across the cells' borders", [[-1, -1], [1, 1], [1, -1]], [[0, 1, 2]]], // prettier-ignore
    ["each goes to the nearest", [[0, 0], [70, 0], [36, 0], [34, 0], [1, 0], [69, 0]], [[0, 3, 4], [1, 2, 5]]], // prettier-ignore
  ])("%s", (_, places, groups) => {
    expect(groupsOf(places)).toEqual(groups);
  });

  it("take no noticeable time, however many they are", () => {
    const random = (seed: number) => Math.abs(Math.sin(seed) * 1e4) % 1;
    const places = Array.from({ length: 50_000 }, (_, index): [number, number] => [
      random(index) * 1e5,
      random(index + 0.5) * 1e5,
    ]);
    // CPU time comes in microseconds; waiting for other processes doesn't count.
    const begin = process.threadCpuUsage();
    expect(groupsOf(places).flat()).toHaveLength(50_000);
    expect(process.threadCpuUsage(begin).user / 1000).toBeLessThan(500);
  });
});
