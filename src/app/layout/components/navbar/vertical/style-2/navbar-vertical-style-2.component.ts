/*
 * Puts a header with logo and name above the menu, both coloured by classes from the settings. The
 * header keeps its height of 64 pixels and the menu takes the rest, scrolling by itself. While the
 * surrounding drawer folds, the name fades with `--zep-fold`: at 0 it is fully visible, at 0.25
 * its opacity is 0.75, at 1 it is gone, and the logo remains.
 */
import { Component, inject } from "@angular/core";

import { MenuAreaComponent } from "~/app/layout/components/navbar/menu-area/menu-area.component";
import { LayoutSettingsService } from "~/app/layout/layout-settings.service";
import { Brand } from "~/providers/platform/brand";

/** A plainer navigation bar: the product's name and the menu. */
@Component({
  selector: "navbar-vertical-style-2",
  imports: [MenuAreaComponent],
  template: `
    <header [class]="settings().layout.navbar.secondaryBackground">
      <img [src]="logo" width="38" height="38" alt="logo-icon" />
      <span>ZEP</span>
    </header>
    <menu-area />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      height: 100%;
      min-width: 280px;
    }

    header {
      flex: none;
      display: flex;
      align-items: center;
      gap: 12px;
      height: 64px;
      padding-left: 13px;
      box-sizing: border-box;
      border-bottom: 1px solid var(--mat-sys-outline-variant);
      font: var(--mat-sys-headline-small);
    }

    span {
      opacity: calc(1 - var(--zep-fold));
    }

    menu-area {
      flex: 1;
      min-height: 0;
    }
  `,
})
export class NavbarVerticalStyle2Component {
  protected readonly settings = inject(LayoutSettingsService).settings;
  /** Another brand doesn't change it while the bar stands. */
  protected readonly logo = inject(Brand).picture("logos/dorvin-logo-icon.svg");
}
