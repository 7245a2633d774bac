/*
 * Loads the product types in one go and lets the user walk down them level by level until a type
 * without children is pressed, which closes the dialog with that type. The way down is kept in
 * titles; the level on screen is derived from it and from the types grouped by parent. Every move
 * goes through #show, which sets the way and then moves the focus. Cancelling closes with
 * undefined.
 */
import {
  afterNextRender,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  Injector,
  resource,
  signal,
  untracked,
} from "@angular/core";
import { MatButton } from "@angular/material/button";
import {
  MatDialogActions,
  MatDialogClose,
  MatDialogContent,
  MatDialogRef,
  MatDialogTitle,
} from "@angular/material/dialog";
import { MatIcon } from "@angular/material/icon";

import { FailureComponent } from "~/components/notices/failure.component";
import { NothingFoundComponent } from "~/components/notices/nothing-found.component";
import { WaitingDialComponent } from "~/components/notices/waiting-dial.component";
import { QueryBuilder } from "~/models/query/query-builder";
import type { ProductType } from "~/models/system/records";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { Brand } from "~/providers/platform/brand";
import { readValue } from "~/providers/rest/read-value";
import { Texts } from "~/providers/texts/texts";

/** Finds a product type by going down the tree of types. Only one without types below it can be chosen. */
@Component({
  selector: "product-type-select-dialog",
  imports: [
    FailureComponent,
    MatButton,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    MatDialogTitle,
    MatIcon,
    NothingFoundComponent,
    WaitingDialComponent,
  ],
  template: `
    <h2 matDialogTitle>{{ texts.get("LCOD_LBL_PRODUCT_TYPE") }}</h2>
    <nav>
      @for (title of titles(); track title.Id) {
        <button type="button" (click)="onClick($index)">{{ nameOf(title) }}</button>
        <span aria-hidden="true">&gt;</span>
      }
    </nav>
    <mat-dialog-content>
      @if (types.isLoading()) {
        <zep-waiting-dial />
      } @else if (types.error(); as error) {
        <zep-failure [error]="error" (retry)="types.reload()" />
      } @else {
        @for (type of level(); track type.Id) {
          @let count = below().get(type.Id)?.length;
          <button type="button" class="type" (click)="changeSelection(type)">
            <img alt="" [src]="brand.typePicture(type.Icon?.ImagePath)" />
            <span>{{ nameOf(type) || "-" }}</span>
            @if (count) {
              <small>({{ count }})</small>
            }
            <mat-icon svgIcon="keyboard_arrow_right" />
          </button>
        } @empty {
          <zep-nothing-found />
        }
      }
    </mat-dialog-content>
    <mat-dialog-actions align="end">
      <button matButton="outlined" type="button" [matDialogClose]="undefined">
        {{ texts.get("LCOD_LBL_CANCEL") }}
      </button>
    </mat-dialog-actions>
  `,
  styles: `
    nav {
      display: flex;
      flex-wrap: wrap;
      gap: 0 8px;
      min-height: 32px;
      padding: 0 24px;
      border-bottom: 1px solid var(--mat-sys-outline-variant);
      color: var(--mat-sys-on-surface-variant);
      line-height: 32px;

      button {
        padding: 0;
        border: 0;
        background: none;
        color: var(--mat-sys-primary);
        font: inherit;
        cursor: pointer;
      }
    }

    // The levels are of different length, and the next press is to hit what it aims at.
    mat-dialog-content {
      height: 400px;
      padding: 0 !important;
    }

    .type {
      display: flex;
      align-items: center;
      gap: 12px;
      box-sizing: border-box;
      width: 100%;
      min-height: 48px;
      padding: 4px 16px 4px 24px;
      border: 0;
      border-bottom: 1px solid var(--mat-table-row-item-outline-color);
      background: none;
      color: inherit;
      font: inherit;
      text-align: start;
      cursor: pointer;

      &:hover {
        background: var(--mat-sys-surface-container);
      }

      &:focus-visible {
        outline-offset: -2px;
      }

      img {
        width: 24px;
        height: 24px;
        object-fit: contain;
      }

      small {
        color: var(--mat-sys-on-surface-variant);
        font: var(--mat-sys-body-small);
      }

      mat-icon {
        flex: none;
        margin-left: auto;
        color: var(--mat-sys-on-surface-variant);
      }
    }
  `,
})
export class ProductTypeSelectDialogComponent {
  readonly #dialog = inject<MatDialogRef<unknown, ProductType>>(MatDialogRef);
  readonly #service = inject(ProductTypeService);
  /**
   * Limits the search for the button to focus to this dialog's own content.
   */
  readonly #host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly #injector = inject(Injector);
  protected readonly texts = inject(Texts);
  protected readonly brand = inject(Brand);

  /**
   * Without params the loader runs once when the dialog is created and again on reload(), which
   * the failure notice triggers. Moving through the tree needs no further loading.
   */
  protected readonly types = resource({
    loader: async () => {
      const names = this.#service.expandNames<ProductType>("ProductTypeNameTranslation");
      return (await this.#service.getAllProductTypes(new QueryBuilder().setExpand(`Icon, ${names}`))).dataList;
    },
  });
  /** The types by what they stand below, in the order in which they came. */
  protected readonly below = computed(() => Map.groupBy(readValue(this.types) ?? [], ({ ParentId }) => ParentId));
  /** The way down to the level that shows. */
  protected readonly titles = signal<readonly ProductType[]>([]);
  /**
   * An empty way gives the key null, which finds the types whose ParentId is null. With types 3
   * and 7 on the way the key is 7, so the types below 7 show. A Map tells null from undefined, so
   * a root with ParentId undefined would not appear. The fallback covers the time before the types
   * have arrived.
   */
  protected readonly level = computed(() => this.below().get(this.titles().at(-1)?.Id ?? null) ?? []);

  constructor() {
    effect(() => {
      // Starts at the top once the types have arrived, also after a retry. untracked keeps the
      // effect dependent on the resource alone; otherwise a signal read inside #show could run it
      // again and throw the user back to the top.
      if (this.types.hasValue()) untracked(() => this.#show([]));
    });
  }

  protected nameOf(type: ProductType): string {
    return this.texts.name(type.ProductTypeNameTranslation);
  }

  protected changeSelection(type: ProductType): void {
    // groupBy makes a key just for parents that have at least one child, so has() tells a branch
    // from a leaf. The way is copied, not pushed to, because setting a signal to the same array
    // would notify nobody.
    if (this.below().has(type.Id)) this.#show([...this.titles(), type]);
    else this.#dialog.close(type);
  }

  /** Goes back to what stands below a type on the way. */
  protected onClick(place: number): void {
    // The pressed type stays the last on the way. With A, B and C on it, pressing A (place 0)
    // gives slice(0, 1), so the types right below A show.
    this.#show(this.titles().slice(0, place + 1));
  }

  /** What was pressed is gone, and whoever uses the keyboard goes on with what took its place. */
  #show(titles: readonly ProductType[]): void {
    this.titles.set(titles);
    // The new buttons exist after the next render and not yet here. The injector is passed because
    // clicks call this outside an injection context, where afterNextRender would throw. An empty
    // level has no .type, so nothing gets the focus.
    afterNextRender(() => this.#host.querySelector<HTMLElement>(".type")?.focus({ preventScroll: true }), {
      injector: this.#injector,
    });
  }
}
