import { Component, inject } from "@angular/core";

import { MenuAreaComponent } from "~/app/layout/components/navbar/menu-area/menu-area.component";
import { Drawers } from "~/app/layout/drawers";
import { LayoutSettingsService } from "~/app/layout/layout-settings.service";
import { CutTextDirective } from "~/components/notices/cut-text.directive";
import { Brand } from "~/providers/platform/brand";
import { TokenStorage } from "~/providers/session/token-storage.service";

/**
 * The navigation bar with brand, user and menu. It begins folded. The menu stays where it is while the bar widens, so that
 * nobody misses the entry that they point at: what the user's block gains in height it takes from the band above.
 */
@Component({
  selector: "navbar-vertical-style-1",
  imports: [CutTextDirective, MenuAreaComponent],
  template: `
    <div class="band" [class]="settings().layout.navbar.secondaryBackground">
      <img class="logo" [src]="brand.picture('logos/dorvin-logo.svg')" alt="logo-icon" />
    </div>
    <menu-area>
      <div class="user" [class]="settings().layout.navbar.secondaryBackground">
        @if (user(); as user) {
          <div class="name" zepCutText>{{ user.Name }} {{ user.SurName }}</div>
          <div class="email" zepCutText>{{ user.Email }}</div>
        }
        <img class="avatar" [src]="brand.picture('avatars/halvane-logo-small.svg')" alt="logo-icon" />
      </div>
    </menu-area>
  `,
  styleUrl: "./navbar-vertical-style-1.component.scss",
})
export class NavbarVerticalStyle1Component {
  protected readonly brand = inject(Brand);
  protected readonly user = inject(TokenStorage).currentUser;
  protected readonly settings = inject(LayoutSettingsService).settings;
  readonly #drawers = inject(Drawers);

  constructor() {
    this.toggleSidebarFolded();
  }

  toggleSidebarFolded(): void {
    this.#drawers.get("navbar")?.toggleFold();
  }
}
