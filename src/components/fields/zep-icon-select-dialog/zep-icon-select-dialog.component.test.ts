/*
 * Opens the real icon dialog over an empty page, with an icon service that the test supplies, and
 * follows it from the list to what it closes with. The list shows which icons are filtered out and
 * how the rest are sorted; the result shows how the form's entries become an `IconChoice`. A
 * failed read is covered as well, with a second try and with Cancel.
 */
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { Component } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatDialog } from "@angular/material/dialog";
import { MatIconTestingModule } from "@angular/material/icon/testing";
import { firstValueFrom } from "rxjs";

import type { Icon } from "~/models/system/records";
import { IconService } from "~/providers/entities/icon.service";
import { ZepIconSelectDialogComponent } from "./zep-icon-select-dialog.component";
import { ZepIconSelectDialogHarness } from "./zep-icon-select-dialog.harness";

@Component({ template: "" })
class Page {}

/**
 * `more` is spread last, so it can replace the `IsParameterIcon: false` that stands before it.
 */
const icon = (Id: number, Name: string, ImagePath: string | null, more?: object) =>
  ({ Id, Name, ImagePath, IsParameterIcon: false, ...more }) as Icon;
/**
 * Three of the five are offered. The filter asks for exactly `false`, so "Basınç" with true and
 * "Akü" with undefined both drop out. The names are out of order on purpose of the sort: plain
 * comparison of characters would give Depo, vinç, Çekici, while `localeCompare` gives Çekici,
 * Depo, vinç.
 */
const icons = [
  icon(1, "vinç", "crane"),
  icon(2, "Çekici", null),
  icon(3, "Depo", "depot"),
  icon(4, "Basınç", null, { IsParameterIcon: true }),
  icon(5, "Akü", null, { IsParameterIcon: undefined }),
];

describe("the dialog for an icon", () => {
  async function open(getIcons: () => Promise<Icon[]>) {
    TestBed.configureTestingModule({
      imports: [MatIconTestingModule],
      providers: [{ provide: IconService, useValue: { getIcons } }],
    });
    const root = TestbedHarnessEnvironment.documentRootLoader(TestBed.createComponent(Page));
    // Listens from the start, so the result can't be missed, whenever the dialog closes.
    const closed = firstValueFrom(
      TestBed.inject(MatDialog).open(ZepIconSelectDialogComponent, { delayFocusTrap: false }).afterClosed(),
    );
    // The promise is handed back inside an object. Returned bare, it would make the async function
    // wait until the dialog has closed.
    return { closed, dialog: await root.getHarness(ZepIconSelectDialogHarness) };
  }

  it("offers the icons of types by name, and gives the chosen one with its colour", async () => {
    const { closed, dialog } = await open(async () => icons);
    expect(await dialog.getIcons()).toEqual(["Çekici", "Depo", "vinç"]);
    // Before an icon is chosen there is no preview, and Cancel is the one button.
    expect([await dialog.getPreview(), await dialog.getButtons()]).toEqual([null, ["LCOD_LBL_CANCEL"]]);
    await dialog.choose("Depo");
    expect(await dialog.getPreview()).toBe("assets/images/dvn/hvIcons/depot.png");
    await dialog.setColor("#ff8800");
    await dialog.press("LCOD_LBL_SAVE");
    expect(await closed).toEqual({ color: "#ff8800", iconId: 3, iconPath: "depot" });
  });

  it("shows the brand's symbol for an icon without a picture; the colour is black at first", async () => {
    const { closed, dialog } = await open(async () => icons);
    await dialog.choose("Çekici");
    // The icon's `ImagePath` is null, so the address is that of the brand's symbol.
    expect(await dialog.getPreview()).toBe("assets/images/dvn/hvIcons/hv-logo.png");
    await dialog.press("LCOD_LBL_SAVE");
    // The colour wasn't touched, so it is the one from the form's draft.
    expect(await closed).toEqual({ color: "#000000", iconId: 2, iconPath: null });
  });

  it("can be cancelled after a failed read, or read again", async () => {
    // The first read fails; the next one, started by the retry button, gets the list.
    const getIcons = vi.fn(async () => icons).mockRejectedValueOnce(new Error("No line"));
    const { closed, dialog } = await open(getIcons);
    expect(await dialog.getButtons()).toEqual([expect.stringContaining("Yeniden Dene"), "LCOD_LBL_CANCEL"]);
    await dialog.press(/Yeniden Dene/);
    expect(await dialog.getIcons()).toHaveLength(3);
    await dialog.press("LCOD_LBL_CANCEL");
    expect(await closed).toBeUndefined();
  });
});
