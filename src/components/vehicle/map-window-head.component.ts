import { Component, input } from "@angular/core";

import { CutTextDirective } from "~/components/notices/cut-text.directive";
import { TypePictureComponent } from "~/components/products/type-picture.component";

/** How each window over the map begins: with the picture of the type and the name of what it tells about. */
@Component({
  selector: "zep-map-window-head",
  imports: [CutTextDirective, TypePictureComponent],
  template: `
    <zep-type-picture class="large" [name]="picture()" />
    <h2 zepCutText>{{ name() }}</h2>
  `,
  styles: `
    @use "theme/widths";

    :host {
      display: block;
      border-bottom: 1px solid var(--mat-sys-outline-variant);
    }

    h2 {
      margin: 8px 0;
      font: var(--mat-sys-title-large);
    }

    @include widths.low {
      :host {
        display: flex;
        align-items: center;
        gap: 12px;
        padding: 0 24px 8px 0;
      }

      h2 {
        margin: 0;
      }
    }
  `,
})
export class MapWindowHeadComponent {
  readonly name = input.required<string>();
  /** The name that the type's icon has; the brand's own symbol without one. */
  readonly picture = input<string | null>();
}
