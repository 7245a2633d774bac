/*
 * Drives the product type pages in a browser as an administrator. The first test is one long
 * story: it creates a type under a parent, gives it a parameter and a maintenance, generates its
 * configuration, and finds that in the history. Each step needs the records of the steps before
 * it, so their order is fixed. The second goes from the tree to a type and back. Waiting for an
 * element doubles as a check, because one that never comes fails the test by timeout.
 */
import assert from "node:assert/strict";
import { test } from "node:test";

import { open, phone, pick, table } from "./client.mjs";

const user = "admin@example.com";
/**
 * Reads the sandbox's table rather than the page, and takes the first row whose value is exactly
 * this name. Without a match it gives undefined, so reading an id from it throws.
 */
const named = (name) => table("ProductTypeNameTranslation").where("Value", name)[0];

test("A new kind of machine gets what its units report, need and are told", async (t) => {
  const page = await open(t, "/product-types", { user });
  const dialog = page.getByRole("dialog");
  // The locator fits any dialog, so the closing one must be gone before a later step looks for the
  // next.
  const confirm = async (name) => {
    await dialog.getByRole("button", { name }).click();
    await dialog.waitFor({ state: "detached" });
  };
  const row = (name) => page.getByRole("row", { name });
  await page.getByRole("link", { name: "Ekle" }).click();
  await page.getByRole("textbox", { name: "Ad (tr)", exact: true }).fill("HF-13 Mini Yükleyici");
  await page.getByRole("textbox", { name: "Görünen ad (tr)" }).fill("Mini Yükleyici");
  await pick(page, "Üst kayıt adı", "hafriyat", "HF Hafriyat Makineleri");
  await page.locator('zep-icon-field img[src$="excavator.png"]').waitFor();
  await page.getByRole("button", { name: "Ekle" }).click();

  await page.getByRole("tab", { name: "Parametreler" }).click();
  const inherited = row("Sinyal Seviyesi");
  await inherited.waitFor();
  // count() doesn't wait, so it would also be 0 before the row is drawn; hence the wait above.
  assert.equal(await inherited.getByRole("button", { name: "Sil" }).count(), 0);
  await page.getByRole("button", { name: "Ekle" }).click();
  const picker = page.getByRole("region", { name: "Parametre tanımları" });
  await picker.getByRole("row", { name: "FUEL_LEVEL (CAN)" }).getByRole("button").click();
  await dialog.getByRole("textbox", { name: "Yerel parametre numarası" }).fill("6");
  await dialog.getByRole("textbox", { name: "Maksimum değer" }).fill("100");
  await dialog.getByRole("switch", { name: "Ayrıştırıcı durumu" }).click();
  await confirm("Tamam");
  await picker.waitFor({ state: "detached" });
  await row("Yakıt Seviyesi").getByRole("button", { name: "Sil" }).waitFor();

  await page.getByRole("tab", { name: "Bakımlar" }).click();
  await row("Yıllık Periyodik Kontrol").waitFor();
  await page.getByRole("button", { name: "Ekle" }).click();
  await row("500 Saat Bakımı").getByRole("button").click();
  await dialog.getByRole("textbox", { name: "Yerel bakım numarası" }).fill("2");
  await dialog.getByRole("textbox", { name: "Çalışma saati periyodu", exact: true }).fill("500");
  await confirm("Tamam");
  await row("500 Saat Bakımı").getByRole("button", { name: "Güncelle" }).waitFor();

  await page.goto("/product-types");
  // The newest one stands on the last page.
  await page.getByRole("button", { name: "Sonraki sayfa" }).click();
  await row("HF-13 Mini Yükleyici").getByRole("button", { name: "Yapılandırma dosyası oluştur" }).click();
  await dialog.getByRole("textbox", { name: "Açıklama" }).fill("İlk sürüm");
  // Both waits begin before the click that causes the downloads. The first takes whichever file
  // comes first, so the check below also requires the .pcfg to come ahead of the workbook.
  const [file, workbook] = [page.waitForEvent("download"), page.waitForEvent("download", { predicate: isWorkbook })];
  await confirm("Kaydet");
  assert.match((await file).suggestedFilename(), /\.pcfg$/);
  await workbook;
  await row("HF-13 Mini Yükleyici").getByRole("link", { name: "Ürün tipi detayı" }).click();
  await page.getByRole("tab", { name: "Yapılandırma geçmişi" }).click();
  await row("İlk sürüm").waitFor();
});

function isWorkbook(download) {
  return download.suggestedFilename().endsWith(".xlsx");
}

test("The tree leads to a type and is there again on the way back", async (t) => {
  const page = await open(t, "/product-types?tab=tree", { user, size: phone });
  await page.getByRole("button", { name: "Toggle HF Hafriyat Makineleri" }).click();
  await page.getByRole("button", { name: "HF-10 Dozer: işlemler" }).click();
  await page.getByRole("menuitem").click();
  await page.waitForURL(`**/product-types/${named("Dozer").ProductTypeId}`);
  await page.getByRole("textbox", { name: "Ad (tr)", exact: true }).waitFor();
  await page.goBack();
  // This button belongs to the tree, so its return shows that going back restored the tab too.
  await page.getByRole("button", { name: "Toggle HF Hafriyat Makineleri" }).waitFor();
});
