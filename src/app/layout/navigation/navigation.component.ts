/*
 * Shows the current menu as rows or, for the horizontal layout, as a bar whose code is loaded
 * apart from this. Until that code is there, a placeholder stands in for the bar. Without a
 * current menu nothing is drawn, while an empty list still gets its frame.
 */
import { Component, computed, inject, input } from "@angular/core";

import { LateCodeComponent } from "~/components/notices/late-code.component";
import { LateCode } from "~/providers/platform/late-code";
import { NavigationService } from "~/providers/session/navigation.service";
import { Texts } from "~/providers/texts/texts";
import { HorizontalMenuComponent } from "./horizontal-menu.component";
import { NavigationRowsComponent } from "./navigation-rows.component";

const bar = new LateCode(() => import("./horizontal-menu.component"));

/** The current menu, as a column or as a bar across the window. */
@Component({
  selector: "app-navigation",
  imports: [HorizontalMenuComponent, LateCodeComponent, NavigationRowsComponent],
  template: `
    @if (menu(); as menu) {
      <nav class="nav" [class]="layout()" [attr.aria-label]="texts.get('LCOD_LBL_MENU')">
        @if (layout() === "vertical") {
          <navigation-rows [items]="menu" />
        } @else {
          @defer (when bar.isThere()) {
            <horizontal-menu [items]="menu" />
          } @placeholder {
            <zep-late-code [code]="bar" />
          }
        }
      </nav>
    }
  `,
})
export class NavigationComponent {
  readonly layout = input<"vertical" | "horizontal">("vertical");

  protected readonly texts = inject(Texts);
  protected readonly bar = bar;
  readonly #menus = inject(NavigationService);
  protected readonly menu = computed(() => this.#menus.getCurrentNavigation());
}
