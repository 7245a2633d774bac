/*
 * Covers the units from both ends: a new site that has to arrive in the system and the auth
 * tables, a deep tree, and machines that move from one unit to another. The tests act in the
 * browser and then read the sandbox's tables directly, so that a success shown on the page is
 * compared with what was stored. Failures and additional rows are set up in the same sandbox
 * before the step that meets them.
 */
import assert from "node:assert/strict";
import { test } from "node:test";

import { COMPANY } from "../sandbox/store.ts";
import { atRest, dragByMouse, open, pick, sandbox, search, table } from "./client.mjs";

const user = "admin@example.com";
const named = (name) => table("Unit").where("ShortName", name);

test("A new site is stored once on both back ends, whatever fails between them", async (t) => {
  const page = await open(t, "/units", { user, expected: /503|ERR_INTERNET_DISCONNECTED/ });
  const name = "Zigana Geçidi Şantiyesi";
  await page.getByRole("link", { name: "Ekle" }).click();
  await page.waitForURL("**/units/new");
  await page.getByRole("textbox", { name: "Kısa ad" }).fill(name);
  await page.getByRole("textbox", { name: "Tam ad" }).fill(`Trabzon ${name}`);
  await pick(page, "Üst kayıt", "karadeniz bölge", "Karadeniz Bölge Müdürlüğü");
  await page.getByRole("textbox", { name: "Telefon" }).fill("462 555 20 20");
  // The telephone has a country of its own.
  await pick(page.locator("zep-city-country"), "Ülke", "Türkiye");
  await pick(page, "Şehir", "Trabzon");
  for (const type of ["Şantiye", "Yetkili Servis"]) await pick(page, "Birim tipi", type);
  for (const role of ["Bakım Sorumlusu", "Saha Operatörü"]) await pick(page, "Roller", role);

  await page.getByRole("button", { name: "Haritadan seç" }).click();
  const dialog = page.getByRole("dialog");
  const pin = dialog.getByRole("button", { name: "Konumu belirlemek" });
  // The pin is measured once the map has come to rest; otherwise the drag would start where it no
  // longer is.
  await atRest(dialog.locator("zep-map-view"));
  const before = await dialog.locator("dl").textContent();
  const { x, y, width, height } = await pin.boundingBox();
  // Ends 40 pixels above the pin's upper edge, so the place moves north, which the range for the
  // latitude below confirms.
  await dragByMouse(page, { x: x + width / 2, y: y + height / 2 }, { x: x + 90, y: y - 40 });
  await page.waitForFunction((text) => document.querySelector("mat-dialog-container dl").textContent !== text, before);
  await dialog.getByRole("button", { name: "Kaydet" }).click();
  await dialog.waitFor({ state: "detached" });
  const latitude = Number(await page.getByRole("textbox", { name: "Enlem" }).inputValue());
  assert.ok(latitude > 39.99 && latitude < 40.1, String(latitude));

  // Counted before the first try. Three clicks on save follow, refused with 503, cut off by the
  // lost connection and accepted, and together they may add a single account.
  const accounts = table("Unit", "auth").all().length;
  const save = page.getByRole("button", { name: "Ekle" });
  // Builds the end of the error's code and the text after it, such as "-503] Birim eklenemedi". A
  // request that never got an answer has the status 0.
  const refusal = (status) => page.getByText(new RegExp(`-${status}\\] Birim eklenemedi`));
  sandbox.switches.next({ method: "POST", path: "system-api/api/Units", status: 503 });
  await save.click();
  await refusal(503).waitFor();
  await page.context().setOffline(true);
  await save.click();
  await refusal(0).waitFor();
  await page.context().setOffline(false);
  assert.equal(await page.getByRole("textbox", { name: "Kısa ad" }).inputValue(), name);
  await save.click();
  // Digits at the end are needed, since the form's own address, units/new, would satisfy a looser
  // pattern at once.
  await page.waitForURL(/units\/\d+$/);
  const [unit, ...more] = named(name);
  // No second unit of this name, and one account more than before: the failed tries left no double
  // on either side.
  assert.deepEqual([more.length, table("Unit", "auth").all().length], [0, accounts + 1]);
  assert.equal(table("Unit", "auth").find(unit.Id).ParentId, 6);
  assert.equal(table("UnitToRole", "auth").where("UnitId", unit.Id).length, 2);
  assert.equal(table("UnitToUnitType").where("UnitId", unit.Id).length, 2);

  await page.goto("/units");
  await page.locator("tr.row").first().waitFor();
  // These words come from the name of the parent, not of the site, so the row is found through the
  // unit above it.
  await search(page, "samsun karadeniz bölge");
  await page.getByRole("row", { name }).waitFor();
  await page.getByRole("tab", { name: "Ağaç" }).click();
  for (const branch of ["İstanbul Genel Müdürlüğü", "Samsun Karadeniz Bölge Müdürlüğü"])
    await page.getByRole("button", { name: `Toggle ${branch}` }).click();
  await page.getByRole("link", { name: `Birim detayı: Trabzon ${name}` }).click();
  await page.getByRole("heading", { name, exact: true }).waitFor();
});

test("The tree of units opens by keyboard, and a branch of hundreds down to its last", async (t) => {
  const [{ Id: ParentId }] = named("Hat 1.1.1.1");
  // Puts 400 units below one branch before the page loads, enough that the last is far out of
  // view.
  for (let index = 1; index <= 400; index++)
    sandbox.db.create("system", "Unit", { FullName: `Kuyu ${index}`, ParentId, StatusId: 1, [COMPANY]: 29 });
  const page = await open(t, "/units?tab=tree", { user });
  const steps = ["Harran Ovası Sulama", "Ana Kanal 1", "Yedek Kanal 1.1", "Tersiyer 1.1.1", "Hat 1.1.1.1"];
  // Each branch becomes reachable when the one above it is open, so the order runs from the root
  // down. Names are matched exactly because a number such as 1.1 also begins deeper ones.
  for (const step of ["İstanbul Genel Müdürlüğü", ...steps.map((name) => `Şanlıurfa ${name}`)])
    await page.getByRole("button", { name: `Toggle ${step}`, exact: true }).press("Enter");
  const [first, last] = ["Şanlıurfa Kazı Noktası 1.1.1.1.1", "Kuyu 400"].map((name) =>
    page.getByText(name, { exact: true }),
  );
  await first.waitFor();
  await page.locator("zep-tree").hover();
  while (!(await last.isVisible())) await page.mouse.wheel(0, 400);
  // Rows that were scrolled away leave the document, so a branch of hundreds doesn't keep them all
  // drawn. Scrolling to the top has to bring the first one back.
  assert.equal(await first.count(), 0);
  await page.locator("zep-tree").evaluate((tree) => tree.scrollTo(0, 0));
  await first.waitFor();
});

test("A machine asks to be moved once, and moves at once where nobody has to agree", async (t) => {
  const links = table("ProductToUnitToUnitType");
  const types = [...table("UnitType").all()];
  // Finds a machine in a unit of the given kind for which no request exists yet. One that had
  // already asked would be met by the notice about a waiting request instead of the form.
  const place = (kind) => {
    const type = types.find((row) => row.$kind === kind);
    const asked = new Set(
      table("UnitChangeRequests")
        .all()
        .map(({ ProductId }) => ProductId),
    );
    return links.where("UnitTypeId", type.Id).find(({ ProductId }) => !asked.has(ProductId));
  };
  const page = await open(t, "/config.json", { user });
  // The field is recognised by the Turkish name of the unit type, as a product has one field for
  // each type.
  const move = ({ UnitTypeId }) => {
    const [{ Value }] = table("UnitTypeTranslation").where(["UnitTypeId", "LanguageCode"], [UnitTypeId, "tr"]);
    const field = page.locator("product-units mat-form-field").filter({ hasText: Value });
    return field.getByRole("button", { name: "Birim değişikliği talebi gönder" }).click();
  };
  const ask = async (place, unit) => {
    await page.goto(`/products/${place.ProductId}`);
    await move(place);
    await pick(page, "Birim", unit);
    await page.getByRole("button", { name: "Kaydet" }).click();
  };
  const [site, branch] = [place("site"), place("branch")];
  await ask(site, "Tercan Barajı Yol Yenileme");
  await page.getByText("Ürünün birimi değiştirildi.").waitFor();
  // The link itself has changed, so a site's machine moves without anyone's consent. The branch's
  // request below has to wait for an administrator.
  assert.equal(links.where(["ProductId", "UnitTypeId"], [site.ProductId, site.UnitTypeId])[0].UnitId, 53);
  await ask(branch, "Erzurum Şubesi");
  await page.getByText("yönetici onayından sonra").waitFor();
  await page.getByRole("dialog").waitFor({ state: "detached" });
  // Asks again on the same page without a reload, so the page must have learned of the first
  // request by itself.
  await move(branch);
  await page.getByText("yanıt bekleyen bir birim değişikliği").waitFor();
  assert.equal(await page.getByRole("button", { name: "Kaydet" }).getAttribute("aria-disabled"), "true");
});
