/*
 * Turns the list of pages into the router's table and adds the sign-in pages, which stand outside
 * that list. Listed pages go through routeOf, which gives them the guard, the question before
 * leaving and the loading of their texts. The sign-in pages load without those texts, and only
 * no-access among them is guarded.
 */
import { inject, type Type } from "@angular/core";
import type { Route, Routes } from "@angular/router";

import { Questions } from "~/components/notices/questions/questions";
import { inTime } from "~/providers/platform/late-code";
import { AuthGuard, guarded } from "~/providers/session/auth-guard";
import { loadPageTexts } from "~/providers/texts/texts";
import { FullscreenReversedLoginPage } from "./main/sign-in/login/fullscreen-reversed-login.page";
import { type Page, pages } from "./pages";

/** Pages for people who aren't signed in fill the window. */
const withoutFrame = { frame: false };

/** A page whose code never comes counts as failed after a while. */
const limited = (load: () => Promise<Type<unknown>>) => () => inTime(load);
/** With the words of the pages. */
const worded = (load: () => Promise<Type<unknown>>) => async () => (await Promise.all([load(), loadPageTexts()]))[0];

/**
 * The time limit wraps the loading of code and texts together, so texts that hang fail the page as
 * well. Title, ability, instead and hint travel as route data.
 */
function routeOf({ path, title, ability, instead, hint, load }: Page): Route {
  return {
    path,
    canActivate: [guarded],
    canDeactivate: [() => inject(Questions).mayLeave()],
    data: { title, ability, instead, hint },
    loadComponent: limited(worded(load)),
  };
}

/**
 * The first match wins, so order counts. A page with add gets its route for new records ahead of
 * its own: from "orders/:id" come "orders/new", then "orders/:id", which would otherwise take
 * "new" for an id. Only the first carries instead, and add as its ability. The "**" route must
 * stay last.
 */
export const routes: Routes = [
  { path: "", pathMatch: "full", redirectTo: () => inject(AuthGuard).firstPage() },
  // Comes with the application: new visitors have nothing else to wait for.
  ...["login", "login/:id"].map((path) => ({
    path,
    data: withoutFrame,
    component: FullscreenReversedLoginPage,
  })),
  ...["sign-in", "sign-in/:id"].map((path) => ({
    path,
    data: withoutFrame,
    loadComponent: limited(() => import("./main/sign-in/login/login.page").then((m) => m.LoginPage)),
  })),
  {
    path: "forgot-password",
    data: withoutFrame,
    loadComponent: limited(() =>
      import("./main/sign-in/forgot-password/forgot-password.page").then((m) => m.ForgotPasswordPage),
    ),
  },
  {
    path: "reset-password",
    data: withoutFrame,
    loadComponent: limited(() =>
      import("./main/sign-in/forgot-password/reset-password/reset-password.component").then(
        (m) => m.ResetPasswordComponent,
      ),
    ),
  },
  {
    path: "no-access",
    canActivate: [guarded],
    data: withoutFrame,
    loadComponent: limited(() => import("./main/sign-in/no-access/no-access.page").then((m) => m.NoAccessPage)),
  },
  ...pages.flatMap(({ add, instead, ...page }) => [
    ...(add ? [routeOf({ ...page, path: page.path.replace(":id", "new"), ability: add, instead })] : []),
    routeOf(page),
  ]),
  { path: "**", redirectTo: "/maps" },
];
