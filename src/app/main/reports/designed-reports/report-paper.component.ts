import { Platform } from "@angular/cdk/platform";
import {
  afterRenderEffect,
  Component,
  ElementRef,
  inject,
  input,
  viewChildren,
  ViewEncapsulation,
} from "@angular/core";

import { drawingRatio } from "~/components/chart/zep-chart.component";
import { DesignedChartComponent } from "~/components/reports/design/designed-chart.component";
import type { DesignedReportPage } from "~/components/reports/design/designed-report-page";
import { ReportBoardComponent } from "~/components/reports/design/report-board.component";
import type { ZepProductListTableComponent } from "./product-list-table.component";
import { PAPER_RATIO, saveReport } from "./report-document";
import { type Part, placesOf } from "./report-pages";

/** So many pixels wide is a report laid out for its paper, whatever the window. */
const WIDTH = 900;

/** The report that a page shows a second time, beside the window, as it lies on paper. */
@Component({
  selector: "report-paper",
  imports: [DesignedChartComponent, ReportBoardComponent],
  providers: [{ provide: drawingRatio, useValue: PAPER_RATIO }],
  template: `
    @if (page().clickedGenerate()) {
      <zep-report-board [areas]="page().addedAreas()">
        <ng-template let-chart let-area="area" #chart>
          <zep-designed-chart [page]="page()" [chart]="chart" [area]="area" />
        </ng-template>
      </zep-report-board>
    }
  `,
  styles: `
    @use "theme/theme";

    report-paper {
      @include theme.desk;

      position: fixed;
      top: 0;
      right: 100vw;
      width: ${WIDTH}px;
      container: report / inline-size;
      font: var(--mat-sys-body-medium);
      text-size-adjust: none;
      forced-color-adjust: none;

      --zep-chart-limit: 100%;
      --zep-column-height: 0;

      // Nobody can press them there.
      button {
        display: none !important;
      }
    }
  `,
  // What stands inside is the page's.
  encapsulation: ViewEncapsulation.None,
  host: { inert: "" },
})
export class ReportPaperComponent {
  readonly page = input.required<DesignedReportPage>();
  /** Heads the report on the page. Its copy needs to read nothing. */
  readonly head = input<ZepProductListTableComponent>();

  private readonly charts = viewChildren(DesignedChartComponent);
  readonly #host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly #isWebKit = inject(Platform).WEBKIT;
  readonly #drawn = new Promise<void>((resolve) => {
    afterRenderEffect(() => {
      if (!this.head()?.isLoading() && this.charts().every((chart) => chart.isDone())) resolve();
    });
  });

  async save(fileName: string): Promise<void> {
    await this.#drawn;
    const head = this.head()?.element.cloneNode(true) as HTMLElement | undefined;
    if (head) this.#host.prepend(head);
    this.#keepWhole(head);
    const areas = [...this.#host.querySelectorAll<HTMLElement>(".report-list")];
    const parts = areas.map((area) =>
      (area === head ? [head] : [...area.querySelectorAll<HTMLElement>(".report-item")]).map(this.#partOf),
    );
    await saveReport(placesOf(parts, WIDTH), fileName, this.#isWebKit, head);
  }

  /**
   * In a picture letters may be a hair wider. What just fits would lose its end there. What doesn't is told whole in the head,
   * as nobody can ask a paper for it.
   */
  #keepWhole(head?: HTMLElement): void {
    for (const text of this.#host.querySelectorAll<HTMLElement>("[zepCutText]")) {
      if (text.scrollWidth <= text.clientWidth) text.style.overflow = "visible";
      else if (head?.contains(text)) text.style.whiteSpace = "normal";
    }
  }

  readonly #partOf = (content: HTMLElement): Part<HTMLElement> => {
    const { left, width, height } = content.getBoundingClientRect();
    return { content, x: left - this.#host.getBoundingClientRect().left, width, height };
  };
}
