/*
 * Plays a product's track on the map and opens its places, with a history that the test makes up
 * itself. The route for the history is laid before the product's page is opened, so the page draws
 * exactly the given number of positions. Lengths of one and two cover the shortest tracks, 50,000
 * the load.
 */
import assert from "node:assert/strict";
import { test } from "node:test";

import { atRest, open, phone } from "./client.mjs";

/** The positions of the product 1 that its history answers with, one a minute. */
async function openTrack(t, length, options) {
  // Oldest first: of two positions, one is two minutes old at latitude 39, the other one minute
  // old at 39.01. After 100 positions the latitude starts again at 39, so long tracks stay within
  // one degree.
  const value = Array.from({ length }, (_, minute) => ({
    Id: minute,
    DeviceDateTime: new Date(Date.now() - 60_000 * (length - minute)).toISOString(),
    Latitude: 39 + 0.01 * (minute % 100),
    Longitude: 32,
    DeviceSerialCode: "862451047895961",
    GnssSpeed: 40,
    GnssTrueCourse: 0,
  }));
  const page = await open(t, "/", { user: "admin@example.com", ...options });
  const body = JSON.stringify({ "@odata.count": length, value });
  await page.route(/GetGpsHistoryForView/, (route) => route.fulfill({ contentType: "application/json", body }));
  await page.goto("/products/1?tab=map");
  await page.getByRole("application", { name: "Harita" }).waitFor();
  return page;
}

for (const [length, size] of [
  [1, undefined],
  [2, phone],
])
  test(`A track of ${length} plays to its end, and its places tell what they know`, async (t) => {
    const page = await openTrack(t, length, { size });
    const map = page.getByRole("application");
    const before = await atRest(map);
    await page.getByRole("button", { name: "Oynat", exact: true }).click();
    // The pause button proves that playing has begun; the play button's return proves that it has
    // ended.
    await page.getByRole("button", { name: "Duraklat" }).waitFor();
    await page.getByRole("button", { name: "Oynat", exact: true }).waitFor();
    // The product has moved, and the map with it.
    const after = await atRest(map);
    if (length > 1) assert.notDeepEqual(after, before);

    // Its last place lies in the middle, below the product's symbol.
    const { x, y, width, height } = await map.boundingBox();
    await page.mouse.click(x + width / 2, y + height / 2 + (length > 1 ? 12 : 32));
    assert.match(await page.getByRole("dialog").innerText(), /862451047895961/);
  });

test("50,000 places of a track are a page of the list and a map that can be used at once", async (t) => {
  const page = await openTrack(t, 50_000);
  await page.getByRole("button", { name: "Çizgiyi göster" }).click();
  await page.getByRole("application").click();
  await page.getByRole("button", { name: "Listeyi göster" }).click();
  await page.getByText("/ 50000").waitFor();
  // One header and ten places: the other rows aren't in the document at all.
  assert.equal(await page.getByRole("row").count(), 11);
});
