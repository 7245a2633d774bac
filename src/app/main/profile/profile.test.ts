/*
 * Runs the profile page against a sandbox back end and compares the screen with the rows in its
 * tables. Refusals and lost answers are ordered through switches before the step that meets them.
 * The window is set by openPage, so the finders work only after that call.
 */
import type { HarnessLoader } from "@angular/cdk/testing";
import { TestBed } from "@angular/core/testing";
import { MatButtonHarness } from "@angular/material/button/testing";
import { MatInputHarness } from "@angular/material/input/testing";
import { MatTabGroupHarness } from "@angular/material/tabs/testing";

import { ZepLongTextHarness } from "~/components/fields/zep-long-text/zep-long-text.harness";
import { ZepTextFieldHarness } from "~/components/fields/zep-text-field/zep-text-field.harness";
import { Abilities } from "~/models/abilities";
import { TokenStorage } from "~/providers/session/token-storage.service";
import { Texts } from "~/providers/texts/texts";
import { finder } from "~/testing/finder";
import { openPage } from "~/testing/open-page";
import { TestSandbox } from "~/testing/sandbox";
import { checkPassword } from "../../../../sandbox/data/passwords.ts";

describe("the profile", () => {
  const back = new TestSandbox({ vehicles: 2 });
  // User 1 has a row in both services: the name is looked up in one of them, the password in the
  // other.
  const own = (service: "auth" | "system" = "system") => back.table("User", service).find(1)!;
  let window: HarnessLoader;
  // Takes a function, because the window gets its value only inside each test.
  const find = finder(() => window);
  const field = (label: string) => find(ZepTextFieldHarness.with({ label }));
  const button = (text: string) => window.getHarness(MatButtonHarness.with({ text: new RegExp(text) }));
  const press = async (text: string) => (await button(text)).click();

  beforeEach(async () => {
    vi.spyOn(console, "log").mockImplementation(() => undefined);
  });

  it("keeps what is typed until it is stored, in both of its forms", async () => {
    window = await openPage("/profile", [Abilities.login]);
    const title = await field("LCOD_LBL_SUBJECT_HEADING");
    await title.setValue("Night shift");
    await press("LCOD_LBL_EDIT");
    const name = await field("LCOD_LBL_NAME");
    await name.setValue("");
    expect(await (await button("LCOD_LBL_SAVE")).isDisabled()).toBe(true);
    await name.setValue("Elfida");
    // Only the next PATCH fails. The first save must therefore leave "Elfida" in the field and
    // "Elif" in the table.
    back.sandbox.switches.next({ path: "Users", method: "PATCH", status: 500 });
    await press("LCOD_LBL_SAVE");
    expect([await name.getValue(), own()["Name"]]).toEqual(["Elfida", "Elif"]);
    // These three are left out of the comparison: the name and the time change with the save, and
    // the page sends 0 for the config whatever was stored.
    const { NotificationStatusConfig: _config, Name: _name, UpdatedTime: _time, ...others } = own();
    await press("LCOD_LBL_SAVE");
    expect(own()).toMatchObject({ ...others, Name: "Elfida" });
    // The page sends null for the units, and the four links must outlast that.
    expect(back.table("UserToUnit", "auth").where("UserId", 1)).toHaveLength(4);
    expect([await name.isReadonly(), TestBed.inject(TokenStorage).currentUser()?.Name]).toEqual([true, "Elfida"]);

    // Typed before the refused save and the successful one, and not sent yet, so neither may have
    // touched it.
    expect(await title.getValue()).toBe("Night shift");
    await (await window.getHarness(ZepLongTextHarness)).setValue("From Monday on");
    await press("LCOD_LBL_SEND");
    expect([await title.getValue(), back.notices.at(-1)]).toEqual(["", ["success", "LCOD_LBL_MAIL_SENT"]]);
  });

  it("offers nobody to write to where the company has an empty address", async () => {
    const company = back.table("Company", "auth");
    company.update(company.find(29)!, { ContactMailAddress: "" });
    window = await openPage("/profile", [Abilities.login]);
    // Waits for the loaded record. Without this the form could be absent merely because nothing
    // has been read yet.
    await field("LCOD_LBL_NAME");
    expect(document.querySelector("contact-form")).toBeNull();
  });

  it("lets the password be changed though it can't be read", async () => {
    back.sandbox.switches.next({ path: "Users(1)", status: 500 });
    window = await openPage("/profile", [Abilities.login]);
    await vi.waitFor(() => expect(document.body.textContent).toContain("Profil okunamadı"));
    await (await window.getHarness(MatTabGroupHarness)).selectTab({ label: "LCOD_LBL_CHANGE_PASSWORD" });
    const fields = await window.getAllHarnesses(MatInputHarness.with({ ancestor: "zep-new-password" }));
    // Both fields get the same entry, so only the blank in "Abc efgh" can be what disables the
    // button. The last entry stays in the fields for the steps below.
    for (const entry of ["Abc efgh", "Abcdefgh"]) {
      for (const one of fields) await one.setValue(entry);
      expect(await (await button("LCOD_LBL_RESET_MY_PASSWORD")).isDisabled()).toBe(entry.includes(" "));
    }
    // Nobody can look whether it is stored.
    back.sandbox.switches.next({ path: "UpdatePassword", lost: true });
    await press("LCOD_LBL_RESET_MY_PASSWORD");
    const storeAgain = TestBed.inject(Texts).own("storeAgain");
    await vi.waitFor(() => expect(back.notices.at(-1)).toEqual(["error", storeAgain]));
    // The second attempt sends the same password. It must arrive, and it stays in the field
    // because the page fills the form with what it sent.
    await press("LCOD_LBL_RESET_MY_PASSWORD");
    await vi.waitFor(() => expect(checkPassword("Abcdefgh", String(own("auth")["$password"]))).toBe(true));
    expect(await fields[0].getValue()).toBe("Abcdefgh");
  });
});
