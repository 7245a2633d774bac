/*
 * Checks where the browser's step back and the client's own arrow lead. Tests of the browser's
 * step open /attributes first as a known page behind the one under test: a step back has to close
 * what lies on top, and a further one has to arrive there. An additional history entry left by a
 * menu, drawer or editor would therefore be noticed. The arrow is tested with no page behind it
 * and with a list whose form was opened and given up.
 */
import assert from "node:assert/strict";
import { test } from "node:test";

import { open, phone, press } from "./client.mjs";

const user = "admin@example.com";

test("A phone's step back closes what covers the page, but for a dialog that holds something typed", async (t) => {
  const page = await open(t, "/attributes", { user, size: phone });
  await page.goto("/product-groups");
  const [menu, list, dialog] = [
    page.getByRole("menu"),
    page.getByRole("group", { name: "Filo" }),
    page.getByRole("dialog"),
  ];

  await page.locator("user-menu > button").click();
  await menu.waitFor();
  await page.goBack();
  await menu.waitFor({ state: "detached" });

  await page.locator("zep-list-page .chosen button").first().click();
  await list.waitFor();
  await press(page, "Ekle");
  await dialog.getByLabel("Ad").fill("Gece vardiyası");
  // Neither the step back nor a click beside the dialog may close it while it holds a typed name.
  // Its own cancel button does, and the next steps close the list and leave the page, one at a
  // time.
  await page.goBack();
  await page.mouse.click(5, 5);
  assert.equal(await dialog.getByLabel("Ad").inputValue(), "Gece vardiyası");
  await press(dialog, "İptal");
  await dialog.waitFor({ state: "detached" });
  await page.goBack();
  await list.waitFor({ state: "detached" });
  // Waits for the change of address alone, not for the page to finish loading.
  await page.goBack({ waitUntil: "commit" });
  await page.waitForURL("**/attributes", { waitUntil: "commit" });
});

test("A step back closes the editor that is in view, and leaves the page where none is", async (t) => {
  const page = await open(t, "/attributes", { user });
  await page.goto("/parameters/1");
  const [edit, editor] = [page.locator("td.action button").first(), page.locator("zep-side-editor")];
  await page.getByRole("tab", { name: "Parametre tanımları" }).click();
  await edit.click();
  await editor.waitFor();
  await page.goBack();
  await editor.waitFor({ state: "detached" });

  await edit.click();
  await editor.waitFor();
  // The editor stays open on a tab that is now out of view. The step back must leave the page
  // instead of closing something nobody sees.
  await page.getByRole("tab", { name: "Parametre detayı" }).click();
  await page.waitForURL("**/*tab=detail");
  await page.goBack({ waitUntil: "commit" });
  await page.waitForURL("**/attributes", { waitUntil: "commit" });
});

test("A phone's step back closes the map's drawers and the map of a geofence", async (t) => {
  const page = await open(t, "/attributes", { user, size: phone });
  // To be called when everything is closed: a single step then has to reach /attributes, which
  // also makes it the starting point of the next round.
  const back = async () => {
    await page.goBack({ waitUntil: "commit" });
    await page.waitForURL("**/attributes", { waitUntil: "commit" });
  };
  const drawer = page.locator("zep-map-side aside.open");
  for (const path of ["/maps", "/product-groups/map/1"])
    for (const side of ["left", "right"]) {
      await page.goto(path);
      await page.locator(`zep-map-side.${side} .handle`).tap();
      await drawer.waitFor();
      await page.goBack();
      await drawer.waitFor({ state: "detached" });
      await back();
    }

  await page.goto("/geofences");
  await page.locator("zep-list-page .chosen button").first().tap();
  await page
    .getByRole("button", { name: /^Harita: / })
    .first()
    .tap();
  const map = page.getByRole("application");
  await map.waitFor();
  await page.goBack();
  await map.waitFor({ state: "detached" });
  await back();
});

test("The arrow of the bar leads to the first page when only steps of this one lie behind it", async (t) => {
  // A new page in the signed-in context has no earlier entries but its own, so the arrow can't
  // simply go back.
  const page = await (await open(t, "/config.json", { user })).context().newPage();
  await page.goto("/attributes");
  await press(page, "Ekle");
  await press(page, "İptal");
  await page.getByRole("button", { name: "Geri", exact: true }).click();
  await page.waitForURL(/\/(maps|home)/);
});

test("After a new record was given up the arrow leads to the page before the list, in older browsers, too", async (t) => {
  const page = await open(t, "/home", { user });
  // Takes the Navigation API away, as in browsers that lack it. The script runs from the next load
  // on, hence the reload.
  await page.addInitScript(() => Object.defineProperty(window, "navigation", { value: undefined }));
  await page.reload();
  await page.getByRole("link", { name: "SIM kart listesi" }).press("Enter");
  // Two rounds, each with a reload that drops what the client holds in memory. The arrow must
  // still lead to /home and not to the list or the form that was given up.
  for (let count = 0; count < 2; count++) {
    await page.getByRole("link", { name: "Ekle" }).click();
    // The list has such a button, too.
    await page.waitForURL("**/simcards/new");
    await press(page, "İptal");
    await page.waitForURL("**/simcards");
    await page.getByRole("link", { name: "Ekle" }).waitFor();
    await page.reload();
  }
  await press(page, "Geri");
  await page.waitForURL("**/home");
});
