/*
 * Shows when one fault was active on a product, as a paged table with fields for a period and a
 * class of durations. Applying the fields forgets the kept result and starts the list anew; the
 * next read searches once, and later pages are cut from that result. Answers become episodes with
 * a parsed start, a length and a row number before they are filtered or shown. The export takes
 * another path: it fetches the history without the fields and looks up the serial codes of the
 * units. Choosing a row emits its time span to the parent.
 */
import { Component, computed, inject, input, linkedSignal, output, signal } from "@angular/core";
import { MatButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";
import { endOfDay, isSameDay, parseISO, startOfDay, startOfToday } from "date-fns";

import { FaultStatusComponent } from "~/components/faults/fault-status.component";
import { ZepChoiceFieldComponent } from "~/components/fields/zep-choice-field/zep-choice-field.component";
import { CUSTOM_DATES } from "~/components/fields/zep-date-range-picker/fast-dates";
import { ZepDateRangePickerComponent } from "~/components/fields/zep-date-range-picker/zep-date-range-picker.component";
import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { deviceTime } from "~/models/device-time";
import type { FaultEpisode, FaultHistorySearch } from "~/models/history/records";
import { isoLocal } from "~/models/iso-local";
import { Kept } from "~/models/kept";
import { pageOf } from "~/models/query/page-of";
import { QueryBuilder } from "~/models/query/query-builder";
import { currentPeriod } from "~/models/report-period";
import { Response } from "~/models/response";
import type { FaultList } from "~/models/system/records";
import { DeviceService } from "~/providers/entities/device.service";
import { FaultHistoryService } from "~/providers/entities/fault-history.service";
import { REPORT_TIMEOUT } from "~/providers/rest/api";
import { Dates } from "~/providers/texts/dates";
import { Texts } from "~/providers/texts/texts";
import { durationClasses, type Episode, getCalculateTime, getTimeDiff, isOfClass } from "./episodes";

/** A time in which a product's way is looked at. */
export interface Span {
  start: Date;
  end: Date;
}

/**
 * When a product had a fault: all episodes of a month, or those that took about as long as the user says. The last month
 * comes first, or the one that ends with the day on which the product told of the fault last.
 */
@Component({
  selector: "fault-episodes",
  imports: [MatButton, MatIcon, ZepChoiceFieldComponent, ZepDateRangePickerComponent, ZepListPageComponent],
  templateUrl: "./fault-episodes.component.html",
  styleUrl: "./fault-episodes.component.scss",
})
export class FaultEpisodesComponent extends BaseListPageComponent<Episode> {
  readonly fault = input.required<FaultList>();
  /** The user wants to see where the product was. */
  readonly chosen = output<Span>();

  protected readonly texts = inject(Texts);
  readonly #dates = inject(Dates);
  readonly #history = inject(FaultHistoryService);
  readonly #devices = inject(DeviceService);
  /**
   * There is no entity service behind this list, since read and readAll are both overridden below.
   */
  readonly service = null;
  override readonly tableSize = 20;
  readonly list: ListDefinition<Episode> = {
    dataColumns: [
      {
        name: "FaultStartTime",
        label: "LCOD_LBL_START_DATE",
        fxShow: "xs",
        value: ({ FaultStartTime }) => timeOf(FaultStartTime),
        pipe: "figures",
        sortDisabled: true,
      },
      {
        name: "FaultEndTime",
        label: "LCOD_LBL_FINISH_DATE",
        fxShow: "xs",
        value: ({ FaultEndTime }) => timeOf(FaultEndTime),
        pipe: "figures",
        sortDisabled: true,
      },
      {
        name: "timeDiff",
        label: "LCOD_LBL_FAULT_TIME",
        fxShow: "xs",
        // An episode without a start or without an end has no length to tell, and the text is "-".
        value: (row) => getCalculateTime(timeOf(row.FaultStartTime), timeOf(row.FaultEndTime), this.texts),
        sortDisabled: true,
      },
      {
        name: "FaultStatus",
        label: "LCOD_LBL_FAULT_STATUS",
        fxShow: "xs",
        cell: FaultStatusComponent,
        sortDisabled: true,
      },
    ],
    notExpandable: true,
    actionColumns: [
      {
        icon: "map",
        tooltip: "LCOD_LBL_FAULT_HISTORY",
        onClick: (row) => this.getGpsHistories(row),
      },
    ],
    excel: {
      title: "LCOD_LBL_FAULT_HISTORY_LIST",
      isBare: true,
      columns: [
        { name: "SPN", label: "SPN" },
        { name: "FMI", label: "FMI" },
        { name: "OC", label: "OC" },
        { name: "FaultStatus", label: "LCOD_LBL_FAULT_STATUS", pipe: "faultStatus" },
        { name: "Id", label: "LCOD_LBL_PRODUCT", value: () => this.fault().Product?.Name },
        { name: "DeviceId", label: "LCOD_LBL_DEVICE", value: ({ DeviceId }) => this.#serialCodes.get(DeviceId) },
        { name: "SourceCanId", label: "LCOD_LBL_CAN_ID" },
        { name: "FaultStartTime", label: "LCOD_LBL_START_DATE", pipe: "date" },
        { name: "FaultEndTime", label: "LCOD_LBL_FINISH_DATE", pipe: "date" },
      ],
    },
  };

  /**
   * The place of a class is its Id, and isOfClass takes the same number: 3 is "3 – 6 hours" and
   * matches from 180 up to, but not including, 360 minutes. The texts field must be set before
   * this line.
   */
  protected readonly classes = durationClasses(this.texts);
  /** The last day of the first window. */
  readonly #lastDay = computed(() => {
    // If today is 20 May and the product last told of the fault on 10 January, the window ends on
    // 10 January and starts on 10 December. With a report of 5 May, or with no time at all, it
    // ends today.
    const told = deviceTime(this.fault().DeviceDateTime);
    return told && told < monthBefore(startOfToday()) ? startOfDay(told) : startOfToday();
  });
  /** What the fields hold. It counts from the next search on. */
  protected readonly days = signal<number | null | undefined>(CUSTOM_DATES);
  /**
   * What the user enters replaces the derived date until another fault is passed in; then both
   * ends are derived again.
   */
  protected readonly start = linkedSignal<Date | null | undefined>(() => monthBefore(this.#lastDay()));
  protected readonly end = linkedSignal<Date | null | undefined>(() => this.#lastDay());
  protected readonly time = signal<number | null>(null);
  /** Phones have no room for the fields and the rows. */
  protected readonly isOpen = signal(false);
  protected readonly summary = computed(() => {
    const dates = [this.start(), this.end()].map((date) => this.#dates.text(date, "dateTime")).join(" – ");
    // Without a chosen duration no class is found, and the filter drops the gap so that no
    // separator is left hanging.
    return [dates, this.classes.find(({ Id }) => Id === this.time())?.Name].filter(Boolean).join(" · ");
  });
  /** Was a duration ever asked for? Until then the search doesn't tell of any. */
  #hasTime = false;
  /** What the last search found. Going through its pages asks for nothing. */
  readonly #found = new Kept<readonly Episode[]>();
  /**
   * Filled before an export is built and kept afterwards, because the export's column reads it
   * synchronously.
   */
  readonly #serialCodes = new Map<number | null, string>();

  applyFilter(): void {
    this.isOpen.set(false);
    // The period is worked out once and written back, so the fields, the summary and the search
    // all use the same dates.
    const { start, end } = currentPeriod({ days: this.days(), start: this.start(), end: this.end() });
    this.start.set(start);
    this.end.set(end);
    this.#hasTime ||= this.time() !== null;
    // Must come before the list begins anew, or the next read would be served from the previous
    // search.
    this.#found.forget();
    this.beginAnew();
  }

  /** The last month, and every duration. */
  cancelFilter(): void {
    this.days.set(CUSTOM_DATES);
    this.start.set(monthBefore(startOfToday()));
    this.end.set(new Date());
    this.time.set(null);
    // Set here because applyFilter sets it only for a chosen duration. The search then sends Time
    // as null instead of leaving it out.
    this.#hasTime = true;
    this.applyFilter();
  }

  getGpsHistories({ since, FaultEndTime }: Episode): void {
    // Uses since and not FaultStartTime, which is null for episodes that began before the window.
    // An episode that still lasts is shown up to now.
    this.chosen.emit({ start: since, end: timeOf(FaultEndTime) ?? new Date() });
  }

  protected override async read(query: QueryBuilder): Promise<Response<Episode>> {
    // The kept value is the complete result, so the query serves just to cut out the page.
    return pageOf(await this.#found.get(() => this.#search()), query);
  }

  /** The whole history, whatever the fields say. */
  protected override async readAll(): Promise<Response<Episode>> {
    // Passes the fault itself instead of a search with a window, so no start is blanked out here.
    // It is given the timeout meant for reports.
    const episodes = await this.#history.getFaultHistoryGroupedByFaultData(this.fault(), REPORT_TIMEOUT);
    const rows = episodes.map(toEpisode);
    // Has to be awaited before the rows are handed over, since the export asks the map for the
    // serial codes without waiting.
    await this.#readSerialCodes(rows.map(({ DeviceId }) => DeviceId));
    return new Response(rows, 200);
  }

  /** The product may have had other units than today. */
  async #readSerialCodes(ids: readonly (number | null)[]): Promise<void> {
    const { Device } = this.fault();
    // The present unit comes with the fault, which saves a request when all episodes are from that
    // unit.
    if (Device) this.#serialCodes.set(Device.Id, Device.SerialCode);
    // For the ids 7, 7, null and 9, with 7 already known, the filter becomes "Id in (9)".
    const unknown = [...new Set(ids)].filter((id) => id !== null && !this.#serialCodes.has(id));
    // With nothing left to look up, the filter would be the empty list "Id in ()".
    if (!unknown.length) return;
    const query = new QueryBuilder().setSelect("Id, SerialCode").setFilter(`Id in (${unknown.join()})`);
    for (const { Id, SerialCode } of await this.#devices.find(query)) this.#serialCodes.set(Id, SerialCode);
  }

  async #search(): Promise<readonly Episode[]> {
    // The fields can be emptied, so a missing start falls back to a month before today and a
    // missing end to now.
    const window = { start: this.start() ?? monthBefore(startOfToday()), end: lastMoment(this.end() ?? new Date()) };
    const time = this.time();
    const { FaultDefinitionId, Spn, Fmi, ProductId, SourceCanId, DisplayCode, WarningCode } = this.fault();
    // The type makes Time optional and nullable, because the search tells apart a Time that is
    // absent, one that is null and one that holds a class.
    const search: Omit<FaultHistorySearch, "Time"> & { Time?: number | null } = {
      FaultDefinitionId,
      Spn,
      Fmi,
      ProductId,
      SourceCanId,
      DisplayCode,
      WarningCode,
      FaultStartTime: isoLocal(window.start),
      FaultEndTime: isoLocal(window.end),
      ...(this.#hasTime ? { Time: time } : {}),
    };
    const episodes = (await this.#history.getFaultHistoryGroupedByFaultData(search)).map(toEpisode);
    // The start is removed before the durations are compared, and the order matters: isOfClass
    // then sees the changed timeDiff and not the length counted from the reported start.
    return episodes
      .map((row) => (isSameDay(row.since, window.start) ? withoutStart(row, window.start) : row))
      .filter((row) => time === null || isOfClass(row, time));
  }
}

function timeOf(text: string | null): Date | null {
  return text ? parseISO(text) : null;
}

/**
 * Meant to be passed to map, whose index becomes the Id. It is therefore unique within one answer
 * but says nothing about the same episode in another. The Id stands after the spread so that it
 * wins over one in the row.
 */
function toEpisode(row: FaultEpisode, index: number): Episode {
  const since = parseISO(row.FaultStartTime);
  return { ...row, Id: index, since, timeDiff: getTimeDiff(since, timeOf(row.FaultEndTime)) };
}

/** It had begun when the window did. */
function withoutStart(row: Episode, since: Date): Episode {
  // since moves to the start of the window, so the map still has a moment to begin with although
  // the table shows no start.
  return { ...row, since, FaultStartTime: null, timeDiff: null };
}

/** The same day of the month before; one that it lacks runs over into this month. */
function monthBefore(date: Date): Date {
  // Works on a copy, as setMonth changes the date in place. From 31 March it arrives at 31
  // February, which becomes 3 March, or 2 March in a leap year.
  const before = new Date(date);
  before.setMonth(date.getMonth() - 1);
  return before;
}

/** A day that ends the window belongs to it. */
function lastMoment(end: Date): Date {
  // Midnight is read as a date without a time: 5 May 00:00 becomes the last millisecond of 5 May,
  // while 5 May 14:30 stays as it is.
  return end.getTime() === startOfDay(end).getTime() ? endOfDay(end) : end;
}
