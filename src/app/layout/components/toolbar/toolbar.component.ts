/*
 * Draws the bar from three sources that change on their own: the router says which page shows,
 * `AppWindow` gives the names of page and record, and the layout settings decide on logo and
 * drawer buttons. Nearly all of it is computed from signals, so a change in the settings shows
 * without a navigation, whereas the page's name waits for one. Clicks go out through the router,
 * `WayBack` or the drawer registered under a key.
 */
import { Component, computed, inject, untracked } from "@angular/core";
import { MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";
import { Router } from "@angular/router";

import { HintButtonComponent } from "~/app/layout/components/hint-button/hint-button.component";
import { LatestNotificationsComponent } from "~/app/layout/components/latest-notifications/latest-notifications.component";
import { UserMenuComponent } from "~/app/layout/components/user-menu/user-menu.component";
import { Drawers } from "~/app/layout/drawers";
import { LayoutSettingsService } from "~/app/layout/layout-settings.service";
import { AppWindow } from "~/providers/platform/app-window";
import { Brand } from "~/providers/platform/brand";
import { phoneLayout } from "~/providers/platform/phone-layout";
import { WayBack } from "~/providers/platform/way-back";
import { OpenPages } from "~/providers/session/open-pages";
import { Texts } from "~/providers/texts/texts";

/** Pages from which the way back leads to the live map, where the work begins. */
const starts = ["/", "/login", "/maps"];

/** The bar above the page: its name and the way back, and what the user needs on every page. */
@Component({
  selector: "toolbar",
  imports: [HintButtonComponent, LatestNotificationsComponent, MatIcon, MatIconButton, UserMenuComponent],
  host: { role: "banner" },
  template: `
    @if (hasLogo()) {
      <img alt="" [src]="brand.picture('logos/dorvin-logo.svg')" />
      <span class="separator"></span>
    }
    <button matIconButton type="button" [attr.aria-label]="texts.get('LCOD_LBL_BACK')" (click)="backClicked()">
      <mat-icon svgIcon="arrow_back" />
    </button>
    <h1 id="page-title">{{ title() }}</h1>
    @if (!pages.isClosed("/notification")) {
      <latest-notifications canCopy />
    }
    <hint-button />
    <span class="separator"></span>
    <user-menu />
    @if (hasSidePanel()) {
      <button
        matIconButton
        type="button"
        [attr.aria-label]="texts.own('quickPanel')"
        (click)="toggleSidebarOpen('quickPanel')"
      >
        <mat-icon svgIcon="format_list_bulleted" />
      </button>
    }
    @if (hasMenuAtEnd()) {
      <button
        matIconButton
        type="button"
        class="menu"
        [attr.aria-label]="texts.get('LCOD_LBL_MENU')"
        (click)="toggleSidebarOpen('navbar')"
      >
        <mat-icon svgIcon="menu" />
      </button>
    }
  `,
  styles: `
    @use "theme/widths";

    :host {
      display: flex;
      align-items: center;
      gap: 12px;
      box-sizing: border-box;
      height: 56px;
      padding: 0 12px;
      border-bottom: 1px solid var(--mat-sys-outline-variant);
    }

    /* The layout's settings may name another one. */
    :where(:host) {
      background: var(--mat-sys-surface);
    }

    h1 {
      flex: 1;
      min-width: 0;
      margin: 0;
      overflow: hidden;
      font: var(--mat-sys-title-large);
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    img {
      height: 32px;
    }

    .separator {
      flex: none;
      width: 1px;
      height: 24px;
      margin: 0 -4px 0 4px;
      background: var(--mat-sys-outline-variant);
    }

    @include widths.phone {
      :host {
        gap: 0;
        padding: 0;
      }

      .separator {
        margin: 0;
      }

      /* Most names of pages fit with a second line. */
      h1 {
        display: -webkit-box;
        -webkit-box-orient: vertical;
        -webkit-line-clamp: 2;
        line-height: 20px;
        overflow-wrap: anywhere;
        white-space: normal;
      }
    }

    @media (min-width: 1280px) {
      .menu {
        display: none;
      }
    }
  `,
})
export class ToolbarComponent {
  protected readonly texts = inject(Texts);
  protected readonly brand = inject(Brand);
  protected readonly pages = inject(OpenPages);
  readonly #window = inject(AppWindow);
  readonly #router = inject(Router);
  readonly #way = inject(WayBack);
  readonly #drawers = inject(Drawers);
  readonly #settings = inject(LayoutSettingsService).settings;
  readonly #isPhone = phoneLayout();
  /**
   * The three checks below for logo, side panel and menu button all read the settings through
   * this.
   */
  readonly #layout = computed(() => this.#settings().layout);

  /**
   * That of the page that shows. The window's title names the next one while it is still on its way. Beside a record's
   * form, which tells its name, nothing else says whose tabs these are. Phones have room for that alone.
   */
  protected readonly title = computed(() => {
    // With the page "Faults" and the record "Pump 7", `nowhere` gives "Faults ↪ Pump 7", or "Pump
    // 7" on a phone. With `inForm` the tab decides: "history" gives the same, while no tab or one
    // that starts with "detail" gives "Faults", as the form is in sight there. Any other value, or
    // no record, leaves the page's name alone.
    const { name, tab } = this.#page();
    const [record, stands] = [this.#window.record(), this.#window.recordStands()];
    const isUntold = stands === "nowhere" || (stands === "inForm" && !!tab && !tab.startsWith("detail"));
    if (!record || !isUntold) return name;
    return this.#isPhone() ? record : `${name} ↪ ${record}`;
  });
  /**
   * The name is read untracked, so it is taken over only together with a newly finished
   * navigation; tracked, it would change while the old page still shows. The record in `title` is
   * tracked and follows at once. Before the first navigation ends `tab` is undefined, and without
   * the parameter it is null; `title` treats both as no tab. That this stands below `title` does
   * no harm, since a computed runs only when it is read.
   */
  readonly #page = computed(() => ({
    tab: this.#router.lastSuccessfulNavigation()?.finalUrl?.queryParamMap.get("tab"),
    name: untracked(this.#window.pageTitle),
  }));

  /** The side bar, which shows the logo otherwise, isn't there. */
  protected readonly hasLogo = computed(() => this.#layout().navbar.hidden || this.#layout().navbar.position === "top");
  protected readonly hasSidePanel = computed(() => !this.#layout().sidepanel.hidden);
  /**
   * A hidden bar needs no button, even when its position is "right". From a width of 1280px the
   * styles hide the button as well, so true here doesn't mean that it can be seen.
   */
  protected readonly hasMenuAtEnd = computed(
    () => !this.#layout().navbar.hidden && this.#layout().navbar.position === "right",
  );

  protected backClicked(): void {
    // The whole address is compared, query included: "/maps" counts as a start, but "/maps?tab=2"
    // doesn't and goes back if there is a way. Without one, going back could find no earlier page
    // of the application, so "/" is opened instead.
    if (starts.includes(this.#router.url) || !this.#way.isOpen()) void this.#router.navigateByUrl("/");
    else this.#way.go();
  }

  protected toggleSidebarOpen(key: string): void {
    // Looked up at each click, so a drawer may register after the toolbar is drawn. With none
    // under this key the click does nothing.
    this.#drawers.get(key)?.toggleOpen();
  }
}
