/*
 * Draws a row of icons from a fixed list: entries with an address become links, unless the page is
 * closed to the user, and the one without becomes the button that opens and closes the drawer
 * "navbar". It shares the state of the drawers with the rest of the layout, and so knows whether
 * one lies over the page. From a width of 1280 pixels it is hidden by style alone, so the
 * component still exists there.
 */
import { Component, inject } from "@angular/core";
import { MatIcon } from "@angular/material/icon";
import { RouterLink, RouterLinkActive } from "@angular/router";

import { Drawers } from "~/app/layout/drawers";
import { OpenPages } from "~/providers/session/open-pages";
import { Texts } from "~/providers/texts/texts";

/** The way around on narrow windows, as far as it is open to the user. */
@Component({
  selector: "phone-bar",
  imports: [MatIcon, RouterLink, RouterLinkActive],
  template: `
    <nav [attr.aria-label]="texts.own('shortcuts')">
      @for (entry of entries; track entry.icon) {
        @if (entry.url && pages.isClosed(entry.url)) {
          <!-- That page would send him away. -->
        } @else if (entry.url) {
          <a
            [routerLink]="entry.url"
            routerLinkActive="active-link"
            ariaCurrentWhenActive="page"
            [attr.aria-label]="texts.get(entry.name)"
            [tabIndex]="drawers.overPage() ? -1 : 0"
          >
            <mat-icon [svgIcon]="entry.icon" />
          </a>
        } @else {
          <button
            type="button"
            [attr.aria-label]="texts.get(entry.name)"
            [attr.aria-expanded]="drawers.overPage() === 'navbar'"
            [tabIndex]="drawers.overPage() ? -1 : 0"
            (click)="drawers.get('navbar')?.toggleOpen()"
          >
            <mat-icon [svgIcon]="entry.icon" />
          </button>
        }
      }
    </nav>
  `,
  styles: `
    nav {
      display: flex;
      height: 55px;
      padding-bottom: env(safe-area-inset-bottom);
      box-sizing: content-box;
      background: var(--mat-sys-surface);
      box-shadow: inset 0 1px var(--mat-sys-outline-variant);
    }

    a,
    button {
      flex: 1;
      display: flex;
      align-items: center;
      justify-content: center;
      padding: 0;
      border: 0;
      background: none;
      color: #7d818c;
    }

    :focus-visible {
      outline-offset: -4px;
    }

    mat-icon {
      width: 32px;
      height: 32px;
      transition: transform 150ms;
    }

    a:first-child mat-icon {
      width: 35px;
      height: 35px;
    }

    .active-link {
      color: var(--mat-sys-primary);
      box-shadow: inset 0 2px;
    }

    @media (hover: hover) {
      :is(a, button):hover {
        color: var(--mat-sys-primary);

        mat-icon {
          transform: scale(1.3);
        }
      }
    }

    @media (width >= 1280px) {
      :host {
        display: none;
      }
    }
  `,
})
export class PhoneBarComponent {
  protected readonly texts = inject(Texts);
  /**
   * While a drawer lies over the page, the entries get a `tabIndex` of -1: the Tab key passes them
   * by, but a finger can still press them, so the menu button can close what it has opened.
   */
  protected readonly drawers = inject(Drawers);
  protected readonly pages = inject(OpenPages);

  /**
   * The order here is the order on the screen, and whichever link stands first gets a slightly
   * larger icon. Icons must be unique, as the template tracks entries by them. `name` is a text
   * key that is spoken, not shown. Leaving out `url` is what makes an entry the menu button, so a
   * second one without it would open the same drawer.
   */
  protected readonly entries = [
    { icon: "home", name: "LCOD_LBL_DASHBOARD", url: "/home" },
    { icon: "donut_large", name: "LCOD_LBL_WORKING_REPORT_VIEW", url: "/working-reports" },
    { icon: "menu", name: "LCOD_LBL_MENU" },
    { icon: "map", name: "LCOD_LBL_MAP", url: "/maps" },
    { icon: "notifications", name: "LCOD_LBL_NOTIFICATIONS", url: "/notification" },
  ];
}
