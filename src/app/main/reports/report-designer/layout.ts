import { computed, signal } from "@angular/core";

import type { Draft } from "~/models/draft";
import { isSame } from "~/models/same";
import type { Area, Chart } from "~/models/system/records";

export type DesignedChart = Draft<Chart> & { readonly ImagePath: string };

/** An area on the board. `Id` is 0 until it is stored. */
export interface DesignedArea extends Pick<Area, "Id" | "ReportId" | "SortNumber" | "Type" | "Size"> {
  readonly Chart: readonly DesignedChart[];
}

/** A new area, by its number, or a new chart. */
type Addition = number | DesignedChart;

/** A report's areas and charts while they are laid out, and what has been done to them since they were read. */
export class Layout {
  readonly #areas = signal<readonly DesignedArea[]>([]);
  /** The numbers of new areas and the new charts, the newest last. */
  readonly #additions = signal<readonly Addition[]>([]);
  /** Every chart that the next update tells about. Those of a deleted area stay until then, as they are stored. */
  #charts: readonly DesignedChart[] = [];
  #deletedAreas: number[] = [];
  #deletedCharts: number[] = [];
  /** The board as it was sent since it was read. */
  #sent: readonly DesignedArea[] = [];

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
    // What was new when it was deleted has no number, and changes nothing.
    return this.canUndo() || [...this.#deletedAreas, ...this.#deletedCharts].some((id) => id > 0);
  }

  /** Nothing has been laid out since the board was sent. */
  get isSent(): boolean {
    return this.#sent === this.#areas();
  }

  /** The board is on its way to the back end. What becomes of it shows when the report is read the next time. */
  send(): void {
    this.#sent = this.#areas();
  }

  /** Begins with nothing. */
  clear(): void {
    this.#begin([]);
  }

  /**
   * Begins with what is stored now. What was laid out since the last time and isn't among it is laid upon it: others may
   * have changed the report, and what was sent may have been stored long before its answer comes, or without one.
   */
  load(areas: readonly Area[] = []): void {
    const stored = areas.map((area) => ({ ...area, Chart: area.Chart ?? [] }));
    const [board, additions, twins] = [this.#areas(), this.#additions(), this.#twinsIn(stored)];
    const [deletedAreas, deletedCharts] = [this.#deletedAreas, this.#deletedCharts];
    const isUnwanted = (one: DesignedArea | DesignedChart) =>
      [...twins].some(([addition, twin]) => twin === one && !additions.includes(addition));
    const known = new Set([...this.#charts.map(({ Id }) => Id), ...deletedCharts]);
    const isKnown = (chart: DesignedChart) => known.has(chart.Id) || [...twins.values()].includes(chart);
    this.#begin(stored);
    for (const area of stored) {
      const isGone = deletedAreas.includes(area.Id) || isUnwanted(area);
      // What others have put there meanwhile isn't the user's to delete: he has never seen it.
      if (isGone && area.Chart.every(isKnown)) this.deleteArea(area);
      for (const chart of area.Chart)
        if ((isGone && isKnown(chart)) || deletedCharts.includes(chart.Id ?? 0) || isUnwanted(chart))
          this.deleteChart(chart);
    }

    /** By the numbers that the areas had. */
    const numbers = new Map<number, number>();
    const numberOf = ({ Id, SortNumber, Type, Size }: DesignedArea): number => {
      const today = Id ? stored.find((area) => area.Id === Id) : (twins.get(SortNumber) as DesignedArea | undefined);
      const number = today?.SortNumber ?? numbers.get(SortNumber) ?? this.addArea({ Type, Size });
      numbers.set(SortNumber, number);
      return number;
    };
    for (const addition of additions) {
      const area = board.find(
        ({ SortNumber, Chart }) => SortNumber === addition || Chart.includes(addition as DesignedChart),
      )!;
      const number = numberOf(area);
      if (typeof addition !== "number" && !twins.has(addition)) this.addChart(number, addition);
    }
  }

  /** Puts a new area behind the others, and gives its number. What was sent has taken its own, stored or not. */
  addArea(area: Pick<Area, "Type" | "Size">): number {
    const SortNumber = 1 + Math.max(0, ...[...this.#areas(), ...this.#sent].map(({ SortNumber }) => SortNumber));
    this.#areas.update((areas) => [...areas, { Id: 0, ReportId: 0, SortNumber, ...area, Chart: [] }]);
    this.#additions.update((additions) => [...additions, SortNumber]);
    return SortNumber;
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
  deleteArea({ SortNumber }: DesignedArea): void {
    // It may have been stored since the user was asked.
    const area = this.#areas().find((area) => area.SortNumber === SortNumber);
    if (!area) return;
    this.#deletedAreas.push(area.Id);
    this.#removeArea(area.SortNumber);
    for (const chart of area.Chart) if (!chart.Id) this.#forget(chart);
    this.#additions.update((additions) => additions.filter((addition) => addition !== area.SortNumber));
  }

  deleteChart(asked: DesignedChart): void {
    const charts = this.#areas().flatMap(({ Chart }) => Chart);
    const chart = charts.find((one) => one === asked || (!!one.Id && one.Id === asked.Id));
    if (!chart) return;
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

  #begin(areas: readonly DesignedArea[]): void {
    this.#areas.set(areas);
    this.#additions.set([]);
    this.#charts = areas.flatMap(({ Chart }) => Chart);
    this.#deletedAreas = [];
    this.#deletedCharts = [];
    this.#sent = [];
  }

  /** What is stored by now of the things that were new when they were sent. */
  #twinsIn(stored: readonly DesignedArea[]): Map<Addition, DesignedArea | DesignedChart> {
    const twins = new Map<Addition, DesignedArea | DesignedChart>();
    const areas = new Set([...this.#areas().map(({ Id }) => Id), ...this.#deletedAreas]);
    const charts = new Set([...this.#charts.map(({ Id }) => Id), ...this.#deletedCharts]);
    for (const sent of this.#sent) {
      const { Id, SortNumber, Chart } = sent;
      const twin = stored.find((area) => (Id ? area.Id === Id : !areas.has(area.Id) && isSameArea(area, sent)));
      if (twin && !Id) twins.set(SortNumber, twin);
      const others = twin?.Chart.filter((chart) => !charts.has(chart.Id)) ?? [];
      for (const chart of Chart.filter((chart) => !chart.Id)) {
        const place = others.findIndex((one) => isAlike(one, chart));
        if (place >= 0) twins.set(chart, others.splice(place, 1)[0]);
      }
    }
    return twins;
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

/** Whether an area that is stored is one that was sent: others may have given the same number to one of theirs. */
function isSameArea(one: DesignedArea, sent: DesignedArea): boolean {
  const says = ({ SortNumber, Type, Size }: DesignedArea) => [SortNumber, Type, Size];
  if (!isSame(says(one), says(sent))) return false;
  return !sent.Chart.length || one.Chart.some((chart) => sent.Chart.some((other) => isAlike(chart, other)));
}

function isAlike(one: DesignedChart, other: DesignedChart): boolean {
  const says = ({ ChartName, ChartTypeId, Size, ParameterId, ReportDataProcessTypeId }: DesignedChart) =>
    [ChartName, ChartTypeId, Size, ParameterId, ReportDataProcessTypeId]; // prettier-ignore
  return isSame(says(one), says(other));
}
