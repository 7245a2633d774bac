/*
 * Takes one new parameter through its whole setup in the browser: names, a definition read from
 * the CAN bus, a derived one, the roles it is restricted to, and a trigger. The id found in the
 * sandbox after the first step ties the later table checks to this parameter, so the order of the
 * steps matters. At the end the list on a phone has to find it by id and by name.
 */
import assert from "node:assert/strict";
import { test } from "node:test";

import { choose, open, phone, pick, sandbox, search, table } from "./client.mjs";

const user = "admin@example.com";

test("From nothing to a value that units report: read from the CAN bus, worked out, and sent at once", async (t) => {
  const page = await open(t, "/parameters", { user, language: "en", expected: /409|500/ });
  const dialog = page.getByRole("dialog");
  // Names have to match exactly. The place is the whole page unless a dialog is given, and callers
  // await the promise it returns.
  const type = (name, text, place = page) => place.getByRole("textbox", { name, exact: true }).fill(text);

  await page.getByRole("button", { name: "Add" }).click();
  await type("Parameter name (tr)", "Isıtıcı Gücü", dialog);
  await type("Parameter name (en)", "Heater power", dialog);
  await type("Display order", "40", dialog);
  await dialog.getByRole("button", { name: "Add" }).click();
  await page.getByRole("tab", { name: "Parameter details" }).waitFor();
  await page.getByRole("tab", { name: "Parameter definitions" }).click();
  const [{ ParameterId }] = table("ParameterTranslation").where("Value", "Heater power");

  await page.getByRole("button", { name: "Add" }).click();
  await choose(page, "Parameter source", "CAN Çerçevesi");
  await type("Rx CAN ID value", "0x1A");
  // The other fields get a valid 8, which leaves the identifier, with its 0x, as the one that
  // keeps "Add" disabled.
  for (const name of ["CAN position", "CAN length", "CAN resolution", "CAN offset"]) await type(name, "8");
  await page.getByText("The value must be hexadecimal.").and(page.locator("mat-error")).waitFor();
  const add = page.getByRole("button", { name: "Add" });
  assert.equal(await add.isDisabled(), true);
  await type("Rx CAN ID value", "18FEEE00");
  // Refused once: all that was typed stands, and the next press stores it.
  sandbox.switches.next({ path: "PostParameterDefinitions", status: 500, times: 1 });
  await add.click();
  // The message of the failure is awaited before the second press, so the two attempts can't run
  // into each other.
  await page.locator("mat-snack-bar-container").getByText("500").waitFor();
  await add.click();
  const editor = page.getByRole("region", { name: "Parameter definition details" });
  await editor.waitFor({ state: "detached" });
  await page.getByRole("heading", { name: "CAN Çerçevesi" }).waitFor();

  await page.getByRole("button", { name: "Add" }).click();
  await choose(page, "Parameter source", "Türetilmiş");
  await pick(page, "Input parameter 1", "Battery voltage");
  await pick(page, "Input parameter 2", "Engine speed");
  await choose(page, "Generated operation", "SCALE");
  await page.getByRole("button", { name: "Operation value" }).click();
  await type("Enter a value", "0.5", dialog);
  // Enter takes the first value and leaves the field ready for another. "Confirm" takes the 3
  // without Enter, and both are stored as (0.5,3).
  await page.keyboard.press("Enter");
  await type("Enter a value", "3", dialog);
  await dialog.getByRole("button", { name: "Confirm" }).click();
  await dialog.waitFor({ state: "detached" });
  await page.getByRole("button", { name: "Add" }).click();
  await editor.waitFor({ state: "detached" });
  // Compares just the fields named here, so ids and other columns may hold anything.
  assert.partialDeepStrictEqual(table("ParameterDefinition").where("ParameterId", ParameterId), [
    { ParameterSourceId: 1, CanRxCanIdValue: "18FEEE00", CanPosition: 8, StatusId: 1 },
    { ParameterSourceId: 2, GeneratedOperationValue: "(0.5,3)", GeneratedInputParameterOneId: 53 },
  ]);

  await page.getByRole("tab", { name: "Restricted to roles" }).click();
  for (const name of ["Administrator", "Fleet manager"]) await page.getByRole("checkbox", { name }).check();
  await page.getByRole("button", { name: "Save" }).click();
  await page.locator("mat-snack-bar-container").getByText("role").waitFor();
  // Two roles were checked, so two rows are stored, read once the message about them has appeared.
  assert.equal(table("ParameterPermission").where("ParameterId", ParameterId).length, 2);

  await page.getByRole("tab", { name: "Trigger" }).click();
  await page.getByRole("button", { name: "Add" }).click();
  await type("Description", "Heater on", dialog);
  await dialog.getByRole("button", { name: "Save" }).click();
  await page.getByRole("row", { name: "Heater on" }).getByRole("link").click();
  await page.getByRole("button", { name: "Add" }).click();
  await choose(page, "Trigger support", "At an interval (s)");
  await page.getByRole("button", { name: "Add" }).click();
  await page.getByRole("button", { name: "Edit" }).waitFor();

  for (const text of [String(ParameterId), "ISITICI"]) {
    const list = await open(t, "/parameters", { user, size: phone });
    await search(list, text);
    await list.getByText("1 – 1 / 1").waitFor();
    await list.getByText("Isıtıcı Gücü").waitFor();
  }
});
