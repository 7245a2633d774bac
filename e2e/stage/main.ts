import { mergeApplicationConfig } from "@angular/core";
import { bootstrapApplication } from "@angular/platform-browser";
import { ROUTES, type Routes } from "@angular/router";

import { AppComponent } from "~/app/app";
import { appConfig } from "~/app/app.config";
import { haltOffButtons } from "~/providers/platform/off-buttons";
import { loadPageTexts } from "~/providers/texts/texts";
import { StagePage } from "./stage.page";

/**
 * The client as it is, with one page more: `/stage.html?of=home` shows the widget that `shows.ts` has under that name.
 * Only browser tests build it.
 */
const load = async () => (await loadPageTexts(), StagePage);
const routes: Routes = [{ path: "stage.html", loadComponent: load }];
const stage = { providers: [{ provide: ROUTES, multi: true, useValue: routes }] };

haltOffButtons(document);
// Before the client's own routes, the last of which takes every address.
bootstrapApplication(AppComponent, mergeApplicationConfig(stage, appConfig)).catch((error: unknown) =>
  console.error(error),
);
