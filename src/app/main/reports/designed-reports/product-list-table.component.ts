/*
 * Draws the head of a report: a picture merged from a template and the company's logo, and beside
 * it a title with cards of the products. Without products a prompt takes the place of title and
 * cards; one product gets the single card, several get the list card. The inputs flow down through
 * the template, while the loading state comes back from the picture and the card that is shown.
 * ReportPaperComponent waits for that state to be false before it copies the element onto paper.
 */
import { Component, computed, ElementRef, inject, input, resource, viewChild } from "@angular/core";

import { CompanyAssets } from "~/models/company-assets";
import type { Company, Product } from "~/models/system/records";
import { Texts } from "~/providers/texts/texts";
import { mergedPicture } from "./merged-picture";
import { ZepProductDetailListCardComponent } from "./product-detail-list-card.component";
import { ZepProductDetailSingleCardComponent } from "./product-detail-single-card.component";
import { ReportTitleComponent } from "./report-title.component";

/** Heads a report with the brand of the company that it belongs to, and with the products that it was run over. */
@Component({
  selector: "zep-product-list-table",
  imports: [ReportTitleComponent, ZepProductDetailListCardComponent, ZepProductDetailSingleCardComponent],
  template: `
    <div class="picture">
      @if (mergedImage.hasValue() && mergedImage.value(); as picture) {
        <img alt="Merged Image" [src]="picture" />
      }
    </div>
    <div class="card">
      @let products = this.products();
      @if (!products.length) {
        <p>{{ texts.get("LCOD_LBL_SELECT_PRODUCT") }}</p>
      } @else {
        <report-title
          [company]="company()"
          [name]="name()"
          [today]="today"
          [start]="MinDateTime()"
          [end]="MaxDateTime()"
        />
        <!-- Each run has cards of its own, which read their products anew. -->
        @for (run of [products]; track run) {
          @if (run.length === 1) {
            <zep-product-detail-single-card [product]="run[0]" [company]="company()" />
          } @else {
            <zep-product-detail-list-card [products]="run" />
          }
        }
      }
    </div>
  `,
  styles: `
    @use "theme/widths";

    :host {
      display: grid;
      grid-template-columns: minmax(164px, 1fr) minmax(0, 4fr);
      min-height: 184px;
      border-bottom: 1px solid var(--mat-sys-outline-variant);
      background: var(--mat-sys-surface);
    }

    .picture {
      position: relative;
      container-type: inline-size;
      border-right: 1px solid var(--mat-sys-outline-variant);
      background: var(--zep-map-land);
    }

    // Drawn for half its size. It fills its place and begins at the top left, where the brand stands, which stays whole.
    img {
      position: absolute;
      width: 100%;
      height: min(100%, 145cqw);
      object-fit: cover;
      object-position: 0 0;
    }

    .card {
      display: flex;
      flex-direction: column;
      padding: 8px 16px;
    }

    p {
      margin: auto;
      font: var(--mat-sys-headline-small);
      color: var(--mat-sys-on-surface-variant);
    }

    @include widths.phone-room(report) {
      :host {
        grid-template-columns: minmax(0, 1fr);
      }

      .picture {
        height: 120px;
        border-right: none;
        border-bottom: 1px solid var(--mat-sys-outline-variant);
      }
    }
  `,
})
export class ZepProductListTableComponent {
  /** The name of the report. */
  readonly name = input.required<string>();
  readonly products = input<readonly Product[]>([]);
  readonly company = input.required<Company>();
  readonly MinDateTime = input<Date | null>();
  readonly MaxDateTime = input<Date | null>();

  protected readonly texts = inject(Texts);
  /**
   * Read once, as the component is created, so changed inputs leave the time in the title as it
   * is.
   */
  protected readonly today = new Date();
  /**
   * Public for ReportPaperComponent, which clones this element with all that it holds instead of
   * drawing the head again.
   */
  readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /**
   * The template draws one of the two cards or none, so at least one of these queries is
   * undefined.
   */
  private readonly one = viewChild(ZepProductDetailSingleCardComponent);
  private readonly several = viewChild(ZepProductDetailListCardComponent);
  /**
   * Without products neither card exists and the picture alone decides. mergedImage is declared
   * further down, which works because a computed runs only when it is read. A picture that failed
   * is no longer loading, so it keeps nobody waiting.
   */
  readonly isLoading = computed(() => this.mergedImage.isLoading() || !!(this.one() ?? this.several())?.isLoading());
  protected readonly mergedImage = resource({
    // The path is read here and not in the loader, as signals start a new loading only when params
    // reads them.
    params: () => this.company().AssetsPath,
    loader: ({ params: brand }) => {
      const logo = `${CompanyAssets.imagePaths}${brand}/logos/halvane-logo-dark.svg`;
      return mergedPicture("assets/icons/reportTemplate.svg", logo);
    },
  });
}
