/*
 * Checks phone numbers in three tables: typed into the box, shown from storage, and formatted for
 * reading. Typing may change the country and yields an international number, whereas showing must
 * hand back the stored text untouched.
 */
import { enterNumber, readableNumber, showNumber } from "./phone-number";

it.each([
  // What stands in the box, the country beside it → country, box, number
  ["5321184420", "TR", "TR", "532 118 44 20", "+905321184420"],
  ["0532118", "TR", "TR", "0532 118", "+900532118"],
  ["05321184420", "TR", "TR", "0532 118 44 20", "+905321184420"],
  ["905321184420", "TR", "TR", "905321184420", "+905321184420"],
  ["+90 (532) 118-44-20", "DE", "TR", "532 118 44 20", "+905321184420"],
  ["00994 50 123 45 67", "TR", "AZ", "50 123 45 67", "+994501234567"],
  ["+1", "TR", "US", "", ""],
  ["+7 701", "KZ", "KZ", "701", "+7701"],
  ["+882 16 1234 5678", "TR", "TR", "+882 16 1234 5678", "+8821612345678"],
  ["8001234567", "RU", "RU", "800 123 45 67", "+78001234567"],
  ["12345678901234", "TR", "TR", "1234567890123", "+901234567890123"],
  ["+", "TR", "TR", "+", ""],
  ["x", "TR", "TR", "", ""],
] as const)("%s typed beside %s is a number of %s", (typed, beside, country, text, number) => {
  // "0532118" is too short to be parsed, so its 0 stays after the dial code; the full number loses
  // it. "+7" fits several countries and keeps the one beside it.
  expect(enterNumber(typed, beside)).toEqual({ country, text, number });
});

it.each([
  ["+905321184420", "TR", "532 118 44 20"],
  ["+12045551234", "CA", "204 555 1234"],
  ["+994 50 123 45 67", "AZ", "50 123 45 67"],
  ["0532 118 44 20", "TR", "532 118 44 20"],
  ["+90532", "TR", "532"],
  ["532 118 44 20 / 21", "TR", "532 118 44 20 / 21"],
  ["", "TR", ""],
])("The stored number %s is shown and kept", (number, country, text) => {
  // The same `number` goes in and is expected back, even where the text is regrouped.
  expect(showNumber(number)).toEqual({ country, text, number });
});

// The five groups are joined even when empty, hence the three blanks after "+90 532".
it.each([
  ["+905321184420", "+90 532 118 44 20"],
  ["+90 (532) 118-4420", "+90 532 118 44 20"],
  ["+90532", "+90 532   "],
  ["+994501234567", "+994501234567"],
  ["05321184420", "05321184420"],
  ["", ""],
])("%s is read as %s", (number, text) => expect(readableNumber(number)).toBe(text));
