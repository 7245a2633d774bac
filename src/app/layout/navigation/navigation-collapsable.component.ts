import { Component, computed, effect, ElementRef, inject, input, linkedSignal } from "@angular/core";
import { takeUntilDestroyed } from "@angular/core/rxjs-interop";
import { Router } from "@angular/router";

import type { NavigationItem } from "~/models/menu";
import { NavigationService } from "~/providers/session/navigation.service";
import { NavigationEntryComponent } from "./navigation-entry.component";

/** An entry that shows the ones in it, which stand inside the element, when it is open. */
@Component({
  selector: "navigation-collapsable",
  imports: [NavigationEntryComponent],
  template: `
    <navigation-entry
      [item]="item()"
      [level]="level()"
      [isOpen]="isOpen()"
      [holdsPage]="holdsPage()"
      (click)="toggle(rows)"
    />
    <div class="below" [class.open]="isOpen()">
      <div #rows><ng-content /></div>
    </div>
  `,
  styles: `
    .below {
      display: grid;
      grid-template-rows: 0fr;
      visibility: hidden;
      transition:
        grid-template-rows 200ms ease-in-out,
        visibility 200ms;
    }

    .below > div {
      min-height: 0;
      overflow: hidden;
    }

    .open {
      grid-template-rows: 1fr;
      visibility: visible;
    }

    :host-context(.narrow) .below {
      grid-template-rows: 0fr;
      visibility: hidden;
    }

    @media (prefers-reduced-motion: reduce) {
      .below {
        transition: none;
      }
    }
  `,
})
export class NavigationCollapsableComponent {
  readonly item = input.required<NavigationItem>();
  readonly level = input(0);

  readonly #element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly #menus = inject(NavigationService);
  readonly #router = inject(Router);

  protected readonly holdsPage = computed(() => {
    const address = this.#router.lastSuccessfulNavigation()?.finalUrl?.toString() ?? "";
    return isSomeBelow(this.item(), ({ url }) => !!url && segments(address).includes(segments(url)));
  });

  /** Each new page opens the way to it and closes the others. */
  protected readonly isOpen = linkedSignal({
    source: this.#router.lastSuccessfulNavigation,
    computation: () => this.holdsPage(),
  });

  constructor() {
    this.#menus.onItemCollapsed.pipe(takeUntilDestroyed()).subscribe((other) => this.#giveWayTo(other));
    let wasOpen = false;
    effect(() => {
      if (this.isOpen() === wasOpen) return;
      wasOpen = this.isOpen();
      this.#menus.onItemCollapseToggled.next();
    });
  }

  closeAbove(y: number): void {
    if (this.#element.getBoundingClientRect().bottom <= y) this.isOpen.set(false);
  }

  protected toggle({ clientHeight, scrollHeight }: HTMLElement): void {
    // Whoever presses a symbol of the folded menu at once meets a group that is just opening, and wants it open.
    const isOpening = this.isOpen() && clientHeight < scrollHeight;
    this.isOpen.set(isOpening || !this.isOpen());
    this.#menus.onItemCollapsed.next(this.item());
  }

  /** One group at a time is open, beside the one with the page that shows. */
  #giveWayTo(other: NavigationItem): void {
    const item = this.item();
    if (other === item || !other.children || this.holdsPage()) return;
    if (!isSomeBelow(item, (below) => below === other)) this.isOpen.set(false);
  }
}

/** What can be compared with parts of another address: "/parameters" is none of "/parameters-report". */
function segments(address: string): string {
  return `/${address}/`.replace(/[/;?#]+/g, "/");
}

function isSomeBelow(item: NavigationItem, condition: (below: NavigationItem) => boolean): boolean {
  return (item.children ?? []).some((below) => condition(below) || isSomeBelow(below, condition));
}
