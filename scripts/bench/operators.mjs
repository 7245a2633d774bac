import { openFilled, timeToChange, watchTasks } from "./visit.mjs";

const OPERATORS = 3000;

/**
 * Opens the page with 3,000 operators and goes from one to the next. Gives the milliseconds from each press to the
 * assignments that it brings, and the longest that the page was busy at a time, from its opening on.
 */
export async function workWithOperators() {
  const { page, end } = await openFilled("/simcards", fill);
  await watchTasks(page);
  await page.evaluate(() => {
    window.history.pushState(null, "", "/user-operator");
    window.dispatchEvent(new window.PopStateEvent("popstate"));
  });
  const list = page.locator("zep-side-list ul");
  const rows = [];
  for (const number of [10, 50, 100, 200, 500]) {
    const entry = list.getByRole("button", { name: `Operator ${OPERATORS - number} Last`, exact: true });
    // Only what is in sight is drawn.
    await list.getByRole("button").first().waitFor();
    await list.evaluate((list, top) => list.scrollTo({ top }), number * 36);
    await entry.waitFor();
    rows.push(await timeToChange(page, "tbody", () => entry.click()));
  }
  return { rows, longestTask: await end() };
}

/** Each of them has had ten machines. */
function fill(db) {
  const [product] = db.source("system", "Product").all();
  const { Id: ProductId, $company } = product;
  for (let index = 0; index < OPERATORS; index++) {
    const person = { Name: `Operator ${index}`, Surname: "Last", StatusId: 1, UnitId: 1, $company };
    const { Id } = db.create("system", "UserOperator", person);
    for (let debt = 0; debt < 10; debt++) {
      const EndDate = new Date(Date.now() - (index + debt) * 60_000).toISOString();
      const times = { StartDate: "2026-01-01T08:00:00Z", EndDate };
      db.create("system", "Debt", { ...times, UserOperatorId: Id, ProductId, DebtStatusId: 2, $company });
    }
  }
}
