/*
 * Shows up to nine products with their working hours as tiles in a home card. The query picks
 * products that have a working-hour value other than zero and brings that value along, `tiles`
 * splits it into whole hours and decimals so that the template can set them in different sizes,
 * and `formatWorkingHour` does the conversion to hours. Whether tiles are links is settled once on
 * creation, by asking `OpenPages` about a sample product path.
 */
import { Component, computed, inject, resource } from "@angular/core";
import { RouterLink } from "@angular/router";

import { CutTextDirective } from "~/components/notices/cut-text.directive";
import { TypePictureComponent } from "~/components/products/type-picture.component";
import { ConstantParameters } from "~/models/constant-parameters";
import { partsOfHour } from "~/models/constant-product-parameter";
import { notDeleted } from "~/models/query/conditions";
import { QueryBuilder } from "~/models/query/query-builder";
import { roundedText } from "~/models/rounded-text";
import type { PeriodicParameterValue } from "~/models/system/records";
import { ProductService } from "~/providers/entities/product.service";
import { readValue } from "~/providers/rest/read-value";
import { OpenPages } from "~/providers/session/open-pages";
import { Texts } from "~/providers/texts/texts";
import { HomeCardComponent } from "./home-card.component";

/** The newest products that have worked, each with the way to its page. */
@Component({
  selector: "app-dashboard-working-hours",
  imports: [CutTextDirective, HomeCardComponent, RouterLink, TypePictureComponent],
  template: `
    <home-card icon="alarm" title="LCOD_LBL_WORKING_HOURS" [hasDial]="true" [source]="products">
      <ul>
        @for (tile of tiles(); track tile.id) {
          <li>
            <a [routerLink]="isClosed ? null : ['/products', tile.id]" [queryParams]="{ tab: 'details' }">
              <zep-type-picture [name]="tile.picture" />
              <b zepCutText>{{ tile.name }}</b>
              <span
                ><strong>{{ tile.whole }}</strong
                >{{ tile.decimals }} <small>{{ texts.get("LCOD_LBL_HOUR") }}</small></span
              >
            </a>
          </li>
        }
      </ul>
    </home-card>
  `,
  styles: `
    :host {
      display: grid;
    }

    // Fewer than nine keep their places.
    ul {
      display: grid;
      grid-template: repeat(3, minmax(150px, 1fr)) / repeat(3, minmax(0, 1fr));
      margin: 0;
      padding: 0;
      list-style: none;
    }

    li {
      display: grid;

      &:nth-child(n + 4) {
        border-top: 1px solid var(--mat-table-row-item-outline-color);
      }
    }

    a {
      display: flex;
      flex-direction: column;
      justify-content: center;
      min-width: 0;
      padding: 8px 8px 8px 16px;
      color: inherit;
      text-decoration: none;

      &[href]:hover {
        background: var(--mat-sys-surface-container);
      }

      &:focus-visible {
        outline-offset: -2px;
      }
    }

    zep-type-picture {
      width: 44px;
      height: 44px;
      margin-bottom: 8px;
    }

    b {
      font: var(--mat-sys-title-small);
    }

    span {
      color: var(--mat-sys-on-surface-variant);
      white-space: nowrap;
    }

    strong {
      color: var(--mat-sys-on-surface);
      font: 600 18px/24px var(--mat-sys-title-large-font);
    }

    small {
      font-size: 12px;
    }
  `,
})
export class DashboardWorkingHoursComponent {
  protected readonly texts = inject(Texts);
  readonly #products = inject(ProductService);
  /** Then a tile tells what it tells, and leads nowhere. */
  protected readonly isClosed = inject(OpenPages).isClosed("/products/1");

  protected readonly products = resource({
    loader: async () => {
      // Used twice below: with the prefix `c/` inside `any(...)`, and bare in the filter of the
      // expanded rows.
      const worked = `ParameterId eq ${ConstantParameters.workingHour}`;
      // The two conditions do different work. The outer filter chooses the products, while the one
      // inside the expand limits the rows that come with each product. Without the inner one, the
      // first row, which `tiles` takes, could belong to another parameter. The limit of nine
      // matches the three by three grid in the styles.
      const query = new QueryBuilder()
        .setFilter(`PeriodicParameterValue/any(c: c/${worked} and c/Value ne 0) and ${notDeleted}`)
        .setExpand(`PeriodicParameterValue($filter=(${worked} and Value ne 0)),ProductType($expand=Icon;)`)
        .setOrder("Id desc")
        .setTop(9)
        .setSkip(0);
      return this.#products.find(query);
    },
  });
  /**
   * `ProductType` and its `Icon` may be missing, in which case the picture gets no name.
   */
  protected readonly tiles = computed(() =>
    (readValue(this.products) ?? []).map((product) => {
      // "12.50" gives "12" and "50", and the template then shows "12" large with ".50" after it.
      // "7" and "-" have no point, so `decimals` stays undefined and nothing follows the first
      // part.
      const [whole, decimals] = formatWorkingHour(product.PeriodicParameterValue?.[0]).split(".");
      return {
        id: product.Id,
        name: product.Name,
        picture: product.ProductType?.Icon?.ImagePath,
        whole,
        decimals: decimals && `.${decimals}`,
      };
    }),
  );
}

/** Two decimals, or none where hours are told as whole ones. */
function formatWorkingHour(row?: PeriodicParameterValue): string {
  // The fallback to NaN matters because `Number(null)` is 0: a missing row or value would
  // otherwise read as zero hours instead of "-".
  const value = Number(row?.Value ?? NaN);
  if (Number.isNaN(value)) return "-";
  // Tells how many of the row's units make one hour; a unit that is not in the map counts as hours
  // already. With a divisor of 60, a value of 90 becomes 1.5.
  const divisor = partsOfHour.get(row?.ParameterUnitTypeId) ?? 1;
  // Only an integer already in hours skips the rounding, so 7 stays "7". A value of 120 with a
  // divisor of 60 still goes through `roundedText`, though the result is whole.
  return divisor === 1 && Number.isInteger(value) ? String(value) : roundedText(value / divisor, 2);
}
