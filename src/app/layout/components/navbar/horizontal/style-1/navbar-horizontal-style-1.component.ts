/*
 * Lays out the application's navigation horizontally, with a line below it, in the colours of the
 * class that the settings name.
 */
import { Component, inject } from "@angular/core";

import { LayoutSettingsService } from "~/app/layout/layout-settings.service";
import { NavigationComponent } from "~/app/layout/navigation/navigation.component";

/** The navigation bar across the window. */
@Component({
  selector: "navbar-horizontal-style-1",
  imports: [NavigationComponent],
  host: { "[class]": "settings().layout.navbar.primaryBackground" },
  template: `<app-navigation layout="horizontal" />`,
  styles: `
    :host {
      display: block;
      border-bottom: 1px solid var(--mat-sys-outline-variant);
    }
  `,
})
export class NavbarHorizontalStyle1Component {
  /**
   * The signal itself, which the host binding calls, so the class follows when the settings
   * change.
   */
  protected readonly settings = inject(LayoutSettingsService).settings;
}
