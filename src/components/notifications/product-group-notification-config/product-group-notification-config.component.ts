/*
 * Lets the signed-in user switch channels on or off for each listed type of event, for the one
 * fleet whose id is the dialog's data. Reading takes the types of events first, then the stored
 * rows of this user and of nobody, and fills gaps with new rows. The table edits these rows in
 * place of the stored ones until the frame saves. Saving reads once more, merges the choices into
 * that and hands the result to `store`.
 */
import { Component, inject, signal } from "@angular/core";
import { MAT_DIALOG_DATA } from "@angular/material/dialog";

import { NotificationTableComponent } from "~/components/notifications/notification-table/notification-table.component";
import { rowsOfEventTypes, settingsQuery } from "~/components/notifications/settings/event-type-rows";
import { NotificationSettings } from "~/components/notifications/settings/notification-settings";
import { NotificationSettingsComponent } from "~/components/notifications/settings/notification-settings.component";
import { signedInUser } from "~/components/notifications/settings/signed-in-user";
import type { ProductGroupNotify } from "~/models/event/records";
import { EventTypeService } from "~/providers/entities/event-type.service";
import { ProductGroupNotificationConfigService } from "~/providers/entities/product-group-notification-config.service";
import { written } from "~/providers/rest/written";
import { TokenStorage } from "~/providers/session/token-storage.service";

/** Over which channels the signed-in user hears of the products of one fleet. */
@Component({
  selector: "app-product-group-notification-config",
  imports: [NotificationSettingsComponent, NotificationTableComponent],
  template: `
    <zep-notification-settings [settings]="settings">
      <zep-notification-table isBare [(rows)]="settings.rows" />
    </zep-notification-settings>
  `,
})
export class ProductGroupNotificationConfigComponent {
  readonly #eventTypes = inject(EventTypeService);
  readonly #fleets = inject(ProductGroupNotificationConfigService);
  readonly #session = inject(TokenStorage);
  /** The fleet's id. */
  readonly #data = inject<{ obj: number | string; type: "ProductGroup" }>(MAT_DIALOG_DATA);

  /**
   * The field initializer reads `#data` at once, so `#data` has to be declared above it. The id
   * may come as text: "12" becomes 12, and saves then queue under
   * "ProductGroupNotificationConfig/12".
   */
  protected readonly settings = new NotificationSettings<ProductGroupNotify>({
    set: "ProductGroupNotificationConfig",
    of: signal(Number(this.#data.obj)),
    read: (id) => this.#read(id),
    store: (rows) => this.updateNotificationConfig(rows),
  });

  /** Row by row: one that is refused keeps no other from being stored. */
  async updateNotificationConfig(rows: readonly ProductGroupNotify[]): Promise<boolean> {
    const { Id } = await signedInUser(this.#session);
    // New rows come with `UserId` null and get their owner here. The copies leave the rows that
    // the table shows untouched.
    const own = rows.map((row) => ({ ...row, UserId: row.UserId ?? Id }));
    // An `Id` of 0 marks a row that was never stored: it is added, while the others are updated
    // under their `Id`.
    const areStored = await this.#fleets.together((fleets) =>
      own.map((row) =>
        written<unknown>(
          row.Id ? fleets.updateNotificationByProductGroup(row.Id, row) : fleets.addNotificationByProductGroup(row),
        ),
      ),
    );
    // One refused row makes the whole save count as failed, so the choices stay marked as unsaved.
    // Without rows the answer is true.
    return !areStored.includes(false);
  }

  #read(ProductGroupId: number): Promise<ProductGroupNotify[]> {
    // A type of event without a stored row starts with all channels off.
    const off = { IsSMS: 0, IsEmail: 0, IsPushNotify: 0 };
    return rowsOfEventTypes(
      this.#eventTypes,
      () => this.#readOwn(ProductGroupId),
      (EventTypeId) => ({ Id: 0, ProductGroupId, UserId: null, EventTypeId, ...off }),
    );
  }

  /** Others have settings for the fleet, too. They are neither shown nor changed. */
  async #readOwn(fleetId: number): Promise<ProductGroupNotify[]> {
    const { Id } = await signedInUser(this.#session);
    // For user 7 this gives "UserId eq 7 or UserId eq null".
    const query = settingsQuery().setFilter(`UserId eq ${Id} or UserId eq null`);
    // The rows come ordered by `Id`, which says nothing about their owner. They are regrouped
    // because `rowsOfEventTypes` takes the first match for a type.
    const rows = await this.#fleets.setQueryBuilder(query).getByProductGroupId(fleetId);
    // The user's own come before those that belong to nobody.
    return [Id, null].flatMap((user) => rows.filter(({ UserId }) => UserId === user));
  }
}
