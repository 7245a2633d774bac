/*
 * Shows three lists of name and value pairs for the selected vehicle, each with a Reading of its
 * own, so one can wait or fail while the others stand. The constructor hands read() to
 * readWithNews together with the vehicle and the positions; read() then starts the three reads for
 * the current id. Each list turns its service's rows into pairs, and the template chooses between
 * rows, waiting bars and a failure. An empty array is truthy, so it reaches the pair list and its
 * text for emptiness.
 */
import { Component, computed, inject, input } from "@angular/core";

import { FailureComponent } from "~/components/notices/failure.component";
import { WaitingBarsComponent } from "~/components/notices/waiting-bars.component";
import { readWithNews } from "~/components/vehicle/vehicle-reads";
import { storedDay } from "~/models/stored-date";
import type { GpsListRow } from "~/models/system/records";
import { ProductService } from "~/providers/entities/product.service";
import { Reading } from "~/providers/rest/reading";
import { Dates } from "~/providers/texts/dates";
import { Texts } from "~/providers/texts/texts";
import { type Pair, PairListComponent } from "./pair-list.component";

/** What is known of a vehicle beyond what its unit tells: general information, attributes and features. */
@Component({
  selector: "app-map-drawer-feature-list",
  imports: [FailureComponent, PairListComponent, WaitingBarsComponent],
  template: `
    @if (commonFailure(); as failure) {
      <zep-failure [error]="failure" (retry)="read()" />
    } @else {
      @for (list of lists; track list) {
        <h3>{{ texts.get(list.heading) }}</h3>
        @if (list.reading.value(); as rows) {
          <zep-pair-list [captions]="list.captions" [rows]="rows" [emptyText]="texts.get(list.empty)" />
        } @else if (list.reading.isLoading()) {
          <zep-waiting-bars [lines]="2" />
        } @else if (list.reading.failure(); as failure) {
          <zep-failure [error]="failure" (retry)="read()" />
        }
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }

    h3 {
      margin: 0;
      padding: 12px 16px 7px;
      border-bottom: 1px solid var(--mat-sys-outline-variant);
      font: var(--mat-sys-title-small);
      font-weight: 600;
    }

    zep-pair-list {
      display: block;
      padding-bottom: 12px;
    }
  `,
})
export class MapDrawerFeatureListComponent {
  readonly selectedProductId = input<number | null>();
  /** When the positions are read anew, so is this. */
  readonly productGpsList = input<readonly GpsListRow[]>();

  protected readonly texts = inject(Texts);
  readonly #dates = inject(Dates);
  readonly #products = inject(ProductService);

  /** The captions are the same in every language. */
  protected readonly lists = [
    listOf("LCOD_LBL_PRODUCT_GENERAL_INFORMATION", "Özellik", "LCOD_LBL_NO_DATA_FOUND", async (id) => {
      const product = await this.#products.getProductForDrawer(id);
      // Spreading a null product gives an empty object and so no pairs, which ends in the list's
      // empty text instead of an error.
      return Object.entries<Fact>({ ...product }).map(([field, value]) => this.#fact(field, value));
    }),
    listOf("LCOD_LBL_PRODUCT_ATTRIBUTES", "Nitelik", "LCOD_LBL_NO_ATTRIBUTES", async (id) => {
      const rows = await this.#products.getProductAttributeValuesForDrawer(id);
      // #answerOf comes first, since it gives undefined for whatever isn't true or false; a time
      // among the attributes is shown as a day.
      return rows.map(({ AttributeName, Value }) => [
        AttributeName,
        this.#answerOf(Value) ?? this.#textOf(Value, true),
      ]);
    }),
    listOf("LCOD_LBL_PRODUCT_FEATURES", "Özellik", "LCOD_LBL_NO_FEATURES", async (id) => {
      const rows = await this.#products.getFeatureValuesForDrawer(id);
      // Unlike attributes, features keep true and false as they came, and their times keep the
      // hour.
      return rows.map(({ FeatureName, Value }) => [FeatureName, this.#textOf(Value)]);
    }),
  ];

  /** What keeps all three from being read is told once. */
  protected readonly commonFailure = computed(() => {
    // One list with rows or with a read under way makes this false, so old rows outlast a failed
    // second read, and the waiting bars come back on a retry.
    const isUnread = this.lists.every(({ reading }) => reading.failure() && !reading.value() && !reading.isLoading());
    return isUnread && this.lists[0].reading.failure();
  });

  constructor() {
    const readings = this.lists.map(({ reading }) => reading);
    readWithNews(readings, this.selectedProductId, this.productGpsList, () => this.read());
  }

  protected read(): void {
    const id = this.selectedProductId();
    // An id of 0 counts as none, like null. The id is taken once, so the three reads are for the
    // same vehicle even if the input changes meanwhile.
    if (id) for (const { reading, read } of this.lists) void reading.start(() => read(id));
  }

  /** The back end decides what it tells; every field has a text of its own. */
  #fact(field: string, value: Fact): Pair {
    const label = this.texts.get(`LCOD_LBL_${field.toUpperCase()}`);
    return [label, this.#textOf(value, field === "DeliveryDate")];
  }

  #answerOf(value: Fact): string | undefined {
    // String() lets the boolean true and the text "true" find the same key; 1 or null find none.
    const key = { true: "LCOD_LBL_TRUE", false: "LCOD_LBL_FALSE" }[String(value)];
    return key && this.texts.get(key);
  }

  #textOf(value: Fact, isDay = false): string {
    // Null and undefined become an empty text, whereas 0 stays "0". A day without an hour, such as
    // 2026-03-14, doesn't match the pattern and is shown as it came.
    if (typeof value !== "string" || !time.test(value)) return String(value ?? "");
    return isDay ? this.#dates.text(storedDay(value), "dateTime") : this.#dates.text(value);
  }
}

type Fact = string | number | boolean | null | undefined;

/** Dates travel as texts, also in attributes that a company has thought up. */
const time = /^\d{4}-\d\d-\d\dT\d\d:\d\d/;

/**
 * Each call makes a new Reading, which keeps the lists' states apart. The captions are a fixed
 * pair because the pair list's input demands exactly two.
 */
function listOf(heading: string, caption: string, empty: string, read: (id: number) => Promise<readonly Pair[]>) {
  return { heading, captions: [caption, "Değer"] as const, empty, read, reading: new Reading<readonly Pair[]>() };
}
