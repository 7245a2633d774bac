/*
 * Checks the form of a SIM card where focus matters: a record is entered with the keyboard alone,
 * and Cancel must work while the focused field is still invalid.
 */
import assert from "node:assert/strict";
import { test } from "node:test";

import { open, table } from "./client.mjs";

const user = "admin@example.com";

test("A record is added and changed by keyboard alone", async (t) => {
  const page = await open(t, "/simcards/new", { user });
  // Matches the field just while it has the focus, so each wait on it proves that the form put the
  // focus there by itself.
  const phone = page.getByRole("textbox", { name: "Telefon numarası" }).and(page.locator(":focus"));
  await phone.waitFor();
  await page.keyboard.type("5321184420");
  await page.keyboard.press("Enter");
  await page.waitForURL(/\/simcards\/\d+$/);
  await page.getByRole("button", { name: "Düzenle" }).press("Enter");
  await phone.waitFor();
  await page.keyboard.press("Tab");
  await page.keyboard.type("286016800417732");
  await page.keyboard.press("Enter");
  await page.getByRole("button", { name: "Düzenle" }).and(page.locator(":focus")).waitFor();
  const id = Number(page.url().split("/").at(-1));
  const { TelNo, Imsi } = table("Simcard").find(id);
  // The number was typed without a country code and is stored with +90.
  assert.deepEqual([TelNo, Imsi], ["+905321184420", "286016800417732"]);
});

test("Cancel is hit although the field that is left has an error", async (t) => {
  const page = await open(t, "/simcards/new", { user });
  await page.getByRole("textbox", { name: "Telefon numarası" }).and(page.locator(":focus")).waitFor();
  // The button is held for 200 milliseconds, near its top edge. Pressing it takes the focus from
  // the empty field, and an error that then appeared must not move the button away before the
  // release.
  await page.getByRole("button", { name: "İptal" }).click({ position: { x: 8, y: 4 }, delay: 200 });
  await page.waitForURL("**/simcards");
});
