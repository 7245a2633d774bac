/*
 * Checks the exact condition that a typed text gives for plain fields, translations, numbers and
 * lists of rows, with Turkish as the language. Conditions on assignments contain the present time,
 * so the clock stands still at `now`, from which the expected text is made as well.
 */
import { isoLocalSeconds } from "~/models/iso-local";
import type { Product, Unit } from "~/models/system/records";
import { quickFilter, type QuickFilterFields } from "./quick-filter";

const now = new Date("2026-03-14T10:00:00Z");
/**
 * Rendered by the same function as the real condition, because the text depends on the time zone
 * in which the tests run.
 */
const running = `c/DebtStatusId eq 1 and (c/StartDate eq null or c/StartDate le ${isoLocalSeconds(now)})`;
// Only `Date` is replaced; timers go on as usual. It must happen before `quickFilter` is called,
// which reads the clock anew each time.
beforeEach(() => void vi.useFakeTimers({ toFake: ["Date"], now }));
afterEach(() => void vi.useRealTimers());

/**
 * A list whose name contains "Debt" is searched as running assignments, by text.
 */
const operators: QuickFilterFields<Product> = { filterArray: [{ parentProp: "Debt", prop: "UserOperator/Name" }] };
/**
 * Other lists are compared by number. The limit stands inside the same any(), so one row must meet
 * both; in the results below the first 46 is the typed number and the second is `limitValue`.
 */
const versions: QuickFilterFields<Product> = {
  filterArray: [{ parentProp: "PeriodicParameterValue", prop: "Value", limitProp: "ParameterId", limitValue: 46 }],
};

// A number field takes part only if the text is a number other than zero in plain digits. "0" is
// falsy, and "12E400" becomes Infinity, which is truthy, but its exponent doesn't fit the pattern;
// with no piece left, the condition is 1 eq 0. "+5" fits and loses its plus. "Ay B" has two words
// and the path ends in "Surname", so a second piece pairs it with the "Name" beside it.
it.each<[string, QuickFilterFields<Product>, string]>([
  ["", { filterString: ["Name"] }, ""],
  [
    "Işık",
    { filterString: ["Name"] },
    "( (contains(tolower(Name), tolower('ışık')) or contains(tolower(Name), 'IŞIK')) )",
  ],
  [
    "12",
    {
      filterString: ["Name", "SerialNo"],
      langSearch: ["ProductType/ProductTypeNameTranslation"],
      filterNumber: ["Id"],
    },
    "( (contains(tolower(Name), tolower('12')) or contains(tolower(Name), '12')) or  (contains(tolower(SerialNo), tolower('12')) or contains(tolower(SerialNo), '12')) or  (ProductType/ProductTypeNameTranslation/any(c: c/LanguageCode eq 'tr' and contains(tolower(c/Value), tolower('12'))) or ProductType/ProductTypeNameTranslation/any(c: c/LanguageCode eq 'tr' and contains(tolower(c/Value), '12'))) or  (Id eq 12) )",
  ],
  [
    "O'Brien",
    { filterString: ["Name"] },
    "( (contains(tolower(Name), tolower('o''brien')) or contains(tolower(Name), 'O''BRIEN')) )",
  ],
  ["Ali", operators, `(Debt/any(c: contains(tolower(c/UserOperator/Name), 'ali') and ${running}) )`],
  [
    "a or b",
    { langSearch: ["ProductType/ProductTypeNameTranslation"] },
    "( (ProductType/ProductTypeNameTranslation/any(c: c/LanguageCode eq 'tr' and contains(tolower(c/Value), tolower('a or b'))) or ProductType/ProductTypeNameTranslation/any(c: c/LanguageCode eq 'tr' and contains(tolower(c/Value), 'A OR B'))) )",
  ],
  // Each word may stand in either name.
  [
    "Ay B",
    { filterArray: [{ parentProp: "Debt", prop: "UserOperator/Surname" }] },
    `(Debt/any(c: contains(tolower(c/UserOperator/Surname), 'ay b') and ${running}) or Debt/any(c: (contains(tolower(c/UserOperator/Name), 'ay') or contains(tolower(c/UserOperator/Surname), 'ay')) and (contains(tolower(c/UserOperator/Name), 'b') or contains(tolower(c/UserOperator/Surname), 'b')) and ${running}) )`,
  ],
  // A number is looked for in names as a text: the back end refuses to compare a name with a number.
  ["12", operators, `(Debt/any(c: contains(tolower(c/UserOperator/Name), '12') and ${running}) )`],
  ["46", versions, "( PeriodicParameterValue/any(c: c/Value eq 46 and c/ParameterId eq 46) )"],
  ["v46", versions, "( PeriodicParameterValue/any(c: c/Value eq 46 and c/ParameterId eq 46) )"],
  ["abc", versions, "(1 eq 0)"],
  ["0", { filterNumber: ["Id"] }, "(1 eq 0)"],
  ["12E400", { filterNumber: ["Id"] }, "(1 eq 0)"],
  ["+5", { filterNumber: ["Id"] }, "( (Id eq 5) )"],
])("%o is looked for in %o", (text, fields, filter) => {
  expect(quickFilter(text, fields, "tr")).toBe(filter);
});

// The spaces go only in the condition on `Phone`. `Id` adds no piece, since a text with spaces
// between its digits is no number.
it("A phone number is looked for as it is stored, but in other fields as it is typed", () => {
  const fields: QuickFilterFields<Unit> = { filterString: ["ShortName", "Phone"], filterNumber: ["Id"] };
  expect(quickFilter("+90 532 204", fields, "tr")).toBe(
    "( (contains(tolower(ShortName), tolower('+90 532 204')) or contains(tolower(ShortName), '+90 532 204')) or  (contains(tolower(Phone), tolower('+90532204')) or contains(tolower(Phone), '+90532204')) )",
  );
});
