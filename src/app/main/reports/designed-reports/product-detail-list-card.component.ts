import { Component, inject, input, type OnInit, signal } from "@angular/core";

import { CutTextDirective } from "~/components/notices/cut-text.directive";
import { WaitingDialComponent } from "~/components/notices/waiting-dial.component";
import type { Product } from "~/models/system/records";
import { ProductService } from "~/providers/entities/product.service";
import { Texts } from "~/providers/texts/texts";

const MOST = 9;

/** Names the first products of a report and their numbers. */
@Component({
  selector: "zep-product-detail-list-card",
  imports: [CutTextDirective, WaitingDialComponent],
  template: `
    @if (isLoading()) {
      <zep-waiting-dial />
    } @else {
      <ul>
        @for (product of productList; track product.Id) {
          <li>
            <h3 zepCutText>{{ product.Name }}</h3>
            <dl>
              <dt zepCutText matTooltipPosition="below">{{ texts.get("LCOD_LBL_SERIALNO") }}</dt>
              <dd>
                <span zepCutText matTooltipPosition="below">{{ product.SerialNo || "-" }}</span>
              </dd>
              <dt zepCutText matTooltipPosition="below">{{ texts.get("LCOD_LBL_DEVICE_SERIAL_CODE") }}</dt>
              <dd>
                <span zepCutText matTooltipPosition="below">{{ product.Device?.SerialCode ?? " - " }}</span>
              </dd>
            </dl>
          </li>
        }
      </ul>
    }
  `,
  styles: `
    @use "theme/widths";

    :host {
      display: grid;
      flex: 1;
      align-content: start;
    }

    ul {
      display: grid;
      grid-template-columns: repeat(3, minmax(0, 1fr));
      margin: 0;
      padding: 0;
      overflow: hidden;
      list-style: none;
    }

    li {
      min-width: 0;
      padding: 6px 16px;
      box-shadow:
        -1px 0 var(--mat-sys-outline-variant),
        0 -1px var(--mat-sys-outline-variant);

      &:nth-child(3n + 1) {
        padding-left: 0;
      }
    }

    h3 {
      margin: 0;
      font: var(--mat-sys-title-small);
      font-weight: 600;
    }

    dl {
      display: grid;
      grid-template-columns: minmax(0, 1fr) minmax(0, 2fr);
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

    @include widths.phone {
      ul {
        grid-template-columns: minmax(0, 1fr);
      }

      li {
        padding-left: 0;
      }
    }
  `,
})
export class ZepProductDetailListCardComponent implements OnInit {
  readonly products = input.required<readonly Product[]>();

  protected readonly texts = inject(Texts);
  protected readonly isLoading = signal(true);
  /** In the order in which they come. */
  protected readonly productList: Product[] = [];
  readonly #service = inject(ProductService).withRelated("Device($select=SerialCode)");

  ngOnInit(): void {
    void this.getProductList();
  }

  /** A product that can't be read leaves its place to another one. */
  async getProductList(): Promise<void> {
    const reads = this.products().map(async ({ Id }) => {
      const { data } = await this.#service.getEntity(Id);
      if (data && this.productList.length < MOST) this.productList.push(data);
    });
    await Promise.allSettled(reads);
    this.isLoading.set(false);
  }
}
