/*
 * Renders the toolbar only where the place given in `at` agrees with the layout settings, and only
 * once its code has arrived; until then a matching slot shows `zep-late-code` instead. All slots
 * share one `LateCode`, which each of them asks for as it is constructed, whether or not the
 * toolbar stands there. While `drawers.overPage()` holds, the host is inert.
 */
import { Component, computed, inject, input } from "@angular/core";

import { ToolbarComponent } from "~/app/layout/components/toolbar/toolbar.component";
import { Drawers } from "~/app/layout/drawers";
import type { LayoutSettings } from "~/app/layout/layout-config";
import { LayoutSettingsService } from "~/app/layout/layout-settings.service";
import { LateCodeComponent } from "~/components/notices/late-code.component";
import { LateCode } from "~/providers/platform/late-code";

const toolbar = new LateCode(() => import("~/app/layout/components/toolbar/toolbar.component"));

/**
 * One of the places where the toolbar can stand; it shows where the settings want it. Its code comes after that of the
 * sign-in page, which has no use for it.
 */
@Component({
  selector: "toolbar-slot",
  imports: [LateCodeComponent, ToolbarComponent],
  host: { "[attr.inert]": "drawers.overPage() ? '' : null" },
  template: `
    @defer (when isHere() && code.isThere()) {
      @if (isHere()) {
        <toolbar [class]="classes()" />
      }
    } @placeholder {
      @if (isHere()) {
        <zep-late-code [code]="code" />
      }
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    toolbar {
      flex: none;
    }

    /* As high as the bar that follows, unless its message needs more. */
    zep-late-code {
      flex: none;
      min-height: 55px;
      padding: 0 16px;
      border-bottom: 1px solid var(--mat-sys-outline-variant);
      background: var(--mat-sys-surface);
    }
  `,
})
export class ToolbarSlotComponent {
  readonly at = input.required<LayoutSettings["layout"]["toolbar"]["position"]>();

  protected readonly code = toolbar;
  protected readonly drawers = inject(Drawers);
  readonly #settings = inject(LayoutSettingsService).settings;

  protected readonly isHere = computed(() => {
    const { hidden, position } = this.#settings().layout.toolbar;
    return !hidden && position === this.at();
  });

  /**
   * The class for the background wins over the toolbar's own colour, as that rule sits in `:where`
   * and has no specificity. Without `customBackgroundColor` the position stands alone, whatever
   * `background` holds.
   */
  protected readonly classes = computed(() => {
    const { position, customBackgroundColor, background } = this.#settings().layout.toolbar;
    return customBackgroundColor ? `${position} ${background}` : position;
  });

  constructor() {
    toolbar.prefetch();
  }
}
