/*
 * Measures a catalogue page in two passes over its tabs, then on the editors of single rows. Both
 * passes add to the same list: three page turns and one search per tab, so eight times in all. The
 * editors come last because they open from the rows that the search left in the second tab.
 */
import { openFilled, timeToChange } from "./visit.mjs";

const PARAMETERS = 5000;
const DEFINITIONS = 20_000;

/**
 * Works in a catalogue of 5,000 parameters with four definitions each. Gives the milliseconds from each press to the rows
 * or the editor that it brings, and the longest that the page was busy at a time.
 */
export async function workInCatalogue() {
  const { page, end } = await openFilled("/parameters", fill);

  const [rows, editors] = [[], []];
  for (const place of [1, 2]) {
    await page
      .getByRole("tab")
      .nth(place - 1)
      .click();
    // Counts from 1, while nth() above counts from 0.
    const tab = `mat-tab-body:nth-child(${place})`;
    await page.locator(`${tab} tr.row`).first().waitFor();
    const press = async (act) => rows.push(await timeToChange(page, `${tab} tbody`, act));
    for (let times = 0; times < 3; times++)
      await press(() => page.locator(`${tab} zep-paginator button`).last().click());
    const search = page.locator(`${tab} input[type=search]`);
    // Typed outside the timed press, so only Enter counts.
    await search.fill("sensor 49");
    await press(() => search.press("Enter"));
  }
  for (let times = 0; times < 3; times++) {
    const open = page.locator("mat-tab-body:nth-child(2) tr.row button").nth(times);
    editors.push(await timeToChange(page, "zep-side-editor .fields", () => open.click()));
    await page.getByRole("button", { name: "Kapat" }).click();
    // Without this wait, the next press could still meet the fields of the last editor.
    await page.locator("zep-side-editor").waitFor({ state: "detached" });
  }
  return { rows, editors, longestTask: await end() };
}

function fill(db) {
  // Needs at least one parameter to be there already.
  const [{ CompanyId, CreatedTime }] = db.source("system", "Parameter").all();
  const common = { CompanyId, CreatedTime, StatusId: 1 };
  for (let index = 0; index < PARAMETERS; index++) {
    // Fixed, so that the definitions below can work out their ParameterId: index 5,003 gives
    // 100,003, as index 3 does.
    const Id = 100_000 + index;
    const ParameterTranslation = ["tr", "en"].map((LanguageCode) => ({ LanguageCode, Value: `Sensor ${index}` }));
    const details = { ShortDesc: `SENSOR_${index}`, CustomOrder: index, IsCanBusOn: false, ParameterTranslation };
    db.create("system", "Parameter", { ...common, ...details, Id });
  }
  for (let index = 0; index < DEFINITIONS; index++)
    db.create("system", "ParameterDefinition", {
      ParameterId: 100_000 + (index % PARAMETERS),
      ParameterSourceId: 1,
      VariableTypeId: 12,
      ParameterUnitTypeId: 10,
      Desc: `Sensor ${index}`,
      StatusId: 1,
    });
}
