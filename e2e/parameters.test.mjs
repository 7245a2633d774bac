import assert from "node:assert/strict";
import { test } from "node:test";

import { open, phone, sandbox } from "./client.mjs";

const user = "admin@example.com";
const system = (type) => sandbox.db.source("system", type);

test("From nothing to a value that units report: read from the CAN bus, worked out, and sent at once", async (t) => {
  const page = await open(t, "/parameters", { user, language: "en", expected: /409|500/ });
  const dialog = page.getByRole("dialog");
  const type = (name, text, place = page) => place.getByRole("textbox", { name, exact: true }).fill(text);
  const choose = async (name, option) => {
    await page.getByRole("combobox", { name, exact: true }).click();
    await page.getByRole("option", { name: option, exact: true }).click();
    await page.getByRole("listbox").waitFor({ state: "detached" });
  };
  const pick = async (name, text) => {
    const box = page.getByRole("combobox", { name, exact: true });
    await box.fill(text);
    await page.getByRole("option", { name: text }).click();
  };

  await page.getByRole("button", { name: "Add" }).click();
  await type("Parameter name (tr)", "Isıtıcı Gücü", dialog);
  await type("Parameter name (en)", "Heater power", dialog);
  await type("Display order", "40", dialog);
  await dialog.getByRole("button", { name: "Add" }).click();
  await page.getByRole("tab", { name: "Parameter details" }).waitFor();
  await page.getByRole("tab", { name: "Parameter definitions" }).click();
  const [{ ParameterId }] = system("ParameterTranslation").where("Value", "Heater power");

  await page.getByRole("button", { name: "Add" }).click();
  await choose("Parameter source", "CAN Frame");
  await type("Rx CAN ID value", "0x1A");
  for (const name of ["CAN position", "CAN length", "CAN resolution", "CAN offset"]) await type(name, "8");
  await page.getByText("The value must be hexadecimal.").and(page.locator("mat-error")).waitFor();
  const add = page.getByRole("button", { name: "Add" });
  assert.equal(await add.isDisabled(), true);
  await type("Rx CAN ID value", "18FEEE00");
  // Refused once: all that was typed stands, and the next press stores it.
  sandbox.switches.next({ path: "PostParameterDefinitions", status: 500, times: 1 });
  await add.click();
  await page.locator("mat-snack-bar-container").getByText("500").waitFor();
  await add.click();
  const editor = page.getByRole("region", { name: "Parameter definition details" });
  await editor.waitFor({ state: "detached" });
  await page.getByRole("heading", { name: "CAN Frame" }).waitFor();

  await page.getByRole("button", { name: "Add" }).click();
  await choose("Parameter source", "Generated");
  await pick("Input parameter 1", "Battery voltage");
  await pick("Input parameter 2", "Engine speed");
  await choose("Generated operation", "SCALE");
  await page.getByRole("button", { name: "Operation value" }).click();
  await type("Enter a value", "0.5", dialog);
  await page.keyboard.press("Enter");
  await type("Enter a value", "3", dialog);
  await dialog.getByRole("button", { name: "Confirm" }).click();
  await dialog.waitFor({ state: "detached" });
  await page.getByRole("button", { name: "Add" }).click();
  await editor.waitFor({ state: "detached" });
  assert.partialDeepStrictEqual(system("ParameterDefinition").where("ParameterId", ParameterId), [
    { ParameterSourceId: 1, CanRxCanIdValue: "18FEEE00", CanPosition: 8, StatusId: 1 },
    { ParameterSourceId: 2, GeneratedOperationValue: "(0.5,3)", GeneratedInputParameterOneId: 53 },
  ]);

  await page.getByRole("tab", { name: "Restricted to roles" }).click();
  for (const name of ["Administrator", "Fleet manager"]) await page.getByRole("checkbox", { name }).check();
  await page.getByRole("button", { name: "Save" }).click();
  await page.locator("mat-snack-bar-container").getByText("role").waitFor();
  assert.equal(system("ParameterPermission").where("ParameterId", ParameterId).length, 2);

  await page.getByRole("tab", { name: "Trigger" }).click();
  await page.getByRole("button", { name: "Add" }).click();
  await type("Description", "Heater on", dialog);
  await dialog.getByRole("button", { name: "Save" }).click();
  await page.getByRole("row", { name: "Heater on" }).getByRole("link").click();
  await page.getByRole("button", { name: "Add" }).click();
  await choose("Trigger support", "At an interval (s)");
  await page.getByRole("button", { name: "Add" }).click();
  await page.getByRole("button", { name: "Edit" }).waitFor();

  for (const text of [String(ParameterId), "ISITICI"]) {
    const list = await open(t, "/parameters", { user, size: phone });
    await list.getByRole("searchbox").fill(text);
    await list.getByRole("searchbox").press("Enter");
    await list.getByText("1 – 1 / 1").waitFor();
    await list.getByText("Isıtıcı Gücü").waitFor();
  }
});
