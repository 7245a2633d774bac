/*
 * Follows what describes a product: the attributes and features of its type, the values chosen for
 * one product, and definitions for older units. The first test uses the client's own pages, the
 * others open components alone on the stage page, where `of` names the component. Labels are
 * matched in Turkish, apart from the stage's own English regions.
 */
import assert from "node:assert/strict";
import { test } from "node:test";

import { choose, open, phone, table } from "./client.mjs";

const user = "admin@example.com";
/**
 * Finds the type's id by its translated name, so the addresses below don't depend on the order of
 * the seeded rows. A missing name fails here, before any test runs.
 */
const [{ ProductTypeId: excavators }] = table("ProductTypeNameTranslation").where("Value", "Paletli Ekskavatör");

test("A product type lists its attributes, and its features with their values beside them", async (t) => {
  const page = await open(t, `/product-types/${excavators}?tab=attributes`, { user });
  await page.getByRole("row", { name: "Kova Hacmi (m³)" }).getByRole("button", { name: "Detayları görüntüle" }).click();
  await page
    .getByRole("region", { name: "Nitelik" })
    .getByRole("textbox", { name: /Nitelik adı/ })
    .waitFor();

  await page.goto(`/product-types/${excavators}?tab=features`);
  await page.getByRole("row", { name: "Mülkiyet" }).first().getByRole("button").click();
  const values = page.getByRole("region", { name: "Özellik değerleri" });
  await values.getByRole("row", { name: "Kiralık" }).waitFor();
  // Both lists stand side by side, on phones the values alone.
  assert.equal(await page.getByRole("row", { name: "Sözleşme" }).isVisible(), true);
  // Narrowing the window hides the features behind the values without a reload; closing the values
  // has to bring the features back.
  await page.setViewportSize(phone);
  await page.getByRole("row", { name: "Sözleşme" }).waitFor({ state: "hidden" });
  await values.getByRole("button", { name: "Kapat" }).click();
  await page.getByRole("row", { name: "Sözleşme" }).waitFor();
});

test("A product shows what was written down, chosen and reported", async (t) => {
  const page = await open(t, "/stage.html?of=product-values&id=1", { user });
  const attributes = page.getByRole("region", { name: "Attributes" });
  await attributes.getByRole("button", { name: "Ekle" }).click();
  await attributes.getByRole("combobox", { name: "Nitelik" }).waitFor();
  await attributes.getByRole("button", { name: "İptal" }).click();
  // The edit button's return shows that cancelling led back from the form to the list.
  await attributes.getByRole("button", { name: "Düzenle" }).waitFor();
  await page.getByRole("region", { name: "Features" }).getByRole("combobox", { name: "Mülkiyet" }).waitFor();

  await page.goto("/stage.html?of=product-values&tab=history&id=1");
  await page.getByRole("tab", { name: "Kontak", selected: true }).waitFor();
  // Checking a box adds a tab and selects it, so the tabs follow the boxes.
  await page.getByRole("checkbox", { name: "Hız" }).check();
  await page.getByRole("tab", { name: "Hız", selected: true }).waitFor();
  await page.getByRole("checkbox", { name: "Hız" }).uncheck();
  // The last one stays.
  await page.getByRole("checkbox", { name: "Kontak" }).click();
  await page.getByRole("checkbox", { name: "Kontak", checked: true }).waitFor();
  await page.locator("tr.row").first().waitFor();
});

test("A definition for older units asks for what its source needs", async (t) => {
  const page = await open(t, "/stage.html?of=older-definition", { user });
  await choose(page, "Kaynak", "CAN");
  await page.getByRole("textbox", { name: "Ölçek" }).fill("2");
  await choose(page, "Kaynak", "Cihaz");
  await page.getByRole("textbox", { name: "Kaynak ID" }).waitFor();
  // The scale belongs to CAN: the 2 typed for it must be gone after the change of source, or it
  // would be stored with a device's definition.
  assert.equal(await page.getByRole("textbox", { name: "Ölçek" }).inputValue(), "");
  await page.getByRole("textbox", { name: "Açıklama" }).fill("Eski cihaz");
  await page.getByRole("button", { name: "Ekle" }).click();
  // It stays open with what is stored.
  await page.getByRole("button", { name: "Düzenle" }).waitFor();
  assert.equal(await page.getByRole("textbox", { name: "Açıklama" }).inputValue(), "Eski cihaz");
  await page.getByRole("button", { name: "Kapat" }).click();
  await page.getByText("closed").waitFor();
});
