/*
 * Lists the active or passive geofences at the side and, for the chosen one, either its products
 * in the table or its map over them. The side list decides what is chosen, and a separate signal
 * remembers whose map was opened; the map is shown while the two agree. Choosing another geofence
 * and flipping the toggle both go through #leaveMap first, so that moved corners aren't dropped
 * without a question. Editing and deleting end by reading the side list again.
 */
import { Component, computed, inject, signal } from "@angular/core";
import { MatSlideToggle, type MatSlideToggleChange } from "@angular/material/slide-toggle";
import { Router } from "@angular/router";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { DialogRecord } from "~/components/frames/dialog-place";
import type { ListDefinition } from "~/components/frames/list-definition";
import { type SideEntry, SideList } from "~/components/frames/side-list";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { productsOfGeofence } from "~/components/geofences/products-of-geofence";
import { LateCodeComponent } from "~/components/notices/late-code.component";
import { Questions } from "~/components/notices/questions/questions";
import {
  assignedColumns,
  assignedFilters,
  assignedProduct,
  AssignedProductRowComponent,
  holderSearch,
} from "~/components/products/assigned-products";
import { unknownWorkingState } from "~/components/vehicle/working-state.component";
import { Abilities } from "~/models/abilities";
import { QueryBuilder } from "~/models/query/query-builder";
import type { GeofenceDefinition, Product } from "~/models/system/records";
import { GeofenceService } from "~/providers/entities/geofence.service";
import { ProductService } from "~/providers/entities/product.service";
import { dialogWidth } from "~/providers/platform/dialog-width";
import { LateCode } from "~/providers/platform/late-code";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { PagePart } from "~/providers/platform/page-part";
import { followed } from "~/providers/rest/written";
import { OpenForms } from "~/providers/session/open-forms";
import { Texts } from "~/providers/texts/texts";
import { GeofenceDetailMapComponent } from "./geofence-detail-map.component";

const map = new LateCode(() => import("./geofence-detail-map.component"));

/** The geofences, with the products that the chosen one watches, or its map in their place. */
@Component({
  selector: "geofence-list-page",
  imports: [GeofenceDetailMapComponent, LateCodeComponent, MatSlideToggle, ZepListPageComponent],
  providers: [{ provide: unknownWorkingState, useValue: "-" }],
  template: `
    <zep-list-page [page]="this">
      <label side for="active-geofences-button">
        {{ texts.get(isActive() ? "LCOD_LBL_ACTIVE_GEOFENCE_VIEW" : "LCOD_LBL_PASSIVE_GEOFENCE_VIEW") }}
        <mat-slide-toggle hideIcon id="active-geofences" [checked]="isActive()" (change)="slideToggleChange($event)" />
      </label>
      @if (mapped(); as id) {
        <div cover>
          @defer (when map.isThere()) {
            <geofence-detail-map-component [id]="id" />
          } @placeholder {
            <zep-late-code fills [code]="map" />
          }
        </div>
      }
    </zep-list-page>
  `,
  styles: `
    @use "theme/widths";

    // As high as the heading of the table beside it.
    label {
      display: flex;
      align-items: center;
      justify-content: space-between;
      box-sizing: border-box;
      height: 33px;
      padding-left: 16px;
      border-bottom: 1px solid var(--mat-sys-outline-variant);
      color: var(--mat-sys-on-surface-variant);
      font: var(--mat-sys-title-small);
    }

    @include widths.phone {
      label {
        height: 48px;
        padding-right: 8px;
      }
    }
  `,
})
export class GeofenceListPage extends BaseListPageComponent<Product> {
  readonly service = inject(ProductService);
  override readonly tableSize = 10;
  protected readonly texts = inject(Texts);
  protected readonly map = map;
  readonly #geofences = inject(GeofenceService);
  readonly #dialogs = inject(LazyDialogs);
  readonly #forms = inject(OpenForms);
  readonly #questions = inject(Questions);
  readonly #router = inject(Router);
  /** Whether the active or the passive ones are listed. */
  protected readonly isActive = signal(true);

  /** The geofence whose map stands in the place of its products, also when the list has been read anew. */
  readonly #mapped = signal<number | undefined>(undefined);
  /**
   * With 5 remembered and 5 chosen this gives 5. Once 8 is chosen it gives undefined, even if 5 is
   * still remembered, so a map never stands beside another geofence's name. It may read side,
   * which is declared further down, because a computed runs only when it is asked.
   */
  protected readonly mapped = computed((): number | undefined => {
    const id = this.#mapped();
    return id === this.side.chosen()?.id ? id : undefined;
  });

  override readonly side: SideList = new SideList({
    title: "LCOD_LBL_MY_GEOFENCES",
    // A function, so that each read builds its filter from the toggle as it stands then.
    read: () => this.getGeofences(),
    action: {
      icon: "map",
      label: "LCOD_LBL_MAP",
      isOn: ({ id }) => id === this.mapped(),
      run: (entry) => this.mapTableCross(entry),
    },
    chosenActions: [
      {
        icon: "edit",
        label: "LCOD_LBL_EDIT",
        ability: Abilities.geofenceEdit,
        run: ({ id }) => this.editGeofence(id),
      },
      {
        icon: "delete",
        label: "LCOD_LBL_DELETE",
        ability: Abilities.geofenceDelete,
        fxShow: "sm",
        run: (entry) => this.deleteGeofence(entry),
      },
    ],
    keepsOrder: true,
    keepsSearch: true,
  });

  readonly list: ListDefinition<Product> = {
    expand: assignedProduct,
    order: "Id desc",
    // Asked anew through a function, since the chosen geofence changes while this definition stays
    // the same.
    fixed: () => productsOfGeofence(this.side.chosen()?.id),
    dataColumns: assignedColumns,
    layouts: [
      { from: 960, columns: [80, "*", 264, 160, 280], rowHeight: 56 },
      { from: 696, columns: [80, "*", 168, 128, 160], rowHeight: 56 },
      { from: 0, columns: [80, "*", 136, 128, 72], rowHeight: 56, rest: 112 },
    ],
    phoneRow: AssignedProductRowComponent,
    notExpandable: true,
    filterString: ["Name", "SerialNo"],
    filterArray: holderSearch,
    hasFilterDialog: true,
    detailedFilters: assignedFilters,
    // They are drawn on the live map.
    add: this.zepIsAuthorized(Abilities.mapView)
      ? {
          ability: Abilities.geofenceAdd,
          look: "symbol",
          // The ability to view the map decides whether there is a button at all, because pressing
          // it leads to that page. The ability to add geofences is passed along separately.
          onClick: () => void this.#router.navigate(["/maps"], { queryParams: { polygonDrawingActive: true } }),
        }
      : undefined,
  };

  /**
   * Active geofences have StatusId 1 and passive ones 2. The newest Id comes first.
   */
  protected async getGeofences(): Promise<SideEntry[]> {
    const query = new QueryBuilder()
      .setSelect("Id,Name")
      .setFilter(`StatusId eq ${this.isActive() ? 1 : 2}`)
      .setOrder("Id desc");
    const { dataList } = await this.#geofences.setQueryBuilder(query).fetch();
    return dataList.map(({ Id, Name }) => ({ id: Id, name: Name }));
  }

  /**
   * Hands over when the map counts as open, how it is closed, that it may not end while a form is
   * edited, and the question to ask in that case. The functions read their signals when called, so
   * they see the current state.
   */
  constructor() {
    super();
    inject(PagePart).follow(
      () => !!this.mapped(),
      () => this.#mapped.set(undefined),
      { mayEnd: () => !this.#forms.areEdited(), stays: () => void this.#leaveMap() },
    );
  }

  protected async slideToggleChange({ checked, source }: MatSlideToggleChange): Promise<void> {
    // The toggle has already flipped itself, and isActive hasn't changed, so its binding wouldn't
    // set it back. If the user turns it off and then stays, checked is false and the toggle is put
    // back to true by hand.
    if (!(await this.#leaveMap())) return void (source.checked = !checked);
    // Must come before the read, because getGeofences takes its filter from this signal.
    this.isActive.set(checked);
    await this.side.readOthers();
  }

  override choose(entry: SideEntry): void {
    // The entry is chosen only after the user has agreed to leave. Until then the old choice and
    // its map stay as they are.
    void this.#leaveMap().then((isLeft) => isLeft && super.choose(entry));
  }

  /** Corners that were moved on the map, and not sent, are lost only when the user says so. */
  async #leaveMap(): Promise<boolean> {
    const isLeft = await this.#questions.mayLeave();
    // Cleared here and not by the callers, so a refusal leaves the map open for each of them.
    if (isLeft) this.#mapped.set(undefined);
    return isLeft;
  }

  /** The map of a geofence that wasn't chosen yet comes with the second press. */
  protected mapTableCross(entry: SideEntry): void {
    // Compares the entry objects, not their ids. For another entry, choose closes an open map
    // first, so the table with its products comes up before its map.
    if (entry === this.side.chosen()) this.#mapped.set(entry.id);
    else this.choose(entry);
  }

  protected async editGeofence(id: number): Promise<void> {
    const data: DialogRecord = { id, isEditing: true };
    // The dialog's code is imported when it is first opened. A result that is empty means that
    // nothing was stored.
    const stored = await this.#dialogs.open<GeofenceDefinition>(
      async () => (await import("./geofence-edit-dialog.component")).GeofenceEditDialogComponent,
      { ...dialogWidth(), data },
    );
    // Corners that were moved and not sent stay on their map. Whoever stores nothing may have learnt that others have
    // deleted it.
    if (!stored || this.#forms.areEdited()) return this.side.readRest();
    // Reading the list again doesn't close the map, because the remembered id outlives it. It is
    // cleared here so that the products show after an edit.
    this.#mapped.set(undefined);
    await this.side.read();
  }

  protected async deleteGeofence({ id, name }: SideEntry): Promise<void> {
    if (!(await this.#questions.confirmDelete(name))) return;
    // The list is read again through a callback handed to followed, not right after the call, so
    // it doesn't run ahead of the deletion.
    await followed(this.#geofences.deleteGeofence(id), () => void this.side.readRest());
  }
}
