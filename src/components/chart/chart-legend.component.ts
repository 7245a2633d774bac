/*
 * Lists chart entries with their marks, either as a wrapping row or as a column with figures at
 * the end. The entries go through together first, so the template sees the merged rows and not the
 * input itself. The kind only decides whether the marks are drawn as lines, which an area chart's
 * are not.
 */
import { Component, computed, inject, input } from "@angular/core";

import { CutTextDirective } from "~/components/notices/cut-text.directive";
import type { ChartKind } from "~/models/chart";
import { Texts } from "~/providers/texts/texts";
import { type ChartEntry, together } from "./chart-entries";
import { ChartMarkComponent } from "./chart-mark.component";

/** The names of what a chart shows: in a row above it, or in a list beside it that tells the values, too. */
@Component({
  selector: "zep-chart-legend",
  imports: [ChartMarkComponent, CutTextDirective],
  template: `
    <ul [class.list]="isList()">
      @for (entry of shown(); track $index) {
        <li>
          <zep-chart-mark [entry]="entry" [isLine]="kind() === 'line'" />
          @if (isList()) {
            <span class="name">{{ entry.name }}</span>
            <span class="value">{{ entry.figure }}</span>
          } @else {
            <span zepCutText>{{ entry.name }}</span>
            @if (entry.figure) {
              <span class="figure">: {{ entry.figure }}</span>
            }
          }
        </li>
      }
    </ul>
  `,
  styles: `
    ul {
      display: flex;
      flex-wrap: wrap;
      gap: 4px 16px;
      margin: 0;
      padding: 0;
      list-style: none;
      font: var(--mat-sys-body-small);
    }

    li {
      display: flex;
      align-items: center;
      gap: 8px;
      min-width: 0;
      max-width: 100%;
    }

    li > span:not(.name, .figure) {
      max-width: var(--zep-chart-name);
    }

    .figure {
      flex: none;
      margin-left: -8px;
      white-space: pre;
    }

    .list {
      flex-direction: column;
      flex-wrap: nowrap;
      gap: 0;
    }

    .list li {
      padding: 5px 0;
      border-bottom: 1px solid var(--mat-sys-outline-variant);
    }

    .list li:last-child {
      border-bottom: none;
    }

    .name {
      flex: 1;
      min-width: 0;
      overflow-wrap: anywhere;
    }

    .value {
      font-weight: 500;
    }
  `,
})
export class ChartLegendComponent {
  readonly entries = input.required<readonly ChartEntry[]>();
  readonly kind = input.required<ChartKind>();
  /**
   * In the row a figure follows its name after a colon, and only if there is one; in the list its
   * cell is there even when empty.
   */
  readonly isList = input(false);
  protected readonly texts = inject(Texts);

  /** Those that look alike are named once. */
  protected readonly shown = computed(() => together(this.entries(), this.texts.own("others")));
}
