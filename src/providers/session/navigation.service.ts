import { Service, signal } from "@angular/core";
import { BehaviorSubject, Subject } from "rxjs";

import type { NavigationItem } from "~/models/menu";
import { merged } from "~/models/merged";

type Tree = readonly NavigationItem[];

/**
 * The menus by key, and which of them the navigation shows. What reads a menu in a template or a computed value follows
 * its changes; the notices are for whoever must act on one.
 */
@Service()
export class NavigationService {
  readonly #trees = signal<ReadonlyMap<string, Tree | undefined>>(new Map());
  readonly #current = signal<string | null>(null);

  // These hand their latest value to each new listener, null as long as there is none.
  readonly onNavigationChanged = new BehaviorSubject<string | null>(null);
  readonly onNavigationRegistered = new BehaviorSubject<[string, Tree | undefined] | null>(null);
  readonly onNavigationUnregistered = new BehaviorSubject<string | null>(null);
  readonly onNavigationItemAdded = new BehaviorSubject<true | null>(null);
  readonly onNavigationItemUpdated = new BehaviorSubject<true | null>(null);
  readonly onNavigationItemRemoved = new BehaviorSubject<true | null>(null);

  /** The group that the user opened or closed. */
  readonly onItemCollapsed = new Subject<NavigationItem>();
  /** Some group has opened or closed. */
  readonly onItemCollapseToggled = new Subject<void>();

  /** Stores a menu in the place of the one that stood under the key. */
  register(key: string, navigation: Tree | undefined): void {
    this.#trees.update((trees) => new Map(trees).set(key, navigation));
    this.onNavigationRegistered.next([key, navigation]);
  }

  unregister(key: string): void {
    this.getNavigation(key);
    this.#trees.update((trees) => new Map([...trees].filter(([other]) => other !== key)));
    this.onNavigationUnregistered.next(key);
  }

  getNavigation(key: string): Tree | undefined {
    const tree = this.#trees().get(key);
    if (!tree) console.warn(`The navigation with the key '${key}' doesn't exist in the registry.`);
    return tree;
  }

  getCurrentNavigation(): Tree | undefined {
    const key = this.#current();
    if (key !== null) return this.getNavigation(key);
    console.warn("The current navigation is not set.");
    return undefined;
  }

  setCurrentNavigation(key: string): void {
    if (!this.getNavigation(key)) return;
    this.#current.set(key);
    this.onNavigationChanged.next(key);
  }

  /** The entries that lead somewhere, in the order shown. */
  getFlatNavigation(tree: Tree = this.#tree(), list: NavigationItem[] = []): NavigationItem[] {
    for (const item of tree) {
      if (item.type === "item") list.push(item);
      else if (item.type === "group" || item.type === "collapsable") this.getFlatNavigation(item.children ?? [], list);
    }
    return list;
  }

  getNavigationItem(id: NavigationItem["id"], tree: Tree = this.#tree()): NavigationItem | false {
    for (const item of tree) {
      const found = item.id === id ? item : this.getNavigationItem(id, item.children ?? []);
      if (found) return found;
    }
    return false;
  }

  /** The entry that holds the one with the id; the whole menu for an entry at its top. */
  getNavigationItemParent(
    id: NavigationItem["id"],
    tree: Tree = this.#tree(),
    parent: Tree | NavigationItem = tree,
  ): Tree | NavigationItem | false {
    for (const item of tree) {
      const found = item.id === id ? parent : this.getNavigationItemParent(id, item.children ?? [], item);
      if (found) return found;
    }
    return false;
  }

  /** Puts an entry at the "start" or the "end" of the current menu, or into the entry with that id. */
  addNavigationItem(item: NavigationItem, where: NavigationItem["id"]): void {
    if (!this.#hasTree()) return;
    if (where === "end") this.#change((tree) => [...tree, item]);
    else if (where === "start") this.#change((tree) => [item, ...tree]);
    else this.#edit(where, (parent) => [{ ...parent, children: [...(parent.children ?? []), item] }]);
    this.onNavigationItemAdded.next(true);
  }

  updateNavigationItem(id: NavigationItem["id"], properties: Partial<NavigationItem>): void {
    if (this.#edit(id, (item) => [merged(item, properties)])) this.onNavigationItemUpdated.next(true);
  }

  removeNavigationItem(id: NavigationItem["id"]): void {
    if (this.#edit(id, () => [])) this.onNavigationItemRemoved.next(true);
  }

  #hasTree(): boolean {
    return this.#trees().get(this.#current() ?? "") !== undefined;
  }

  #tree(): Tree {
    return this.#trees().get(this.#current() ?? "") ?? [];
  }

  #change(edit: (tree: Tree) => Tree): void {
    const tree = edit(this.#tree());
    this.#trees.update((trees) => new Map(trees).set(this.#current()!, tree));
  }

  /** Puts other entries in the place of the one with the id. False where there is none. */
  #edit(id: NavigationItem["id"], edit: (item: NavigationItem) => NavigationItem[]): boolean {
    const tree = edited(this.#tree(), id, edit);
    if (tree) this.#change(() => tree);
    return tree !== undefined;
  }
}

function edited(
  tree: Tree,
  id: NavigationItem["id"],
  edit: (item: NavigationItem) => NavigationItem[],
): NavigationItem[] | undefined {
  for (const [index, item] of tree.entries()) {
    if (item.id === id) return tree.toSpliced(index, 1, ...edit(item));
    const children = edited(item.children ?? [], id, edit);
    if (children) return tree.with(index, { ...item, children });
  }
  return undefined;
}
