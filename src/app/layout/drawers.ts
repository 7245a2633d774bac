import { Service, signal } from "@angular/core";

/** A panel at a side of the window. */
export interface Drawer {
  /** Does nothing to a drawer that is locked open. */
  toggleOpen(): void;
  close(): void;
  /** Folds the drawer to its symbols, or unfolds it. */
  toggleFold(): void;
}

/** The drawers that exist now, by name. */
@Service()
export class Drawers {
  readonly #drawers = new Map<string, Drawer>();

  /** The name of the drawer that lies over the page. As long as one does, nothing behind it can be used. */
  readonly overPage = signal<string | undefined>(undefined);

  register(name: string, drawer: Drawer): void {
    this.#drawers.set(name, drawer);
  }

  /** A drawer that has given way to a newer one of its name leaves that alone. */
  unregister(name: string, drawer: Drawer): void {
    if (this.#drawers.get(name) === drawer) this.#drawers.delete(name);
  }

  get(name: string): Drawer | undefined {
    return this.#drawers.get(name);
  }
}
