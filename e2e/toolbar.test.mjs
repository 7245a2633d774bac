import assert from "node:assert/strict";
import { test } from "node:test";

import { jwtDecode } from "jwt-decode";

import { address, open, phone, sandbox } from "./client.mjs";

test("On a phone a tap that opens many units doesn't choose the one that comes to lie below the finger", async (t) => {
  const units = sandbox.db.table("system", "UnitToUser");
  for (const { Id } of sandbox.db.source("system", "Unit").all().slice(6, 40)) units.insert({ UserId: 1, UnitId: Id });
  const page = await openSignedIn(t, "/faults", { size: phone });
  await userButton(page).tap();
  await page.getByRole("menuitem", { name: "Birim değiştir" }).tap();
  await page.getByRole("menuitemradio", { name: "Batı Bölge Müdürlüğü", checked: true }).waitFor();
  await page.waitForTimeout(400);
  await page.getByRole("menuitemradio", { name: "Gebze Şubesi" }).tap();
  await page.getByRole("dialog", { name: "Birim değiştir" }).getByText("Gebze Şubesi").waitFor();
});

test("A notification is copied, and the page's hint opens", async (t) => {
  const page = await openSignedIn(t, "/faults");
  await page.context().grantPermissions(["clipboard-read"]);
  await page.getByRole("button", { name: "Bildirimler: 5" }).click();
  const notification = page.getByRole("dialog", { name: "Bildirimler" }).getByRole("listitem").first();
  await notification.getByRole("button").click();
  await page.getByText("Metin panoya kopyalandı.").waitFor();
  const copied = await page.evaluate(() => navigator.clipboard.readText());
  assert.ok(copied.length > 10 && (await notification.textContent()).includes(copied));

  await page.keyboard.press("Escape");
  await page.getByRole("button", { name: "İpucu" }).click();
  await page.getByRole("dialog", { name: "İpucu" }).getByText("aktif arızalar en üstte yer alır").waitFor();
});

test("A sign-out leaves no token, user or position behind", async (t) => {
  const page = await openSignedIn(t, "/faults", { expected: /401/ });
  await page.evaluate(() => window.localStorage.setItem("gpsList", "[39.1, 29.9]"));
  await userButton(page).click();
  await page.getByRole("menuitem", { name: "Çıkış Yap" }).click();
  await page.waitForFunction(() => !window.localStorage.getItem("session.token"));
  const left = await page.evaluate(async () => [
    JSON.stringify([window.localStorage, window.sessionStorage]),
    document.cookie,
    ...(await window.caches.keys()),
    ...(await window.indexedDB.databases()).map(({ name }) => name),
  ]);
  assert.deepEqual(left.slice(1), [""]);
  assert.doesNotMatch(left[0], /eyJ|Yıldırım|admin@example|39\.1/);
});

test("Language and unit are switched with the keyboard alone", async (t) => {
  const page = await openSignedIn(t, "/faults");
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

  await userButton(page).focus();
  await press("Enter", "Profile");
  await press("ArrowDown", "English");
  await press("ArrowDown", "Switch unit");
  await press("ArrowRight", "Genel Müdürlük");
  await press("Enter", "OK");
  await page.keyboard.press("Shift+Tab");
  await page.keyboard.type("sandbox");
  await page.keyboard.press("Enter");
  await userButton(page).getByText("Genel Müdürlük").waitFor();
  assert.equal(await page.getByRole("heading").textContent(), "Fault list");
});

const userButton = (page) => page.getByRole("button", { name: /^Elif Yıldırım/ });

async function openSignedIn(test, path, options) {
  const page = await open(test, "/config.json", options);
  await signIn(page, "admin@example.com");
  await page.goto(path);
  return page;
}

/** Puts a session into the page's storage, as the sign-in leaves it there. The next page that loads begins signed in. */
async function signIn(page, email) {
  const account = { username: email, password: "sandbox", grant_type: "password", companyId: "29" };
  const body = new URLSearchParams({ ...account, client_id: "0".repeat(32) });
  const { access_token: token } = await (await fetch(`${address}/auth-api/token`, { method: "POST", body })).json();
  const { userId, unitId, companyId, kvkkPermissionId, role } = jwtDecode(token);
  const read = async (path) => {
    const answer = await fetch(`${address}/${path}`, { headers: { authorization: `Bearer ${token}` } });
    return (await answer.json()).value;
  };
  const [user] = await read(`system-api/api/Users(${userId})?$expand=Company($select=LanguageCode)`);
  const session = {
    ...{ token, user, userId, unitId, companyId, kvkkPermissionId },
    userRole: [role].flat(),
    tokenExpiredTime: "2100/01/01 00:00:00",
    currentLanguage: user.LanguageCode,
    defaultLanguage: user.Company.LanguageCode,
    languageList: await read("system-api/api/Languages"),
    menuList: await read("auth-api/api/Menus?$expand=MenuTranslation"),
  };
  await page.evaluate((entries) => {
    for (const [name, value] of entries) window.localStorage.setItem(`session.${name}`, JSON.stringify(value));
  }, Object.entries(session));
}
