/*
 * Plays through products and fleets in a browser and compares the result with the sandbox's
 * tables, which the tests read directly. Where a request is to fail, a switch is set just before
 * the click that sends it, or the network is cut; the same form is then sent again without being
 * refilled, which shows that nothing typed was lost. Records made through the page or put into the
 * tables stay for the later steps of a test, so the steps depend on their order. Waits for
 * elements come before counts and text reads, which don't wait themselves.
 */
import assert from "node:assert/strict";
import { test } from "node:test";

import { addDays, format } from "date-fns";

import { COMPANY } from "../sandbox/store.ts";
import { choose, open, own, phone, pick, sandbox, search, table } from "./client.mjs";

const user = "admin@example.com";

test("A rented excavator arrives, whatever fails, and later becomes something else", async (t) => {
  // The pattern covers the failures that the test brings about itself: two statuses and a lost
  // network.
  const page = await open(t, "/products", { user, expected: /409|500|ERR_INTERNET_DISCONNECTED/ });
  const name = "EX-99 <b>kiralık</b>";
  // Takes the names from the top of the tree downwards. The last one has to be a type that can be
  // chosen, since only then does the dialog close and the final wait end.
  const chooseType = async (...steps) => {
    // The key opens the tree and doesn't send the form.
    await page.getByRole("textbox", { name: "Ürün tipi" }).press("Enter");
    const tree = page.getByRole("dialog", { name: "Ürün tipi" });
    for (const step of steps) await tree.getByRole("button", { name: step }).click();
    await tree.waitFor({ state: "detached" });
  };
  const edit = async () => {
    await page.getByRole("button", { name: "Düzenle" }).click();
    await page.getByRole("button", { name: "Kaydet" }).waitFor();
  };
  await page.getByRole("button", { name: "Ekle" }).first().click();
  const dialog = page.getByRole("dialog", { name: "Yeni ürün" });
  await dialog.getByRole("textbox", { name: "Ürün adı" }).fill(name);
  await dialog.getByRole("textbox", { name: "Seri numarası" }).fill("R-2027");
  await chooseType("Hafriyat Makineleri", "Paletli Ekskavatör", "Kiralık, Her Marka");

  await pick(page, "Mülkiyet", "Kiralık");
  await page.getByRole("combobox", { name: "Sözleşme" }).click();
  await page.getByRole("option").first().waitFor();
  // The list of texts is read at once, without waiting, so the first option has to be there
  // already. The comparison also fails on an extra option or another order.
  assert.deepEqual(await page.getByRole("option").allTextContents(), ["Aylık", "Yıllık"]);
  await page.getByRole("option", { name: "Aylık" }).click();
  await page.getByRole("textbox", { name: "Kova Hacmi (m³)" }).fill("1.2");
  await pick(page, "Birim", "Tercan Barajı Yol Yenileme");
  // Looks for a device that no product holds yet, so that the choice doesn't depend on fixed
  // sandbox data.
  const device = own("Device").find(({ Id }) => !table("Product").where("DeviceId", Id).length);
  await pick(page, "Cihaz seri kodu", device.SerialCode);

  const before = table("Product").all().length;
  const add = dialog.getByRole("button", { name: "Ekle" });
  // Every message ends in the status, such as "-409]". The loop clicks the same button again
  // without filling anything in, so the dialog has to stay open with its values after each
  // failure. A lost network shows up as status 0.
  for (const status of [409, 500]) {
    sandbox.switches.next({ method: "POST", path: "Products", status });
    await add.click();
    await page.getByText(new RegExp(`-${status}\\]`)).waitFor();
  }
  await page.context().setOffline(true);
  await add.click();
  await page.getByText(/-0\]/).waitFor();
  await page.context().setOffline(false);
  await add.click();
  await dialog.waitFor({ state: "detached" });
  const [product, ...more] = table("Product").where("Name", name);
  // One row with this name and one more row in all: none of the three failed attempts left a
  // product behind. The search by the full name also shows that its markup was stored as typed.
  assert.deepEqual([more.length, table("Product").all().length], [0, before + 1]);
  assert.equal(product.DeviceId, device.Id);
  const valuesOf = () => table("ProductToFeatureValue").where("ProductId", product.Id).length;
  assert.equal(valuesOf(), 2);

  await page.goto(`/products/${product.Id}`);
  await page.getByRole("heading", { name, exact: true }).waitFor();
  await edit();
  // The first change of type is cancelled, and the old type's field must come back. Only the
  // second one is saved.
  await chooseType("Karayolu Araçları", "Çekici");
  await page.getByRole("textbox", { name: "Ruhsat Seri No" }).waitFor();
  await page.getByRole("button", { name: "İptal" }).click();
  await page.getByRole("textbox", { name: "Kova Hacmi (m³)" }).waitFor();
  await edit();
  await chooseType("Karayolu Araçları", "Çekici");
  await page.getByRole("textbox", { name: "Ruhsat Seri No" }).fill("AB 1");
  await page.getByRole("button", { name: "Kaydet" }).click();
  await page.getByRole("button", { name: "Düzenle" }).waitFor();
  const written = table("ProductToAttributeValue")
    .where("ProductId", product.Id)
    .map(({ Value }) => Value);
  // Empty values are left out of the comparison. A row of the former type may remain, but its 1.2
  // may not.
  assert.deepEqual(written.filter(Boolean), ["AB 1"]);
  assert.equal(valuesOf(), 2);
});

test("The earth movers that are overdue take one filter, and a wrench opens what one needs", async (t) => {
  const page = await open(t, "/products", { user });
  await page.getByRole("button", { name: "Detaylı filtre" }).click();
  const filter = page.getByRole("dialog");
  await pick(page, "Ürün tipi", "Hafriyat Makineleri");
  await choose(filter, "Bakım durumu", "Geciken bakım");
  await filter.getByRole("button", { name: "Tamam" }).click();
  await filter.waitFor({ state: "detached" });
  await page.getByRole("link", { name: "Bakım zamanı geçti" }).first().click();
  await page.waitForURL(/products\/\d+\?tab=maintenances/);
  await page.getByRole("tab", { name: "Bakım", selected: true }).waitFor();
});

test("A fleet is put together, one of its products gets an operator, and a second one is refused", async (t) => {
  const page = await open(t, "/product-groups", { user, expected: /409|503/ });
  await page.getByRole("button", { name: "Yeni Filo", exact: true }).click();
  await page.getByText("Veri bulunamadı!").waitFor();
  await page.getByRole("button", { name: "Düzenle" }).click();
  const dialog = page.getByRole("dialog");
  const fleet = dialog.getByRole("textbox", { name: "Ad" });
  await fleet.fill("Yeni Filo & Co");
  // every() is true for an empty list, so a product that was never lent counts as free too.
  const isFree = (ProductId) =>
    table("Debt")
      .where("ProductId", ProductId)
      .every(({ DebtStatusId }) => DebtStatusId === 2);
  const names = own("Product")
    .filter(({ Id, StatusId }) => StatusId === 1 && isFree(Id))
    .slice(0, 3)
    .map(({ Name }) => Name);
  for (const name of names) await pick(page, "Ürün", name);
  const save = page.getByRole("button", { name: "Kaydet" });
  // Only the next matching request is refused. The second click on the same button goes through
  // and closes the dialog.
  sandbox.switches.next({ method: "PATCH", path: "ProductGroups", status: 409 });
  await save.click();
  await page.getByText(/-409\]/).waitFor();
  assert.equal(await fleet.inputValue(), "Yeni Filo & Co");
  await save.click();
  await dialog.waitFor({ state: "detached" });

  // Someone else was quicker than this tab knows.
  const row = page.getByRole("row", { name: names[0] });
  await page.getByRole("button", { name: "Yeni Filo & Co", exact: true }).click();
  await row.waitFor();
  // The second tab opens its form before the first one lends the machine. Loaded later, it would
  // already know of the loan, and the refusal would never be put to the test.
  const other = await page.context().newPage();
  await other.goto(page.url());
  await other.getByRole("button", { name: "Yeni Filo & Co", exact: true }).click();
  await other.getByRole("row", { name: names[0] }).getByRole("button", { name: "Zimmet ekle" }).click();
  const lend = async (tab, { Name, Surname }) => {
    await pick(tab, "Operatör", Name, `${Name} ${Surname}`);
    // Both loans run from yesterday to five days ahead. On the 10th that is the 9th to the 15th
    // for either operator, so the second always overlaps the first.
    for (const [field, days] of [
      ["Zimmet başlangıç tarihi", -1],
      ["Zimmet bitiş tarihi", 5],
    ])
      await tab.getByRole("textbox", { name: field }).fill(format(addDays(new Date(), days), "dd.MM.yyyy HH:mm"));
    await tab.getByRole("textbox", { name: "Açıklama" }).fill("Anahtar ofiste");
    await tab.getByRole("button", { name: "Kaydet" }).click();
  };
  const [first, second] = own("UserOperator").filter(({ StatusId }) => StatusId === 1);
  await row.getByRole("button", { name: "Zimmet ekle" }).click();
  await lend(page, first);
  await row.getByText(first.Surname).waitFor();
  await lend(other, second);
  await other.getByText("Bu zimmet, mevcut bir zimmetle çakışıyor.").waitFor();
  assert.equal(await other.getByRole("textbox", { name: "Açıklama" }).inputValue(), "Anahtar ofiste");

  await page
    .getByRole("listitem")
    .filter({ hasText: "Yeni Filo & Co" })
    .getByRole("button", { name: "Harita" })
    .click();
  await page.waitForURL(/maps\?selectedGroupId=\d+/);
});

test("Tiles change places by mouse, keyboard and finger, and no other one moves", async (t) => {
  const page = await open(t, "/products/1?tab=dashboard", { user });
  const names = (tab) => tab.locator("[data-tile] b").allTextContents();
  // with() returns a copy, so list still holds the old values when the second place is filled:
  // swapping 0 and 3 in A, B, C, D gives D, B, C, A.
  const swapped = (list, a, b) => list.with(a, list[b]).with(b, list[a]);
  /** Whoever moves too early scrolls or selects, and tries again. */
  const drag = async (tab, from, to, { down, move, up }) => {
    await tab.locator("[data-tile]").nth(to).waitFor();
    // The centres are measured once, before anything moves, and serve every attempt.
    const boxes = await Promise.all([from, to].map((place) => tab.locator("[data-tile]").nth(place).boundingBox()));
    const [start, end] = boxes.map(({ x, y, width, height }) => [x + width / 2, y + height / 2]);
    for (;;) {
      await down(...start);
      await tab.waitForTimeout(800);
      // Goes there in steps, as a single jump may not count as dragging. From 100 to 300 the
      // pointer stops at 120, 140, 200 and 300.
      for (const share of [0.1, 0.2, 0.5, 1])
        await move(...start.map((value, axis) => value + share * (end[axis] - value)));
      // A marked target means that the drag has taken hold, and only then is a write expected on
      // release. Otherwise the pointer is let go and the loop begins again.
      if (await tab.locator(".target").isVisible()) return saved(tab, up);
      await up();
    }
  };
  // The wait is set up before the action starts, so a fast reply can't be missed. Reads of the
  // same address are passed over, because only a write shows that the order was stored.
  const saved = (tab, act) => {
    const isWrite = (reply) => reply.url().includes("ParameterOrder") && reply.request().method() !== "GET";
    return Promise.all([tab.waitForResponse(isWrite), act()]);
  };

  await page.locator("[data-tile]").first().waitFor();
  const stored = await names(page);
  await drag(page, 0, 3, {
    down: (x, y) => page.mouse.move(x, y).then(() => page.mouse.down()),
    move: (x, y) => page.mouse.move(x, y),
    up: () => page.mouse.up(),
  });
  const byMouse = swapped(stored, 0, 3);
  assert.deepEqual(await names(page), byMouse);

  // A search shows two that are far from each other.
  await search(page, "sıcak");
  // The names may be read only once the filter has taken effect; before that, the first two tiles
  // would be those of the full list.
  await page.waitForFunction((count) => document.querySelectorAll("[data-tile]").length < count, stored.length);
  const [first, second] = await names(page);
  await page.locator("[data-tile]").first().focus();
  await page.keyboard.press("Enter");
  await page.keyboard.press("ArrowRight");
  await saved(page, () => page.keyboard.press("Enter"));
  // The two are neighbours in the filtered view only. In the full order they trade their own
  // places, and the tiles hidden between them stay put.
  const byKeys = swapped(byMouse, byMouse.indexOf(first), byMouse.indexOf(second));

  // All products of the type have the new order.
  const { ProductTypeId } = table("Product").find(1);
  // Fits another product of the same type that has a device, since the order is expected to be
  // shared by type.
  const like = ({ Id, DeviceId, ...row }) => row.ProductTypeId === ProductTypeId && DeviceId && Id !== 1;
  const other = table("Product").all().find(like);
  const hand = await open(t, `/products/${other.Id}?tab=dashboard`, { user, size: phone });
  await hand.locator("[data-tile]").first().waitFor();
  assert.deepEqual(await names(hand), byKeys);
  const devtools = await hand.context().newCDPSession(hand);
  // Touches are sent through the browser's debugging protocol, which allows holding and moving a
  // finger in separate steps. For "touchEnd" no point is passed, so the list is empty and the
  // finger is lifted.
  const touch = (type, ...points) => devtools.send("Input.dispatchTouchEvent", { type, touchPoints: points });
  await drag(hand, 0, 1, {
    down: (x, y) => touch("touchStart", { x, y }),
    move: (x, y) => touch("touchMove", { x, y }),
    up: () => touch("touchEnd"),
  });
  assert.deepEqual(await names(hand), swapped(byKeys, 0, 1));
});

test("A fleet of hundreds draws the machines in sight, and gets the only one that it lacks", async (t) => {
  const [{ Id: GroupId }] = own("ProductGroup");
  const ids = () => table("ProductGroupToProduct").where("GroupId", GroupId).map(({ ProductId }) => ProductId); // prettier-ignore
  for (let index = 0; index < 300; index++) {
    // Names of five lengths make chips of different widths. Index 7 gives the word three times and
    // then 7.
    const Name = `${"Kazıcı ".repeat(1 + (index % 5))}${index}`;
    sandbox.db.create("system", "Product", { Name, StatusId: 1, ProductTypeId: 1, [COMPANY]: 29 });
  }
  // Reversed, the list begins with the product created last, "Kazıcı 299". It is left out here and
  // added through the page further down.
  const [missing, ...others] = own("Product")
    .map(({ Id }) => Id)
    .toReversed();
  // The members are read anew for each id, so products that already belong to the fleet aren't
  // added twice.
  for (const ProductId of others.filter((id) => !ids().includes(id)))
    sandbox.db.create("system", "ProductGroupToProduct", { GroupId, ProductId, [COMPANY]: 29 });

  const page = await open(t, "/product-groups", { user });
  await page.getByRole("button", { name: "Düzenle" }).click();
  const [chips, last] = [page.locator("mat-chip-row"), page.locator("mat-chip-row", { hasText: "Kazıcı 0" })];
  await chips.first().waitFor();
  // Chips out of sight aren't in the document, so the test scrolls until the one it looks for is
  // drawn. The pointer has to be over the list for the wheel to move it, hence the hover in every
  // round.
  for (; !(await last.count()); await page.mouse.wheel(0, 400)) await chips.nth(8).hover();
  assert.ok((await chips.count()) < 100);
  await page.getByRole("combobox", { name: "Ürün" }).click();
  await page.getByRole("option", { name: "Kazıcı 299" }).click();
  await chips.last().filter({ hasText: "Kazıcı 299" }).waitFor();
  await page.getByRole("button", { name: "Kaydet" }).click();
  await page.getByRole("dialog").waitFor({ state: "detached" });
  // The fleet now holds every product, and the newest membership is that of the missing one.
  assert.deepEqual([ids().length, ids().at(-1)], [others.length + 1, missing]);
});
