/*
 * Holds the place of a map page until the code of the map frame has arrived, then renders the
 * frame with the page it was given. The frame is used inside the defer block alone, which lets its
 * code load separately; a use outside would pull it into the first load. A turning symbol lies
 * over either while the page loads its list, but not when the code is missing, and it appears
 * after 300 ms, so short loads don't flicker.
 */
import { Component, inject, input } from "@angular/core";
import { MatIcon } from "@angular/material/icon";

import { LateCodeComponent } from "~/components/notices/late-code.component";
import type { BaseMapPageComponent } from "~/components/vehicle/base-map-page.component";
import { mapCode } from "~/components/vehicle/map-code";
import { ZepMapFrameComponent } from "~/components/vehicle/zep-map-frame/zep-map-frame.component";
import { Texts } from "~/providers/texts/texts";

/** All that a page with vehicles on a map shows, once the code for that is there. */
@Component({
  selector: "vehicle-map",
  imports: [LateCodeComponent, MatIcon, ZepMapFrameComponent],
  template: `
    @defer (when code.isThere()) {
      <zep-map-frame [page]="page()" [hasHandles]="hasHandles()" />
    } @placeholder {
      <zep-late-code [code]="code" />
    }
    @if (page().gpsListLoading() && (code.isThere() || !code.isMissing())) {
      <mat-icon svgIcon="satellite_alt" role="progressbar" [attr.aria-label]="texts.own('loading')" />
    }
  `,
  styles: `
    :host {
      display: block;
      position: relative;
      height: 100%;
    }

    zep-late-code {
      justify-content: center;
      height: 100%;
    }

    mat-icon {
      position: absolute;
      top: calc(50% - 16px);
      left: calc(50% - 16px);
      width: 32px;
      height: 32px;
      color: #000;
      animation:
        turn 2s linear infinite,
        appear 0s 300ms both;
    }

    @keyframes turn {
      to {
        rotate: 1turn;
      }
    }

    @keyframes appear {
      from {
        visibility: hidden;
      }
    }
  `,
})
export class VehicleMapComponent {
  /**
   * Imported as a type only, so this adds no code of the page to the bundle.
   */
  readonly page = input.required<BaseMapPageComponent>();
  /** Whether the user may open the drawers. */
  readonly hasHandles = input(true);

  protected readonly texts = inject(Texts);
  /**
   * Shared through its module, so each instance looks at the same loading state.
   */
  protected readonly code = mapCode;
}
