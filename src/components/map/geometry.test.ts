/*
 * Checks areaOf with a small square at the equator and with no corners.
 */
import { areaOf } from "./geometry";

it("An outline of a kilometre each way holds a square kilometre, and one without corners nothing", () => {
  const side = 1 / 111.195;
  // Longitudes run 0, side, side, 0, so the corners go round in turn.
  const corners = [0, 1, 2, 3].map((corner) => ({
    Latitude: corner < 2 ? 0 : side,
    Longitude: corner % 3 ? side : 0,
  }));
  expect(areaOf(corners) / 1e6).toBeCloseTo(1, 2);
  expect(areaOf([])).toBe(0);
});
