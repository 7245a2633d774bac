import { Component, inject } from "@angular/core";
import { ActivatedRoute } from "@angular/router";

import { ProductNotificationConfigComponent } from "~/components/notifications/product-notification-config/product-notification-config.component";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";

/**
 * Opens what a user hears of all products, or with `&fleet=1` of those of a fleet, as the pages of both will. With
 * `&product=1` it shows what he hears of a product, as that one's page will.
 */
@Component({
  selector: "notification-settings-show",
  imports: [ProductNotificationConfigComponent],
  template: `
    @if (product) {
      <app-product-notification-config [productId]="product" />
    } @else {
      <button type="button" (click)="open()">Open</button>
    }
  `,
})
export class NotificationSettingsShow {
  readonly #query = inject(ActivatedRoute).snapshot.queryParamMap;
  readonly #dialogs = inject(LazyDialogs);
  protected readonly product = Number(this.#query.get("product"));

  protected open(): void {
    const fleet = this.#query.get("fleet");
    if (fleet)
      void this.#dialogs.open(
        async () =>
          (
            await import("~/components/notifications/product-group-notification-config/product-group-notification-config.component")
          ).ProductGroupNotificationConfigComponent,
        { width: "100%", maxWidth: innerWidth < 599 ? "95vw" : "40vw", data: { obj: fleet, type: "ProductGroup" } },
      );
    else
      void this.#dialogs.open(
        async () =>
          (await import("~/components/notifications/user-notification-config/user-notification-config.component"))
            .UserNotificaitonConfigComponent,
        { width: "700px", data: { userId: Number(this.#query.get("user") ?? 1) } },
      );
  }
}
