/*
 * Checks the conditions that `generateFilterString` builds from definitions and entries, without
 * rendering any field. A table runs one entry of one definition at a time, so a failure points to
 * a single clause; the last test covers how clauses are joined and when there is no filter at all.
 */
import type { ZEPDetailedFilterData } from "./filter-definition";
import { filterKinds, generateFilterString } from "./filter-kinds";

type Definition = ZEPDetailedFilterData<never>;

/**
 * The time is spelled out because a bare date would be read as UTC, which is the day before in
 * zones west of it.
 */
const day = (text: string) => new Date(`${text}T00:00:00`);
/**
 * Returns the picked id again beside 8, so the expected `in (7, 8)` also shows that duplicates are
 * dropped: 7, 7, 8 becomes 7, 8.
 */
const treeSearchFunction = async (id: number) => [{ Id: id }, { Id: 8 }];

// Each row holds an entry, its definition and the expected clause. Patterns stand where a part
// varies or isn't spelled out, such as the zone offset of a date. "12,5" becomes 12.5 and "v12"
// becomes 12, while "1 or 1 eq 1" is no number and gives a condition no record meets. Quotes
// within a text are doubled, so it stays one literal. A city with its own id is compared by that
// id, otherwise by its country's.
it.each<[unknown, Partial<Definition> & Pick<Definition, "type">, string | RegExp]>([
  [
    "O'Brien",
    { type: "text", prop: "Name" },
    "(contains(tolower(Name), tolower('o''brien')) or contains(tolower(Name), 'O''BRIEN'))",
  ],
  [
    "bus",
    { type: "text", prop: "FaultTranslation", isTranslate: true },
    /^\(FaultTranslation\/any\(c: c\/LanguageCode eq 'en' and contains\([^|]*'bus'\)\)\) or .*\)$/,
  ],
  ["12,5", { type: "number", prop: "Spn" }, "Spn eq 12.5"],
  ["+5", { type: "number", prop: "Spn" }, "Spn eq 5"],
  ["1 or 1 eq 1", { type: "number", prop: "Spn" }, "(1 eq 0)"],
  ["0532", { type: "phone-number", prop: "Phone" }, "contains(Phone, '0532')"],
  [
    "532 204",
    { type: "text", prop: "TelNo" },
    "(contains(tolower(TelNo), tolower('532204')) or contains(tolower(TelNo), '532204'))",
  ],
  ["(532) 204", { type: "phone-number", prop: "Phone" }, "contains(Phone, '532204')"],
  [
    "v12",
    {
      type: "array-number",
      parentProp: "PeriodicParameterValue",
      prop: "Value",
      limitProp: "ParameterId",
      limitValue: "46",
    },
    "PeriodicParameterValue/any(c: c/Value eq 12 and c/ParameterId eq 46)",
  ],
  [
    "abc",
    { type: "operator", parentProp: "Product", prop: "UserOperator/Name" },
    /^Product\/Debt\/any\(c: contains\(tolower\(c\/UserOperator\/Name\), 'abc'\) and c\/DebtStatusId eq 1 and \(.*\)\)$/,
  ],
  [
    { MinDate: day("2025-03-01"), MaxDate: day("2025-03-02") },
    { type: "date-range", prop: "CreatedTime" },
    /^CreatedTime ge 2025-03-01T00:00:00.000[+-]..:.. and CreatedTime le 2025-03-02T23:59:59.999[+-]..:..$/,
  ],
  [{ MaxDate: day("2025-03-02") }, { type: "date-range", prop: "CreatedTime" }, /^CreatedTime le 2025-03-02T23:59:59/],
  [2, { type: "slide-toggle", prop: "StatusId" }, "StatusId eq 2"],
  [false, { type: "boolean", prop: "IsActive" }, "IsActive eq false"],
  [{ value: "", label: "'Open'" }, { type: "change-status", prop: "BreachStatus" }, "BreachStatus eq 'Open'"],
  [{ value: "", label: () => "State gt 2" }, { type: "change-status", prop: "State" }, "State gt 2"],
  [{ value: "", label: "ok" }, { type: "maintenance-status", prop: "State" }, "State eq 'ok'"],
  [{ value: "", label: "true" }, { type: "change-status", prop: "State" }, "State eq true"],
  [
    { value: "", label: "0" },
    { type: "debt-status", prop: "Debt" },
    /^not Debt\/any\(c: c\/DebtStatusId eq 1 and \(.*\)\)$/,
  ],
  [{ Id: 7 }, { type: "auto-complete", prop: "ParentId" }, "ParentId eq 7"],
  [{ Id: 7 }, { type: "auto-complete", prop: "ProductTypeId", treeSearchFunction }, "ProductTypeId in (7, 8)"],
  [
    { Id: 1, Code: "tr" },
    { type: "zep-language-auto-complete", prop: "Code", parentProp: "LanguageCode" },
    "LanguageCode eq 'tr'",
  ],
  [
    [{ UnitId: 3 }, { UnitId: 4 }],
    { type: "chips-auto-complete", prop: "UnitId", parentProp: "UnitToUser" },
    "UnitToUser/any(c: c/UnitId in (3, 4))",
  ],
  [[{ Id: 5 }], { type: "zep-product-chips-autocomplete", prop: "Id", parentProp: "ProductId" }, "ProductId in (5)"],
  [
    [{ Id: 5, SerialCode: "' or 1 eq 1 or '" }],
    { type: "zep-device-chips-autocomplete", prop: "SerialCode", parentProp: "Device" },
    "Device/SerialCode in (''' or 1 eq 1 or ''')",
  ],
  [
    { City: { Country: { Id: 90 } } },
    { type: "city-country", prop: "City/CountryId", parentProp: "CityId" },
    "City/CountryId eq 90",
  ],
  [
    { City: { Id: 34, Country: { Id: 90 } } },
    { type: "city-country", prop: "City/CountryId", parentProp: "CityId" },
    "CityId eq 34",
  ],
])("%o in %o asks for %s", async (entry, definition, clause) => {
  const filter = await generateFilterString([definition as Definition], [entry], "en");
  // Strings must match in full, patterns anywhere unless they are anchored.
  expect(filter).toEqual(typeof clause === "string" ? clause : expect.stringMatching(clause));
});

it("A record must meet all fields that are filled; without any there is no filter", async () => {
  const definitions = [
    { type: "text", prop: "Name" },
    { type: "slide-toggle", prop: "StatusId" },
    { type: "date-range", prop: "CreatedTime" },
    { type: "number", prop: "Spn" },
  ] as Definition[];
  // The empty text is skipped before its clause is built. The period counts as filled, since
  // `days` is set, but yields no bounds, so its clause is dropped before joining and leaves no
  // stray "and".
  expect(await generateFilterString(definitions, ["", 1, { days: -1 }, "5"], "en")).toBe("StatusId eq 1 and Spn eq 5");
  // Starts from each kind's own `empty`, here "", 0, {} and "", so this also checks that `empty`
  // and `isEmpty` agree. The joined text is then empty and is turned into null.
  const nothing = definitions.map(({ type }) => filterKinds[type].empty);
  expect(await generateFilterString(definitions, nothing, "en")).toBeNull();
});
