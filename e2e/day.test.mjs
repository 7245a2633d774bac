/*
 * Follows one excavator through the pages of the client in a single signed-in session. What one
 * step enters is what later steps look for: the operator who gets the machine must show up at its
 * breach and in the closing dialog, and the hours of the service fix the next one. The steps
 * therefore depend on their order. The sandbox's tables are read just at the start, to find a
 * machine that has the records that the pages need.
 */
import { test } from "node:test";

import { addDays, format } from "date-fns";

import { choose, open, own, pick, press, search, table } from "./client.mjs";

const user = "admin@example.com";
const day = (days) => format(addDays(new Date(), days), "dd.MM.yyyy HH:mm");
const nameOf = ({ Name, Surname }) => `${Name} ${Surname}`;

test("An excavator is lent out, leaves its site, has a fault and a service, and comes back: all pages tell the same", async (t) => {
  const about = (type, Id) => table(type).where("ProductId", Id);
  // The machine needs a breach and a fault to show, and no debt with a status other than 2.
  // `every` also accepts a machine without any debts.
  const machine = own("Product").find(
    ({ $kind, Id }) =>
      $kind === "excavator" &&
      about("GeofenceBreach", Id).length &&
      about("FaultList", Id).length &&
      about("Debt", Id).every(({ DebtStatusId }) => DebtStatusId === 2),
  );
  const [breach] = about("GeofenceBreach", machine.Id);
  const fence = table("GeofenceDefinition").find(breach.GeofenceDefinitionId).Name;
  const operator = nameOf(own("UserOperator").findLast(({ StatusId }) => StatusId === 1));
  const page = await open(t, "/user-operator", { user });
  const dialog = page.getByRole("dialog");
  const isClosed = () => dialog.waitFor({ state: "detached" });
  // A name given as text matches any row that contains it, so several rows may fit; hence the
  // `first()` and the filters further down.
  const row = page.getByRole("row", { name: machine.Name });

  await page.getByRole("button", { name: operator, exact: true }).first().click();
  await press(page, "Zimmet ekle");
  await pick(dialog, "Ürün", machine.Name);
  // From yesterday to tomorrow: the present lies between the two, so the row must say that the
  // loan is going on.
  await dialog.getByRole("textbox", { name: "Zimmet başlangıç tarihi" }).fill(day(-1));
  await dialog.getByRole("textbox", { name: "Zimmet bitiş tarihi" }).fill(day(1));
  await press(dialog, "Kaydet");
  await isClosed();
  await row.getByText("Devam ediyor").waitFor();

  await page.goto("/geofence-breach");
  await page.getByRole("button", { name: fence, exact: true }).click();
  // Others may have left it since.
  await search(page, machine.Name);
  await row.filter({ hasText: operator }).first().getByRole("link").click();
  await page.waitForURL(/geofence-breach\/map\/\d+$/);
  await page.locator("canvas").first().waitFor();

  await page.goto("/faults");
  await search(page, machine.Name);
  // The heading row lacks the machine's name too and is number 0 here. Number 1 is a row of
  // another machine, and its going shows that the search has taken effect.
  await page.getByRole("row").filter({ hasNotText: machine.Name }).nth(1).waitFor({ state: "detached" });
  await row.first().getByRole("link").click();
  await page.waitForURL(/faults\/history\/\d+/);
  await page.locator("fault-episodes tr.row").first().waitFor();

  await page.goto("/maintenances");
  await press(page, "Ekle");
  await pick(dialog, "Bakım", "250 Saat Bakımı");
  await pick(dialog, "Ürün", machine.Name);
  const hours = dialog.getByRole("textbox", { name: "Bakım çalışma saati" });
  // The form fills in the hours after the machine is picked. An empty box counts as 0, so this
  // waits for a real figure before it is read.
  await page.waitForFunction((box) => Number(box.value) > 1, await hours.elementHandle());
  const done = Number(await hours.inputValue());
  await press(dialog, "Kaydet");
  await isClosed();
  await page.goto(`/products/${machine.Id}?tab=maintenances`);
  const service = page.getByRole("row", { name: "250 Saat Bakımı" });
  await service.getByText("Bakım yapıldı").waitFor();
  // The service recurs after 250 hours: one done at 1200 makes the next due at 1450.
  await service
    .getByText(String(done + 250))
    .first()
    .waitFor();

  await page.goto("/reports/report-list");
  await page.getByRole("link", { name: /^Haftalık Yönetim Raporu/ }).click();
  await choose(page, "Hızlı tarih seçimi", "Geçen hafta");
  // The pattern takes the field with exactly this label, where plain text would also match longer
  // labels that contain it.
  await pick(page.locator(".choices"), /^Ürün$/, machine.Name);
  await press(page, "Oluştur");
  await page.locator("zep-designed-chart").getByText(machine.Name).first().waitFor();

  await page.goto("/debts");
  await search(page, machine.Name);
  await row.filter({ hasText: "Devam ediyor" }).getByRole("button", { name: "Zimmeti sonlandır" }).click();
  await dialog.getByText(`${machine.Name} · ${operator}`).waitFor();
  await press(dialog, "Tamam");
  await isClosed();
  await row.filter({ hasText: operator }).getByText("Sona erdi").first().waitFor();
});
