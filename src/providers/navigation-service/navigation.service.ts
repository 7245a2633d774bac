import { Service, signal } from "@angular/core";

import { type MenuTree } from "~/models/menu";

/** The menus by key, and which of them the navigation shows. */
@Service()
export class NavigationService {
  readonly #menus = signal<ReadonlyMap<string, MenuTree | undefined>>(new Map());
  readonly #current = signal<string | undefined>(undefined);

  /** Stores a menu, also an empty one, in the place of the one that stood under the key. */
  register(key: string, navigation: MenuTree | undefined): void {
    this.#menus.update((menus) => new Map(menus).set(key, navigation));
  }

  setCurrentNavigation(key: string): void {
    if (this.#menus().get(key)) this.#current.set(key);
    else console.warn(`There is no menu "${key}" to show.`);
  }

  getCurrentNavigation(): MenuTree | undefined {
    const key = this.#current();
    return key === undefined ? undefined : this.#menus().get(key);
  }
}
