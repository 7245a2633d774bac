import { provideHttpClient, withInterceptors } from "@angular/common/http";
import { type ApplicationConfig, provideBrowserGlobalErrorListeners } from "@angular/core";
import { MAT_FORM_FIELD_DEFAULT_OPTIONS, type MatFormFieldDefaultOptions } from "@angular/material/form-field";
import { provideRouter, RouteReuseStrategy, withDisabledInitialNavigation, withRouterConfig } from "@angular/router";

import { iconInterceptor, provideIcons } from "~/providers/platform/icons";
import { provideMenus } from "~/providers/platform/menus";
import { genericHttpInterceptor } from "~/providers/rest/generic-http-interceptor";
import { routes } from "./app.routes";
import { NewPageForNewRecord } from "./route-reuse";

/** The label always stands in the line, so that a field looks the same empty and filled. */
const fieldOptions: MatFormFieldDefaultOptions = {
  appearance: "outline",
  floatLabel: "always",
  subscriptSizing: "dynamic",
};

export const appConfig: ApplicationConfig = {
  providers: [
    provideBrowserGlobalErrorListeners(),
    provideHttpClient(withInterceptors([genericHttpInterceptor, iconInterceptor])),
    // The first page opens once the settings are known.
    provideRouter(
      routes,
      withDisabledInitialNavigation(),
      // Whoever stays on a page after a step back has the same pages behind and before him.
      withRouterConfig({ canceledNavigationResolution: "computed" }),
    ),
    { provide: RouteReuseStrategy, useClass: NewPageForNewRecord },
    { provide: MAT_FORM_FIELD_DEFAULT_OPTIONS, useValue: fieldOptions },
    provideIcons(),
    provideMenus(),
  ],
};
