/*
 * Drives the geofence pages in a browser and compares what they show with the rows in the
 * sandbox's tables. Fences of known shape go straight into the database through addGeofence before
 * a page opens. Since corners on a map can't be found as elements, cornerOf and offset work out
 * screen points from the map's geometry, and those points hold only for a map that rests where it
 * began. Failures are armed in sandbox.switches ahead of the request they are meant for, and the
 * stored corners are then read anew through corners.
 */
import assert from "node:assert/strict";
import { test } from "node:test";

import { atRest, choose, dragByFinger, dragByMouse, open, own, phone, sandbox, table } from "./client.mjs";

const user = "admin@example.com";
/** Of a degree of longitude, as the map of a geofence begins. */
const PIXELS = (256 * 2 ** 10) / 360;
/**
 * Reads the rows anew at each call, so results from before and after a change can be compared. The
 * tests count on the order of the outline: index 0 is the corner that gets dragged, index 2 the
 * one somebody else moves.
 */
const corners = (id) => table("GeofenceCoordinate").where("GeofenceDefinationId", id);

/** An area of 0.3 by 0.5 degrees. */
const square = [
  [39.5, 32.5],
  [39.5, 33],
  [39.8, 33],
  [39.8, 32.5],
];

/**
 * Creates the fence together with its corners and product links as nested rows, past the server's
 * own requests. An empty outline gives a fence without an area, and the returned row carries the
 * Id for later lookups.
 */
function addGeofence(Name, { outline = square, products = [] } = {}) {
  return sandbox.db.create("system", "GeofenceDefinition", {
    ...{ Name, RestrictType: true, StatusId: 1, UserId: 1, CreatedTime: new Date().toISOString(), CompanyId: 29 },
    GeofenceCoordinate: outline.map(([Latitude, Longitude]) => ({ Latitude, Longitude })),
    GeofenceDefinitionToProduct: products.map((ProductId) => ({ ProductId })),
  });
}

/** Where a corner of that area stands on a map that begins with all of it. */
async function cornerOf(map) {
  // Finds the first corner of the square, which is the lower left one with the least latitude and
  // longitude. On a map of 1200 by 900 pixels, high is 780 / 0.3 = 2600 and wide about 1040 /
  // 0.385 = 2701, so the scale is 2600 pixels per degree of latitude. The corner then stands about
  // 500 pixels left of the centre and 20 + 390 below it, 40 above the lower edge.
  const { x, y, width, height } = await map.boundingBox();
  // There is more room above the area than below it, and beside it on wide screens.
  const [high, wide] = [
    (height - 120) / 0.3,
    (width - (width > 600 ? 160 : 72)) / (0.5 * Math.cos((39.65 * Math.PI) / 180)),
  ];
  // The smaller scale is the one at which the area fits in both directions.
  const scale = Math.min(high, wide);
  // Half of the 0.5 degrees of longitude, each of which is narrower on the map than a degree of
  // latitude by the cosine of the latitude.
  const half = scale * Math.cos((39.65 * Math.PI) / 180) * 0.25;
  return { x: x + width / 2 - half, y: y + height / 2 + 20 + scale * 0.15 };
}

for (const size of [undefined, phone])
  test(`a corner of a fence is dragged ${size ? "by a finger" : "by mouse"} and sent; a refusal brings it back`, async (t) => {
    // The name holds markup, and the lookups below ask for the tags as literal characters, so they
    // match only if the page shows them as text.
    const { Id } = addGeofence(`Ocak <b>${size ? 1 : 2}</b>`);
    const page = await open(t, "/geofences", { user, size, expected: /500/ });
    const list = page.getByRole("button", { name: `Ocak <b>${size ? 1 : 2}</b>`, exact: true });
    await list.waitFor();
    if (size) await list.tap();
    await page.getByRole("button", { name: `Harita: Ocak <b>${size ? 1 : 2}</b>` }).click();
    const map = page.getByRole("application");
    const window = page.getByRole("dialog", { name: /dekar/ });
    // The window that opens with the map is closed here, so that its return at the end can come
    // only from the press on the area.
    await window.getByRole("button").click();
    await atRest(map);
    const send = page.getByRole("button", { name: "Poligonu düzenle" });
    // Counting doesn't wait, so this check means something only once the map is at rest. Without a
    // moved corner there is nothing to send.
    assert.equal(await send.count(), 0);
    const drag = size ? dragByFinger : dragByMouse;
    const from = await cornerOf(map);
    const { y, height } = await map.boundingBox();
    // The height of the area's middle on the screen, with the same shift of 20 pixels as in
    // cornerOf.
    const middle = y + height / 2 + 20;
    const before = corners(Id).map(({ Latitude }) => Latitude);

    // Upwards means north: at 2600 pixels per degree, 60 pixels raise the latitude by about 0.023.
    await drag(page, from, { x: from.x + 20, y: from.y - 60 });
    // Applies to one request alone, which is why the same press on the button succeeds further
    // down.
    sandbox.switches.next({ path: "EditCoordinates", status: 500 });
    // Listening starts before the click, since the page may read the positions again before a
    // later line could begin to wait.
    const again = page.waitForResponse(
      (reply) => reply.request().method() === "GET" && reply.url().includes("GpsList"),
    );
    await send.click();
    await page.getByText("Coğrafi sınır güncellenemedi").waitFor();
    assert.deepEqual(
      corners(Id).map(({ Latitude }) => Latitude),
      before,
    );

    // Only a corner that stands there again can be dragged from there.
    await again;
    await atRest(map);
    await drag(page, from, { x: from.x + 20, y: from.y - 60 });
    await send.click();
    await page.getByText("Coğrafi sınır güncellendi").waitFor();
    // Only the first corner may differ. The other three are compared to three decimals, which
    // shows that the drag didn't shift the fence as a whole.
    const [moved, ...others] = corners(Id).map(({ Latitude }) => Latitude);
    assert.ok(moved > 39.52);
    assert.deepEqual(
      others.map((latitude) => latitude.toFixed(3)),
      ["39.500", "39.800", "39.800"],
    );

    // The map has stayed where it was: a press just inside the upper left corner meets the area.
    await atRest(map);
    assert.equal(await window.count(), 0);
    // Mirrors the lower left corner at the middle to get the upper left one: with from.y at 860
    // and the middle at 470 the result is 80. The press lands 20 pixels inside it, and would miss
    // the area if the map had been fitted anew to the changed outline.
    const [left, top] = [from.x, from.y - 2 * (from.y - middle)];
    await page.mouse.click(left + 20, top + 20);
    await window.waitFor();
  });

test("corners that somebody else has moved meanwhile are replaced after a question alone", async (t) => {
  const { Id } = addGeofence("Şantiye");
  const page = await open(t, "/geofences", { user, expected: /500|MISMATCH/ });
  await page.getByRole("button", { name: "Harita: Şantiye" }).click();
  const map = page.getByRole("application");
  await page.getByRole("dialog", { name: /dekar/ }).getByRole("button").click();
  await atRest(map);
  const from = await cornerOf(map);
  const to = { x: from.x + 20, y: from.y - 60 };
  const send = page.getByRole("button", { name: "Poligonu düzenle" });
  const latitudes = () => corners(Id).map(({ Latitude }) => Latitude.toFixed(2));
  // Plays the other person by changing the third corner in the database, without the open page
  // hearing of it.
  const move = (Latitude) => sandbox.db.table("system", "GeofenceCoordinate").update(corners(Id)[2], { Latitude });

  // His own answer gets lost, and what is stored then can't be read.
  sandbox.switches.next({ path: "EditCoordinates", lost: true });
  sandbox.switches.next({ path: "GpsList", status: 500 });
  await dragByMouse(page, from, to);
  await send.waitFor();
  // A press on the list beside the map, or on the menu, takes nothing away.
  for (const way of ["zep-side-list [aria-current=true]", 'a[href="/devices"]']) {
    // Clicking from within the page works even where the element is covered or out of view, which
    // an ordinary click would wait for.
    await page
      .locator(way)
      .first()
      .evaluate((element) => element.click());
    await page.getByRole("alertdialog").getByRole("button", { name: "Hayır" }).click();
    // The next round must not find the question of this one, which would be answered in its place.
    await page.getByRole("alertdialog").waitFor({ state: "detached" });
  }
  await send.click();
  await page.getByText("Yanıt gelmedi").waitFor();
  // The first attempt was stored although its answer was lost. Sending the same corners again
  // therefore has to pass without a question, and the corner stands at 39.52, moved once and not
  // twice.
  await send.click();
  await page.getByText("Coğrafi sınır güncellendi").waitFor();
  assert.deepEqual(latitudes(), ["39.52", "39.50", "39.80", "39.80"]);

  // With "No" the other person's 39.90 stays and the own drag is dropped. With "Yes" the own
  // outline wins as a whole: the first corner goes from 39.52 to 39.54, and the third returns to
  // 39.90, the value this page had read, in place of the 39.70 set meanwhile.
  for (const [answer, latitude, expected] of [
    ["Hayır", 39.9, ["39.52", "39.50", "39.90", "39.80"]],
    ["Evet", 39.7, ["39.54", "39.50", "39.90", "39.80"]],
  ]) {
    await atRest(map);
    // Has to follow the page's last reading of the corners, or there would be no difference to ask
    // about.
    move(latitude);
    // Starts at the place of the first drag, where the stored corner still stands after either
    // round.
    await dragByMouse(page, to, { x: to.x, y: to.y - 40 });
    await send.click();
    await page.getByRole("alertdialog").getByRole("button", { name: answer }).click();
    await send.waitFor({ state: "detached" });
    await atRest(map);
    assert.deepEqual(latitudes(), expected);
  }
});

test("corners that were moved outlive a dialog, a refusal and a step back, until they are given up", async (t) => {
  const { Id } = addGeofence("Mıcır Ocağı");
  const page = await open(t, "/geofences", { user, size: phone, expected: /500/ });
  const map = page.getByRole("application");
  // Opens the map from the list and closes its window. It is used twice, because a step back leads
  // from the map to the list again.
  const show = async () => {
    await page.getByRole("button", { name: "Mıcır Ocağı", exact: true }).tap();
    await page.getByRole("button", { name: "Harita: Mıcır Ocağı" }).tap();
    await page.getByRole("dialog", { name: /dekar/ }).getByRole("button").tap();
    await atRest(map);
  };
  await show();
  const from = await cornerOf(map);
  const send = page.getByRole("button", { name: "Poligonu düzenle" });
  // A press on a side moves nothing, nor do two fingers that zoom, one of them on a corner.
  await page.touchscreen.tap(from.x + 100, from.y);
  // The press on the side does bring up the button, but as no corner has moved, the step back
  // further down closes the map without a question.
  await send.waitFor();
  // Playwright's touchscreen can only tap with one finger, so two fingers need raw touch events
  // through the DevTools protocol, which ties this test to Chromium.
  const devtools = await page.context().newCDPSession(page);
  const touch = (type, ...touchPoints) => devtools.send("Input.dispatchTouchEvent", { type, touchPoints });
  // One finger starts on the corner and goes down and left, the other starts 80 pixels off and
  // goes up and right, so each step widens the gap between them.
  const spread = (by) => [
    { id: 0, x: from.x - by, y: from.y + by },
    { id: 1, x: from.x + 80 + by, y: from.y - 80 - by },
  ];
  // The fingers come down one after the other, so for a moment the first looks like the start of a
  // drag. Each event lists the points that touch the screen then, and the end lists none.
  await touch("touchStart", spread(0)[0]);
  await touch("touchStart", ...spread(0));
  for (const by of [8, 16]) await touch("touchMove", ...spread(by));
  await touch("touchEnd");
  await atRest(map);
  await page.goBack();
  await map.waitFor({ state: "detached" });

  await show();
  await dragByFinger(page, from, { x: from.x + 20, y: from.y - 60 });
  const question = page.getByRole("alertdialog");
  const answer = async (name) => {
    await question.getByRole("button", { name }).tap();
    await question.waitFor({ state: "detached" });
  };

  // That button has the same symbol.
  for (const way of ["İptal", "Kaydet"]) {
    await page.getByRole("button", { name: "Düzenle: Mıcır Ocağı" }).tap();
    // Waits for the list of definitions that is read after the dialog closes, as that reading is
    // what could replace the moved corners. It is set up before the tap so that a quick answer
    // isn't missed.
    const read = page.waitForResponse((reply) => /GeofenceDefinitions\?.*StatusId/.test(reply.url()));
    const dialog = page.getByRole("dialog");
    await dialog.getByRole("button", { name: way }).tap();
    await read;
    await dialog.waitFor({ state: "detached" });
    await send.waitFor();
  }

  // The late failure keeps the sending unfinished for half a second, so that the step back falls
  // into it. What was moved is still unsaved then, and the question has to come.
  sandbox.switches.next({ path: "GeofenceDefinitions", method: "GET", status: 500, delay: 500 });
  await send.tap();
  await page.goBack();
  await answer("Hayır");
  await send.waitFor();
  await page.goBack();
  await answer("Evet");
  await map.waitFor({ state: "detached" });
  // No attempt got through, so the database still holds the 39.5 of the outline.
  assert.equal(corners(Id)[0].Latitude, square[0][0]);
});

test("who may only look sees a fence but can't move it", async (t) => {
  addGeofence("Depo & Çevresi");
  const page = await open(t, "/geofences", { user: "workshop@example.com" });
  await page.getByRole("button", { name: "Harita: Depo & Çevresi" }).click();
  // The counts that follow don't wait, and a page that is still loading would pass them with no
  // buttons at all.
  await page.getByRole("dialog", { name: /dekar/ }).waitFor();
  assert.equal(await page.getByRole("button", { name: /^(Ekle|Düzenle|Sil)$/ }).count(), 0);
  const map = page.getByRole("application");
  await atRest(map);
  const from = await cornerOf(map);
  await dragByMouse(page, from, { x: from.x + 40, y: from.y - 60 });
  assert.equal(await page.getByRole("button", { name: "Poligonu düzenle" }).count(), 0);
});

test("each product of a geofence has a window of its own, in which markup is text", async (t) => {
  // Two that stand still, close to each other but not too close.
  const parked = own("Product")
    .map((product) => ({ product, place: table("GpsList").where("ProductId", product.Id)[0] }))
    .filter(({ place }) => place?.Latitude && place.CalculatedStatus !== 1);
  // Pixels to the right and downwards from one product to another. Latitude is divided by its
  // cosine because the Mercator projection stretches it: at 40 degrees, 0.2 degrees east and 0.1
  // south come to about 146 and 95 pixels.
  const offset = (one, other) => [
    (other.place.Longitude - one.place.Longitude) * PIXELS,
    ((one.place.Latitude - other.place.Latitude) * PIXELS) / Math.cos((one.place.Latitude * Math.PI) / 180),
  ];
  // Both distances stay below 250 so that the second product is within the map, and more than 100
  // sideways keeps the two apart. A product paired with itself has a distance of 0 and falls out
  // here, too.
  const isNear = ([x, y]) => Math.max(Math.abs(x), Math.abs(y)) < 250 && Math.abs(x) > 100;
  const pair = parked
    .flatMap((one) => parked.map((other) => [one, other]))
    .find(([one, other]) => isNear(offset(one, other)));
  // Changes the rows themselves before the page opens, so that the page reads the marked-up
  // numbers from the start.
  for (const [index, { product }] of pair.entries()) product.SerialNo = `<i>${index}</i>`;
  // Without an area the map begins at the first of them.
  addGeofence("Park", { outline: [], products: pair.map(({ product }) => product.Id) });

  const page = await open(t, "/geofences", { user });
  await page.getByRole("button", { name: "Harita: Park", exact: true }).click();
  const map = page.getByRole("application");
  await atRest(map);
  const { x, y, width, height } = await map.boundingBox();
  // Takes distances from the centre of the map, where the first product stands, and presses 25
  // pixels above the place itself.
  const press = ([right, down]) => page.mouse.click(x + width / 2 + right, y + height / 2 + down - 25);
  const windows = page.getByRole("dialog");
  // The second product is pressed first, so the windows are expected in the order 1, 0. Waiting
  // for the window at index count proves that each press added one and closed none.
  for (const [count, place] of [offset(...pair), [0, 0]].entries()) {
    await press(place);
    await windows.nth(count).waitFor();
  }
  assert.deepEqual(
    (await windows.allInnerTexts()).map((text) => text.match(/<i>.<.i>/)?.[0]),
    ["<i>1</i>", "<i>0</i>"],
  );
  await windows.first().getByRole("button").click();
  await windows.nth(1).waitFor({ state: "detached" });
});

test("breaches that go on are found, with their address and their route", async (t) => {
  const page = await open(t, "/geofence-breach", { user, size: phone });
  await page.locator(".chosen button").tap();
  await page.getByRole("button", { name: "Marmara Bölgesi", exact: true }).tap();
  await page.getByRole("button", { name: "Detaylı filtre" }).tap();
  const filter = page.getByRole("dialog");
  await choose(filter, "İhlal durumu", "İhlal devam ediyor");
  await filter.getByRole("button", { name: "Tamam" }).tap();
  await filter.waitFor({ state: "detached" });
  const rows = page.locator("breach-row");
  // Waiting for the first ended breach to go means waiting until no row has that text, as the
  // locator is evaluated again each time.
  await rows.filter({ hasText: "İhlal sona erdi" }).first().waitFor({ state: "detached" });
  await rows.first().getByRole("button", { name: "Adres" }).tap();
  await page.getByRole("dialog", { name: "Adres" }).getByText("Türkiye").waitFor();
  await page.getByRole("dialog").getByRole("button").tap();
  await page.getByRole("dialog").waitFor({ state: "detached" });
  await rows.first().getByRole("link").tap();
  await page.getByRole("dialog", { name: /dekar/ }).waitFor();
});

test("a geofence gets products and loses them again", async (t) => {
  const { Id } = addGeofence("Ocak");
  const page = await open(t, `/stage.html?of=geofence-products&id=${Id}`, { user, expected: /500/ });
  await page.getByText("Veri bulunamadı!").waitFor();
  await page.getByRole("button", { name: "Ekle" }).click();
  const editor = page.getByRole("region", { name: "Ürünler" });
  await editor.getByRole("combobox").fill("a");
  const option = page.locator("mat-option:not([aria-disabled=true])").first();
  // Read before the click, since the option goes away with the list. Its first line is enough to
  // find the row later.
  const name = (await option.innerText()).split("\n")[0];
  await option.click();
  sandbox.switches.next({ path: "AddProducts", status: 500 });
  const save = editor.getByRole("button", { name: "Ekle" });
  await save.click();
  await page.getByText("Coğrafi sınır kaydedilemedi").waitFor();
  // The editor has to outlive the failure with its choice intact, as the product isn't chosen
  // again.
  await save.click();
  await editor.waitFor({ state: "detached" });
  const row = page.locator("tr.row", { hasText: name });
  await row.getByRole("button", { name: "Sil" }).click();
  await page.getByText("Veri bulunamadı!").waitFor();
  assert.equal(table("GeofenceDefinitionToProduct").where("GeofenceDefinitionId", Id).length, 0);
});
