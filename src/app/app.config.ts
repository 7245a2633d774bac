import { provideHttpClient, withInterceptors } from "@angular/common/http";
import { type ApplicationConfig, provideBrowserGlobalErrorListeners } from "@angular/core";
import { provideRouter, RouteReuseStrategy, withDisabledInitialNavigation } from "@angular/router";

import { provideIcons } from "~/providers/icons";
import { genericHttpInterceptor } from "~/providers/interceptor/generic-http-interceptor";
import { routes } from "./app.routes";
import { NewPageForNewRecord } from "./route-reuse";

export const appConfig: ApplicationConfig = {
  providers: [
    provideBrowserGlobalErrorListeners(),
    provideHttpClient(withInterceptors([genericHttpInterceptor])),
    // The first page opens once the settings are known.
    provideRouter(routes, withDisabledInitialNavigation()),
    { provide: RouteReuseStrategy, useClass: NewPageForNewRecord },
    provideIcons(),
  ],
};
