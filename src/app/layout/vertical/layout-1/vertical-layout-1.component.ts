/*
 * Arranges the frame around the page: a toolbar slot on top, below it a row with the menu's drawer
 * and a column for the page. The toolbar has three possible slots, and the settings decide which
 * is used. The page area stands outside every condition, so the page isn't built anew when the
 * menu or the toolbar moves. The drawer is locked open from a window width of 1280 pixels.
 */
import { BreakpointObserver } from "@angular/cdk/layout";
import { Component, computed, inject } from "@angular/core";
import { toSignal } from "@angular/core/rxjs-interop";

import { DrawerComponent } from "~/app/layout/components/drawer/drawer.component";
import { LayoutFrameComponent } from "~/app/layout/components/frame/layout-frame.component";
import { NavbarComponent } from "~/app/layout/components/navbar/navbar.component";
import { PageAreaComponent } from "~/app/layout/components/page-area/page-area.component";
import { ToolbarSlotComponent } from "~/app/layout/components/toolbar-slot/toolbar-slot.component";
import { LayoutSettingsService } from "~/app/layout/layout-settings.service";
import { Texts } from "~/providers/texts/texts";

/** The frame of every page, with the menu at its side. */
@Component({
  selector: "vertical-layout-1",
  imports: [DrawerComponent, LayoutFrameComponent, NavbarComponent, PageAreaComponent, ToolbarSlotComponent],
  template: `
    <layout-frame [phoneBarAt]="['below-fixed', 'below-static', 'above']">
      <toolbar-slot at="above" />
      <div class="row">
        @if (navbar(); as navbar) {
          <layout-drawer
            name="navbar"
            [label]="texts.get('LCOD_LBL_MENU')"
            [position]="navbar.position"
            [isLocked]="wideWindow().matches"
            [folded]="navbar.folded"
          >
            <navbar [class]="navbar.position + '-navbar'" [variant]="navbar.variant" />
          </layout-drawer>
        }
        <div class="column">
          <toolbar-slot at="below-fixed" />
          <page-area><toolbar-slot at="below-static" /></page-area>
        </div>
      </div>
    </layout-frame>
  `,
  styles: `
    @use "theme/widths";

    .row {
      flex: 1;
      display: flex;
      min-height: 0;
    }

    /* What floats at a corner of the page keeps clear of the menu. */
    .column {
      position: relative;
      flex: 1;
      display: flex;
      flex-direction: column;
      min-width: 0;
    }

    /* The toolbar scrolls along with the page. */
    @include widths.low {
      .column {
        overflow: hidden auto;
        /* What gets the focus stops above the round button. */
        scroll-padding-bottom: 64px;
      }

      page-area {
        flex: 1 0 auto;
        overflow: visible;
      }
    }
  `,
})
export class VerticalLayout1Component {
  protected readonly texts = inject(Texts);
  readonly #settings = inject(LayoutSettingsService).settings;

  /** Matches where the menu has room beside the page. */
  protected readonly wideWindow = toSignal(inject(BreakpointObserver).observe("(min-width: 1280px)"), {
    requireSync: true,
  });
  /**
   * Gives false when the menu is hidden or meant for the top, and then the template leaves out the
   * whole drawer.
   */
  protected readonly navbar = computed(() => {
    const { hidden, position, ...navbar } = this.#settings().layout.navbar;
    // Position is put back after the check, so its type is narrowed to the two sides that a drawer
    // can have. The template also makes the style class from it: "left" gives "left-navbar".
    return !hidden && (position === "left" || position === "right") && { ...navbar, position };
  });
}
