/*
 * Runs the tabs inside a routed page and checks which tab is open, how often its content is built
 * and what the address says. Each test calls `open`, which empties the shared list `made`, starts
 * the router at an address and hands back the tab group, the page and the router. `OneList` adds
 * an entry to `made` whenever it is constructed, so the list counts how often a tab's content was
 * built.
 */
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { Component, signal } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatTabGroupHarness } from "@angular/material/tabs/testing";
import { By } from "@angular/platform-browser";
import { provideRouter, Router } from "@angular/router";
import { RouterTestingHarness } from "@angular/router/testing";

import { ZepTabDirective } from "./zep-tab.directive";
import { ZepTabsComponent } from "./zep-tabs.component";

const made: string[] = [];

@Component({ selector: "one-list", template: "" })
class OneList {
  constructor() {
    made.push("one");
  }
}

@Component({
  imports: [OneList, ZepTabDirective, ZepTabsComponent],
  template: `
    <zep-tabs>
      <ng-template zepTab="Detail" zepTabName="detail">All of it</ng-template>
      <ng-template zepTab="Roles" zepTabName="roles"><one-list /></ng-template>
      <ng-template isFresh zepTab="Map" zepTabName="map" [isOff]="isOff()"><one-list /></ng-template>
    </zep-tabs>
  `,
})
class Page {
  /**
   * Starts off, so that an address naming the map tab finds it closed until a test sets this to
   * false.
   */
  readonly isOff = signal(true);
}

describe("tabs", () => {
  async function open(address: string) {
    // Has to be emptied before the page is created, since a tab that the address opens builds its
    // content at once.
    made.length = 0;
    TestBed.configureTestingModule({ providers: [provideRouter([{ path: "page", component: Page }])] });
    const { fixture } = await RouterTestingHarness.create(address);
    const group = await TestbedHarnessEnvironment.loader(fixture).getHarness(MatTabGroupHarness);
    const page = fixture.debugElement.query(By.directive(Page)).componentInstance as Page;
    return {
      group,
      page,
      getOpen: async () => (await group.getSelectedTab()).getLabel(),
      router: TestBed.inject(Router),
    };
  }

  it("are made once, when they are first opened, and the address says which one is open", async () => {
    const { group, getOpen, router } = await open("/page?group=4");
    expect([await getOpen(), made]).toEqual(["Detail", []]);
    await group.selectTab({ label: "Roles" });
    await group.selectTab({ label: "Detail" });
    await group.selectTab({ label: "Roles" });
    // Roles was opened twice but built once, and `group=4` survives because the new parameter is
    // merged into the address.
    expect([made, router.url]).toEqual([["one"], "/page?group=4&tab=roles"]);
  });

  it("are made anew at each visit where they have to be, and never while they are off", async () => {
    const { group, page, getOpen } = await open("/page?tab=map");
    expect([await getOpen(), made]).toEqual(["Detail", []]);
    page.isOff.set(false);
    // The wanted name `map` is kept while the tab is off: the search gives -1, which becomes place
    // 0, and once the tab is on the same name gives place 2.
    expect([await getOpen(), made]).toEqual(["Map", ["one"]]);
    await group.selectTab({ label: "Detail" });
    await group.selectTab({ label: "Map" });
    expect(made).toEqual(["one", "one"]);
  });

  // Names are compared exactly, so `Roles` does not find `roles`, and an empty name finds no tab.
  // Falling back to the first tab leaves the address as it was.
  it.each([
    ["/page?tab=roles", "Roles"],
    ["/page?tab=Roles", "Detail"],
    ["/page?tab=", "Detail"],
  ])("open with %s at %s", async (address, label) => {
    const { getOpen, router } = await open(address);
    expect([await getOpen(), router.url]).toEqual([label, address]);
    await router.navigateByUrl("/page");
    expect([await getOpen(), router.url]).toEqual(["Detail", "/page"]);
  });
});
