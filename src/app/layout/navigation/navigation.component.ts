import { Component, computed, inject, input } from "@angular/core";

import { NavigationService } from "~/providers/session/navigation.service";
import { Texts } from "~/providers/texts/texts";
import { HorizontalMenuComponent } from "./horizontal-menu.component";
import { NavigationRowsComponent } from "./navigation-rows.component";

/** The current menu, as a column or as a bar across the window. */
@Component({
  selector: "app-navigation",
  imports: [HorizontalMenuComponent, NavigationRowsComponent],
  template: `
    @if (menu(); as menu) {
      <nav class="nav" [class]="layout()" [attr.aria-label]="texts.get('LCOD_LBL_MENU')">
        @if (layout() === "vertical") {
          <navigation-rows [items]="menu" />
        } @else {
          @defer (on immediate) {
            <horizontal-menu [items]="menu" />
          }
        }
      </nav>
    }
  `,
})
export class NavigationComponent {
  readonly layout = input<"vertical" | "horizontal">("vertical");

  protected readonly texts = inject(Texts);
  readonly #menus = inject(NavigationService);
  protected readonly menu = computed(() => this.#menus.getCurrentNavigation());
}
