/*
 * Draws a list of entries and calls itself for what lies in them. A group keeps the level of its
 * surroundings, a collapsable entry raises it by one. Entries of an unknown type, hidden ones, and
 * items with neither address nor function are left out. The rows of a closed entry are in the
 * document too, since only styles hide them.
 */
import { Component, ElementRef, inject, input, viewChildren } from "@angular/core";

import type { NavigationItem } from "~/models/menu";
import { Texts } from "~/providers/texts/texts";
import { NavigationCollapsableComponent } from "./navigation-collapsable.component";
import { NavigationEntryComponent } from "./navigation-entry.component";

/** Entries of the menu one below the other, with all that lies in them. */
@Component({
  selector: "navigation-rows",
  imports: [NavigationCollapsableComponent, NavigationEntryComponent],
  host: { "(mouseenter)": "holdStill($event)" },
  template: `
    <ul>
      @for (item of items(); track item.id) {
        @if (!item.hidden) {
          @switch (item.type) {
            @case ("group") {
              <li>
                @if (texts.get(item.translate || item.title); as title) {
                  <div class="title" [class]="item.classes">{{ title }}</div>
                }
                <navigation-rows [items]="item.children ?? []" [level]="level()" />
              </li>
            }
            @case ("collapsable") {
              <li>
                <navigation-collapsable [item]="item" [level]="level()">
                  <navigation-rows [items]="item.children ?? []" [level]="level() + 1" />
                </navigation-collapsable>
              </li>
            }
            @case ("item") {
              @if (item.url || item.function) {
                <li><navigation-entry [item]="item" [level]="level()" /></li>
              }
            }
          }
        }
      }
    </ul>
  `,
  styles: `
    ul {
      margin: 0;
      padding: 0;
      list-style: none;
    }

    .title {
      padding: 8px 16px;
      font: var(--mat-sys-label-medium);
      color: var(--mat-sys-on-surface-variant);
    }
  `,
})
export class NavigationRowsComponent {
  readonly items = input.required<readonly NavigationItem[]>();
  /** How many collapsable entries the rows lie in. */
  readonly level = input(0);

  protected readonly texts = inject(Texts);
  readonly #element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /**
   * Holds the groups of this list, not those of the lists nested in it, which listen for the
   * pointer themselves. It is `private` because Angular takes no query on a # field.
   */
  private readonly groups = viewChildren(NavigationCollapsableComponent);

  /** When a narrow drawer widens, open groups above the pointer would push away the entry that it is on. */
  protected holdStill({ clientY }: MouseEvent): void {
    // The list is measured while it is still narrow, with its groups folded by the styles. With
    // the pointer at 200, a group that ends at 180 is closed, and one that ends at 220 stays open.
    if (this.#element.closest(".narrow")) for (const group of this.groups()) group.closeAbove(clientY);
  }
}
