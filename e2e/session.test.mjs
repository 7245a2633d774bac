/*
 * Follows sign-in sessions through their ends: a changed account, expiry, sign-out, a refused call
 * and a lost network. The tests bring these about by setting a switch, by writing a past date into
 * the page's storage or by moving the page's clock, and then check where the user lands and what
 * is kept. Tabs of one context share local storage, which is how several of them can follow one
 * session. Listeners for requests and popups are attached before the action that sets them off.
 */
import assert from "node:assert/strict";
import { test } from "node:test";

import { address, open, sandbox, signOut, typeSignIn } from "./client.mjs";

const user = "admin@example.com";
const changed = "Kullanıcı bilgileriniz değişti";

test("A changed account leads to one sign-in page with one notice, and back to the same address", async (t) => {
  // Begins on a plain file of the site, so that the wait for the recorded visit is in place before
  // the application itself starts.
  const page = await open(t, "/config.json", { user, expected: /418/ });
  const recorded = page.waitForResponse(/UserAction/);
  await page.goto("/faults");
  // A call that is still on its way would notice the change before the clicks do. The last one records the visit.
  await recorded;
  await page.waitForLoadState("networkidle");
  // Collects page loads only. Ten refused calls may lead to just one of them.
  const starts = [];
  page.on("request", (request) => request.isNavigationRequest() && starts.push(request.url()));
  sandbox.switches.changeAccount(1);
  // All clicks happen in one run of script, so no reply can be handled between them and the
  // refusals arrive together.
  await page.evaluate(async () => {
    const button = document.querySelector("latest-notifications button");
    for (let i = 0; i < 10; i++) button.click();
  });
  await page.getByLabel("E-posta").waitFor();
  await page.getByText(changed).first().waitFor();
  // count() doesn't wait, so the notice has to be seen first.
  assert.equal(await page.locator("mat-snack-bar-container").count(), 1);
  assert.equal(starts.length, 1);

  sandbox.switches.reset();
  await typeSignIn(page, user);
  await page.getByRole("heading", { name: "Arıza listesi" }).waitFor();
  assert.equal(new URL(page.url()).pathname, "/faults");
});

test("An expired session ends with the next page, and the sign-in leads back to where the user was", async (t) => {
  const page = await open(t, "/faults", { user });
  await page.getByRole("heading", { name: "Arıza listesi" }).waitFor();
  // The stored value is JSON, hence the quotes inside the string. The open page carries on with
  // the past date; the move to another page is what ends the session.
  await page.evaluate(() => window.localStorage.setItem("session.tokenExpiredTime", '"2026/01/01 00:00:00"'));
  await page.getByRole("button", { name: "Bildirimler: 5" }).click();
  await page.getByRole("link", { name: "Tüm Bildirimler" }).click();
  await typeSignIn(page, user);
  await page.getByRole("heading", { name: "Arıza listesi" }).waitFor();
});

test("A session ends in time on a computer that moves west, and not before that on one that moves east", async (t) => {
  // The clock goes 11 or 13 hours ahead, so the session has to end between the two. The stored
  // time names no zone: read as local time, it would come too early in Tokyo and too late in Los
  // Angeles. Without a heading the sign-in page is expected.
  for (const [timezoneId, hours, heading] of [
    ["Asia/Tokyo", 11, "Arıza listesi"],
    ["America/Los_Angeles", 13, undefined],
  ]) {
    const page = await open(t, "/faults");
    await typeSignIn(page, user);
    await page.getByRole("heading", { name: "Arıza listesi" }).waitFor();
    const browser = await page.context().newCDPSession(page);
    await browser.send("Emulation.setTimezoneOverride", { timezoneId });
    // Only the page's clock is moved, and the reload makes the application start under the new
    // time.
    await page.clock.install({ time: Date.now() + hours * 3_600_000 });
    await page.reload();
    await (heading ? page.getByRole("heading", { name: heading }) : page.getByLabel("E-posta")).waitFor();
  }
});

test("Back shows nothing of a session that has ended", async (t) => {
  const page = await open(t, "/devices/5", { user });
  await page.getByRole("button", { name: "Düzenle" }).waitFor();
  await page.goto("/simcards");
  await signOut(page);
  await typeSignIn(page, "operator@example.com");
  await page.waitForURL("/maps");
  // The entry before this one belongs to the first user. The second user has to stay on the map
  // under their own name.
  await page.goBack();
  await page.getByRole("button", { name: "Hasan Kılıç" }).waitFor();
  assert.equal(new URL(page.url()).pathname, "/maps");
});

test("All tabs follow a sign-out and the next sign-in at once", async (t) => {
  const page = await open(t, "/simcards", { user });
  const other = await page.context().newPage();
  await other.goto("/devices");
  await other.getByRole("heading", { name: "Cihazlar" }).waitFor();
  await signOut(page);
  await other.waitForURL("/login");
  await other.getByLabel("E-posta").waitFor();
  await typeSignIn(page, "operator@example.com");
  for (const tab of [page, other]) {
    await tab.getByRole("button", { name: "Hasan Kılıç" }).waitFor();
    assert.equal(new URL(tab.url()).pathname, "/maps");
  }
});

test("What is typed outlives the session, and is saved after a sign-in in another tab", async (t) => {
  const page = await open(t, "/simcards/3", { user, expected: /401/ });
  await page.getByRole("button", { name: "Düzenle" }).click();
  await page.getByLabel("IMSI").fill("286011309016999");
  await page.evaluate(() => window.localStorage.setItem("session.tokenExpiredTime", '"2026/01/01 00:00:00"'));
  // With no path given, the next PATCH of any kind is refused, and here that is the save.
  sandbox.switches.next({ method: "PATCH", status: 401 });
  const save = page.getByRole("button", { name: "Kaydet" });
  await save.click();
  const opened = page.waitForEvent("popup");
  await page.getByRole("alertdialog", { name: "Oturumunuzun süresi doldu" }).getByRole("link").click();
  const other = await opened;
  await typeSignIn(other, user);
  await other.getByRole("heading", { name: "Harita" }).waitFor();
  // The same button is pressed again without filling in the field, so the typed number must have
  // survived, and the save must use the session begun in the other tab.
  await save.click();
  await page.getByRole("button", { name: "Düzenle" }).waitFor();
  assert.equal(await page.getByLabel("IMSI").inputValue(), "286011309016999");
});

test("No address leads off the site, neither typed nor kept", async (t) => {
  // The first of each pair is typed as an address, the second is put where the page to return to
  // is kept. Browsers read a backslash like a slash here, so "/\example.com" would lead to another
  // host just as "//example.com" does.
  for (const [path, kept] of [
    ["//example.com/a", "//example.com"],
    ["/%5Cexample.com", "/\\example.com"],
    ["/javascript:alert(1)", "javascript:alert(1)"],
  ]) {
    // The full address is passed, since "//example.com/a" alone would be resolved to another host.
    const page = await open(t, address + path);
    await page.getByLabel("E-posta").waitFor();
    // Written after the sign-in page has appeared, so that it replaces whatever the visit itself
    // left there.
    await page.evaluate((kept) => window.sessionStorage.setItem("beforeLoginUrl", kept), kept);
    await typeSignIn(page, user);
    await page.getByRole("heading", { name: "Harita" }).waitFor();
    assert.equal(page.url(), `${address}/maps`, path);
  }
});

test("The token goes to the back ends alone and stands in no address", async (t) => {
  const page = await open(t, "/login");
  const requests = [];
  page.on("request", (request) => requests.push(request));
  await typeSignIn(page, user);
  await page.getByRole("button", { name: "Bildirimler: 5" }).waitFor();
  const token = await page.evaluate(() => JSON.parse(window.localStorage.getItem("session.token")));
  const holders = requests.filter((request) => request.headers().authorization?.includes(token));
  // Without this the loop below would also pass if no request carried the token at all.
  assert.ok(holders.length > 4);
  for (const request of holders) assert.match(new URL(request.url()).pathname, /^\/(system|history|event|auth)-api\//);
  for (const request of requests) assert.ok(!request.url().includes(token));
});

test("Users see only what they may, and a refused address leads to a page that works", async (t) => {
  const page = await open(t, "/users", { user: "operator@example.com" });
  await page.waitForURL("/maps");
  const menu = page.getByRole("navigation", { name: "Menü" });
  await page.mouse.move(32, 300);
  await menu.getByRole("button", { name: "Arızalar" }).click();
  await menu.getByRole("link", { name: "Arıza listesi" }).waitFor();
  // An exact list, so an extra link fails the test just as a missing one does.
  assert.deepEqual(await menu.getByRole("link").allTextContents(), [
    "Harita",
    "Gösterge paneli",
    "Ürün listesi",
    "Filolar",
    "Arıza listesi",
  ]);
});

test("Whoever may do nothing in the first unit goes to work in another one", async (t) => {
  const page = await open(t, "/products");
  await typeSignIn(page, "deniz.toprak@dvn.example.com");
  await page.getByText("Bu birimde açabileceğiniz bir sayfa yok").waitFor();
  // Changing to the other unit asks for the password again before its first page opens.
  await page.getByRole("button", { name: "Seyitömer Ocağı" }).click();
  await page.getByLabel("Şifre").fill("sandbox");
  await page.getByRole("button", { name: "Tamam" }).click();
  await page.getByRole("heading", { name: "Gösterge paneli" }).waitFor();
});

test("After a minute without a network the page goes on without a reload", async (t) => {
  const page = await open(t, "/faults", { user, expected: /ERR_INTERNET_DISCONNECTED|retrieving icon/ });
  const notifications = page.getByRole("button", { name: /^Bildirimler/ });
  // Waits for the count, so the first load is over before the network goes.
  await page.getByRole("button", { name: "Bildirimler: 5" }).waitFor();
  await page.context().setOffline(true);
  await notifications.click();
  await page.getByRole("alert").getByText("Sunucuya ulaşılamıyor").waitFor();
  await page.context().setOffline(false);
  // Only the retry button is pressed; the list has to fill in the page that is already open.
  await page.getByRole("button", { name: "Yeniden Dene" }).click();
  await page.getByRole("dialog", { name: "Bildirimler" }).getByRole("listitem").first().waitFor();
});
