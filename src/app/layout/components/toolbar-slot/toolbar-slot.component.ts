import { Component, computed, inject, input } from "@angular/core";

import { ToolbarComponent } from "~/app/layout/components/toolbar/toolbar.component";
import { Drawers } from "~/app/layout/drawers";
import type { LayoutSettings } from "~/app/layout/layout-config";
import { LayoutSettingsService } from "~/app/layout/layout-settings.service";
import { MissingCodeComponent } from "~/components/notices/missing-code.component";
import { LateCode } from "~/providers/platform/late-code";

const toolbar = new LateCode(() => import("~/app/layout/components/toolbar/toolbar.component"));

/**
 * One of the places where the toolbar can stand; it shows where the settings want it. Its code comes after that of the
 * sign-in page, which has no use for it.
 */
@Component({
  selector: "toolbar-slot",
  imports: [MissingCodeComponent, ToolbarComponent],
  host: { "[attr.inert]": "drawers.overPage() ? '' : null" },
  template: `
    @defer (when isHere() && code.isThere()) {
      @if (isHere()) {
        <toolbar [class]="classes()" />
      }
    } @placeholder {
      @if (isHere()) {
        <zep-missing-code [code]="code" />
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

    zep-missing-code {
      flex: none;
      height: 55px;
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

  protected readonly classes = computed(() => {
    const { position, customBackgroundColor, background } = this.#settings().layout.toolbar;
    return customBackgroundColor ? `${position} ${background}` : position;
  });

  constructor() {
    toolbar.prefetch();
    toolbar.fetchWhen(this.isHere);
  }
}
