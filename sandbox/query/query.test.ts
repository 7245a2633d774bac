/*
 * Sends query texts through `answer` to a small database and compares the Ids, records or refusals
 * that come back. The database is built once and shared, which works because the tests only read.
 * Expected Ids follow from the order in which `sample` creates its rows, so a row added in between
 * shifts them.
 */
import { answer } from "../answer.ts";
import { COMPANY, Database, type Draft, type Row } from "../store.ts";

const company = 7;
/**
 * The place in the list, counted from 1, is the product's Id. The texts cover the different forms
 * of the letter I, the characters that mean something in an address, a c beside a ç, and an empty
 * value.
 */
const names = ["Işık", "IŞIK 2", "i̇stanbul", "O'Neil", "100% Çelik & Co #1 + a", "Zeytin", "Ceviz", "çınar", null];

/** Products with the names above, numbered from 1, and what hangs on them. */
function sample(): Database {
  const db = new Database();
  // The company is set last, so it holds for each row added this way.
  const add = (type: string, ...rows: Draft[]): void =>
    rows.forEach((row) => db.create("system", type, { ...row, [COMPANY]: company }));
  add("ProductType", { ProductTypeNameTranslation: [{ LanguageCode: "tr", Value: "Kazıcı" }] }, {});
  add("Device", { SerialCode: "TK-001" }, { SerialCode: "TK-002" });
  // Odd Ids get product type 1 and even ones type 2, and just the first two have a device. The day
  // of CreatedTime equals the Id, and 21:00 UTC is midnight at +03:00: `ge
  // 2024-03-08T00:00:00+03:00` therefore begins with product 7.
  names.forEach((name, index) =>
    add("Product", {
      Name: `P${index + 1}`,
      SerialNo: name,
      ProductTypeId: 1 + (index % 2),
      DeviceId: index < 2 ? index + 1 : null,
      CreatedTime: `2024-03-0${index + 1}T21:00:00Z`,
    }),
  );
  // Product 2 has debts of both statuses, product 3 one of status 2, the others none. That tells
  // any, all and empty lists apart.
  add("Debt", { ProductId: 2, DebtStatusId: 1 }, { ProductId: 2, DebtStatusId: 2 }, { ProductId: 3, DebtStatusId: 2 });
  // Its SerialNo would match the first filter below, so it would show up there if companies were
  // not kept apart.
  db.create("system", "Product", { Name: "of another company", SerialNo: "Işık", [COMPANY]: 8 });
  return db;
}

describe("queries", () => {
  const db = sample();
  const session = { userId: 1, unitId: 1, companyId: company };

  // `encodeURIComponent` leaves single quotes as they are, so `'o''neil'` is encoded in two pieces
  // and keeps its doubled quote. The plus of an offset such as +03:00 would arrive as a space if
  // it weren't encoded.
  async function read(search: string): Promise<Row[]> {
    // As the client encodes: inside quotes whatever means something in an address, and every plus.
    const query = search.replace(/'[^']*'/g, encodeURIComponent).replaceAll("+", "%2B");
    const request = { service: "system", method: "GET", path: "Products", headers: {}, body: "" } as const;
    return ((await answer(db, session, { ...request, search: query })) as { value: Row[] }).value;
  }

  // `IŞik` and `Işık` both fold to `işik`, while `ISIK` has a plain s and finds nothing. Searching
  // for an empty text finds products 1 to 8, but not 9, whose SerialNo is null. A product without
  // a device counts as having an empty `Device/SerialCode`, which gives product 3. `Debt/all(...)`
  // also holds for products without debts, hence the `Debt/any()` beside it.
  it.each([
    ["contains(tolower(SerialNo), tolower('ışık')) or contains(SerialNo, 'IŞIK')", [1, 2]],
    ["SerialNo eq 'ISIK'", []],
    ["SerialNo eq 'IŞik'", [1]],
    ["SerialNo in ('işik','İSTANBUL')", [1, 3]],
    ["contains(SerialNo, 'iSTANBUL')", [3]],
    ["contains(tolower(SerialNo), tolower('o''neil'))", [4]],
    ["contains(SerialNo, '0% ç')", [5]],
    ["contains(SerialNo, 'k & co #1 + A')", [5]],
    ["contains(SerialNo, '')", [1, 2, 3, 4, 5, 6, 7, 8]],
    ["startswith(SerialNo, 'i') and not endswith(SerialNo, '2')", [1, 3]],
    ["SerialNo eq null", [9]],
    ["Id in (3, 9) and Id ne 9", [3]],
    ["not(Id in (1,2,3,4,5,6,7))", [8, 9]],
    ["Id in ()", []],
    [" 1 eq 1  and Id le 2", [1, 2]],
    ["1 eq 2 or Id eq 2", [2]],
    ["Id eq 1 or Id eq 2 and Id eq 3", [1]],
    ["CreatedTime ge 2024-03-08T00:00:00+03:00", [7, 8, 9]],
    ["CreatedTime gt 2024-03-08T21:00:00Z", [9]],
    ["CreatedTime le 2024-03-01T21:00:00.500Z", [1]],
    ["CreatedTime ge 2024-03-09T21:00:00.500Z", []],
    ["Device/SerialCode in ('tk-001')", [1]],
    ["Device/SerialCode eq null and Id lt 4", [3]],
    ["Debt/any(c: c/DebtStatusId eq 1)", [2]],
    ["Debt/any() and not Debt/any(c: c/DebtStatusId eq 1)", [3]],
    ["Debt/all(c: c/DebtStatusId eq 2) and Debt/any()", [3]],
    ["Debt/any(c: c/Product/Debt/any(d: d/Id ne c/Id))", [2]],
    [
      "ProductType/ProductTypeNameTranslation/any(c: c/LanguageCode eq 'tr' and contains(c/Value, 'KAZICI')) and Id lt 4",
      [1, 3],
    ],
  ])("%s", async (filter, ids) => {
    // The order is compared as well: without $orderby rows stand by key.
    expect((await read(`$filter=${filter}`)).map(({ Id }) => Id)).toEqual(ids);
  });

  it("orders as in the Turkish alphabet, empty values first, equal ones by key, and cuts out the page", async () => {
    const ids = (await read("$orderby=SerialNo")).map(({ Id }) => Id);
    // Null comes first, then the digit of product 5. Ceviz (7) precedes çınar (8), and i̇stanbul
    // (3) precedes Işık (1), because s ranks before ş.
    expect(ids).toEqual([9, 5, 7, 8, 3, 1, 2, 4, 6]);
    // Type 2 comes first with 6, 4, 2, 8 by descending SerialNo; skipping one and taking three
    // leaves 4, 2, 8. The spaces around the equals sign and the capital DESC are part of the test.
    const page = await read("$orderby = ProductTypeId DESC, SerialNo desc&$top=3&$skip=1");
    expect(page.map(({ Id }) => Id)).toEqual([4, 2, 8]);
  });

  it("expands with options of its own and gives the fields that are asked for", async () => {
    // Product 2 has debts 1 and 2; descending order and $top=1 leave debt 2. Product 1 has none
    // and gets an empty list, not null.
    const debts =
      "$expand=Debt($filter=DebtStatusId ge 1;$orderby = Id desc; $top=1; $select=Id;$expand=Product($select=Name))";
    // Device is a single record, so its $top=0 doesn't take it away.
    expect(
      await read(`$select=Id&$filter=Id in (1,2)&${debts}, Device($orderby=Id desc;$top=0;$select=SerialCode)`),
    ).toEqual([
      { Id: 1, Debt: [], Device: { SerialCode: "TK-001" } },
      { Id: 2, Debt: [{ Id: 2, Product: { Name: "P2" } }], Device: { SerialCode: "TK-002" } },
    ]);
  });

  // Names and operators are strict about case, unlike the texts they compare: `name` and `EQ` are
  // both refused. Wrong names inside $expand are refused as well, not just those at the outer
  // level.
  it.each([
    ["$filter=Colour eq 1", 'Product has no "Colour"'],
    ["$filter=name eq 'x'", 'Product has no "name"'],
    ["$filter=Device/Colour eq 1", 'Device has no "Colour"'],
    ["$filter=(Id eq 1", '")" is missing at the end'],
    ["$filter=Id eq 1)", "a bracket closes that never opened"],
    ["$filter=Debt[0]/Id eq 1", 'a path has no index before "[0]'],
    ["$filter=Name eq 5", "Name is a text, 5 is a number"],
    ["$filter=Id eq '5'", "Id is a number"],
    ["$filter=Id in ('5')", "Id is a number"],
    ["$filter=CreatedTime ge '2024-03-01'", "CreatedTime is a time"],
    ["$filter=CreatedTime ge 2024-03-01T00:00:00", "is no time with Z or an offset"],
    ["$filter=contains(Id, 'x')", "contains takes texts"],
    ["$filter=contains(Name, 'x", "a closing quote is missing"],
    ["$filter=Debt eq 1", '"Debt" of Product is a list'],
    ["$filter=Debt/DebtStatusId eq 1", '"Debt" of Product is a list'],
    ["$filter=Device eq 1", '"Device" of Product is a record'],
    ["$filter=Device/any()", "is no list"],
    ["$filter=Name", "Name is no condition"],
    ["$filter=length(Name) eq 5", 'there is no function "length"'],
    ["$filter=Id EQ 5", 'something is wrong before "EQ 5"'],
    ["$orderby=Debt", '"Debt" of Product is a list'],
    ["$orderby=Id down", "something is wrong"],
    ["$select=Device", '"Device" of Product is no field'],
    ["$expand=Colours", 'Product has no "Colours"'],
    ["$expand=Name", "is a field"],
    ["$expand=Device($filter=Colour eq 1)", 'Device has no "Colour"'],
    ["$expand=Device($expand=Simcard", '";" or ")" is missing'],
    ["$top=-1", "a whole number is missing"],
    ["$search=x", 'there is no option "$search"'],
    ["top=5", 'there is no option "top"'],
  ])("refuses %s", async (search, reason) => {
    // A part of the message is enough, so its other words may change without breaking the test.
    await expect(read(search)).rejects.toMatchObject({
      status: 400,
      message: expect.stringContaining(reason) as string,
    });
  });
});
