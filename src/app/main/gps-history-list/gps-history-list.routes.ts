/*
 * Declares the one route of the GPS history list, which loads its page on demand, runs `guarded`
 * first and carries title, ability and hint as data.
 */
import type { Routes } from "@angular/router";

import { Abilities } from "~/models/abilities";
import { guarded } from "~/providers/session/auth-guard";

export const routes: Routes = [
  {
    path: "",
    canActivate: [guarded],
    data: {
      title: "LCOD_LBL_GPS_HISTORY_LIST",
      ability: Abilities.gpsHistoryView,
      hint: "LCOD_LBL_GPS_HISTORY_LIST_HINT",
    },
    loadComponent: () => import("./gps-history-list.page").then((m) => m.GpsHistoryListPage),
  },
];
