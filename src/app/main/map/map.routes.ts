/*
 * Declares one route at the empty path whose page is loaded lazily, with a guard, title and
 * ability attached.
 */
import type { Routes } from "@angular/router";

import { Abilities } from "~/models/abilities";
import { guarded } from "~/providers/session/auth-guard";

export const routes: Routes = [
  {
    path: "",
    canActivate: [guarded],
    data: { title: "LCOD_LBL_MAP", ability: Abilities.mapView },
    loadComponent: () => import("./map.page").then((m) => m.MapPage),
  },
];
