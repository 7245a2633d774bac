/*
 * Checks that attribute dates in three notations are read, and that unreadable, empty or missing
 * text gives null.
 */
import { attributeDate } from "./attribute-date";

it.each([
  ["2024-03-05T00:00:00.000+03:00", new Date(2024, 2, 5)],
  ["Mar 05 2024", new Date(2024, 2, 5)],
  ["03/05/2024 08:30:00", new Date(2024, 2, 5, 8, 30)],
  ["soon", null],
  ["", null],
  [null, null],
])("the value %s is the date %s", (text, date) => expect(attributeDate(text)).toEqual(date));
