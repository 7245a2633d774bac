import { bootstrapApplication } from "@angular/platform-browser";

import { AppComponent } from "~/app/app";
import { appConfig } from "~/app/app.config";
import { haltOffButtons } from "~/providers/platform/off-buttons";

// After the scripts, which everything waits for, and before there is any text.
void document.fonts.load('1em "IBM Plex Sans Variable"');

haltOffButtons(document);
bootstrapApplication(AppComponent, appConfig).catch((error: unknown) => console.error(error));
