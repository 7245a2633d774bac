/*
 * Routes for the list of devices and for one device by its id, both behind the same guard and
 * ability. Each page's code is loaded only when its route is opened.
 */
import type { Routes } from "@angular/router";

import { Abilities } from "~/models/abilities";
import { guarded } from "~/providers/session/auth-guard";

export const routes: Routes = [
  {
    path: "",
    canActivate: [guarded],
    data: { title: "LCOD_LBL_DEVICES", ability: Abilities.deviceView, hint: "LCOD_LBL_DEVICES_HINT" },
    loadComponent: () => import("./device-list.page").then((m) => m.DeviceListPage),
  },
  {
    path: ":id",
    canActivate: [guarded],
    data: { title: "LCOD_LBL_DEVICE_DETAIL", ability: Abilities.deviceView, hint: "LCOD_LBL_DEVICE_DETAIL_HINT" },
    loadComponent: () => import("./device-detail.page").then((m) => m.DeviceDetailPage),
  },
];
