/*
 * Tries the ways of leaving a form with unsaved input: steps back, links, reloads and another row
 * of a list. Within the application its own question has to come, on a reload the browser's
 * beforeunload dialog. The tests then check both the address and the input, since after a "No" the
 * history must fit the page that stayed. The exception is a save already under way, which has to
 * finish without a question.
 */
import assert from "node:assert/strict";
import { test } from "node:test";

import { open, phone, press, sandbox, table } from "./client.mjs";

const user = "admin@example.com";

/** A user that is edited, two pages away from the first one. */
async function edit(t, size) {
  // The menu's links are clicked from within the page, so the application changes pages itself.
  // That leaves /simcards, /devices, /users and the record in the history, enough for two steps
  // back without leaving the application.
  const page = await open(t, "/simcards", { user, size });
  await page.locator("zep-list-page").waitFor();
  for (const path of ["/devices", "/users"]) {
    await page
      .locator(`a[href="${path}"]`)
      .first()
      .evaluate((link) => link.click());
    await page.waitForURL(`**${path}`);
  }
  await page.locator("a[href^='/users/']:not([href$=new])").first().click();
  await press(page, "Düzenle");
  const name = page.getByLabel("Ad", { exact: true }).first();
  await name.fill("Typed");
  const question = page.getByRole("alertdialog").filter({ hasText: "Kaydedilmemiş girişler silinecek" });
  const answer = async (text) => {
    await question.getByRole("button", { name: text }).click();
    await question.waitFor({ state: "detached" });
  };
  return { page, name, question, answer };
}

for (const [device, size] of Object.entries({ desk: undefined, phone }))
  test(`Whoever leaves an edited record is asked once, and stays where he was with "No": ${device}`, async (t) => {
    const { page, name, question, answer } = await edit(t, size);
    const { pathname } = new URL(page.url());
    const asked = [];
    // push returns the new length, which is never 0 here, so the dismissal always follows.
    // Dismissing a beforeunload dialog means staying on the page.
    page.on("dialog", (dialog) => asked.push(dialog.type()) && void dialog.dismiss());

    await page.evaluate(() => window.history.back());
    await question.waitFor();
    // The second step comes while the question is still open, and the address moves on to
    // /devices. There must still be one question, and its "No" has to bring the address back over
    // both steps.
    await page.evaluate(() => window.history.back());
    await page.waitForURL("**/devices");
    assert.equal(await question.count(), 1);
    await answer("Hayır");
    await page.waitForURL(`**${pathname}`);

    await page
      .locator('a[href="/simcards"]')
      .first()
      .evaluate((link) => link.click());
    await answer("Hayır");
    await page.evaluate(() => window.location.reload());
    await page.waitForFunction(() => document.title);
    // A single entry shows that the reload alone brought up the browser's dialog, and that the
    // application's own steps did without it.
    assert.deepEqual([asked, await name.inputValue()], [["beforeunload"], "Typed"]);

    await page.getByRole("button", { name: "Geri" }).click();
    await answer("Evet");
    await page.waitForURL("**/users");
    // Going forward reaches the record again only if the refused steps have left the history in
    // order.
    await page.goForward();
    await page.waitForURL(`**${pathname}`);
  });

test("What is on its way to be stored needs no question, and a save that still reads is waited for", async (t) => {
  const { page, name } = await edit(t);
  const isStored = (text) =>
    table("User")
      .all()
      .some((row) => row.Name === text);
  // The save reads the user before it writes, and both take a second, so the page is left while
  // the reading is still going on.
  sandbox.switches.next({ path: "Users/", method: "GET", delay: 1000 });
  sandbox.switches.next({ path: "Users/", method: "PATCH", delay: 1000 });
  await name.fill("Renamed");
  await press(page, "Kaydet");
  await page
    .locator('a[href="/devices"]')
    .first()
    .evaluate((link) => link.click());
  await page.waitForURL("**/devices");
  // Shows that the page was left before the change was stored. Otherwise the test would prove
  // nothing about a save under way.
  assert.equal(isStored("Renamed"), false);
  await page.getByText("güncellendi").waitFor();
  assert.equal(isStored("Renamed"), true);
});

test("Whoever loads the page anew because a dialog didn't come is asked before that costs what he has typed", async (t) => {
  const page = await open(t, "/units/new", { user, expected: /ERR_FAILED/ });
  const name = page.getByLabel("Kısa ad");
  await name.fill("Typed");
  // The bar's code comes late, too, and offers the same.
  await page.getByRole("button", { name: "Bildirimler" }).waitFor();
  // From here on scripts can't be loaded, so the code for the dialog with the map fails to arrive
  // and the page offers a reload.
  await page.route("**/*.js", (route) => route.abort());
  await press(page, "Haritadan seç");
  const asked = page.waitForEvent("dialog");
  // Not awaited, because the click may not return until the browser's dialog is answered, which
  // happens two lines below.
  void press(page, "Sayfayı Yenile");
  const question = await asked;
  await question.dismiss();
  assert.deepEqual([question.type(), await name.inputValue()], ["beforeunload", "Typed"]);
});

test("Another row beside a list takes the place of what is typed only with a yes", async (t) => {
  const page = await open(t, "/attributes", { user });
  const rows = page.locator("zep-list-page td.action button");
  const name = page.locator("attribute-editor input").first();
  await rows.first().click();
  await press(page, "Düzenle");
  await name.fill("Typed");
  for (const [text, isLeft] of [
    ["Hayır", false],
    ["Evet", true],
  ]) {
    await rows.nth(1).click();
    await page.getByRole("alertdialog").getByRole("button", { name: text }).click();
    await page.getByRole("alertdialog").waitFor({ state: "detached" });
    // An editor that is gone counts as left, too, since its missing value isn't "Typed" either.
    await page.waitForFunction(
      (isLeft) => (document.querySelector("attribute-editor input")?.value !== "Typed") === isLeft,
      isLeft,
    );
  }
});

test("Two quick steps back take away what is typed beside a list only with a yes", async (t) => {
  const page = await open(t, "/simcards", { user });
  await page
    .locator('a[href="/attributes"]')
    .first()
    .evaluate((link) => link.click());
  await page.locator("zep-list-page td.action button").first().click();
  await press(page, "Düzenle");
  const name = page.locator("attribute-editor input").first();
  await name.fill("Typed");
  // Both steps are taken in one go, so the second is asked for before anybody can answer the
  // question about the first.
  await page.evaluate(() => {
    window.history.back();
    window.history.back();
  });
  const question = page.getByRole("alertdialog");
  await question.getByRole("button", { name: "Hayır" }).click();
  await question.waitFor({ state: "detached" });
  assert.equal(await name.inputValue(), "Typed");

  // A single one closes the editor alone, after the same question.
  await page.goBack();
  await question.getByRole("button", { name: "Evet" }).click();
  await name.waitFor({ state: "detached" });
  // The address is still that of the list, so this step took away the editor and not the page.
  assert.match(page.url(), /\/attributes$/);
});
