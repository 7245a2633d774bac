import {
  afterNextRender,
  Component,
  DestroyRef,
  effect,
  type ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from "@angular/core";
import type { Coordinate } from "ol/coordinate.js";
import { boundingExtent, getCenter, getHeight, getWidth } from "ol/extent.js";
import { defaults as defaultInteractions } from "ol/interaction/defaults.js";
import DoubleClickZoom from "ol/interaction/DoubleClickZoom.js";
import OlMap from "ol/Map.js";
import View from "ol/View.js";
import { ReplaySubject } from "rxjs";

import type { Position } from "~/models/position";
import { fingerLayout, phoneLayout } from "~/providers/platform/phone-layout";
import { Texts } from "~/providers/texts/texts";
import { BaseMap } from "./base/base-map";
import type { MapType } from "./map-types";
import { toPoint, toPosition } from "./projection";
import { Scene } from "./scene/scene";

/** What covers the map's edges, in pixels from the top clockwise. */
export type Padding = readonly [top: number, right: number, bottom: number, left: number];

/** The greatest zoom. */
export const CLOSEST = 20;
/** Pixels around places that are shown together: symbols stand above their places, names below. Phones are narrow. */
const ROOM = { top: 80, bottom: 40, side: 80, phoneSide: 36 };

/**
 * The one place that knows the map library. Pages say what is on the map by elements inside this one:
 * `<zep-map-markers>`, `<zep-map-line>`, `<zep-map-polygon>`, `<zep-map-circle>`, `<zep-map-window>`, `<zep-map-drawing>`.
 */
@Component({
  selector: "zep-map-view",
  host: { "[style.--tools.px]": "toolsHeight()" },
  template: `
    <div
      class="map"
      #target
      tabindex="0"
      role="application"
      [attr.aria-label]="texts.get('LCOD_LBL_MAP')"
      (keydown)="hearMove($event)"
      (keydown.enter)="pressMiddle($event)"
    ></div>
    <span
      class="middle"
      aria-hidden="true"
      [style.margin-left.px]="(padding()[3] - padding()[1]) / 2"
      [style.margin-top.px]="(padding()[0] - padding()[2]) / 2"
    ></span>
    @if (base.scale(); as scale) {
      <p
        class="scale"
        aria-hidden="true"
        [style.left.px]="padding()[3] + 8"
        [style.bottom.px]="padding()[2] + 4"
        [style.width.px]="scale.width"
      >
        {{ scale.text }}
      </p>
    }
    <p class="attribution" [style.right.px]="padding()[1]" [style.bottom.px]="padding()[2]">{{ base.attribution() }}</p>
    <ng-content />
  `,
  styleUrl: "./map-view.component.scss",
})
export class MapViewComponent {
  readonly mapType = input<MapType>("road");
  /** Places that the view shows whole at its beginning. */
  readonly begin = input<readonly Position[]>([]);
  /** Where the view begins without them; later changes centre it anew. */
  readonly center = input<Position>();
  readonly zoom = input<number>(5);
  /** The middle and the fit of the view keep free of what covers its edges. */
  readonly padding = input<Padding>([0, 0, 0, 0]);
  /** How far the tools at the upper edge reach down. Windows open below them, or those would cover their buttons. */
  readonly toolsHeight = input(0);
  /** Once the map can be seen. */
  readonly ready = output();
  /** The user wants to see another part of it: he drags it, moves it by its keys, presses on several markers or draws. */
  readonly moved = output();
  /** A press on the bare map. */
  readonly mapClick = output<Position>();

  protected readonly texts = inject(Texts);
  readonly #isPhone = phoneLayout();
  private readonly target = viewChild.required<ElementRef<HTMLElement>>("target");

  readonly #view = new View({
    center: toPoint({ Latitude: 39, Longitude: 34 }),
    zoom: 5,
    minZoom: 2,
    maxZoom: CLOSEST,
    enableRotation: false,
  });
  /** Changes whenever what is on the map may stand elsewhere. */
  readonly layout = signal(0);
  readonly scene = new Scene(() => this.layout.update((count) => count + 1));
  /** For the elements inside this one alone. */
  readonly map = new OlMap({
    view: this.#view,
    controls: [],
    interactions: defaultInteractions({ altShiftDragRotate: false, pinchRotate: false }),
    // No hand is quite still while it presses.
    moveTolerance: fingerLayout()() ? 8 : 4,
  });
  protected readonly base = new BaseMap(this.map.getLayers(), this.scene);
  /** As long as an area is drawn, presses are its corners and nothing else, also before there is what draws them. */
  corners?: ReplaySubject<Coordinate>;

  constructor() {
    this.map.addLayer(this.scene.layer);
    // The map moves to what was pressed, so the second press of a quick pair would meet something else, or nothing.
    let pressed: { press: () => void; at: number[] } | undefined;
    const again = ([x, y]: number[]) =>
      pressed && Math.hypot(x - pressed.at[0], y - pressed.at[1]) <= PAIR ? pressed.press : undefined;
    this.map.on("click", ({ coordinate, originalEvent, pixel }) => {
      const second = again(pixel);
      if (second) return second();
      const isFinger = "pointerType" in originalEvent && originalEvent.pointerType === "touch";
      const press = this.#press(coordinate, isFinger ? 8 : 0);
      pressed ??= press && { press, at: pixel };
    });
    this.map.on("dblclick", (event) => {
      if (again(event.pixel)) event.stopPropagation();
      pressed = undefined;
    });
    this.map.on("singleclick", () => (pressed = undefined));
    this.map.on("pointermove", ({ coordinate, dragging, originalEvent }) => {
      if (dragging) return;
      const thing = this.corners ? undefined : this.scene.thingAt(coordinate[0], coordinate[1], 0);
      this.target().nativeElement.style.cursor = thing ? "pointer" : "";
      // Its name may be cut, or have given way to others.
      (originalEvent.target as HTMLElement).title = thing?.name?.text ?? "";
    });
    this.map.on("pointerdrag", () => this.moved.emit());
    effect(() => this.base.setType(this.mapType()));
    effect(() => (this.#view.padding = [...this.padding()]));
    effect(() => {
      const center = this.center();
      if (center) this.#view.setCenter(toPoint(center));
    });
    afterNextRender(() => {
      this.#view.setZoom(this.#limited(this.zoom()));
      this.map.setTarget(this.target().nativeElement);
      this.fit(this.begin(), { isSudden: true });
      this.map.once("rendercomplete", () => this.ready.emit());
    });
    // A font comes in parts, each when somebody first needs its letters. Test windows have none.
    const renewNames = () => this.scene.renewNames();
    const fonts = document.fonts as FontFaceSet | undefined;
    fonts?.addEventListener("loadingdone", renewNames);
    inject(DestroyRef).onDestroy(() => {
      fonts?.removeEventListener("loadingdone", renewNames);
      this.base.end();
      this.map.setTarget(undefined);
      this.map.dispose();
    });
  }

  /** From now on presses set the corners of an area, or no longer. `<zep-map-drawing>` may come later and take them over. */
  setDrawing(isDrawing: boolean): void {
    this.corners = isDrawing ? (this.corners ?? new ReplaySubject()) : undefined;
    for (const interaction of this.map.getInteractions().getArray())
      if (interaction instanceof DoubleClickZoom) interaction.setActive(!isDrawing);
  }

  /** Lets the keys move the map. Gives whether they are what the user works with. */
  takeFocus(): boolean {
    const element = this.target().nativeElement;
    element.focus({ preventScroll: true });
    return element.matches(":focus-visible");
  }

  getZoom(): number {
    return this.#view.getZoom() ?? 0;
  }

  setZoom(zoom: number): void {
    this.#view.animate({ zoom: this.#limited(zoom), duration: DURATION });
  }

  #limited(zoom: number): number {
    return Math.min(zoom, this.base.limit());
  }

  /** The scale at which nothing comes closer any more, in metres of the map a pixel. */
  get closest(): number {
    return this.#view.getResolutionForZoom(CLOSEST);
  }

  panTo(position: Position, zoom?: number): void {
    this.#view.animate({ center: toPoint(position), ...(zoom && { zoom: this.#limited(zoom) }), duration: DURATION });
  }

  /** Shows all the places at once, closer than a street only when asked. What stands below or beside them may need more room. */
  fit(
    positions: readonly Position[],
    {
      minZoom = 0,
      maxZoom = positions.length > 1 ? 16 : this.base.closest(),
      below = ROOM.bottom,
      side = this.#isPhone() ? ROOM.phoneSide : ROOM.side,
      isSudden = false,
    } = {},
  ): void {
    const size = this.map.getSize();
    if (!positions.length || !size) return;
    const extent = boundingExtent(positions.map((position) => toPoint(position) as Coordinate));
    const [top, right, bottom, left] = this.padding();
    const width = Math.max(MIN_FREE, size[0] - left - right - 2 * side);
    const height = Math.max(MIN_FREE, size[1] - top - bottom - ROOM.top - below);
    const fitting = this.#view.getZoomForResolution(
      Math.max(getWidth(extent) / width, getHeight(extent) / height, this.closest),
    )!;
    const zoom = Math.min(maxZoom, Math.max(minZoom, fitting));
    const [x, y] = getCenter(extent);
    const center = [x, y + ((ROOM.top - below) / 2) * this.#view.getResolutionForZoom(zoom)];
    this.#view.animate({ center, zoom, duration: isSudden ? 0 : DURATION });
  }

  /** Centres on a place only when its symbol or its name can't be seen whole. */
  keepInView(position: Position): void {
    const pixel = this.map.getPixelFromCoordinate(toPoint(position)) as number[] | null;
    const size = this.map.getSize();
    if (!pixel || !size) return;
    const [top, right, bottom, left] = this.padding().map((side, edge) => side + NAMED[edge]);
    const [x, y] = pixel;
    if (x < left || y < top || x > size[0] - right || y > size[1] - bottom) this.panTo(position);
  }

  /** Moves the map so far that an element over it can be seen whole, below and beside what covers the edges. */
  makeRoomFor(element: HTMLElement): void {
    // How far that is shows once the map has come to rest.
    if (this.#view.getAnimating()) {
      requestAnimationFrame(() => this.makeRoomFor(element));
      return;
    }
    if (!element.isConnected) return;
    const [box, room] = [element, this.target().nativeElement].map((each) => each.getBoundingClientRect());
    const [top, right, bottom, left] = this.padding().map((side) => side + 12);
    const beyondTop = room.top + top + this.toolsHeight() - box.top;
    const beyondRight = box.right - (room.right - right);
    // Where there isn't room enough, its upper right corner shows: the button that closes it is there.
    const x = beyondRight > 0 ? beyondRight : -Math.max(0, room.left + left - box.left);
    const y = beyondTop > 0 ? -beyondTop : Math.max(0, box.bottom - (room.bottom - bottom));
    if (!x && !y) return;
    const resolution = this.#view.getResolution()!;
    const [centerX, centerY] = this.#view.getCenter()!;
    this.#view.animate({ center: [centerX + x * resolution, centerY - y * resolution], duration: DURATION });
  }

  protected hearMove({ key }: KeyboardEvent): void {
    if (key.startsWith("Arrow")) this.moved.emit();
  }

  /** Without a pointer, the arrow keys bring things to the middle of the map. */
  protected pressMiddle({ target, currentTarget }: Event): void {
    if (target === currentTarget) this.#press(this.#view.getCenter()!, 16);
  }

  /** Gives what a press does there, unless it is the map's own. */
  #press(coordinate: Coordinate, tolerance: number): (() => void) | undefined {
    if (this.corners) {
      this.moved.emit();
      this.corners.next(coordinate);
      return undefined;
    }
    const thing = this.scene.thingAt(coordinate[0], coordinate[1], tolerance);
    if (thing) thing.press?.();
    else this.mapClick.emit(toPosition(coordinate));
    return thing?.press;
  }
}

/** So far apart the two presses of a pair may be, in pixels. */
const PAIR = 20;
/** What a symbol and its name take to each side of their place, from the top clockwise. */
const NAMED = [60, 110, 30, 110];
const DURATION = 250;
/** However little the drawers leave free. */
const MIN_FREE = 80;
