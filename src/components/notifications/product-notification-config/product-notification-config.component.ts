/*
 * Joins two sources into one table: the rows stored for the product and the user's wishes for all
 * products. Both are read together; the rows go to `NotificationSettings`, the wishes to `#own`.
 * The table asks the functions here what each box shows and whether it is locked, and they lay the
 * wishes over the rows without changing them. Saving reads both again, so locks are judged by the
 * newest wishes before anything is stored.
 */
import { Component, computed, inject, input, signal } from "@angular/core";
import { MAT_DIALOG_DATA } from "@angular/material/dialog";

import { Warnings } from "~/components/notices/warnings";
import { type Channel, channels, settingSentence } from "~/components/notifications/notification-table/channels";
import { NotificationTableComponent } from "~/components/notifications/notification-table/notification-table.component";
import { rowsOfEventTypes, settingsQuery } from "~/components/notifications/settings/event-type-rows";
import { NotificationSettings } from "~/components/notifications/settings/notification-settings";
import { NotificationSettingsComponent } from "~/components/notifications/settings/notification-settings.component";
import { signedInUser } from "~/components/notifications/settings/signed-in-user";
import type { ProductNotify, UserNotify } from "~/models/event/records";
import { EventTypeService } from "~/providers/entities/event-type.service";
import { NotificationConfigService } from "~/providers/entities/notification-config.service";
import { UserNotifyService } from "~/providers/entities/user-notify.service";
import { written } from "~/providers/rest/written";
import { TokenStorage } from "~/providers/session/token-storage.service";
import { Texts } from "~/providers/texts/texts";

/** Why a box can't be changed here. */
const LOCKED = "LCOD_LBL_NOTIFY_WARNING";

/**
 * Over which channels the signed-in user hears of one product. Where the user has decided for all products, the boxes
 * show that and are locked. Stands on a page, or in a dialog whose data is the product's id.
 */
@Component({
  selector: "app-product-notification-config",
  imports: [NotificationSettingsComponent, NotificationTableComponent],
  template: `
    <zep-notification-settings [settings]="settings" [isLocked]="areAllCheckboxesDisabled()">
      <zep-notification-table
        [hint]="getToolTip"
        [isLocked]="shouldDisableCheckbox"
        [shown]="shownValue"
        [(rows)]="settings.rows"
        (lockedPress)="showWarningDialog()"
      />
    </zep-notification-settings>
  `,
  styles: `
    :host {
      display: grid;
      min-height: 100%;
    }
  `,
})
export class ProductNotificationConfigComponent {
  readonly productId = input<number>();

  readonly #texts = inject(Texts);
  readonly #eventTypes = inject(EventTypeService);
  readonly #products = inject(NotificationConfigService);
  readonly #users = inject(UserNotifyService);
  readonly #session = inject(TokenStorage);
  readonly #warnings = inject(Warnings);
  readonly #dialogData = inject<number | null>(MAT_DIALOG_DATA, { optional: true });
  /**
   * The input goes before the dialog's data. As a signal it makes the settings read anew when the
   * page turns to another product.
   */
  readonly #id = computed(() => Number(this.productId() ?? this.#dialogData));
  /** What the user has chosen for all products. */
  readonly #own = signal<readonly UserNotify[]>([]);

  /**
   * Takes `#id` at once, so that has to be declared above. `shouldDisableCheckbox` may stand
   * below, as it is called later.
   */
  protected readonly settings = new NotificationSettings<ProductNotify>({
    set: "NotificationConfig",
    of: this.#id,
    read: async (id) => {
      const [own, rows] = await Promise.all([this.#readOwn(), this.#readRows(id)]);
      // Set before the rows are handed back: a save checks the locks right after this read and
      // needs the new wishes. If either read fails, the old wishes stay.
      this.#own.set(own);
      return rows;
    },
    store: async (rows) => {
      const [id, { Id }] = [this.#id(), await signedInUser(this.#session)];
      // New rows get their owner here. A `ProductId` of 0 is replaced as well, but a `UserId` just
      // when it is null or undefined. The rows carry the product's own values, not those that
      // locked boxes show.
      const complete = rows.map((row) => ({ ...row, ProductId: row.ProductId || id, UserId: row.UserId ?? Id }));
      return written(this.#products.updateNotificationConfig(complete, id));
    },
    locks: { isLocked: (row, field) => this.shouldDisableCheckbox(row, field), reason: LOCKED },
  });

  /**
   * An arrow function in a field, as the table calls it without this component as `this`.
   */
  protected readonly shouldDisableCheckbox = (row: ProductNotify, field: Channel["field"]): boolean =>
    isDecided(ownOf(row, this.#own()), field);

  /** The product keeps its own choice, which counts again once the user leaves it to the products. */
  protected readonly shownValue = (row: ProductNotify, field: Channel["field"]): number => {
    const own = ownOf(row, this.#own());
    // With a wish of 0 and a product's 1 the box shows 0; with a wish of 2 it shows 1. `own` can't
    // be undefined in the first branch, since `isDecided` is false for it.
    return isDecided(own, field) ? own![field] : row[field];
  };

  /**
   * One open box is enough to make this false. It is true without rows, too, as `every` is for an
   * empty list.
   */
  protected readonly areAllCheckboxesDisabled = computed(() =>
    this.settings.rows().every((row) => channels.every(({ field }) => this.shouldDisableCheckbox(row, field))),
  );

  /**
   * Built from the shown value, so a locked box's sentence tells of the user's wish. Without a
   * name for the type of event the sentence starts at the channel.
   */
  protected readonly getToolTip = (row: ProductNotify, channel: Channel): string =>
    settingSentence(this.shownValue(row, channel.field), channel, this.#texts, row.EventType?.Name);

  /** Says why a box can't be changed here. */
  showWarningDialog(): void {
    void this.#warnings.tell({ message: LOCKED });
  }

  async #readOwn(): Promise<UserNotify[]> {
    return this.#users.getNotificationConfigByUser((await signedInUser(this.#session)).Id);
  }

  #readRows(ProductId: number): Promise<ProductNotify[]> {
    const off = { IsSMS: 0, IsEmail: 0, IsPushNotify: 0 };
    // The stored rows are read after the types of events, and not at all when there are none. A
    // type without a row gets one with all channels off and `Id` 0.
    return rowsOfEventTypes(
      this.#eventTypes,
      () => this.#products.setQueryBuilder(settingsQuery()).getByProductId(ProductId),
      (EventTypeId) => ({ Id: 0, ProductId, UserId: null, EventTypeId, ...off }),
    );
  }
}

/**
 * Undefined when the user has no wish for this type of event, which leaves each channel to the
 * product.
 */
function ownOf({ EventTypeId }: ProductNotify, own: readonly UserNotify[]): UserNotify | undefined {
  return own.find((row) => row.EventTypeId === EventTypeId);
}

/** For no product or for all: only then has a product no say. */
function isDecided(own: UserNotify | undefined, field: Channel["field"]): boolean {
  // A 2 and a missing wish both give false. Comparing with 0 and 1 matters, as a plain truth test
  // would take 0 for undecided and 2 for decided.
  return own?.[field] === 0 || own?.[field] === 1;
}
