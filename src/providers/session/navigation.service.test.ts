/*
 * Exercises the menu registry through its public methods: choosing a menu, searching its tree and
 * editing it. Trees are compared as nested ids, and console warnings are collected so that a test
 * can check their exact list.
 */
import { TestBed } from "@angular/core/testing";

import type { NavigationItem } from "~/models/menu";
import { NavigationService } from "./navigation.service";

const entry = (id: NavigationItem["id"], more: Partial<NavigationItem> = {}): NavigationItem => ({
  id,
  title: `Entry ${id}`,
  translate: "",
  type: "item",
  ...more,
});

describe("NavigationService", () => {
  let menus: NavigationService;
  let warnings: string[];

  // An entry with `children` becomes a pair, so `[1, [8]]` is entry 1 holding entry 8.
  const shape = (items: readonly NavigationItem[] = []): unknown[] =>
    items.map(({ id, children }) => (children ? [id, shape(children)] : id));
  const current = () => shape(menus.getCurrentNavigation());

  beforeEach(() => {
    warnings = [];
    vi.spyOn(console, "warn").mockImplementation((text: string) => void warnings.push(text));
    menus = TestBed.inject(NavigationService);
  });

  /** [group [1, faults [2, 3], 4], 5] */
  const showMenu = () => {
    const faults = entry("faults", { type: "collapsable", children: [entry(2), entry(3)] });
    menus.register("main", [entry("group", { type: "group", children: [entry(1), faults, entry(4)] }), entry(5)]);
    menus.setCurrentNavigation("main");
  };

  it("replaces a menu under its key, and keeps the current one when another is missing", () => {
    const changes: (string | null)[] = [];
    menus.onNavigationChanged.subscribe((key) => changes.push(key));
    menus.register("main", [entry(1)]);
    menus.register("main", [entry(2)]);
    menus.setCurrentNavigation("main");
    expect([current(), warnings]).toEqual([[2], []]);

    // The key is stored with no menu behind it, which counts as missing: the choice warns and
    // returns before it changes anything.
    menus.register("empty", undefined);
    menus.setCurrentNavigation("empty");
    // The leading null is the start value that a `BehaviorSubject` hands to a new listener.
    expect([current(), changes]).toEqual([[2], [null, "main"]]);
    expect(warnings).toEqual(["The navigation with the key 'empty' doesn't exist in the registry."]);
  });

  it("finds entries by an id of the same type, and what they lie in", () => {
    showMenu();
    const parent = (id: NavigationItem["id"]) => menus.getNavigationItemParent(id);
    expect(menus.getNavigationItem(3)).toMatchObject({ title: "Entry 3" });
    // Ids are compared with `===`, so the text "3" doesn't find the number 3.
    expect([menus.getNavigationItem("3"), parent("3")]).toEqual([false, false]);
    expect(parent(3)).toMatchObject({ id: "faults" });
    // `toBe` asks for the very same array, not a copy with equal entries.
    expect(parent(5)).toBe(menus.getCurrentNavigation());
    // The group and the collapsable entry are walked through but not listed themselves.
    expect(shape(menus.getFlatNavigation())).toEqual([1, 2, 3, 4, 5]);
  });

  it("adds, changes and removes entries, and tells who shows them", () => {
    const notices: string[] = [];
    // `done &&` skips the null that arrives on subscribing.
    menus.onNavigationItemAdded.subscribe((done) => done && notices.push("added"));
    menus.onNavigationItemUpdated.subscribe((done) => done && notices.push("updated"));
    menus.onNavigationItemRemoved.subscribe((done) => done && notices.push("removed"));
    // No menu is current yet, so the entry is dropped without a notice.
    menus.addNavigationItem(entry(0), "end");
    expect(notices).toEqual([]);

    showMenu();
    menus.addNavigationItem(entry(6), "start");
    menus.addNavigationItem(entry(7), "end");
    // A number is the id of the entry to put it into, not a position; entry 1 had no children
    // until now.
    menus.addNavigationItem(entry(8), 1);
    menus.addNavigationItem(entry(9), 999);
    expect(current()).toEqual([6, ["group", [[1, [8]], ["faults", [2, 3]], 4]], 5, 7]);

    menus.updateNavigationItem(2, { title: "Changed", badge: { title: "3" } });
    // An undefined property leaves the old value, so the title stays "Changed" while the badge
    // goes from 3 to 4.
    menus.updateNavigationItem(2, { title: undefined, badge: { title: "4" }, hidden: true });
    menus.updateNavigationItem(999, { hidden: true });
    expect(menus.getNavigationItem(2)).toMatchObject({ title: "Changed", badge: { title: "4" }, hidden: true });

    menus.removeNavigationItem(3);
    menus.removeNavigationItem(6);
    // "main" is the key of the menu and no entry's id, so nothing is removed.
    menus.removeNavigationItem("main");
    expect(current()).toEqual([["group", [[1, [8]], ["faults", [2]], 4]], 5, 7]);
    // Updating 999 and removing "main" find no entry and therefore send no notice.
    expect(notices).toEqual(["added", "added", "added", "added", "updated", "updated", "removed", "removed"]);
  });
});
