import { openFilled, timeToChange } from "./visit.mjs";

const TYPES = 1000;
const PARAMETERS_OF_EACH = 30;

/**
 * Works with 1,000 product types that have 30 parameters each. Gives the milliseconds from each press to the part of the
 * tree or the page of parameters that it brings, and the longest that the page was busy at a time.
 */
export async function workWithTypes() {
  const { page, end } = await openFilled("/product-types", fill);

  const tab = (place) => page.getByRole("tab").nth(place);
  const tree = [await timeToChange(page, "mat-tab-body:nth-child(2)", () => tab(1).click())];
  for (const name of ["Type 0", "Type 21", "Type 22"])
    tree.push(
      await timeToChange(page, "zep-tree", () =>
        page.getByRole("button", { name: `Toggle ${name}`, exact: true }).click(),
      ),
    );

  await tab(2).click();
  const rows = [];
  const list = "mat-tab-body:nth-child(3)";
  await page.locator(`${list} tr.row`).first().waitFor();
  const press = async (act) => rows.push(await timeToChange(page, `${list} tbody`, act));
  for (let times = 0; times < 3; times++)
    await press(() => page.locator(`${list} zep-paginator button`).last().click());
  const search = page.locator(`${list} input[type=search]`);
  await search.fill("type 49");
  await press(() => search.press("Enter"));
  return { tree, rows, longestTask: await end() };
}

/** One type has 200 right below it; each of the others has ten. */
function fill(db) {
  const definitions = db.source("system", "ParameterDefinition").all().slice(0, PARAMETERS_OF_EACH);
  const ids = [];
  const links = db.table("system", "ProductTypeToParameterDefinition");
  for (let index = 0; index < TYPES; index++) {
    const names = [{ LanguageCode: "tr", Value: `Type ${index}` }];
    const ParentId = index < 201 ? (ids[0] ?? null) : ids[Math.floor(index / 10)];
    const type = db.create("system", "ProductType", {
      ParentId,
      StatusId: 1,
      ProductTypeTranslation: names,
      ProductTypeNameTranslation: names,
    });
    ids.push(type.Id);
    for (const { Id, ParameterId } of definitions)
      links.insert({ ProductTypeId: type.Id, ParameterDefinitionId: Id, ParameterId, LocalParameterNumber: Id });
  }
}
