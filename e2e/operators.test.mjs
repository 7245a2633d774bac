/*
 * Runs assignments of machines to operators, injector tests, the export of messages and a long
 * operator list through the browser. Each test takes its records from the sandbox's tables or
 * creates them there, acts on the page, and compares what is shown, stored or downloaded. The
 * steps of a test build on each other: an assignment made early is the one that later collides and
 * is ended.
 */
import assert from "node:assert/strict";
import { test } from "node:test";

import { addDays, format } from "date-fns";

import { COMPANY } from "../sandbox/store.ts";
import { open, own, pageAction, phone, pick, sandbox, sheetsOf, table } from "./client.mjs";

const user = "admin@example.com";
/**
 * Days are counted from now, in the form that the date fields take: day(-1) is yesterday at this
 * time, and day(1) tomorrow.
 */
const day = (days) => format(addDays(new Date(), days), "dd.MM.yyyy HH:mm");

test("An operator gets a machine until tomorrow, nobody else gets it, and he gives all back", async (t) => {
  // A machine that already has an assignment with status 1 could make the very first one collide,
  // so those are left out.
  const taken = new Set(own("Debt").filter(({ DebtStatusId }) => DebtStatusId === 1).map(({ ProductId }) => ProductId)); // prettier-ignore
  const machine = own("Product").find(({ Id, StatusId }) => StatusId === 1 && !taken.has(Id));
  // The last two active operators, the last one first. Nobody is clicked before the first
  // assignment, so the test counts on the page beginning with that last one.
  const [first, second] = own("UserOperator").filter(({ StatusId }) => StatusId === 1).toReversed(); // prettier-ignore
  const nameOf = ({ Name, Surname }) => `${Name} ${Surname}`;
  const page = await open(t, "/user-operator", { user, expected: /409/ });
  const dialog = page.getByRole("dialog");
  // Doesn't wait for the dialog to close, because the two calls end differently: the first closes
  // it, the second is refused and leaves it open.
  const give = async () => {
    await page.getByRole("button", { name: "Zimmet ekle" }).click();
    await pick(dialog, "Ürün", machine.Name);
    await dialog.getByRole("textbox", { name: "Zimmet başlangıç tarihi" }).fill(day(-1));
    await dialog.getByRole("textbox", { name: "Zimmet bitiş tarihi" }).fill(day(1));
    await dialog.getByRole("button", { name: "Kaydet" }).click();
  };
  await page.locator("tr.row").first().waitFor();
  await give();
  await dialog.waitFor({ state: "detached" });
  await page.getByRole("row", { name: machine.Name }).getByText("Devam ediyor").waitFor();

  await page
    .getByRole("button", { name: nameOf(second), exact: true })
    .first()
    .click();
  await give();
  await page.getByText("Bu zimmet, mevcut bir zimmetle çakışıyor").waitFor();
  // After the refusal the dialog still holds the chosen machine, and has to be cancelled before
  // the page can be used again.
  assert.equal(await dialog.getByRole("combobox", { name: "Ürün" }).inputValue(), machine.Name);
  await dialog.getByRole("button", { name: "İptal" }).click();

  // Read before the operator is deactivated: the end dates of assignments that were over already.
  // Ending the open ones must not change them, which the last check of this test compares.
  const finished = table("Debt").where(["UserOperatorId", "DebtStatusId"], [first.Id, 2]).map(({ EndDate }) => EndDate); // prettier-ignore
  await page
    .getByRole("button", { name: nameOf(first), exact: true })
    .first()
    .click();
  await page.getByRole("button", { name: "Operatör detayı" }).click();
  await page.waitForURL(/user-operator\/\d+$/);
  await page.getByRole("button", { name: "Düzenle", exact: true }).click();
  await page.getByRole("textbox", { name: "Kimlik numarası" }).fill("12345678901");
  // Switching the operator off asks what becomes of the open assignments. The answer is stored
  // only with "Kaydet" further down.
  await page.getByRole("switch").click();
  await dialog.getByRole("radio", { name: "Açık zimmetleri sonlandır" }).check();
  await dialog.getByRole("button", { name: "Tamam" }).click();
  await dialog.waitFor({ state: "detached" });
  await page.getByRole("button", { name: "Kaydet" }).click();
  await page.getByRole("button", { name: "Düzenle", exact: true }).waitFor();
  await page.getByRole("tab", { name: "Zimmetler" }).click();
  await page.getByRole("row", { name: machine.Name }).getByText("Sona erdi").first().waitFor();
  // A count doesn't wait, so it comes after the row that shows the ended assignment.
  assert.equal(await page.getByRole("cell", { name: "Devam ediyor" }).count(), 0);
  assert.equal(table("UserOperator").find(first.Id).StatusId, 2);
  const ends = table("Debt").where("UserOperatorId", first.Id).map(({ EndDate }) => EndDate); // prettier-ignore
  assert.ok(finished.every((end) => ends.includes(end)));
});

test("An assignment begins while its operator is looked at", async (t) => {
  const operator = own("UserOperator").at(-1);
  // The assignment runs from day 400 to day 410, so it is still waiting today and under way on day
  // 401.
  const times = { StartDate: addDays(new Date(), 400).toISOString(), EndDate: addDays(new Date(), 410).toISOString() };
  const [{ Id: ProductId }] = own("Product");
  sandbox.db.create("system", "Debt", {
    UserOperatorId: operator.Id,
    ProductId,
    DebtStatusId: 1,
    ...times,
    [COMPANY]: 29,
  });
  const page = await open(t, "/maps", { user });
  // The clock is replaced before the operators' page loads, so that page's timers run on it. That
  // is why another page is opened first.
  await page.clock.install();
  await page.goto("/user-operator");
  const state = page.locator("tr.row").first().locator("zep-debt-state");
  await state.getByText("Bekliyor").waitFor();
  // Setting the time fires no timers. Running the clock for 61 seconds does, and is just enough
  // for one that comes once a minute. The page isn't loaded again in between, so the state has to
  // change by itself.
  await page.clock.setSystemTime(addDays(new Date(), 401));
  await page.clock.runFor(61_000);
  await state.getByText("Devam ediyor").waitFor();
});

test("An injector test waits for its machine, and the messages of one unit fill a workbook", async (t) => {
  const machine = own("Product").find(({ DeviceId, StatusId }) => DeviceId && StatusId === 1);
  const page = await open(t, "/diagnostic", { user });
  await page.getByRole("link", { name: "Enjektör Testi" }).click();
  await page.getByRole("button", { name: "Testi başlat" }).click();
  await pick(page.locator("enjektor"), "Ürün", machine.Name);
  await page.getByRole("switch", { name: "Enjektör 3" }).click();
  const rpm = page.getByRole("textbox", { name: "RPM değeri" });
  const send = page.getByRole("button", { name: "Seçili Enjektörleri Durdur" });
  // One above the upper limit is refused, and further down the lower limit itself, -400, is
  // accepted.
  await rpm.fill("401");
  await send.click();
  await page.getByText("RPM değeri -400 ile 400 arasında olmalıdır.").waitFor();
  await page.getByRole("button", { name: "Testi başlat" }).click();
  await rpm.fill("-400");
  await send.click();
  await page.getByText("Enjektör testi başlatılıyor.").waitFor();
  await page.goto("/outbox");
  await page.locator("tr.row").first().getByText("-400").waitFor();

  // The code comes from an existing message, so at least one row belongs to it.
  const { DeviceSerialCode: code } = own("InboxMessage").at(-1);
  await page.goto("/inbox");
  await pick(page.locator("aside"), "Cihaz adı", code);
  await page.getByRole("button", { name: "Tamam" }).click();
  // The function runs in the browser and can't see the test's variables, so the code is handed
  // over as an argument.
  await page.waitForFunction((code) => [...document.querySelectorAll("tr.row")].every((row) => row.textContent.includes(code)), code); // prettier-ignore
  await pageAction(page, "Excel'e aktar");
  await page.getByRole("dialog").getByRole("spinbutton").fill("5");
  // Listening begins before the click, or a quick download could be missed.
  const file = page.waitForEvent("download");
  await page.getByRole("dialog").getByRole("button", { name: "Seç" }).click();
  // Takes the last sheet and drops its heading row.
  const [, ...lines] = Object.values(await sheetsOf(file)).at(-1);
  const count = own("InboxMessage").filter(({ DeviceSerialCode }) => DeviceSerialCode === code).length;
  // Five lines are asked for, but a unit with three messages gives three.
  assert.equal(lines.length, Math.min(5, count));
  // A cell may hold the code as text or as a number, so either counts.
  assert.ok(lines.every((line) => line.includes(code) || line.includes(Number(code))));
});

test("Among a thousand operators a phone's list opens at the chosen one", async (t) => {
  for (let index = 0; index < 1000; index++)
    sandbox.db.create("system", "UserOperator", { Name: "Operatör", Surname: `${index}`, StatusId: 1, [COMPANY]: 29 });
  const page = await open(t, "/user-operator", { user, size: phone });
  const [chooser, entry] = [page.locator(".chosen button").first(), page.getByText("Operatör 500", { exact: true })];
  await chooser.tap();
  const list = page.getByRole("group", { name: "Operatörler" });
  await list.getByText("Operatör 999", { exact: true }).waitFor();
  // The surnames run from 0 to 999 and 999 shows without scrolling, so 500 lies about halfway
  // down.
  await list.locator("ul").evaluate((entries) => (entries.scrollTop = entries.scrollHeight / 2));
  await entry.tap();
  await list.waitFor({ state: "detached" });
  await chooser.tap();
  // Opened again, the list has the focus on the chosen entry. It also holds fewer than 150 entries
  // at a time, though over a thousand operators exist.
  assert.ok(await list.getByRole("button", { name: "Operatör 500", exact: true }).evaluate((one) => one === document.activeElement)); // prettier-ignore
  assert.ok((await list.getByRole("listitem").count()) < 150);
});
