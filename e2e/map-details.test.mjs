/*
 * Opens a vehicle's details on a stage page and follows one search from the chart to a changed
 * card and the parameter list. A second test sends raw input events to a chart and checks that it
 * lets them pass.
 */
import assert from "node:assert/strict";
import { test } from "node:test";

import { open, phone, pick } from "./client.mjs";

test("A vehicle found in the map's bar shows its values, its chart and its cards, which can be changed", async (t) => {
  const page = await open(t, "/stage.html?of=map-details", { user: "admin@example.com" });
  await page.getByRole("textbox", { name: /^Ara/ }).fill("mgz");
  await page.getByRole("button", { name: "34 MGZ 536" }).click();

  await page.getByRole("heading", { name: "Hız" }).waitFor();
  // Home moves the slider to its first value by keyboard; the value text then has to name the
  // speed.
  await page.getByRole("slider", { name: "Hız" }).press("Home");
  await page.locator("[role=slider][aria-valuetext*='Hız: ']").waitFor();

  await page.getByRole("button", { name: "Gösterge paneli" }).click();
  const card = page.getByRole("dialog").locator("zep-map-card").nth(2);
  // The sheet slides in: its fields can be used once they stand still.
  await card.getByRole("combobox", { name: "Parametre" }).click();
  // The search text is a part of the name in small letters, the option its full name.
  await pick(card, "Parametre", "yakıt sev", "Yakıt Seviyesi");
  await card.getByRole("button", { name: "Kaydet" }).click();
  await card.getByRole("meter", { name: "Yakıt Seviyesi" }).waitFor();
  await page.keyboard.press("Escape");

  await page.getByRole("tab", { name: "Parametre detayı" }).click();
  await page.getByText(/^Yakıt Seviyesi: [\d.]+ %$/).waitFor();
});

test("A finger or the wheel on a chart scrolls the page", async (t) => {
  const page = await open(t, "/stage.html?of=map-details", { user: "admin@example.com", size: phone });
  const drawing = page.getByRole("slider").locator("canvas").first();
  const isLeft = await drawing.evaluate((canvas) => {
    const { Touch, TouchEvent, WheelEvent } = window;
    const { x, y } = canvas.getBoundingClientRect();
    const at = { clientX: x + 150, clientY: y + 80 };
    const touches = [new Touch({ ...at, identifier: 1, target: canvas })];
    const kind = { bubbles: true, cancelable: true };
    const finger = (type) => new TouchEvent(type, { ...kind, touches, targetTouches: touches });
    const events = [new WheelEvent("wheel", { ...kind, ...at, deltaY: 9 }), finger("touchstart"), finger("touchmove")];
    // dispatchEvent gives false once a listener has called preventDefault on a cancelable event.
    // Three times true means that the browser may still scroll.
    return events.map((event) => canvas.dispatchEvent(event));
  });
  assert.deepEqual(isLeft, [true, true, true]);
});
