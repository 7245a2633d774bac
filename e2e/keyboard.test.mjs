/*
 * Walks through pages with key presses and checks where the focus lands after a refused save, a
 * deletion, a change of page or a closed drawer. Most checks join a locator with focused, which
 * waits until that very element has the focus. Names of buttons, rows and pages are checked along
 * the way, since the elements are looked up by role and name. The last test looks at forced
 * colours instead.
 */
import assert from "node:assert/strict";
import { test } from "node:test";

import { open, phone, pick, press } from "./client.mjs";

const user = "admin@example.com";
/**
 * Joined to another locator with and(), it matches only while that element has the focus, so
 * waiting or typing through it is the check itself.
 */
const focused = (page) => page.locator(":focus");
/** A button that is off answers, but isn't enabled, which a click would wait for. */
const pressOff = (button) => button.press("Enter");

test("A press on a save that is off leads to the first field that is wrong, wherever the form stands", async (t) => {
  // The low window leaves little of the form in view, so a wrong field may first have to be
  // scrolled to.
  const page = await open(t, "/units/new", { user, size: { width: 1440, height: 500 } });
  const add = page.getByRole("button", { name: "Ekle" });
  const place = page.locator("zep-city-country");
  await page.getByRole("textbox", { name: "Kısa ad" }).fill("Ocak");
  await page.getByRole("textbox", { name: "Tam ad" }).fill("Ocak Birimi");
  // Both names are filled in, so the phone number is the first field found wrong. Each correction
  // then moves the focus on to the next one: country, then city.
  await pressOff(add);
  await page.getByRole("textbox", { name: "Telefon" }).and(focused(page)).fill("5321234567");
  await pressOff(add);
  await place.getByRole("combobox", { name: "Ülke" }).and(focused(page)).waitFor();
  await pick(place, "Ülke", "Türkiye");
  const city = place.getByRole("combobox", { name: "Şehir" });
  // Emptied by hand, so that the city is wrong whatever the choice of a country has put there.
  await city.fill("");
  await pressOff(add);
  await city.and(focused(page)).waitFor();

  // In a dialog.
  await page.goto("/product-groups");
  await press(page, "Ekle");
  const dialog = page.getByRole("dialog");
  const save = dialog.getByRole("button", { name: "Kaydet" });
  await save.waitFor();
  await pressOff(save);
  await dialog.getByRole("textbox", { name: "Ad" }).and(focused(page)).waitFor();

  // In the tab of a report.
  await page.goto("/reports/product-reports");
  await press(page, "Düzenle");
  const parameter = page.getByRole("combobox", { name: "Parametre" });
  await parameter.fill("");
  await page.getByRole("button", { name: "Kaydet", exact: true }).press("Enter");
  await parameter.and(focused(page)).waitFor();
});

test("A deletion names its record, and leaves the keyboard at the list", async (t) => {
  const page = await open(t, "/product-groups", { user });
  const fleets = page.getByRole("group", { name: "Filolar" });
  const fleet = await fleets.locator("[aria-current=true]").textContent();
  await page.getByRole("button", { name: `Sil: ${fleet.trim()}` }).press("Enter");
  // Finding the question by its description proves that it names the fleet about to be deleted.
  const question = page.getByRole("alertdialog", { description: fleet.trim() });
  await question.getByRole("button", { name: "Onayla" }).press("Enter");
  await fleets.getByRole("button", { name: fleet.trim(), exact: true }).waitFor({ state: "detached" });
  // The focused button is gone with its fleet, so the focus has to move to the fleet that is
  // current now instead of getting lost.
  await fleets.locator("[aria-current=true]:focus").waitFor();

  // The next row takes over what showed this one.
  await page.goto("/reports/periodic-reports");
  const bins = page.getByRole("row").getByRole("button", { name: /^Sil: / });
  await bins.nth(1).waitFor();
  const count = await bins.count();
  await bins.first().press("Enter");
  // With 5 rows at first, index 4 disappears once 4 are left. The first button can't be waited
  // for, because the next row moves into its place.
  await bins.nth(count - 1).waitFor({ state: "detached" });
  // Here the table itself takes the focus, not one of its rows.
  await page.locator("table:focus").waitFor();

  // Of tabs one is open.
  await page.goto("/reports/product-reports");
  const tabs = page.getByRole("tab");
  await tabs.nth(1).waitFor();
  const reports = await tabs.count();
  await page
    .getByRole("button", { name: /^Sil: / })
    .first()
    .press("Enter");
  await page.getByRole("button", { name: "Tamam" }).press("Enter");
  await tabs.nth(reports - 1).waitFor({ state: "detached" });
  // Another tab has been selected in place of the deleted one, and it holds the focus as well.
  await page.locator("[role=tab][aria-selected=true]:focus").waitFor();
});

test("Rows, their buttons and pages have names of their own", async (t) => {
  for (const size of [undefined, phone]) {
    const page = await open(t, "/simcards", { user, size });
    await page.getByRole("main", { name: "SIM kart listesi" }).waitFor();
    // Only rows of data have a row header, so the filter drops the line of column titles.
    const row = page
      .getByRole("row")
      .filter({ has: page.getByRole("rowheader") })
      .nth(1);
    const phoneNumber = (await row.getByRole("rowheader").textContent()).trim();
    await row.getByRole("link", { name: `SIM kart detayı: ${phoneNumber}` }).press("Enter");
    await page.getByRole("main", { name: "SIM kart detayı" }).and(focused(page)).waitFor();
    // The keyboard stays at the button, so the page is said.
    await page.getByRole("button", { name: "Geri" }).press("Enter");
    // The announcer's element is hidden from sight, so the test asks for its presence in the page
    // and not for visibility.
    await page.locator(".cdk-live-announcer-element", { hasText: "SIM kart listesi" }).waitFor({ state: "attached" });
  }
});

test("The switch that refreshes a machine's values keeps its name while it counts down", async (t) => {
  const page = await open(t, "/products/3?tab=dashboard", { user });
  const name = "Otomatik yenileme";
  await page.getByRole("switch", { name }).press(" ");
  // The visible text changes with each second, so finding the switch again by the same name shows
  // that the countdown isn't part of it.
  await page.getByRole("switch", { name, checked: true }).waitFor();
  await page.locator("mat-slide-toggle", { hasText: "saniye" }).waitFor();
});

test("On phones the map's drawers take the focus, and Escape gives it back", async (t) => {
  const page = await open(t, "/maps", { user, size: phone });
  for (const name of [/^Toplam/, /^Ürün$/]) {
    // Matches the handle only while its drawer is closed. The last wait of the round thus checks
    // two things: the drawer has shut, and the focus is back.
    const handle = page.getByRole("button", { name, expanded: false });
    await handle.press("Enter");
    await page.getByRole("complementary", { name }).locator("button:focus").press("Escape");
    await handle.and(focused(page)).waitFor();
  }
});

test("On phones the choices of a report take the focus, and give it back", async (t) => {
  const page = await open(t, "/reports/general-reports", { user, size: phone });
  const choose = page.getByRole("button", { name: "Seç", exact: true });
  await choose.press("Enter");
  await page.getByRole("combobox", { name: "Hızlı tarih seçimi" }).and(focused(page)).waitFor();
  await page.getByRole("button", { name: "Tamam" }).press("Enter");
  await choose.and(focused(page)).waitFor();
});

test("Whoever has colours of his own sees the bars of the home page", async (t) => {
  // Any page of the same origin will do to begin with, so that the forced colours are in force
  // before the home page is drawn.
  const page = await open(t, "/config.json", { user });
  await page.emulateMedia({ forcedColors: "active" });
  await page.goto("/home");
  const bars = page.locator("app-dashboard-general-statistic .bar");
  await bars.nth(3).waitFor();
  const looks = await bars.evaluateAll((all) =>
    all.map((bar) => {
      const { backgroundColor, borderTopWidth } = window.getComputedStyle(bar);
      // Forced colours replace backgrounds, which can make a bar vanish into the page. It still
      // shows if its background differs from the body's or if it has a border.
      return backgroundColor !== window.getComputedStyle(document.body).backgroundColor || borderTopWidth !== "0px";
    }),
  );
  // The comparison also fixes the number of bars at four.
  assert.deepEqual(looks, [true, true, true, true]);
});
