import { longestTaskOf, openFilled, timeToChange, watchTasks } from "./visit.mjs";

const UNITS = 5000;
const IN_ONE_BRANCH = 1000;
const NOTIFICATIONS = 100_000;

/**
 * Opens branches of the tree of 5,000 units, then looks through 100,000 notifications. Gives the milliseconds from each
 * press to the rows that it brings, and the longest that the page was busy at a time.
 */
export async function workWithUnits() {
  const { page, end } = await openFilled("/units?tab=tree", fill);
  const branches = [];
  const toggle = (name) => page.getByRole("button", { name: `Toggle ${name}`, exact: true }).click();
  for (const name of ["İstanbul Genel Müdürlüğü", "Unit 0", "Unit 3", "Unit 0", "Unit 0"])
    branches.push(await timeToChange(page, "zep-tree", () => toggle(name)));
  await page.locator("zep-tree").hover();
  for (let times = 0; times < 20; times++) await page.mouse.wheel(0, 1000);
  const inTree = await longestTaskOf(page);

  await page.goto(new URL("/notification", page.url()).href, { waitUntil: "networkidle" });
  await watchTasks(page);
  const rows = [];
  const press = async (act) => rows.push(await timeToChange(page, "tbody", act));
  for (let times = 0; times < 3; times++) await press(() => page.locator("zep-paginator button").last().click());
  const search = page.locator("zep-quick-filter input");
  await search.fill("plate 4711");
  await press(() => search.press("Enter"));
  return { branches, rows, longestTask: Math.max(inTree, await end()) };
}

/** One unit has 1,000 right below it; each of those has four. */
function fill(db) {
  const { $company } = db.source("system", "Unit").find(1);
  const ids = [];
  for (let index = 0; index < UNITS; index++) {
    const ParentId = index ? ids[index <= IN_ONE_BRANCH ? 0 : 1 + Math.floor((index - IN_ONE_BRANCH - 1) / 4)] : 1;
    const name = `Unit ${index}`;
    const unit = { ShortName: name, FullName: name, ParentId, StatusId: 1, $company };
    ids.push(db.create("system", "Unit", unit).Id);
  }
  const [event] = db.source("event", "EventList").all();
  for (let index = 0; index < NOTIFICATIONS; index++)
    db.table("event", "EventList").insert({ ...event, Id: 0, DataObject: `{Plate: 'Plate ${index}', Time: '12:00'}` });
}
