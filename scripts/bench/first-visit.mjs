import { chromium } from "playwright-core";

import { serveSite } from "../../sandbox/site.ts";
import { startSandbox } from "../../sandbox/start.ts";
import { findChromium } from "../setup/chromium.mjs";
import { countScripts } from "./visit.mjs";

/** A phone of some years ago on a slow mobile line. */
const processorSlowdown = 4;
const line = { offline: false, latency: 150, downloadThroughput: 1.6e6 / 8, uploadThroughput: 0.75e6 / 8 };

/**
 * Opens a page several times as somebody who was never there. Gives for each visit the bytes of script that came over
 * the line, and the milliseconds until the largest element stood.
 */
export async function firstVisits(path, count) {
  const { sandbox, address } = await startSandbox({ vehicles: 50, site: serveSite });
  const browser = await chromium.launch({ executablePath: findChromium() });
  const visits = [];
  for (let index = 0; index < count; index++) visits.push(await firstVisit(browser, address + path));
  await browser.close();
  await sandbox.close();
  return visits;
}

async function firstVisit(browser, url) {
  const context = await browser.newContext({ viewport: { width: 1440, height: 900 } });
  const page = await context.newPage();
  const { devtools, bytes } = await countScripts(page);
  await devtools.send("Network.emulateNetworkConditions", line);
  await devtools.send("Emulation.setCPUThrottlingRate", { rate: processorSlowdown });
  await page.goto(url, { waitUntil: "networkidle" });
  const largest = await page.evaluate(
    () =>
      new Promise((found) => {
        const observer = new PerformanceObserver((list) => found(list.getEntries().at(-1).startTime));
        observer.observe({ type: "largest-contentful-paint", buffered: true });
      }),
  );
  await context.close();
  return { scripts: bytes(), largest };
}
