/*
 * Checks the home page, its widgets on the stage page, and the reports listed for a product, all
 * in a browser as an administrator. The tests follow links and wait for texts or for a number of
 * elements, so an element picked by a high index stands for "at least that many".
 */
import assert from "node:assert/strict";
import { test } from "node:test";

import { open, phone, search } from "./client.mjs";

const user = "admin@example.com";

test("The home page leads to what it tells of", async (t) => {
  const page = await open(t, "/home", { user, size: phone });
  const hours = page.getByRole("region", { name: "Çalışma saatleri" });
  await hours.getByRole("link").first().click();
  await page.waitForURL(/products\/\d+\?tab=details/);
  // The step back restores the home page, from which the second link is followed.
  await page.goBack();
  await page.getByRole("region", { name: "Bildirimler" }).getByRole("link").click();
  await page.waitForURL("**/notification");
});

test("The other layout has the map in it, and each widget shows what it is given", async (t) => {
  const page = await open(t, "/stage.html?of=home&layout=2", { user });
  await page.locator("zep-map-view canvas").first().waitFor();
  await page.getByRole("region", { name: "Bakım durumu" }).first().waitFor();

  await page.goto("/stage.html?of=home");
  await page.getByText("EX-04").waitFor();
  // A press on the group's heading folds it, so the machine seen before has to disappear.
  await page.getByRole("button", { name: /Excavators/ }).click();
  await page.getByText("EX-04").waitFor({ state: "hidden" });
  await page.locator("zep-statistic-chart-card rect").nth(3).waitFor();
  await page.locator("zep-statistic-chart-card polyline").waitFor();
  await page.locator("zep-dashboard-card").nth(2).waitFor();
});

test("The reports for a product are found by name, page by page", async (t) => {
  const page = await open(t, "/products/1?tab=parameters", { user });
  const cards = page.locator("zep-report-card");
  const next = page.locator("zep-paginator button").last();
  await cards.first().waitFor();
  const first = await cards.first().textContent();
  assert.equal(await cards.count(), 25);
  await next.click();
  // The old cards stay until the next page has been read, so the test waits for the first text to
  // change. Without this, the name below could come from the page before.
  await page.waitForFunction((text) => document.querySelector("zep-report-card")?.textContent !== text, first);
  const name = await cards.last().locator("b").first().textContent();
  await search(page, name.trim());
  await page.waitForFunction(() => document.querySelectorAll("zep-report-card").length === 1);
  assert.ok((await cards.textContent()).includes(name.trim()));
  // A product that isn't stored yet has no charts, and its tab has to say so.
  await page.goto("/products/new?tab=parameters");
  await page.getByRole("textbox", { name: "Ürün adı" }).waitFor();
  await page.getByRole("tab", { name: "Grafikler" }).click();
  await page.getByText("Veri bulunamadı!").waitFor();
});
