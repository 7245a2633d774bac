/*
 * Checks that a way walked twice leaves each step once.
 */
import { distinctSteps } from "./distinct-steps";

it("A way that was gone to and fro is one line, in as few steps as can be seen", () => {
  // 10.4, 0.3 rounds to the same place as 10, 0, so no step joins them.
  const there = [0, 0, 10, 0, 10.4, 0.3, 20, 5, 30, 5];
  const back = [30, 5.2, 20, 5, 10, 0, 0, 0, 0, 50];
  const steps = distinctSteps(new Float64Array([...there, ...back]), 1);
  expect([...steps]).toEqual([0, 0, 10, 0, 10, 0, 20, 5, 20, 5, 30, 5, 0, 0, 0, 50]);
  expect(distinctSteps(new Float64Array([3, 4]), 1)).toHaveLength(0);
});
