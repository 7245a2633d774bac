import assert from "node:assert/strict";
import { after } from "node:test";

import { chromium } from "playwright-core";

import { serveSite } from "../sandbox/site.ts";
import { startSandbox } from "../sandbox/start.ts";
import { findChromium } from "../scripts/setup/chromium.mjs";

/** The built client with its stand-in back ends, in a real browser. */

export const desk = { width: 1440, height: 900 };
export const phone = { width: 390, height: 844 };

export const { sandbox, address } = await startSandbox({ vehicles: 50, site: serveSite });
const browser = await chromium.launch({ executablePath: findChromium() });
after(async () => {
  await browser.close();
  await sandbox.close();
});

/**
 * Opens an address of the client as a new visitor, until the test ends. The test fails when the page reports an error or
 * breaks its content policy, but for the complaints that it expects.
 */
export async function open(test, path = "/", { size = desk, locale = "en", expected = /^$/ } = {}) {
  const context = await browser.newContext({ baseURL: address, viewport: size, locale, hasTouch: size === phone });
  const page = await context.newPage();
  const complaints = [];
  page.on("pageerror", (error) => complaints.push(String(error)));
  page.on("console", (message) => {
    if (message.type() === "error") complaints.push(`${message.text()} ${message.location().url}`);
  });
  test.after(async () => {
    await context.close();
    assert.deepEqual(
      complaints.filter((complaint) => !expected.test(complaint)),
      [],
    );
  });
  await page.goto(path);
  return page;
}
