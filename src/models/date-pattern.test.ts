/*
 * Checks that one default locale, set for all of date-fns, steers both the pattern and the words
 * filled into it.
 */
import { format, setDefaultOptions } from "date-fns";
import { enUS, es, tr } from "date-fns/locale";

import { longDatePattern } from "./date-pattern";

it.each([
  [tr, "2 Ocak 2027"],
  [enUS, "2nd January 2027"],
  [es, "2 de enero de 2027"],
])("a day in words stands as language %# writes it", (locale, day) => {
  setDefaultOptions({ locale });
  expect(format(new Date(2027, 0, 2), longDatePattern())).toBe(day);
});
