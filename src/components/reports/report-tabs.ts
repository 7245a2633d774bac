import { DestroyRef, inject, linkedSignal, type Signal, signal, type WritableSignal } from "@angular/core";
import { toSignal } from "@angular/core/rxjs-interop";
import { ActivatedRoute, Router } from "@angular/router";
import { map } from "rxjs";

import type { SavedFor } from "./report-save-buttons.component";

/** A saved report that has a tab of its own. What the user changes stands in the tab until it is saved. */
export interface ReportTab {
  readonly name: Signal<string>;
  /** Whose report it is; the whole company's without one. */
  readonly userId: Signal<number | null | undefined>;
  /** It isn't stored yet, so it is nobody else's. */
  readonly isNew?: Signal<boolean>;
  /** It is being stored, or deleted. */
  readonly saving: Signal<SavedFor | undefined>;
  readonly isLeaving: WritableSignal<boolean>;
}

/** Saved reports side by side. The address says which one is open, by its place from 0. Made where a page injects. */
export class ReportTabs<Tab extends ReportTab> {
  readonly #router = inject(Router);
  readonly #route = inject(ActivatedRoute);
  readonly #life = inject(DestroyRef);
  readonly #place = toSignal(this.#route.queryParamMap.pipe(map((query) => placeOf(query.get("report")))), {
    requireSync: true,
  });
  readonly #all = signal<readonly Tab[]>([]);
  readonly all = this.#all.asReadonly();
  readonly #open = linkedSignal<{ place: number; all: readonly Tab[] }, Tab | undefined>({
    source: () => ({ place: this.#place(), all: this.all() }),
    // What comes and goes around the open tab doesn't move the user away.
    computation: ({ place, all }, previous) => {
      const stays = previous?.source.place === place && previous.value && all.includes(previous.value);
      return stays ? previous.value : (all[place] ?? all[0]);
    },
  });
  readonly open = this.#open.asReadonly();

  set(tabs: readonly Tab[]): void {
    this.#all.set(tabs);
  }

  /** Puts a new report at the end and opens it, unless the user has opened another one since `before` was open. */
  add(tab: Tab, before = this.open()): void {
    const isAwaited = this.open() === before;
    this.#all.update((all) => [...all, tab]);
    if (isAwaited) this.#choose(this.all().length - 1);
  }

  /** Takes a report away once it is gone. The one before it opens, or the first, unless the user has opened another. */
  async remove(tab: Tab, isGone: Promise<boolean>): Promise<void> {
    const before = this.open();
    tab.isLeaving.set(true);
    if (await isGone) {
      const [place, open] = [this.all().indexOf(tab), this.open()];
      this.#all.update((all) => all.filter((one) => one !== tab));
      this.#choose(open && open !== before && open !== tab ? this.all().indexOf(open) : Math.max(0, place - 1));
    }
    tab.isLeaving.set(false);
  }

  #choose(report: number): void {
    this.#open.set(this.all()[report]);
    // Whoever has gone on to another page stays there, or gets there.
    if (this.#life.destroyed || this.#router.currentNavigation()) return;
    void this.#router.navigate([], { relativeTo: this.#route, queryParams: { report } });
  }
}

/** Whatever else an address says means the first tab. */
function placeOf(text: string | null): number {
  return text && /^\d+$/.test(text) ? Number(text) : 0;
}
