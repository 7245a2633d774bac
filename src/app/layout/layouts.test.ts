/*
 * Mounts each of the two layouts and checks which of their parts stand in the document, and in
 * which order. The helper `show` opens a page in a layout and hands out functions that change the
 * settings or the address; these wait until the fixture is stable and then name the parts in one
 * string, which the tests compare. Changes add up within a test, since each is merged into the
 * settings as they are by then, until a finished navigation puts the configured layout back.
 */
import { provideHttpClient } from "@angular/common/http";
import { Component, type Type } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";
import { provideRouter, Router } from "@angular/router";

import { NavigationService } from "~/providers/session/navigation.service";
import { HorizontalLayout1Component } from "~/unplaced/layout/horizontal-layout-1.component";
import { LayoutSettingsService } from "./layout-settings.service";
import { VerticalLayout1Component } from "./vertical/layout-1/vertical-layout-1.component";

let pagesOpened = 0;

@Component({ selector: "any-page", template: "" })
class AnyPage {
  constructor() {
    pagesOpened++;
  }
}

type Changes = Parameters<LayoutSettingsService["set"]>[0]["layout"];

/** Shows a page in a layout and gives a function that changes the settings and names the parts, in their order. */
async function show(layout: Type<unknown>) {
  const routes = [
    { path: "page", component: AnyPage },
    { path: "alone", component: AnyPage, data: { frame: false } },
  ];
  TestBed.configureTestingModule({
    imports: [MatIconTestingModule],
    providers: [provideHttpClient(), provideRouter(routes)],
  });
  const menus = TestBed.inject(NavigationService);
  menus.register("main", []);
  menus.setCurrentNavigation("main");
  const fixture = TestBed.createComponent(layout);
  const element = fixture.nativeElement as HTMLElement;
  const parts = async () => {
    await fixture.whenStable();
    // The matches come in document order, whatever the order of the selectors. A drawer goes by
    // its name attribute and the rest by their tag, so "navbar" can stand for the drawer of that
    // name or for the bar at the top.
    const found = element.querySelectorAll("aside, layout-drawer, navbar.top-navbar, toolbar, any-page, phone-bar");
    return [...found].map((part) => part.getAttribute("name") ?? part.localName).join(" ");
  };
  const goTo = async (address: string) => {
    await TestBed.inject(Router).navigateByUrl(address);
    return parts();
  };
  const change = (changes: Changes) => {
    TestBed.inject(LayoutSettingsService).set({ layout: changes });
    return parts();
  };
  await goTo("/page");
  return { element, change, goTo, parts };
}

describe("The vertical layout", () => {
  it("places its parts as the settings say, and keeps the page whatever moves", async () => {
    const { element, change, parts } = await show(VerticalLayout1Component);
    // The page that `show` opened has been counted already. From here on, a page that is built
    // anew because a part moved would make the last check fail.
    pagesOpened = 0;
    expect(await parts()).toBe("navbar toolbar any-page quickPanel phone-bar");
    expect(await change({ toolbar: { position: "above" } })).toBe("toolbar navbar any-page quickPanel phone-bar");
    expect(await change({ toolbar: { position: "below-static", customBackgroundColor: true } })).toContain("toolbar");
    expect(element.querySelector("page-area toolbar.below-static.surface")).not.toBeNull();
    // The vertical layout has slots for "above", "below-fixed" and "below-static", so with "below"
    // no toolbar is drawn.
    expect(await change({ toolbar: { position: "below" } })).toBe("navbar any-page quickPanel phone-bar");
    expect(await change({ footer: { position: "above-fixed" } })).toBe("navbar any-page quickPanel");
    expect(await change({ sidepanel: { hidden: false } })).toBe("navbar any-page quickPanel aside");
    expect(await change({ sidepanel: { position: "left" } })).toBe("aside navbar any-page quickPanel");
    await change({ navbar: { position: "right", variant: "vertical-style-2" } });
    // As long as there is no header, reading its text throws, and `waitFor` tries again.
    await vi.waitFor(() => expect(element.querySelector(".right .right-navbar header")!.textContent).toContain("ZEP"));
    expect(await change({ navbar: { position: "top" } })).toBe("aside any-page quickPanel");
    expect(pagesOpened).toBe(0);
  });

  it("shows nothing but the page where the route wants no frame", async () => {
    const { goTo } = await show(VerticalLayout1Component);
    expect(await goTo("/alone")).toBe("any-page quickPanel");
    // The end of the navigation has set the layout anew from the configuration, so nothing of the
    // frameless route is left.
    expect(await goTo("/page")).toBe("navbar toolbar any-page quickPanel phone-bar");
  });
});

describe("The horizontal layout", () => {
  it("has the menu above the page, and at its side for narrow windows", async () => {
    const { element, change, parts } = await show(HorizontalLayout1Component);
    // The first "navbar" is the bar above the page, the second the drawer.
    expect(await parts()).toBe("navbar navbar any-page quickPanel phone-bar");
    await vi.waitFor(() => expect(element.querySelector(".top-navbar user-menu")).not.toBeNull());
    expect(await change({ toolbar: { position: "below" } })).toBe(
      "navbar toolbar navbar any-page quickPanel phone-bar",
    );
  });
});
