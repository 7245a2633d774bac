/*
 * Checks the value pipes against tables of inputs and expected texts. They are made with new and
 * called directly, which works because they inject nothing.
 */
import {
  BreachStatusPipePipe,
  FaultStatusPipe,
  IoEnginePipePipe,
  NotificationSendPipe,
  RestrictTypePipePipe,
  TruncatePipe,
} from "./value-pipes";

// The values of a case must all give its one text. Near misses are among them: 1 is no true flag,
// and "2" isn't the number 2, since nothing is converted.
it.each([
  [new FaultStatusPipe(), [true, "LCOD_LBL_TRUE"], "LCOD_LBL_ACTIVE"],
  [new FaultStatusPipe(), [false, "LCOD_LBL_FALSE", 1, undefined], "LCOD_LBL_PASSIVE"],
  [new RestrictTypePipePipe(), [true, "LCOD_LBL_TRUE"], "LCOD_LBL_OUT_AREA"],
  [new RestrictTypePipePipe(), [false, undefined], "LCOD_LBL_IN_AREA"],
  [new BreachStatusPipePipe(), ["Unknow"], "LCOD_LBL_BREACH_NOT"],
  [new BreachStatusPipePipe(), ["open", null], ""],
  [new NotificationSendPipe(), [0], "LCOD_LBL_NOTIFICATION_CLOSE"],
  [new NotificationSendPipe(), ["2", 3, null], ""],
  [new IoEnginePipePipe(), [1], "LCOD_LBL_OPEN"],
  [new IoEnginePipePipe(), [0, "1", true], "LCOD_LBL_CLOSED"],
  [new IoEnginePipePipe(), [null], "-"],
])("%o tells %o as %s", (pipe, values, text) => {
  expect(values.map((value) => pipe.transform(value))).toEqual(values.map(() => text));
});

// 1.234e-7 is first written out as 0.0000001234 and then cut, which leaves "0.00"; a minus sign
// stays.
it.each([
  [12.3456, "12.34"],
  [0.999, "0.99"],
  [-3.14159, "-3.14"],
  [12.3, "12.3"],
  [5, "5"],
  ["7.891", "7.89"],
  [1.234e-7, "0.00"],
  [-1.5e-7, "-0.00"],
  [1.25e21, "1250000000000000000000"],
  [null, ""],
])("%s is cut to %s", (value, text) => {
  expect(new TruncatePipe().transform(value)).toBe(text);
});
