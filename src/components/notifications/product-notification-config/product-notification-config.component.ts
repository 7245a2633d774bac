import { Component, computed, inject, input, linkedSignal, resource, signal } from "@angular/core";
import { MatButton } from "@angular/material/button";
import { MAT_DIALOG_DATA, MatDialogClose, MatDialogRef, MatDialogTitle } from "@angular/material/dialog";

import { BusyBarComponent } from "~/components/notices/busy-bar.component";
import { FailureComponent } from "~/components/notices/failure.component";
import { NothingFoundComponent } from "~/components/notices/nothing-found.component";
import { Warnings } from "~/components/notices/warnings";
import { type Channel, channels } from "~/components/notifications/notification-table/channels";
import {
  eventTypesQuery,
  rowsOfEventTypes,
  settingsQuery,
} from "~/components/notifications/notification-table/event-type-rows";
import { NotificationTableComponent } from "~/components/notifications/notification-table/notification-table.component";
import type { ProductNotify, UserNotify } from "~/models/event/records";
import { EventTypeService } from "~/providers/entities/event-type.service";
import { NotificationConfigService } from "~/providers/entities/notification-config.service";
import { UserNotifyService } from "~/providers/entities/user-notify.service";
import { written } from "~/providers/rest/written";
import { TokenStorage } from "~/providers/session/token-storage.service";
import { Texts } from "~/providers/texts/texts";

/**
 * Over which channels the signed-in user hears of one product. Where the user has decided for all products, the boxes
 * show that and are locked. Stands on a page, or in a dialog whose data is the product's id.
 */
@Component({
  selector: "app-product-notification-config",
  imports: [
    BusyBarComponent,
    FailureComponent,
    MatButton,
    MatDialogClose,
    MatDialogTitle,
    NothingFoundComponent,
    NotificationTableComponent,
  ],
  templateUrl: "./product-notification-config.component.html",
  styleUrl: "./product-notification-config.component.scss",
})
export class ProductNotificationConfigComponent {
  readonly productId = input<number>();

  protected readonly texts = inject(Texts);
  readonly #eventTypes = inject(EventTypeService);
  readonly #settings = inject(NotificationConfigService);
  readonly #ownSettings = inject(UserNotifyService);
  readonly #session = inject(TokenStorage);
  readonly #warnings = inject(Warnings);
  protected readonly isDialog = !!inject(MatDialogRef, { optional: true });
  readonly #dialogData = inject<number | null>(MAT_DIALOG_DATA, { optional: true });
  readonly #id = computed(() => Number(this.productId() ?? this.#dialogData));

  /** Nothing shows, and so nothing can be saved, before all of it has been read. */
  protected readonly stored = resource({
    params: () => this.#id(),
    loader: async ({ params }) => {
      const [own, rows] = await Promise.all([this.#readOwn(), this.#readRows(params)]);
      return { own, rows: updateProductNotifications(rows, own) };
    },
  });
  protected readonly rows = linkedSignal<readonly ProductNotify[]>(() =>
    this.stored.hasValue() ? this.stored.value().rows : [],
  );
  readonly #isSaving = signal(false);
  protected readonly isLoading = computed(() => this.stored.isLoading() || this.#isSaving());
  protected readonly failure = computed(() => (this.stored.isLoading() ? undefined : this.stored.error()));

  protected readonly shouldDisableCheckbox = (row: ProductNotify, field: Channel["field"]): boolean =>
    this.stored.hasValue() && isDecided(ownOf(row, this.stored.value().own), field);

  protected readonly areAllCheckboxesDisabled = computed(() =>
    this.rows().every((row) => channels.every(({ field }) => this.shouldDisableCheckbox(row, field))),
  );

  /** Says why a box can't be changed here. */
  showWarningDialog(): void {
    void this.#warnings.tell({ message: "LCOD_LBL_NOTIFY_WARNING" });
  }

  async updateNotificationConfigs(): Promise<void> {
    const id = this.#id();
    this.#isSaving.set(true);
    try {
      const { Id } = await this.#user();
      const rows = this.rows().map((row) => ({ ...row, ProductId: row.ProductId || id, UserId: row.UserId ?? Id }));
      // After a failure, what was chosen stays and can be saved again.
      await written(this.#settings.updateNotificationConfig(rows, id));
    } finally {
      this.#isSaving.set(false);
    }
  }

  async #user(): Promise<{ Id: number }> {
    const user = await this.#session.getUser();
    if (!user) throw new Error("Nobody is signed in.");
    return user;
  }

  async #readOwn(): Promise<UserNotify[]> {
    return this.#ownSettings.getNotificationConfigByUser((await this.#user()).Id);
  }

  async #readRows(ProductId: number): Promise<ProductNotify[]> {
    const types = (await this.#eventTypes.setQueryBuilder(eventTypesQuery()).fetch()).dataList;
    if (!types.length) return [];
    const rows = await this.#settings.setQueryBuilder(settingsQuery()).getByProductId(ProductId);
    const off = { IsSMS: 0, IsEmail: 0, IsPushNotify: 0 };
    return rowsOfEventTypes(types, rows, (EventTypeId) => ({ Id: 0, ProductId, UserId: null, EventTypeId, ...off }));
  }
}

/** Puts what the user has decided for all products in the place of what is stored for this one. */
function updateProductNotifications(rows: readonly ProductNotify[], own: readonly UserNotify[]): ProductNotify[] {
  return rows.map((row) => {
    const general = ownOf(row, own);
    const decided = channels.filter(({ field }) => isDecided(general, field));
    return { ...row, ...Object.fromEntries(decided.map(({ field }) => [field, general![field]])) };
  });
}

function ownOf({ EventTypeId }: ProductNotify, own: readonly UserNotify[]): UserNotify | undefined {
  return own.find((row) => row.EventTypeId === EventTypeId);
}

/** For no product or for all: only then has a product no say. */
function isDecided(own: UserNotify | undefined, field: Channel["field"]): boolean {
  return own?.[field] === 0 || own?.[field] === 1;
}
