import { inject, Service } from "@angular/core";
import { type Route, Router } from "@angular/router";

import type { Abilities } from "~/models/abilities";
import { Configure } from "~/models/configure";
import type { NavigationItem } from "~/models/menu";

/** Whether the right that a page asks for is among those held, or all of several. */
export function holdsAll(held: readonly string[], asked: Abilities | readonly Abilities[]): boolean {
  return [asked].flat().every((ability) => held.includes(String(ability)));
}

/** Which pages the signed-in user may open. The routes tell: pages that are tried would each leave a refusal in the record. */
@Service()
export class OpenPages {
  readonly #router = inject(Router);

  /** Whether the page at an address would send the user away, so that nothing should lead there. */
  isClosed(address: string, abilities: readonly string[] = Configure.Abilities): boolean {
    const ability = this.#find(address)?.data?.["ability"] as Abilities | readonly Abilities[] | undefined;
    return ability !== undefined && !holdsAll(abilities, ability);
  }

  /** The first of the addresses at which there is a page for somebody with these rights. */
  first(addresses: readonly NavigationItem["url"][], abilities: readonly string[]): NavigationItem["url"] {
    return addresses.find((address) => address && this.#find(address) && !this.isClosed(address, abilities));
  }

  /** Fetches the code of a page that will be opened soon. If it can't be had, the opening tells. */
  prepare(address: string): void {
    const code = this.#find(address)?.loadComponent?.();
    void Promise.resolve(code).catch(() => undefined);
  }

  #find(address: string): Route | undefined {
    const steps = address.split(/[?#]/)[0].split("/").slice(1);
    const route = this.#router.config.find(({ path = "" }) => {
      const names = path.split("/");
      return names.length === steps.length && names.every((name, at) => name === steps[at] || name.startsWith(":"));
    });
    return route?.redirectTo === undefined ? route : undefined;
  }
}
