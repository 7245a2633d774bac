import { NgTemplateOutlet } from "@angular/common";
import { Component, computed, effect, inject, input, linkedSignal, output, signal } from "@angular/core";
import { MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";
import { MatSnackBar } from "@angular/material/snack-bar";
import { MatTooltip } from "@angular/material/tooltip";
import { RouterLink } from "@angular/router";

import { BaseComponent } from "~/components/base.component";
import { CutTextDirective } from "~/components/notices/cut-text.directive";
import { WaitingBarsComponent } from "~/components/notices/waiting-bars.component";
import { TypePictureComponent } from "~/components/products/type-picture.component";
import { AgeComponent } from "~/components/vehicle/age.component";
import { LastMessages } from "~/components/vehicle/last-messages";
import { MapDrawerAlarmsComponent } from "~/components/vehicle/map-drawer-alarms.component";
import { MapDrawerFeatureListComponent } from "~/components/vehicle/map-drawer-feature-list/map-drawer-feature-list.component";
import { MapDrawerGaugeComponent } from "~/components/vehicle/map-drawer-gauge/map-drawer-gauge.component";
import { MapDrawerParameterListComponent } from "~/components/vehicle/map-drawer-parameter-list/map-drawer-parameter-list.component";
import { StateMarkComponent } from "~/components/vehicle/state-mark.component";
import { type DirectionsNotice, TwoActionSnackbarComponent } from "~/components/vehicle/two-action-snackbar.component";
import { ConstantProductParameter } from "~/models/constant-product-parameter";
import { isLocated, type Position } from "~/models/position";
import type { ProductRequest } from "~/models/product-request";
import { roundedText } from "~/models/rounded-text";
import { stateNow } from "~/models/state-now";
import type { GpsListRow } from "~/models/system/records";
import { IconService } from "~/providers/entities/icon.service";
import { dialogWidth } from "~/providers/platform/dialog-width";
import { InformationService } from "~/providers/platform/information.service";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { OutsideMaps } from "~/providers/platform/outside-maps";
import { phoneLayout } from "~/providers/platform/phone-layout";
import { ThisDevice } from "~/providers/platform/this-device";
import { Ages, OLD } from "~/providers/texts/ages";
import { Texts } from "~/providers/texts/texts";

const METRES = 0.3048;

/** One vehicle of a map: what it is, how it is, what it tells, and what can be done with it. Fills the drawer it is in. */
@Component({
  selector: "app-zep-left-drawer",
  imports: [
    AgeComponent,
    CutTextDirective,
    MapDrawerAlarmsComponent,
    MapDrawerFeatureListComponent,
    MapDrawerGaugeComponent,
    MapDrawerParameterListComponent,
    MatIcon,
    MatIconButton,
    MatTooltip,
    NgTemplateOutlet,
    RouterLink,
    StateMarkComponent,
    TypePictureComponent,
    WaitingBarsComponent,
  ],
  host: { "[class.phone]": "isPhone()", "[attr.aria-busy]": "isLoading()" },
  templateUrl: "./zep-left-drawer.component.html",
  styleUrl: "./zep-left-drawer.component.scss",
})
export class ZepLeftDrawerComponent extends BaseComponent {
  readonly productGpsList = input<readonly GpsListRow[]>([]);
  readonly selectedProductId = input<number | null>();
  /** A new one with each press on a vehicle, be it the same. */
  readonly pressed = input<ProductRequest>();
  /** How many maps the host shows, and which of them is in use. */
  readonly mapCount = input(1);
  readonly activeMapIndex = input<number>();
  /** The phone of the vehicle's workshop; null while the host finds it out. */
  readonly unitPhone = input<string | null>();
  readonly isLoading = input(false);
  /** The vehicle that the host's map follows. */
  readonly trackedProductId = input<number>();

  /** A vehicle to draw the way to. Each press counts. */
  readonly goToProductChange = output<number>();
  /** A vehicle to follow on the map; with a minus, one to follow no longer. */
  readonly productTrackChange = output<number>();

  protected readonly texts = inject(Texts);
  readonly #ages = inject(Ages);
  readonly #bar = inject(MatSnackBar);
  readonly #device = inject(ThisDevice);
  readonly #dialogs = inject(LazyDialogs);
  readonly #messages = inject(LastMessages);
  readonly #maps = inject(OutsideMaps);
  readonly #notices = inject(InformationService);

  protected readonly isPhone = phoneLayout();
  /** The vehicle's page is open to the user. */
  protected readonly mayOpen = this.zepIsAuthorized(this.abilities.productView);

  /** The vehicle that the host names, or the first of the list. */
  protected readonly product = computed(() => {
    const rows = this.productGpsList();
    return rows.find(({ ProductId }) => ProductId === this.selectedProductId()) ?? rows.at(0);
  });
  readonly #productId = computed(() => this.product()?.ProductId);

  protected readonly state = computed(() => this.product() && stateNow(this.product()!, this.#ages.now()));
  protected readonly stateName = computed(() =>
    ConstantProductParameter.generateWorkingStatusLabel(this.state(), this.texts),
  );
  protected readonly toldAt = computed(() => this.product() && this.#messages.of(this.product()!));
  /** What the unit has told is read anew with each newer list and each press. */
  protected readonly news = computed(() => ({ rows: this.productGpsList(), press: this.pressed() }));
  protected readonly isOld = computed(() => this.#ages.now() - Number(this.toldAt()) >= OLD);
  protected readonly altitude = computed(() => `${roundedText((this.product()?.Altitude ?? 0) * METRES, 2)} m`);
  /** Hosts write "-" for none. */
  protected readonly phone = computed(() => (this.unitPhone() === "-" ? "" : this.unitPhone()));

  protected readonly componentList = [
    "LCOD_LBL_PRODUCT_PARAMETER_LIST",
    "LCOD_LBL_PRODUCT_INFO",
    "LCOD_LBL_PRODUCT_ALARMS",
  ] as const;
  protected readonly selectedComponent = signal<(typeof this.componentList)[number]>(this.componentList[0]);
  /** Gauges in the place of the parameter list. */
  protected readonly showGauge = signal(false);
  protected readonly parameterWays = [
    { asGauges: false, icon: "format_list_bulleted", label: "list" },
    { asGauges: true, icon: "speed", label: "gauges" },
  ] as const;

  /** The map on which the way to the vehicle is drawn. Another vehicle has none yet. */
  protected readonly routedProducts = linkedSignal({
    source: this.#productId,
    computation: (): ReadonlyMap<number, number | undefined> => new Map(),
  });
  protected readonly isTracked = computed(() => this.#productId() === this.trackedProductId());
  /** As the device last told it. */
  #currentLocation?: Position;

  constructor() {
    super();
    // Nothing here shows them, as rows bring the names of their pictures along. But a failure is told.
    void inject(IconService)
      .getIcons()
      .catch(() => undefined);

    let shown: number | undefined;
    effect(() => {
      const id = this.#productId();
      if (shown !== undefined && id !== shown) this.closeSnackBar();
      shown = id;
    });
  }

  /** Gauges take the place of the parameters, whichever view is open. */
  protected showParameters(asGauges: boolean): void {
    this.selectedComponent.set(this.componentList[0]);
    this.showGauge.set(asGauges);
  }

  protected openDialog({ ProductId: data }: GpsListRow): void {
    void this.#dialogs.open(
      async () =>
        (await import("~/components/notifications/product-notification-config/product-notification-config.component"))
          .ProductNotificationConfigComponent,
      { ...dialogWidth(), data, width: "700px" },
    );
  }

  protected routeProduct(product: GpsListRow): void {
    // The map says what is wrong with a vehicle that has never told its place.
    if (isLocated(product)) {
      this.routedProducts.set(new Map([[product.ProductId, this.activeMapIndex()]]));
      this.openSnackBar(product.ProductId);
    }
    this.goToProductChange.emit(product.ProductId);
  }

  /** Phones leave the guiding to a map of their own. */
  protected routeProductMobile(product: GpsListRow): void {
    if (isLocated(product)) this.#maps.show(product);
    else this.#notices.showSnackBar("warning", this.texts.get("LCOD_LBL_NO_LOC_FOUND"));
  }

  /** Starts and ends in turn, unless the map has ended it. */
  protected trackProduct({ ProductId }: GpsListRow): void {
    if (this.mapCount()) this.productTrackChange.emit(this.isTracked() ? -ProductId : ProductId);
  }

  /** Nobody waits for the device to say where it is: the bar takes along what was known before. */
  protected openSnackBar(selectedProductId: number): void {
    void this.#device.position().then((position) => (this.#currentLocation = position ?? this.#currentLocation));
    const productGpsList = this.productGpsList();
    this.#bar.openFromComponent<TwoActionSnackbarComponent, DirectionsNotice>(TwoActionSnackbarComponent, {
      data: { selectedProductId, productGpsList, currentLocation: this.#currentLocation },
      horizontalPosition: "end",
      verticalPosition: "bottom",
      panelClass: "zep-directions-bar",
    });
  }

  protected closeSnackBar(): void {
    this.#bar.dismiss();
  }
}
