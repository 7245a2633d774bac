/*
 * Runs six unsorted records through the filter and then the numbering, and checks which ones stay
 * and how they are labelled.
 */
import type { GpsHistory } from "~/models/history/records";
import { constructMapData, filterConsecutiveZeroGnssSpeed } from "./track";

it("A track keeps the first of each run of standing positions, in the order of their times", () => {
  const times = [3, 1, 2, 0, 5, 4];
  // By time the speeds are 5, 0, 0, 0, 7, 0, so minutes 2 and 3 drop out.
  const speeds = [0, 0, 0, 5, 0, 7];
  const rows = times.map(
    (minute, index) =>
      ({ Id: minute, DeviceDateTime: `2027-01-01T08:0${minute}:00`, GnssSpeed: speeds[index] }) as GpsHistory,
  );
  const moving = filterConsecutiveZeroGnssSpeed(rows);
  expect(moving.map(({ Id }) => Id)).toEqual([0, 1, 4, 5]);
  // Filtering again changes nothing.
  expect(filterConsecutiveZeroGnssSpeed(moving)).toEqual(moving);

  const points = constructMapData(moving, ({ Id }) => new Map([["Id", Id]]));
  expect(points.map(({ id, label, info }) => [id, label, info?.object?.get("Id")])).toEqual([
    ["0", "1", 0],
    ["1", "2", 1],
    ["4", "3", 4],
    ["5", "4", 5],
  ]);
});
