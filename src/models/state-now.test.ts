/*
 * Works out unit states at a fixed moment from rows whose times are given as hours of silence. It
 * checks the limits at which silence lowers a state, that a row ages without being read again, and
 * which of its times counts as the last.
 */
import { stateNow, toldAt } from "./state-now";

const now = Date.UTC(2026, 4, 4, 12);
const hoursAgo = (hours: number) => new Date(now - hours * 3_600_000).toISOString().replace("Z", "");

/**
 * Position and values are ages in hours, so the smaller number is the later time.
 */
const row = (CalculatedStatus: number | null, position: number | null, values: number[] = []) => ({
  CalculatedStatus,
  DeviceDateTime: position === null ? null : hoursAgo(position),
  PeriodicParameterValue: values.map((hours) => ({
    Id: 1,
    ProductId: 1,
    ParameterId: 264,
    ParameterUnitTypeId: 28,
    Value: 1,
    DailyStartValue: null,
    DeviceDateTime: hoursAgo(hours),
  })),
});

// The lower of the stored state and the one by silence wins: -2 after 5 hours stays -2, though
// silence alone would give -1.
it.each([
  ["as the back end has it", row(0, 1), 0],
  ["without any time, too", row(1, null), 1],
  ["lost from four hours of silence on", row(1, 4), -1],
  ["silent after a week", row(1, 168.1), -2],
  ["alive by a value newer than the position", row(1, 200, [300, 1]), 1],
  ["never younger than the back end has it", row(-2, 5), -2],
  ["lost where the back end has none", row(null, 1, [2]), -1],
  ["lost where the back end has another", row(7, 1), -1],
])("a state is %s", (_, given, state) => {
  expect(stateNow(given, now)).toBe(state);
});

// The same row is asked at later moments. Four hours already count as lost, while a full week
// doesn't yet count as passive.
it("a state grows older while the list is on view", () => {
  const given = row(1, 0);
  expect([0, 3.9, 4, 168, 169].map((hours) => stateNow(given, now + hours * 3_600_000))).toEqual([1, 1, -1, -1, -2]);
});

// The state 7 is unknown, yet its times still count. The last row has no time at all, so its age
// falls back to 0.
it("a unit spoke last when it told its position or a value, whichever was later", () => {
  const ages = [row(1, 3, [4, 5]), row(7, 3, [2, 9]), row(1, null)].map((given) => now - (toldAt(given) ?? now));
  expect(ages.map((age) => age / 3_600_000)).toEqual([3, 2, 0]);
});
