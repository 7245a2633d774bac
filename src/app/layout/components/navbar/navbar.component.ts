import { Component, input } from "@angular/core";

import type { LayoutSettings } from "~/app/layout/layout-config";
import { NavbarHorizontalStyle1Component } from "./horizontal/style-1/navbar-horizontal-style-1.component";
import { NavbarVerticalStyle1Component } from "./vertical/style-1/navbar-vertical-style-1.component";
import { NavbarVerticalStyle2Component } from "./vertical/style-2/navbar-vertical-style-2.component";

/** The navigation bar in the style that the settings name. Only the usual one is loaded with the application. */
@Component({
  selector: "navbar",
  imports: [NavbarHorizontalStyle1Component, NavbarVerticalStyle1Component, NavbarVerticalStyle2Component],
  host: { "[class]": "variant()" },
  template: `
    @switch (variant()) {
      @case ("vertical-style-1") {
        <navbar-vertical-style-1 />
      }
      @case ("vertical-style-2") {
        @defer (on immediate) {
          <navbar-vertical-style-2 />
        }
      }
      @case ("horizontal-style-1") {
        @defer (on immediate) {
          <navbar-horizontal-style-1 />
        }
      }
    }
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
  `,
})
export class NavbarComponent {
  readonly variant = input.required<LayoutSettings["layout"]["navbar"]["variant"]>();
}
