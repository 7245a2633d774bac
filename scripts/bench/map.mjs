import { chromium } from "playwright-core";

import { serveSite } from "../../sandbox/site.ts";
import { startSandbox } from "../../sandbox/start.ts";
import { findChromium } from "../setup/chromium.mjs";
import { longestTaskOf, signIn, watchTasks } from "./visit.mjs";

/**
 * Opens the live map without a graphics card, drags it and zooms. Gives the milliseconds from the arrival of the positions
 * to the first complete picture, those of each frame of the drag, the longest task of all this, and the memory in bytes.
 */
export async function workOnMap(vehicles) {
  const { sandbox, address } = await startSandbox({ vehicles, site: serveSite });
  const browser = await chromium.launch({ executablePath: findChromium(), args: ["--disable-gpu"] });
  const storageState = await signIn(browser, address);
  // What was read at the sign-in would spare the page its work.
  for (const { localStorage } of storageState.origins)
    localStorage.splice(0, Infinity, ...localStorage.filter(({ name }) => name !== "gpsList"));
  const context = await browser.newContext({ storageState, viewport: { width: 1440, height: 900 } });
  const page = await context.newPage();
  await page.addInitScript(() => {
    const look = () => {
      if (document.querySelector("zep-detail-map [role=toolbar]")) window.picture = performance.now();
      else window.requestAnimationFrame(look);
    };
    look();
  });
  await page.goto(`${address}/maps`);
  await page.waitForFunction(() => window.picture, undefined, { timeout: 120_000 });
  const first = await page.evaluate(() => {
    const read = performance.getEntriesByType("resource").find(({ name }) => name.endsWith("GetGpsListCustom"));
    return window.picture - read.responseEnd;
  });
  await page.waitForTimeout(1000);
  await watchTasks(page);
  const frames = await drag(page);
  await zoom(page);
  const longestTask = await longestTaskOf(page);
  const memory = await memoryOf(context, page);
  const growth = vehicles <= 300 ? await openAndClose(context, page) : undefined;
  await browser.close();
  await sandbox.close();
  return { first, frames, longestTask, memory, growth };
}

/** To and fro across the map, as fast as a hand does it. */
export async function drag(page) {
  await page.evaluate(() => {
    window.frames_ = [];
    let last = performance.now();
    const frame = (now) => {
      window.frames_.push(now - last);
      last = now;
      window.requestAnimationFrame(frame);
    };
    window.requestAnimationFrame(frame);
  });
  for (const side of [-1, 1, -1, 1]) {
    await page.mouse.move(720 - side * 300, 450);
    await page.mouse.down();
    for (let step = 0; step < 60; step++) {
      await page.mouse.move(720 - side * 300 + side * 10 * step, 450 + side * 3 * step);
      await page.waitForTimeout(8);
    }
    await page.mouse.up();
  }
  return page.evaluate(() => window.frames_.slice(1));
}

/** In and out again, over and over: what is cleared away after that stops the page, too. */
export async function zoom(page) {
  for (const way of [-1, 1, -1, 1, -1, 1]) {
    for (let step = 0; step < 12; step++) {
      await page.mouse.wheel(0, way * 120);
      await page.waitForTimeout(90);
    }
    await page.waitForTimeout(500);
  }
}

async function memoryOf(context, page) {
  const devtools = await context.newCDPSession(page);
  await devtools.send("HeapProfiler.collectGarbage");
  const { usedSize } = await devtools.send("Runtime.getHeapUsage");
  return usedSize;
}

/** How much the memory has grown, as a share of what it was, while 500 vehicles were opened one after the other. */
async function openAndClose(context, page) {
  const open = (times) =>
    page.evaluate(async (count) => {
      const wait = (time) => new Promise((resolve) => setTimeout(resolve, time));
      const drawers = document.querySelectorAll(".handle");
      drawers.forEach((handle) => handle.click());
      await wait(500);
      for (let turn = 0; turn < count; turn++) {
        const rows = document.querySelectorAll("app-zep-drawer .row");
        rows[turn % rows.length].click();
        await wait(50);
      }
      drawers.forEach((handle) => handle.click());
      await wait(2000);
    }, times);
  // The first ones load code, which the browser compiles better and better: that is no leak.
  await open(200);
  const before = await memoryOf(context, page);
  await open(500);
  return (await memoryOf(context, page)) / before - 1;
}
