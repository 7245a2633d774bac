import { booleanAttribute, Component, inject, input } from "@angular/core";
import { MatButton } from "@angular/material/button";
import { MatDialogClose, MatDialogRef, MatDialogTitle } from "@angular/material/dialog";

import { BusyBarComponent } from "~/components/notices/busy-bar.component";
import { FailureComponent } from "~/components/notices/failure.component";
import { NothingFoundComponent } from "~/components/notices/nothing-found.component";
import { WaitingBarsComponent } from "~/components/notices/waiting-bars.component";
import type { ChannelSettings } from "~/components/notifications/notification-table/channels";
import { Texts } from "~/providers/texts/texts";
import type { NotificationSettings } from "./notification-settings";

/**
 * The frame of notification settings, on a page or in a dialog: their table, which is put inside, and the button that
 * stores them. Further buttons are marked with `more`.
 */
@Component({
  selector: "zep-notification-settings",
  imports: [
    BusyBarComponent,
    FailureComponent,
    MatButton,
    MatDialogClose,
    MatDialogTitle,
    NothingFoundComponent,
    WaitingBarsComponent,
  ],
  templateUrl: "./notification-settings.component.html",
  styleUrl: "./notification-settings.component.scss",
  host: { "[class.dialog]": "isDialog" },
})
export class NotificationSettingsComponent<Row extends ChannelSettings, Key extends number> {
  readonly settings = input.required<NotificationSettings<Row, Key>>();
  /** There is nothing that the user could change. */
  readonly isLocked = input(false, { transform: booleanAttribute });

  protected readonly texts = inject(Texts);
  protected readonly isDialog = !!inject(MatDialogRef, { optional: true });
}
