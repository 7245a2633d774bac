/*
 * Tests drawers in a small host page, through the DOM and the Drawers registry that the layout
 * uses to reach them by name. Two measures recur: which panels lack the inert attribute, and
 * whether the menu has the class narrow. The cases go from a drawer locked beside the page, by
 * mouse, focus and touch, to one lying over it, and end with the change between both and the
 * removal.
 */
import { Component, signal } from "@angular/core";
import { type ComponentFixture, TestBed } from "@angular/core/testing";

import { Drawers } from "~/app/layout/drawers";
import { DrawerComponent } from "./drawer.component";

/**
 * The opener comes first in the template, so find("button") means it and not the button inside the
 * menu. The other drawer is not locked and therefore starts closed.
 */
@Component({
  imports: [DrawerComponent],
  template: `
    <button>opener</button>
    <layout-drawer name="menu" label="Menu" [isLocked]="hasRoom()"><button>inside</button></layout-drawer>
    <layout-drawer name="other" label="Other" position="right" />
  `,
})
class Page {
  readonly hasRoom = signal(true);
}

describe("A drawer", () => {
  let fixture: ComponentFixture<Page>;
  const find = (selector: string) => (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>(selector)!;
  // Asks the registry anew at each call, so that the last test can see the entry vanish.
  const menu = () => TestBed.inject(Drawers).get("menu")!;
  const canBeUsed = () => ["menu", "other"].filter((name) => !find(`[name=${name}] .panel`).hasAttribute("inert"));

  // Waits until signals and effects have reached the DOM; a check right after the action could see
  // the old state.
  async function after(action: () => void) {
    action();
    await fixture.whenStable();
  }

  beforeEach(async () => {
    fixture = TestBed.createComponent(Page);
    // Only elements in the document can take the focus, which two of the tests rely on.
    document.body.append(fixture.nativeElement as HTMLElement);
    await fixture.whenStable();
  });

  it("stands beside the page where there is room, and widens as long as it is used when it is folded", async () => {
    const isNarrow = () => find("[name=menu]").classList.contains("narrow");
    const mouse = (type: string) => () => find("[name=menu] .panel").dispatchEvent(new MouseEvent(type));
    // Closing a locked drawer leaves it usable, as the next line shows.
    await after(() => menu().close());
    expect([canBeUsed(), isNarrow()]).toEqual([["menu"], false]);
    await after(() => menu().toggleFold());
    expect(isNarrow()).toBe(true);
    await after(mouse("mouseenter"));
    expect(isNarrow()).toBe(false);
    await after(mouse("mouseleave"));
    expect(isNarrow()).toBe(true);
    const inside = find("[name=menu] button");
    // There is no keyboard here that the focus could have come from.
    vi.spyOn(inside, "matches").mockImplementation((selector) => selector === ":focus-visible");
    await after(() => inside.focus());
    expect(isNarrow()).toBe(false);
    // Moves the focus out of the drawer, which ends the widening.
    await after(() => find("button").focus());
    expect(isNarrow()).toBe(true);
  });

  it("folds with the page that a finger chooses, and stays wide under a pointer", async () => {
    const panel = find("[name=menu] .panel");
    const isNarrowAfter = async (pointerType: string) => {
      // The pointerdown comes first because it tells the drawer what kind of pointer the following
      // mouseenter belongs to.
      panel.dispatchEvent(Object.assign(new Event("pointerdown"), { pointerType }));
      panel.dispatchEvent(new MouseEvent("mouseenter"));
      await after(() => menu().close());
      return find("[name=menu]").classList.contains("narrow");
    };
    menu().toggleFold();
    // The calls run one after the other on the same folded menu: touch leaves it narrow, then the
    // mouse leaves it wide.
    expect([await isNarrowAfter("touch"), await isNarrowAfter("mouse")]).toEqual([true, false]);
  });

  it("lies over the page otherwise, takes the focus and gives it back", async () => {
    await after(() => fixture.componentInstance.hasRoom.set(false));
    expect(canBeUsed()).toEqual([]);
    // Gives the opener the focus first, so that there is something to return it to after Escape.
    find("button").focus();
    await after(() => menu().toggleOpen());
    const panel = find("[role=dialog][aria-label=Menu]");
    expect([canBeUsed(), document.activeElement]).toEqual([["menu"], panel]);
    await after(() => panel.dispatchEvent(new KeyboardEvent("keydown", { key: "Escape" })));
    expect([canBeUsed(), document.activeElement]).toEqual([[], find("button")]);

    await after(() => menu().toggleOpen());
    // Opened while the menu is still open: only the newcomer stays usable.
    await after(() => TestBed.inject(Drawers).get("other")!.toggleOpen());
    expect(canBeUsed()).toEqual(["other"]);
    await after(() => find("[name=other] .backdrop").click());
    expect(canBeUsed()).toEqual([]);
  });

  it("closes when it finds room beside the page, and is forgotten when it goes", async () => {
    await after(() => fixture.componentInstance.hasRoom.set(false));
    await after(() => menu().toggleOpen());
    // Room comes and goes again. Had the menu merely been locked and not closed, it would be open
    // over the page now and the list would hold "menu".
    await after(() => fixture.componentInstance.hasRoom.set(true));
    await after(() => fixture.componentInstance.hasRoom.set(false));
    expect(canBeUsed()).toEqual([]);
    await after(() => menu().toggleOpen());
    // Destroyed with the menu open, so overPage must let go of it, too.
    fixture.destroy();
    expect([menu(), TestBed.inject(Drawers).overPage()]).toEqual([undefined, undefined]);
  });
});
