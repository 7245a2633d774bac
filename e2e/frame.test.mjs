/*
 * Checks what surrounds the pages: the menu's drawer, the toolbar and the bar of narrow windows,
 * and how pages fit between them. Sizes and positions are compared as exact pixels, so the helpers
 * and tests first wait until what folds, slides or loads has settled. Several tests set up a
 * listener or a route before they navigate, because what they watch happens during loading. Others
 * look at the focus, which has to move on with the user from the menu to the page.
 */
import assert from "node:assert/strict";
import { test } from "node:test";

import { desk, dragByFinger, open, phone, turned } from "./client.mjs";

const user = "admin@example.com";

/** The drawer with the menu, as large as it shows. */
const drawer = (page) => page.locator("layout-drawer[name=navbar] .panel");
const menu = (page) => page.getByRole("navigation", { name: "Menü" });
const current = (page) => menu(page).locator("[aria-current=page]");
const focused = (page) => page.evaluate(() => document.activeElement.localName);

/** Waits until something is as wide as it should be: what folds and widens does so in a moment. */
async function hasWidth(locator, width) {
  // Looks every 20 milliseconds inside the page until the width is exactly this one, so a width
  // passed halfway through the folding doesn't count.
  await locator.evaluate(
    (element, width) =>
      new Promise((done) => {
        const look = () => (element.getBoundingClientRect().width === width ? done() : setTimeout(look, 20));
        look();
      }),
    width,
  );
}

/** Goes to a control with the Tab key alone. */
async function tabTo(page, text) {
  // The limit of 80 steps ends the search where the focus goes round without ever reaching the
  // text.
  for (let i = 0; i < 80; i++) {
    await page.keyboard.press("Tab");
    if ((await page.evaluate(() => document.activeElement.textContent.trim())) === text) return;
  }
  assert.fail(`The Tab key doesn't lead to "${text}".`);
}

test("The folded menu widens under the pointer, and what it points at stays where it is", async (t) => {
  const page = await open(t, "/alarms/definitions", { user });
  const devices = menu(page).getByRole("button", { name: "Cihazlar" });
  await hasWidth(drawer(page), 64);
  const before = await devices.boundingBox();
  // 32 is the middle of the folded menu, which is 64 wide.
  await page.mouse.move(before.x + 32, before.y + 20);
  await hasWidth(drawer(page), 280);
  assert.deepEqual(await devices.boundingBox(), before);

  await devices.click();
  await menu(page).getByRole("link", { name: "Cihazlarım" }).click();
  await page.waitForURL("/my-devices");
  assert.equal(await current(page).textContent(), "Cihazlarım");
  // The new page must not fold the menu while the pointer still rests on it.
  await hasWidth(drawer(page), 280);
  await page.mouse.move(700, 400);
  await hasWidth(drawer(page), 64);
  // The page's own entry is out of sight now, so the one that holds it has the bar at its edge.
  assert.equal(await devices.evaluate((entry) => window.getComputedStyle(entry, "::before").width), "2px");
});

test("The keyboard alone walks the menu and goes on in the page", async (t) => {
  const page = await open(t, "/home", { user });
  await current(page).waitFor();
  await tabTo(page, "Birimler");
  // The focus widens the menu just as the pointer does.
  await hasWidth(drawer(page), 280);
  await page.keyboard.press("Enter");
  await menu(page).getByText("Birim tipi listesi").waitFor();
  await tabTo(page, "Birim tipi listesi");
  await page.keyboard.press("Enter");
  await page.waitForURL("/units/types");
  await hasWidth(drawer(page), 64);
  // The focus has left the menu for the page's content, so the next Tab goes on there.
  assert.equal(await focused(page), "main");
});

test("On a phone the menu covers the page down to the bar, which opens and closes it", async (t) => {
  const page = await open(t, "/maps", { user, size: phone });
  const button = page.getByRole("button", { name: "Menü" });
  assert.equal(await page.getByRole("link", { name: "Harita" }).getAttribute("aria-current"), "page");
  await button.tap();
  // The panel slides in; measured before its animations finish, it would be somewhere on its way.
  await drawer(page).evaluate((panel) => Promise.all(panel.getAnimations().map(({ finished }) => finished)));
  // The bar takes the lowest 55 pixels, which leaves 789 for the menu.
  assert.deepEqual(await drawer(page).boundingBox(), { x: 0, y: 0, width: 390, height: 844 - 55 });

  await menu(page).getByRole("link", { name: "Filolar" }).tap();
  await page.waitForURL("/product-groups");
  await drawer(page).waitFor({ state: "hidden" });
  assert.equal(await focused(page), "main");
  await button.tap();
  // The entry of the page that is already open leads nowhere new, yet it must close the menu too.
  await current(page).tap();
  await drawer(page).waitFor({ state: "hidden" });
  await button.tap();
  await drawer(page).waitFor();
  await button.tap();
  await drawer(page).waitFor({ state: "hidden" });

  await button.press("Enter");
  await drawer(page).waitFor();
  // Backwards from the first place in the menu come the browser's own controls and then its last.
  for (let i = 0; i < 2; i++) await page.keyboard.press("Shift+Tab");
  assert.equal(await page.evaluate(() => !!document.activeElement.closest("layout-drawer")), true);
  await page.keyboard.press("Escape");
  await drawer(page).waitFor({ state: "hidden" });
  // Escape gives the focus back to the button that opened the menu.
  assert.equal(await button.evaluate((element) => element === document.activeElement), true);
});

test("A page can fill exactly what is free, scrolls when it is taller, and the next one begins at its top", async (t) => {
  const page = await open(t, "/home", { user });
  const content = page.locator("app-home");
  // The window stays 900 high. From a width of 1280 the page reaches its foot; one pixel less
  // brings the bar, and the page ends at 900 − 55 = 845.
  for (const [width, bottom] of [
    [1440, 900],
    [1280, 900],
    [1279, 845],
    [390, 845],
  ]) {
    await page.setViewportSize({ ...desk, width });
    await content.evaluate((element) => (element.style.height = "100%"));
    const { y, height } = await content.boundingBox();
    assert.deepEqual([y, y + height], [56, bottom], `${width} pixels`);
  }
  await content.evaluate((element) => (element.style.height = "9000px"));
  await page.mouse.move(200, 400);
  await page.mouse.wheel(0, 1000);
  await page.waitForFunction(() => document.querySelector("app-home").getBoundingClientRect().y < 0);
  await page.getByRole("link", { name: "Bildirimler", exact: true }).click();
  // The new page may not be there yet, hence the `?.`. A top at 56, right below the toolbar, shows
  // that the old scroll position wasn't carried over.
  await page.waitForFunction(() => document.querySelector("notification-page")?.getBoundingClientRect().y === 56);
});

test("A page stands where it stays, however late the toolbar's code comes", async (t) => {
  // Begins at an address without the client, so that the route below is in place before any script
  // is asked for.
  const page = await open(t, "/config.json", { user });
  const seen = Promise.withResolvers();
  await page.route("**/*.js", async (route) => {
    const response = await route.fetch();
    // The script with the toolbar is known by its selector list; the dots stand for whichever
    // quotes the build uses. It is held back until `seen` resolves, while the others pass at once.
    if (/\[\[.toolbar.\]\]/.test(await response.text())) await seen.promise;
    await route.fulfill({ response });
  });
  await page.goto("/geofences");
  const list = page.locator("zep-list-page");
  const before = await list.boundingBox();
  // Shows that the first measurement was really taken without the toolbar.
  assert.equal(await page.locator("toolbar").count(), 0);
  seen.resolve();
  await page.locator("toolbar").waitFor();
  assert.deepEqual(await list.boundingBox(), before);
});

test("What all lists share is there before anybody opens one", async (t) => {
  const page = await open(t, "/config.json", { user });
  // Begins to listen before the page loads, or the script could come unnoticed. It is awaited
  // below.
  const lists = page.waitForResponse(
    async (reply) => reply.url().endsWith(".js") && /\[\[.zep-list-page.\]\]/.test(await reply.text()),
  );
  await page.goto("/home");
  await lists;
  assert.equal(new URL(page.url()).pathname, "/home");
});

test("Frame and page come and go in the same picture", async (t) => {
  const page = await open(t, "/home", { user });
  await current(page).waitFor();
  // Its code comes last.
  await page.locator("toolbar").waitFor();
  const pictures = await page.evaluate(async () => {
    const parts = ["toolbar", "phone-bar", "layout-drawer[name=navbar]", "app-home", "no-access-page"];
    // Collects each distinct set of parts that stood in the document when a picture was about to
    // be painted.
    const seen = new Set();
    // Something that changes its size in each picture is reported right before that is painted, when all else is done.
    const probe = document.body.appendChild(document.createElement("div"));
    probe.style.cssText = "position: fixed; height: 1px";
    new window.ResizeObserver(() => seen.add(parts.filter((part) => document.querySelector(part)).join(" "))).observe(
      probe,
    );
    // Changes the probe's width between 1 and 2 pixels in each frame, which makes the observer
    // report every time.
    const nextPicture = () => {
      probe.style.width = probe.style.width === "1px" ? "2px" : "1px";
      window.requestAnimationFrame(nextPicture);
    };
    nextPicture();
    for (let i = 0; i < 20; i++) {
      // Even rounds go to `/no-access`, odd ones to `/home`. `pushState` fires no event of its
      // own, so a `popstate` tells the router to look at the address.
      window.history.pushState(null, "", i % 2 ? "/home" : "/no-access");
      window.dispatchEvent(new window.PopStateEvent("popstate"));
      await new Promise((done) => setTimeout(done, 100));
    }
    return [...seen].sort();
  });
  // Exactly two sets may occur. A frame without its page, or a page without its frame, would add a
  // third.
  assert.deepEqual(pictures, ["no-access-page", "toolbar phone-bar layout-drawer[name=navbar] app-home"]);
});

test("An open menu shows where the user is", async (t) => {
  const page = await open(t, "/config/config-data", { user, size: { width: 1024, height: 700 } });
  await page.getByRole("button", { name: "Menü" }).click();
  await current(page).waitFor();
  // The current entry must lie wholly inside the window, which takes scrolling where the menu is
  // longer than the window is high.
  await page.waitForFunction(() => {
    const { top, bottom } = document.querySelector("navigation-entry [aria-current=page]").getBoundingClientRect();
    return top > 0 && bottom < window.innerHeight;
  });
});

test("On a phone on its side a finger moves bars, tabs and tools out of sight, and the focus stays in it", async (t) => {
  const page = await open(t, "/home", { user, size: turned });
  // The bar leaves 390 − 55 = 335 pixels, so the swipes below begin at 325, just above it.
  const foot = turned.height - 55;
  for (const [path, heads] of [
    ["/simcards", ["searchbox"]],
    ["/units", ["tablist", "searchbox"]],
    ["/products/1", ["heading", "tablist"]],
    ["/companies/29", ["heading"]],
    ["/reports/product-reports", ["tablist"]],
    ["/geofences", ["searchbox"]],
  ]) {
    await page.goto(path);
    const bars = ["banner", ...heads].map((role) => page.locator("page-area, toolbar-slot").getByRole(role).first());
    for (const bar of bars) await bar.waitFor();
    await page.waitForLoadState("networkidle");
    await dragByFinger(page, { x: 500, y: foot - 10 }, { x: 500, y: 20 });
    for (const bar of bars) {
      // A bar is gone when its lower edge has passed the top of the window; one that is half
      // hidden doesn't count.
      const isAbove = (element) => element.getBoundingClientRect().bottom <= 0;
      await page.waitForFunction(isAbove, await bar.elementHandle(), { timeout: 3000 });
    }
  }

  await page.goto("/units/new");
  const last = page.getByRole("button", { name: "İptal" });
  await last.focus();
  const { y, height } = await last.boundingBox();
  // The focused button must be wholly visible between the window's top and the bar, not hidden
  // behind it.
  assert.ok(y >= 0 && y + height <= foot);
});
