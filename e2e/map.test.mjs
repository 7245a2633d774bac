import assert from "node:assert/strict";
import { test } from "node:test";

import { open, phone, sandbox } from "./client.mjs";

const user = "admin@example.com";

/** Presses the middle of the part of the map that no drawer covers, a little higher: where a chosen vehicle's symbol is. */
async function pressChosen(page) {
  const map = await page.locator("zep-map-view").boundingBox();
  const list = await page.locator("aside.left.open").boundingBox({ timeout: 100 }).catch(() => null); // prettier-ignore
  const left = map.x + (list?.width ?? 0);
  await page.mouse.click((left + map.x + map.width) / 2, map.y + map.height / 2 - 22);
}

/** Looks for a vehicle as people type: in small letters. */
async function find(page, name) {
  const search = page.getByRole("search").getByRole("searchbox");
  await search.fill(name.toLowerCase());
  await search.press("Enter");
  await page.locator("app-zep-drawer .row", { hasText: name }).first().click();
}

test("a vehicle is found by its plate, seen on the map and told about", async (t) => {
  const page = await open(t, "/maps", { user });
  await page.getByRole("button", { name: "Ürünler" }).click();
  await page.getByRole("button", { name: "Daha fazla yükle" }).click();
  const name = await page.locator("app-zep-drawer .row strong").nth(17).textContent();
  await find(page, name);
  assert.equal(await page.locator("app-zep-drawer .row").count(), 1);
  // Once the map has come to rest above it.
  await page.waitForTimeout(600);
  await pressChosen(page);
  const window = page.getByRole("dialog", { name });
  await window.getByRole("button", { name: "Detay" }).click();
  const drawer = page.getByRole("complementary", { name: "Ürün", exact: true });
  await drawer.getByText(name).first().waitFor();
  await drawer.getByText("Çalışma Saati").first().waitFor();
  // The bare map closes the window.
  const map = await page.locator("zep-map-view").boundingBox();
  await page.mouse.click(map.x + 400, map.y + map.height - 40);
  await window.waitFor({ state: "detached" });
});

test("positions that can't be read are asked for again, and never pass for none", async (t) => {
  sandbox.switches.next({ path: "GetGpsListCustom", status: 500 });
  const page = await open(t, "/maps", { user, expected: /500/ });
  await page.getByText("Konumlar okunamadı").first().waitFor();
  await page.getByRole("button", { name: "Yeniden Dene" }).first().click();
  await page.getByRole("toolbar", { name: "Harita" }).waitFor();
  await page.getByText("Konumlar okunamadı").first().waitFor({ state: "detached" });
});

test("an area that is drawn on the map becomes a geofence", async (t) => {
  const page = await open(t, "/maps?polygonDrawingActive=true", { user });
  await page.getByRole("button", { name: "Alan çiz", pressed: true }).waitFor();
  const geofences = sandbox.db.source("system", "GeofenceDefinition");
  const before = geofences.all().length;
  const map = await page.locator("zep-map-view").boundingBox();
  const corners = [
    [500, 300],
    [700, 300],
    [600, 500],
  ];
  for (const [x, y] of [...corners, corners[0]]) await page.mouse.click(map.x + x, map.y + y, { delay: 20 });
  const dialog = page.getByRole("dialog");
  await dialog.getByRole("textbox").first().fill("  Şantiye <b>1</b> ");
  await dialog.getByRole("button", { name: "Kaydet" }).click();
  await dialog.waitFor({ state: "detached" });
  const added = geofences.all().at(-1);
  assert.equal(geofences.all().length, before + 1);
  assert.equal(added.Name, "Şantiye <b>1</b>");
  const outline = sandbox.db.source("system", "GeofenceCoordinate").where("GeofenceDefinationId", added.Id);
  assert.equal(outline.length, corners.length);
});

test("on a phone the list gives way to the map, and the drawer leaves the vehicle in view", async (t) => {
  const page = await open(t, "/maps", { user, size: phone });
  await page.getByRole("button", { name: /^Toplam/ }).tap();
  const row = page.locator("app-zep-drawer .row").first();
  const name = await row.locator("strong").textContent();
  await row.tap();
  await page.locator("aside.left.open").waitFor({ state: "detached" });
  // Nothing covers what closes the window over it.
  await page.waitForTimeout(600);
  await pressChosen(page);
  await page.getByRole("dialog", { name }).getByRole("button", { name: "Kapat" }).tap();
  await page.getByRole("button", { name: "Ürün", exact: true }).tap();
  const drawer = page.getByRole("complementary", { name: "Ürün", exact: true });
  await drawer.getByText(name).first().waitFor();
  const [top, map] = [await drawer.boundingBox(), await page.locator("zep-map-view").boundingBox()];
  assert.equal(top.y - map.y, 240);
  await drawer.getByRole("button", { name: "Bildirim ayarları" }).tap();
  await page.getByRole("dialog").getByRole("button", { name: "Kapat" }).tap();
  await page.getByRole("dialog").waitFor({ state: "detached" });
});

test("the way to a vehicle is drawn from the user's own place, and every press counts", async (t) => {
  const page = await open(t, "/maps", { user });
  await page.context().grantPermissions(["geolocation"]);
  await page.getByRole("button", { name: "Ürün", exact: true }).click();
  const drawer = page.getByRole("complementary", { name: "Ürün", exact: true });
  const route = drawer.getByRole("button", { name: "Yol tarifi" });
  await route.click();
  await page.getByText("Konum bilgisi bulunamadı.").waitFor();
  await page.context().setGeolocation({ latitude: 41, longitude: 29, accuracy: 20 });
  await page.reload();
  await page.getByRole("button", { name: "Ürün", exact: true }).click();
  await page.waitForTimeout(500);
  await route.click();
  await page.getByText("Navigasyonu aç").or(page.getByText("Navigasyon")).first().waitFor();
});
