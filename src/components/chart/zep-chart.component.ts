import {
  afterNextRender,
  Component,
  computed,
  DestroyRef,
  effect,
  type ElementRef,
  inject,
  InjectionToken,
  input,
  model,
  signal,
  untracked,
  viewChild,
} from "@angular/core";
import { MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";
import { format } from "date-fns";

import { CutTextDirective } from "~/components/notices/cut-text.directive";
import { FailureComponent } from "~/components/notices/failure.component";
import { NothingFoundComponent } from "~/components/notices/nothing-found.component";
import type { ChartOptions } from "~/models/chart";
import { saveFile } from "~/providers/platform/save-file";
import { LocaleService } from "~/providers/texts/locale.service";
import { Texts } from "~/providers/texts/texts";
import type { Part } from "./axis-chart";
import { chartEntries, seriesOf, together } from "./chart-entries";
import { ChartHeadComponent } from "./chart-head.component";
import { ChartLegendComponent } from "./chart-legend.component";
import { withOthers } from "./chart-others";
import { type ChartTip, ChartTipComponent } from "./chart-tip.component";
import {
  csvOf,
  hasSteps,
  hasValues,
  isFigure,
  isShares,
  measured,
  nearest,
  numberText,
  pointAt,
  rangeOf,
  stepsOf,
  timesOf,
} from "./chart-values";
import type { Drawing, Pointed } from "./drawing";
import { drawingCode } from "./drawing-code";
import { drawingTurn } from "./drawing-turns";
import { ringsOf, type Size } from "./rings";

/** A drag shorter than this, in pixels, was meant as a press. */
const MIN_DRAG = 8;

/** So many presses of an arrow key lead from one end of the time to the other, at most. */
const MAX_STEPS = 100;

/** So many values are told at once: those nearest to the pointer. */
const MAX_TOLD = 10;

/** Beside its ring a name with its value needs so many pixels. */
const MIN_NAME: Size = { width: 144, height: 16 };

/** Before the browser has laid a drawing out. */
const unknown: Size = { width: 0, height: 0 };

/** How many dots a pixel of a drawing has: as many as the screen, unless it is drawn for something else. */
export const drawingRatio = new InjectionToken<number | undefined>("drawing ratio", { factory: () => undefined });

/**
 * Draws what the neutral chart model says. All that can be read (names, values, tools) are elements; the library that
 * draws the rest is loaded with the first chart.
 */
@Component({
  selector: "zep-chart",
  imports: [
    ChartHeadComponent,
    ChartLegendComponent,
    ChartTipComponent,
    CutTextDirective,
    FailureComponent,
    MatIcon,
    MatIconButton,
    NothingFoundComponent,
  ],
  templateUrl: "./zep-chart.component.html",
  styleUrl: "./zep-chart.component.scss",
  host: {
    "[class.beside]": "isBeside()",
    "[class.below]": "isBelow()",
    "[style.--chart-height.px]": "options().height",
  },
})
export class ZepChartComponent {
  readonly options = input.required<ChartOptions>();
  /** The place of a series that stands out while the others pale. */
  readonly highlighted = input<number>();
  /** What the user has chosen of the time. Another drawing of the same chart can begin with it. */
  readonly part = model<Part>();

  protected readonly texts = inject(Texts);
  readonly #locale = inject(LocaleService);
  readonly #ratio = inject(drawingRatio);
  private readonly stage = viewChild.required<ElementRef<HTMLElement>>("stage");
  private readonly canvas = viewChild.required<ElementRef<HTMLElement>>("canvas");
  readonly #drawing = signal<Drawing | undefined>(undefined);
  readonly #hasDrawn = signal(false);
  readonly #pointed = signal<Pointed>(undefined);
  /** The keyboard is at a time, which stays the same one when newer values come; the pointer is at a place. */
  #isByKey = false;
  #isClosed = false;

  protected readonly size = signal(unknown);
  readonly #hasRoom = computed(() => this.size().width > 0 && this.size().height > 0);
  protected readonly hasFailed = signal(false);
  protected readonly isReady = computed(() => this.#drawing() !== undefined);
  protected readonly isZoomed = computed(() => this.part() !== undefined);
  protected readonly pointer = signal({ x: 0, y: 0 });
  /** Where the user has begun to choose a part of the time, and is now. */
  protected readonly drag = signal<{ start: number; end: number } | undefined>(undefined);
  protected readonly chosen = computed(() => {
    const drag = this.drag();
    return drag && { from: Math.min(drag.start, drag.end), to: Math.max(drag.start, drag.end) };
  });

  /** What can be told apart. Files have all. */
  protected readonly shown = computed(() => withOthers(this.options(), this.texts.own("others")));
  protected readonly isOverTime = computed(() => seriesOf(this.shown()).length > 0);
  readonly #isRings = computed(() => this.shown().kind === "radialBar" && !this.isOverTime());
  protected readonly entries = computed(() => {
    const shown = this.shown();
    const entries = chartEntries(shown);
    if (this.isOverTime()) return entries;
    const { process, yAxes } = shown;
    // Slices and rings of one colour would be one to the eye anyway. No ring is longer than the whole.
    const isSum = process === "sum" && !isShares(shown);
    const parts = together(entries, this.texts.own("others"), isSum ? "avg" : process);
    if (!isShares(shown)) return parts;
    return parts.map((entry) => ({ ...entry, figure: measured(entry.value!, yAxes.at(0)?.unit) }));
  });
  readonly #times = computed(() => stepsOf(this.shown()) ?? timesOf(this.shown()));
  protected readonly isEmpty = computed(() => (this.isOverTime() ? !hasValues(this.shown()) : !this.entries().length));
  /** All that it can show is there. */
  readonly isDone = computed(() => {
    const isTooSmall = this.size() !== unknown && !this.#hasRoom();
    return this.isEmpty() || this.hasFailed() || isTooSmall || this.#hasDrawn();
  });
  protected readonly isBeside = computed(() => this.options().legend === "beside" && !this.#isRings());
  protected readonly isBelow = computed(() => this.options().legend === "below");
  protected readonly isList = computed(() => this.isBeside() || this.isBelow());
  /** What is named nowhere else. */
  protected readonly legend = computed(() => {
    const isOnDrawing = this.isEmpty() || this.options().kind === "heatmap" || this.ringNames();
    const isAlone = isFigure(this.options()) || (this.isOverTime() && this.entries().length === 1);
    if (isOnDrawing || (isAlone && !this.options().namesOne)) return [];
    if (isFigure(this.options())) return this.entries().map((entry) => ({ ...entry, figure: undefined }));
    return this.entries().filter(({ isListed }) => !isListed);
  });
  protected readonly scale = computed(() => {
    const [min, max] = this.shown().kind === "heatmap" ? rangeOf(this.shown()) : [0, 0];
    return min < max ? { min: numberText(min), max: numberText(max), color: this.entries()[0].color } : undefined;
  });
  /** Rings that end at three quarters leave room for their names, each beside the start of its ring. */
  protected readonly ringNames = computed(() => {
    if (!this.#isRings() || this.options().legend !== "beside") return undefined;
    const { x, y, radius, pitch } = ringsOf(this.options(), this.entries(), this.size());
    const width = x - 8;
    if (width < MIN_NAME.width || pitch < MIN_NAME.height) return undefined;
    return { width, top: y - radius, pitch };
  });
  protected readonly description = computed(() => {
    const names = this.entries().map(({ name, figure }) => (figure ? `${name}: ${figure}` : name));
    return [this.options().title, ...names].filter(Boolean).join(", ");
  });
  /** Which of the times the pointer or the keyboard is at. */
  protected readonly step = computed(() => {
    const [at, times] = [this.#pointed(), this.#times()];
    return at && "time" in at && times.length ? nearest(times, at.time, (time) => time) : undefined;
  });
  protected readonly lastStep = computed(() => this.#times().length - 1);
  protected readonly tip = computed(() => {
    const [at, step] = [this.#pointed(), this.step()];
    if (!at || this.drag()) return undefined;
    if ("slice" in at) return this.#sliceTip(at.slice);
    return step === undefined ? undefined : this.#timeTip(step);
  });
  /** The same for those who can't see it. */
  protected readonly tipText = computed(() => {
    const { heading = "", rows = [] } = this.tip() ?? {};
    return [heading, ...rows.map(({ entry, value }) => `${entry.name}: ${value}`)].join(", ");
  });

  constructor() {
    const destroyed = inject(DestroyRef);
    afterNextRender(() => {
      const observer = new ResizeObserver(([{ contentRect }]) =>
        this.size.set({ width: contentRect.width, height: contentRect.height }),
      );
      observer.observe(this.stage().nativeElement);
      destroyed.onDestroy(() => observer.disconnect());
    });
    destroyed.onDestroy(() => {
      this.#isClosed = true;
      this.#drawing()?.close();
    });

    effect(() => {
      if (this.#hasRoom()) void this.load();
    });
    effect(() => {
      const drawing = this.#hasRoom() ? this.#drawing() : undefined;
      drawing?.draw(this.shown(), this.entries(), this.size());
      this.#hasDrawn.set(!!drawing);
      const step = untracked(this.step);
      if (!drawing || step === undefined) return;
      drawing.point(this.#isByKey ? drawing.placeOf(this.#times()[step]) : untracked(this.pointer).x);
    });
    effect(() => {
      // A new drawing has forgotten it.
      const last = this.shown().series.length - 1;
      const series = this.highlighted();
      if (this.#hasRoom()) this.#drawing()?.highlight(series && Math.min(series, last));
    });
  }

  protected async load(): Promise<void> {
    if (this.#drawing()) return;
    this.hasFailed.set(false);
    const code = await drawingCode().catch(() => undefined);
    await drawingTurn();
    if (this.#isClosed || this.#drawing()) return;
    this.hasFailed.set(!code);
    this.#drawing.set(
      code &&
        new code.Drawing(
          this.canvas().nativeElement,
          this.size(),
          {
            pointed: (at) => this.#pointed.set(at),
            zoomed: (part) => this.part.set(part),
          },
          this.#ratio ?? devicePixelRatio,
          this.part(),
        ),
    );
  }

  protected save(): void {
    // Without the mark at its start, spreadsheets take the letters for others.
    const file = new Blob(["\uFEFF", csvOf(this.options(), this.texts, this.#locale.locale)], {
      type: "text/csv;charset=utf-8",
    });
    saveFile(file, `${this.options().title || "chart"}.csv`);
  }

  protected zoomOut(): void {
    this.#drawing()?.zoom();
  }

  protected startDrag(event: PointerEvent): void {
    this.move(event);
    // Fingers scroll the page, and zoom with two.
    if (event.pointerType === "touch" || event.button !== 0 || !this.options().zoom || !this.isOverTime()) return;
    const { x } = this.pointer();
    this.stage().nativeElement.setPointerCapture(event.pointerId);
    this.drag.set({ start: x, end: x });
  }

  protected move(event: PointerEvent): void {
    const place = this.#place(event);
    this.#isByKey = false;
    this.pointer.set(place);
    this.drag.update((drag) => drag && { ...drag, end: place.x });
  }

  protected endDrag(): void {
    const part = this.chosen();
    this.drag.set(undefined);
    if (part && part.to - part.from >= MIN_DRAG) this.#drawing()?.zoom(part.from, part.to);
  }

  protected leave(): void {
    this.#drawing()?.point();
    this.#pointed.set(undefined);
  }

  /** The arrow keys tell the values that others find with the pointer. */
  protected press(event: KeyboardEvent): void {
    const [step, last] = [this.step(), this.lastStep()];
    const stride = Math.ceil(last / MAX_STEPS);
    const steps: Partial<Record<string, number>> = {
      ArrowLeft: (step ?? last + stride) - stride,
      ArrowRight: (step ?? -stride) + stride,
      Home: 0,
      End: last,
    };
    const next = steps[event.key];
    if (next === undefined || last < 0) return;
    event.preventDefault();
    const reached = Math.min(last, Math.max(0, next));
    const time = this.#times()[reached];
    const x = this.#drawing()?.placeOf(time) ?? 0;
    this.#drawing()?.point(x);
    this.#isByKey = true;
    this.pointer.set({ x: Math.min(this.size().width, Math.max(0, x)), y: 0 });
    this.#pointed.set({ time });
  }

  #place({ clientX, clientY }: PointerEvent): { x: number; y: number } {
    const { left, top } = this.stage().nativeElement.getBoundingClientRect();
    return { x: clientX - left, y: clientY - top };
  }

  #sliceTip(index: number): ChartTip | undefined {
    const entry = this.entries()[index];
    // A list beside the chart tells it already.
    if (!entry || this.isBeside()) return undefined;
    return { heading: "", rows: [{ entry, value: entry.figure! }] };
  }

  #timeTip(step: number): ChartTip {
    const { xAxis, yAxes } = this.shown();
    const times = this.#times();
    const time = times[step];
    const tolerance = hasSteps(this.shown()) ? 0 : (times[this.lastStep()] - times[0]) / 100;
    const rows = seriesOf(this.shown()).flatMap(({ data, range }, index) => {
      const [at, value = null] = pointAt(data, time, tolerance) ?? [];
      if (at === undefined || value === null) return [];
      const told = (value: number) => numberText(value, yAxes[index]?.decimals);
      const reach = range?.get(at)?.map(told).join(" – ");
      const distance = Math.abs((this.#drawing()?.heightOf(value, index) ?? 0) - this.pointer().y);
      return [{ entry: this.entries()[index], value: told(value) + (reach ? ` (${reach})` : ""), distance }];
    });
    const told = new Set(rows.toSorted((a, b) => a.distance - b.distance).slice(0, MAX_TOLD));
    return { heading: format(time, xAxis.timeFormat), rows: rows.filter((row) => told.has(row)) };
  }
}
