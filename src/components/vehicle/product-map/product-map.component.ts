/*
 * Reads the GPS history of one product for a period and shows it as a track on a map or as a paged
 * table. At the start the component settles the product and the dates, then fetches; the answer
 * lands in one reading, from which the rows are derived. The map points and the table's page both
 * derive from these rows, so switching between the two views asks for nothing new. Sorting and
 * paging also work in memory on the rows already loaded.
 */
import { Component, computed, inject, input, linkedSignal, type OnInit, signal, viewChild } from "@angular/core";
import { MatButton, MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";
import { ActivatedRoute } from "@angular/router";
import { endOfToday, startOfToday, subMonths } from "date-fns";

import { CUSTOM_DATES } from "~/components/fields/zep-date-range-picker/fast-dates";
import { ZepDateRangePickerComponent } from "~/components/fields/zep-date-range-picker/zep-date-range-picker.component";
import type { ZEPDataTableColumnData } from "~/components/list/zep-data-table/columns";
import { ZepDataTableComponent } from "~/components/list/zep-data-table/zep-data-table.component";
import { type SortChange, ZepPaginatorComponent } from "~/components/list/zep-paginator.component";
import { MapTypeMenuComponent } from "~/components/map/map-type-menu.component";
import { firstMap, type MapEntry, type MapType } from "~/components/map/map-types";
import { BusyBarComponent } from "~/components/notices/busy-bar.component";
import { FailureComponent } from "~/components/notices/failure.component";
import { LateCodeComponent } from "~/components/notices/late-code.component";
import { MessageComponent } from "~/components/notices/message.component";
import { NameDirective } from "~/components/notices/name.directive";
import { ZepGpsHistoryMapComponent } from "~/components/vehicle/zep-gps-history-map/zep-gps-history-map.component";
import { deviceTime } from "~/models/device-time";
import type { GpsHistory } from "~/models/history/records";
import { QueryBuilder } from "~/models/query/query-builder";
import { currentPeriod } from "~/models/report-period";
import type { Response } from "~/models/response";
import { sorted } from "~/models/sorted";
import type { Product } from "~/models/system/records";
import { GpsHistoryService } from "~/providers/entities/gps-history.service";
import { LateCode } from "~/providers/platform/late-code";
import { Reading } from "~/providers/rest/reading";
import { Dates } from "~/providers/texts/dates";
import { Texts } from "~/providers/texts/texts";
import { constructMapData, type Describe, filterConsecutiveZeroGnssSpeed } from "./track";

/**
 * One object for the whole module, so each instance of the component hands the same one to its
 * template.
 */
const trackCode = new LateCode(() => import("~/components/vehicle/zep-gps-history-map/zep-gps-history-map.component"));

/** Where a product has been in a period: as a way on the map, which it can go again, or as a table. */
@Component({
  selector: "product-map-component",
  imports: [
    BusyBarComponent,
    FailureComponent,
    LateCodeComponent,
    MapTypeMenuComponent,
    MatButton,
    MatIcon,
    MatIconButton,
    MessageComponent,
    NameDirective,
    ZepDataTableComponent,
    ZepDateRangePickerComponent,
    ZepGpsHistoryMapComponent,
    ZepPaginatorComponent,
  ],
  templateUrl: "./product-map.component.html",
  styleUrl: "./product-map.component.scss",
})
export class ProductMapComponent implements OnInit {
  /** The product; that of the page's address without one. It and the dates are read once, at the start. */
  readonly id = input<number>();
  readonly product = input<Product>();
  /** The period to begin with, when both are given; else today. */
  readonly startDate = input<Date | string>();
  readonly endDate = input<Date | string>();

  protected readonly texts = inject(Texts);
  protected readonly trackCode = trackCode;
  readonly #dates = inject(Dates);
  readonly #history = inject(GpsHistoryService);
  readonly #route = inject(ActivatedRoute);
  readonly #query = new QueryBuilder();
  /**
   * 0 stands for no product, and fetchGpsHistory then asks for nothing.
   */
  #productId = 0;

  /**
   * The dates are the wish and the result at once: each fetch reads both and writes back the
   * bounds that it really asked for.
   */
  protected readonly minDate = signal<Date | null | undefined>(startOfToday());
  protected readonly maxDate = signal<Date | null | undefined>(endOfToday());
  /** The quick period that the dates stand for. */
  protected readonly selectedDays = signal<number | null | undefined>(0);
  protected readonly customDates = CUSTOM_DATES;
  /**
   * Reckoned once per instance. Where the earlier month is shorter, its last day counts: 31 August
   * gives the last day of February.
   */
  protected readonly minMinDate = subMonths(startOfToday(), 6);
  protected readonly period = computed(() =>
    [this.minDate(), this.maxDate()].map((date) => this.#dates.text(date)).join(" – "),
  );

  protected readonly reading = new Reading<Response<GpsHistory>>();
  /**
   * An empty list stands in until there is an answer, so whatever derives from the rows needs no
   * check of its own.
   */
  protected readonly rows = computed(() => this.reading.value()?.dataList ?? []);

  protected readonly mode = signal<"map" | "list">("map");
  protected readonly panelOpenState = signal(true);

  protected readonly isPoint = signal(true);
  protected readonly drawLines = signal(false);
  protected readonly maps = signal<readonly MapEntry[]>([firstMap]);
  /**
   * Fixed, as the list of maps starts with one entry and selectMapType swaps that entry without
   * adding another.
   */
  protected readonly selectedMapIndex = 0;
  /**
   * Standing positions go before the points are numbered, so the labels on the map run without
   * gaps. The describing function is a field set further down; that works because a computed runs
   * when it is first read, not when it is declared.
   */
  protected readonly mapData = computed(() =>
    constructMapData(filterConsecutiveZeroGnssSpeed(this.rows()), this.#describe),
  );
  /** The period has no record. */
  protected readonly isEmpty = computed(() => !this.reading.isLoading() && !this.rows().length);
  /** Its code comes after the page's own. */
  protected readonly track = viewChild<ZepGpsHistoryMapComponent>("track");
  /**
   * Playing needs the map's view, which is undefined until it is rendered, at least one row, and a
   * reading that didn't fail.
   */
  protected readonly canPlay = computed(() => !!this.track() && this.rows().length > 0 && !this.reading.failure());
  protected readonly timerRunning = signal(false);

  /**
   * Each name must be a field of the record, because sorting takes it as the key with which it
   * reads the row.
   */
  protected readonly displayedColumns: readonly ZEPDataTableColumnData<GpsHistory>[] = [
    {
      name: "DeviceDateTime",
      label: "LCOD_LBL_DEVICE_DATE",
      fxShow: "xs",
      // Gives the pipe milliseconds to format. Sorting doesn't pass through here but compares the
      // field as it came.
      value: (row) => deviceTime(row.DeviceDateTime)?.getTime(),
      pipe: "longDate",
    },
    { name: "Latitude", label: "LCOD_LBL_LATITUDE", fxShow: "xs" },
    { name: "Longitude", label: "LCOD_LBL_LONGITUDE", fxShow: "xs" },
    { name: "Altitude", label: "LCOD_LBL_ALTITUDE", unit: "ft", fxShow: "xs", type: "number" },
    { name: "DeviceSerialCode", label: "LCOD_LBL_DEVICE", fxShow: "xs" },
  ];
  protected readonly activeSort = signal<SortChange>({ active: "DeviceDateTime", direction: "asc" });
  protected readonly sorter = { sort: (change: SortChange) => this.onSort(change) };
  /** Without a direction the rows stay as they were sorted last. */
  readonly #sortedRows = linkedSignal<{ rows: GpsHistory[]; sort: SortChange }, GpsHistory[]>({
    // Bundles both signals, so that a change of either runs the computation and the former rows
    // can be compared with the present ones.
    source: () => ({ rows: this.rows(), sort: this.activeSort() }),
    computation: ({ rows, sort: { active, direction } }, previous) => {
      if (direction) return sorted(rows, (row) => row[active as keyof GpsHistory], direction);
      // The same array means that only the sorting was switched off, so the last order is kept.
      // Another array means a new answer, which then stands in the order in which it came.
      return previous?.source.rows === rows ? previous.value : rows;
    },
  });
  /** The paginator writes here which rows it wants. */
  protected readonly pageQuery = new QueryBuilder();
  protected readonly tableSize = signal(10);
  protected readonly currentPage = signal(0);
  /**
   * Undefined means that the first answer is still awaited, an empty list that there is nothing to
   * show.
   */
  protected readonly shownRows = computed(() => {
    if (!this.reading.value() && this.reading.isLoading()) return undefined;
    // Pages count from 0: page 2 at size 10 begins at row 20 and ends before row 30. A last page
    // that isn't full just comes out shorter.
    const [first, size] = [this.currentPage() * this.tableSize(), this.tableSize()];
    return this.#sortedRows().slice(first, first + size);
  });

  ngOnInit(): void {
    // An id of 0 also falls through to the address. A missing parameter becomes 0 and one that is
    // no number NaN; fetchGpsHistory stops at both.
    this.#productId = this.id() || Number(this.#route.snapshot.paramMap.get("id"));
    const [start, end] = [this.startDate(), this.endDate()];
    // One date alone is ignored. With both, the period must be marked as custom before the fetch,
    // which reads that mark along with the dates.
    if (start && end) {
      this.minDate.set(new Date(start));
      this.maxDate.set(new Date(end));
      this.selectedDays.set(CUSTOM_DATES);
    }
    void this.fetchGpsHistory();
  }

  async fetchGpsHistory(): Promise<void> {
    // Turns away 0, NaN and fractions before they get into the filter.
    if (!this.#productId || !Number.isInteger(this.#productId)) return;
    const { start, end } = currentPeriod({ days: this.selectedDays(), start: this.minDate(), end: this.maxDate() });
    // The period shown is thereby the one asked for, also when it came from a quick choice.
    this.minDate.set(start);
    this.maxDate.set(end);
    this.#query
      .setSelect("Id, DeviceDateTime, Latitude, Longitude, Altitude, DeviceSerialCode, GnssSpeed, GnssTrueCourse")
      .setFilter(this.#constructFilter(start, end));
    await this.reading.start(() => this.#history.setQueryBuilder(this.#query).getGpsHistoryForView());
    // The new rows may fill fewer pages: with 12 rows at size 10, staying on page 5 would begin at
    // row 50 and show an empty table.
    this.currentPage.set(0);
  }

  /** A quick period is whole at once; dates are typed one after the other. */
  protected choose(days: number | null | undefined): void {
    // Set before the fetch, which takes the length of the period from here.
    this.selectedDays.set(days);
    if (days !== CUSTOM_DATES) void this.fetchGpsHistory();
  }

  protected changeMode(): void {
    this.mode.update((mode) => (mode === "map" ? "list" : "map"));
  }

  protected onSort(change: SortChange): void {
    this.activeSort.set(change);
    this.currentPage.set(0);
  }

  protected onPaginate(): void {
    const size = this.pageQuery.getTop()!;
    // With the size unchanged there is nothing to do here, and going on would throw the user back
    // to the first page.
    if (size === this.tableSize()) return;
    this.tableSize.set(size);
    this.currentPage.set(0);
  }

  protected pointStateChange(): void {
    // Both switches also reset the timer of the track. While the map isn't rendered, only the
    // setting changes.
    this.isPoint.update((isPoint) => !isPoint);
    this.track()?.resetTimer();
  }

  protected linesStateChange(): void {
    this.drawLines.update((drawLines) => !drawLines);
    this.track()?.resetTimer();
  }

  protected selectMapType(mapType: MapType): void {
    // Builds a new list and a new entry, since a signal tells its readers nothing when the same
    // array is set again.
    this.maps.update((maps) => maps.map((map, index) => (index === this.selectedMapIndex ? { ...map, mapType } : map)));
  }

  protected onTimerStatusChange(isRunning: boolean): void {
    this.timerRunning.set(isRunning);
  }

  protected togglePlayback(): void {
    // The running state isn't set here; it follows through onTimerStatusChange.
    if (this.timerRunning()) this.track()?.pauseTimer();
    else this.track()?.startTimer();
  }

  /**
   * A record with either coordinate at 0 is left out, not just one with both. A bound that is
   * missing drops its condition, which leaves the period open on that side.
   */
  #constructFilter(start?: Date | null, end?: Date | null): string {
    return [
      `(ProductId eq ${this.#productId})`,
      "(Latitude ne 0)",
      "(Longitude ne 0)",
      ...(start ? [`(DeviceDateTime ge ${toUtc(start)})`] : []),
      ...(end ? [`(DeviceDateTime le ${toUtc(end)})`] : []),
    ].join(" and ");
  }

  /**
   * A Map keeps the order of insertion, so the order here is the order of the values. The track
   * calls this when a point's info is read, not for each row beforehand.
   */
  readonly #describe: Describe = (row) =>
    new Map<string, unknown>([
      [this.texts.get("LCOD_LBL_DEVICE"), row.DeviceSerialCode],
      [this.texts.get("LCOD_LBL_DATE"), this.#dates.text(deviceTime(row.DeviceDateTime))],
      [this.texts.get("LCOD_LBL_LATITUDE"), row.Latitude],
      [this.texts.get("LCOD_LBL_LONGITUDE"), row.Longitude],
      [`${this.texts.get("LCOD_LBL_ALTITUDE")} (ft)`, row.Altitude],
      [this.texts.get("LCOD_LBL_GNSS_SPEED"), row.GnssSpeed],
    ]);
}

/** A time as the history is asked for it: to the second, in UTC. */
function toUtc(date: Date): string {
  // The first 19 characters end with the seconds: 2027-03-01T08:15:30.250Z becomes
  // 2027-03-01T08:15:30Z. An invalid date throws in toISOString.
  return `${date.toISOString().slice(0, 19)}Z`;
}
