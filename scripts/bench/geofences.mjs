import { drag, zoom } from "./map.mjs";
import { longestTaskOf, openFilled, timeToChange, watchTasks } from "./visit.mjs";

/**
 * Looks for the longest breach of a large geofence and follows its route. Gives the milliseconds from each press to its
 * rows and to the whole map, and the longest that the page was busy at a time while the map was dragged and zoomed.
 */
export async function followBreaches() {
  const { page, end } = await openFilled("/geofence-breach", undefined, 300, ["--disable-gpu"]);
  const rows = [];
  const press = async (button) => rows.push(await timeToChange(page, "tbody", () => button.click()));
  const choose = (name) => press(page.getByRole("button", { name, exact: true }));
  const routes = [];
  for (let times = 0; times < 3; times++) {
    if (times) await page.goBack();
    // The page opens with the region.
    await page.locator("tr.row").first().waitFor();
    await choose("Seyitömer Ocağı Sınırı");
    await choose("Marmara Bölgesi");
    // Up, then down.
    for (let presses = 0; presses < 2; presses++) await press(page.getByRole("button", { name: "İhlal süresi" }));
    const route = page.locator("tr.row a").first();
    routes.push(await timeToChange(page, "geofence-breach-map [role=dialog]", () => route.click()));
  }
  await page.waitForTimeout(1000);
  await watchTasks(page);
  await drag(page);
  await zoom(page);
  const longestTask = await longestTaskOf(page);
  await end();
  return { rows, routes, longestTask };
}
