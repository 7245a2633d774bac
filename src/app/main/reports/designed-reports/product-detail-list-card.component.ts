/*
 * Reads the first few of a report's products by their ids and shows them in the order in which
 * they were given. The reading runs once when the component starts and again on a retry; a later
 * change of the input alone does not start it. `Reading` holds the state from which the template
 * picks dial, failure or list. Ids without a product are passed over and replaced by the next
 * ones, in further requests if need be.
 */
import { Component, inject, input, type OnInit } from "@angular/core";

import { CutTextDirective } from "~/components/notices/cut-text.directive";
import { FailureComponent } from "~/components/notices/failure.component";
import { WaitingDialComponent } from "~/components/notices/waiting-dial.component";
import { QueryBuilder } from "~/models/query/query-builder";
import type { Product } from "~/models/system/records";
import { ProductService } from "~/providers/entities/product.service";
import { Reading } from "~/providers/rest/reading";
import { Texts } from "~/providers/texts/texts";

/**
 * Limits both the list and the ids of one request. The grid's rule of three rows counts on it:
 * nine products in three columns.
 */
const MOST = 9;

interface Listed {
  products: readonly Product[];
  /** So many follow. */
  more: number;
}

/** Names the first products of a report and their numbers, and says how many others there are. */
@Component({
  selector: "zep-product-detail-list-card",
  imports: [CutTextDirective, FailureComponent, WaitingDialComponent],
  template: `
    @if (reading.isLoading()) {
      <zep-waiting-dial />
    } @else if (reading.failure(); as failure) {
      <zep-failure [error]="failure" (retry)="getProductList()" />
    } @else if (reading.value(); as listed) {
      <ul>
        @for (product of listed.products; track product.Id) {
          <li>
            <h3 zepCutText>{{ product.Name }}</h3>
            <dl>
              <dt zepCutText>{{ texts.get("LCOD_LBL_SERIALNO") }}</dt>
              <dd>
                <span zepCutText>{{ product.SerialNo || "-" }}</span>
              </dd>
              <dt zepCutText>{{ texts.get("LCOD_LBL_DEVICE_SERIAL_CODE") }}</dt>
              <dd>
                <span zepCutText>{{ product.Device?.SerialCode ?? " - " }}</span>
              </dd>
            </dl>
          </li>
        }
      </ul>
      @if (listed.more) {
        <p>{{ texts.own("otherMachines", { count: listed.more }) }}</p>
      }
    }
  `,
  styles: `
    @use "theme/widths";

    :host {
      display: grid;
      flex: 1;
      align-content: start;
      overflow: hidden;
    }

    /* The first column begins with its texts: the edge hides the line before it. */
    ul {
      --side: 16px;

      display: grid;
      grid-template-columns: repeat(3, minmax(0, 1fr));
      margin: 0 0 0 calc(-1 * var(--side));
      padding: 0;
      list-style: none;
    }

    li {
      min-width: 0;
      padding: 6px var(--side);
      box-shadow:
        -1px 0 var(--mat-sys-outline-variant),
        0 -1px var(--mat-sys-outline-variant);
    }

    h3 {
      margin: 0;
      font: var(--mat-sys-title-small);
      font-weight: 600;
    }

    /* Numbers of devices have 15 digits and stay whole. What they are called takes the rest. */
    dl {
      display: grid;
      grid-template-columns: minmax(0, max-content) minmax(min(16ch, 100%), max-content);
      gap: 0 8px;
      margin: 0;
      font: var(--mat-sys-body-small);
    }

    dt {
      color: var(--mat-sys-on-surface-variant);
    }

    dd {
      display: flex;
      min-width: 0;
      margin: 0;

      &::before {
        content: ": ";
        white-space: pre;
      }
    }

    p {
      margin: 4px 0 0;
      font: var(--mat-sys-body-small);
      color: var(--mat-sys-on-surface-variant);
    }

    /* There are never more than three rows. */
    @container report (width < 1216px) {
      ul {
        --side: 8px;
      }

      ul:where(:not(:has(> :nth-child(7)))) {
        grid-template-columns: repeat(2, minmax(0, 1fr));
      }
    }

    @include widths.phone-room(report) {
      ul {
        grid-template-columns: minmax(0, 1fr);
      }
    }
  `,
})
export class ZepProductDetailListCardComponent implements OnInit {
  readonly products = input.required<readonly Product[]>();

  protected readonly texts = inject(Texts);
  readonly #service = inject(ProductService);
  protected readonly reading = new Reading<Listed>();
  /**
   * Open to the component around this one, while the reading itself stays inside.
   */
  readonly isLoading = this.reading.isLoading;

  ngOnInit(): void {
    // Not in the constructor, where a required input has no value yet and reading it throws.
    void this.getProductList();
  }

  async getProductList(): Promise<void> {
    await this.reading.start(async () => {
      const found: Product[] = [];
      // `map` makes a new array, so taking ids out of it below leaves the input whole for a retry.
      // Each round asks for as many as are still missing. Of 12 ids with three of the first nine
      // gone, round one finds six and round two asks for the last three. As each round removes at
      // least one id, the loop ends; with no products it never starts.
      const rest = this.products().map(({ Id }) => Id);
      // Products that are gone leave their places to others.
      while (found.length < MOST && rest.length) found.push(...(await this.#read(rest.splice(0, MOST - found.length))));
      // Counts the ids that were not asked for, so products that are gone among them are still
      // included. At zero the template leaves the line out.
      return { products: found, more: rest.length };
    });
  }

  /**
   * Expects at least one id, which the condition of the loop ensures; otherwise the filter would
   * have empty brackets.
   */
  async #read(ids: readonly number[]): Promise<Product[]> {
    const query = new QueryBuilder()
      .setSelect("Id,Name,SerialNo")
      .setExpand("Device($select=SerialCode)")
      .setFilter(`Id in (${ids.join()})`);
    const rows = await this.#service.find(query);
    // The answer may come in any order, so the rows are lined up by the ids. An id without a row
    // gives an empty array, which `flatMap` drops.
    return ids.flatMap((id) => rows.find(({ Id }) => Id === id) ?? []);
  }
}
