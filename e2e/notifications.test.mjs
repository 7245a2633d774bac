/*
 * Drives the notification list, the notification preferences and the notification settings of a
 * machine in a real browser. Tests act through visible names and then check the page, or the
 * requests it sent. What to look for, such as a machine's name, is taken from the sandbox's tables
 * or read from the page at the start, so little depends on fixed data.
 */
import assert from "node:assert/strict";
import { test } from "node:test";

import { choose, open, phone, sandbox, search, table } from "./client.mjs";

const user = "admin@example.com";

test("On a phone the notifications of one machine are found, and those that no e-mail told", async (t) => {
  const page = await open(t, "/notification", { user, size: phone });
  const cards = page.locator("notification-card");
  await cards.first().waitFor();
  // The closing quote must be the same as the opening one: Plate': '34 AB 1' gives 34 AB 1. Rows
  // without a match give undefined, which the search below skips.
  const machines = table("EventList", "event")
    .all()
    .map(({ DataObject }) => /Plate['"]?: (['"])(.*?)\1/.exec(DataObject)?.[2]);
  // Some of what that one sends can't be read.
  const machine = machines.find((name) => name && name !== "34 MGZ 536");
  await search(page, machine);
  await cards.filter({ hasNotText: machine }).first().waitFor({ state: "detached" });
  assert.ok((await cards.count()) > 0);

  await page.getByRole("button", { name: "Detaylı filtre" }).click();
  await choose(page, "E-posta", "Bildirim kapalı");
  await page.getByRole("button", { name: "Tamam" }).click();
  const told = cards.filter({ has: page.getByRole("img", { name: "E-posta: Gönderildi" }) });
  // A wait for "detached" passes at once on an empty list, so the full 25 cards have to be there
  // first.
  await page.waitForFunction(() => document.querySelectorAll("notification-card").length === 25);
  await told.first().waitFor({ state: "detached" });
});

test("What to be told is chosen by keyboard alone", async (t) => {
  const page = await open(t, "/profile", { user });
  await page.getByRole("button", { name: "Tercihleri göster" }).press("Enter");
  const dialog = page.getByRole("dialog");
  const box = page.getByRole("checkbox", { name: "Bakım zamanı: SMS" });
  const word = dialog.locator("app-tri-state-checkbox").filter({ has: box }).locator(".word");
  const words = ["Hiçbiri", "Tümü", "Seçili ürünler"];
  const begun = words.indexOf(await word.textContent());
  // Begins at whichever word is shown: from the third, index 2, the steps expect 0, 1 and 2.
  for (const step of [1, 2, 3]) {
    await box.press("Space");
    await word.filter({ hasText: words[(begun + step) % 3] }).waitFor();
  }
  await page.keyboard.press("Escape");
  await dialog.waitFor({ state: "detached" });
});

test("What to be told is stored once, however quickly the button is pressed twice", async (t) => {
  const page = await open(t, "/products/7?tab=notifications", { user });
  await page.getByRole("tab", { name: "Bildirim ayarları" }).click();
  const sent = [];
  page.on("request", (request) => request.url().includes("AddNotificationConfig") && sent.push(request.method()));
  // The slow answer leaves time for the second click while the first request is under way.
  sandbox.switches.next({ path: "AddNotificationConfig", method: "POST", delay: 500 });
  await page.getByRole("button", { name: "Kaydet" }).dblclick();
  await page.getByText("Bildirim ayarları güncellendi").first().waitFor();
  assert.deepEqual(sent, ["POST"]);
});

test("What is chosen for one machine, and not saved yet, outlasts a look at another tab", async (t) => {
  const page = await open(t, "/products/1?tab=notification-config", { user });
  const box = page.locator("app-product-notification-config input:not([aria-disabled=true])").first();
  const before = await box.isChecked();
  await box.click();
  await page.getByRole("tab").first().click();
  await box.waitFor({ state: "hidden" });
  await page.getByRole("tab", { name: "Bildirim" }).click();
  await box.waitFor();
  // Compared with the state before the click, so the stored setting may be either.
  assert.equal(await box.isChecked(), !before);
});
