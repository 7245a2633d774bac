/*
 * Tests the live map end to end: finding vehicles, their windows and drawer, drawing geofences,
 * and what happens when reads fail, come late or bring odd data. Answers are prepared in two ways:
 * answer and the sandbox's switches settle the next fitting call through the sandbox, while hold
 * and page.route catch a call in the browser before it gets there. Both have to be set before the
 * page asks. Symbols on the map are pressed at computed places, not through locators, so tests
 * first wait with atRest until the map stands still.
 */
import assert from "node:assert/strict";
import { test } from "node:test";

import { atRest, dragByMouse, open, phone, sandbox, search, table } from "./client.mjs";

const user = "admin@example.com";

const mapOf = (page) => page.locator("zep-map-view");

/**
 * Presses the middle of the part of the map that no drawer covers, a little higher: where a chosen vehicle's symbol is once
 * the map has come to rest.
 */
async function pressChosen(page) {
  await atRest(mapOf(page));
  const map = await mapOf(page).boundingBox();
  const list = page.locator("aside.left.open");
  // An open list covers the left part. With a map from 0 to 1400 and a list 300 wide, the press
  // goes to (300 + 1400) / 2 = 850 instead of 700.
  const left = map.x + ((await list.count()) ? (await list.boundingBox()).width : 0);
  await page.mouse.click((left + map.x + map.width) / 2, map.y + map.height / 2 - 22);
}

/** Looks for a vehicle as people type: in small letters. */
async function find(page, name) {
  await search(page, name.toLowerCase(), /^Ürün adı/);
  await page.locator("app-zep-drawer .row", { hasText: name }).first().click();
}

test("a vehicle is found by its plate, seen on the map and told about", async (t) => {
  const page = await open(t, "/maps", { user });
  await page.getByRole("button", { name: "Ürünler" }).click();
  await page.getByRole("button", { name: "Daha fazla yükle" }).click();
  const name = await page.locator("app-zep-drawer .row strong").nth(17).textContent();
  await find(page, name);
  assert.equal(await page.locator("app-zep-drawer .row").count(), 1);
  await pressChosen(page);
  // This window is the locator of the vehicle's dialog. The browser's object of that name exists
  // only inside evaluate.
  const window = page.getByRole("dialog", { name });
  await window.getByRole("button", { name: "Detay" }).click();
  // Without exact the name would also fit longer ones that contain it, such as that of the list of
  // all products.
  const drawer = page.getByRole("complementary", { name: "Ürün", exact: true });
  await drawer.getByText(name).first().waitFor();
  await drawer.getByText("Çalışma Saati").first().waitFor();
  // The bare map closes the window.
  const map = await page.locator("zep-map-view").boundingBox();
  await page.mouse.click(map.x + 400, map.y + map.height - 40);
  await window.waitFor({ state: "detached" });
});

test("without a pointer a vehicle is found, and its window opened and closed", async (t) => {
  const page = await open(t, "/maps", { user });
  await page.getByRole("button", { name: "Ürünler" }).press("Enter");
  const name = await page.locator("app-zep-drawer .row strong").nth(4).textContent();
  await search(page, name, /^Ürün adı/);
  await page.getByRole("listitem").getByRole("button", { name }).press("Enter");
  await atRest(mapOf(page));
  await page.getByRole("application", { name: "Harita" }).press("Enter");
  await page.getByRole("dialog", { name }).getByText("Sonraki bakım").waitFor();
  await page.keyboard.press("Escape");
  await page.getByRole("dialog", { name }).waitFor({ state: "detached" });
  assert.equal(await page.evaluate(() => document.activeElement.getAttribute("role")), "application");
});

test("positions that can't be read are asked for again, and never pass for none", async (t) => {
  // Set before the page opens, because that already reads the positions. The retry is a second
  // call and gets the sandbox's usual answer.
  sandbox.switches.next({ path: "GetGpsListCustom", status: 500 });
  const page = await open(t, "/maps", { user, expected: /500/ });
  await page.getByText("Konumlar okunamadı").first().waitFor();
  await page.getByRole("button", { name: "Yeniden Dene" }).first().click();
  await page.getByRole("toolbar", { name: "Harita" }).waitFor();
  await page.getByText("Konumlar okunamadı").first().waitFor({ state: "detached" });
});

// The same steps run twice: with drawing already on when the page opens, and with the scripts held
// back while the corners are set.
for (const isEarly of [false, true])
  test(`an area that is drawn on the map${isEarly ? " before the code for that has come" : ""} becomes a geofence`, async (t) => {
    const page = await open(t, `/maps${isEarly ? "" : "?polygonDrawingActive=true"}`, { user });
    const draw = page.getByRole("button", { name: "Alan çiz" });
    const loading = Promise.withResolvers();
    if (isEarly) {
      await draw.waitFor();
      // Holds every script asked for from now on until loading is resolved. It is set once the
      // button shows, as it would otherwise stop the application's own start.
      await page.route("**/*.js", (route) => loading.promise.then(() => route.continue()));
      await draw.click();
    } else await draw.and(page.locator("[aria-pressed=true]")).waitFor();
    const geofences = table("GeofenceDefinition");
    const before = geofences.all().length;
    const map = await page.locator("zep-map-view").boundingBox();
    // Offsets from the map's top left corner. The later press at (600, 200) would draw a side from
    // (600, 500) straight up through the first side at (600, 300), so it is refused and the
    // outline keeps these three corners.
    const corners = [
      [500, 300],
      [700, 300],
      [600, 500],
    ];
    // No hand is quite still while it presses.
    const set = ([x, y]) => dragByMouse(page, { x: map.x + x, y: map.y + y }, { x: map.x + x + 2, y: map.y + y });
    // The fourth press would make two sides cross.
    for (const corner of [...corners, [600, 200]]) await set(corner);
    if (!isEarly) {
      await page.getByRole("button", { name: "Haritayı kaydır" }).click();
      await page.getByRole("alertdialog").getByRole("button", { name: "Hayır" }).click();
      await page.getByRole("alertdialog").waitFor({ state: "detached" });
    }
    // It only comes near the first corner.
    await set([514, 313]);
    // The press 14 and 13 pixels from the first corner closes the outline and ends the drawing
    // before its code is there. Once the scripts are let through, the dialog has to come from the
    // presses made so far.
    if (isEarly) assert.equal(await draw.getAttribute("aria-pressed"), "false");
    loading.resolve();
    const dialog = page.getByRole("dialog");
    // The spaces at the ends must go and the tags must stay: the name is stored as plain text.
    await dialog.getByRole("textbox").first().fill("  Şantiye <b>1</b> ");
    await dialog.getByRole("button", { name: "Kaydet" }).click();
    await dialog.waitFor({ state: "detached" });
    const added = geofences.all().at(-1);
    assert.equal(geofences.all().length, before + 1);
    assert.equal(added.Name, "Şantiye <b>1</b>");
    const outline = table("GeofenceCoordinate").where("GeofenceDefinationId", added.Id);
    // Neither the refused press nor the one that closes the outline is stored as a corner.
    assert.equal(outline.length, corners.length);
  });

test("the keyboard alone draws an area, too", async (t) => {
  const page = await open(t, "/maps", { user });
  await page.getByRole("button", { name: "Alan çiz" }).press("Enter");
  await page.getByText("Enter köşe koyar").waitFor();
  // Sets a corner and then moves five steps, three times over. The Enter after the loop sets the
  // fourth corner, Escape takes it back, and the next Enter on the map sets it again at the same
  // place.
  for (const way of ["ArrowRight", "ArrowDown", "ArrowLeft"]) {
    await page.keyboard.press("Enter");
    for (let step = 0; step < 5; step++) await page.keyboard.press(way);
  }
  await page.keyboard.press("Enter");
  // That takes back one corner alone.
  await page.keyboard.press("Escape");
  // That closes the list alone.
  const handle = page.locator("zep-map-side.left .handle");
  await handle.press("Enter");
  await page.getByRole("searchbox").press("Escape");
  await handle.and(page.locator(":focus")).waitFor();
  // The focus is on the handle of the list now, where Enter would act on the list instead of
  // setting a corner.
  await page.getByRole("application").focus();
  // Once on the last corner, and once more to finish there.
  await page.keyboard.press("Enter");
  await page.keyboard.press("Enter");
  await page.getByRole("dialog").getByRole("textbox").first().fill("Depo");
  await page.keyboard.press("Enter");
  await page.getByRole("dialog").waitFor({ state: "detached" });
  const added = table("GeofenceDefinition").all().at(-1);
  assert.equal(added.Name, "Depo");
  assert.equal(table("GeofenceCoordinate").where("GeofenceDefinationId", added.Id).length, 4);
});

test("on a phone the list gives way to the map, and the drawer leaves the vehicle in view", async (t) => {
  const page = await open(t, "/maps", { user, size: phone });
  await page.getByRole("button", { name: /^Toplam/ }).tap();
  const row = page.locator("app-zep-drawer .row").first();
  const name = await row.locator("strong").textContent();
  await row.tap();
  await page.locator("aside.left.open").waitFor({ state: "detached" });
  // Nothing covers what closes the window over it.
  await pressChosen(page);
  await page.getByRole("dialog", { name }).getByRole("button", { name: "Kapat" }).tap();
  await page.getByRole("button", { name: "Ürün", exact: true }).tap();
  const drawer = page.getByRole("complementary", { name: "Ürün", exact: true });
  await drawer.getByText(name).first().waitFor();
  const [top, map] = [await drawer.boundingBox(), await page.locator("zep-map-view").boundingBox()];
  assert.equal(top.y - map.y, 240);
  await drawer.getByRole("button", { name: "Bildirim ayarları" }).tap();
  await page.getByRole("dialog").getByRole("button", { name: "Kapat" }).tap();
  await page.getByRole("dialog").waitFor({ state: "detached" });
});

test("on a phone a search that finds nothing says so, and its list stays", async (t) => {
  const page = await open(t, "/maps", { user, size: phone });
  await page.getByRole("button", { name: /^Toplam/ }).tap();
  const box = page.locator("app-zep-drawer").getByRole("searchbox");
  await box.fill("Zeppelin");
  await box.press("Enter");
  await page.locator("aside.left.open").getByText("Veri bulunamadı").waitFor();
  await box.fill("");
  await box.press("Enter");
  await page.locator("aside.left.open").waitFor({ state: "detached" });
});

/** A row of the position list, as the client needs it at least. */
const vehicle = (ProductId, ProductName, [Latitude, Longitude]) => ({
  ...{ ProductId, ProductName, ProductTypeId: 1, Latitude, Longitude, Altitude: 0, CalculatedStatus: 1 },
  DeviceDateTime: new Date().toISOString(),
  PeriodicParameterValue: [],
});

/** Opens the live map of a company that has these vehicles alone. */
async function openWith(t, vehicles, options) {
  // The positions are read while the page opens, so their answer has to be ready before that.
  answer("GetGpsListCustom", vehicles);
  const page = await open(t, "/maps", { user, ...options });
  await page.getByRole("toolbar", { name: "Harita" }).waitFor();
  return page;
}

/**
 * Queues a JSON answer with status 200 for the next call that fits the path. It has to run before
 * that call, and later calls aren't covered.
 */
function answer(path, body) {
  sandbox.switches.next({ path, status: 200, body: JSON.stringify(body) });
}

/** Keeps the next call that fits waiting. Gives the function that answers it after all, and waits until the page has that. */
async function hold(page, path, json) {
  const held = Promise.withResolvers();
  // After one call the handler is used up, so the following ones reach the sandbox and can be
  // given another answer while this one waits.
  await page.route(path, (route) => held.promise.then(() => route.fulfill({ json })), { times: 1 });
  return async () => {
    // Waiting starts before the answer is let go, or it could arrive unnoticed. The pause at the
    // end gives the page time to act on it, so that a wrong change would show.
    const reply = page.waitForResponse(path);
    held.resolve();
    await (await reply).finished();
    await atRest(page);
  };
}

test("a company without vehicles is told so, and a vehicle without a place is listed but not gone to", async (t) => {
  const page = await openWith(t, []);
  await page.getByRole("button", { name: "Ürünler" }).click();
  await page.getByText("Listelenecek ürün bulunamadı.").waitFor();
  await page.getByRole("button", { name: "Ürün", exact: true }).click();
  await page.getByText("Haritada bilgileri gösterilecek bir ürün yok.").waitFor();

  // Latitude 0 with longitude 0 counts as no place. The tags in the name have to show as text in
  // the list.
  const other = await openWith(t, [vehicle(1, "<b>Yeni</b>", [0, 0])]);
  await other.getByRole("button", { name: "Ürün", exact: true }).click();
  await other.getByRole("button", { name: "Haritada izle" }).click();
  await other.getByText("Konum bilgisi bulunamadı.").waitFor();
  await other.getByRole("button", { name: "Ürünler" }).click();
  await find(other, "<b>Yeni</b>");
});

test("vehicles at one and the same place can each be pressed on", async (t) => {
  const names = ["Çekici", "Römork", "Vinç"];
  const page = await openWith(
    t,
    names.map((name, index) => vehicle(index + 1, name, [39, 34])),
  );
  await atRest(mapOf(page));
  const map = await mapOf(page).boundingBox();
  // Many press twice, as on their desktops. The map moves at the first press.
  const press = async (x, y) => {
    await page.mouse.dblclick(x, y);
    await atRest(mapOf(page));
  };
  // The group, above which the view leaves room; then the first symbol.
  const [x, y] = [map.x + map.width / 2, map.y + map.height / 2];
  // The press on the group spreads three symbols 66 pixels apart around the middle: the first 33
  // to the left and 33 up, the second 66 to the right of it, the third below the first.
  await press(x, y + 20);
  await press(x - 33, y - 33);
  // The others stand beside and below it. The window's point shows where it is.
  for (const [index, right, down] of [
    [0, 66, 0],
    [1, -66, 66],
  ]) {
    // The map moves with a press, so the next symbol is reckoned from the open window, not from
    // the map. The vehicle stands 34 pixels below the window's lower edge; from the second, 66
    // left and 66 down lead to the third.
    const window = await page.getByRole("dialog", { name: names[index] }).boundingBox();
    await press(window.x + window.width / 2 + right, window.y + window.height + 34 + down);
  }
  await page.getByRole("dialog", { name: names[2] }).waitFor();
});

test("the service phone is that of the vehicle that was chosen last, and a failed read is made up for", async (t) => {
  const page = await open(t, "/maps", { user, expected: /500/ });
  await page.getByRole("button", { name: "Ürünler" }).click();
  await page.getByRole("button", { name: "Ürün", exact: true }).click();
  await page.locator("a.service").waitFor();
  const rows = page.locator("app-zep-drawer .row");
  // The first choice gets 111, but late; the second passes the used-up handler and gets 222 at
  // once.
  const answerLate = await hold(page, /GetProductAuthorizedService/, [{ UnitPhone: "111" }]);
  answer("GetProductAuthorizedService", [{ UnitPhone: "222" }]);
  await rows.nth(1).click();
  await page.locator("a.service").waitFor({ state: "detached" });
  await rows.nth(2).click();
  await page.locator("a.service").waitFor();
  // The older answer arrives after the newer one and must not replace it.
  await answerLate();
  assert.match(await page.locator("a.service").textContent(), /\b222\s*$/);

  sandbox.switches.next({ path: "GetProductAuthorizedService", status: 500 });
  const failed = page.waitForResponse((reply) => reply.status() === 500);
  await rows.nth(3).click();
  // The same row is pressed again only after the failure has come in. A failed read mustn't be
  // remembered as the vehicle's answer, so that press has to ask once more.
  await failed;
  answer("GetProductAuthorizedService", [{ UnitPhone: "333" }]);
  await rows.nth(3).click();
  await page.getByRole("link", { name: "333" }).waitFor();
});

test("of two unit types the one that was chosen last shows, and can be chosen again after a failure", async (t) => {
  const page = await openWith(t, [], { expected: /500/ });
  const unit = (ShortName) => {
    const UnitToUnitType = [{ UnitType: { MapView: true, UnitTypeTranslation: [] } }];
    return { value: [{ Id: 1, ShortName, Latitude: 39, Longitude: 34, UnitToUnitType }] };
  };
  const choose = async (place) => {
    await page.getByRole("toolbar", { name: "Harita" }).getByRole("button").first().click();
    await page.getByRole("menuitemradio").nth(place).click();
    await page.getByRole("menu").waitFor({ state: "detached" });
  };
  // Three choices meet three answers: type 0 is held with Former, type 1 fails with 500, and type
  // 1 once more gets Newest. Former is let go last.
  const answerLate = await hold(page, /\/Units\?/, unit("Former"));
  sandbox.switches.next({ path: "/Units?", status: 500 });
  answer("/Units?", unit("Newest"));
  const newest = page.waitForResponse((reply) => reply.url().includes("/Units?") && reply.ok());
  for (const place of [0, 1, 1]) await choose(place);
  await newest;
  await answerLate();
  await pressChosen(page);
  await page.getByRole("dialog", { name: "Newest" }).waitFor();
});

test("the fleet of the address narrows the list, and comes in late without undoing a search", async (t) => {
  const [fleet] = table("ProductGroup").all();
  const size = table("ProductGroupToProduct").where("GroupId", fleet.Id).length;
  // Without it all vehicles show, which is told.
  sandbox.switches.next({ path: "/ProductGroups?", status: 500 });
  const page = await open(t, `/maps?selectedGroupId=${fleet.Id}`, { user, expected: /500/ });
  await page.getByText("Liste okunamadı").waitFor();
  await page.reload();
  await page.getByRole("button", { name: fleet.Name }).click();
  const drawer = page.getByRole("complementary", { name: fleet.Name });
  assert.equal(await drawer.locator(".count").textContent(), String(size));

  const searched = Promise.withResolvers();
  // Keeps the fleets back while a search is made. When they come, the drawer has to take the
  // fleet's name and still count 0, as both the search and the fleet narrow the list.
  await page.route("**/ProductGroups?*", (route) => searched.promise.then(() => route.continue()), { times: 1 });
  await page.reload();
  await page.getByRole("button", { name: "Ürünler" }).click();
  await search(page, "no such vehicle", /^Ürün adı/);
  await page.getByRole("complementary", { name: "Tüm ürünler" }).waitFor();
  searched.resolve();
  await drawer.waitFor();
  assert.equal(await drawer.locator(".count").textContent(), "0");
});

test("positions are kept for the next opening, but long lists not on the device", async (t) => {
  for (const [count, isStored] of [
    [1000, true],
    [1001, false],
  ]) {
    const rows = Array.from({ length: count }, (_, index) => vehicle(index + 1, `V ${index}`, [39 + index / 1e3, 34]));
    const page = await openWith(t, rows);
    assert.equal(await page.evaluate(() => Boolean(window.localStorage.getItem("gpsList"))), isStored);
    await page.locator('navigation-entry a[href="/home"]').press("Enter");
    // The prepared answer served one read, so the same count after coming back has to come from
    // what the page kept. With 1001 vehicles that can't be the local storage.
    await page.getByRole("button", { name: "Geri" }).click();
    await page.getByRole("button", { name: "Ürünler" }).click();
    await page.getByRole("status").getByText(String(count)).waitFor();
  }
});

test("positions stay fresh all day long, and whoever looks at the map is not disturbed", async (t) => {
  const page = await openWith(t, [vehicle(1, "Çekici", [39, 34]), vehicle(2, "Römork", [38, 30])]);
  await page.getByRole("button", { name: "Ürünler" }).click();
  await find(page, "Çekici");
  await pressChosen(page);
  const window = page.getByRole("dialog", { name: "Çekici" });
  await window.getByText("Kontak açık").waitFor();
  await atRest(mapOf(page));
  const scale = () => page.locator("zep-map-view .scale").textContent();
  const before = await scale();

  // The next read differs in two ways: the status is 0 and the second vehicle is gone. A map that
  // fitted itself to the vehicles anew would change its scale.
  answer("GetGpsListCustom", [{ ...vehicle(1, "Çekici", [39, 34]), CalculatedStatus: 0 }]);
  await page.clock.install();
  const reads = [];
  page.on("request", (request) => request.url().includes("GetGpsListCustom") && reads.push(request));
  // The map was opened before the clock was there.
  await page.evaluate(async () => {
    // Three minutes pass in one step while the page counts as hidden. Five frames give it the
    // chance to read, and it mustn't. The property has to be configurable, or delete couldn't
    // bring back the browser's own value.
    const later = Date.now() + 180_000;
    Date.now = () => later;
    Object.defineProperty(document, "hidden", { value: true, configurable: true });
    document.dispatchEvent(new Event("visibilitychange"));
    for (let frame = 0; frame < 5; frame++) await new Promise((next) => window.requestAnimationFrame(next));
  });
  assert.equal(reads.length, 0);
  await page.evaluate(() => {
    delete document.hidden;
    const later = Date.now() + 1000;
    Date.now = () => later;
    document.dispatchEvent(new Event("visibilitychange"));
  });
  await window.getByText("Kontak kapalı").waitFor();
  assert.equal(await scale(), before);
  assert.equal(await page.getByRole("searchbox").inputValue(), "çekici");
  assert.equal(await page.locator("app-zep-drawer .chosen").count(), 1);
});

test("the way to a vehicle is drawn from the user's own place, which has to be known", async (t) => {
  const page = await open(t, "/maps", { user });
  await page.getByRole("button", { name: "Ürün", exact: true }).click();
  // No step has granted the browser's location here, so the way has no start.
  await page.getByRole("button", { name: "Yol tarifi" }).click();
  await page.getByText("Konum bilgisi bulunamadı.").waitFor();
});

/** Whether two pictures of a map show the same, though its faint lines may be rounded to another pixel. */
function isSameSight(page, ...pictures) {
  return page.evaluate(
    async (encoded) => {
      const [one, other] = await Promise.all(
        encoded.map(async (text) => {
          const bytes = Uint8Array.from(window.atob(text), (letter) => letter.charCodeAt(0));
          const image = await window.createImageBitmap(new Blob([bytes]));
          const paper = new window.OffscreenCanvas(image.width, image.height).getContext("2d");
          paper.drawImage(image, 0, 0);
          return paper.getImageData(0, 0, image.width, image.height).data;
        }),
      );
      // Compares the four values of each pixel, which run from 0 to 255. A picture of 700 by 500
      // has 1,400,000 of them; fewer than 500 may differ by more than 64.
      return one.filter((value, at) => Math.abs(value - other[at]) > 64).length < 500;
    },
    pictures.map((picture) => picture.toString("base64")),
  );
}

for (const name of ["Yol tarifi", "Haritada izle"])
  test(`"${name}" brings the map back as often as it is pressed`, async (t) => {
    const page = await open(t, "/maps", { user });
    await page.context().grantPermissions(["geolocation"]);
    await page.context().setGeolocation({ latitude: 41, longitude: 29, accuracy: 20 });
    // The permission and the place were set after the page had opened, so it starts afresh with
    // them.
    await page.reload();
    await page.getByRole("button", { name: "Ürün", exact: true }).click();
    const press = page.getByRole("button", { name });
    const look = () => atRest(page, { clip: { x: 200, y: 200, width: 700, height: 500 } });
    await look();
    await press.click();
    const first = await look();
    await dragByMouse(page, { x: 400, y: 400 }, { x: 700, y: 600 });
    // Proves that the drag has changed the picture, without which the comparison after the second
    // press would say nothing.
    assert.equal(await isSameSight(page, first, await look()), false);
    // Whoever moves the map away isn't followed there.
    assert.equal(await press.and(page.locator("[aria-pressed=true]")).count(), 0);
    await press.click();
    assert.equal(await isSameSight(page, first, await look()), true);
  });

test("the services that tiles, ways and addresses come from never get the token", async (t) => {
  const page = await open(t, "/config.json", { user });
  await page.context().grantPermissions(["geolocation"]);
  await page.context().setGeolocation({ latitude: 41, longitude: 29, accuracy: 20 });
  const requests = [];
  // Longitude comes first, latitude second, so the way starts at the place set above.
  const path = [[29, 41], [30, 40.5], [30, 40]]; // prettier-ignore
  const reply = { display_name: "Liman Caddesi 4", routes: [{ distance: 148_200, geometry: { coordinates: path } }] };
  // One handler plays all three services: a picture for tiles, and for the rest one JSON body that
  // holds both an address and a way.
  await page.route("**/strange/**", async (route) => {
    requests.push(route.request());
    const isTile = route.request().url().endsWith(".png");
    await route.fulfill(isTile ? { path: "dist/assets/images/maps/googleMap.png" } : { json: reply });
  });
  await page.route("**/config.json", async (route) => {
    const settings = await (await route.fetch()).json();
    const tiles = { road: { url: "/strange/{z}/{x}/{y}.png", attribution: "© Strange" } };
    const services = { directionsUrl: "/strange", addressUrl: "/strange/address?format=jsonv2" };
    await route.fulfill({ json: { ...settings, ...services, tiles } });
  });
  await page.goto("/maps");
  await page.getByText("© Strange").waitFor();
  await page.getByRole("button", { name: "Ürün", exact: true }).click();
  await page.getByRole("button", { name: "Yol tarifi" }).click();
  await page.setViewportSize(phone);
  await page.getByRole("button", { name: /^Toplam/ }).click();
  await page
    .getByRole("button", { name: /^Adres/ })
    .first()
    .click();
  await page.getByText("Liman Caddesi 4").waitFor();
  // allHeaders gives the headers as sent, with cookies too, which headers() leaves out.
  const seen = await Promise.all(
    requests.map(async (request) => request.url() + JSON.stringify(await request.allHeaders())),
  );
  // Each service must have been asked at least once, or the check below would pass on an empty
  // list.
  for (const kind of [/\.png/, /\/route\//, /\/address/])
    assert.ok(
      seen.some((text) => kind.test(text)),
      `${kind}`,
    );
  // The address is searched along with the headers, so a token in the query is found, too.
  // Comparing with an empty list shows the offending requests when it fails.
  assert.deepEqual(
    seen.filter((text) => /authorization|bearer|token|cookie/i.test(text)),
    [],
  );
});
