/*
 * Loses, holds back or never answers requests in a running browser and checks what the page then
 * says and offers. The usual path is to open a page, set a handler that stops certain requests,
 * act as a person would, and wait for a message or a control. Where a test goes on to recovery, it
 * takes the handler off before it retries. Handlers and waiters have to be in place before the
 * step that sends the request, or the request gets past them.
 */
import assert from "node:assert/strict";
import { test } from "node:test";

import { open, sandbox, typeSignIn } from "./client.mjs";

const user = "admin@example.com";
/**
 * Fits an address such as /chunk-AB12.js but not /main-AB12.js, so the application still starts
 * while parts that it loads later are lost.
 */
const lateCode = /\/chunk-[\w-]+\.js$/;
const expected = /ERR_|Failed to fetch|didn't come in time/;
const lose = (route) => route.abort("connectionreset");

test("A line that is lost while somebody signs in costs nothing but the time", async (t) => {
  const page = await open(t, "/config.json", { expected });
  await page.route(lateCode, lose);
  const lost = page.waitForEvent("requestfailed");
  await page.goto("/login");
  // Only a chunk that has really failed makes this a test of the loss; restoring the line sooner
  // could let all of them through.
  await lost;
  await page.unroute(lateCode);
  await typeSignIn(page, user);
  await page.getByRole("button", { name: "Bildirimler: 5" }).waitFor();
});

test("A first page whose code is lost can be tried again at its address", async (t) => {
  const page = await open(t, "/config.json", { user, expected });
  await page.route(lateCode, lose);
  await page.goto("/simcards/3");
  await page.getByRole("alert").getByText("Sayfa yüklenemedi").waitFor();
  await page.unroute(lateCode);
  await page.getByRole("button", { name: "Yeniden Dene" }).click();
  await page.getByLabel("IMSI").waitFor();
});

test("A page whose code never comes says so after half a minute", async (t) => {
  const page = await open(t, "/config.json", { user, expected });
  await page.clock.install();
  await page.goto("/simcards");
  await page.getByRole("heading", { name: "SIM kart listesi" }).waitFor();
  const asked = page.waitForRequest(lateCode);
  // The handler neither answers nor aborts, so the request stays open: the page gets no error and
  // has its own timer alone to go by.
  await page.route(lateCode, () => undefined);
  await page.getByRole("link", { name: "Ekle" }).click();
  // A jump before the request is out could come before the page has begun to count, and the 31
  // seconds would be lost.
  await asked;
  await page.clock.fastForward(31_000);
  await page.getByText("Sayfa yüklenemedi").waitFor();
});

test("What is being laid out or typed can still be stored after a new release has taken the old code away", async (t) => {
  for (const [address, name] of [
    ["/reports/admin-report/1", "Kaydet"],
    ["/products/new", "Birim ata"],
  ]) {
    const page = await open(t, "/config.json", { user, expected });
    const asked = new Set();
    page.on("request", (request) => asked.add(request));
    // A request ends in one of these two events. Without the second, a failed one would stay in
    // the set and the loop below would not end.
    for (const end of ["requestfinished", "requestfailed"]) page.on(end, (request) => asked.delete(request));
    await page.goto(address);
    const button = page.getByRole("button", { name });
    await button.waitFor();
    // What the page fetches ahead comes when it has nothing else to do.
    do await page.evaluate(() => new Promise(window.requestIdleCallback));
    while (asked.size);
    // From here on a chunk that has not come yet can't come, so the dialog has to open from code
    // the page already holds.
    await page.route(lateCode, lose);
    await button.click();
    await page.getByRole("dialog").waitFor();
  }
});

test("A tab whose code is lost opens once the line is back, and a restart takes away nothing that is typed", async (t) => {
  const page = await open(t, "/products/1", { user, expected });
  await page.getByRole("button", { name: "Düzenle" }).click();
  const name = page.getByRole("textbox", { name: "Ürün adı" });
  await name.fill("Kiralık");
  // The question is there before the line is lost, as for everybody who types longer than this.
  const stay = page.getByRole("alertdialog").getByRole("button", { name: "Hayır" });
  await page.locator('navigation-entry a[href="/home"]').press("Enter");
  await stay.click();
  await page.route(lateCode, lose);
  await page.getByRole("tab", { name: "Bakım" }).click();
  const failure = page.getByRole("alert").filter({ hasText: "Bu bölüm yüklenemedi" });
  await failure.getByRole("button", { name: "Sayfayı Yenile" }).click();
  await stay.click();
  await page.unroute(lateCode);
  // Taking the handler off tells the page nothing, as the browser was not offline, so the event is
  // sent by hand. The tab then has to load without another press.
  await page.evaluate(() => window.dispatchEvent(new Event("online")));
  await page.getByText("Bakım yapıldı").first().waitFor();
  await page.getByRole("tab", { name: "Ürün detayı" }).click();
  assert.equal(await name.inputValue(), "Kiralık");
});

test("An application that doesn't load says so without its script", async (t) => {
  const page = await open(t, "/config.json", { user, expected });
  await page.route(/\/main-/, lose);
  await page.goto("/simcards/3");
  const retry = page.getByRole("button", { name: "Yeniden dene" });
  // isVisible answers at once, which shows that the button starts out hidden. Finishing the
  // animations then stands in for waiting until it appears.
  assert.equal(await retry.isVisible(), false);
  await page.evaluate(() => document.getAnimations().forEach((animation) => animation.finish()));
  await page.unroute(/\/main-/);
  await retry.click();
  await page.getByLabel("IMSI").waitFor();
});

test("A save that is never answered can be cancelled after half a minute", async (t) => {
  const page = await open(t, "/config.json", { user });
  await page.clock.install();
  await page.goto("/simcards/3");
  await page.getByRole("button", { name: "Düzenle" }).click();
  const field = page.getByLabel("IMSI");
  const stored = await field.inputValue();
  await field.fill("286011309016999");
  sandbox.switches.next({ method: "PATCH", never: true });
  const sent = page.waitForRequest((request) => request.method() === "PATCH");
  await page.getByRole("button", { name: "Kaydet" }).click();
  await sent;
  await page.getByRole("button", { name: "İptal", disabled: true }).waitFor();
  await page.clock.fastForward(31_000);
  await page.getByText("Sunucu hâlâ yanıt vermedi").first().waitFor();
  await page.getByRole("button", { name: "İptal" }).click();
  await page.getByRole("button", { name: "Düzenle" }).click();
  assert.equal(await field.inputValue(), stored);
  // Waits until the field takes it.
  await field.fill("286011309016998");
});

test("What is never answered can be sent once more, also where nothing can be cancelled", async (t) => {
  const page = await open(t, "/config.json", { user });
  await page.clock.install();
  await page.goto("/reports/general-reports");
  const save = page.getByRole("button", { name: "Şirket için kaydet" });
  await page.getByRole("checkbox").nth(1).click();
  // In the first round the request goes out at once and stays unanswered while 32 seconds pass. In
  // the second the jump comes first, because the page holds the request back until then.
  for (const time of ["first", "second"]) {
    if (time === "first") sandbox.switches.next({ method: "PATCH", path: "GeneralReports", never: true });
    const sent = page.waitForRequest((request) => request.method() === "PATCH");
    await save.click();
    // What the first one may still store would go over the second, so that waits as long again.
    if (time === "second") await page.clock.fastForward(32_000);
    await sent;
    if (time === "first") await page.clock.fastForward(32_000);
  }
  await page.getByText("Rapor güncellendi").first().waitFor();
});

test("A new record whose answer is lost may have been stored, which is said", async (t) => {
  const page = await open(t, "/simcards/new", { user, expected });
  await page.route(/\/Simcards/, async (route) => {
    if (route.request().method() !== "POST") return route.fallback();
    // The server gets the POST and can store the record; only its answer is dropped. To the page
    // this looks the same as a request that never arrived, hence the careful message.
    await route.fetch();
    return lose(route);
  });
  await page.getByRole("textbox", { name: "Telefon" }).fill("5321184499");
  await page.getByLabel("IMSI").fill("286011309016998");
  await page.getByRole("button", { name: "Ekle" }).click();
  await page.getByText("yine de kaydedilmiş olabilir").first().waitFor();
});
