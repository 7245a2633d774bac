/*
 * Stacks toolbar slots, menu and page area in one frame. Unless the settings hide the menu, it is
 * rendered twice: across the top and inside a drawer. The style sheet takes the top one away below
 * 1280 px, while at exactly 1280 px it still shows. That only hides it, so both instances exist at
 * any width.
 */
import { Component, inject } from "@angular/core";

import { DrawerComponent } from "~/app/layout/components/drawer/drawer.component";
import { LayoutFrameComponent } from "~/app/layout/components/frame/layout-frame.component";
import { NavbarComponent } from "~/app/layout/components/navbar/navbar.component";
import { PageAreaComponent } from "~/app/layout/components/page-area/page-area.component";
import { ToolbarSlotComponent } from "~/app/layout/components/toolbar-slot/toolbar-slot.component";
import { LayoutSettingsService } from "~/app/layout/layout-settings.service";
import { Texts } from "~/providers/texts/texts";

/** A frame with the menu across the window; where there is no room for that, it opens at the side. */
@Component({
  selector: "horizontal-layout-1",
  imports: [DrawerComponent, LayoutFrameComponent, NavbarComponent, PageAreaComponent, ToolbarSlotComponent],
  template: `
    @let navbar = settings().layout.navbar;
    <layout-frame [phoneBarAt]="['below-fixed', 'above-fixed']">
      <toolbar-slot at="above" />
      @if (!navbar.hidden) {
        <navbar class="top-navbar" variant="horizontal-style-1" />
      }
      <toolbar-slot at="below" />
      @if (!navbar.hidden) {
        <layout-drawer name="navbar" [label]="texts.get('LCOD_LBL_MENU')" [folded]="navbar.folded">
          <navbar class="left-navbar" [variant]="navbar.variant" />
        </layout-drawer>
      }
      <page-area />
    </layout-frame>
  `,
  styles: `
    .top-navbar {
      height: auto;
    }

    @media (width < 1280px) {
      .top-navbar {
        display: none;
      }
    }
  `,
})
export class HorizontalLayout1Component {
  protected readonly texts = inject(Texts);
  /**
   * Taken from the service once and called by the template without it, so it must work on its own,
   * as a signal does.
   */
  protected readonly settings = inject(LayoutSettingsService).settings;
}
