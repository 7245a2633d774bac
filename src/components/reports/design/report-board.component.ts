import { NgTemplateOutlet } from "@angular/common";
import { Component, contentChild, input, type TemplateRef } from "@angular/core";

import type { Draft } from "~/models/draft";
import type { Area, Chart } from "~/models/system/records";

/** What a board shows: areas and charts that are stored or are yet to be. */
export type BoardArea = Pick<Area, "Size" | "Type"> & { Chart?: readonly Draft<Chart>[] };

/**
 * Lays a designed report out: areas by their share of the board, charts by their share of the area. What doesn't fit into
 * a line begins the next one. `#chart` draws a chart; what `#area` draws lies in an area before its charts. It goes by the
 * room in the container `report`.
 */
@Component({
  selector: "zep-report-board",
  imports: [NgTemplateOutlet],
  template: `
    @for (area of areas(); track $index) {
      <section class="report-list" [style.--size]="shareOf(area.Size)">
        <div class="report-item-control" [class.column]="area.Type === 'column'">
          <ng-container *ngTemplateOutlet="tools() ?? null; context: { $implicit: area }" />
          @for (chart of area.Chart; track chart.Id || chart) {
            <div class="report-item" [style.--size]="shareOf(chart.Size)">
              <ng-container *ngTemplateOutlet="drawing(); context: { $implicit: chart, area }" />
            </div>
          }
        </div>
      </section>
    }
  `,
  styles: `
    @use "theme/widths";

    :host {
      display: flex;
      flex-wrap: wrap;
      // The hairlines around all are cut off.
      overflow: hidden;
    }

    .report-list,
    .report-item {
      --share: var(--size);

      flex: none;
      box-sizing: border-box;
      width: var(--share);
    }

    .report-list {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      padding: var(--zep-board-gap, 0);
    }

    // On paper columns are parted: there they don't stretch what stands beside them.
    .report-list:has(> .column > .report-item + .report-item) {
      height: var(--zep-column-height, auto);
    }

    .report-item-control {
      position: relative;
      display: flex;
      flex-wrap: wrap;
      min-height: var(--zep-area-height, 0);
    }

    .column {
      flex-flow: column nowrap;

      .report-item {
        flex: 1 0 auto;
      }
    }

    // Of two neighbours the second covers the first one's line, so that there is one.
    .report-item-control,
    .report-item {
      background: var(--mat-sys-surface);
      box-shadow: 0 0 0 1px var(--mat-sys-outline-variant);
    }

    @include widths.phone-room(report) {
      .report-list,
      .report-item {
        --share: 100%;
      }
    }
  `,
})
export class ReportBoardComponent<A extends BoardArea> {
  readonly areas = input.required<readonly A[]>();
  protected readonly drawing = contentChild.required<TemplateRef<unknown>>("chart");
  protected readonly tools = contentChild<TemplateRef<unknown>>("area");

  /** What was stored without a size would have no width. */
  protected shareOf(size: number | null | undefined): string {
    return `${size && size > 0 ? size : 100}%`;
  }
}
