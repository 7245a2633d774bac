import { BreakpointObserver } from "@angular/cdk/layout";
import { inject, Service } from "@angular/core";

import { Configure } from "~/models/configure";
import { NavigationService } from "./navigation.service";
import { TokenStorage } from "./token-storage.service";

/** Puts the stored session in force and shows its menu: at the start, and after a sign-in. */
@Service()
export class MenuSetup {
  readonly #session = inject(TokenStorage);
  readonly #menus = inject(NavigationService);
  readonly #media = inject(BreakpointObserver);

  /** A menu that can't be built costs the menu, not the application. Nobody waits for what a sign-in has missed. */
  async run(): Promise<void> {
    void this.#session.complete();
    try {
      await Configure.configureMenu(this.#session, this.#menus, this.#media);
    } catch (error) {
      console.error("The menu could not be built.", error);
    }
  }
}
