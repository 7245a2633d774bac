/*
 * Drives two list pages in a browser: one test leaves a list for an editor and comes back, the
 * other corrects translations. Each gets its page from `open`, which signs the user in and, once
 * the test ends, fails it on any console error that `expected` doesn't match. The first test notes
 * a row's name and place before the editor opens and compares them afterwards. The second reads
 * the result both on the page and in the sandbox's table.
 */
import assert from "node:assert/strict";
import { test } from "node:test";

import { choose, open, phone, sandbox, search, table } from "./client.mjs";

const user = "admin@example.com";

test("On a phone a list is as it was when the editor in its place closes", async (t) => {
  const page = await open(t, "/attributes", { user, size: phone });
  const rows = page.locator("tr.row");
  const range = page.locator("zep-paginator [role=status]");
  await search(page, "i");
  await choose(page, "Sayfa başına satır", "10");
  // `nth` counts from zero, so this is the eleventh row: once it is gone, the page size of ten is
  // in force.
  await rows.nth(10).waitFor({ state: "detached" });
  const first = await rows.first().innerText();
  await page.getByRole("button", { name: "Sonraki sayfa" }).click();
  // The first row must differ from that of the first page, or `last` would be measured while the
  // old rows still stand.
  await rows.first().filter({ hasNotText: first }).waitFor();
  const last = rows.last();
  await last.scrollIntoViewIfNeeded();
  const [name, place] = [await last.locator("td").first().innerText(), await last.boundingBox()];

  await last.getByRole("button").click();
  await page.getByRole("button", { name: "Düzenle" }).click();
  assert.equal(await range.isVisible(), false);
  await page.getByRole("region", { name: "Nitelik" }).getByRole("button", { name: "Kapat" }).click();
  // With ten rows to a page, the second one begins at 11, so the list has kept its page as well as
  // its size.
  await range.filter({ hasText: /11 – / }).waitFor();
  assert.deepEqual(
    [await page.getByRole("searchbox").inputValue(), await last.locator("td").first().innerText()],
    ["i", name],
  );
  assert.deepEqual(await last.boundingBox(), place);

  // A step back closes the editor, and the next one leaves the page; one is enough where it was closed by hand.
  const editor = page.getByRole("region", { name: "Nitelik" });
  await last.getByRole("button").click();
  await editor.waitFor();
  await page.goBack();
  await editor.waitFor({ state: "detached" });
  assert.match(page.url(), /\/attributes$/);
  await last.getByRole("button").click();
  await editor.getByRole("button", { name: "Kapat" }).click();
  await editor.waitFor({ state: "detached" });
  await page.goBack();
  // `signIn` loaded this address before the list, so it is what lies one step behind it in the
  // history.
  await page.waitForURL("**/config.json", { waitUntil: "commit" });
});

test("A corrected text shows with the next start, and a corrected name to those who speak its language", async (t) => {
  const page = await open(t, "/translations/system", { user, expected: /409/ });
  await search(page, "LCOD_LBL_SYSTEM_TRANSLATIONS");
  await page
    .getByRole("row", { name: /^LCOD_LBL_SYSTEM_TRANSLATIONS Türkçe/ })
    .getByRole("button")
    .click();
  await page.getByRole("dialog").getByRole("textbox", { name: "Türkçe" }).fill("Arayüz sözleri");
  await page.getByRole("dialog").getByRole("button", { name: "Tamam" }).click();
  await page.getByRole("cell", { name: "Arayüz sözleri" }).waitFor();
  await page.reload();
  await page.getByRole("heading", { name: "Arayüz sözleri" }).waitFor();

  await page.goto("/translations");
  await page.getByRole("tab", { name: "Özellik çevirisi" }).click();
  await page.getByRole("row", { name: /Renk/ }).getByRole("button").click();
  await page.getByRole("dialog").getByRole("textbox", { name: "Español" }).fill("Tono");
  // Refuses one save, so the first click brings the 409 message and the second, from the same
  // dialog, goes through.
  sandbox.switches.next({ path: "Features", method: "PATCH", status: 409 });
  const save = page.getByRole("dialog").getByRole("button", { name: "Tamam" });
  await save.click();
  await page.locator("mat-snack-bar-container").getByText("409").waitFor();
  await save.click();
  await page.getByRole("cell", { name: "Tono" }).waitFor();
  // Just the Spanish row may hold the new name; a save that wrote it to other languages would add
  // their codes here.
  const colors = table("FeatureTranslation").where("Value", "Tono");
  assert.deepEqual(
    colors.map(({ LanguageCode }) => LanguageCode),
    ["es"],
  );
});
