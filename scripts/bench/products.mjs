import { openFilled, timeToChange, watchTasks } from "./visit.mjs";

/**
 * Looks through 100,000 products, then at the home page and some dashboards of a company with 10,000. Gives the milliseconds
 * from each press to what it brings, and the longest that the pages were busy at a time.
 */
export async function workWithProducts() {
  const many = await openFilled("/products", undefined, 100_000);
  const rows = [];
  const press = async (act) => rows.push(await timeToChange(many.page, "tbody", act));
  for (let times = 0; times < 4; times++) await press(() => many.page.locator("zep-paginator button").last().click());
  await many.page.locator("input[type=search]").fill("kazıcı");
  await press(() => many.page.keyboard.press("Enter"));
  const inList = await many.end();

  const { page, end } = await openFilled("/products", undefined, 10_000);
  const home = [];
  for (let times = 0; times < 3; times++) {
    home.push(await timeToChange(page, "home-layout-one", () => openHome(page)));
    await page.goBack({ waitUntil: "networkidle" });
  }
  const dashboards = [];
  for (const id of [1, 2, 3, 4]) {
    await page.goto(new URL(`/products/${id}`, page.url()).href, { waitUntil: "networkidle" });
    await watchTasks(page);
    dashboards.push(
      await timeToChange(page, "product-single-dashboard-component .scroll", () =>
        page.getByRole("tab").nth(1).click(),
      ),
    );
  }
  return { rows, home, dashboards, longestTask: Math.max(inList, await end()) };
}

/** The closed menu shows the icon alone. */
function openHome(page) {
  return page
    .locator("a[href='/home']")
    .first()
    .click({ position: { x: 30, y: 20 } });
}
