/*
 * A button that opens the notification settings of user 1 in a dialog.
 */
import { Component, inject } from "@angular/core";

import { LazyDialogs } from "~/providers/platform/lazy-dialogs";

/** Opens what a user hears of all products, as his profile will. */
@Component({
  selector: "notification-settings-show",
  template: `<button type="button" (click)="open()">Open</button>`,
})
export class NotificationSettingsShow {
  readonly #dialogs = inject(LazyDialogs);

  protected open(): void {
    // The dialog gets a function that imports the component, which keeps its code out of this
    // widget's own. Nothing here waits for the result, as `void` makes plain.
    void this.#dialogs.open(
      async () =>
        (await import("~/components/notifications/user-notification-config/user-notification-config.component"))
          .UserNotificaitonConfigComponent,
      { width: "700px", data: { userId: 1 } },
    );
  }
}
