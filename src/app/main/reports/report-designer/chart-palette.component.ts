/*
 * Shows a drawer with one entry for an empty area and one for each chart type offered, and reports
 * what the user does with them; it changes nothing on the board itself. A press is handed on as it
 * is, and the parent sends the choice back through `picked`. A drag is told as a run of places
 * followed by the entry, so the parent must remember what lay under the last place. While the
 * drawer is closed or on a phone nothing can be dragged.
 */
import { CdkDrag, CdkDropList, DragDropRegistry, type Point } from "@angular/cdk/drag-drop";
import { Component, inject, input, model, output, resource, signal } from "@angular/core";
import { takeUntilDestroyed } from "@angular/core/rxjs-interop";
import { MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";

import { FailureComponent } from "~/components/notices/failure.component";
import { NameDirective } from "~/components/notices/name.directive";
import { WaitingDialComponent } from "~/components/notices/waiting-dial.component";
import { CompanyAssets } from "~/models/company-assets";
import { ChartTypeService } from "~/providers/entities/chart-type.service";
import { phoneLayout } from "~/providers/platform/phone-layout";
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
            [cdkDragDisabled]="isPhone()"
            [cdkDragStartDelay]="{ touch: 700, mouse: 0 }"
            [class.held]="held() === entry"
            (cdkDragStarted)="held.set(entry)"
            (cdkDragMoved)="move($event.pointerPosition)"
            (cdkDragEnded)="end($event.dropPoint, entry)"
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
  /**
   * Two-way, as the page also closes the drawer, for example by Escape. The chart types are loaded
   * with the component, not by opening it.
   */
  readonly rightOpened = model(false);
  /** The entry that waits for its place. */
  readonly picked = input<PaletteEntry>();
  /**
   * Comes for an entry that is already picked, too: whether a second press takes the choice back
   * is up to the parent.
   */
  readonly pressed = output<PaletteEntry>();
  /** Where in the window the dragged entry is now. */
  readonly moved = output<Point>();
  /**
   * Follows the end of a drag wherever that is, even beside every area. It carries no place: the
   * last `moved` before it counts.
   */
  readonly dropped = output<PaletteEntry>();

  protected readonly texts = inject(Texts);
  readonly #service = inject(ChartTypeService);
  protected readonly isPhone = phoneLayout();
  protected readonly held = signal<PaletteEntry | undefined>(undefined);
  /**
   * Set only during a drag, so that scrolling at other times reports nothing.
   */
  #place?: Point;
  protected readonly chartTypes = resource({
    loader: async (): Promise<readonly PaletteEntry[]> => {
      const { dataList } = await this.#service.getChartTypes();
      // The first translation gives `Value`, whatever the user's language is, while `name` is
      // chosen by the texts. Without a translation `Value` is empty.
      const types = dataList.map(({ Id, ChartTypeTranslation: names = [] }) => ({
        Id,
        Value: names[0]?.Value ?? "",
        name: this.texts.name(names),
      }));
      // The page tells an area from a chart by this 0, so the entry must keep it. Being there in
      // any case, it is also why the template asks for more than one entry before it shows the
      // list.
      const emptyArea = { Id: 0, Value: "Empty Area", name: this.texts.own("emptyArea") };
      return [emptyArea, ...types.filter(({ Value }) => Value !== HIDDEN)];
    },
  });

  constructor() {
    // The wheel moves the board below a pointer that rests.
    inject(DragDropRegistry)
      .scrolled()
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.#place && this.moved.emit(this.#place));
  }

  /** What people call the type of a chart. */
  nameOf({ ChartTypeId }: DesignedChart): string | undefined {
    // Reading the value of a resource that has failed throws, so `hasValue` is asked first. Until
    // the types are there, and for a type that the list leaves out, the result is undefined.
    return this.chartTypes.hasValue() ? this.chartTypes.value().find(({ Id }) => Id === ChartTypeId)?.name : undefined;
  }

  protected move(place: Point): void {
    this.#place = place;
    this.moved.emit(place);
  }

  /**
   * The order matters: the final place goes out first, so that the parent knows the area under it
   * when `dropped` arrives. Outputs emit synchronously, so nothing comes between the two.
   */
  protected end(place: Point, entry: PaletteEntry): void {
    this.held.set(undefined);
    this.moved.emit(place);
    this.#place = undefined;
    this.dropped.emit(entry);
  }

  protected pictureOf({ Value }: PaletteEntry): string {
    // The values hold spaces, so they are encoded: "Empty Area" leads to "Empty%20Area.svg".
    return `${CompanyAssets.imagePaths}report-types/${encodeURIComponent(Value)}.svg`;
  }
}
