/*
 * Puts a lone button on a page that opens the dialog for a unit change request, for the product
 * and unit type given by `id` and `type` in the query string. The product is loaded with its units
 * by type and the signed-in user's requests, so the dialog gets both from one object. Once the
 * dialog's promise settles, the product is loaded again.
 */
import { Component, inject, resource } from "@angular/core";
import { ActivatedRoute } from "@angular/router";

import { QueryBuilder } from "~/models/query/query-builder";
import { ProductService } from "~/providers/entities/product.service";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { TokenStorage } from "~/providers/session/token-storage.service";

/** Asks to move the product with the id in the address, as its page will. */
@Component({
  selector: "unit-change-show",
  template: `<button type="button" [disabled]="product.isLoading()" (click)="open()">Move</button>`,
})
export class UnitChangeShow {
  readonly #query = inject(ActivatedRoute).snapshot.queryParamMap;
  readonly #products = inject(ProductService);
  readonly #session = inject(TokenStorage);
  readonly #dialogs = inject(LazyDialogs);
  protected readonly product = resource({
    loader: async () => {
      const user = await this.#session.getUser();
      const query = new QueryBuilder()
        .setSelect("*")
        .setExpand(
          `UnitChangeRequests($filter=UserId eq ${user!.Id}), ` +
            "ProductToUnitToUnitType($expand=UnitToUnitType($expand=UnitType($expand=UnitTypeTranslation), Unit))",
        );
      return (await this.#products.setQueryBuilder(query).getEntity(Number(this.#query.get("id")))).data;
    },
  });

  protected async open(): Promise<void> {
    // The button is disabled while the product loads, which the assertion leans on.
    const product = this.product.value()!;
    const type = Number(this.#query.get("type"));
    // Without a unit of that type this is undefined, and the dialog is opened with the product
    // alone.
    const unit = product.ProductToUnitToUnitType!.find(({ UnitTypeId }) => UnitTypeId === type);
    await this.#dialogs.open(
      async () =>
        (await import("~/components/units/add-unit-change-request-dialog.component"))
          .AddUnitChangeRequestDialogComponent,
      { width: "500px", data: { product, unit } },
    );
    this.product.reload();
  }
}
