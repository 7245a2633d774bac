import { Component, computed, inject, resource, signal, viewChild } from "@angular/core";
import { Router } from "@angular/router";

import { expandedFault } from "~/components/faults/expanded-fault";
import { FaultCodesComponent } from "~/components/faults/fault-codes.component";
import { FaultStatusComponent } from "~/components/faults/fault-status.component";
import { ZepTabDirective } from "~/components/frames/zep-tabs/zep-tab.directive";
import { ZepTabsComponent } from "~/components/frames/zep-tabs/zep-tabs.component";
import { FailureComponent } from "~/components/notices/failure.component";
import { WaitingDialComponent } from "~/components/notices/waiting-dial.component";
import { TypePictureComponent } from "~/components/products/type-picture.component";
import { ProductMapComponent } from "~/components/vehicle/product-map/product-map.component";
import { QueryBuilder } from "~/models/query/query-builder";
import type { FaultList } from "~/models/system/records";
import { FaultListService } from "~/providers/entities/fault-list.service";
import { idInAddress } from "~/providers/platform/id-in-address";
import { readValue } from "~/providers/rest/read-value";
import { Texts } from "~/providers/texts/texts";
import { FaultEpisodesComponent, type Span } from "./fault-episodes.component";

/** When a product had a fault, and the way that it went meanwhile. */
@Component({
  selector: "fault-history-page",
  imports: [
    FailureComponent,
    FaultCodesComponent,
    FaultEpisodesComponent,
    FaultStatusComponent,
    ProductMapComponent,
    TypePictureComponent,
    WaitingDialComponent,
    ZepTabDirective,
    ZepTabsComponent,
  ],
  template: `
    @if (fault(); as fault) {
      <header>
        <zep-type-picture [name]="fault.Product?.ProductType?.Icon?.ImagePath" />
        <div class="name">
          <span>{{ texts.get("LCOD_LBL_FAULT_NAME") }}</span>
          <strong>{{ texts.name(fault.FaultDefinition?.FaultTranslation) || "-" }}</strong>
        </div>
        <zep-fault-codes [fault]="fault" />
        <zep-fault-status [row]="fault" />
        <span class="product">{{ fault.Product?.Name }}</span>
      </header>
      <zep-tabs>
        <ng-template zepTab="LCOD_LBL_FAULT_HISTORY" zepTabName="fault">
          <fault-episodes [fault]="fault" (chosen)="showMap($event)" />
        </ng-template>
        <ng-template isFresh zepTab="LCOD_LBL_LOCATION_HISTORY" zepTabName="map" [isOff]="!span()">
          <product-map-component
            [id]="fault.ProductId"
            [product]="fault.Product ?? undefined"
            [startDate]="span()?.start"
            [endDate]="span()?.end"
          />
        </ng-template>
      </zep-tabs>
    } @else if (found.error(); as error) {
      <zep-failure [title]="texts.own('recordFailed')" [error]="error" (retry)="found.reload()" />
    } @else {
      <zep-waiting-dial />
    }
  `,
  styles: `
    @use "theme/widths";

    :host {
      display: grid;
      grid-template: auto minmax(0, 1fr) / minmax(0, 1fr);
      height: 100%;
      background: var(--mat-sys-surface-container-low);
    }

    zep-failure,
    zep-waiting-dial {
      grid-row: 1 / -1;
    }

    header {
      display: flex;
      align-items: center;
      gap: 12px;
      min-height: 56px;
      box-sizing: border-box;
      padding: 8px 16px;
      background: var(--mat-sys-surface);
    }

    .name {
      display: grid;
      min-width: 0;

      span {
        color: var(--mat-sys-on-surface-variant);
        font: var(--mat-sys-label-small);
      }
    }

    strong {
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
      font: var(--mat-sys-headline-small);
    }

    zep-fault-codes {
      flex: none;
      margin-left: 12px;
    }

    .product {
      margin-left: auto;
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
      font: var(--mat-sys-title-small);
      font-weight: 600;
    }

    @include widths.phone {
      header {
        display: grid;
        grid-template-columns: 40px minmax(0, 1fr) auto;
        gap: 4px 12px;
      }

      strong {
        white-space: normal;
      }

      .name {
        grid-column: 2 / -1;
      }

      zep-fault-codes {
        grid-column: 2;
        margin: 0;
      }

      .product {
        grid-column: 2 / -1;
        margin: 0;
      }
    }
  `,
})
export class FaultHistoryPage {
  protected readonly texts = inject(Texts);
  readonly #router = inject(Router);
  readonly #faults = inject(FaultListService);
  readonly #id = idInAddress();
  private readonly tabs = viewChild(ZepTabsComponent);

  protected readonly found = resource({ loader: () => this.#read() });
  protected readonly fault = computed(() => readValue(this.found));
  /** When the product is shown on the map. */
  protected readonly span = signal<Span | undefined>(undefined);

  protected showMap(span: Span): void {
    this.span.set(span);
    this.tabs()?.open("map");
  }

  async #read(): Promise<FaultList | undefined> {
    const query = new QueryBuilder()
      .setSelect("*")
      .setFilter(`Id eq ${this.#id}`)
      .setExpand(expandedFault(this.#faults))
      .setTop(1)
      .setSkip(0);
    const fault = this.#id === undefined ? undefined : (await this.#faults.setQueryBuilder(query).fetch()).data;
    // What the address names may be gone: the list tells what there is.
    if (!fault) await this.#router.navigate(["/faults"], { replaceUrl: true });
    return fault;
  }
}
