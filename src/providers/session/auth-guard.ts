import { DestroyRef, inject, Service } from "@angular/core";
import { takeUntilDestroyed } from "@angular/core/rxjs-interop";
import {
  type ActivatedRouteSnapshot,
  type CanActivateFn,
  GuardsCheckEnd,
  NavigationCancel,
  Router,
  type RouterStateSnapshot,
  type UrlTree,
} from "@angular/router";
import { timer } from "rxjs";

import { environment } from "~/environments/environment";
import { Abilities } from "~/models/abilities";
import { UserAction } from "~/models/auth";
import { Configure } from "~/models/configure";
import { QueryBuilder } from "~/models/query/query-builder";
import { UserActionService } from "~/providers/entities/user-action.service";
import { AppWindow } from "~/providers/platform/app-window";
import { Restart } from "~/providers/platform/restart";
import { NavigationService } from "./navigation.service";
import { holdsAll, OpenPages } from "./open-pages";
import { TokenStorage } from "./token-storage.service";

/** What the guard reads of a route's data. */
export interface GuardedData {
  /** The right that the page asks for, or several that it takes together. */
  ability?: Abilities | readonly Abilities[];
  /** Where the user lands without it; without an address on the first page that is open to him. */
  instead?: string;
  /** Key of the page's title. */
  title?: string;
  /** Key of the page's help text. */
  hint?: string;
}

/** Lets a route open for signed-in users who hold its right. */
export const guarded: CanActivateFn = (route, state) => inject(AuthGuard).canActivate(route, state);

/** Stands before every page that needs a session, and has each navigation recorded. */
@Service()
export class AuthGuard {
  readonly #router = inject(Router);
  readonly #session = inject(TokenStorage);
  readonly #actions = inject(UserActionService).setQueryBuilder(new QueryBuilder());
  readonly #menus = inject(NavigationService);
  readonly #pages = inject(OpenPages);
  readonly #window = inject(AppWindow);
  readonly #restart = inject(Restart);
  readonly #ended = inject(DestroyRef);
  /** The right that the last test has found, for the record. */
  #found?: string;
  /** The navigation that it was about. One that ends before that was given up by the user. */
  #tested?: number;

  constructor() {
    this.#router.events.subscribe((event) => {
      if (event instanceof GuardsCheckEnd && event.shouldActivate) this.#record(event.urlAfterRedirects, "Success");
      if (event instanceof NavigationCancel && event.id === this.#tested) this.#record(event.url, "Failure");
    });
  }

  async canActivate(route: ActivatedRouteSnapshot, state: RouterStateSnapshot): Promise<boolean | UrlTree> {
    this.#tested = this.#router.currentNavigation()?.id;
    const token = (await this.#session.getToken()) ?? "";
    if (token !== Configure.UserToken) {
      // Another window has begun or ended a session. User, menu and token of this one are still those from before.
      this.#restart.at(state.url, { replaceUrl: true });
      return new Promise(() => undefined);
    }
    if (!token) {
      Configure.beforeLoginUrl = window.location.href;
      return this.#router.parseUrl("/login");
    }
    const isExpired = await this.#session.hasExpired();
    if (isExpired || !(await this.#isServed())) {
      await this.#session.cleartokenStorage(isExpired ? "expired" : "changed");
      // The application starts anew at the address that shows, finds no session there and asks for a sign-in. With an
      // answer the router would change the address before.
      return new Promise(() => undefined);
    }

    const { ability, instead, title = "" } = route.data as GuardedData;
    if (ability === undefined) return true;
    const held = (await this.#session.getAbilities()) ?? [];
    this.#found = holdsAll(held, ability) ? String([ability].flat()[0]) : undefined;
    if (!this.#found) return this.#router.parseUrl(instead ?? (await this.firstPage()));
    this.#window.setPage(title);
    return true;
  }

  /** An installation for one company is closed to the users of others. */
  async #isServed(): Promise<boolean> {
    const { companyId } = environment;
    return companyId === null || (await this.#session.getCompanyId()) === String(companyId);
  }

  /** The live map or, for whoever lacks the right to it, the first page of the menu that is open to them. */
  async firstPage(): Promise<string> {
    const abilities = await this.#session.getAbilities();
    // Without a session any page leads to the sign-in.
    if (!abilities || abilities.includes(String(Abilities.mapView))) return "/maps";
    const pages = this.#menus.getFlatNavigation().map(({ url }) => url);
    return this.#pages.first(pages, abilities) ?? "/no-access";
  }

  #record(url: string, AttemptStatus: "Success" | "Failure"): void {
    // The address of a new password holds the key to it.
    const Url = url.startsWith("/reset-password") ? url.split("?")[0] : url;
    const action = new UserAction({ Url, AttemptStatus, Roles: String(this.#found) });
    timer(2000)
      .pipe(takeUntilDestroyed(this.#ended))
      .subscribe(() => {
        this.#actions
          .addUserAction(action)
          .catch((error: unknown) => console.warn("The visit could not be recorded.", error));
      });
  }
}
