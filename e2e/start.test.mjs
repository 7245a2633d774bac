/*
 * Checks what a visitor sees before signing in: a start page that fits the screen, and a named
 * reason with a way on when the settings, the browser's storage or the back end fail. Each failure
 * is set up before the navigation that meets it, and recovery is proved by the sign-in button.
 */
import assert from "node:assert/strict";
import { test } from "node:test";

import { desk, open, phone, sandbox } from "./client.mjs";

for (const size of [desk, phone])
  test(`The client's address shows a page that fits ${size.width} pixels`, async (t) => {
    const page = await open(t, "/", { size });
    await signInShows(page);
    assert.equal(await page.evaluate(() => document.documentElement.scrollWidth), size.width);
  });

for (const { what, answer, reason } of [
  { what: "missing", answer: { status: 404 }, reason: "Ayar dosyası (config.json) bulunamadı." },
  { what: "broken", answer: { status: 200, body: '{"systemUrl' }, reason: "Ayar dosyası (config.json) okunamıyor." },
])
  test(`A ${what} settings file is named, and another try helps`, async (t) => {
    // Meant for one request: the retry has to get the real file, or the sign-in button wouldn't
    // show.
    sandbox.switches.next({ path: "/config.json", ...answer });
    const page = await open(t, "/", { expected: /config\.json/ });
    await page.getByRole("alert").getByText(reason).waitFor();
    await page.getByRole("button", { name: "Yeniden Dene" }).click();
    await signInShows(page);
  });

test("A browser that stores nothing is named instead of an empty window", async (t) => {
  // An init script takes effect from the next navigation on, so a plain file is opened first and
  // the client afterwards.
  const page = await open(t, "/config.json", { expected: /SecurityError/ });
  await page.addInitScript(() =>
    Object.defineProperty(window, "localStorage", {
      get: () => {
        throw new DOMException("Access is denied for this document.", "SecurityError");
      },
    }),
  );
  await page.goto("/");
  await page.getByRole("alert").getByText("site verilerine (çerezlere) izin verin").waitFor();
});

test("While a back end is silent the page waits visibly, then says so, and another try helps", async (t) => {
  const page = await open(t, "/config.json");
  // The clock has to be replaced before the client starts its timers. One second and then thirty
  // make 31, just past the limit that the message names.
  await page.clock.install();
  sandbox.switches.next({ path: "/Translations", never: true });
  const asked = page.waitForRequest(/Translations/);
  await page.goto("/");
  await asked;
  await page.clock.runFor(1000);
  await page.getByRole("progressbar", { name: "Yükleniyor" }).waitFor();
  await page.clock.fastForward(30_000);
  await page.getByRole("alert").getByText("30 saniye içinde yanıt vermedi").waitFor();
  await page.getByRole("button", { name: "Yeniden Dene" }).click();
  await signInShows(page);
});

function signInShows(page) {
  return page.getByRole("button", { name: "Giriş yap" }).waitFor();
}
