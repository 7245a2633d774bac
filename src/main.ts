/*
 * Starts the client: asks for the font, sets up three helpers that work on the whole document,
 * then boots the root component.
 */
import type { ApplicationRef } from "@angular/core";
import { bootstrapApplication } from "@angular/platform-browser";

import { AppComponent } from "~/app/app";
import { appConfig } from "~/app/app.config";
import { explainCutTexts } from "~/providers/platform/cut-texts";
import { keepFocus } from "~/providers/platform/kept-focus";
import { haltOffButtons } from "~/providers/platform/off-buttons";

// After the scripts, which everything waits for, and before there is any text.
void document.fonts.load('1em "IBM Plex Sans Variable"');

/**
 * Empty until the start succeeds; the callback below looks it up on each call, so earlier calls do
 * nothing.
 */
let application: ApplicationRef | undefined;
haltOffButtons(document, () => application?.tick());
explainCutTexts(document);
keepFocus(document);
bootstrapApplication(AppComponent, appConfig)
  .then((started) => (application = started))
  .catch((error: unknown) => console.error(error));
