/*
 * Opens the consent dialog through the real MatDialog against a sandboxed back end and drives it
 * with Material's harnesses. Tests change the company's text in the sandbox table before opening,
 * because the dialog reads it as soon as it is created. They cover reading with and without
 * markup, links, acceptance after a failed read, and the service that supplies the text.
 */
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { Component } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatButtonHarness } from "@angular/material/button/testing";
import { MatCheckboxHarness } from "@angular/material/checkbox/testing";
import { MatDialog } from "@angular/material/dialog";
import { MatDialogHarness } from "@angular/material/dialog/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";

import { KvkkCompanyService } from "~/providers/entities/kvkk-company.service";
import { TokenStorage } from "~/providers/session/token-storage.service";
import { TestSandbox } from "~/testing/sandbox";
import { ZepKvkkPermissionDialogComponent } from "./zep-kvkk-permission-dialog.component";

/**
 * An empty host: the harness loader needs a fixture, though the dialog is rendered outside it.
 */
@Component({ template: "" })
class Page {}

describe("ZepKvkkPermissionDialogComponent", () => {
  const back = new TestSandbox();
  // Replaces the icon registry with a fake, so that no icon has to be registered or fetched.
  beforeEach(() => TestBed.configureTestingModule({ imports: [MatIconTestingModule] }));

  // Without an argument the dialog opens for acceptance. The loader starts at the document root
  // because dialogs live in the overlay container, not in the fixture.
  async function open(data?: "view") {
    const page = TestbedHarnessEnvironment.documentRootLoader(TestBed.createComponent(Page));
    const closed = vi.fn();
    const dialog = TestBed.inject(MatDialog).open(ZepKvkkPermissionDialogComponent, { data, delayFocusTrap: false });
    dialog.afterClosed().subscribe(closed);
    const press = async (text: string) => (await page.getHarness(MatButtonHarness.with({ text }))).click();
    return { page, closed, press };
  }

  it("shows the company's text formatted, and nothing in it runs", async () => {
    vi.spyOn(console, "warn").mockReturnValue(); // What is taken out of the text is told there.
    const text = back.table("KvkkCompany", "auth").where("CompanyId", 29)[0];
    back.table("KvkkCompany", "auth").update(text, {
      KvkkText: `<h3 class="cdk-overlay-backdrop">Metin</h3><img src="x" onerror="alert(1)"><script>alert(1)</script>`,
    });
    const { page, closed, press } = await open("view");
    const dialog = await page.getHarness(MatDialogHarness);
    expect(await dialog.getContentText()).toBe("Metin");
    const shown = document.querySelector("mat-dialog-content zep-consent div")?.innerHTML;
    // The heading loses its class, the image its handler, and the script goes altogether.
    expect(shown).toBe('<h3>Metin</h3><img src="x">');
    expect(await page.getAllHarnesses(MatCheckboxHarness)).toEqual([]);
    await press("LCOD_LBL_CLOSE");
    await vi.waitFor(() => expect(closed).toHaveBeenCalledWith(false));
  });

  it("shows a text without markup as it was typed", async () => {
    // "<telefon>" looks like a tag but is no known element, and the "<" before a blank opens none,
    // so the text counts as typed. Its line breaks must survive.
    const typed = "Madde 1: <telefon>\n\nMadde 2 < 3 & <e-posta>";
    const text = back.table("KvkkCompany", "auth").where("CompanyId", 29)[0];
    back.table("KvkkCompany", "auth").update(text, { KvkkText: typed });
    await open("view");
    await vi.waitFor(() => expect(document.querySelector("zep-consent")?.textContent).toBe(typed));
  });

  it("opens links beside the client", async () => {
    const text = back.table("KvkkCompany", "auth").where("CompanyId", 29)[0];
    back.table("KvkkCompany", "auth").update(text, { KvkkText: `<a href="https://example.com"><b>More</b></a>` });
    const { page } = await open("view");
    await page.getHarness(MatDialogHarness);
    const link = await vi.waitFor(() => document.querySelector("zep-consent a")!);
    // Keeps the test page from navigating; the event still bubbles to the host's listener, which
    // sets the attributes.
    link.addEventListener("click", (event) => event.preventDefault());
    // The click lands on a child of the link, so the link must be found from its descendant.
    link.querySelector("b")!.click();
    expect(link).toMatchObject({ target: "_blank", rel: "noopener noreferrer" });
  });

  it("lets nobody be locked out by a text that can't be read, and keeps the number of the new consent", async () => {
    // The failure has to be switched on before opening, since the text is requested on creation.
    back.sandbox.switches.next({ path: "/KvkkCompanies", status: 500, body: '"Busy"' });
    const { page, closed, press } = await open();
    await vi.waitFor(() => expect(back.notices).toEqual([["error", "[Busy-500] KVKK metni okunamadı"]]));
    // OK stays disabled until the box is checked.
    await (await page.getHarness(MatCheckboxHarness)).check();
    await press("LCOD_LBL_OK");
    await vi.waitFor(() => expect(closed).toHaveBeenCalledWith(true));
    // The newest row is the consent just written; its number is stored as a string.
    const consent = back.table("SystemLoginPermission", "auth").all().at(-1)!;
    expect(await TestBed.inject(TokenStorage).getkvkkPermissionId()).toBe(String(consent["Id"]));
  });

  it("is fed by a service that reads any company's text with its company", async () => {
    const text = await TestBed.inject(KvkkCompanyService).getKvkkCompanyById(31);
    expect(text).toMatchObject({ CompanyId: 31, Company: { ContactMailAddress: "info@hlv.example.com" } });
  });
});
