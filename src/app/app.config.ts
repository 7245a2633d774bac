import { provideHttpClient, withInterceptors } from "@angular/common/http";
import { type ApplicationConfig, provideBrowserGlobalErrorListeners } from "@angular/core";

import { provideIcons } from "~/providers/icons";
import { genericHttpInterceptor } from "~/providers/interceptor/generic-http-interceptor";

export const appConfig: ApplicationConfig = {
  providers: [
    provideBrowserGlobalErrorListeners(),
    provideHttpClient(withInterceptors([genericHttpInterceptor])),
    provideIcons(),
  ],
};
