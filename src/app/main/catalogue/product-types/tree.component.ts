/*
 * Loads the product types once, as a flat list, and shows them as an indented tree whose rows open
 * and close. The flat answer is grouped by parent, and the visible rows are computed by walking
 * those groups from the types without a parent down into the open ones. Toggling a row changes
 * only the set of open ids, so the rows follow without another request. The menu is shared by the
 * rows and gets the id of the row whose button opened it.
 */
import { Component, computed, inject, resource, signal } from "@angular/core";
import { MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";
import { MatMenu, MatMenuContent, MatMenuItem, MatMenuTrigger } from "@angular/material/menu";
import { RouterLink } from "@angular/router";

import { type TreeRow, ZepTreeComponent } from "~/components/list/zep-tree/zep-tree.component";
import { FailureComponent } from "~/components/notices/failure.component";
import { NothingFoundComponent } from "~/components/notices/nothing-found.component";
import { WaitingDialComponent } from "~/components/notices/waiting-dial.component";
import { QueryBuilder } from "~/models/query/query-builder";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { readValue } from "~/providers/rest/read-value";
import { Texts } from "~/providers/texts/texts";
import { expandedType } from "./expanded-type";

/** All product types, each below the one that it belongs to. */
@Component({
  selector: "app-tree",
  imports: [
    FailureComponent,
    MatIcon,
    MatIconButton,
    MatMenu,
    MatMenuContent,
    MatMenuItem,
    MatMenuTrigger,
    NothingFoundComponent,
    RouterLink,
    WaitingDialComponent,
    ZepTreeComponent,
  ],
  template: `
    @if (types.error(); as error) {
      <zep-failure [error]="error" (retry)="types.reload()" />
    } @else if (types.isLoading()) {
      <zep-waiting-dial />
    } @else if (rows().length) {
      <zep-tree [rows]="rows()" (toggled)="toggle($event)">
        <ng-template let-row>
          <button
            matIconButton
            type="button"
            [attr.aria-label]="texts.own('actionsOf', { name: row.name })"
            [matMenuTriggerFor]="menu"
            [matMenuTriggerData]="{ id: row.id }"
          >
            <mat-icon svgIcon="more_vert" />
          </button>
        </ng-template>
      </zep-tree>
    } @else {
      <zep-nothing-found />
    }
    <mat-menu #menu>
      <ng-template matMenuContent let-id="id">
        <a mat-menu-item [routerLink]="['/product-types', id]">{{ texts.get("LCOD_LBL_PRODUCT_TYPE_DETAIL") }}</a>
      </ng-template>
    </mat-menu>
  `,
  styles: `
    :host {
      display: grid;
      grid-template: minmax(0, 1fr) / minmax(0, 1fr);
      height: 100%;
    }

    // In the same place as a list's.
    zep-failure {
      height: 240px;
    }

    button:is(:hover, [aria-expanded="true"]) {
      color: var(--mat-sys-primary);
    }
  `,
})
export class TreeComponent {
  protected readonly texts = inject(Texts);
  readonly #service = inject(ProductTypeService);

  protected readonly types = resource({
    loader: async () => {
      // Grouping keeps the order of the answer, so siblings appear by Id.
      const query = new QueryBuilder().setSelect("*").setExpand(expandedType(this.#service)).setOrder("Id");
      return (await this.#service.getAllProductTypes(query)).dataList;
    },
  });
  /**
   * The key is the parent's Id and null holds the topmost types; until there is a value the map is
   * empty and so are the rows.
   */
  readonly #below = computed(() => Map.groupBy(readValue(this.types) ?? [], ({ ParentId }) => ParentId));
  /** A type that is closed keeps what was open below it. */
  readonly #open = signal<ReadonlySet<number>>(new Set());
  /** Types whose line ends nowhere, or in themselves, have no place in it. */
  protected readonly rows = computed(() => this.#rowsBelow(null, 0));

  protected toggle(id: number): void {
    const open = new Set(this.#open());
    // delete returns false when the id wasn't in the set, which means the row was closed and has
    // to be opened. The work is done on a copy because a signal that is set to the same Set object
    // notifies nobody.
    if (!open.delete(id)) open.add(id);
    this.#open.set(open);
  }

  /**
   * Walks depth first, so a type's children come right after it. With 1 at the top, 2 below 1 and
   * 3 below 2, and only 1 open, the rows are 1 (level 0) and 2 (level 1, closed); opening 2 adds 3
   * at level 2.
   */
  #rowsBelow(parentId: number | null, level: number): TreeRow[] {
    return (this.#below().get(parentId) ?? []).flatMap(({ Id: id, ProductTypeTranslation }) => {
      // Three states: true or false for a type that has children, undefined for one that has none
      // and so nothing to open.
      const isOpen = this.#below().has(id) ? this.#open().has(id) : undefined;
      const row = { id, name: this.texts.name(ProductTypeTranslation), level, isOpen };
      return isOpen ? [row, ...this.#rowsBelow(id, level + 1)] : [row];
    });
  }
}
