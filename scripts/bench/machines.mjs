import { openFilled, timeToChange } from "./visit.mjs";

/**
 * Goes through the faults of many machines, then through what each kind of maintenance has to say of them. Gives the
 * milliseconds from each press to its rows, and the longest that the pages were busy at a time.
 */
export async function workWithMachines(count) {
  const faults = await openFilled("/faults", undefined, count);
  const faultRows = await work(faults.page, [next, next, search("06"), search("motor")]);
  const busy = [await faults.end()];

  const maintenance = await openFilled("/maintenances", undefined, count);
  // One of those that most machines need, and that doesn't show already.
  const other = (page) =>
    page
      .locator("[aria-current=false]", { hasText: /^\s*(250|500|1000) / })
      .last()
      .click();
  const rows = await work(maintenance.page, [other, next, other, search("ex"), other]);
  busy.push(await maintenance.end());
  return { faults: faultRows, maintenance: rows, longestTask: Math.max(...busy) };
}

const next = (page) => page.locator("zep-paginator button").last().click();

function search(text) {
  return async (page) => {
    await page.locator("input[type=search]").fill(text);
    await page.keyboard.press("Enter");
  };
}

async function work(page, presses) {
  const times = [];
  for (const press of presses) times.push(await timeToChange(page, "tbody", () => press(page)));
  return times;
}
