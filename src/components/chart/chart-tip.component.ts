/*
 * Lists the values at the pointer, a row for each entry with its mark, name and value, below a
 * heading if there is one. It computes nothing: values arrive as finished text. Its place comes
 * from outside, as the styles give none but for the narrow form, and it lets the pointer through
 * to what lies below.
 */
import { Component, input } from "@angular/core";

import { ChartMarkComponent } from "./chart-mark.component";
import type { ChartEntry } from "./chart-entries";

/**
 * An empty heading leaves its line out. Rows are tracked by their place, so entries may share a
 * name.
 */
export interface ChartTip {
  heading: string;
  rows: readonly { entry: ChartEntry; value: string }[];
}

/** Tells the values at the pointer. */
@Component({
  selector: "zep-chart-tip",
  imports: [ChartMarkComponent],
  template: `
    @if (tip().heading; as heading) {
      <div>{{ heading }}</div>
    }
    @for (row of tip().rows; track $index) {
      <div class="row">
        <zep-chart-mark [entry]="row.entry" />
        <span class="name">{{ row.entry.name }}</span>
        <b>{{ row.value }}</b>
      </div>
    }
  `,
  styles: `
    :host {
      position: absolute;
      z-index: 1;
      max-width: min(320px, 80%);
      box-sizing: border-box;
      padding: 8px 12px;
      background: var(--mat-sys-surface);
      border: 1px solid var(--mat-sys-outline-variant);
      border-radius: 4px;
      box-shadow: var(--mat-sys-level2);
      font: var(--mat-sys-body-small);
      pointer-events: none;
    }

    // Beside the finger there is no room for names.
    :host(.narrow) {
      right: 0;
      left: 0;
      width: max-content;
      max-width: 100%;
      margin: 0 auto;
    }

    .row {
      display: flex;
      align-items: center;
      gap: 8px;
    }

    .name {
      flex: 1;
      min-width: 0;
      overflow-wrap: anywhere;
    }

    b {
      font-weight: 500;
      white-space: nowrap;
    }
  `,
})
export class ChartTipComponent {
  readonly tip = input.required<ChartTip>();
}
