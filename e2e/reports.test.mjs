/*
 * Takes reports from their making to the workbook, the periodic schedule and the history, and
 * checks who may open or change them. The first test runs twice, at desk size and on a phone, with
 * a name of its own for each run so that both can count their rows in the shared tables. Failures
 * are set up before the click that meets them, and waits for replies or downloads start before the
 * action that causes them. The short tests at the end cover tapping tabs and users without rights.
 */
import assert from "node:assert/strict";
import { test } from "node:test";

import { format, subDays } from "date-fns";

import { choose, open, pageAction, phone, pick, press, sandbox, search, sheetsOf, table } from "./client.mjs";

const user = "admin@example.com";

for (const size of [undefined, phone])
  test(`five sites are compared ${size ? "on a phone" : "at a desk"}, saved once for the company, and found again as a workbook`, async (t) => {
    const name = `Saha <b>${size ? "telefon" : "masa"}</b>`;
    const page = await open(t, "/reports/unit-reports", { user, size, expected: /status of (400|500)|INTERNET/ });
    const dialog = page.getByRole("dialog");
    await page.getByRole("tab", { name: "Şantiye Çalışma Saatleri" }).waitFor();
    await pageAction(page, "Rapor oluştur");
    await pick(dialog, "Grafik tipi", "Sütun", /^Sütun/);
    await dialog.getByRole("textbox", { name: "Rapor adı" }).fill(name);
    await dialog.getByRole("button", { name: "Tamam" }).click();

    await pick(page, "Parametre", "Çalışma Saati");
    // The rows are counted from zero, so after the third pick the row at index 2 has to appear.
    // Without this wait the next pick could begin before the last one is in.
    for (let count = 1; count <= 5; count++) {
      await pick(page, "Birim", "Şubesi");
      await page
        .getByRole("row", { name: "Şubesi" })
        .nth(count - 1)
        .waitFor();
    }
    await choose(page, "Hızlı tarih seçimi", "Geçen hafta");
    // 0 stands for no network, so no switch is set for it. The five chosen sites have to outlast
    // each failure, as nothing is chosen again before the save that succeeds.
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
    // Three failed attempts and a good one leave a single report.
    assert.equal(table("UnitReport").where("ReportName", name).length, 1);

    const made = page.waitForEvent("download");
    await pageAction(page, "Excel");
    const sheets = await sheetsOf(made);
    const [, [headings]] = Object.values(sheets);
    // The second sheet's first row has one heading more than there are sites: 5 + 1 = 6.
    assert.equal(headings.length, 6);

    await page.goto("/reports/export-history");
    await page.getByRole("tab", { name: "Birim raporları" }).click();
    await search(page, "saha <b>");
    const again = page.waitForEvent("download");
    await page.getByRole("row", { name }).getByRole("button", { name: "İndir" }).click();
    // The workbook from the history must equal, sheet by sheet, the one made from the report
    // itself.
    assert.deepEqual(await sheetsOf(again), sheets);

    // A fleet manager can look at another week, but what belongs to the company isn't hers to change.
    const other = await open(t, "/reports/unit-reports", { user: "murat.ozturk@dvn.example.com", size });
    // The address is taken from the tab and opened directly, so the report also has to load
    // without a click from the list.
    const place = await other.getByRole("tab").filter({ hasText: name }).getAttribute("href");
    await other.goto(place);
    await other.getByRole("heading", { name }).waitFor();
    assert.equal(await other.getByRole("button", { name: `Sil: ${name}` }).count(), 0);
    await press(other, "Düzenle");
    await other.getByRole("button", { name: "Kaydetmeden göster" }).waitFor();
    // The anchors matter: without them "Kaydetmeden göster", which this user does have, would
    // match "Kaydet" as well.
    assert.equal(await other.getByRole("button", { name: /^(Kaydet|Şirket için kaydet)$/ }).count(), 0);
    await choose(other, "Hızlı tarih seçimi", "Son 2 hafta");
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
  await page.getByRole("searchbox", { name: "Parametreler: Ara" }).fill("çalışma saati");
  await page.getByRole("checkbox", { name: "Çalışma Saati", exact: true }).check();

  /** The rows of a page stay until the next ones are in. */
  const isRead = () => page.locator("value-list zep-busy-bar").waitFor({ state: "detached" });
  const reply = () => page.waitForResponse(/ParameterHistories/);
  const yesterday = format(subDays(new Date(), 1), "dd.MM.yyyy");
  // Each date causes a request of its own, so each gets its own wait, set up before the field is
  // filled. Going on after only one would leave rows of the wrong period on the page.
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
  // Keeps the last five characters, the clock time: "06.03.2030 17:42" becomes "17:42".
  const times = async () => (await rows.allInnerTexts()).map((text) => text.trim().slice(-5));
  // Machines that stand still report once an hour.
  await rows
    .first()
    .filter({ hasText: /1[78]:\d\d\s*$/ })
    .waitFor();
  // The total stands behind the slash; Number() ignores spaces around it.
  const total = Number((await status.innerText()).split("/")[1]);
  const seen = [];
  // Walks in steps of ten, the size of a page. With 24 rows, first is 1, 11 and 21, so the button
  // is pressed twice and the last page adds four.
  for (let first = 1; first <= total; first += 10) {
    if (first > 1) {
      const answered = reply();
      await page.getByRole("button", { name: "Sonraki sayfa" }).last().click();
      await answered;
      await isRead();
    }
    seen.push(...(await times()));
  }
  // All times lie on one day and have two-digit hours, so sorting them as text sorts them by time.
  // Newest first is expected, across page borders too.
  assert.deepEqual(seen, [...seen].sort().reverse());
  assert.equal(seen.length, total);
  assert.ok(seen[0] <= "18:00" && seen.at(-1) >= "06:00");

  await pageAction(page, "Periyodik rapor oluştur");
  const dialog = page.getByRole("dialog");
  await dialog.getByRole("textbox", { name: "Rapor aralığı" }).fill("7");
  await dialog.getByRole("textbox", { name: "Gönderim sıklığı" }).fill("7");
  await dialog.getByRole("textbox", { name: "Gönderim tarihi" }).fill(format(new Date(), "dd.MM.yyyy"));
  await dialog.getByRole("button", { name: "Tamam" }).click();
  await dialog.waitFor({ state: "detached" });
  await page.goto("/reports/periodic-reports");
  await page.getByRole("row", { name: "Üç makine" }).waitFor();
});

test("On phones a finger opens the last report of a page; where no bin shows none is pressed", async (t) => {
  const page = await open(t, "/reports/product-reports", { user, size: phone });
  const [first, last] = [page.getByRole("tab").first(), page.getByRole("tab").last()];
  await last.tap();
  await last.and(page.getByRole("tab", { selected: true })).waitFor();
  const { width, height } = await first.boundingBox();
  // Taps 16 pixels from the right edge, halfway down. The tab must simply be selected, and no
  // question may open.
  await first.tap({ position: { x: width - 16, y: height / 2 } });
  await first.and(page.getByRole("tab", { selected: true })).waitFor();
  assert.equal(await page.getByRole("alertdialog").count(), 0);
});

test("Who may see no reports gets to none of their pages", async (t) => {
  const page = await open(t, "/reports/unit-reports", { user: "operator@example.com" });
  for (const path of ["general-reports", "periodic-reports", "export-history", "parameter-reports"]) {
    // Each round first waits for the page opened before it to be left, then tries the next path.
    // The last path is therefore checked after the loop.
    await page.waitForURL((url) => !url.pathname.startsWith("/reports"));
    await page.goto(`/reports/${path}`);
  }
  await page.waitForURL((url) => !url.pathname.startsWith("/reports"));
});
