import { chromium } from "playwright-core";

import { menu } from "../../sandbox/data/menu.ts";
import { serveSite } from "../../sandbox/site.ts";
import { startSandbox } from "../../sandbox/start.ts";
import { findChromium } from "../setup/chromium.mjs";
import { countScripts, longestTaskOf, signIn, timeToChange, watchTasks } from "./visit.mjs";

/** What the menu leads to besides lists. */
const others = /^\/(maps|home|diagnostic)$|(unit|product|group|feature|parameter|general|admin)-reports?$/;

/** The bytes of script that each page with a list needs when nothing of it was loaded before. */
export async function loadLists() {
  const { sandbox, address } = await startSandbox({ vehicles: 50, site: serveSite });
  const browser = await chromium.launch({ executablePath: findChromium() });
  const signedIn = await signIn(browser, address);
  const sizes = [];
  for (const { url } of menu) {
    if (!url || others.test(url)) continue;
    const context = await browser.newContext({ storageState: signedIn, viewport: { width: 1440, height: 900 } });
    const page = await context.newPage();
    const scripts = await countScripts(page);
    await page.goto(address + url, { waitUntil: "networkidle" });
    sizes.push(scripts.bytes());
    await context.close();
  }
  await browser.close();
  await sandbox.close();
  return sizes;
}

/**
 * Works in the list of 100,000 telematics units. Gives the milliseconds from each press to the rows that it brings, and the
 * longest that the page was busy at a time.
 */
export async function workInLongList() {
  const { sandbox, address } = await startSandbox({ vehicles: 100_000, site: serveSite });
  const browser = await chromium.launch({ executablePath: findChromium() });
  const signedIn = await signIn(browser, address);
  const context = await browser.newContext({ storageState: signedIn, viewport: { width: 1440, height: 900 } });
  const page = await context.newPage();
  await page.goto(`${address}/devices`, { waitUntil: "networkidle" });

  const presses = [];
  const press = async (act) => presses.push(await timeToChange(page, "tbody", act));
  for (let times = 0; times < 5; times++) await press(() => page.locator("zep-paginator button").last().click());
  await press(() => page.locator("th button").nth(1).click());
  const search = page.locator("zep-quick-filter input");
  await watchTasks(page);
  await search.pressSequentially("86245104", { delay: 30 });
  await press(() => search.press("Enter"));
  const longestTask = await longestTaskOf(page);
  await browser.close();
  await sandbox.close();
  return { presses, longestTask };
}
