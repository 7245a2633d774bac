import { type Routes } from "@angular/router";

import { guarded } from "~/providers/auth-guard/auth-guard";
import { laterPages } from "./main/later/later-pages";

/** Pages for people who aren't signed in fill the window. */
const withoutFrame = { frame: false };

export const routes: Routes = [
  { path: "", pathMatch: "full", redirectTo: "maps" },
  {
    path: "no-access",
    canActivate: [guarded],
    data: withoutFrame,
    loadComponent: () => import("./main/no-access/no-access.page").then((m) => m.NoAccessPage),
  },
  ...laterPages.map(({ path, ...data }) => ({
    path,
    canActivate: [guarded],
    data,
    loadComponent: () => import("./main/later/later.page").then((m) => m.LaterPage),
  })),
  { path: "**", redirectTo: "" },
];
