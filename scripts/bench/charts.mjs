import { longestTaskOf, openFilled, watchTasks } from "./visit.mjs";

/** A day of one vehicle has so many points. */
const POINTS = 144;

/**
 * Draws reports of 10,000 points and of 300 lines, with the figures below them. Gives the milliseconds from each reply to
 * the picture, and the longest that the page was busy while the pointer went over both.
 */
export async function drawCharts() {
  const { page, end } = await openFilled("/reports/product-reports", fill, 320);
  const draw = async (name) => {
    await page.getByRole("tab", { name }).focus();
    await page.keyboard.press("Enter");
    return page.evaluate(pictureOf, name);
  };
  const [points, lines] = [[], []];
  for (let times = 0; times < 4; times++) {
    points.push(await draw("10,000 points"));
    lines.push(await draw("300 lines"));
  }
  await watchTasks(page);
  const { x, y, width } = await page.locator("zep-chart .stage").boundingBox();
  await page.mouse.move(x + 100, y + 50);
  await page.mouse.move(x + width - 100, y + 200, { steps: 60 });
  const longestTask = await longestTaskOf(page);
  await end();
  // The first one loads the code that draws.
  return { points: points.slice(1), lines: lines.slice(1), longestTask };
}

/** In the page: the time from the last reply to the first frame that has the chart of this name. */
async function pictureOf(name) {
  const frame = () => new Promise((resolve) => window.requestAnimationFrame(resolve));
  while (document.querySelector("zep-chart h3")?.textContent !== name || !document.querySelector("zep-chart canvas"))
    await frame();
  await frame();
  const replies = performance.getEntriesByType("resource").filter((entry) => entry.name.includes("BasedReportResults"));
  return performance.now() - replies.at(-1).responseEnd;
}

function fill(db) {
  const [{ Id: UserId, CompanyId }] = db.source("auth", "User").where("UserName", "admin@example.com");
  const products = db.source("system", "Product").where("$company", CompanyId);
  const running = products.filter(({ DeviceId, StatusId }) => DeviceId && StatusId === 1);
  for (const [name, count] of [
    ["10,000 points", Math.ceil(10_000 / POINTS)],
    ["300 lines", 300],
  ])
    db.create("system", "ProductReport", {
      ...{ ReportName: name, ChartName: name, ChartTypeId: 1, ParameterId: 2, ReportDataProcessTypeId: 1 },
      ...{ DatePeriodDays: 1, UserId, CompanyId, $company: CompanyId },
      ProductReportToProduct: running.slice(0, count).map(({ Id }) => ({ ProductId: Id })),
    });
}
