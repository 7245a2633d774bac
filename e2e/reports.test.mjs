import assert from "node:assert/strict";
import { test } from "node:test";

import { format, subDays } from "date-fns";

import { open, phone, sandbox, sheetsOf } from "./client.mjs";

const user = "admin@example.com";
const saved = (type, name) => sandbox.db.source("system", type).where("ReportName", name);
const isListed = (page, name) => page.getByRole("tab", { name }).waitFor();
/** Presses a button of which there may be a second one that another width of the window shows. */
const press = (page, name) => page.getByRole("button", { name }).filter({ visible: true }).first().click();

for (const size of [undefined, phone])
  test(`five sites are compared ${size ? "on a phone" : "at a desk"}, saved once for the company, and found again as a workbook`, async (t) => {
    const name = `Saha <b>${size ? "telefon" : "masa"}</b>`;
    const page = await open(t, "/reports/unit-reports", { user, size, expected: /status of (400|500)|INTERNET/ });
    const dialog = page.getByRole("dialog");
    const create = async () => {
      await page.getByRole("button", { name: "Sayfa işlemleri" }).click();
      await page.getByRole("menuitem", { name: "Rapor oluştur" }).click();
    };
    await isListed(page, "Şantiye Çalışma Saatleri");
    await create();
    await dialog.getByRole("combobox", { name: "Grafik tipi" }).fill("Sütun");
    await page.getByRole("option", { name: "Sütun Grafik", exact: true }).click();
    await dialog.getByRole("textbox", { name: "Rapor adı" }).fill(name);
    await dialog.getByRole("button", { name: "Tamam" }).click();

    await page.getByRole("combobox", { name: "Parametre" }).fill("Çalışma Saati");
    await page.getByRole("option", { name: "Çalışma Saati", exact: true }).click();
    for (let count = 1; count <= 5; count++) {
      await page.getByRole("combobox", { name: "Birim" }).fill("Şubesi");
      await page.getByRole("option", { name: "Şubesi" }).first().click();
      await page
        .getByRole("row", { name: "Şubesi" })
        .nth(count - 1)
        .waitFor();
    }
    await page.getByRole("combobox", { name: "Hızlı tarih seçimi" }).click();
    await page.getByRole("option", { name: "Geçen hafta" }).click();
    await page.getByRole("listbox").waitFor({ state: "detached" });
    for (const status of [400, 500, 0]) {
      if (status) sandbox.switches.next({ method: "POST", path: "UnitReports", status, body: '"Olmaz"' });
      else await page.context().setOffline(true);
      await press(page, "Şirket için kaydet");
      await page.getByText(`-${status}]`).waitFor();
      await page.context().setOffline(false);
      assert.equal(await page.getByRole("row", { name: "Şubesi" }).count(), 5);
    }
    await press(page, "Şirket için kaydet");
    await page.getByRole("heading", { name }).waitFor();
    assert.equal(saved("UnitReport", name).length, 1);

    const made = page.waitForEvent("download");
    await page.getByRole("button", { name: "Sayfa işlemleri" }).click();
    await page.getByRole("menuitem", { name: "Excel" }).click();
    const sheets = await sheetsOf(made);
    const [, [headings]] = Object.values(sheets);
    assert.equal(headings.length, 6);

    await page.goto("/reports/export-history");
    await page.getByRole("tab", { name: "Birim raporları" }).click();
    await page.getByRole("searchbox", { name: "Hızlı filtre" }).fill("saha <b>");
    await page.getByRole("searchbox", { name: "Hızlı filtre" }).press("Enter");
    const again = page.waitForEvent("download");
    await page.getByRole("row", { name }).getByRole("button", { name: "İndir" }).click();
    assert.deepEqual(await sheetsOf(again), sheets);

    // A fleet manager can look at another week, but what belongs to the company isn't hers to change.
    const other = await open(t, "/reports/unit-reports", { user: "murat.ozturk@dvn.example.com", size });
    const place = await other.getByRole("tab").filter({ hasText: name }).getAttribute("href");
    await other.goto(place);
    await other.getByRole("heading", { name }).waitFor();
    assert.equal(await other.getByRole("button", { name: `Sil: ${name}` }).count(), 0);
    await press(other, "Düzenle");
    await other.getByRole("button", { name: "Kaydetmeden göster" }).waitFor();
    assert.equal(await other.getByRole("button", { name: /^(Kaydet|Şirket için kaydet)$/ }).count(), 0);
    await other.getByRole("combobox", { name: "Hızlı tarih seçimi" }).click();
    await other.getByRole("option", { name: "Son 2 hafta" }).click();
    await other.getByRole("listbox").waitFor({ state: "detached" });
    await press(other, "Kaydetmeden göster");
    await other.getByRole("heading", { name }).waitFor();
  });

test("The bare values of three machines are paged through, and sent every week from today on", async (t) => {
  const page = await open(t, "/reports/general-reports", { user });
  const products = page.getByRole("group", { name: "Ürünler" });
  const status = page.locator("value-list zep-paginator").getByRole("status");
  await page.getByRole("textbox", { name: "Ad" }).fill("Üç makine");
  await page.getByRole("button", { name: "Ekle" }).click();
  await page.getByRole("tab", { name: "Üç makine", selected: true }).waitFor();
  for (let count = 0; count < 3; count++) await products.getByRole("checkbox").nth(count).check();
  await page.getByRole("textbox", { name: "Parametreler: Ara" }).fill("çalışma saati");
  await page.getByRole("checkbox", { name: "Çalışma Saati", exact: true }).check();

  /** The rows of a page stay until the next ones are in. */
  const isRead = () => page.locator("value-list zep-busy-bar").waitFor({ state: "detached" });
  const reply = () => page.waitForResponse(/ParameterHistories/);
  const yesterday = format(subDays(new Date(), 1), "dd.MM.yyyy");
  for (const [name, clock] of [
    ["Bitiş tarihi", "18:00"],
    ["Başlangıç tarihi", "06:00"],
  ]) {
    const answered = reply();
    await page.getByRole("textbox", { name }).fill(`${yesterday} ${clock}`);
    await page.getByRole("textbox", { name }).blur();
    await answered;
    await isRead();
  }
  const rows = page.locator("value-list tr.row td:last-child");
  const times = async () => (await rows.allInnerTexts()).map((text) => text.trim().slice(-5));
  // Machines that stand still report once an hour.
  await rows
    .first()
    .filter({ hasText: /1[78]:\d\d\s*$/ })
    .waitFor();
  const total = Number((await status.innerText()).split("/")[1]);
  const seen = [];
  for (let first = 1; first <= total; first += 10) {
    if (first > 1) {
      const answered = reply();
      await page.getByRole("button", { name: "Sonraki sayfa" }).last().click();
      await answered;
      await isRead();
    }
    seen.push(...(await times()));
  }
  assert.deepEqual(seen, [...seen].sort().reverse());
  assert.equal(seen.length, total);
  assert.ok(seen[0] <= "18:00" && seen.at(-1) >= "06:00");

  await page.getByRole("button", { name: "Sayfa işlemleri" }).click();
  await page.getByRole("menuitem", { name: "Periyodik rapor oluştur" }).click();
  const dialog = page.getByRole("dialog");
  await dialog.getByRole("textbox", { name: "Rapor aralığı" }).fill("7");
  await dialog.getByRole("textbox", { name: "Gönderim sıklığı" }).fill("7");
  await dialog.getByRole("textbox", { name: "Gönderim tarihi" }).fill(format(new Date(), "dd.MM.yyyy"));
  await dialog.getByRole("button", { name: "Tamam" }).click();
  await dialog.waitFor({ state: "detached" });
  await page.goto("/reports/periodic-reports");
  await page.getByRole("row", { name: "Üç makine" }).waitFor();
});

test("Who may see no reports gets to none of their pages", async (t) => {
  const page = await open(t, "/reports/unit-reports", { user: "operator@example.com" });
  for (const path of ["general-reports", "periodic-reports", "export-history", "parameter-reports"]) {
    await page.waitForURL((url) => !url.pathname.startsWith("/reports"));
    await page.goto(`/reports/${path}`);
  }
  await page.waitForURL((url) => !url.pathname.startsWith("/reports"));
});
