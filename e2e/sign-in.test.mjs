/*
 * Drives sign-in, consent and password renewal through a browser, and judges them by what a user
 * can see: the address, a heading, a button or a message. Each test opens its own page with `open`
 * and mostly signs in through `typeSignIn`; the `waitFor` calls between steps hold the script
 * until the client has caught up. The stored session token is read only where nothing on the page
 * could tell whether somebody is signed in.
 */
import assert from "node:assert/strict";
import { test } from "node:test";

import { address, desk, open, phone, typeSignIn } from "./client.mjs";

/** Refused sign-ins, which the browser reports too. */
const refused = /400 \(Bad Request\)/;

// The same test is registered once for each window size, and the width in its title tells the two
// apart.
for (const size of [desk, phone])
  test(`Signing in at ${size.width} pixels leads to the page that was asked for, and back leads out`, async (t) => {
    const page = await open(t, "/products/12?tab=1", { size });
    // A page as wide as its window has nothing sticking out sideways.
    assert.equal(await page.evaluate(() => document.documentElement.scrollWidth), size.width);
    await typeSignIn(page, "admin@example.com");
    await page.waitForURL("/products/12?tab=1");
    await page.getByRole("heading", { name: "Ürün detayı" }).waitFor();
    // One step back reaches the blank page where the browser began, so neither the sign-in page
    // nor a second entry for the product may stay in the history.
    await page.goBack();
    assert.equal(page.url(), "about:blank");
  });

test("The keyboard alone is enough, also after a wrong password", async (t) => {
  const page = await open(t, "/login", { expected: refused });
  // Keys go to whatever has the focus, so typing has to wait until the page has put it into a
  // field.
  await page.locator("input:focus").waitFor();
  await page.keyboard.type("admin@example.com");
  await page.keyboard.press("Tab");
  await page.keyboard.type("sandbo");
  await page.keyboard.press("Enter");
  await page.getByText("[400] Giriş yapılamadı").first().waitFor();
  // This works only if the refusal leaves the text and the focus in the password field: "sandbo"
  // plus "x" makes "sandbox".
  await page.keyboard.type("x");
  await page.keyboard.press("Enter");
  await page.waitForURL("/maps");
});

test("The map's code comes while the password is typed", async (t) => {
  const page = await open(t, "/login");
  await page.getByLabel("E-posta").fill("admin@example.com");
  await page.waitForLoadState("networkidle");
  // From here every script request fails, so the map can appear only if its code came earlier.
  // Blocking before the network is idle would stop that very loading.
  await page.route("**/*.js", (route) => route.abort());
  await typeSignIn(page, "admin@example.com");
  await page.getByRole("application", { name: "Harita" }).waitFor();
});

test("Users come out in their language", async (t) => {
  const page = await open(t, "/faults");
  await typeSignIn(page, "carmen.ruiz@dvn.example.com");
  await page.getByRole("columnheader", { name: "Nombre del producto" }).waitFor();
  assert.equal(new URL(page.url()).pathname, "/faults");
  // The page that signed them in would wait for ever.
  await page.goBack();
  assert.equal(page.url(), "about:blank");
});

test("Nothing gets past the consent but the consent", async (t) => {
  const page = await open(t, "/login");
  const consent = page.getByRole("dialog", { name: "KVKK metni" });
  const token = () => page.evaluate(() => window.localStorage.getItem("session.token"));
  // Two ways round the dialog, reloading and going to another address, both have to end at the
  // sign-in button with no token stored.
  for (const leave of [() => page.reload(), () => page.goto("/products")]) {
    await typeSignIn(page, "new@example.com");
    await consent.waitFor();
    // Escape must leave the dialog open, which the heading inside it proves.
    await page.keyboard.press("Escape");
    await consent.getByRole("heading", { name: "Haklarınız" }).waitFor();
    await leave();
    await page.getByRole("button", { name: "Giriş yap" }).waitFor();
    assert.equal(await token(), null);
  }
  await typeSignIn(page, "new@example.com");
  await consent.getByRole("checkbox").check();
  // Another tab finds nobody signed in, and cleans up.
  const other = await page.context().newPage();
  await other.goto("/faults");
  await other.getByRole("button", { name: "Giriş yap" }).waitFor();
  assert.equal(await token(), null);
  // Consent has to work although the other tab has cleaned up meanwhile. This tab then goes to the
  // page last asked for, `/products`, and the other one shows its faults without a sign-in of its
  // own.
  await consent.getByRole("button", { name: "Tamam" }).click();
  await page.waitForURL("/products");
  await other.getByRole("heading", { name: "Arıza listesi" }).waitFor();
  await page.goto("/login");
  await page.waitForURL("/maps");
});

test("A forgotten password is replaced by way of a mail", async (t) => {
  // The mail is read from what this process logs, so the mock has to be in place before the form
  // is sent.
  const mails = t.mock.method(console, "log", () => undefined);
  const page = await open(t, "/login");
  await page.getByRole("link", { name: "Şifremi unuttum" }).click();
  await page.getByRole("heading", { name: "Şifre yenileme" }).waitFor();
  await page.getByLabel("E-posta").fill("operator@example.com");
  await page.keyboard.press("Enter");
  await page.getByRole("dialog", { name: "E-posta gönderildi" }).waitFor();

  // A match runs from "http" to the next blank. Logged texts without a link give an empty list,
  // which `flatMap` drops.
  const [link] = mails.mock.calls.flatMap(({ arguments: [text] }) => /http\S+reset-password\S+/.exec(text) ?? []);
  assert.ok(link.startsWith(address), link);
  await page.goto(link);
  await page.getByLabel("Yeni şifre").fill("Yeni sifre");
  await page.getByRole("button", { name: "Şifreyi göster" }).first().click();
  // Both locators must fit the same field, so this waits until the button has turned the password
  // into plain text.
  await page.getByLabel("Yeni şifre").and(page.locator("[type=text]")).waitFor();
  await page.getByLabel("Şifreyi onaylayın").fill("Yeni sifre");
  await page.getByRole("button", { name: "Şifremi yenile" }).click();
  await page.getByRole("status").getByText("Şifreniz değiştirildi").waitFor();
  await page.getByRole("link", { name: "Giriş sayfasına dön" }).click();
  await typeSignIn(page, "operator@example.com", "Yeni sifre");
  await page.waitForURL("/maps");
});
