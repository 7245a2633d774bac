import { Component, input } from "@angular/core";

import type { LayoutSettings } from "~/app/layout/layout-config";
import { LateCodeComponent } from "~/components/notices/late-code.component";
import { LateCode } from "~/providers/platform/late-code";
import { whenAtRest } from "~/providers/platform/when-at-rest";
import { NavbarHorizontalStyle1Component } from "./horizontal/style-1/navbar-horizontal-style-1.component";
import { NavbarVerticalStyle1Component } from "./vertical/style-1/navbar-vertical-style-1.component";
import { NavbarVerticalStyle2Component } from "./vertical/style-2/navbar-vertical-style-2.component";

const styles = {
  "vertical-style-2": new LateCode(() => import("./vertical/style-2/navbar-vertical-style-2.component")),
  "horizontal-style-1": new LateCode(() => import("./horizontal/style-1/navbar-horizontal-style-1.component")),
};

/** What the lists share, to which most entries lead: many small files. */
const lists = new LateCode(() =>
  Promise.all([
    import("~/components/frames/base-list-page.component"),
    import("~/components/frames/zep-list-page/zep-list-page.component"),
  ]),
);

/** The navigation bar in the style that the settings name. Only the usual one is loaded with the application. */
@Component({
  selector: "navbar",
  imports: [
    LateCodeComponent,
    NavbarHorizontalStyle1Component,
    NavbarVerticalStyle1Component,
    NavbarVerticalStyle2Component,
  ],
  host: { "[class]": "variant()" },
  template: `
    @switch (variant()) {
      @case ("vertical-style-1") {
        <navbar-vertical-style-1 />
      }
      @case ("vertical-style-2") {
        @let code = styles["vertical-style-2"];
        @defer (when code.isThere()) {
          <navbar-vertical-style-2 />
        } @placeholder {
          <zep-late-code [code]="code" />
        }
      }
      @case ("horizontal-style-1") {
        @let code = styles["horizontal-style-1"];
        @defer (when code.isThere()) {
          <navbar-horizontal-style-1 />
        } @placeholder {
          <zep-late-code [code]="code" />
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
  /**
   * Templates reach only members of the class, not constants of the module.
   */
  protected readonly styles = styles;

  constructor() {
    // Nobody waits for the result; it only spares the first list its loading time.
    whenAtRest(() => void lists.fetch());
  }
}
