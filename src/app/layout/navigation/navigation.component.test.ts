/*
 * Runs the menu against a small tree of entries and a router that accepts any address. Each test
 * starts with the tree registered as the current menu and a freshly made component; `goTo` and
 * `press` then act as a user would and wait until the fixture is stable. What is open or marked is
 * read from the ARIA attributes and classes in the document, not from the components.
 */
import { Component } from "@angular/core";
import { type ComponentFixture, TestBed } from "@angular/core/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";
import { provideRouter, Router } from "@angular/router";

import type { NavigationItem } from "~/models/menu";
import { NavigationService } from "~/providers/session/navigation.service";
import { TestSandbox } from "~/testing/sandbox";
import { NavigationComponent } from "./navigation.component";

@Component({ template: "" })
class AnyPage {}

/**
 * The title serves as id and, in lower case, as address: "Map" leads to "/map". What is given in
 * `more` wins over these.
 */
const item = (title: string, more: Partial<NavigationItem> = {}): NavigationItem => ({
  id: title,
  title,
  translate: "",
  type: "item",
  url: `/${title.toLowerCase()}`,
  ...more,
});
const group = (title: string, children: NavigationItem[]): NavigationItem =>
  item(title, { type: "collapsable", url: null, children });

const run = vi.fn();
/**
 * Shared by all tests, so none may change it in place: the bar is expected to hold "Vehicles"
 * although another test removes "Fleet". The last entries stand for what must not be drawn.
 */
const menu: NavigationItem[] = [
  item("", {
    type: "group",
    url: null,
    children: [
      item("Map"),
      group("Faults", [item("Alarms"), group("Maps", [item("Regions", { url: "/faults/regions" })])]),
      group("Fleet", [item("Vehicles"), item("Drivers")]),
      group("People", [item("Users")]),
      item("Help", { externalUrl: true, url: "https://example.com/help", openInNewTab: true, badge: { title: "New" } }),
      item("Refresh", { url: null, function: run }),
      item("Nothing", { url: null }),
      item("Hidden", { hidden: true }),
      item("Strange", { type: "divider" as NavigationItem["type"], children: [item("Lost")] }),
    ],
  }),
];

describe("The menu", () => {
  new TestSandbox();
  let fixture: ComponentFixture<NavigationComponent>;
  const element = () => fixture.nativeElement as HTMLElement;
  const entries = () => [...element().querySelectorAll<HTMLElement>(".entry")];
  // Reads the text element alone, so a badge such as "New" isn't part of the result.
  const textsOf = (selector: string) =>
    [...element().querySelectorAll(selector)].map((found) => found.querySelector(".text")!.textContent);
  const open = () => textsOf("[aria-expanded=true]");
  const entry = (text: string) => entries().find((found) => found.querySelector(".text")!.textContent === text)!;

  async function goTo(address: string) {
    await TestBed.inject(Router).navigateByUrl(address);
    await fixture.whenStable();
  }

  async function press(text: string) {
    entry(text).click();
    await fixture.whenStable();
  }

  beforeEach(async () => {
    TestBed.configureTestingModule({
      imports: [MatIconTestingModule],
      providers: [provideRouter([{ path: "**", component: AnyPage }])],
    });
    const menus = TestBed.inject(NavigationService);
    menus.register("main", menu);
    menus.setCurrentNavigation("main");
    fixture = TestBed.createComponent(NavigationComponent);
    await fixture.whenStable();
  });

  // An address below that of an entry opens the group without marking the entry. Whole segments
  // count, at any place: "/reports/vehicles;id=2" contains "/vehicles/", "/vehicles-report/12"
  // doesn't.
  it.each([
    ["/map", ["Map"], []],
    ["/vehicles", ["Vehicles"], ["Fleet"]],
    ["/vehicles/12", [], ["Fleet"]],
    ["/vehicles?page=2", [], ["Fleet"]],
    ["/faults/regions", ["Regions"], ["Faults", "Maps"]],
    ["/reports/vehicles;id=2", [], ["Fleet"]],
    ["/vehicles-report/12", [], []],
    ["/elsewhere", [], []],
  ])("at %s marks %j and opens %j", async (address, marked, opened) => {
    // Opens "People" first, so each case also shows that a new page closes what was open before.
    await goTo("/users");
    await goTo(address);
    expect(textsOf("[aria-current=page]")).toEqual(marked);
    expect(textsOf(".active")).toEqual(marked);
    expect(open()).toEqual(opened);
  });

  it("has one group open at a time, beside that of the page and those around it", async () => {
    // "Map" lies in no collapsable entry, so no group is kept open by the page.
    await goTo("/map");
    await press("Fleet");
    await press("People");
    expect(open()).toEqual(["People"]);
    await press("Faults");
    // "Faults" stays open because the pressed group lies in it.
    await press("Maps");
    expect(open()).toEqual(["Faults", "Maps"]);

    await goTo("/vehicles");
    await press("People");
    expect(open()).toEqual(["Fleet", "People"]);
    // Holding the page keeps "Fleet" open when others are pressed, but not when it is pressed
    // itself. "People" gives way to the press even though that closes "Fleet".
    await press("Fleet");
    expect(open()).toEqual([]);
  });

  it("draws what leads somewhere, and follows changes of the menu", async () => {
    const shown = ["Map", "Faults", "Alarms", "Maps", "Regions", "Fleet", "Vehicles", "Drivers", "People", "Users"];
    // Entries in closed groups are listed too, as they are in the document. "Nothing", "Hidden",
    // "Strange" and the "Lost" in it are missing.
    expect(textsOf("a, button")).toEqual([...shown, "Help", "Refresh"]);
    expect(entry("Help").matches("[href='https://example.com/help'][target=_blank]")).toBe(true);
    expect(entry("Help").textContent).toContain("New");
    await press("Refresh");
    expect(run).toHaveBeenCalledOnce();

    TestBed.inject(NavigationService).removeNavigationItem("Fleet");
    await fixture.whenStable();
    expect(textsOf("a, button")).not.toContain("Vehicles");
  });

  it("stands in a bar, too, where groups drop down", async () => {
    fixture.componentRef.setInput("layout", "horizontal");
    // The bar is deferred, so its entries come some time after the layout has changed.
    await vi.waitFor(() => expect(entries()).toHaveLength(1));
    await press("LCOD_LBL_MENU");
    // The overlay lies outside the component's element, where `entries` wouldn't find it. The
    // container remains when the panel in it closes.
    const panel = document.querySelector(".cdk-overlay-container")!;
    expect(panel.querySelectorAll("a[href='/vehicles']")).toHaveLength(1);
    await goTo("/vehicles");
    expect(panel.querySelectorAll("a")).toHaveLength(0);
  });
});
