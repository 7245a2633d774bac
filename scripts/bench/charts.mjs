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

/**
 * Runs a designed report of one chart over all of 10,000 machines, several times. Gives the milliseconds from each reply to
 * the picture, and the longest that the page was busy at a time once it had read the reply.
 */
export async function drawFleet() {
  let report;
  const { page, end } = await openFilled("/home", (db) => (report = designFleetReport(db)), 10_000);
  await page.goto(new URL(`/reports/client-report/${report}`, page.url()).href);
  const pictures = [];
  const tasks = [];
  for (let times = 0; times < 4; times++) {
    await page.locator("zep-chart canvas").waitFor();
    await page.waitForLoadState("networkidle");
    await watchTasks(page);
    // The chart may be gone and back before the press has ended here.
    await page.evaluate(`window.drawing = (${drawingOf})(); undefined`);
    await page.getByRole("button", { name: "Oluştur" }).click();
    const { picture, drawing } = await page.evaluate(() => window.drawing);
    pictures.push(picture);
    tasks.push(...drawing);
  }
  await end();
  return { pictures, longestTask: Math.max(0, ...tasks) };
}

/** In the page: the time from the reply to the first frame with a new chart, and the tasks after the one that reads it. */
async function drawingOf() {
  const frame = () => new Promise((resolve) => window.requestAnimationFrame(resolve));
  while (document.querySelector("zep-chart")) await frame();
  while (!document.querySelector("zep-chart canvas")) await frame();
  await frame();
  const end = performance.now();
  const replies = performance.getEntriesByType("resource").filter((entry) => entry.name.includes("BasedReportResults"));
  const { responseEnd } = replies.at(-1);
  // The observer tells a task after its end.
  await new Promise((resolve) => setTimeout(resolve, 500));
  const [, ...drawing] = window.tasks.filter(({ startTime, duration }) => startTime + duration > responseEnd);
  return { picture: end - responseEnd, drawing: drawing.map(({ duration }) => duration) };
}

function designFleetReport(db) {
  const [{ Id: UserId, CompanyId }] = db.source("auth", "User").where("UserName", "admin@example.com");
  const machines = db.source("system", "Product").where("$company", CompanyId);
  const chart = { ChartName: "Fuel", ChartTypeId: 1, ParameterId: 1, ReportDataProcessTypeId: 1, Size: 100, CompanyId };
  const { Id: ReportId } = db.create("system", "Report", {
    ...{ ReportName: "Fleet", MultipleParameterReport: false, CompanyId, $company: CompanyId },
    Area: [{ SortNumber: 1, Type: "row", Size: 100, Chart: [chart] }],
  });
  db.create("system", "ReportFeatures", {
    ...{ UserId, ReportId, DatePeriodDays: 7, $company: CompanyId },
    ReportFeaturesToProduct: machines.map(({ Id }) => ({ ProductId: Id })),
  });
  return ReportId;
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
