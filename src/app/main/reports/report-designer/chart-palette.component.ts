import { CdkDrag, type CdkDragMove, CdkDropList } from "@angular/cdk/drag-drop";
import { Component, inject, input, model, output, resource, signal } from "@angular/core";
import { MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";

import { FailureComponent } from "~/components/notices/failure.component";
import { NameDirective } from "~/components/notices/name.directive";
import { WaitingDialComponent } from "~/components/notices/waiting-dial.component";
import { CompanyAssets } from "~/models/company-assets";
import { ChartTypeService } from "~/providers/entities/chart-type.service";
import { Texts } from "~/providers/texts/texts";
import type { DesignedChart } from "./layout";

/** What can be put on the board. */
export interface PaletteEntry {
  /** That of the chart type; 0 stands for an area. */
  Id: number;
  /** Is stored with charts and names their pictures, so it has no language. */
  Value: string;
  /** What people call it. */
  name: string;
}

/** There are stored ones, but no new ones are made. */
const HIDDEN = "Heatmap Chart";

/** The drawer from which areas and charts are dragged onto the board, or pressed. */
@Component({
  selector: "chart-palette",
  imports: [CdkDrag, CdkDropList, FailureComponent, MatIcon, MatIconButton, NameDirective, WaitingDialComponent],
  template: `
    <header>
      <button
        matIconButton
        type="button"
        [attr.aria-expanded]="rightOpened()"
        [zepName]="texts.get('LCOD_LBL_REPORTS')"
        (click)="rightOpened.set(!rightOpened())"
      >
        <mat-icon [svgIcon]="rightOpened() ? 'keyboard_double_arrow_right' : 'keyboard_double_arrow_left'" />
      </button>
      @if (rightOpened()) {
        <h2>{{ texts.get("LCOD_LBL_REPORTS") }}</h2>
      }
    </header>
    @if (!rightOpened()) {
      <!-- Only its button. -->
    } @else if (chartTypes.error(); as failure) {
      <zep-failure [error]="failure" (retry)="chartTypes.reload()" />
    } @else if (chartTypes.isLoading()) {
      <zep-waiting-dial />
    } @else if (chartTypes.hasValue() && chartTypes.value().length > 1) {
      <ul cdkDropList cdkDropListSortingDisabled cdkDropListOrientation="mixed">
        @for (entry of chartTypes.value(); track entry.Id) {
          <li
            cdkDrag
            [class.held]="held() === entry"
            (cdkDragStarted)="held.set(entry)"
            (cdkDragMoved)="moved.emit($event)"
            (cdkDragEnded)="held.set(undefined); dropped.emit(entry)"
          >
            <button type="button" [attr.aria-pressed]="picked() === entry" (click)="pressed.emit(entry)">
              <img alt="" draggable="false" width="120" height="100" [src]="pictureOf(entry)" />
              {{ entry.name }}
            </button>
          </li>
        }
      </ul>
    }
  `,
  styleUrl: "./chart-palette.component.scss",
  host: { "[class.open]": "rightOpened()" },
})
export class ChartPaletteComponent {
  readonly rightOpened = model(false);
  /** The entry that waits for its place. */
  readonly picked = input<PaletteEntry>();
  readonly pressed = output<PaletteEntry>();
  readonly moved = output<CdkDragMove>();
  readonly dropped = output<PaletteEntry>();

  protected readonly texts = inject(Texts);
  readonly #service = inject(ChartTypeService);
  protected readonly held = signal<PaletteEntry | undefined>(undefined);
  protected readonly chartTypes = resource({
    loader: async (): Promise<readonly PaletteEntry[]> => {
      const { dataList } = await this.#service.getChartTypes();
      const types = dataList.map(({ Id, ChartTypeTranslation: names = [] }) => ({
        Id,
        Value: names[0]?.Value ?? "",
        name: this.texts.name(names),
      }));
      const emptyArea = { Id: 0, Value: "Empty Area", name: this.texts.own("emptyArea") };
      return [emptyArea, ...types.filter(({ Value }) => Value !== HIDDEN)];
    },
  });

  /** What people call the type of a chart. */
  nameOf({ ChartTypeId }: DesignedChart): string | undefined {
    return this.chartTypes.hasValue() ? this.chartTypes.value().find(({ Id }) => Id === ChartTypeId)?.name : undefined;
  }

  protected pictureOf({ Value }: PaletteEntry): string {
    return `${CompanyAssets.imagePaths}report-types/${encodeURIComponent(Value)}.svg`;
  }
}
