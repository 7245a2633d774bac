/*
 * Reads a vehicle's values together with its chosen charts and pairs them into a fixed number of
 * card places. Saving a card goes through saveProductChart, which changes a stored chart or adds
 * one. Both ways first read the stored charts again, so that the write rests on what is there now
 * and not on what was shown. A change swaps one row in the shared reading, an addition reads
 * everything anew, and the computed cards follow from that reading.
 */
import { Component, computed, inject, signal } from "@angular/core";
import { MAT_BOTTOM_SHEET_DATA, MatBottomSheetRef } from "@angular/material/bottom-sheet";
import { MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";

import { BusyBarComponent } from "~/components/notices/busy-bar.component";
import { CutTextDirective } from "~/components/notices/cut-text.directive";
import { FailureComponent } from "~/components/notices/failure.component";
import {
  type ChartRow,
  type ChartSlot,
  ZepMapCardComponent,
} from "~/components/vehicle/zep-map-card/zep-map-card.component";
import { QueryBuilder } from "~/models/query/query-builder";
import type { Parameter, PeriodicParameterValue, ProductChart } from "~/models/system/records";
import { PeriodicParameterValueService } from "~/providers/entities/periodic-parameter-value.service";
import { ProductChartService } from "~/providers/entities/product-chart.service";
import { Reading } from "~/providers/rest/reading";
import { Today } from "~/providers/rest/today";
import { written } from "~/providers/rest/written";
import { Texts } from "~/providers/texts/texts";

/**
 * The number of places shown and also the limit for adding. Charts beyond it would not be drawn.
 */
const SLOTS = 4;

/** Cards with the values of one vehicle that its users want to see, at the foot of the map. It is given the vehicle's id. */
@Component({
  selector: "map-detail-bottom",
  imports: [BusyBarComponent, CutTextDirective, FailureComponent, MatIcon, MatIconButton, ZepMapCardComponent],
  templateUrl: "./map-detail-bottom.component.html",
  styleUrl: "./map-detail-bottom.component.scss",
})
export class MapDetailBottom {
  protected readonly texts = inject(Texts);
  protected readonly sheet = inject(MatBottomSheetRef);
  readonly #product = inject<number>(MAT_BOTTOM_SHEET_DATA);
  readonly #values = inject(PeriodicParameterValueService);
  readonly #charts = inject(ProductChartService);
  readonly #today = inject(Today);
  /** The parameters of cards that were added here. They may be stored though no answer has come. */
  readonly #sent: number[] = [];

  protected readonly reading = new Reading<{ values: PeriodicParameterValue[]; charts: ProductChart[] }>();
  readonly #isSaving = signal(false);
  protected readonly isLoading = computed(() => this.reading.isLoading() || this.#isSaving());
  /**
   * The name comes with the values, so it is empty while nothing has been read and for a vehicle
   * without values.
   */
  protected readonly productName = computed(() => this.reading.value()?.values[0]?.Product?.Name ?? "");
  protected readonly productCharts = computed(() => {
    const { values = [], charts = [] } = this.reading.value() ?? {};
    // Places without a chart are kept as empty slots. With two charts stored, indexes 2 and 3 get
    // an undefined chart and no data, and the user can fill them.
    return Array.from({ length: SLOTS }, (_, index): ChartSlot => {
      const chart = charts.at(index);
      return { chart, data: values.find(({ ParameterId }) => ParameterId === chart?.ParameterId) };
    });
  });

  constructor() {
    void this.getData();
  }

  protected async getData(): Promise<void> {
    await this.reading.start(async () => {
      const names = this.#values.expandNames<Parameter>("ParameterTranslation");
      const newest = new QueryBuilder()
        .setExpand(`Product,Parameter($expand=ParameterDefinition,${names})`)
        .setOrder("Value desc");
      // Both requests run at once and share one reading, so if either fails there are no cards at
      // all. Otherwise stored charts could pass for empty places.
      const [{ dataList: values }, { dataList: charts }] = await Promise.all([
        this.#values.setQueryBuilder(newest).getProductPeriodicParameterValues(this.#product),
        this.#service().getEntity(this.#product),
      ]);
      return { values, charts };
    });
  }

  /** Stores what a card shows from now on. After a failure the cards are as before. */
  protected async saveProductChart({ Id, ...chart }: ChartRow): Promise<void> {
    this.#isSaving.set(true);
    try {
      if (Id) await this.#change(Id, chart.ParameterId);
      else await this.#add(chart);
    } finally {
      // Also runs when the write throws, or the sheet would seem busy for good.
      this.#isSaving.set(false);
    }
  }

  /** All but the parameter stays as others have left it. */
  async #change(id: number, ParameterId: ChartRow["ParameterId"]): Promise<void> {
    // Finds nothing if others have deleted the chart meanwhile; then there is no write that could
    // bring it back.
    const today = await this.#today.read(async () => (await this.#stored()).find(({ Id }) => Id === id));
    if (!today) return;
    await written(this.#service().updateProductChart({ ...today, ParameterId }, id), (stored) => this.#replace(stored));
  }

  /** Cards can't be taken away, so none is added twice, nor where others have filled the last place. */
  async #add(chart: Omit<ChartRow, "Id">): Promise<void> {
    const today = await this.#today.read(() => this.#stored());
    if (!today) return;
    const { charts } = this.reading.value()!;
    // Rows that are stored but not shown here: either added by others, or by an earlier try from
    // this sheet whose answer was lost.
    const added = today.filter(({ Id }) => !charts.some((known) => known.Id === Id));
    const own = added.find(({ ParameterId }) => this.#sent.includes(ParameterId));
    // An own row is let through even when all places are taken, because it may be the one that
    // took the last. With three cards shown and four rows stored, the fourth is changed if its
    // parameter was sent from here; otherwise the user is told and the cards are read again.
    if (!own && today.length >= SLOTS) {
      this.#today.tellStop(this.texts.own("lookFirst"));
      return this.getData();
    }
    // Must be noted before the request goes out. If the answer is lost, this is what lets the next
    // try recognise the row and change it, even to another parameter.
    this.#sent.push(chart.ParameterId!);
    const write = own
      ? this.#service().updateProductChart(chart, own.Id)
      : this.#service().addProductChart({ ...chart, ProductId: this.#product });
    await written(write, () => this.getData());
  }

  async #stored(): Promise<ProductChart[]> {
    return (await this.#service().getEntity(this.#product)).dataList;
  }

  #replace(stored: ProductChart): void {
    const { values, charts } = this.reading.value()!;
    // The chart keeps its place, and a new array is set so that the computed cards notice. Their
    // data is looked up again among the values already read.
    this.reading.set({ values, charts: charts.map((chart) => (chart.Id === stored.Id ? stored : chart)) });
  }

  /** Other views use the same service. */
  #service(): ProductChartService {
    return this.#charts.setQueryBuilder(new QueryBuilder().setExpand("Product"));
  }
}
