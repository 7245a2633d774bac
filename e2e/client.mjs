import assert from "node:assert/strict";
import { readFile } from "node:fs/promises";
import { after } from "node:test";
import { fileURLToPath } from "node:url";

import { addSeconds, formatISO } from "date-fns";
import { jwtDecode } from "jwt-decode";
import { chromium } from "playwright-core";

import { readWorkbook } from "../sandbox/read-workbook.ts";
import { serveSite } from "../sandbox/site.ts";
import { startSandbox } from "../sandbox/start.ts";
import { COMPANY } from "../sandbox/store.ts";
import { findChromium } from "../scripts/setup/chromium.mjs";

/**
 * The built client with its stand-in back ends, in a real browser. At `/stage.html?of=…` stands a widget of `e2e/stage`
 * that no page of the client shows yet.
 */

export const desk = { width: 1440, height: 900 };
export const phone = { width: 390, height: 844 };
/** The same on its side. */
export const turned = { width: 844, height: 390 };

const folders = ["../dist", "../.angular/stage"].map((folder) => fileURLToPath(new URL(folder, import.meta.url)));
export const { sandbox, address } = await startSandbox({
  vehicles: 50,
  site: (request, response) => serveSite(request, response, folders),
});
const browser = await chromium.launch({
  executablePath: findChromium(),
  // Users' browsers keep the pages that they have left, to show them again at once.
  ignoreDefaultArgs: ["--disable-back-forward-cache"],
});
after(async () => {
  await browser.close();
  await sandbox.close();
});

/** The rows that a back end has of a type, stored or computed. */
export function table(type, service = "system") {
  return sandbox.db.source(service, type);
}

/** Those of the company whose users the tests sign in. */
export function own(type, service) {
  return table(type, service)
    .all()
    .filter((row) => row[COMPANY] === 29);
}

/**
 * Opens an address of the client, until the test ends: as a new visitor, or with a user who has signed in before. The
 * test fails when the page reports an error or breaks its content policy, but for the complaints that it expects.
 */
export async function open(test, path = "/", { size = desk, locale = "en", user, language, expected = /^$/ } = {}) {
  const context = await browser.newContext({
    baseURL: address,
    viewport: size,
    locale,
    hasTouch: [phone, turned].includes(size),
  });
  const page = await context.newPage();
  const complaints = [];
  page.on("pageerror", (error) => complaints.push(String(error)));
  page.on("console", (message) => {
    if (message.type() === "error") complaints.push(`${message.text()} ${message.location().url}`);
  });
  test.after(async () => {
    sandbox.switches.reset();
    await context.close();
    assert.deepEqual(
      complaints.filter((complaint) => !expected.test(complaint)),
      [],
    );
  });
  if (user) await signIn(page, user, language);
  await page.goto(path);
  return page;
}

/** Presses a button of which there may be a second one that another width of the window shows. */
export function press(page, name) {
  return page.getByRole("button", { name }).filter({ visible: true }).first().click();
}

/** Takes what has that name among the page's actions: in their menu, or at once where it is the only one. */
export async function pageAction(page, name) {
  const [menu, only] = ["Sayfa işlemleri", name].map((name) =>
    page.locator("zep-fab-menu").getByRole("button", { name }),
  );
  await menu.or(only).click();
  if (await menu.isVisible()) await page.getByRole("menuitem", { name }).click();
}

/** Looks for a text in the list that the page shows. */
export async function search(page, text, name = "Hızlı filtre") {
  const box = page.getByRole("search").getByRole("searchbox", { name });
  await box.fill(text);
  await box.press("Enter");
}

/** Types into a field and takes the first suggestion with that text, or with another text or pattern. */
export async function pick(part, field, text, option = text) {
  await part.getByRole("combobox", { name: field }).fill(text);
  await takeOption(part, option);
}

/** Opens a field that lists its options, and takes the first one with that text or pattern. */
export async function choose(part, field, option) {
  await part.getByRole("combobox", { name: field }).click();
  await takeOption(part, option);
}

async function takeOption(part, name) {
  const page = part.page?.() ?? part;
  await page.getByRole("option", { name }).first().click();
  await page.getByRole("listbox").waitFor({ state: "detached" });
}

/** Drags what lies at one place of the window to another one. */
export async function dragByMouse(page, from, to) {
  await page.mouse.move(from.x, from.y);
  await page.mouse.down();
  await page.mouse.move(to.x, to.y, { steps: 5 });
  await page.mouse.up();
}

/** Moves a finger over the window, from one place to another one. After a hold that takes what lies there along. */
export async function dragByFinger(page, from, to, hold = 0) {
  const devtools = await page.context().newCDPSession(page);
  const touch = (type, touchPoints) => devtools.send("Input.dispatchTouchEvent", { type, touchPoints });
  await touch("touchStart", [from]);
  await page.waitForTimeout(hold);
  for (const share of [0.2, 0.5, 0.8, 1])
    await touch("touchMove", [{ x: from.x + (to.x - from.x) * share, y: from.y + (to.y - from.y) * share }]);
  await touch("touchEnd", []);
}

/** Waits until a page or a part of it looks the same for a while, and gives the last picture. */
export async function atRest(part, options) {
  let [latest, equal] = [[await part.screenshot(options)], 0];
  for (let count = 0; count < 300; count++) {
    const next = await part.screenshot(options);
    // The browser may round the colour of an edge now up, now down, for ever.
    equal = latest.some((picture) => next.equals(picture)) ? equal + 1 : 0;
    // A map that is still being painted may look the same twice.
    if (equal === 5) return next;
    latest = [next, latest[0]];
  }
  assert.fail("It never comes to rest.");
}

/** What stands in a workbook that the page has saved. */
export async function sheetsOf(download) {
  return readWorkbook(await readFile(await (await download).path()));
}

/** Signs in on the page for that, as people do. */
export async function typeSignIn(page, email, password = "sandbox") {
  await page.getByLabel("E-posta").fill(email);
  await page.getByLabel("Şifre").fill(password);
  await page.getByRole("button", { name: "Giriş yap" }).click();
}

/** Signs out by the user's menu, and waits for the sign-in page. */
export async function signOut(page) {
  await page.locator("user-menu > button").click();
  await page.getByRole("menuitem", { name: "Çıkış Yap" }).click();
  await page.getByLabel("E-posta").waitFor();
}

/**
 * Puts a session into the page's storage, as the sign-in leaves it there, in the user's language or another one. The next
 * page that loads begins signed in.
 */
export async function signIn(page, email, language) {
  const account = { username: email, password: "sandbox", grant_type: "password", companyId: "29" };
  const body = new URLSearchParams({ ...account, client_id: "0".repeat(32) });
  const reply = await fetch(`${address}/auth-api/token`, { method: "POST", body });
  const { access_token: token, expires_in } = await reply.json();
  const claims = jwtDecode(token);
  const read = async (path) => {
    const answer = await fetch(`${address}/${path}`, { headers: { authorization: `Bearer ${token}` } });
    const { value } = await answer.json();
    return value;
  };
  const [user] = await read(`system-api/api/Users(${claims.userId})?$expand=Company($select=LanguageCode)`);
  const now = new Date();
  const session = {
    token,
    expires_in,
    user,
    userId: claims.userId,
    userRole: [claims.role].flat(),
    unitId: claims.unitId,
    companyId: claims.companyId,
    kvkkPermissionId: claims.kvkkPermissionId,
    startTime: formatISO(now),
    tokenExpiredTime: formatISO(addSeconds(now, expires_in)),
    currentLanguage: language ?? user.LanguageCode,
    defaultLanguage: user.Company.LanguageCode,
    languageList: await read("system-api/api/Languages?$select=*"),
    menuList: await read("auth-api/api/Menus?$expand=MenuTranslation"),
  };
  // Any address of the site opens its storage.
  await page.goto("/config.json");
  await page.evaluate((entries) => {
    for (const [name, value] of entries) window.localStorage.setItem(`session.${name}`, JSON.stringify(value));
  }, Object.entries(session));
}
