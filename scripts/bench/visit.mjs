import { chromium } from "playwright-core";

import { serveSite } from "../../sandbox/site.ts";
import { startSandbox } from "../../sandbox/start.ts";
import { findChromium } from "../setup/chromium.mjs";

/** What all measurements in the browser share. */

/** Opens a page on a small company whose database was filled first. `end` gives the longest that the page was busy. */
export async function openFilled(path, fill = () => undefined, vehicles = 50, args = []) {
  const { sandbox, address } = await startSandbox({ vehicles, site: serveSite });
  fill(sandbox.db);
  const browser = await chromium.launch({ executablePath: findChromium(), args });
  const storageState = await signIn(browser, address);
  const context = await browser.newContext({ storageState, viewport: { width: 1440, height: 900 } });
  const page = await context.newPage();
  await page.goto(address + path, { waitUntil: "networkidle" });
  await watchTasks(page);
  const end = async () => {
    const longestTask = await longestTaskOf(page);
    await browser.close();
    await sandbox.close();
    return longestTask;
  };
  return { page, end };
}

/** Signs the sandbox's administrator in and gives the storage that he leaves behind. */
export async function signIn(browser, address) {
  const context = await browser.newContext();
  const page = await context.newPage();
  await page.goto(`${address}/login`);
  await page.locator("input").nth(0).fill("admin@example.com");
  await page.locator("input").nth(1).fill("sandbox");
  await page.keyboard.press("Enter");
  await page.waitForURL((url) => url.pathname !== "/login");
  await page.waitForTimeout(500);
  return context.storageState();
}

/** Counts the compressed scripts that the page loads from now on. Headers, which differ from host to host, don't count. */
export async function countScripts(page) {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send("Network.enable");
  const scripts = new Set();
  let bytes = 0;
  devtools.on("Network.responseReceived", ({ requestId, type }) => type === "Script" && scripts.add(requestId));
  devtools.on("Network.dataReceived", ({ requestId, encodedDataLength }) => {
    if (scripts.has(requestId)) bytes += encodedDataLength;
  });
  return { devtools, bytes: () => bytes };
}

/** From now on the page keeps how long each task above 50 ms took. */
export function watchTasks(page) {
  return page.evaluate(() => {
    window.tasks = [];
    window.observer ??= new PerformanceObserver((list) => window.tasks.push(...list.getEntries()));
    window.observer.observe({ entryTypes: ["longtask"] });
  });
}

export function longestTaskOf(page) {
  return page.evaluate(() => Math.max(0, ...window.tasks.map(({ duration }) => duration)));
}

/**
 * Counted in the page, from the press or key to the first frame in which a part of it has something else to say, with
 * nothing in it on its way any more.
 */
export async function timeToChange(page, part, act) {
  await page.evaluate((part) => {
    const text = () => document.querySelector(part)?.textContent;
    window.change = new Promise((resolve, reject) => {
      const begin = () => {
        const [former, start] = [text(), performance.now()];
        const isWaiting = () =>
          !text()?.trim() || text() === former || !!document.querySelector(`${part} [role=status]`);
        const look = () => (isWaiting() ? window.requestAnimationFrame(look) : resolve(performance.now() - start));
        look();
      };
      for (const kind of ["pointerdown", "keydown"])
        window.addEventListener(kind, begin, { once: true, capture: true });
      setTimeout(() => reject(new Error(`Nothing else shows in ${part}.`)), 30_000);
    });
  }, part);
  await act();
  return page.evaluate(() => window.change);
}
