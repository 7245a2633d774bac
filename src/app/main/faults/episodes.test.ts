/*
 * Runs one table of durations through the text, the length in minutes and the duration class of an
 * episode, so that the three are checked against the same limits.
 */
import { TestBed } from "@angular/core/testing";

import { Texts } from "~/providers/texts/texts";
import { type Episode, getCalculateTime, getTimeDiff, isOfClass } from "./episodes";

const after = (seconds: number) => new Date(seconds * 1000);
const [minute, day] = [60, 86_400];

it.each([
  [day + 5 * minute, "1 LCOD_LBL_DAY 5 LCOD_LBL_UNIT_TYPE_MINUTE", 6],
  [90, "1 LCOD_LBL_UNIT_TYPE_MINUTE", 0],
  [45, "45 LCOD_LBL_UNIT_TYPE_SEC", 0],
  [0.5, "-", 0],
  [-5, "-", 0],
  [60 * minute - 1, "59 LCOD_LBL_UNIT_TYPE_MINUTE", 1],
  [60 * minute, "1 LCOD_LBL_HOUR", 2],
  [7 * day, "7 LCOD_LBL_DAY", 7],
])("a fault of %s seconds lasts %j and is of class %s", (seconds, text, time) => {
  expect(getCalculateTime(after(0), after(seconds), TestBed.inject(Texts))).toBe(text);
  const episode = { timeDiff: getTimeDiff(after(0), after(seconds)) } as Episode;
  // Trying all eight classes proves that exactly one matches. One second short of an hour is 59
  // whole minutes and falls in class 1; the full hour falls in class 2.
  expect([0, 1, 2, 3, 4, 5, 6, 7].filter((each) => isOfClass(episode, each))).toEqual([time]);
});
