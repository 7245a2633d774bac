/*
 * Follows maintenance and faults from the lists to the records, histories and maps behind them.
 * Each test first picks a fitting row from the sandbox's data, by its state and not by a fixed id
 * where the state matters, and derives the names and counts it expects from that row. Changes made
 * in the browser are judged by what the lists show afterwards or by the stored row.
 */
import assert from "node:assert/strict";
import { test } from "node:test";

import { format } from "date-fns";

import { atRest, choose, open, own, phone, pick, search, table } from "./client.mjs";

const user = "admin@example.com";
/**
 * Reads the Turkish name from the type's translation table: for "Maintenance" that is
 * MaintenanceTranslation, searched by MaintenanceId. It throws when there is no Turkish row.
 */
const nameOf = (type, id) =>
  table(`${type}Translation`)
    .where(`${type}Id`, id)
    .find(({ LanguageCode }) => LanguageCode === "tr").Value;
const product = ({ ProductId }) => table("Product").find(ProductId);

test("A late service is recorded beside the machine, and its hours are put right afterwards", async (t) => {
  // A period in working hours is needed because the test later makes the service late again by
  // changing its hours alone.
  const late = own("ViewMaintenanceList").find(
    ({ FinalMaintenanceStatus, WorkingHourPeriod }) => FinalMaintenanceStatus === 0 && WorkingHourPeriod,
  );
  const [kind, { Name: machine }] = [nameOf("Maintenance", late.MaintenanceId), product(late)];
  const page = await open(t, "/maintenances", { user, size: phone });
  const dialog = page.getByRole("dialog");
  const row = (state) => page.getByRole("row", { name: machine }).filter({ hasText: state });
  // Hides the imported helper of the same name within this test. It opens the list of kinds, picks
  // the one of the late service and waits until the list is gone before it searches for the
  // machine. It runs again after the page is loaded anew.
  const choose = async () => {
    await page.locator("tr.row").first().waitFor();
    await page.locator("zep-list-page").getByRole("button").first().click();
    await page.getByRole("group", { name: "Bakım" }).getByRole("button", { name: kind, exact: true }).click();
    await page.getByRole("group", { name: "Bakım" }).waitFor({ state: "detached" });
    await search(page, machine);
  };
  await choose();
  await row("Geciken bakım").waitFor();

  await page.getByRole("button", { name: "Ekle" }).click();
  // The kind that is open is meant.
  await pick(dialog, "Ürün", machine);
  const hours = dialog.getByRole("textbox", { name: "Bakım çalışma saati" });
  // The hours are filled in after the machine is chosen. Saving before that would record the
  // service without them.
  await page.waitForFunction((box) => Number(box.value) > 1, await hours.elementHandle());
  await dialog.getByRole("textbox", { name: "Açıklama" }).fill("Yağ ve filtre değişti");
  await dialog.getByRole("button", { name: "Kaydet" }).click();
  await dialog.waitFor({ state: "detached" });
  await row("Bakım yapıldı").waitFor();

  await row("Bakım yapıldı").getByRole("button").click();
  await dialog.getByText("Son bakımlar").waitFor();
  await dialog.getByRole("link", { name: "Bakım geçmişi" }).click();
  await page.getByRole("row", { name: "Yağ ve filtre değişti" }).getByRole("button").click();
  await dialog.getByRole("button", { name: "Düzenle" }).click();
  // With the service set back to hour 1, the period since then has run out again, so the row has
  // to return to the late ones.
  await hours.fill("1");
  await dialog.getByRole("button", { name: "Kaydet" }).click();
  await dialog.waitFor({ state: "detached" });
  await page.goto("/maintenances");
  await choose();
  await row("Geciken bakım").waitFor();
});

test("A fault is found by its machine and shown on the map, also to those who see no maintenance", async (t) => {
  const fault = own("FaultList").find(({ FaultStatus, Spn }) => FaultStatus && Spn > 0);
  const page = await open(t, "/maintenances", { user: "operator@example.com" });
  // The operator may not see maintenance and is led to the maps, yet the faults have to open.
  await page.waitForURL("**/maps");
  await page.goto("/faults");
  await page.locator("tr.row").first().waitFor();
  await search(page, product(fault).Name);
  const others = page.getByRole("row").filter({ hasNotText: product(fault).Name });
  // The header alone is left.
  await others.nth(1).waitFor({ state: "detached" });
  await page.locator(`a[href="/faults/history/${fault.Id}"]`).click();
  const episode = page.locator("fault-episodes tr.row");
  await episode.first().waitFor();
  await episode.last().getByRole("button").click();
  await page.locator("product-map-component canvas").first().waitFor();
  assert.match(page.url(), /\/faults\/history\/\d+\?tab=map$/);
});

test("What happened has a place on the map, where the unit knew one", async (t) => {
  const done = own("MaintenanceHistory", "history").find(({ DeviceId }) => DeviceId);
  const page = await open(t, `/maintenances/map/${done.Id}`, { user });
  const map = page.locator("zep-record-map");
  await map.locator("canvas").first().waitFor();
  await atRest(map);
  const { x, y, width, height } = await map.boundingBox();
  // The record's place lies in the middle of the map once it is at rest, so a click there opens
  // its description.
  await page.mouse.click(x + width / 2, y + height / 2);
  await page.getByText(`${done.DeviceSerialCode} - ${done.LocalMaintenanceNo}`).waitFor();
  // An unknown record and one without a position have to end in the same message, not in an empty
  // map.
  for (const address of ["/maintenances/map/999999999", "/faults/map/1"]) {
    await page.goto(address);
    await page.getByText("Konum bilgisi bulunamadı.").waitFor();
  }
});

test("A machine with many kinds of maintenance shows all of them, page by page", async (t) => {
  const kinds = Map.groupBy(own("MaintenanceList"), ({ ProductId }) => ProductId);
  // Takes the product with the most rows, and the next line makes sure that they fill more than
  // one page of ten.
  const [id, rows] = [...kinds].toSorted(([, one], [, other]) => other.length - one.length)[0];
  assert.ok(rows.length > 10);
  const page = await open(t, `/stage.html?of=maintenance&product=${id}`, { user });
  const row = page.locator("tr.row");
  const count = (number) => page.waitForFunction((n) => document.querySelectorAll("tr.row").length === n, number);
  await count(10);
  await page.getByRole("button", { name: "Sonraki sayfa" }).click();
  // Of 14 rows, for example, the first page shows ten and the second four. This holds for up to 20
  // rows.
  await count(rows.length - 10);
  await page.getByRole("button", { name: "Bakımın yapıldığı tarih" }).click();
  await page.getByRole("button", { name: "Bakımın yapıldığı tarih" }).click();
  await row.first().click();
  await page.getByRole("term").filter({ hasText: "Açıklama" }).waitFor();

  const day = format(new Date(rows[0].MaintenanceDateTime), "dd.MM.yyyy");
  // Compares calendar days as the dialog writes them, without the time. The same day is entered as
  // beginning and end, so the filter has to include the whole of it.
  const sameDay = rows.filter((other) => format(new Date(other.MaintenanceDateTime), "dd.MM.yyyy") === day);
  const dialog = page.getByRole("dialog");
  await page.getByRole("button", { name: "Detaylı filtre" }).click();
  await choose(dialog, "Hızlı tarih seçimi", "Özel tarih aralığı");
  for (const end of ["Başlangıç tarihi", "Bitiş tarihi"]) await dialog.getByRole("textbox", { name: end }).fill(day);
  await dialog.getByRole("button", { name: "Tamam" }).click();
  await count(sameDay.length);

  const hours = page.getByText(/^Çalışma saati: \d/);
  await hours.waitFor();
  await search(page, "no such maintenance");
  await page.getByText("Veri bulunamadı!").waitFor();
  // The working hours belong to the machine and stay in view even when the search leaves no
  // record.
  assert.ok(await hours.isVisible());

  await page.goto("/stage.html?of=maintenance&tab=all");
  await row.first().waitFor();
  await page.getByRole("button", { name: "Record" }).click();
  await page.getByRole("dialog", { name: "Bakım kaydı ekle" }).waitFor();
});

test("A product shows its own faults, and a new code can be written down anywhere", async (t) => {
  const fault = own("FaultList")[0];
  const page = await open(t, `/products/${fault.ProductId}?tab=faults`, { user });
  await page.locator("tr.row").first().waitFor();
  // This doesn't wait for rows, and every() is true for an empty list, so the wait for the first
  // row above is what gives the check its meaning.
  const names = await page.locator("tr.row").allTextContents();
  assert.ok(names.every((text) => text.includes(product(fault).Name)));

  await page.goto("/stage.html?of=fault-codes");
  await page.getByRole("textbox", { name: "SPN" }).fill("4711");
  await page.getByRole("button", { name: "Ekle" }).click();
  await page.getByText("closed").waitFor();
  // With the SPN alone filled in, the code is stored with -1 as its FMI.
  assert.equal(table("FaultDefinition").where("Spn", 4711)[0].Fmi, -1);
});
