import { NgComponentOutlet } from "@angular/common";
import {
  afterRenderEffect,
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  Injector,
  input,
  output,
  signal,
  type Type,
  untracked,
  viewChild,
} from "@angular/core";
import { MatIcon } from "@angular/material/icon";
import { MatMenu, MatMenuItem, MatMenuTrigger } from "@angular/material/menu";

import { BusyBarComponent } from "~/components/notices/busy-bar.component";
import { Questions } from "~/components/notices/questions/questions";
import type { MapHost } from "~/components/vehicle/map-host";
import { MapMarkersComponent } from "~/components/map/map-markers.component";
import { MapNotesComponent } from "~/components/map/map-notes.component";
import { MapTypeMenuComponent } from "~/components/map/map-type-menu.component";
import type { MapType } from "~/components/map/map-types";
import { MapViewComponent, type Padding } from "~/components/map/map-view.component";
import { MapWindowComponent } from "~/components/map/map-window.component";
import { vehicleClustering, vehicleLook } from "~/components/vehicle/vehicle-markers/vehicle-look";
import { VehiclePictures } from "~/components/vehicle/vehicle-markers/vehicle-pictures";
import { ZepMapPopupComponent } from "~/components/vehicle/zep-map-popup/zep-map-popup.component";
import { isLocated } from "~/models/position";
import type { ProductRequest } from "~/models/product-request";
import { stateNow } from "~/models/state-now";
import type { GpsListRow, UnitType } from "~/models/system/records";
import { InformationService } from "~/providers/platform/information.service";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { fingerLayout, lowLayout } from "~/providers/platform/phone-layout";
import { Ages } from "~/providers/texts/ages";
import { Texts } from "~/providers/texts/texts";
import { OwnPosition } from "./own-position";
import { OwnPositionLayerComponent } from "./own-position-layer.component";
import { type Route, RouteLayerComponent } from "./route-layer.component";
import { type LocatedUnit, UnitLayerComponent } from "./unit-layer.component";

/** Beyond this many the view stays as it is, or each search would fly across the whole country. */
const MOST_TO_FIT = 1000;
const CLOSE_UP = 20;

/**
 * The live map: the last known position of every product, groups of them where they stand close, and what belongs to it
 * (units, areas to draw, the user's own place and the way to a product).
 */
@Component({
  selector: "zep-detail-map",
  imports: [
    BusyBarComponent,
    MapMarkersComponent,
    MapNotesComponent,
    MapViewComponent,
    MapWindowComponent,
    MapTypeMenuComponent,
    MatIcon,
    MatMenu,
    MatMenuItem,
    MatMenuTrigger,
    NgComponentOutlet,
    OwnPositionLayerComponent,
    RouteLayerComponent,
    UnitLayerComponent,
    ZepMapPopupComponent,
  ],
  templateUrl: "./zep-detail-map.component.html",
  styleUrl: "./zep-detail-map.component.scss",
})
export class ZepDetailMapComponent {
  readonly mapPage = input.required<MapHost>();
  /** The rows that the map begins with. */
  readonly productGpsList = input.required<readonly GpsListRow[]>();
  /** Those of them that pass the page's filter. */
  readonly filteredGpsList = input<readonly GpsListRow[]>();
  /** Why just those: with each new one the map brings them into view. */
  readonly filter = input<unknown>();
  /** When the rows were read, where newer ones can't be had. */
  readonly outdatedSince = input<number>();
  readonly showMapPopUp = input(false);
  readonly focusProductId = input<number>();
  /** The product that stands out on the map: the focused one, or the one that a drawer tells about. */
  readonly markedProductId = input<number>();
  readonly unitTypeList = input<readonly UnitType[]>([]);
  readonly polygonDrawingActive = input<unknown>(false);
  readonly trackProductId = input<ProductRequest>();
  readonly goToProductId = input<ProductRequest>();
  readonly openDashboardProductId = input<number>();
  readonly padding = input<Padding>([0, 0, 0, 0]);

  readonly mapCountChanged = output<number>();
  readonly selectedMapIndexChange = output<number>();
  readonly mapReady = output<boolean>();
  readonly markerClicked = output<number>();
  readonly productFocusChange = output<number>();
  readonly mapClicked = output();
  readonly closeSideNav = output();

  protected readonly texts = inject(Texts);
  readonly #notices = inject(InformationService);
  readonly #dialogs = inject(LazyDialogs);
  readonly #questions = inject(Questions);
  readonly #ages = inject(Ages);
  readonly #pictures = inject(VehiclePictures);
  readonly #injector = inject(Injector);

  /** The view of the map, for those who move it. */
  readonly map = viewChild.required(MapViewComponent);
  protected readonly hasFinger = fingerLayout();
  protected readonly isLow = lowLayout();
  protected readonly mapType = signal<MapType>("road");
  protected readonly isLoadingMap = signal(true);

  protected readonly shown = computed(() => this.filteredGpsList() ?? this.productGpsList());
  protected readonly located = computed(() => this.shown().filter(isLocated));
  protected readonly chosen = computed(() =>
    this.located().find(({ ProductId }) => ProductId === this.markedProductId()),
  );
  protected readonly clustering = vehicleClustering();
  protected readonly look = vehicleLook(this.chosen);
  /** What can't be done or had just now, and how to finish a drawing. */
  protected readonly notes = computed(() => {
    const time = this.outdatedSince();
    return [
      ...(this.isStartMissing() ? [this.texts.get("LCOD_LBL_NO_LOC_FOUND")] : []),
      ...(time ? [this.texts.own("positionsOutdated", { age: this.#ages.text(time) })] : []),
      ...(this.drawing() ? [this.texts.own("drawHint")] : []),
      ...(this.drawing() && this.isDrawnByKeys() ? [this.texts.own("drawKeysHint")] : []),
    ];
  });
  protected readonly state = computed(() => {
    const now = this.#ages.now();
    return (row: GpsListRow) => stateNow(row, now);
  });

  /** The product whose window is open. Each press opens a new one, which reads everything anew. */
  protected readonly opened = signal<{ readonly product: GpsListRow } | undefined>(undefined);
  /** The product as it was read last, and the place of its symbol. */
  protected readonly openedRow = computed(() => {
    const product = this.opened()?.product;
    return this.located().find(({ ProductId }) => ProductId === product?.ProductId) ?? product;
  });
  protected readonly openedUnit = signal<LocatedUnit | undefined>(undefined);
  /** Chosen once more it is a new record, and its units are read anew. */
  protected readonly selectedUnitType = signal<UnitType | undefined>(undefined);
  /** Whether the user wants to draw areas. What draws them is loaded when that is first wanted. */
  protected readonly isPolygon = signal(false);
  readonly #drawingLayer = signal<Type<unknown> | undefined>(undefined);
  protected readonly drawing = computed(() => (this.isPolygon() ? this.#drawingLayer() : undefined));
  /** The keyboard has chosen to draw, and learns how. */
  protected readonly isDrawnByKeys = signal(false);
  protected readonly own = new OwnPosition();
  /** The user wants to be shown the way, and the device doesn't tell where it begins. */
  protected readonly isStartMissing = signal(false);
  protected readonly route = signal<Route | undefined>(undefined);
  /** The product that the map follows, until the user wants to see something else. */
  readonly trackedProductId = signal<number | undefined>(undefined);

  constructor() {
    effect((onEnd) => {
      if (!this.isStartMissing()) return;
      const end = setTimeout(() => this.isStartMissing.set(false), 5000);
      onEnd(() => clearTimeout(end));
    });
    onChange(this.filter, () => this.#fitFiltered());
    onChange(this.productGpsList, () => this.#renew());
    onChange(this.focusProductId, (id) => id && this.#focus(id));
    onChange(this.trackProductId, (request) => request && this.#track(request.id));
    onChange(this.goToProductId, (request) => request && this.#goTo(request.id));
    // A drawer that opens over the chosen vehicle moves it back into view.
    afterRenderEffect(() => {
      if (!this.padding().some(Boolean)) return;
      untracked(() => {
        const chosen = this.chosen();
        if (chosen) this.map().keepInView(chosen);
      });
    });
    onChange(this.openDashboardProductId, (id) => id && void this.#openDashboard(id));
  }

  protected begin(): void {
    this.mapCountChanged.emit(1);
    this.selectedMapIndexChange.emit(0);
    this.own.watch();
    this.#preparePictures();
    if (this.polygonDrawingActive()) void this.setPolygonMode(true);
    this.isLoadingMap.set(false);
    this.mapReady.emit(false);
  }

  /** Chooses a product. Only a press on the map itself opens its window. */
  markerClick(product: GpsListRow, isClickedFromMarker = false): void {
    this.markerClicked.emit(product.ProductId);
    this.productFocusChange.emit(product.ProductId);
    this.openedUnit.set(undefined);
    this.opened.set(isClickedFromMarker ? { product } : undefined);
  }

  /** One window at a time is open. */
  protected openUnit(unit?: LocatedUnit): void {
    this.openedUnit.set(unit);
    if (!unit) return;
    this.opened.set(undefined);
    this.endTracking();
  }

  /** Centres on a product once more, whatever the filter hides. */
  panToProduct(id: number): void {
    const product = this.productGpsList().find(({ ProductId }) => ProductId === id);
    if (product?.Latitude && product.Longitude) this.map().panTo(product);
  }

  protected endTracking(): void {
    this.trackedProductId.set(undefined);
  }

  protected async setPolygonMode(isPolygon: boolean): Promise<void> {
    // An area that is nearly drawn is lost only when the user says so.
    if (!isPolygon && !(await this.#questions.mayLeave())) return;
    this.isPolygon.set(isPolygon);
    this.map().setDrawing(isPolygon);
    if (isPolygon) this.#makeRoomForDrawing();
    if (!isPolygon || this.#drawingLayer()) return;
    const code = await this.#dialogs.load(() => import("./drawing-layer.component"), "drawingFailed");
    if (code) this.#drawingLayer.set(code.DrawingLayerComponent);
    else void this.setPolygonMode(false);
  }

  /** Corners can be set everywhere, at once and by keys. */
  #makeRoomForDrawing(): void {
    this.endTracking();
    this.opened.set(undefined);
    this.openedUnit.set(undefined);
    this.isDrawnByKeys.set(this.map().takeFocus());
  }

  #preparePictures(): void {
    this.#pictures.prepare(this.productGpsList().map(({ IconUrl }) => IconUrl));
  }

  /** The view stays, unless it follows a product. */
  #renew(): void {
    this.#preparePictures();
    const tracked = this.trackedProductId();
    if (tracked !== undefined) this.panToProduct(tracked);
  }

  #fitFiltered(): void {
    this.endTracking();
    const view = this.map();
    const isShown = this.located().some(({ ProductId }) => ProductId === this.opened()?.product.ProductId);
    if (!isShown) this.opened.set(undefined);
    if (this.shown().length > MOST_TO_FIT) view.setZoom(Math.min(view.getZoom(), 5));
    else view.fit(this.located());
  }

  #find(id: number): GpsListRow | undefined {
    return this.shown().find(({ ProductId }) => ProductId === id);
  }

  #focus(id: number): void {
    this.endTracking();
    const product = this.#find(id);
    if (product?.Latitude && product.Longitude) this.map().panTo(product);
  }

  #track(id: number): void {
    if (id <= 0) {
      if (this.trackedProductId() === -id) this.endTracking();
      return;
    }
    const product = this.#findLocated(id);
    if (!product) return;
    this.trackedProductId.set(id);
    this.map().panTo(product, CLOSE_UP);
  }

  #goTo(id: number): void {
    const from = this.own.position();
    // A notice would take the place of the bar that leads on to another map, which needs no start.
    this.isStartMissing.set(!from);
    if (!from) return;
    const to = this.#findLocated(id);
    if (!to) return;
    this.endTracking();
    this.route.set({ from, to });
    // The whole way would leave no room for it.
    this.opened.set(undefined);
  }

  /** A product that the filter hides is left alone; one without a position can't be gone to, which is said. */
  #findLocated(id: number): GpsListRow | undefined {
    const product = this.#find(id);
    if (!product || isLocated(product)) return product;
    this.#warnOfNoPosition();
    return undefined;
  }

  #warnOfNoPosition(): void {
    this.#notices.showSnackBar("warning", this.texts.get("LCOD_LBL_NO_LOC_FOUND"));
  }

  /** The product's own cards, below the map. */
  async #openDashboard(data: number): Promise<void> {
    this.closeSideNav.emit();
    const code = await this.#dialogs.load(() =>
      Promise.all([
        import("~/components/vehicle/map-detail-bottom/bottom-sheet"),
        import("~/components/vehicle/map-detail-bottom/map-detail-bottom.component"),
      ]),
    );
    if (!code) return;
    const [{ MatBottomSheet }, { MapDetailBottom }] = code;
    const sheets = this.#injector.get(MatBottomSheet);
    sheets.open(MapDetailBottom, { data, ariaLabel: this.texts.get("LCOD_LBL_DASHBOARD") });
    this.#injector.get(DestroyRef).onDestroy(() => sheets.dismiss());
  }
}

/** Acts on each new value of an input but the first. */
function onChange<T>(value: () => T, act: (value: T) => void): void {
  let isFirst = true;
  effect(() => {
    const current = value();
    if (!isFirst) untracked(() => act(current));
    isFirst = false;
  });
}
