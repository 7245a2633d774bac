import assert from "node:assert/strict";
import { test } from "node:test";

import { atRest, open } from "./client.mjs";

const user = "admin@example.com";

test("The corners of an area are dragged and sent back", async (t) => {
  const page = await open(t, "/stage.html?of=area", { user });
  const area = page.getByRole("dialog", { name: "12.35 dekar" });
  await area.waitFor();
  await area.getByRole("button").click();
  const send = page.getByRole("button", { name: "Poligonu düzenle" });
  assert.equal(await send.count(), 0);

  const corners = page.getByRole("status").filter({ hasText: ": 39." });
  assert.equal(await corners.innerText(), "4: 39.50");
  // The map begins with the whole area between its edges, with more room above it than below.
  const { x, y, width, height } = await page.getByRole("application").boundingBox();
  const half = ((height - 120) / 0.3) * Math.cos((39.65 * Math.PI) / 180) * 0.25;
  const corner = { x: x + width / 2 - half, y: y + height - 40 };
  await page.mouse.move(corner.x, corner.y);
  await page.mouse.down();
  await page.mouse.move(corner.x + 50, corner.y - 100, { steps: 5 });
  await page.mouse.up();
  assert.equal(await area.count(), 0);
  await send.click();
  await corners.filter({ hasText: /^4: 39.5[3-5]$/ }).waitFor();
  assert.equal(await send.count(), 0);

  // The map has stayed where it was: its upper left corner is still there.
  await page.mouse.click(x + width / 2 - half + 30, y + 110);
  await area.waitFor();
});

test("Each point of a record has a window of its own, in which markup is text", async (t) => {
  const page = await open(t, "/stage.html?of=breach", { user });
  const map = page.getByRole("application");
  await atRest(map);
  const { x, y, width, height } = await map.boundingBox();
  // Where the first and the third point stand when the map begins, from its middle.
  for (const down of [171, -71]) await page.mouse.click(x + width / 2, y + height / 2 + down);
  const windows = page.getByRole("dialog");
  await windows.nth(1).waitFor();
  assert.deepEqual(await windows.allInnerTexts(), [
    "862451047895961 – 1\n\nO'Neil & <i>Işık</i>",
    "862451047895961 – 3\n\nO'Neil & <i>Işık</i>",
  ]);
  await windows.first().getByRole("button").click();
  await windows.nth(1).waitFor({ state: "detached" });
  assert.equal(await windows.count(), 1);
});
