/*
 * Loads the product whose id stands in the address and hands it to the dashboard. The resource's
 * state picks what is shown: a dial while loading, a failure with a retry, the dashboard, or a
 * notice that nothing was found. Choosing another product doesn't touch the resource; it changes
 * the address, which is where the id comes from.
 */
import { Component, inject, resource } from "@angular/core";
import { Router } from "@angular/router";

import { ZepProductAutoCompleteComponent } from "~/components/fields/zep-product-auto-complete/zep-product-auto-complete.component";
import { FailureComponent } from "~/components/notices/failure.component";
import { NothingFoundComponent } from "~/components/notices/nothing-found.component";
import { WaitingDialComponent } from "~/components/notices/waiting-dial.component";
import { ProductSingleDashboardComponent } from "~/components/products/dashboard/product-single-dashboard.component";
import { QueryBuilder } from "~/models/query/query-builder";
import type { Product } from "~/models/system/records";
import { ProductService } from "~/providers/entities/product.service";
import { idInAddress } from "~/providers/platform/id-in-address";
import { Texts } from "~/providers/texts/texts";

/** What one product reports now, below its name, which leads to that of another one. */
@Component({
  selector: "single-gauge-detail",
  imports: [
    FailureComponent,
    NothingFoundComponent,
    ProductSingleDashboardComponent,
    WaitingDialComponent,
    ZepProductAutoCompleteComponent,
  ],
  template: `
    <header>
      <zep-product-auto-complete
        label="LCOD_LBL_PRODUCT"
        [customSearch]="products.productSearchForWorkingReport"
        [value]="(product.hasValue() && product.value()) || null"
        (onSelected)="applyFilter($event)"
      />
    </header>
    @if (product.isLoading()) {
      <zep-waiting-dial />
    } @else if (product.error(); as error) {
      <zep-failure [title]="texts.own('recordFailed')" [error]="error" (retry)="product.reload()" />
    } @else if (product.value(); as found) {
      <product-single-dashboard-component [productId]="found.Id" [product]="found" />
    } @else {
      <zep-nothing-found />
    }
  `,
  styles: `
    @use "theme/widths";

    :host {
      display: grid;
      grid-template: auto minmax(0, 1fr) / minmax(0, 1fr);
      height: 100%;
    }

    header {
      padding: 16px 24px;
      border-bottom: 1px solid var(--mat-sys-outline-variant);
      background: var(--mat-sys-surface);
    }

    @include widths.wide {
      zep-product-auto-complete {
        max-width: 400px;
      }
    }

    @include widths.phone {
      header {
        padding: 16px;
      }
    }
  `,
})
export class SingleGaugeDetailComponent {
  protected readonly texts = inject(Texts);
  protected readonly products = inject(ProductService);
  readonly #router = inject(Router);
  /**
   * Taken once, while the component is built, so the resource gets the same value for the
   * component's whole life.
   */
  readonly #id = idInAddress();

  /** An address that names no product gets no answer from the back end, so it isn't asked. */
  protected readonly product = resource({
    // With undefined as its params a resource stays idle: the loader doesn't run, there is neither
    // error nor value, and the template ends at its last branch. After a failed load value()
    // throws, which is why the field in the header asks hasValue() first and the template looks at
    // the error before the value.
    params: () => this.#id,
    // Builds a new query for each load, a retry included. The icon is expanded along with the
    // type.
    loader: async ({ params }) => {
      const query = new QueryBuilder().setSelect("*").setExpand("ProductType($expand=Icon)");
      return (await this.products.setQueryBuilder(query).getEntity(params)).data;
    },
  });

  /**
   * Takes nothing but the Id from the chosen product; the rest is read again by the page.
   */
  protected applyFilter({ Id }: Product): void {
    void this.#router.navigate(["/reports/working-report-detail", Id]);
  }
}
