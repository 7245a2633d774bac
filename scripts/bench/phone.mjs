import { chromium } from "playwright-core";

import { serveSite } from "../../sandbox/site.ts";
import { startSandbox } from "../../sandbox/start.ts";
import { findChromium } from "../setup/chromium.mjs";
import { signIn } from "./visit.mjs";

/** A phone at a building site. */
const processorSlowdown = 6;
const line = { offline: false, latency: 150, downloadThroughput: 1.6e6 / 8, uploadThroughput: 0.75e6 / 8 };
const upright = { width: 390, height: 844 };
/** Held sideways, it has the charts in its menu. */
const sideways = { width: 844, height: 390 };

/**
 * Goes four ways on a slow phone with 10,000 vehicles, each time as somebody who was never there. Gives the milliseconds
 * from the press to what it is about.
 */
export async function goByPhone(times = 3) {
  const { sandbox, address } = await startSandbox({ vehicles: 10_000, site: serveSite });
  const browser = await chromium.launch({ executablePath: findChromium(), args: ["--disable-gpu"] });
  const storageState = await signIn(browser, address);

  /** A page that has come to rest before the line and the processor grow slow: whoever reads it has the time for that. */
  const standing = async (path, viewport = upright) => {
    const context = await browser.newContext({ storageState, viewport, hasTouch: true });
    const page = await context.newPage();
    await page.goto(address + path, { waitUntil: "networkidle" });
    // Code for the next pages comes now.
    await page.waitForTimeout(4000);
    await slowDown(page);
    return page;
  };
  const fromMenu = async (name, part, viewport, group) => {
    const page = await standing("/home", viewport);
    const menu = page.getByRole("navigation", { name: "Menü" });
    await page.getByRole("button", { name: "Menü" }).tap();
    if (group) await menu.getByRole("button", { name: group }).tap();
    return timeTo(page, part, menu.getByRole("link", { name, exact: true }));
  };
  const ways = {
    list: () => fromMenu("Ürün listesi", "zep-list-page tbody tr"),
    map: async () => {
      const context = await browser.newContext({ viewport: upright, hasTouch: true });
      const page = await context.newPage();
      await slowDown(page);
      await page.goto(`${address}/login`);
      // As fast as people type on glass.
      await page.locator("input").nth(0).pressSequentially("admin@example.com", { delay: 150 });
      await page.locator("input").nth(1).pressSequentially("sandbox", { delay: 150 });
      return timeTo(page, "zep-detail-map [role=toolbar]", page.getByRole("button", { name: "Giriş yap" }));
    },
    product: async () => {
      const page = await standing("/products");
      return timeTo(page, "product-detail h2", page.locator("tbody a").first());
    },
    chart: () => fromMenu("Ürün raporları", "zep-chart canvas", sideways, "Raporlar"),
  };

  const measured = {};
  for (const [name, go] of Object.entries(ways)) {
    measured[name] = [];
    for (let count = 0; count < times; count++) {
      measured[name].push(await go());
      await Promise.all(browser.contexts().map((context) => context.close()));
    }
  }
  await browser.close();
  await sandbox.close();
  return measured;
}

async function slowDown(page) {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send("Network.enable");
  await devtools.send("Network.emulateNetworkConditions", line);
  await devtools.send("Emulation.setCPUThrottlingRate", { rate: processorSlowdown });
}

/** Counted in the page, from the press to the first frame in which something stands. */
async function timeTo(page, part, pressed) {
  await page.evaluate((part) => {
    window.arrival = new Promise((resolve, reject) => {
      let begin;
      setTimeout(() => reject(new Error(`There is no ${part}.`)), 60_000);
      window.addEventListener("pointerdown", () => (begin = performance.now()), { once: true, capture: true });
      const look = () =>
        begin && document.querySelector(part) ? resolve(performance.now() - begin) : window.requestAnimationFrame(look);
      look();
    });
  }, part);
  await pressed.tap();
  return page.evaluate(() => window.arrival);
}
