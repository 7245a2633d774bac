/*
 * Flattens nested nodes into the rows that `zep-tree` draws, and keeps which of them are open. A
 * row's id is its place in `lines`, so the template and `toggle` both look the node up there.
 * Opening or closing changes `#open`, from which `lines` and then `rows` are worked out anew.
 */
import { Component, computed, effect, input, signal, untracked } from "@angular/core";
import { MatIcon } from "@angular/material/icon";

import { type TreeRow, ZepTreeComponent } from "~/components/list/zep-tree/zep-tree.component";

/** Something that is counted in two ways, with what it consists of. */
export interface StatisticsTreeNode {
  name: string;
  count1?: number | string;
  count2?: number | string;
  /** Symbols before the counts. */
  icon1?: string;
  icon2?: string;
  children?: readonly StatisticsTreeNode[];
}

/** Counts below each other. What was open stays open as long as its record stays in the tree. */
@Component({
  selector: "zep-statistics-tree",
  imports: [MatIcon, ZepTreeComponent],
  template: `
    <zep-tree [rows]="rows()" (toggled)="toggle($event)">
      <ng-template let-row>
        @let node = lines()[row.id].node;
        <span>
          @if (node.icon1) {
            <mat-icon [svgIcon]="node.icon1" />
          }
          {{ node.count1 }}
          @if (node.icon2) {
            <mat-icon [svgIcon]="node.icon2" />
          }
          {{ node.count2 }}
        </span>
      </ng-template>
    </zep-tree>
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }

    span {
      display: flex;
      align-items: center;
      gap: 8px;
      padding-right: 16px;
    }

    mat-icon {
      width: 20px;
      height: 20px;
      color: var(--mat-sys-on-surface-variant);
    }
  `,
})
export class ZepStatisticsTreeComponent {
  readonly nodes = input<readonly StatisticsTreeNode[] | null>();
  readonly #open = signal<ReadonlySet<StatisticsTreeNode>>(new Set());

  /**
   * With A open over B and C, and D beside A, the places are A 0, B 1, C 2, D 3. Once A closes, D
   * moves to 1, so an id holds only until the next change.
   */
  protected readonly lines = computed(() => this.#below(this.nodes() ?? [], 0));
  /**
   * An entry without children, or with an empty list of them, gets undefined rather than false: it
   * is neither open nor closed.
   */
  protected readonly rows = computed(() =>
    this.lines().map(({ node, level }, id): TreeRow => ({
      id,
      level,
      name: node.name,
      isOpen: node.children?.length ? this.#open().has(node) : undefined,
    })),
  );

  /**
   * Opens the first entry whenever `nodes` changes. The effect follows `nodes` alone, so a first
   * entry that the user closes stays closed until then.
   */
  constructor() {
    effect(() => {
      const first = this.nodes()?.at(0);
      if (first) untracked(() => this.#open.update((open) => new Set(open).add(first)));
    });
  }

  protected toggle(id: number): void {
    const { node } = this.lines()[id];
    // The set is copied because a signal compares by reference: changing the old set in place
    // would redraw nothing.
    this.#open.update((open) => {
      const changed = new Set(open);
      if (!changed.delete(node)) changed.add(node);
      return changed;
    });
  }

  /**
   * Entries below a closed one are left out but keep their own place in `#open`, so they show as
   * before when it opens again.
   */
  #below(nodes: readonly StatisticsTreeNode[], level: number): { node: StatisticsTreeNode; level: number }[] {
    return nodes.flatMap((node) => [
      { node, level },
      ...(node.children && this.#open().has(node) ? this.#below(node.children, level + 1) : []),
    ]);
  }
}
