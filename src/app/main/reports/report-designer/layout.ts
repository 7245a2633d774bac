import { computed, signal } from "@angular/core";

import type { Draft } from "~/models/draft";
import type { Area, Chart } from "~/models/system/records";

export type DesignedChart = Draft<Chart> & { readonly ImagePath: string };

/** An area on the board. `Id` is 0 until it is stored. */
export interface DesignedArea extends Pick<Area, "Id" | "ReportId" | "SortNumber" | "Type" | "Size"> {
  readonly Chart: readonly DesignedChart[];
}

/** A report's areas and charts while they are laid out, and what has been done to them since they were read. */
export class Layout {
  readonly #areas = signal<readonly DesignedArea[]>([]);
  /** The numbers of new areas and the new charts, the newest last. */
  readonly #additions = signal<readonly (number | DesignedChart)[]>([]);
  /** Every chart that the next update tells about. Those of a deleted area stay until then, as they are stored. */
  #charts: readonly DesignedChart[] = [];
  #deletedAreas: number[] = [];
  #deletedCharts: number[] = [];

  readonly areas = this.#areas.asReadonly();
  readonly canUndo = computed(() => this.#additions().length > 0);

  get charts(): readonly DesignedChart[] {
    return this.#charts;
  }

  get deletedAreas(): readonly number[] {
    return this.#deletedAreas;
  }

  get deletedCharts(): readonly number[] {
    return this.#deletedCharts;
  }

  get isChanged(): boolean {
    return this.canUndo() || this.#deletedAreas.length + this.#deletedCharts.length > 0;
  }

  /** Begins with what is stored. */
  load(areas: readonly Area[] = []): void {
    const shown = areas.map((area) => ({ ...area, Chart: area.Chart ?? [] }));
    this.#areas.set(shown);
    this.#additions.set([]);
    this.#charts = shown.flatMap(({ Chart }) => Chart);
    this.#deletedAreas = [];
    this.#deletedCharts = [];
  }

  /** Puts a new area behind the others. */
  addArea(area: Pick<Area, "Type" | "Size">): void {
    const SortNumber = 1 + Math.max(0, ...this.#areas().map(({ SortNumber }) => SortNumber));
    this.#areas.update((areas) => [...areas, { Id: 0, ReportId: 0, SortNumber, ...area, Chart: [] }]);
    this.#additions.update((additions) => [...additions, SortNumber]);
  }

  /** Puts a new chart behind those of an area. */
  addChart(sortNumber: number, chart: DesignedChart): void {
    const area = this.#areas().find(({ SortNumber }) => SortNumber === sortNumber);
    if (!area) return;
    const added = { ...chart, AreaId: area.Id };
    this.#replace(area, [...area.Chart, added]);
    this.#charts = [...this.#charts, added];
    this.#additions.update((additions) => [...additions, added]);
  }

  /** Its new charts have never been stored, so they go with it. */
  deleteArea(area: DesignedArea): void {
    this.#deletedAreas.push(area.Id);
    this.#removeArea(area.SortNumber);
    for (const chart of area.Chart) if (!chart.Id) this.#forget(chart);
    this.#additions.update((additions) => additions.filter((addition) => addition !== area.SortNumber));
  }

  deleteChart(chart: DesignedChart): void {
    this.#deletedCharts.push(chart.Id ?? 0);
    this.#removeChart(chart);
  }

  /** Takes back the newest addition that is still there. */
  undo(): void {
    const newest = this.#additions().at(-1);
    if (typeof newest === "number") this.#removeArea(newest);
    else if (newest) this.#removeChart(newest);
    this.#additions.update((additions) => additions.filter((addition) => addition !== newest));
  }

  #removeArea(sortNumber: number): void {
    this.#areas.update((areas) => areas.filter(({ SortNumber }) => SortNumber !== sortNumber));
  }

  #removeChart(chart: DesignedChart): void {
    const area = this.#areas().find(({ Chart }) => Chart.includes(chart));
    if (area) this.#replace(area, area.Chart.filter((one) => one !== chart)); // prettier-ignore
    this.#forget(chart);
  }

  #forget(chart: DesignedChart): void {
    this.#charts = this.#charts.filter((one) => one !== chart);
    this.#additions.update((additions) => additions.filter((addition) => addition !== chart));
  }

  #replace(area: DesignedArea, Chart: readonly DesignedChart[]): void {
    this.#areas.update((areas) => areas.map((one) => (one === area ? { ...area, Chart } : one)));
  }
}
