/*
 * Turns the rows it is given into list entries and reports what the user picks, without narrowing
 * the rows itself. A search or a chosen fleet leaves as a `MapFilter` through an output, and the
 * matching rows are expected back through `productGpsList`. Only the first `showIndex` rows are
 * worked out; each search sets that count back and each press for more raises it. A press on a row
 * emits its id and also calls the map directly, if there is one. The fleets are read apart from
 * the rows, and again whenever the query parameters change.
 */
import {
  afterNextRender,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  Injector,
  input,
  linkedSignal,
  output,
  signal,
} from "@angular/core";
import { MatButton, MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";
import { MatMenu, MatMenuItem, MatMenuTrigger } from "@angular/material/menu";
import { ActivatedRoute } from "@angular/router";

import { BaseComponent } from "~/components/base.component";
import { SearchBoxComponent } from "~/components/fields/search-box.component";
import { CutTextDirective } from "~/components/notices/cut-text.directive";
import { NothingFoundComponent } from "~/components/notices/nothing-found.component";
import { TypePictureComponent } from "~/components/products/type-picture.component";
import { LastMessages } from "~/components/vehicle/last-messages";
import { StateMarkComponent } from "~/components/vehicle/state-mark.component";
import { TypeNames } from "~/components/vehicle/type-names";
import type { ZepDetailMapComponent } from "~/components/vehicle/zep-detail-map/zep-detail-map.component";
import { Latest } from "~/models/latest";
import { isLocated } from "~/models/position";
import { roundedText } from "~/models/rounded-text";
import { stateNow } from "~/models/state-now";
import type { GpsListRow, ProductGroup } from "~/models/system/records";
import { ProductGroupService } from "~/providers/entities/product-group.service";
import { dialogWidth } from "~/providers/platform/dialog-width";
import { InformationService } from "~/providers/platform/information.service";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { phoneLayout } from "~/providers/platform/phone-layout";
import { Ages, OLD } from "~/providers/texts/ages";
import { Dates } from "~/providers/texts/dates";
import { Texts } from "~/providers/texts/texts";

/** What the user wants the list and the map to show. */
export interface MapFilter {
  /**
   * As typed, blanks included. The drawer emits it either empty or with at least three characters.
   */
  searchText: string;
  /** The fleet that was chosen last, maybe without its products; none before the first choice. */
  productGroup?: ProductGroup;
}

/** How many rows each press adds. */
const STEP = 10;

/** The products of the live map as a list: narrowed to a fleet, searched, and brought into view on the map by a press. */
@Component({
  selector: "app-zep-drawer",
  imports: [
    CutTextDirective,
    MatButton,
    MatIcon,
    MatIconButton,
    MatMenu,
    MatMenuItem,
    MatMenuTrigger,
    NothingFoundComponent,
    SearchBoxComponent,
    StateMarkComponent,
    TypePictureComponent,
  ],
  templateUrl: "./zep-drawer.component.html",
  styleUrl: "./zep-drawer.component.scss",
})
export class ZepDrawerComponent extends BaseComponent {
  readonly productGpsList = input<readonly GpsListRow[]>([]);
  /** What the rows were chosen by. */
  readonly filter = input<MapFilter>({ searchText: "" });
  /**
   * May be missing: a press on a row then still emits its id, but moves nothing.
   */
  readonly detailMap = input<ZepDetailMapComponent>();
  readonly isLoading = input(false);
  /** Whether fleets can be chosen. */
  readonly groupEnable = input(true);
  /** The row that is marked. */
  readonly focusProductId = input<number>();
  readonly productFocusChange = output<number>();
  readonly productGroupQueryBuilderChange = output<MapFilter>();

  protected readonly texts = inject(Texts);
  protected readonly ages = inject(Ages);
  protected readonly isPhone = phoneLayout();
  readonly #dates = inject(Dates);
  readonly #groups = inject(ProductGroupService);
  readonly #notices = inject(InformationService);
  readonly #dialogs = inject(LazyDialogs);
  readonly #messages = inject(LastMessages);
  readonly #types = inject(TypeNames);
  readonly #host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly #injector = inject(Injector);
  readonly #latest = new Latest();

  readonly productGroups = signal<readonly ProductGroup[]>([]);
  /** The drawer may have been closed since the fleet was chosen. */
  readonly selectedProductGroup = linkedSignal(() => this.filter().productGroup);
  /**
   * A count of rows, not the index of one. With 11 rows and a count of 10 the button is offered;
   * at 20 it is gone.
   */
  readonly showIndex = signal(STEP);
  readonly showLoadButton = computed(() => this.showIndex() < this.productGpsList().length);
  protected readonly rows = computed(() =>
    this.productGpsList()
      .slice(0, this.showIndex())
      .map((row) => {
        // May be undefined: such a row has no age and doesn't count as old.
        const time = this.#messages.of(row);
        return {
          row,
          type: this.#types.of(row) || row.ProductSerialNo,
          date: this.#dates.text(time, "longDate"),
          place: isLocated(row)
            ? [row.Latitude, row.Longitude].map((degrees) => roundedText(degrees, 4)).join(", ")
            : "-",
          age: time && this.ages.text(time),
          isOld: time !== undefined && this.ages.now() - time >= OLD,
          state: stateNow(row, this.ages.now()),
        };
      }),
  );
  protected readonly searchLabel = ["LCOD_LBL_PRODUCT_NAME", "LCOD_LBL_SERIAL_NO", "LCOD_LBL_DEVICE_SERIAL_NO"]
    .map((key) => this.texts.get(key))
    .join(" / ");

  constructor() {
    super();
    this.#types.read();
    const route = inject(ActivatedRoute);
    // The route's parameters are delivered at once on subscribing, so the fleets are read at the
    // start as well as after each change. The cleanup ends the subscription when `groupEnable`
    // changes or the drawer goes, or a second one would read everything twice.
    effect((onCleanup) => {
      if (!this.groupEnable()) return;
      const changes = route.queryParams.subscribe(() => void this.getProductGroups());
      onCleanup(() => changes.unsubscribe());
    });
  }

  /** All products can be chosen at once, the fleets as soon as they have been read. */
  async getProductGroups(): Promise<void> {
    // Just these three fields are filled, whatever the cast says; Id 0 tells this entry from a
    // fleet.
    const all = {
      Id: 0,
      Name: this.texts.get("LCOD_LBL_ALL_PRODUCTS"),
      ProductGroupToProduct: [],
    } as Partial<ProductGroup>;
    this.productGroups.set([all as ProductGroup]);
    // A failed read gives an empty list, so the entry for all products set above remains and can
    // still be chosen.
    const fleets = await this.#latest.of(this.#groups.names()).catch(() => []);
    this.productGroups.update((groups) => [...groups, ...fleets]);
  }

  /**
   * The fleet is set first because `onSearch` reads it for the filter. If the text is too short
   * nothing is emitted, but the choice stays and goes out with the next valid search, unless a new
   * `filter` input replaces it before that.
   */
  selectProductGroup(productGroup: ProductGroup, nameSearch: string): void {
    this.selectedProductGroup.set(productGroup);
    this.onSearch(nameSearch);
  }

  /**
   * The list goes back to its first ten rows even when the text is refused. One or two characters
   * are refused; an empty text passes, which is how a search is taken back.
   */
  onSearch(searchText: string): void {
    this.showIndex.set(STEP);
    if (searchText.length === 1 || searchText.length === 2) {
      this.#notices.showSnackBar("warning", this.texts.get("LCOD_LBL_MINUMUM_THREE_CARACTER_FOR_SEARCH"));
      return;
    }
    this.productGroupQueryBuilderChange.emit({ searchText, productGroup: this.selectedProductGroup() });
  }

  /** The keyboard goes on at the first new row. */
  loadMoreProduct(): void {
    // The old count is also the index of the first new row: with 10 rows shown, that is index 10.
    // There must be such a row, so call this only while `showLoadButton` holds.
    const first = this.showIndex();
    this.showIndex.update((count) => count + STEP);
    const goOn = () => this.#host.querySelectorAll<HTMLElement>(".row")[first].focus({ preventScroll: true });
    // The new row is in the page only after the next render. A press runs outside any injection
    // context, so the injector has to be passed.
    afterNextRender({ write: goOn }, { injector: this.#injector });
  }

  /** A product without a position is chosen all the same, and the map stays where it is. */
  onSelectionChanged(product: GpsListRow): void {
    this.productFocusChange.emit(product.ProductId);
    // Called without its second argument, so the map marks the product but opens no window, and
    // closes one that is open.
    this.detailMap()?.markerClick(product);
    if (!isLocated(product)) return this.#notices.showSnackBar("info", this.texts.get("LCOD_LBL_NO_LOC_FOUND"));
    // Only the zoom is set here, 10 on a phone and 15 elsewhere; the centre is not touched.
    this.detailMap()
      ?.map()
      ?.setZoom(this.isPhone() ? 10 : 15);
  }

  /**
   * The dialog's code is loaded on the first press. `panelClass` comes after the spread, so it
   * wins over one from `dialogWidth`.
   */
  addressDialogOpen({ Latitude: lat, Longitude: lng }: GpsListRow): void {
    void this.#dialogs.open(
      () => import("~/components/vehicle/zep-address-dialog.component").then((m) => m.ZepAddressDialogComponent),
      {
        data: { lat, lng },
        ...dialogWidth(),
        panelClass: "drawer-address-dialog",
      },
    );
  }
}
