import { CdkDrag, type CdkDragMove, CdkDropList } from "@angular/cdk/drag-drop";
import {
  afterNextRender,
  Component,
  computed,
  DestroyRef,
  DOCUMENT,
  effect,
  ElementRef,
  inject,
  Injector,
  input,
  linkedSignal,
  signal,
  untracked,
} from "@angular/core";
import { MatButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";
import { MatSlideToggle } from "@angular/material/slide-toggle";

import { QuickFilterComponent } from "~/components/list/quick-filter.component";
import { FailureComponent } from "~/components/notices/failure.component";
import { NothingFoundComponent } from "~/components/notices/nothing-found.component";
import { LastMessages } from "~/components/vehicle/last-messages";
import { QueryBuilder } from "~/models/query/query-builder";
import type { Parameter, Product } from "~/models/system/records";
import { ParameterOrderService } from "~/providers/entities/parameter-order.service";
import { PeriodicParameterValueService } from "~/providers/entities/periodic-parameter-value.service";
import { InformationService } from "~/providers/platform/information.service";
import { InTurn } from "~/providers/rest/in-turn";
import { Reading } from "~/providers/rest/reading";
import { Today } from "~/providers/rest/today";
import { written } from "~/providers/rest/written";
import { Ages, OLD } from "~/providers/texts/ages";
import { Dates } from "~/providers/texts/dates";
import { Texts } from "~/providers/texts/texts";
import { ProductSingleDashboardCardComponent } from "./product-single-dashboard-card.component";
import { ProductSingleDashboardTableCardComponent } from "./product-single-dashboard-table-card.component";
import { inPlaces, readPlaces, swapped, type TilePlaces, writePlaces } from "./tile-places";
import { type TileValues, TileValueReader } from "./tile-values";

/** Seconds between two automatic loads. */
const PERIOD = 60;

/**
 * What a product last reported, one tile for each parameter. Their order is that of all products of its type: whoever sees
 * the tiles may swap two of them.
 */
@Component({
  selector: "product-single-dashboard-component",
  imports: [
    CdkDrag,
    CdkDropList,
    FailureComponent,
    MatButton,
    MatIcon,
    MatSlideToggle,
    NothingFoundComponent,
    ProductSingleDashboardCardComponent,
    ProductSingleDashboardTableCardComponent,
    QuickFilterComponent,
  ],
  templateUrl: "./product-single-dashboard.component.html",
  styleUrl: "./product-single-dashboard.component.scss",
})
export class ProductSingleDashboardComponent {
  readonly productId = input.required<number>();
  readonly product = input.required<Pick<Product, "ProductTypeId">>();

  protected readonly texts = inject(Texts);
  readonly #reader = inject(TileValueReader);
  readonly #orders = inject(ParameterOrderService);
  readonly #dates = inject(Dates);
  readonly #ages = inject(Ages);
  readonly #messages = inject(LastMessages);
  readonly #notices = inject(InformationService);
  readonly #document = inject(DOCUMENT);
  readonly #injector = inject(Injector);
  readonly #host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected readonly queryBuilder = new QueryBuilder()
    .setOrder("Parameter/CustomOrder")
    .setExpand(
      "ParameterUnitType,Parameter($expand=ParameterDefinition," +
        `${inject(PeriodicParameterValueService).expandNames<Parameter>("ParameterTranslation")})`,
    );
  /** All tiles stand on one page. */
  protected readonly paginator = { currentPage: () => 0, goToFirstPage: () => undefined };
  protected readonly bars = Array.from({ length: 14 });
  protected readonly langSearch = ["Parameter/ParameterTranslation"] as const;

  protected readonly reading = new Reading<TileValues>();
  readonly #stored = computed(() => readPlaces(this.reading.value()?.order?.OrderJSON));
  /** Swapped tiles stand in their new places at once. */
  readonly #places = linkedSignal(this.#stored);
  protected readonly tiles = computed(() => {
    const values = this.reading.value();
    return values && inPlaces(values.tiles, this.#places());
  });
  /** The parameters of all tiles, also of those that a search hides. */
  readonly #all = signal<readonly number[] | undefined>(undefined);

  /** What a search leaves of the values may not tell any more. */
  protected readonly isCanBusOn = linkedSignal<TileValues | undefined, boolean | undefined>({
    source: this.reading.value,
    computation: (values, before) => values && (values.isBusHeard ?? before?.value),
  });

  readonly #toldAt = computed(() => this.reading.value() && this.#messages.at(this.productId()));
  protected readonly lastMessage = computed(() => this.#dates.text(this.#toldAt(), "figures"));
  protected readonly isOld = computed(() => this.#ages.now() - (this.#toldAt() ?? Infinity) >= OLD);

  /** The switch for automatic loads, and the seconds to the next one. */
  protected readonly checked = signal(false);
  protected readonly timer = signal(PERIOD);
  #countdown?: ReturnType<typeof setInterval>;

  readonly #today = inject(Today);
  readonly #writes = inject(InTurn);
  /** An order that was sent, and may be stored though the tiles don't show it, and the one before. */
  readonly #unseen = linkedSignal<unknown, { OrderJSON: string; before: TilePlaces } | undefined>({
    source: this.reading.value,
    computation: () => undefined,
  });
  readonly #isSaving = signal(false);
  /** One order at a time, and none before the stored one is known. */
  protected readonly canMove = computed(() => !!this.#all() && !this.#isSaving());
  /** The tile that is being moved, and the one that it would be swapped with. */
  protected readonly held = signal<number | undefined>(undefined);
  protected readonly target = signal<number | undefined>(undefined);
  /** The tile that the keyboard reaches. */
  protected readonly current = linkedSignal({
    source: () => this.tiles()?.map(({ ParameterId }) => ParameterId) ?? [],
    computation: (ids, before?: { value: number | undefined }) => ids.find((id) => id === before?.value) ?? ids.at(0),
  });

  readonly #typeId = computed(() => this.product().ProductTypeId);

  constructor() {
    effect(() => {
      this.productId();
      this.#typeId();
      untracked(() => {
        // What belonged to another product must not stand below this one's name.
        this.reading.set(undefined);
        this.#all.set(undefined);
        void this.getData();
      });
    });
    inject(DestroyRef).onDestroy(() => clearInterval(this.#countdown));
  }

  /** Reads the newest values. Those before stay until then. */
  async getData(): Promise<void> {
    const typeId = this.#typeId();
    // The type says what is shown.
    if (!typeId) return this.reading.set({ definitions: [], tiles: [], table: [] });
    const query = this.queryBuilder.within();
    const values = await this.reading.start(() => this.#reader.read(this.productId(), typeId, query));
    // The tiles don't tell that they are the former ones.
    if (!values && this.reading.value()) this.#notices.showSnackBar("error", this.texts.own("valuesFailed"));
    const isWhole = query.getFilter() === new QueryBuilder().getFilter();
    if (values && isWhole) this.#all.set(values.tiles.map(({ ParameterId }) => ParameterId));
  }

  protected dataRefresh(isOn: boolean): void {
    this.checked.set(isOn);
    this.timer.set(PERIOD);
    clearInterval(this.#countdown);
    if (!isOn) return;
    this.#countdown = setInterval(() => this.#count(), 1000);
    this.#count();
  }

  #count(): void {
    const left = this.timer() - 1;
    // Whoever holds a tile keeps what he sees.
    if (!left && this.held() !== undefined) return;
    this.timer.set(left || PERIOD);
    if (!left) void this.getData();
  }

  protected follow({ pointerPosition: { x, y } }: CdkDragMove): void {
    const tiles = this.#document.elementsFromPoint(x, y).map((element) => element.closest<HTMLElement>("[data-tile]"));
    const below = tiles.find((tile) => tile?.isConnected);
    this.target.set(below ? Number(below.dataset["tile"]) : undefined);
  }

  /** Swaps the tile that is held with the one below it. */
  protected async drop(): Promise<void> {
    const [held, target] = [this.held(), this.target()];
    this.release();
    if (held !== undefined && target !== undefined && this.canMove()) await this.#save(held, target);
  }

  protected release(): void {
    this.held.set(undefined);
    this.target.set(undefined);
  }

  /** Enter lifts a tile, the arrows lead to the one that it is swapped with, Enter ends that and Escape gives it up. */
  protected onKey(event: KeyboardEvent): void {
    const [held, current] = [this.held(), this.current()];
    if (event.key === "Enter" && held === undefined && this.canMove()) {
      this.held.set(current);
      this.target.set(current);
    } else if (["Enter", "Escape"].includes(event.key) && held !== undefined) {
      if (event.key === "Enter") void this.drop();
      else this.release();
      // In its new place, or where it was.
      afterNextRender(() => this.#focus(held), { injector: this.#injector });
    } else {
      const ids = this.tiles()?.map(({ ParameterId }) => ParameterId) ?? [];
      const next = ids[ids.indexOf(current!) + this.#step(event.key)];
      if (next === undefined || next === current) return;
      this.#focus(next);
    }
    event.preventDefault();
    event.stopPropagation();
  }

  protected reach(id: number): void {
    this.current.set(id);
    if (this.held() !== undefined) this.target.set(id);
  }

  #focus(id: number): void {
    this.#host.querySelector<HTMLElement>(`[data-tile="${id}"]`)?.focus();
  }

  /** How many tiles on an arrow leads. */
  #step(key: string): number {
    const tops = Array.from(this.#host.querySelectorAll<HTMLElement>("[data-tile]"), ({ offsetTop }) => offsetTop);
    const columns = tops.filter((top) => top === tops[0]).length;
    return { ArrowLeft: -1, ArrowRight: 1, ArrowUp: -columns, ArrowDown: columns }[key] ?? 0;
  }

  async #save(first: number, second: number): Promise<void> {
    const places = this.#places();
    const shown = this.tiles()!.map(({ ParameterId }) => ParameterId);
    const all = [...new Set([...this.#all()!, ...shown])];
    const swap = (today: TilePlaces) => swapped(today, all, first, second, places);
    this.#places.set(swap(places));
    this.#isSaving.set(true);
    const isStored = await this.#writes.send(`ParameterOrders/${this.#typeId()}`, () => this.#store(swap));
    this.#isSaving.set(false);
    if (!isStored) this.#places.set(this.#stored());
  }

  /** Swaps the two in the order as others have left it by now. */
  async #store(swap: (places: TilePlaces) => TilePlaces): Promise<boolean> {
    const ProductTypeId = this.#typeId()!;
    const service = this.#orders.setQueryBuilder(new QueryBuilder());
    const today = await this.#today.read(() => service.getParameterOrderByProductType(ProductTypeId));
    if (!today) return false;
    const order = today.data;
    const sent = this.#unseen();
    // What the user has sent himself is no change of others, nor to be swapped back.
    const before = sent && order?.OrderJSON === sent.OrderJSON ? sent.before : readPlaces(order?.OrderJSON);
    const places = swap(before);
    const OrderJSON = writePlaces(places);
    this.#unseen.set({ OrderJSON, before });
    const write = order
      ? service.updateParameterOrder({ OrderJSON }, ProductTypeId)
      : service.addParameterOrder({ OrderJSON, ProductTypeId });
    return written(write, () => {
      this.#unseen.set(undefined);
      if (this.#typeId() !== ProductTypeId) return;
      // An older read may have come meanwhile.
      this.#places.set(places);
      void this.getData();
    });
  }
}
