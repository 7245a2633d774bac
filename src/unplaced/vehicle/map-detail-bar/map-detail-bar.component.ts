import {
  Component,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  untracked,
  viewChild,
  type WritableSignal,
} from "@angular/core";
import { MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";
import { MatSnackBar } from "@angular/material/snack-bar";
import { MatTab, MatTabContent, MatTabGroup } from "@angular/material/tabs";
import { MatTooltip } from "@angular/material/tooltip";

import { BaseComponent } from "~/components/base.component";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { ZepPaginatorComponent } from "~/components/list/zep-paginator.component";
import { BusyBarComponent } from "~/components/notices/busy-bar.component";
import { CutTextDirective } from "~/components/notices/cut-text.directive";
import { FailureComponent } from "~/components/notices/failure.component";
import { NothingFoundComponent } from "~/components/notices/nothing-found.component";
import { environment } from "~/environments/environment";
import { deviceTime } from "~/models/device-time";
import type { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import type { GpsList, Parameter } from "~/models/system/records";
import { FaultListService } from "~/providers/entities/fault-list.service";
import { PeriodicParameterValueService } from "~/providers/entities/periodic-parameter-value.service";
import { ThisDevice } from "~/providers/platform/this-device";
import { Reading } from "~/providers/rest/reading";
import { Dates } from "~/providers/texts/dates";
import { Texts } from "~/providers/texts/texts";
import { PAGE_SIZES, TabSearch } from "./tab-search";

type SearchType = "product" | "parameter" | "fault";

/** What the selected product has reported: a value or a fault. */
interface Report {
  title: string;
  time: string;
  place?: string;
}

interface RowAction {
  icon: string;
  label: string;
  run: (productId: number) => void;
  chosen?: ReadonlyMap<number, number>;
}

/**
 * The products of a live map, and what the selected one last reported: its values and its faults. The products are the
 * screen's to read, with the query that the bar hands out.
 */
@Component({
  selector: "map-detail-bar",
  imports: [
    BusyBarComponent,
    CutTextDirective,
    FailureComponent,
    MatIcon,
    MatIconButton,
    MatTab,
    MatTabContent,
    MatTabGroup,
    MatTooltip,
    NothingFoundComponent,
    ZepPaginatorComponent,
    ZepTextFieldComponent,
  ],
  templateUrl: "./map-detail-bar.component.html",
  styleUrl: "./map-detail-bar.component.scss",
})
export class MapDetailBarComponent extends BaseComponent {
  /** The products of the page that shows. */
  readonly productGpsList = input<readonly GpsList[]>([]);
  readonly selectedProductId = input<number>();
  readonly selectedTabIndex = input(0);
  /** How many maps stand side by side, and which of them is active, from 0. */
  readonly mapCount = input(1);
  readonly activeMapIndex = input(0);
  readonly productDataLength = input<number>();
  readonly productPageSize = input(PAGE_SIZES[0]);

  readonly selectedTabIndexChange = output<number>();
  readonly productQueryBuilderChange = output<QueryBuilder>();
  readonly markerClicked = output<number>();
  readonly productFocusChange = output<number>();
  /** The product to follow; with a minus the one to follow no longer. */
  readonly productTrackChange = output<number>();
  /** The product to show the way to; with a minus the one whose way is to go. */
  readonly goToProductChange = output<number>();
  readonly openDashboardChange = output<number>();

  protected readonly texts = inject(Texts);
  readonly #dates = inject(Dates);
  readonly #values = inject(PeriodicParameterValueService);
  readonly #faults = inject(FaultListService);
  readonly #device = inject(ThisDevice);
  readonly #notices = inject(MatSnackBar);
  private readonly tabGroup = viewChild.required(MatTabGroup);

  /** As soon as there are products, one is selected. */
  protected readonly productId = linkedSignal<(number | undefined)[], number | undefined>({
    source: () => [this.selectedProductId(), this.productGpsList()[0]?.ProductId],
    computation: ([given, first], previous) => given || previous?.value || first,
  });
  /** Its row, which is known even when the list has gone on to other products. */
  protected readonly selectedRow = linkedSignal<readonly GpsList[], GpsList | undefined>({
    source: this.productGpsList,
    computation: (rows, previous) => [...rows, previous?.value].find((row) => row?.ProductId === this.productId()),
  });
  /** The products that the maps follow, each with the index of its map. */
  protected readonly trackedProducts = linkedSignal<number, ReadonlyMap<number, number>>({
    source: this.mapCount,
    computation: (count, previous) => new Map([...(previous?.value ?? [])].filter(([, map]) => map < count)),
  });
  protected readonly routedProducts = signal<ReadonlyMap<number, number>>(new Map());

  /** What can be done with a product; `chosen` are those for which it is being done. */
  protected readonly actions = computed<RowAction[]>(() => [
    { icon: "center_focus_strong", label: this.texts.get("LCOD_LBL_SHOW_ON_MAP"), run: (id) => this.focusProduct(id) },
    {
      icon: "my_location",
      label: this.texts.own("follow"),
      run: (id) => this.trackProduct(id),
      chosen: this.trackedProducts(),
    },
    {
      icon: "directions",
      label: this.texts.own("directions"),
      run: (id) => this.routeProduct(id),
      chosen: this.routedProducts(),
    },
    {
      icon: "speed",
      label: this.texts.get("LCOD_LBL_DASHBOARD"),
      run: (id) => this.openDashboardChange.emit(id),
    },
  ]);

  protected readonly tabs = computed<{ type: SearchType; title: string; fields: string }[]>(() => {
    const name = this.texts.get("LCOD_LBL_NAME");
    const faults = { type: "fault", title: "LCOD_LBL_FAULT", fields: "SPN, FMI, OC" } as const;
    return [
      { type: "product", title: "LCOD_LBL_PRODUCT", fields: `${name}, ${this.texts.get("LCOD_LBL_SERIAL_NO")}` },
      { type: "parameter", title: "LCOD_LBL_PARAMETER_DETAIL", fields: name },
      ...(this.zepIsAuthorized(this.abilities.faultListView) ? [faults] : []),
    ];
  });
  protected readonly tabIndex = linkedSignal(() => Math.min(this.selectedTabIndex(), this.tabs().length - 1));
  /** What the open tab looks for. Each begins anew. */
  protected readonly search = linkedSignal({ source: this.tabIndex, computation: () => new TabSearch() });
  protected readonly pageSizes = PAGE_SIZES;
  protected readonly reports = new Reading<{ rows: Report[]; count: number }>();

  constructor() {
    super();
    effect(() => {
      const [id, index] = [this.productId(), this.tabIndex()];
      untracked(() => {
        // Nothing of another product may stand below the name of this one.
        this.reports.set(undefined);
        if (id && index) this.onSearch(this.tabs()[index].type);
      });
    });
  }

  getProducts(): void {
    this.productQueryBuilderChange.emit(this.search().constructProductQueryFilter());
  }

  getPeriodicParameterValues(): Promise<unknown> {
    const names = this.#values.expandNames<Parameter>("ParameterTranslation");
    const query = this.search().constructParameterQueryFilter(names);
    return this.#read(
      (id) => this.#values.setQueryBuilder(query).getProductPeriodicParameterValues(id),
      ({ Parameter, ParameterUnitType, Value }) => {
        const unit = this.texts.get(ParameterUnitType?.Name ?? "");
        return { title: `${this.texts.name(Parameter?.ParameterTranslation)}: ${Value} ${unit}` };
      },
    );
  }

  getFaults(): Promise<unknown> {
    const query = this.search().constructFaultQueryFilter();
    return this.#read(
      (id) => this.#faults.setQueryBuilder(query).getProductFaultLists(id),
      ({ Spn, Fmi, Oc, Latitude, Longitude }) => ({
        title: `${Spn}-${Fmi}-${Oc}`,
        place: `(${Latitude?.toFixed(4) ?? ""}, ${Longitude?.toFixed(4) ?? ""})`,
      }),
    );
  }

  /** Products are looked for at every key; the others wait for Enter. */
  protected setText(type: SearchType, text: string | null): void {
    this.search().text.set(text ?? "");
    if (type === "product") this.onSearch(type);
  }

  onSearch(type: SearchType): void {
    this.search().goToFirstPage();
    this.onPaginate(type);
  }

  /** Lists the page that the page bar stands at. */
  onPaginate(type: SearchType): void {
    if (type === "product") this.getProducts();
    else void (type === "parameter" ? this.getPeriodicParameterValues() : this.getFaults());
  }

  /** Without a product there is nothing to show but the products. */
  protected openTab(index: number): void {
    if (index && !this.productId()) {
      this.tabGroup().selectedIndex = 0;
      return;
    }
    this.tabIndex.set(index);
    this.selectedTabIndexChange.emit(index);
    if (!index && this.productId()) this.getProducts();
  }

  focusProduct(productId: number): void {
    this.productFocusChange.emit(productId);
    this.trackedProducts.update((products) => new Map([...products].filter(([id]) => id !== productId)));
  }

  trackProduct(productId: number): void {
    const change = this.#toggle(this.trackedProducts, productId);
    if (change) this.productTrackChange.emit(change);
  }

  routeProduct(productId: number): void {
    const change = this.#toggle(this.routedProducts, productId);
    if (!change) return;
    if (change > 0) this.openSnackBar();
    else this.closeSnackBar();
    this.goToProductChange.emit(change);
  }

  /** Offers a map that can guide people on their way, which this client can't. */
  openSnackBar(): void {
    this.#notices
      .open(`${this.texts.get("LCOD_LBL_OPEN_NAVIGATION")}!`, "\u{1F5FA}\uFE0F", { horizontalPosition: "end" })
      .onAction()
      .subscribe(() => this.#device.open(environment.webMapUrl));
  }

  closeSnackBar(): void {
    this.#notices.dismiss();
  }

  async #read<T extends { DeviceDateTime: string }>(
    read: (productId: number) => Promise<Response<T>>,
    describe: (row: T) => Omit<Report, "time">,
  ): Promise<void> {
    const productId = this.productId();
    if (!productId) return;
    await this.reports.start(async () => {
      const { dataList, totalCount } = await read(productId);
      const timeOf = (row: T) => this.#dates.text(deviceTime(row.DeviceDateTime), "longDate");
      return { rows: dataList.map((row) => ({ ...describe(row), time: timeOf(row) })), count: totalCount };
    });
  }

  /**
   * Begins or ends what each map does for one product at a time, and tells which: the product's id, with a minus at the
   * end. While all maps are busy nothing happens.
   */
  #toggle(products: WritableSignal<ReadonlyMap<number, number>>, productId: number): number | undefined {
    const next = new Map(products());
    const isEnd = next.delete(productId);
    if (!isEnd) {
      if (next.size >= this.mapCount()) return undefined;
      for (const [id, map] of next) if (map === this.activeMapIndex()) next.delete(id);
      next.set(productId, this.activeMapIndex());
    }
    products.set(next);
    return isEnd ? -productId : productId;
  }
}
