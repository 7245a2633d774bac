/*
 * Drives the toolbar through real navigations between two small routes and checks where its back
 * button leads, when its title changes, which drawer buttons it has and what a hint may contain.
 * The toolbar is part of the routed page, so going to the other route builds a new one, while a
 * change of the query alone keeps it.
 */
import { Location } from "@angular/common";
import { Component } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";
import { provideRouter, Router, type Routes } from "@angular/router";
import { RouterTestingHarness } from "@angular/router/testing";

import { Drawers } from "~/app/layout/drawers";
import { LayoutSettingsService } from "~/app/layout/layout-settings.service";
import { AppWindow } from "~/providers/platform/app-window";
import { WayBack } from "~/providers/platform/way-back";
import { Texts } from "~/providers/texts/texts";
import { TestSandbox } from "~/testing/sandbox";
import { ToolbarComponent } from "./toolbar.component";

@Component({ imports: [ToolbarComponent], template: `<toolbar />` })
class Page {}

describe("ToolbarComponent", () => {
  new TestSandbox();
  const button = (label: string) => document.querySelector<HTMLButtonElement>(`button[aria-label="${label}"]`);

  beforeEach(() => {
    const routes: Routes = [
      { path: "", pathMatch: "full", redirectTo: "maps" },
      { path: "maps", component: Page },
      { path: "faults", component: Page, data: { hint: "LCOD_LBL_FAULTS_HINT" } },
    ];
    TestBed.configureTestingModule({ imports: [MatIconTestingModule], providers: [provideRouter(routes)] });
  });

  // The second case matches a start address exactly, so an open way back is ignored there. The
  // query in the other two keeps them from matching, and `isOpen` alone decides: true goes back to
  // `/faults`, false opens `/`, which redirects to `/maps`.
  it.each([
    ["the page before", "/maps?tab=2", true, "/faults"],
    ["the live map, from itself", "/maps", true, "/maps"],
    ["the live map, from the first page of the client in its tab", "/maps?tab=2", false, "/maps"],
  ])("leads back to %s", async (_what, from, isOpen, to) => {
    vi.spyOn(TestBed.inject(WayBack), "isOpen").mockReturnValue(isOpen);
    const page = await RouterTestingHarness.create("/faults");
    await page.navigateByUrl(from);
    button("LCOD_LBL_BACK")!.click();
    await vi.waitFor(() => expect(TestBed.inject(Location).path()).toBe(to));
  });

  it("keeps the title of the page that shows until the next one is there", async () => {
    const page = await RouterTestingHarness.create("/maps");
    const title = () => document.querySelector("h1")!.textContent;
    const appWindow = TestBed.inject(AppWindow);
    appWindow.setPage("Map");
    await page.navigateByUrl("/faults");
    expect(title()).toBe("Map");
    appWindow.setPage("Faults");
    await page.fixture.whenStable();
    // The new title is known by now, but the toolbar reads it only when a navigation has
    // succeeded. The change to `?tab=2` below is such a navigation, though the page stays the
    // same.
    expect(title()).toBe("Map");
    await page.navigateByUrl("/faults?tab=2");
    expect(title()).toBe("Faults");
  });

  it("has buttons for the drawers that the settings put at the right", async () => {
    const page = await RouterTestingHarness.create("/maps");
    // The first label is a key, which `texts.get` gives back here, and the second is what
    // `texts.own` has for `quickPanel`. Their order must match that of the drawers registered
    // below.
    const names = ["LCOD_LBL_MENU", "Hızlı panel"];
    expect(names.map(button)).toEqual([null, null]);

    TestBed.inject(LayoutSettingsService).set({
      layout: { navbar: { position: "right" }, sidepanel: { hidden: false } },
    });
    await page.fixture.whenStable();
    const toggled: string[] = [];
    // Registering after the buttons are drawn is early enough, because the toolbar looks a drawer
    // up at the click.
    for (const name of ["navbar", "quickPanel"])
      TestBed.inject(Drawers).register(name, { toggleOpen: () => toggled.push(name) } as never);
    for (const name of names) button(name)!.click();
    expect(toggled).toEqual(["navbar", "quickPanel"]);
  });

  it("opens the page's hint with its formatting, and nothing in it runs", async () => {
    const page = await RouterTestingHarness.create("/maps");
    expect(button("LCOD_LBL_HINT")!.disabled).toBe(true);

    vi.spyOn(console, "warn").mockReturnValue(); // What is taken out of the hint is told there.
    const hint = `<b onclick="alert(1)">Faults</b><script>alert(1)</script><a href="javascript:alert(1)">more</a>`;
    TestBed.inject(Texts).setTable("tr", { LCOD_LBL_FAULTS_HINT: hint });
    await page.navigateByUrl("/faults");
    button("LCOD_LBL_HINT")!.click();
    await page.fixture.whenStable();
    // Angular's sanitizer drops the handler and the whole script, its text included, and puts
    // `unsafe:` before the link's address, which makes it a scheme that browsers don't run.
    expect(document.querySelector("mat-dialog-content")!.innerHTML).toBe(
      `<b>Faults</b><a href="unsafe:javascript:alert(1)">more</a>`,
    );
    expect(TestBed.inject(Router).url).toBe("/faults");
  });
});
