/*
 * Exercises the designed reports from layout to export, with mouse, finger and keyboard. The
 * helpers share one flow: an entry of the palette lands on an area, a dialog asks for the chart's
 * details, and the chart then appears under its heading. Tests that open an existing report get
 * its id from the sandbox's tables by `idOf`. The exports are checked by content: workbooks cell
 * by cell, documents by the pictures and positions in their raw bytes.
 */
import assert from "node:assert/strict";
import { readFile } from "node:fs/promises";
import { test } from "node:test";

import {
  choose,
  dragByFinger,
  dragByMouse,
  open,
  own,
  phone,
  pick,
  press,
  sandbox,
  sheetsOf,
  table,
  turned,
} from "./client.mjs";

/**
 * Takes the first report of that name, and throws where there is none.
 */
const idOf = (name) => table("Report").where("ReportName", name)[0].Id;
const dialog = (page) => page.getByRole("dialog");
const isClosed = (page) => dialog(page).waitFor({ state: "detached" });
/**
 * The wait for the download is set up before the button is pressed; the other way round, a quick
 * download could be missed.
 */
const saved = async (page, name) => (await Promise.all([page.waitForEvent("download"), press(page, name)]))[0];

/** Drags an entry of the palette onto an area, as a hand does. */
async function drag(page, entry, area) {
  const from = await page.getByRole("button", { name: entry, exact: true }).boundingBox();
  const to = await page.locator(".report-item-control").nth(area).boundingBox();
  await page.mouse.move(from.x + 40, from.y + 40);
  await page.mouse.down();
  // A short move of 20 pixels left and 10 down comes first, then the way to the area in eight
  // steps, so the page sees a drag and not a jump.
  await page.mouse.move(from.x + 20, from.y + 50, { steps: 3 });
  await page.mouse.move(to.x + to.width / 2, to.y + 60, { steps: 8 });
  // Letting go before an area is marked as the target would drop the chart nowhere.
  await page.locator(".over").waitFor();
  await page.mouse.up();
}

/**
 * Expects the dialog that opens once an entry has its area, and returns when the chart's heading
 * stands on the page.
 */
async function describeChart(page, name) {
  await dialog(page).getByRole("textbox", { name: "Ad" }).fill(name);
  await pick(dialog(page), "Parametre", "Yakıt Seviyesi");
  await choose(dialog(page), "Veri işleme tipi", "MAX");
  await dialog(page).getByRole("button", { name: "Kaydet" }).click();
  await isClosed(page);
  await page.getByRole("heading", { name }).waitFor();
}

test("a report is laid out by mouse and keyboard, and stored once after a refusal", async (t) => {
  const page = await open(t, "/reports/admin-report", { user: "admin@example.com", expected: /409/ });
  await press(page, "Tek parametre");
  await isClosed(page);
  await page.locator("chart-palette").getByRole("button", { name: "Raporlar" }).click();
  // Gives the areas 0, 1 and 2 that the drags below count on. The last one takes two charts.
  for (const size of ["100", "50", "50"]) {
    await press(page, "Boş alan");
    await dialog(page).getByRole("textbox", { name: "Boyut" }).fill(size);
    await dialog(page).getByRole("button", { name: "Ekle" }).click();
    await isClosed(page);
  }
  for (const [entry, area] of [
    ["Çizgi Grafik", 0],
    ["Sütun Grafik", 1],
    ["Halka Grafik", 2],
    ["Yarım Gösterge", 2],
  ]) {
    await drag(page, entry, area);
    // The name carries markup on purpose: the heading must contain the tags as text, and wouldn't
    // match if they were rendered.
    await describeChart(page, `${entry} <b>${area}</b>`);
  }
  const waiting = page.getByRole("button", { name: "Alan Grafik", pressed: true });
  const { x, y } = await page.getByRole("button", { name: "Alan Grafik" }).boundingBox();
  // Beside all areas it waits for one, and nothing is asked before.
  await dragByMouse(page, { x: x + 40, y: y + 40 }, { x: x + 40, y: 20 });
  // The entry stays pressed while it waits for its area; Escape takes that back.
  await waiting.waitFor();
  await page.keyboard.press("Escape");
  await waiting.waitFor({ state: "detached" });
  await page.getByRole("button", { name: "Alan Grafik" }).focus();
  await page.keyboard.press("Enter");
  // Enter on the entry brings up buttons that bear its name and a number, so an area can be chosen
  // without a pointer.
  await page.getByRole("button", { name: "Alan Grafik: 2" }).focus();
  await page.keyboard.press("Enter");
  await describeChart(page, "Alan Grafik");

  await press(page, "Kaydet");
  for (const label of ["Rapor adı (en)", "Rapor açıklaması (en)", "Rapor adı (tr)", "Rapor açıklaması (tr)"])
    await dialog(page).getByRole("textbox", { name: label }).fill("Haftalık yakıt");
  await pick(dialog(page), "Birim", "Genel Müdürlük");
  await pick(dialog(page), "Ürün tipi", "Dozer");
  // The refusal's body is a JSON string, which the page shows with the status as `[Olmaz-409]`.
  // The dialog keeps what was typed, so the next press sends it again.
  sandbox.switches.next({ method: "POST", path: "Reports", status: 409, body: '"Olmaz"' });
  await dialog(page).getByRole("button", { name: "Ekle" }).click();
  await page.getByText("[Olmaz-409]").waitFor();
  await dialog(page).getByRole("button", { name: "Ekle" }).click();
  await page.waitForURL(/admin-report\/\d+$/);
  await page.locator("main:focus").waitFor();
  await page.getByRole("heading", { name: "Alan Grafik" }).waitFor();
  assert.equal(table("Report").where("ReportName", "Haftalık yakıt").length, 1);
  // Four charts came by mouse and one by keyboard.
  assert.equal(await page.locator(".report-item").count(), 5);
  // Nothing leads back to the empty one.
  await page.goBack({ waitUntil: "commit" });
  await page.waitForURL("**/config.json", { waitUntil: "commit" });
});

test("the palette scrolls by finger and gives its charts after a hold, to the area that is below them then", async (t) => {
  const address = `/reports/admin-report/${idOf("Yakıt Özeti")}`;
  const page = await open(t, address, { user: "admin@example.com", size: turned });
  const palette = page.locator("chart-palette");
  const entry = palette.getByRole("button", { name: "Halka Grafik" });
  await palette.getByRole("button", { name: "Raporlar" }).tap();
  await entry.waitFor();
  const { x } = await entry.boundingBox();
  // Without a hold, moving the finger up by 200 pixels scrolls the palette, and no chart's dialog
  // may open.
  await dragByFinger(page, { x, y: 300 }, { x, y: 100 });
  await page.waitForFunction(() => document.querySelector("chart-palette ul").scrollTop > 100);
  assert.equal(await dialog(page).count(), 0);
  await entry.scrollIntoViewIfNeeded();
  // The entry has moved with the scrolling, so its height in the window is read afresh.
  const { y } = await entry.boundingBox();
  // Held for 800 milliseconds first, the same gesture picks the chart up and carries it to an
  // area.
  await dragByFinger(page, { x: x + 40, y: y + 20 }, { x: 200, y: 200 }, 800);
  await dialog(page).getByRole("button", { name: "İptal" }).tap();
  await isClosed(page);

  // This size is neither `phone` nor `turned`, so `open` gives a page without touch, for the mouse
  // and its wheel.
  const desk = await open(t, address, { user: "admin@example.com", size: { width: 700, height: 560 } });
  await desk.locator("chart-palette").getByRole("button", { name: "Raporlar" }).click();
  const from = await desk.getByRole("button", { name: "Çizgi Grafik" }).boundingBox();
  await desk.mouse.move(from.x + 40, from.y + 40);
  await desk.mouse.down();
  await desk.mouse.move(200, 300, { steps: 5 });
  // Finds something just while the area of that number is the marked target.
  const area = (number) => desk.locator(".report-item-control").nth(number).locator(".over");
  await area(0).waitFor();
  // The wheel moves the areas under a pointer that stands still. The mark must pass from the first
  // area to another one without a mouse move.
  await desk.mouse.wheel(0, 1000);
  await area(0).waitFor({ state: "detached" });
  await desk.locator(".over").waitFor();
  await desk.mouse.up();
  await describeChart(desk, "Below the wheel");
  assert.equal(await desk.locator(".report-item-control").first().getByText("Below the wheel").count(), 0);
});

test("a fleet manager runs a report for a fleet, finds it again, and hands it on", async (t) => {
  const address = `/reports/client-report/${idOf("Haftalık Yönetim Raporu")}`;
  const page = await open(t, address, { user: "murat.ozturk@dvn.example.com" });
  await choose(page, "Hızlı tarih seçimi", "Geçen hafta");
  await choose(page, "Karşılaştırılan", "Filolar");
  await choose(page, "Filo", "Hafriyat Kamyonları");
  await press(page, "Oluştur");
  const charts = page.locator("zep-designed-chart");
  await charts.first().waitFor();
  assert.equal(await charts.count(), 12);
  // It makes workbooks of what is stored.
  await page.getByRole("button", { name: /^Excel'e aktar$/, disabled: false }).waitFor();

  await page.reload();
  await charts.first().waitFor();
  // The stored fleet says how many machines the reloaded report must list: one chip for each.
  const fleet = table("ProductGroup").where("Name", "Hafriyat Kamyonları")[0];
  const trucks = table("ProductGroupToProduct").where("GroupId", fleet.Id).length;
  assert.equal(await page.locator("mat-chip-row").count(), trucks);

  const pdf = await saved(page, "PDF olarak kaydet");
  assert.match(pdf.suggestedFilename(), /^Haftalık Yönetim Raporu - [\d -]+\.pdf$/);
  const document = await readFile(await pdf.path());
  // Latin-1 turns each byte into one character, so a binary document can be searched as text
  // without loss.
  const pictures = document.toString("latin1").match(/\/Subtype \/Image/g).length;
  assert.ok(pictures >= 12 && document.length < 5e6, `${pictures} pictures in ${document.length} bytes`);

  const all = await sheetsOf(await saved(page, /^Excel'e aktar$/));
  const one = await sheetsOf(await saved(page, "Excel'e aktar: Depodaki yakıt"));
  // The heading row has one column for the time and one for each truck.
  assert.equal(one["Depodaki yakıt"][0].length, 1 + trucks);
  // The back end's weeks begin by its own clock, which may be ahead of the browser's.
  const byTime = (sheets, zone = "") =>
    new Map(sheets["Depodaki yakıt"].slice(1).map(([time, ...values]) => [Date.parse(time + zone), values]));
  // The times of this workbook are read as three hours ahead of UTC: its midnight is 21:00 UTC of
  // the day before. Those of the other one are parsed as they stand.
  const stored = byTime(one, "+03:00");
  const both = [...byTime(all)].filter(([time]) => stored.has(time));
  // Without this, a wrong zone that left no common times would let the loop below pass with
  // nothing compared.
  assert.ok(both.length > 40);
  for (const [time, values] of both) assert.deepEqual(values, stored.get(time));
});

test("a report has the same document from a phone and from a desk", async (t) => {
  const placesFrom = async (size) => {
    const page = await open(t, `/reports/client-report/${idOf("Yakıt Özeti")}`, { user: "admin@example.com", size });
    await page.locator("zep-designed-chart").nth(3).waitFor();
    const pdf = await saved(page, "PDF olarak kaydet");
    // `cm` is the PDF operator that sets a transformation, so these lines tell where things are
    // placed and how large they are.
    return (await readFile(await pdf.path(), "latin1")).match(/^[-\d. ]+ cm$/gm);
  };
  const places = await placesFrom(phone);
  assert.equal(places.length, 5);
  // `undefined` makes `open` fall back to its default, the size of a desk.
  assert.deepEqual(await placesFrom(undefined), places);
});

// Registers the same test twice; without a size, `open` takes that of a desk.
for (const size of [undefined, phone])
  test(`a machine's page leads to its charts ${size ? "on a phone" : "at a desk"}`, async (t) => {
    const machine = own("Product").find(({ Name }) => String(Name).startsWith("EX-"));
    const page = await open(t, `/products/${machine.Id}`, { user: "operator@example.com", size });
    await page.getByRole("tab", { name: "Grafikler" }).click();
    // This user may look at the machine but gets no button to delete it.
    assert.equal(await page.getByRole("button", { name: "Sil" }).count(), 0);
    await page.getByRole("link", { name: "Motor Sağlığı" }).click();
    await choose(page, "Hızlı tarih seçimi", "Dün");
    await press(page, "Oluştur");
    await page.getByRole("slider", { name: /Sıcaklıklar.*Soğutma Suyu/ }).waitFor();
    assert.equal(await page.locator("zep-designed-chart").count(), 2);
  });

test("the card of a report has the colour of its symbol", async (t) => {
  const page = await open(t, "/stage.html?of=reports-card", { user: "admin@example.com" });
  const card = page.locator("app-zep-reports-card");
  // The tags must show as plain text, so the name isn't taken for markup.
  await card.first().getByText("<b>Fuel</b>").waitFor();
  assert.equal(await card.first().locator("mat-icon").evaluate((icon) => window.getComputedStyle(icon).color), "rgb(139, 0, 139)"); // prettier-ignore
  assert.equal(await card.last().locator("mat-icon").count(), 0);
});
