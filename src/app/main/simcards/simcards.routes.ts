/*
 * Leads the empty path to the list of SIM cards and an id to a single card, both behind the same
 * guard and ability, with each page's code in an import of its own.
 */
import type { Routes } from "@angular/router";

import { Abilities } from "~/models/abilities";
import { guarded } from "~/providers/session/auth-guard";

export const routes: Routes = [
  {
    path: "",
    canActivate: [guarded],
    data: { title: "LCOD_LBL_SIM_CARD_LIST", ability: Abilities.simcardView },
    loadComponent: () => import("./simcard-list.page").then((m) => m.SimcardListPage),
  },
  {
    path: ":id",
    canActivate: [guarded],
    data: { title: "LCOD_LBL_SIM_CARD_DETAIL", ability: Abilities.simcardView },
    loadComponent: () => import("./simcard-detail.page").then((m) => m.SimcardDetailPage),
  },
];
