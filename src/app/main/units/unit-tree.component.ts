/*
 * Draws the units as a tree that is read one level at a time. The roots come from a resource;
 * opening a branch puts a Reading of its children into that branch's signal. Computed signals
 * flatten whatever is open into a list of branches with levels, and then into plain rows for the
 * tree component. That component answers with row ids, which are looked up among the open branches
 * again, so data flows down as rows and control comes back as ids.
 */
import { Component, computed, inject, resource, signal } from "@angular/core";
import { MatIconAnchor } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";
import { RouterLink } from "@angular/router";

import { type TreeRow, ZepTreeComponent } from "~/components/list/zep-tree/zep-tree.component";
import { FailureComponent } from "~/components/notices/failure.component";
import { NameDirective } from "~/components/notices/name.directive";
import { NothingFoundComponent } from "~/components/notices/nothing-found.component";
import { WaitingDialComponent } from "~/components/notices/waiting-dial.component";
import { QueryBuilder } from "~/models/query/query-builder";
import type { Unit } from "~/models/system/records";
import { UnitService } from "~/providers/entities/unit.service";
import { readValue } from "~/providers/rest/read-value";
import { Reading } from "~/providers/rest/reading";
import { Texts } from "~/providers/texts/texts";

/** A unit in the tree. What stands below it is read when it is opened, and forgotten when it is closed. */
class Branch {
  /**
   * Undefined means closed. A Reading means open, whether it is still loading, has its value or
   * has failed.
   */
  readonly below = signal<Reading<readonly Branch[]> | undefined>(undefined);

  constructor(readonly unit: Unit) {}
}

/** The organisational units, each below the one that it belongs to. */
@Component({
  selector: "app-unit-tree",
  imports: [
    FailureComponent,
    MatIcon,
    MatIconAnchor,
    NameDirective,
    NothingFoundComponent,
    RouterLink,
    WaitingDialComponent,
    ZepTreeComponent,
  ],
  template: `
    @if (roots.error(); as error) {
      <zep-failure [error]="error" (retry)="roots.reload()" />
    } @else if (roots.isLoading()) {
      <zep-waiting-dial />
    } @else if (rows().length) {
      <zep-tree [rows]="rows()" (toggled)="toggle($event)" (retry)="read($event)">
        <ng-template let-row>
          @let name = texts.get("LCOD_LBL_UNIT_DETAIL");
          <a matIconButton [routerLink]="['/units', row.id]" [zepName]="name" [zepNameOf]="row.name">
            <mat-icon svgIcon="info" />
          </a>
        </ng-template>
      </zep-tree>
    } @else {
      <zep-nothing-found />
    }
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

    a:hover {
      color: var(--mat-sys-primary);
    }
  `,
})
export class UnitTreeComponent {
  protected readonly texts = inject(Texts);
  readonly #units = inject(UnitService);

  /**
   * Null asks for the units without a parent. A reload builds new branches, so whatever was open
   * is closed afterwards.
   */
  protected readonly roots = resource({ loader: () => this.#readBelow(null) });
  /**
   * Calling `open` in here makes this depend on the signal of each branch that it visits, so
   * opening or closing one rebuilds the rows.
   */
  readonly #branches = computed(() => (readValue(this.roots) ?? []).flatMap((one) => open(one)));
  protected readonly rows = computed(() => this.#branches().map(([branch, level]) => rowOf(branch, level)));

  protected toggle(id: number): void {
    const branch = this.#find(id);
    if (!branch.below()) return this.read(id);
    // A reply that is still to come has nowhere to go then.
    branch.below.set(undefined);
  }

  /**
   * Serves both opening and trying again after a failure. Each call makes a new Reading, so a late
   * reply to an earlier one lands in an object that the branch no longer holds.
   */
  protected read(id: number): void {
    const below = new Reading<readonly Branch[]>();
    this.#find(id).below.set(below);
    void below.start(() => this.#readBelow(id));
  }

  /**
   * Finds branches that are on show and throws for other ids, so callers must pass the id of a
   * current row.
   */
  #find(id: number): Branch {
    return this.#branches().find(([{ unit }]) => unit.Id === id)![0];
  }

  /** A level at a time. With each unit come those right below it, which tell how many there are. */
  async #readBelow(parent: number | null): Promise<readonly Branch[]> {
    const query = new QueryBuilder()
      .setSelect("*")
      .setFilter(`ParentId eq ${parent}`)
      .setExpand("InverseParent")
      .setOrder("Id asc");
    return (await this.#units.getUnitsByQueryBuilder(query)).map((unit) => new Branch(unit));
  }
}

/** A branch and all that is open below it, each with its level. */
function open(branch: Branch, level = 0): [Branch, number][] {
  // Without a value, be it closed, loading or failed, the branch stands alone. Otherwise its
  // children follow it directly: a root at level 0, its child at 1, that child's child at 2.
  const below = branch.below()?.value() ?? [];
  return [[branch, level], ...below.flatMap((one) => open(one, level + 1))];
}

/**
 * A root can be opened even when it has nothing below it, and then notes "0". Deeper down, a unit
 * without children gets "-" and an undefined `isOpen`, while one with three gets "3" and true or
 * false. An empty full name gives way to the short one.
 */
function rowOf({ unit, below }: Branch, level: number): TreeRow {
  const reading = below();
  const count = unit.InverseParent?.length ?? 0;
  const canOpen = !level || count > 0;
  return {
    id: unit.Id,
    name: unit.FullName || unit.ShortName,
    note: canOpen ? String(count) : "-",
    level,
    isOpen: canOpen ? !!reading : undefined,
    isReading: reading?.isLoading(),
    hasFailed: !!reading?.failure(),
  };
}
