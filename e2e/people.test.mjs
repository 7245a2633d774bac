/*
 * Tests what people may see and change: users, roles, passwords, profiles and a company's consent
 * text. An administrator's page makes the changes, and pages signed in as others show what those
 * changes or their roles allow. Failures are caused on purpose, by a refused request or a lost
 * connection, to see that typed text stays and nothing is stored twice. Some texts contain markup,
 * which has to appear as plain letters where it is a name.
 */
import assert from "node:assert/strict";
import { test } from "node:test";

import { open, phone, pick, sandbox, table, typeSignIn } from "./client.mjs";

const user = "admin@example.com";

test("A colleague joins with one account, whatever fails, and may do what her role says", async (t) => {
  const page = await open(t, "/roles", { user, expected: /500|ERR_INTERNET_DISCONNECTED/ });
  // Her role is made from the file of another one.
  const row = page.getByRole("row", { name: "Saha Operatörü" });
  // The wait for the download begins before the click that causes it. Its path is given once the
  // file is complete, so it can be uploaded right away.
  const file = page.waitForEvent("download");
  await row.getByRole("button", { name: "JSON olarak dışa aktar" }).click();
  const path = await (await file).path();
  await page.getByRole("button", { name: "JSON dosyası içe aktar" }).click();
  const dialog = page.getByRole("dialog");
  await dialog.locator("input[type=file]").setInputFiles(path);
  await dialog.getByRole("textbox", { name: "Rol adı" }).fill("Kullanıcı Sorumlusu");
  await dialog.getByRole("button", { name: "Kaydet" }).click();
  await page.waitForURL(/roles\/\d+$/);
  // The new role's id is the last part of the address, as in /roles/57, which gives 57.
  const roleId = Number(page.url().split("/").at(-1));
  await page.getByRole("button", { name: "Düzenle" }).click();
  const [others, granted] = ["Verilmeyen yetkiler", "Verilen yetkiler"].map((name) =>
    page.getByRole("listbox", { name }),
  );
  const [granting, filter] = [page.locator("section.other"), (part) => part.getByRole("searchbox")];
  await filter(granting).fill("KULLANICI");
  await others.getByRole("option", { name: "Kullanıcılar – görüntüleme" }).click();
  await others.getByRole("option", { name: "Kullanıcılar – silme" }).press(" ");
  // Two rights are chosen by now, one for viewing and one for deleting. The new filter hides the
  // second, and what is hidden must not be granted with the rest.
  await filter(granting).fill("görüntüleme");
  // It looks for rights, and doesn't store the role yet.
  await filter(granting).press("Enter");
  await page.getByRole("button", { name: "Ver", exact: true }).click();
  await granted.getByRole("option", { name: "Kullanıcılar – görüntüleme" }).waitFor();
  await page.getByRole("button", { name: "Kaydet" }).click();
  await page.getByRole("button", { name: "Düzenle" }).waitFor();
  const rights = table("RoleToAbility", "auth")
    .where("RoleId", roleId)
    .map(({ AbilityId }) => AbilityId);
  // Ten rights in all, with 82 among them and without 80: one right came on top of those from the
  // file.
  assert.deepEqual([rights.length, rights.includes(82), rights.includes(80)], [10, true, false]);
  // Ties the role to a unit directly in the sandbox, before the page where unit and role are
  // picked together.
  sandbox.db.table("auth", "UnitToRole").insert({ UnitId: 40, RoleId: roleId });

  await page.goto("/users");
  await page.getByRole("link", { name: "Ekle" }).click();
  await page.waitForURL("**/users/new");
  // The surname looks like markup. The row is later found by these very letters, which fails if
  // they are taken as HTML.
  for (const [name, text] of [["Ad", "Nur"], ["Soyad", "<b>x</b>"], ["E-posta", "nur@example.com"]]) // prettier-ignore
    await page.getByRole("textbox", { name: new RegExp(`^${name}`) }).first().fill(text); // prettier-ignore
  await pick(page, "Birim", "Seyitömer Ocağı");
  // Counted before the first attempt. Accounts and users are stored in different tables, so a
  // failure of the second could leave an account behind.
  const accounts = table("User", "auth").all().length;
  const add = page.getByRole("button", { name: "Ekle" });
  // Matches the status inside the message, for example "-500] Kullanıcı eklenemedi".
  const refusal = (status) => page.getByText(new RegExp(`-${status}\\] Kullanıcı eklenemedi`));
  sandbox.switches.next({ method: "POST", path: "system-api/api/Users", status: 500 });
  await add.click();
  await refusal(500).waitFor();
  // Without a connection there is no answer at all, and the message gives 0 as the status.
  await page.context().setOffline(true);
  await add.click();
  await refusal(0).waitFor();
  await page.context().setOffline(false);
  assert.equal(await page.getByRole("textbox", { name: /^Soyad/ }).inputValue(), "<b>x</b>");
  await add.click();
  await page.waitForURL(/users\/\d+$/);
  const id = Number(page.url().split("/").at(-1));
  // Three presses, of which two failed, have to add a single account, and the user's record has
  // the id from the address.
  assert.deepEqual([table("User", "auth").all().length, table("User").find(id).Name], [accounts + 1, "Nur"]);

  await page.getByRole("tab", { name: "Roller" }).click();
  await page.getByText("Veri bulunamadı!").waitFor();
  await page.getByRole("button", { name: "Ekle" }).click();
  const editor = page.getByRole("region", { name: "Roller" });
  await pick(editor, "Birim", "Seyitömer Ocağı");
  await pick(editor, "Roller", "Kullanıcı Sorumlusu");
  await editor.getByRole("button", { name: "Ekle" }).click();
  await page.getByRole("row", { name: "Kullanıcı Sorumlusu" }).waitFor();

  await page.goto("/users");
  await page.getByRole("row", { name: "<b>x</b>" }).getByRole("button", { name: "Şifre" }).click();
  await dialog.getByRole("button", { name: "Şifre üret" }).click();
  // The button to copy appears with the finished password. It is read before saving, because the
  // dialog closes then and the sign-in below needs it.
  await dialog.getByRole("button", { name: "Kopyala" }).waitFor();
  const password = await dialog.getByRole("textbox", { name: "Şifre", exact: true }).inputValue();
  await dialog.getByRole("button", { name: "Kaydet" }).click();
  await dialog.waitFor({ state: "detached" });

  // A page of her own without a user given, so she signs in by hand with the password just set.
  const hers = await open(t, "/login", { locale: "tr" });
  await typeSignIn(hers, "nur@example.com", password);
  // She has to agree to the company's text first.
  await hers.getByRole("dialog").getByRole("checkbox").check();
  await hers.getByRole("dialog").getByRole("button", { name: "Tamam" }).click();
  await hers.waitForURL(/maps|home/);
  await hers.goto("/users");
  // The counts below don't wait, and would be zero on a page still loading. Her row shows that the
  // list is there.
  await hers.getByRole("row", { name: "<b>x</b>" }).waitFor();
  assert.equal(await hers.getByRole("link", { name: "Ekle" }).count(), 0);
  assert.equal(await hers.getByRole("button", { name: "Şifre" }).count(), 0);
  await hers.goto("/roles");
  // Her role doesn't open the roles, so the address leads back to the map.
  await hers.waitForURL("**/maps");
});

test("A phone is turned while its owner changes the profile, and nothing is lost", async (t) => {
  const page = await open(t, "/profile", { user: "murat.ozturk@dvn.example.com", size: phone });
  // Belongs to another form on the same page, and has to outlast both the turning and the saving
  // of the profile.
  await page.getByRole("textbox", { name: "Konu" }).fill("Night shift");
  await page.getByRole("button", { name: "Düzenle" }).click();
  const name = page.getByRole("textbox", { name: /^Ad/ }).first();
  await name.fill("Muratcan");
  // Turned three times, ending wide. The name is not saved yet, so a form that is built anew with
  // each layout would lose it.
  await page.setViewportSize({ width: 844, height: 390 });
  await page.setViewportSize(phone);
  await page.setViewportSize({ width: 844, height: 390 });
  assert.equal(await name.inputValue(), "Muratcan");
  await page.getByRole("button", { name: "Kaydet" }).click();
  await page.getByRole("heading", { name: "Muratcan Öztürk" }).waitFor();
  // The new name has to reach the toolbar too, without the page being loaded again.
  await page.locator("toolbar").getByRole("button", { name: "Muratcan Öztürk" }).waitFor();
  assert.equal(await page.getByRole("textbox", { name: "Konu" }).inputValue(), "Night shift");
});

test("A company's text comes from a file, and what it would run doesn't", async (t) => {
  const page = await open(t, "/companies/29", { user, expected: /inline event handler/ });
  await page.getByRole("button", { name: "Düzenle" }).click();
  await page.getByRole("textbox", { name: "Kısa ad" }).fill("<b>x</b>");
  await page.getByRole("radio", { name: "Dosya" }).click();
  // Two ways to run code: a script, and a handler that fires because the image "x" can't be
  // loaded. Either would set window.hacked, which the last line reads in the page after the text
  // is shown.
  const text = '<h3>New text</h3><img src="x" onerror="window.hacked = 1"><script>window.hacked = 1</script>';
  await page.locator("consent-text input[type=file]").setInputFiles({ name: "a.html", mimeType: "text/html", buffer: Buffer.from(text) }); // prettier-ignore
  await page.getByRole("button", { name: "Kaydet" }).click();
  await page.getByRole("heading", { name: "<b>x</b>" }).waitFor();
  await page.goto("/profile");
  await page.getByRole("button", { name: "KVKK metni" }).click();
  await page.getByRole("heading", { name: "New text" }).waitFor();
  assert.equal(await page.evaluate(() => window.hacked), undefined);
});

test("Fleet managers see users and change none, operators have their profile alone", async (t) => {
  const manager = await open(t, "/users", { user: "murat.ozturk@dvn.example.com" });
  await manager.getByRole("link", { name: "Kullanıcı detayı" }).first().click();
  await manager.waitForURL(/users\/\d+$/);
  await manager.getByRole("tab", { name: "Roller" }).click();
  // Row 0 is the heading, so this waits for the first role. Only then does a count of zero buttons
  // mean something.
  await manager.getByRole("row").nth(1).waitFor();
  assert.equal(await manager.getByRole("button", { name: /Düzenle|Ekle|Sil/ }).count(), 0);
  await manager.goto("/users/new");
  // The pattern ends at "users", so /users/new doesn't match and the page has to lead back to the
  // list.
  await manager.waitForURL(/users$/);

  const operator = await open(t, "/users", { user: "operator@example.com" });
  // Operators are sent from the users to the map, but their profile opens and can be edited.
  await operator.waitForURL("**/maps");
  await operator.goto("/profile");
  await operator.getByRole("button", { name: "Düzenle" }).waitFor();
});

test("The end of a chip takes away that one, at its edges, too", async (t) => {
  const page = await open(t, "/users/32", { user });
  await page.getByRole("button", { name: "Düzenle" }).click();
  const chips = page.locator("mat-chip-row");
  await chips.nth(1).waitFor();
  const names = await chips.locator(".name").allTextContents();
  const end = chips.first().getByRole("button");
  const { height } = await end.boundingBox();
  // The position is measured from the button's upper left corner. With a height of 32 the click
  // lands at 31, on the last row of pixels.
  await end.click({ position: { x: 8, y: height - 1 } });
  await page.waitForFunction((count) => document.querySelectorAll("mat-chip-row").length < count, names.length);
  // Exactly the first name is gone, and the others keep their order.
  assert.deepEqual(await chips.locator(".name").allTextContents(), names.slice(1));
});

test("Whoever takes something away by keyboard is back at the list, and not at the next thing to remove", async (t) => {
  const page = await open(t, "/users/2?tab=roles", { user });
  await page.getByRole("tab", { name: "Roller" }).click();
  const bins = page.getByRole("row").getByRole("button", { name: "Sil" });
  await bins.last().focus();
  // Counted before the key is pressed, so that one button fewer shows the removal is done.
  const count = await bins.count();
  await page.keyboard.press("Enter");
  await page.waitForFunction((left) => document.querySelectorAll("td.action button").length === left, count - 1);
  // The focus is on the table itself, which now says that it has no data: the user's one role was
  // removed.
  await page.locator("zep-data-table:focus").getByText("Veri bulunamadı!").waitFor();
});

test("When an assignment ends and its row stays, the keyboard goes on at the next button of that kind", async (t) => {
  const page = await open(t, "/user-operator", { user });
  // An open dialog can hide the page behind it from assistive technology. Without includeHidden
  // the buttons there wouldn't be found, and the wait for one to vanish would end too early.
  const buttons = page.getByRole("main").getByRole("button", { name: /^Zimmeti sonlandır/, includeHidden: true });
  await buttons.first().focus();
  const count = await buttons.count();
  await page.keyboard.press("Enter");
  await page.getByRole("button", { name: "Tamam" }).press("Enter");
  // Counting starts at 0, so of four buttons the one at index 3 has to vanish. That leaves three,
  // whichever row was ended.
  await buttons.nth(count - 1).waitFor({ state: "detached" });
  // One of the remaining buttons of the same kind has the focus, so the keyboard isn't thrown back
  // to the top of the page.
  await buttons.and(page.locator(":focus")).waitFor();
});
