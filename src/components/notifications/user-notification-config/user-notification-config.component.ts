/*
 * Shows one row for each type of event with a box per channel, and a button that sets all boxes at
 * once. The table and the button write to the same rows signal, which the settings object fills by
 * reading and hands over when it stores. The button's label is worked out from those rows after
 * each read and after each press of the button, but not when a single box changes.
 */
import { Component, effect, inject, signal, untracked } from "@angular/core";
import { MatButton } from "@angular/material/button";
import { MAT_DIALOG_DATA } from "@angular/material/dialog";

import { type Channel, channels, settingSentence } from "~/components/notifications/notification-table/channels";
import { NotificationTableComponent } from "~/components/notifications/notification-table/notification-table.component";
import { rowsOfEventTypes } from "~/components/notifications/settings/event-type-rows";
import { NotificationSettings } from "~/components/notifications/settings/notification-settings";
import { NotificationSettingsComponent } from "~/components/notifications/settings/notification-settings.component";
import type { UserNotify } from "~/models/event/records";
import { EventTypeService } from "~/providers/entities/event-type.service";
import { UserNotifyService } from "~/providers/entities/user-notify.service";
import { written } from "~/providers/rest/written";
import { Texts } from "~/providers/texts/texts";

/** Of which products a user hears over a channel: the products themselves tell which ones are selected. */
export const NotificationScope = { none: 0, allProducts: 1, selectedProducts: 2 } as const;

const { none, allProducts, selectedProducts } = NotificationScope;

/** Of which products the user hears over which channels, for each type of event. */
@Component({
  selector: "app-user-notificaiton-config",
  imports: [MatButton, NotificationSettingsComponent, NotificationTableComponent],
  template: `
    <zep-notification-settings [settings]="settings">
      <zep-notification-table [hint]="getToolTip" [tape]="[0, 1, 2]" [(rows)]="settings.rows" />
      <button matButton="outlined" more type="button" (click)="toggleAll()">{{ texts.get(toggleAllLabel()) }}</button>
    </zep-notification-settings>
  `,
})
export class UserNotificaitonConfigComponent {
  protected readonly texts = inject(Texts);
  readonly #eventTypes = inject(EventTypeService);
  readonly #users = inject(UserNotifyService);
  readonly #data = inject<{ userId: number }>(MAT_DIALOG_DATA);

  /**
   * Built while the fields are initialised and reads the dialog's data at once, so the injected
   * fields have to stand above it.
   */
  protected readonly settings = new NotificationSettings<UserNotify>({
    set: "UserNotificationConfig",
    of: signal(this.#data.userId),
    read: (userId) => this.#read(userId),
    store: (rows) => written(this.#users.updateNotificationConfig(rows)),
  });
  /** What the button says follows from the rows as they were read and from its own presses, not from single boxes. */
  protected readonly toggleAllLabel = signal("LCOD_LBL_SELECT_ALL");

  constructor() {
    effect(() => {
      // Only the end of a read may run this again. Without untracked, the effect would also depend
      // on the rows, and each press on a single box would change the label.
      if (!this.settings.isReading()) untracked(() => this.updateToggleAllLabel());
    });
  }

  /** From all to none, from none to the selected products, and from whatever else to all. */
  toggleAll(): void {
    // Both questions are asked before the rows change. All at 1 go to 0, all at 0 go to 2, and all
    // at 2 or a mixture go to 1, so repeated presses run 1, 0, 2, 1.
    const others = this.areAllUnselected() ? selectedProducts : allProducts;
    const next = this.areAllSelected() ? none : others;
    const states = Object.fromEntries(channels.map(({ field }) => [field, next]));
    this.settings.rows.update((rows) => rows.map((row) => ({ ...row, ...states })));
    // Has to follow the update, since the label is worked out from the new rows.
    this.updateToggleAllLabel();
  }

  updateToggleAllLabel(): void {
    const others = this.areAllUnselected() ? "LCOD_LBL_DEFAULT_ALL" : "LCOD_LBL_SELECT_ALL";
    this.toggleAllLabel.set(this.areAllSelected() ? "LCOD_LBL_CLOSE_ALL" : others);
  }

  areAllSelected = () => this.#areAll(allProducts);
  areAllUnselected = () => this.#areAll(none);

  /**
   * An arrow function, because the table gets it as a bare value and it still needs this
   * component's texts.
   */
  protected readonly getToolTip = (row: UserNotify, channel: Channel): string =>
    settingSentence(row[channel.field], channel, this.texts);

  /**
   * True for no rows at all, whatever the scope. Both questions then say yes, and the label
   * becomes the one for closing all, as areAllSelected decides first.
   */
  #areAll(scope: number): boolean {
    return this.settings.rows().every((row) => channels.every(({ field }) => row[field] === scope));
  }

  /**
   * The last function makes a row for a type of event: Id 0, this user, and selected products (2)
   * on each of the three channels.
   */
  #read(UserId: number): Promise<UserNotify[]> {
    const selected = { IsSMS: selectedProducts, IsEmail: selectedProducts, IsPushNotify: selectedProducts };
    return rowsOfEventTypes(
      this.#eventTypes,
      () => this.#users.getNotificationConfigByUserId({ userId: UserId }),
      (EventTypeId) => ({ Id: 0, UserId, EventTypeId, ...selected }),
    );
  }
}
