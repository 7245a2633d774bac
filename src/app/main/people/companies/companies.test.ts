/*
 * Drives the company page through editing, failed loading and adding, and compares what it shows
 * with the tables of a sandbox back end. The consent text and the contact address lie in different
 * tables, so the helpers read both together. Each test opens its own page through open, which also
 * sets the window that the finder looks in.
 */
import type { HarnessLoader } from "@angular/cdk/testing";
import { TestBed } from "@angular/core/testing";
import { Router } from "@angular/router";

import { ZepAutoCompleteHarness } from "~/components/fields/zep-auto-complete/zep-auto-complete.harness";
import { ZepPhonePickerHarness } from "~/components/fields/zep-phone-picker/zep-phone-picker.harness";
import { ZepTextFieldHarness } from "~/components/fields/zep-text-field/zep-text-field.harness";
import { ZepRecordPageHarness } from "~/components/frames/zep-record-page.harness";
import { Abilities } from "~/models/abilities";
import { chooseFile } from "~/testing/choose-file";
import { finder } from "~/testing/finder";
import { openPage } from "~/testing/open-page";
import { TestSandbox } from "~/testing/sandbox";

const { companyView, companyAdd, companyEdit } = Abilities;

describe("companies", () => {
  const back = new TestSandbox({ vehicles: 2 });
  // A consent record is found by the company it belongs to, not by its own Id. Without a match the
  // result is undefined, and reading a field of it makes the test fail.
  const row = (type: "Company" | "KvkkCompany", id: number, service: "auth" | "system" = "auth") =>
    back.table(type, service).where(type === "Company" ? "Id" : "CompanyId", id)[0];
  const texts = (id: number) => [row("KvkkCompany", id)["KvkkText"], row("Company", id)["ContactMailAddress"]];
  let window: HarnessLoader;
  // Takes a function because window gets its value only in open.
  const find = finder(() => window);

  async function open(id: number | "new", rights: Abilities[]) {
    window = await openPage(`/companies/${id}`, [companyView, ...rights]);
    return find(ZepRecordPageHarness);
  }
  const consent = () => document.querySelector<HTMLTextAreaElement>("consent-text textarea")!;
  const type = (text: string) => {
    consent().value = text;
    // Setting value from a script fires no event, so the form would not hear of the new text
    // without this one.
    consent().dispatchEvent(new Event("input"));
  };

  it("forget a consent text that was given up, and keep one through a refusal", async () => {
    const page = await open(29, [companyEdit]);
    // Taken before any edit, so it shows later what cancelling must bring back.
    const stored = texts(29);
    await page.press("LCOD_LBL_EDIT");
    type("given up");
    await (await page.getField("İletişim formunun e-postası")).setValue("gone@example.com");
    await page.press("LCOD_LBL_CANCEL");
    await page.press("LCOD_LBL_EDIT");
    expect(consent().value).toBe(stored[0]);
    document.querySelectorAll<HTMLElement>("consent-text mat-button-toggle button")[1].click();
    // As older editors save Turkish letters.
    await chooseFile(new File([new Uint8Array([0x4b, 0xfe, 0xdd])], "kvkk.txt"));
    // The byte 0xfe occurs nowhere in UTF-8, so the file ends in an error notice and the text
    // stays as it was. The pop also takes that notice away.
    await vi.waitFor(() => expect([back.notices.pop()?.[0], consent().value]).toEqual(["error", stored[0]]));
    document.querySelectorAll<HTMLElement>("consent-text mat-button-toggle button")[1].click();
    await chooseFile(new File(["<p>New</p><script>alert(1)</script>"], "kvkk.html"));
    await vi.waitFor(() => expect(consent().value).toContain("New"));
    // The first save meets this 409 and must leave the typed text in the field; the second one
    // goes through.
    back.sandbox.switches.next({ path: "system-api/api/Companies", method: "PATCH", status: 409 });
    await page.press("LCOD_LBL_SAVE");
    expect(consent().value).toContain("New");
    await page.press("LCOD_LBL_SAVE");
    expect(texts(29)).toEqual(["<p>New</p><script>alert(1)</script>", stored[1]]);
    // Who reads it sees what its readers see.
    const shown = document.querySelector("consent-text zep-consent > div")!.innerHTML;
    // The script element is kept in the table but doesn't appear in the markup shown for reading.
    expect([await page.getButtons(), shown]).toEqual([["LCOD_LBL_EDIT"], "<p>New</p>"]);
  });

  it("can't be changed without their consent text", async () => {
    // When the consent text fails to load, the page offers only to try again, so no edit can start
    // without it.
    back.sandbox.switches.next({ path: "KvkkCompanies", status: 500 });
    const page = await open(31, [companyEdit]);
    expect(await page.getButtons()).toEqual(["Yeniden Dene"]);
  });

  it("keep the address for their mails where nobody could read it", async () => {
    const [, address] = texts(31);
    // Without an address to begin with, the comparison at the end would prove nothing.
    expect(address).toBeTruthy();
    // With this record gone the page can't learn the address. Saving has to create the record
    // again and leave the company's address alone.
    back.table("KvkkCompany", "auth").remove(row("KvkkCompany", 31));
    const page = await open(31, [companyEdit]);
    await page.press("LCOD_LBL_EDIT");
    type("The first text");
    await page.press("LCOD_LBL_SAVE");
    expect(texts(31)).toEqual(["The first text", address]);
  });

  it("are made of all that their mails need, with or without a manager", async () => {
    const page = await open("new", [companyAdd]);
    type("Consent");
    const fields = await window.getAllHarnesses(ZepTextFieldHarness);
    for (const field of fields) {
      const label = (await field.getLabel())!;
      const isMail = /EMAIL|e-posta/.test(label);
      // The fields for the manager are passed over, which shows that a company can be added
      // without one.
      if (!label.startsWith("Yönetici")) await field.setValue(isMail ? "new@example.com" : "Yeni");
    }
    await (
      await window.getHarness(ZepAutoCompleteHarness.with({ label: "LCOD_LBL_COUNTRY" }))
    ).pick("LCOD_LBL_TURKIYE");
    const language = await window.getHarness(ZepAutoCompleteHarness.with({ label: "LCOD_LBL_LANGUAGE" }));
    const phone = await window.getHarness(ZepPhonePickerHarness);
    await phone.setValue("2125551029");
    await language.type("Türkçe");
    // Typing a language's full name isn't enough: the button stays disabled until an entry is
    // picked.
    expect(await page.isDisabled("LCOD_LBL_ADD")).toBe(true);
    await language.pick("Türkçe");
    await phone.setValue("");
    expect([await phone.getErrors(), await page.isDisabled("LCOD_LBL_ADD")]).toEqual([["Bu alan zorunludur."], true]);
    // Four digits count as filled, so the button works, but pressing it gives a notice and adds
    // nothing.
    await phone.setValue("2125");
    await page.press("LCOD_LBL_ADD");
    expect(back.notices).toEqual([["error", "LCOD_INVALID_PHONE_MESSAGE"]]);
    await phone.setValue("2125551029");
    await page.press("LCOD_LBL_ADD");
    // The address changes from "new" to the number of the added company, which the next line reads
    // from it.
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toMatch(/\/companies\/\d+$/));
    const id = Number(TestBed.inject(Router).url.split("/").at(-1));
    // Looks in the system tables, while the line below reads the auth ones: both must have the
    // company under the same Id. The phone is stored with +90 in front of the ten digits typed.
    expect(row("Company", id, "system")).toMatchObject({ Name: "Yeni", Phone: "+902125551029", LanguageCode: "tr" });
    expect(texts(id)).toEqual(["Consent", "new@example.com"]);
  });
});
