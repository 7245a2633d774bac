/*
 * Drives the bar at the top of the signed-in client: user menu, notifications, hint, way back and
 * sign-out. The tests work through visible roles and Turkish names, on a desk, a phone and a phone
 * on its side, and change the sandbox's tables where the seeded data isn't enough. Several steps
 * wait for a text or the focus because the next key or tap would otherwise land on the wrong
 * element.
 */
import assert from "node:assert/strict";
import { test } from "node:test";

import { address, open, phone, sandbox, signOut, table, turned } from "./client.mjs";

const user = "admin@example.com";

test("On a phone a tap that opens many units doesn't choose the one that comes to lie below the finger", async (t) => {
  const units = sandbox.db.table("system", "UnitToUser");
  // Links user 1 to up to 34 units, positions 6 to 39 of the table, before the page asks for them,
  // so that the list is long enough to reach below the finger.
  for (const { Id } of table("Unit").all().slice(6, 40)) units.insert({ UserId: 1, UnitId: Id });
  const page = await open(t, "/faults", { user, size: phone });
  await userButton(page).tap();
  await page.getByRole("menuitem", { name: "Birim değiştir" }).tap();
  // The current unit must still be the checked one after the opening tap. A tap of its own on
  // another unit then has to bring up the dialog with that unit's name.
  await page.getByRole("menuitemradio", { name: "Batı Bölge Müdürlüğü", checked: true }).waitFor();
  await page.waitForTimeout(400);
  await page.getByRole("menuitemradio", { name: "Gebze Şubesi" }).tap();
  await page.getByRole("dialog", { name: "Birim değiştir" }).getByText("Gebze Şubesi").waitFor();
});

test("A notification is copied, and the page's hint opens", async (t) => {
  const page = await open(t, "/faults", { user });
  await page.context().grantPermissions(["clipboard-read"]);
  await page.getByRole("button", { name: "Bildirimler: 5" }).click();
  const notification = page.getByRole("dialog", { name: "Bildirimler" }).getByRole("listitem").first();
  await notification.getByRole("button").click();
  await page.getByText("Metin panoya kopyalandı.").waitFor();
  const copied = await page.evaluate(() => navigator.clipboard.readText());
  // The length is checked first because every text includes an empty one, so an empty clipboard
  // would pass the second half.
  assert.ok(copied.length > 10 && (await notification.textContent()).includes(copied));

  await page.keyboard.press("Escape");
  await page.getByRole("button", { name: "İpucu" }).click();
  await page.getByRole("dialog", { name: "İpucu" }).getByText("aktif arızalar en üstte yer alır").waitFor();
});

test("The way back from a page that was opened from another site stays in the client, also after an editor", async (t) => {
  // A second page in the same context shares the session but starts with a history of its own. The
  // link on the data: page then makes a foreign page the entry before /features.
  const page = await (await open(t, "/config.json", { user })).context().newPage();
  await page.goto(`data:text/html,<a href="${address}/features">Features</a>`);
  await page.getByRole("link").click();
  const [add, cancel, back] = ["Ekle", "İptal", "Geri"].map((name) => page.getByRole("button", { name }));
  await add.click();
  await cancel.waitFor();
  // The first step back closes the open editor. After the second editor was cancelled, the same
  // button has to lead to /maps and not to the foreign page.
  await back.click();
  await cancel.waitFor({ state: "detached" });
  await add.click();
  await cancel.click();
  await back.click();
  await page.waitForURL("/maps");
});

test("On a phone on its side the latest notifications and a notice hide nothing that is needed", async (t) => {
  const page = await open(t, "/faults", { user, size: turned });
  const bell = page.getByRole("button", { name: "Bildirimler: 5" });
  await bell.click();
  // A click waits until nothing covers its target, so a link hidden by something else fails here
  // after two seconds.
  await page.getByRole("link", { name: "Tüm Bildirimler" }).click({ timeout: 2000 });
  await page.waitForURL("/notification");

  await bell.click();
  await page.getByRole("dialog", { name: "Bildirimler" }).getByRole("button").first().click();
  await page.getByText("Metin panoya kopyalandı.").waitFor();
  await page.mouse.click(5, 200);
  await page.getByRole("button", { name: "Menü" }).click({ timeout: 2000 });
  await page.getByRole("dialog", { name: "Menü" }).waitFor();
});

test("A sign-out leaves no token, user or position behind", async (t) => {
  const page = await open(t, "/faults", { user, expected: /401/ });
  // Plants a position, so that the search for 39.1 below has something to miss.
  await page.evaluate(() => window.localStorage.setItem("gpsList", "[39.1, 29.9]"));
  await signOut(page);
  await page.waitForFunction(() => !window.localStorage.getItem("session.token"));
  const left = await page.evaluate(async () => [
    JSON.stringify([window.localStorage, window.sessionStorage]),
    document.cookie,
    ...(await window.caches.keys()),
    ...(await window.indexedDB.databases()).map(({ name }) => name),
  ]);
  // Without the storages what remains is the cookie text and one entry for each cache or database
  // name. A single empty text therefore means no readable cookie, no cache and no database.
  assert.deepEqual(left.slice(1), [""]);
  assert.doesNotMatch(left[0], /eyJ|Yıldırım|admin@example|39\.1/);
});

test("Language and unit are switched with the keyboard alone", async (t) => {
  const page = await open(t, "/faults", { user });
  /** Presses a key and waits until that has brought the focus to a text. */
  const press = async (key, text) => {
    await page.keyboard.press(key);
    await page.locator(":focus", { hasText: text }).waitFor();
  };
  await userButton(page).focus();
  await press("Enter", "Profil");
  await press("ArrowDown", "Türkçe");
  await press("ArrowRight", "English");
  await page.keyboard.press("Enter");
  await page.getByRole("heading", { name: "Fault list" }).waitFor();

  // Expects the focus on the user's button and leaves it on the dialog's OK. Escape has to give
  // the focus back to that button, or the second run's Enter would open nothing.
  const chooseUnit = async () => {
    await press("Enter", "Profile");
    await press("ArrowDown", "English");
    await press("ArrowDown", "Switch unit");
    await press("ArrowRight", "Genel Müdürlük");
    await press("Enter", "OK");
  };
  await userButton(page).focus();
  await chooseUnit();
  await press("Escape", "Elif Yıldırım");
  await chooseUnit();
  // Steps back from OK to the field before it, where the typed text goes; Enter there confirms the
  // dialog.
  await page.keyboard.press("Shift+Tab");
  await page.keyboard.type("sandbox");
  await page.keyboard.press("Enter");
  await userButton(page).getByText("Genel Müdürlük").waitFor();
  assert.equal(await page.getByRole("heading", { level: 1 }).textContent(), "Fault list");
});

/**
 * Matches the beginning, since the button's name goes on after the user's, for instance with the
 * unit.
 */
const userButton = (page) => page.getByRole("button", { name: /^Elif Yıldırım/ });
