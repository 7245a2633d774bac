/*
 * Drives list pages and forms at the sizes of a desk, a tablet and a phone. A test opens a page,
 * filters, sorts or edits through roles and Turkish labels, and then checks the page's own signs:
 * the status line for ranges and totals, bounding boxes for layout. Expected records are often
 * read from the sandbox's tables while the test runs, and a saved change is looked up there again.
 * Waits come before measurements, since a box taken too early would describe a page that is still
 * being laid out.
 */
import assert from "node:assert/strict";
import { test } from "node:test";

import { choose, open, pageAction, phone, pick, sandbox, sheetsOf, table } from "./client.mjs";

const user = "admin@example.com";
const cards = () => table("Simcard").all();

test("A list is filtered beside its rows, and saved whole as a workbook", async (t) => {
  const page = await open(t, "/simcards", { user });
  const rows = page.getByRole("row");
  await page.getByRole("status").getByText("1 – 25 /").waitFor();
  await page.getByRole("button", { name: "Telefon numarası" }).click();
  // Both conditions have to hold for one header, so the row below is read only after the list
  // reports the sort.
  await page
    .getByRole("columnheader", { name: "Telefon numarası" })
    .and(page.locator("[aria-sort=ascending]"))
    .waitFor();

  const imsi = await rows.nth(3).getByRole("cell").first().textContent();
  await page.getByRole("textbox", { name: "IMSI" }).fill(imsi.trim());
  await choose(page, "Hızlı tarih seçimi", "Özel tarih");
  await page.getByRole("textbox", { name: "Başlangıç tarihi" }).fill("1.1.2020");
  await page.getByRole("button", { name: "Tamam" }).click();
  await page.getByRole("status").getByText("1 – 1 / 1").waitFor();

  const saving = page.waitForEvent("download");
  await pageAction(page, "Excel'e aktar");
  const sheets = await sheetsOf(saving);
  // Skips the first sheet. In the second the first row holds the headers and the rest are records.
  const [, [headers, ...saved]] = Object.values(sheets);
  assert.deepEqual(headers, ["Telefon numarası", "IMSI", "Oluşturulma tarihi", "Güncellenme tarihi"]);
  // The screen is down to one row by now and a page holds 25, so more than 25 rows show that
  // neither the filter nor the paging cuts the workbook.
  assert.ok(saved.length > 25);
  const [phoneNumber, , created] = saved.find((row) => row[1] === imsi.trim());
  const card = cards().find(({ Imsi }) => Imsi === imsi.trim());
  assert.equal(phoneNumber, card.TelNo);
  // The two texts may write the same moment differently, so the moments are compared.
  assert.equal(Date.parse(created), Date.parse(card.CreatedTime));
});

test("A phone shows every value and reaches every action but sorting and the workbook", async (t) => {
  const page = await open(t, "/devices", { user, size: phone });
  // The width that the content needs. It equals the viewport's as long as nothing sticks out
  // sideways.
  const widest = () => page.evaluate(() => document.documentElement.scrollWidth);
  await page.getByRole("row").first().tap();
  await page.getByRole("term").getByText("Güncellenme tarihi").waitFor();

  const { SerialCode } = table("Device").find(7);
  await page.getByRole("button", { name: "Detaylı filtre" }).tap();
  const dialog = page.getByRole("dialog", { name: "Detaylı filtre" });
  await dialog.getByRole("textbox", { name: "Seri kodu" }).fill(SerialCode);
  await dialog.getByRole("button", { name: "Tamam" }).tap();
  await page.getByRole("status").getByText("1 – 1 / 1").waitFor();
  assert.equal(await widest(), phone.width);

  await page.getByRole("link", { name: "Cihaz detayı" }).tap();
  await page.getByRole("button", { name: "Düzenle" }).tap();
  const save = page.getByRole("button", { name: "Kaydet" });
  await page.getByRole("textbox", { name: "Seri kodu" }).fill("Işık 1");
  await save.tap();
  await page.getByText("Cihaz güncellendi").waitFor();
  assert.equal(table("Device").find(7).SerialCode, "Işık 1");
  assert.equal(await widest(), phone.width);
});

test("The page bar stays in sight below a phone's rows, in tabs, too", async (t) => {
  const page = await open(t, "/home", { user, size: phone });
  for (const address of ["/users", "/translations", "/units", "/product-types"]) {
    await page.goto(address);
    const bar = page.locator("zep-paginator:visible");
    await bar.getByText("1 – ").waitFor();
    // Six rows have to be there before the bar is measured; an empty list would leave it high up
    // in any case.
    await page.locator("tr.row:visible").nth(5).waitFor();
    const { y, height } = await bar.boundingBox();
    // The bar's lower edge has to end at least 55 pixels above that of the screen: on a height of
    // 800, at 745 or higher up.
    assert.ok(y + height <= phone.height - 55, address);
  }
});

test("The keyboard opens rows and records, and each page begins at its top", async (t) => {
  const page = await open(t, "/simcards", { user, size: { width: 1440, height: 500 } });
  const row = page.getByRole("row").nth(1);
  await row.press("Space");
  await page.getByRole("term").first().waitFor();
  // Scrolled to the end first, as a position of 0 afterwards would otherwise prove nothing.
  await page.locator(".scroll").evaluate((element) => (element.scrollTop = element.scrollHeight));
  await page.getByRole("button", { name: "Sonraki sayfa" }).press("Enter");
  await page.waitForFunction(() => document.querySelector(".scroll").scrollTop === 0);
  // The locator is resolved anew, so this is a record of the second page, not the one opened
  // before.
  await row.getByRole("link", { name: "SIM kart detayı" }).press("Enter");
  await page.waitForURL("**/simcards/*");
});

test("A date that is none stops the filter, which stays when its dialog gives way to a panel", async (t) => {
  const page = await open(t, "/devices", { user, size: phone });
  await page.getByRole("button", { name: "Detaylı filtre" }).tap();
  const dialog = page.getByRole("dialog", { name: "Detaylı filtre" });
  await dialog.getByRole("textbox", { name: "Telefon numarası" }).fill("+90 532");
  await dialog.getByRole("combobox").first().tap();
  await page.getByRole("option", { name: "Özel tarih" }).tap();
  const start = dialog.getByRole("textbox", { name: "Başlangıç tarihi" }).first();
  // There is neither a day 32 nor a month 13. The dialog stays open with the hint for the format,
  // while the emptied field is accepted afterwards.
  await start.fill("32.13.2024");
  await dialog.getByRole("button", { name: "Tamam" }).tap();
  await dialog.getByText("gg.aa.yyyy").first().waitFor();
  await start.fill("");
  await dialog.getByRole("button", { name: "Tamam" }).tap();
  await dialog.waitFor({ state: "detached" });
  await page.setViewportSize({ width: 1024, height: 768 });
  assert.equal(await page.getByRole("textbox", { name: "Telefon numarası" }).inputValue(), "+90 532");
});

test("On tablets a row that opens leaves the columns as they are, and lists without a quick filter have a filter", async (t) => {
  const page = await open(t, "/units/unit-change-requests", { user, size: { width: 1024, height: 768 } });
  const last = page.getByRole("columnheader").last();
  const row = page.getByRole("row").nth(1);
  await row.waitFor();
  const before = await last.boundingBox();
  await row.click();
  await page.getByRole("term").first().waitFor();
  // Compares place and size, so a column that keeps its width but shifts fails too.
  assert.deepEqual(await last.boundingBox(), before);

  await page.setViewportSize({ width: 820, height: 1180 });
  await page.goto("/inbox");
  const { DeviceSerialCode } = table("InboxMessage").all()[0];
  await page.getByRole("button", { name: "Detaylı filtre" }).click();
  const dialog = page.getByRole("dialog", { name: "Detaylı filtre" });
  await pick(dialog, "Cihaz adı", DeviceSerialCode);
  await dialog.getByRole("button", { name: "Tamam" }).click();
  const count = table("InboxMessage").where("DeviceSerialCode", DeviceSerialCode).length;
  await page.getByRole("status").getByText(`/ ${count}`).waitFor();
});

test("Faults, maintenance and geofences fit on an upright tablet with all their columns", async (t) => {
  const page = await open(t, "/faults", { user, size: { width: 820, height: 1180 } });
  for (const path of ["/faults", "/maintenances", "/geofences"]) {
    await page.goto(path);
    await page.getByRole("row").nth(1).waitFor();
    const { x, width } = await page.getByRole("columnheader").last().boundingBox();
    assert.ok(x + width <= 820, `${path}: ${x + width}`);
  }
  // Narrower still, the columns could fit by squeezing the name, so that has to keep at least 160
  // pixels.
  await page.setViewportSize({ width: 768, height: 1024 });
  await page.goto("/maintenances");
  const name = await page.getByRole("columnheader", { name: "Ad" }).boundingBox();
  assert.ok(name.width >= 160, `${name.width}`);
});

test("On tablets all buttons of a row can be pressed, and the columns in sight take the whole width", async (t) => {
  const page = await open(t, "/product-types/1?tab=faultDefinitions", { user, size: { width: 820, height: 1180 } });
  const row = page.getByRole("row").nth(1);
  const [box, button] = [await row.boundingBox(), await row.getByRole("button", { name: "Sil" }).boundingBox()];
  assert.ok(button.x + button.width <= 820);
  assert.equal(box.width, 820);
  // Content wider than the cell would be cut although the cell itself fits the screen.
  assert.ok(
    await row
      .getByRole("cell")
      .last()
      .evaluate((cell) => cell.scrollWidth <= cell.clientWidth),
  );

  await page.getByRole("button", { name: "Ekle" }).click();
  const add = page.getByRole("row").nth(1).getByRole("button");
  await add.waitFor();
  // The button stands at the end of the row, not where a hidden column would be.
  const { x, width } = await add.boundingBox();
  // The right edge has to lie beyond 788, that is within the last 32 of 820 pixels.
  assert.ok(x + width > 820 - 32, `${x + width}`);

  // The name of a tab that the address opens is in sight, too.
  await page.goto("/product-types/1?tab=configHistory");
  // As long as no tab is selected, optional chaining makes the whole chain undefined and the
  // function is asked again. The extra pixel allows for rounding.
  await page.waitForFunction(() => {
    const name = document.querySelector("[role=tab][aria-selected=true]");
    const end = name?.closest(".mat-mdc-tab-label-container").getBoundingClientRect().right;
    return name?.textContent.includes("geçmişi") && name.getBoundingClientRect().right <= end + 1;
  });
});

test("A notice leaves the buttons of a phone's form free, and a new record that is given up is gone", async (t) => {
  const page = await open(t, "/simcards", { user, size: phone, expected: /409/ });
  await page.getByRole("link", { name: "Ekle" }).tap();
  await page.getByRole("textbox", { name: "Telefon numarası" }).fill(cards()[0].TelNo);
  // The answer 409 is set for the next POST, so the notice comes whatever the server would say to
  // the number.
  sandbox.switches.next({ path: "Simcards", method: "POST", status: 409 });
  await page.getByRole("button", { name: "Ekle" }).tap();
  const notice = page.locator("mat-snack-bar-container");
  await notice.waitFor();
  const [above, cancel] = [await notice.boundingBox(), page.getByRole("button", { name: "İptal" })];
  assert.ok(above.y + above.height <= (await cancel.boundingBox()).y);
  await cancel.tap();
  await page.waitForURL("**/simcards");
  // Collects the history entries before the current one, which the Back button leads to; the form
  // for the new record must not be among them. entries is called with its object because taking it
  // out by destructuring loses its this.
  const past = await page.evaluate(() => {
    const { currentEntry, entries } = window.navigation;
    return entries
      .call(window.navigation)
      .slice(0, currentEntry.index)
      .map(({ url }) => url);
  });
  assert.ok(!past.some((url) => url.endsWith("/new")));
});

test("A text that is cut shows whole to a pointer that rests on it, and to a finger that presses it", async (t) => {
  const whole = (page) => page.locator(".zep-whole-text");
  const desk = await open(t, "/geofence-breach", { user });
  const fence = "Karadeniz Bağlantı Yolu 3. Etap Sınırı";
  await desk.getByRole("button", { name: fence }).hover();
  assert.equal(await whole(desk).innerText(), fence);

  const page = await open(t, "/companies/29", { user, size: phone });
  const field = page.getByLabel("Tam ad");
  await field.tap();
  assert.equal(await whole(page).innerText(), await field.inputValue());
  // What has room needs no help.
  await page.getByLabel("Kısa ad").tap();
  // The tap on the short name has also closed the text shown for the long one, so the count is
  // zero, not one.
  assert.equal(await whole(page).count(), 0);
});
