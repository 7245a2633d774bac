/*
 * Loads the map page's code when its route is opened, once the guard has let the user through.
 */
import type { Routes } from "@angular/router";

import { Abilities } from "~/models/abilities";
import { guarded } from "~/providers/session/auth-guard";

export const routes: Routes = [
  {
    path: "map/:id",
    canActivate: [guarded],
    data: { title: "LCOD_LBL_FLEET_MAP", ability: Abilities.groupView },
    loadComponent: () => import("./product-group-map.page").then((m) => m.ProductGroupMapPage),
  },
];
