import { Component, computed, inject, input } from "@angular/core";

import { ToolbarComponent } from "~/app/layout/components/toolbar/toolbar.component";
import { Drawers } from "~/app/layout/drawers";
import type { LayoutSettings } from "~/app/layout/layout-config";
import { LayoutSettingsService } from "~/app/layout/layout-settings.service";

/**
 * One of the places where the toolbar can stand; it shows where the settings want it. Its code comes after that of the
 * sign-in page, which has no use for it.
 */
@Component({
  selector: "toolbar-slot",
  imports: [ToolbarComponent],
  host: { "[attr.inert]": "drawers.overPage() ? '' : null" },
  template: `
    @defer (when isHere(); prefetch on idle) {
      @if (isHere()) {
        <toolbar [class]="classes()" />
      }
    } @loading {
      @if (isHere()) {
        <div class="room"></div>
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

    .room {
      flex: none;
      height: 55px;
      border-bottom: 1px solid var(--mat-sys-outline-variant);
      background: var(--mat-sys-surface);
    }
  `,
})
export class ToolbarSlotComponent {
  readonly at = input.required<LayoutSettings["layout"]["toolbar"]["position"]>();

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
}
